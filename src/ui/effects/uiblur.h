// UIBlur: freezes the picture of the world, blurs it, and shows it below all panels: what stands before it is easier to read, and
// what moves behind costs nothing. It fades in and out in real time.
//
//   UIBlur::Instance()->StartBlur();      UIBlur::Instance()->StopBlur();
#pragma once
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "engine/render/rendertexture.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"
#include "ui/canvas/canvasprovider.h"

namespace Mirk {

class UIBlur final : public MirkSingleton<UIBlur> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Blur"};
    static constexpr float FadeDuration = 0.5f;
    Ref<CanvasGroup> BackGround;
    Ref<RawImage> BackgroundTexture;
    float blurSize = 3;

    void StartBlur();                          // a second time: nothing happens
    void StopBlur();
    bool IsShown() const { return wanted_; }

    void onDisable() override;
    static void describe(Types&);

private:
    Routine capture();
    Routine captureAgain();
    Routine fade();                            // towards what is wanted
    void applyBlur(int offset);
    void coverWorld(bool on);                  // nobody sees it then, so it isn't drawn

    Asset<RenderTexture> picture_;
    CanvasUse canvas_;
    bool wanted_ = false;
    float alpha_ = 0;
    RoutineHandle running_, again_;
    std::vector<std::pair<Ref<Camera>, uint32_t>> covered_;  // with the layers that they see
    Subscription resized_;                     // then it is captured anew
};

}  // namespace Mirk
