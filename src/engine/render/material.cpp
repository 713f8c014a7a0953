/*
 * Keeps a shader's values by name, reads them from XML and hands them to OpenGL before drawing.
 * Changes go through at(), which also drops the cached batch number; reads go through find() and
 * fall back to a default. use() sets the program, its values and the blend and depth state for the
 * draws that follow. batch() makes a number from what use() would set, so that equal materials can
 * be told quickly.
 */
#include "engine/render/material.h"
#include <stdexcept>
#include <epoxy/gl.h>
#include "engine/scene/markup.h"

namespace engine {

Material::Material(Asset<Shader> shader) : shader_(std::move(shader)) {
    if (!shader_) throw std::runtime_error("a material needs a shader");
}

Asset<Material> Material::make(std::string_view shader) {
    auto found = Shader::find(shader);
    if (!found) throw std::runtime_error("there is no shader " + std::string(shader));
    return std::make_shared<Material>(std::move(found));
}

// The values are copied, but shader and textures stay shared with the original. The batch number
// is worked out anew.
Asset<Material> Material::copy() const {
    auto made = std::make_shared<Material>(shader_);
    made->name_ = name_;
    made->values_ = values_;
    return made;
}

// Null when the file can't be read; a file that can be read but names an unknown shader or
// property goes to markup.fail.
std::shared_ptr<Material> Material::load(const std::string& path) {
    std::string text, file = "materials/" + path + ".xml";
    if (!Resources::read(file, text)) return nullptr;
    Markup markup(std::move(text), file);
    pugi::xml_node root = markup.root();
    auto shader = Shader::find(root.attribute("shader").value());
    if (!shader) markup.fail(root, "there is no shader \"" + std::string(root.attribute("shader").value()) + "\"");
    auto material = std::make_shared<Material>(shader);
    material->name_ = path;
    for (auto attribute : root.attributes()) {
        std::string_view name = attribute.name();
        if (name == "shader") continue;
        const ShaderProperty* property = shader->property(name);
        // The argument only gives the type to read and a starting value: read(vec2(0)) takes the
        // attribute's text as a vec2.
        auto read = [&]<class T>(T value) {
            markup.read(valueType<T>, &value, attribute.value(), attribute.value());
            return value;
        };
        if (!property) {
            for (auto suffix : {std::string_view("Offset"), std::string_view("Scale"), std::string_view("Repeat")})
                if (name.ends_with(suffix)) {
                    // "_MainTexOffset" without its 6 last letters is "_MainTex", which must be a
                    // texture of this shader.
                    auto texture = shader->property(name.substr(0, name.size() - suffix.size()));
                    if (!texture || texture->kind != PropertyKind::Texture) continue;
                    if (suffix == "Offset") material->setOffset(texture->id, read(vec2(0)));
                    else if (suffix == "Scale") material->setScale(texture->id, read(vec2(0)));
                    else if (auto picture = material->texture(texture->id)) picture->setWrap(read(false) ? Wrap::Repeat : Wrap::Clamp);
                    else markup.fail(attribute.name(), "the picture comes before this");
                    // Marks the attribute as understood, so that the failure below isn't reached.
                    property = texture;
                }
            if (!property) markup.fail(attribute.name(), "the shader has no property " + std::string(name));
            continue;
        }
        switch (property->kind) {
            case PropertyKind::Float: material->set(property->id, read(0.f)); break;
            case PropertyKind::Vector: material->set(property->id, read(vec4(0))); break;
            case PropertyKind::Color: material->set(property->id, read(Color())); break;
            case PropertyKind::Texture: material->set(property->id, read(Asset<Texture>())); break;
        }
    }
    return material;
}

void Material::setShader(Asset<Shader> shader) {
    if (!shader) throw std::runtime_error("a material needs a shader");
    shader_ = std::move(shader);
    // The number is made from the shader and its list of properties, so it no longer holds.
    batch_ = 0;
}

const Material::Value* Material::find(PropertyName name) const {
    for (auto& value : values_)
        if (value.name == name) return &value;
    return nullptr;
}
// Finds or adds the entry to be written. The batch number is dropped here and not at the write, so
// write at once. The reference holds only until another entry is added, when the vector may move.
// A new entry starts with value 0, scale 1 and offset 0.
Material::Value& Material::at(PropertyName name) {
    batch_ = 0;
    if (auto* value = find(name)) return const_cast<Value&>(*value);
    values_.push_back({.name = name, .texture = {}});
    return values_.back();
}

// Number, texture and place lie side by side in one entry: setting one leaves the others, and an
// offset may come before its texture.
void Material::set(PropertyName name, vec4 value) { at(name).value = value; }
void Material::set(PropertyName name, Asset<Texture> texture) { at(name).texture = std::move(texture); }
void Material::setOffset(PropertyName texture, vec2 offset) {
    auto& place = at(texture).place;
    place.z = offset.x;
    place.w = offset.y;
}
void Material::setScale(PropertyName texture, vec2 scale) {
    auto& place = at(texture).place;
    place.x = scale.x;
    place.y = scale.y;
}

vec4 Material::vector(PropertyName name) const {
    if (auto* value = find(name)) return value->value;
    auto* property = shader_->property(name);
    return property ? property->value : vec4(0);
}
Color Material::color(PropertyName name) const {
    vec4 v = vector(name);
    return {v.x, v.y, v.z, v.w};
}
// Null when none was set; use() then binds the plain texture.
Asset<Texture> Material::texture(PropertyName name) const {
    auto* value = find(name);
    return value ? value->texture : nullptr;
}
vec2 Material::offset(PropertyName texture) const {
    auto* value = find(texture);
    return value ? vec2(value->place.z, value->place.w) : vec2(0);
}

// Needs a current context. The index i runs through the shader's properties and the program's
// places in step.
void Material::use(int pass, Texture* mainTexture, bool skinned) {
    Shader::Program& program = shader_->program(pass, skinned);
    glUseProgram(program.id);
    auto& properties = shader_->properties();
    // Each texture property takes the next unit, even when the plain texture fills in, so the
    // numbering depends on the shader alone and not on which values are set.
    int unit = 0;
    for (size_t i = 0; i < properties.size(); ++i) {
        const ShaderProperty& p = properties[i];
        if (p.kind == PropertyKind::Texture) {
            const Value* value = find(p.id);
            Texture* texture = value ? value->texture.get() : nullptr;
            // Only the picture is replaced; scale and offset still come from the material.
            if (mainTexture && p.id == PropertyName("_MainTex")) texture = mainTexture;
            (texture ? texture : Texture::plain().get())->bind(unit++);
            vec4 place = value ? value->place : vec4(1, 1, 0, 0);
            if (program.texturePlaces[i] >= 0) glUniform4fv(program.texturePlaces[i], 1, &place.x);
        } else if (program.places[i] >= 0) {
            vec4 value = vector(p.id);
            if (p.kind == PropertyKind::Float) glUniform1f(program.places[i], value.x);
            else glUniform4fv(program.places[i], 1, &value.x);
        }
    }
    // Multiply gives source * target + target * (1 - alpha): a premultiplied .25 with alpha .5
    // over .8 gives .2 + .4 = .6, and alpha 0 with colour 0 changes nothing. Add leaves alpha out
    // of account.
    switch (shader_->blend()) {
        case Blend::Opaque: glDisable(GL_BLEND); break;
        case Blend::Premultiplied: glEnable(GL_BLEND); glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
        case Blend::Add: glEnable(GL_BLEND); glBlendFunc(GL_ONE, GL_ONE); break;
        case Blend::Multiply: glEnable(GL_BLEND); glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA); break;
    }
    shader_->culls() ? glEnable(GL_CULL_FACE) : glDisable(GL_CULL_FACE);
    shader_->depth() == DepthUse::Off ? glDisable(GL_DEPTH_TEST) : glEnable(GL_DEPTH_TEST);
    // OpenGL keeps its state from draw to draw, so both ways are set each time. A depth use that
    // is neither Off nor Write tests but doesn't write.
    glDepthMask(shader_->depth() == DepthUse::Write);
}

uint64_t Material::batch() const {
    if (batch_) return batch_;
    uint64_t hash = 14695981039346656037ull;
    // The shifted old hash brings high bits down, where the multiplication alone wouldn't carry
    // them.
    auto mix = [&](uint64_t bits) { hash = (hash ^ bits) * 1099511628211ull ^ hash >> 29; };
    mix(shader_->handle().slot);
    for (auto& p : shader_->properties()) {
        // Instance values may differ within one draw, so they must not part materials.
        if (p.instance) continue;
        vec4 v = vector(p.id);
        for (int i = 0; i < 4; ++i) mix(std::bit_cast<uint32_t>(v[i]));
        if (const Value* value = find(p.id); value && p.kind == PropertyKind::Texture) {
            // By address: two textures with the same pixels still count as different.
            mix(reinterpret_cast<uintptr_t>(value->texture.get()));
            for (int i = 0; i < 4; ++i) mix(std::bit_cast<uint32_t>(value->place[i]));
        }
    }
    // 0 means not worked out yet, so the lowest bit is set to keep a result from being 0.
    return batch_ = hash | 1;
}

}  // namespace engine
