#include "content/pictures/runtimeimage.h"
#include "engine/scene/sceneobject.h"

namespace Mirk {

void RuntimeImage::SetTextureObj(const MirkBundleObject& picture) {
    if (picture == textureObj_) return;
    textureObj_ = picture;
    load();
}
void RuntimeImage::load() {
    bool some = textureObj_.GUID && !textureObj_.GUID->empty();
    setPicture(some ? Resources::load<Texture>(*textureObj_.GUID) : nullptr);
}
void RuntimeImage::onFieldsSet() {
    Image::onFieldsSet();
    load();
}

void RuntimeImage::describe(Types& types) {
    auto d = types.add<RuntimeImage, Image>("RuntimeImage");
    d.field("textureObj", &RuntimeImage::textureObj_);
}

void RuntimeImageSwitcher::SetIsOn(bool on) {
    isOn_ = on;
    get<RuntimeImage>()->SetTextureObj(on ? OnSprite : OffSprite);
}
void RuntimeImageSwitcher::describe(Types& types) {
    auto d = types.add<RuntimeImageSwitcher, Component>("RuntimeImageSwitcher");
    FIELD(d, OffSprite);
    FIELD(d, OnSprite);
}

}  // namespace Mirk
