// GUIInverter: an element that changes its side while the view is mirrored, as the player can choose: then the tower stands at the
// right, and what belongs beside it goes along.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "engine/ui/recttransform.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class GUIInverter final : public BaseBehaviour, public Listens<IInvertCameraListener> {
public:
    bool InvertAnchors = true, InvertPosition = true;  // it holds on to the other edge, as far from it
    bool InvertScale = false;                          // its picture is mirrored, too
    bool InvertHerpDirection = false;                  // it slides in from there

    bool Inverted() const { return inverted_; }
    void Invert(bool state);
    void SetPositionWithInvert(vec2 position);         // as if nothing were mirrored

    void OnInvertCameraChanged(bool inverted) override { Invert(inverted); }
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    RectTransform& rect() const { return static_cast<RectTransform&>(transform()); }
    bool inverted_ = false;
};

}  // namespace Mirk
