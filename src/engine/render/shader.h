// Shader: a small program for the graphics card, from shaders/<path>.glsl. One file holds the vertex half and the
// fragment half, and says in lines of its own how it is drawn:
//
//   #pragma vertex flat             what is drawn: mesh (default), flat (FlatVertex), screen (a blit)
//   #pragma blend premultiplied     opaque (default), premultiplied, add, multiply
//   #pragma cull off                back (default), off
//   #pragma depth read              write (default), read, off
//   #pragma passes 3                the source sees PASS 0, 1 and 2
//   #pragma grid 48 27              a blit in so many pieces across and up, for what is worked out at corners
//   #pragma property color _TintColor 1 1 1 1      float, vector, color or texture, with its value where none is set
//   #pragma instance float _Level 1                the same, but figures that differ in it are still drawn together
//   #include "light"                another file of that folder
//   #ifdef VERTEX ... #else ... #endif      the two halves; a blit can do with the second alone, and finds uv
//
// Properties need no declaration in the source. A texture _MainTex has its place (scale, offset) in _MainTexPlace.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "engine/core/math.h"
#include "engine/core/resource.h"
#include "engine/render/glname.h"

namespace engine {

// The name of a material's value. Made at compile time where it is written out.
struct PropertyName {
    uint32_t hash = 0;
    constexpr PropertyName() = default;
    constexpr PropertyName(std::string_view text) : hash(2166136261u) {
        for (char c : text) hash = (hash ^ uint8_t(c)) * 16777619u;
    }
    constexpr PropertyName(const char* text) : PropertyName(std::string_view(text)) {}
    PropertyName(const std::string& text) : PropertyName(std::string_view(text)) {}
    bool operator==(const PropertyName&) const = default;
};

enum class PropertyKind { Float, Vector, Color, Texture };
enum class VertexKind { Mesh, Flat, Screen };
enum class Blend { Opaque, Premultiplied, Add, Multiply };
enum class DepthUse { Write, Read, Off };

constexpr int maxInstanceValues = 4;
constexpr int boneUnit = 7;  // the texture unit that holds the bones

struct ShaderProperty {
    std::string name;
    PropertyName id;
    PropertyKind kind = PropertyKind::Float;
    bool instance = false;
    vec4 value{0};
};

class Shader : public Resource {
public:
    static std::shared_ptr<Shader> load(const std::string& path);
    static Asset<Shader> find(std::string_view path) { return Resources::load<Shader>(path); }  // empty: no such shader
    static std::shared_ptr<Shader> parse(const std::string& source, const std::string& name);

    const std::vector<ShaderProperty>& properties() const { return properties_; }
    const ShaderProperty* property(PropertyName name) const;
    VertexKind vertices() const { return vertices_; }
    Blend blend() const { return blend_; }
    DepthUse depth() const { return depth_; }
    bool culls() const { return culls_; }
    int passes() const { return passes_; }
    void drawScreen() const;             // the triangles of a blit

    // The linked program and where its values go; made on first use.
    struct Program {
        GlName<GlKind::Program> id;
        std::vector<int> places;         // of the properties, in their order
        std::vector<int> texturePlaces;  // of a texture's scale and offset
    };
    Program& program(int pass = 0, bool skinned = false);

private:
    std::string name_, source_;
    std::vector<ShaderProperty> properties_;
    VertexKind vertices_ = VertexKind::Mesh;
    Blend blend_ = Blend::Opaque;
    DepthUse depth_ = DepthUse::Write;
    bool culls_ = true;
    int passes_ = 1, columns_ = 1, rows_ = 1;
    std::vector<Program> programs_;      // pass * 2 + skinned
};

}  // namespace engine
