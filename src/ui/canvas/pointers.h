// Small components that catch pointers, or let them through.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/controls/boundevent.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

// An area that is touched though nothing is seen of it, as long as the groups above take input.
class PointerRaycastReceiver final : public Graphic {
public:
    bool raycast(vec2 screenPoint, Camera* camera) const override;
    static void describe(Types&);

protected:
    void populate(UiMesh&) override {}
};

// Keeps a click from climbing up to what it lies in: a panel inside a button that fills the screen.
class PointerClickBlocker final : public Component, public virtual IPointerClick, public virtual IPointerEnter {
public:
    void onPointerClick(PointerEvent&) override {}
    void onPointerEnter(PointerEvent&) override {}
    static void describe(Types&);
};

// Whether the graphic on its object can be touched follows this component's own switch.
class UIRaycastReceiver final : public Component {
public:
    void onEnable() override { get<Graphic>()->setRaycastTarget(true); }
    void onDisable() override { get<Graphic>()->setRaycastTarget(false); }
    static void describe(Types&);
};

// A lesson holds every canvas but the one that it speaks of, and those with this mark.
class CanvasGroupOverrider final : public Component {
public:
    static void describe(Types&);
};

// Tells templates and code of each part of a press, not only of the click.
class PointerEventsHandler final : public Selectable, public virtual IPointerClick {
public:
    BoundEvent<> onDown, onUp, onClick;       // "downs", "ups" and "clicks" in templates
    void onPointerDown(PointerEvent& event) override;
    void onPointerUp(PointerEvent& event) override;
    void onPointerClick(PointerEvent& event) override;
    static void describe(Types&);
};

// Tells somebody in the world whether a camera sees it.
class VisibilityForwarder final : public Component {
public:
    Ref<BaseBehaviour> Receiver;
    void onEnable() override;
    void onDisable() override { told_.end(); }
    static void describe(Types&);

private:
    Subscription told_;
};

void describePointers(Types&);

}  // namespace Mirk
