// Layers: each scene object lies on one of 32. Casts choose layers by a mask; the matrix here says which touch each
// other at all (at first every two). Names are for people and templates: layer="Ground".
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

inline constexpr uint32_t allLayers = ~0u;

class Layers {
public:
    Layers() { touched_.fill(allLayers); }
    void setName(int layer, std::string name) { names_.at(size_t(layer)) = std::move(name); }
    const std::string& name(int layer) const { return names_.at(size_t(layer)); }  // empty: has none
    int named(std::string_view name) const;                                         // -1: no such layer
    void setTouch(int a, int b, bool touch);
    bool touch(int a, int b) const { return touchedBy(a) >> b & 1; }
    uint32_t touchedBy(int layer) const { return touched_.at(size_t(layer)); }       // as a mask

private:
    std::array<std::string, 32> names_;
    std::array<uint32_t, 32> touched_;
};
Layers& layers();

}  // namespace engine
