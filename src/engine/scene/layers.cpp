/*
 * Holds the one shared Layers object, looks up layers by name and keeps the touch matrix the same
 * in both directions.
 */
#include "engine/scene/layers.h"
#include <algorithm>

namespace engine {

Layers& layers() {
    static auto* layers = new Layers;
    return *layers;
}

int Layers::named(std::string_view name) const {
    auto found = std::find(names_.begin(), names_.end(), name);
    // An empty name would match the first layer without a name, so it counts as unknown.
    return name.empty() || found == names_.end() ? -1 : int(found - names_.begin());
}

void Layers::setTouch(int a, int b, bool touch) {
    auto set = [&](int from, int to) {
        uint32_t& mask = touched_.at(size_t(from));
        mask = touch ? mask | 1u << to : mask & ~(1u << to);
    };
    set(a, b);
    set(b, a);
}

}  // namespace engine
