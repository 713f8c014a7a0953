// Material: a shader with values by name. Many renderers can share one; a renderer that needs values of its own asks
// for its own instance. materials/<path>.xml:
//
//   <material shader="sprite" _TintColor="Gold" _MainTex="lanes/track" _MainTexOffset="0 0.5" _MainTexRepeat="true"/>
//
// _MainTexRepeat: beyond its edge the picture begins again, wherever it is shown; for pictures that run along.
#pragma once
#include <memory>
#include <string>
#include <vector>
#include "engine/render/shader.h"
#include "engine/render/texture.h"

namespace engine {

class Material : public Resource {
public:
    explicit Material(Asset<Shader> shader);
    static std::shared_ptr<Material> load(const std::string& path);
    static Asset<Material> make(std::string_view shader);   // throws when there is no such shader
    Asset<Material> copy() const;

    const std::string& name() const { return name_; }       // of a loaded one its path; a copy keeps it
    void setName(std::string name) { name_ = std::move(name); }
    const Asset<Shader>& shader() const { return shader_; }
    void setShader(Asset<Shader> shader);                   // values stay

    // Values that the shader doesn't know are kept for one that does.
    void set(PropertyName name, float value) { set(name, vec4(value, 0, 0, 0)); }
    void set(PropertyName name, vec4 value);
    void set(PropertyName name, Color value) { set(name, vec4(value.r, value.g, value.b, value.a)); }
    void set(PropertyName name, Asset<Texture> texture);
    void setOffset(PropertyName texture, vec2 offset);      // in sizes of the texture
    void setScale(PropertyName texture, vec2 scale);

    float number(PropertyName name) const { return vector(name).x; }
    vec4 vector(PropertyName name) const;                   // the shader's own value where none was set
    Color color(PropertyName name = "_TintColor") const;
    Asset<Texture> texture(PropertyName name = "_MainTex") const;
    vec2 offset(PropertyName texture = "_MainTex") const;

    // Makes the graphics card ready to draw with it. mainTexture stands in for _MainTex.
    void use(int pass = 0, Texture* mainTexture = nullptr, bool skinned = false);
    // Equal for materials that can be drawn in one go: they differ in instance values only.
    uint64_t batch() const;

private:
    struct Value {
        PropertyName name;
        vec4 value{0};
        vec4 place{1, 1, 0, 0};   // of a texture: scale, offset
        Asset<Texture> texture;
    };
    const Value* find(PropertyName name) const;
    Value& at(PropertyName name);

    std::string name_;
    Asset<Shader> shader_;
    std::vector<Value> values_;
    mutable uint64_t batch_ = 0;
};

}  // namespace engine
