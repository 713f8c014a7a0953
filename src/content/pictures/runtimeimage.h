// RuntimeImage: an image whose picture the game chooses while it runs, by its reference. Fixed parts of a template stay plain
// images. All of them are drawn out of one atlas, unless they say otherwise: large ones should. A picture that has to be unpacked
// first fades in.
//
//   <RuntimeImage textureObj="icons/arrow"/>
//
// Its alpha is always the product of three: that of its picture while it fades in, that of the running colour fade, and SetAlpha's.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "content/pictures/runtimeatlas.h"
#include "engine/ui/graphics/image.h"
#include "foundation/colors/colorextension.h"
#include "foundation/colors/hsbcolor.h"
#include "persistence/records/bundle.h"

namespace Mirk {

class RuntimeImage : public Image, public virtual ICallbackReceiver {
public:
    static constexpr float FadeinTime = 0.15f;
    RuntimeImage() : Image(ImageType::Simple) {}
    const MirkBundleObject& textureObj() const { return textureObj_; }
    void SetTextureObj(const MirkBundleObject& picture);  // an empty reference shows nothing

    void SetAlpha(float alpha);
    // Tints it, on top of its own colour: straight, round the circle of hues, or by way of white.
    void CrossFadeColor(Color target, float duration, JobTime clock = RealTime);
    void CrossFadeColorHSB(Color target, float duration, JobTime clock = RealTime);
    void CrossFadeColorThroughWhite(Color target, float duration, JobTime clock = RealTime);
    void fadeTo(Color tint, float seconds, bool scaled = false) override { CrossFadeColor(tint, seconds, JobTime(!scaled)); }
    void fadeAlphaTo(float alpha, float seconds, bool scaled = false) override { fadeTo(Mirk::SetAlpha(crossFadeColor_, alpha), seconds, scaled); }

    Asset<Texture> mainTexture() const override;
    void OnCallback(int methodID, float time) override;
    void onFieldsSet() override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    PictureShape pictureShape() const override;
    void populate(UiMesh& mesh) override;

private:
    enum { MID_FADEIN, MID_LERP_COLOR, MID_LERP_COLOR_HSB, MID_LERP_COLOR_WHITE, MID_LOADING };
    void load();
    bool loaded() const;
    void fade(int methodID, Color target, float duration, JobTime clock);
    void applyTint();

    MirkBundleObject textureObj_;
    bool useAtlas_ = true;
    float customPixelsPerUnit_ = 0;              // 100 is the usual number: with more its border gets finer
    std::shared_ptr<AtlasPicture> place_;
    Subscription moved_;                         // the atlas was packed anew
    float internalAlpha_ = 1, externalAlpha_ = 1;
    Color crossFadeColor_ = white, startColor_ = white, endColor_ = white;
    JobCancellationToken FadeinToken, LerpColorToken, LoadingToken;
};

// Turns the image on its object between two pictures.
class RuntimeImageSwitcher final : public Component {
public:
    MirkBundleObject OffSprite, OnSprite;
    bool IsOn() const { return isOn_; }
    void SetIsOn(bool on);
    static void describe(Types&);

private:
    bool isOn_ = false;
};

}  // namespace Mirk
