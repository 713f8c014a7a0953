/*
 * Keeps an atlas place for a sprite in the world while it is active and its reference is in the
 * manifest. Texture and uvRect are read from the place at each call of source(), not stored, since
 * both change when the atlas is packed anew.
 */
#include "content/pictures/runtimesprite.h"
#include "content/pictures/assetbundles.h"

namespace Mirk {

void RuntimeSpriteRenderer::SetTextureObj(const MirkBundleObject& picture) {
    textureObj_ = picture;
    load();
}
void RuntimeSpriteRenderer::load() {
    auto* entry = activeAndEnabled() ? AssetBundles::GetManifestEntry(textureObj_) : nullptr;
    place_ = entry ? RuntimeAtlas::Instance().Get(*entry->Path) : nullptr;
}
RuntimeSpriteRenderer::Source RuntimeSpriteRenderer::source() const {
    if (!place_) return {};
    // Ready() has to come first: it may settle the picture and so set the uvRect that is read
    // last.
    return {place_->Ready() ? place_->texture().get() : nullptr, place_->picture->units(), place_->uvRect};
}
void RuntimeSpriteRenderer::onEnable() {
    SpriteRenderer::onEnable();
    load();
}
void RuntimeSpriteRenderer::onDisable() {
    SpriteRenderer::onDisable();
    load();
}

void RuntimeSpriteRenderer::describe(Types& types) {
    auto d = types.add<RuntimeSpriteRenderer, SpriteRenderer>("RuntimeSpriteRenderer");
    d.field("textureObj", &RuntimeSpriteRenderer::textureObj_);
}

}  // namespace Mirk
