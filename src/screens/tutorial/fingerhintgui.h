// FingerHintGUI: the hand that shows what to press, over everything. It comes from the side that has room, and stays until it is told
// to go.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/recttransform.h"
#include "ui/canvas/canvasprovider.h"

namespace Mirk {

class FingerHintGUI final : public MirkSingleton<FingerHintGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/FingerHint"};
    static constexpr OverlayLayer Layer = OverlayLayer::Finger;
    static constexpr float FadeTime = 0.2f;    // seconds of real time

    // There, and again with what moves. Given the size of something with words, it points at a corner of it, and hides none.
    // dragged: how far it has come from there, where it shows a drag; its side stays the same all the way.
    void Point(vec2 screenPoint, vec2 size = vec2(0), vec2 dragged = vec2(0));
    static void Complete();                    // it is no longer needed
    bool IsVisible() const { return wanted_; }

    void onFrame() override;
    static void describe(Types&);

private:
    Ref<RectTransform> Place, Hand, Circle;    // the hand lies to the lower right of its tip
    Ref<CanvasGroup> Group;
    float StartSize = 60, EndSize = 140;       // of the circle, which grows and turns clear
    CanvasUse canvas_;
    bool wanted_ = false;
    float circle_ = 0;                         // how far it has grown
};

}  // namespace Mirk
