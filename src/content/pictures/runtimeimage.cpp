/*
 * Shows a picture named by reference, out of the atlas or from a texture of its own, and works out
 * its tint. load() is the hub: a new reference, enabling, disabling and freshly set fields all
 * pass through it, and it drops the old place before it takes another. If the picture isn't
 * unpacked yet, a callback in each frame waits for it and then starts the fade-in. Loading,
 * fade-in and colour fades all report to OnCallback, told apart by their method number.
 */
#include "content/pictures/runtimeimage.h"
#include "content/pictures/assetbundles.h"
#include "engine/scene/sceneobject.h"

namespace Mirk {

void RuntimeImage::SetTextureObj(const MirkBundleObject& picture) {
    // Setting the same picture again must not start its loading and fade-in over.
    if (picture == textureObj_) return;
    textureObj_ = picture;
    load();
}

// Only what can be seen keeps its place in the atlas.
void RuntimeImage::load() {
    LoadingToken.Cancel();
    FadeinToken.Cancel();
    place_.reset();
    internalAlpha_ = 1;
    // An inactive image gets no entry, and so gives up its place and its picture.
    auto* entry = activeAndEnabled() ? AssetBundles::GetManifestEntry(textureObj_) : nullptr;
    if (entry && useAtlas_) place_ = RuntimeAtlas::Instance().Get(*entry->Path);
    setPicture(place_ ? place_->picture : entry ? Resources::load<Texture>(*entry->Path) : nullptr);
    if (picture() && !loaded()) {
        // Invisible until the fade-in raises it. A picture that is ready at once keeps the 1 from
        // above and appears without a fade.
        internalAlpha_ = 0;
        LoadingToken = CallbackManager::OnUpdate(this, MID_LOADING, RealTime, Persistent);
    }
    applyTint();
    setAllDirty();
}
bool RuntimeImage::loaded() const { return place_ ? place_->Ready() : picture()->unpacked(); }

Asset<Texture> RuntimeImage::mainTexture() const { return place_ ? place_->texture() : Image::mainTexture(); }
PictureShape RuntimeImage::pictureShape() const {
    PictureShape p = Image::pictureShape();
    if (place_) {
        // Size and border come from the picture itself, since the texture may be the whole atlas.
        p.size = picture()->units();
        p.border = picture()->border();
        p.uv = place_->uvRect;
    }
    // A value of 200 doubles the pixels per unit, while 0 leaves them alone.
    if (customPixelsPerUnit_ > 0) p.pixelsPerUnit *= customPixelsPerUnit_ / 100;
    return p;
}
void RuntimeImage::populate(UiMesh& mesh) {
    if (picture() && !LoadingToken.IsRunning()) Image::populate(mesh);
}

// ---- its tint

void RuntimeImage::applyTint() {
    if (CanvasRenderer* renderer = get<CanvasRenderer>()) renderer->setColor(Mirk::SetAlpha(crossFadeColor_, internalAlpha_ * crossFadeColor_.a * externalAlpha_));
}
void RuntimeImage::SetAlpha(float alpha) {
    externalAlpha_ = alpha;
    applyTint();
}
void RuntimeImage::fade(int methodID, Color target, float duration, JobTime clock) {
    LerpColorToken.Cancel();
    // The running fade has been cancelled already, so the tint stays at the target that it has
    // just reached.
    if (crossFadeColor_ == target) return;
    // Starting from the present tint, even in the middle of another fade, avoids a jump.
    startColor_ = crossFadeColor_;
    endColor_ = target;
    if (duration > 0 && activeAndEnabled()) LerpColorToken = CallbackManager::PeriodicCallback(this, methodID, duration, clock);
    else OnCallback(methodID, 1);
}
void RuntimeImage::CrossFadeColor(Color target, float duration, JobTime clock) { fade(MID_LERP_COLOR, target, duration, clock); }
void RuntimeImage::CrossFadeColorHSB(Color target, float duration, JobTime clock) { fade(MID_LERP_COLOR_HSB, target, duration, clock); }
void RuntimeImage::CrossFadeColorThroughWhite(Color target, float duration, JobTime clock) { fade(MID_LERP_COLOR_WHITE, target, duration, clock); }

void RuntimeImage::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_LOADING:
        if (!loaded()) return;
        // populate() draws nothing while this token runs, so it has to end before the mesh is made
        // again.
        LoadingToken.Cancel();
        setAllDirty();
        FadeinToken = CallbackManager::PeriodicCallback(this, MID_FADEIN, FadeinTime, RealTime, Persistent);
        return;
    case MID_FADEIN: internalAlpha_ = time; break;
    case MID_LERP_COLOR: crossFadeColor_ = lerp(startColor_, endColor_, time); break;
    case MID_LERP_COLOR_HSB: crossFadeColor_ = HSBColor::Lerp(HSBColor::FromColor(startColor_), HSBColor::FromColor(endColor_), time).ToColor(); break;
    case MID_LERP_COLOR_WHITE: crossFadeColor_ = LerpThroughWhite(startColor_, endColor_, time); break;
    }
    applyTint();
}

void RuntimeImage::onFieldsSet() {
    Image::onFieldsSet();
    if (shape().type == ImageType::Tiled) setType(ImageType::Sliced);
    load();
}
void RuntimeImage::onEnable() {
    Image::onEnable();
    load();
    // Subscribing after load() misses nothing: if load() itself makes the atlas pack anew, it
    // marks the image dirty at its end anyway.
    moved_ = RuntimeAtlas::Instance().OnAtlasTextureChanged.add([this] { if (place_) setAllDirty(); });
}
void RuntimeImage::onDisable() {
    Image::onDisable();
    moved_.end();
    LerpColorToken.Cancel();
    // A colour fade doesn't outlast disabling, but the alpha from SetAlpha() does.
    crossFadeColor_ = white;
    load();
}

void RuntimeImage::describe(Types& types) {
    auto d = types.add<RuntimeImage, Image>("RuntimeImage");
    d.field("textureObj", &RuntimeImage::textureObj_);
    d.field("UseAtlas", &RuntimeImage::useAtlas_);
    d.field("CustomPixelsPerUnit", &RuntimeImage::customPixelsPerUnit_);
}

// Needs a RuntimeImage on the same object. Until the first call that image keeps whatever picture
// it was given.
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
