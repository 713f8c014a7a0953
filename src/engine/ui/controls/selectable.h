// Selectable: the base of all controls. It knows whether it is pressed, pointed at, selected or switched off, and shows
// that on its graphic. A class that wants another look overrides showState().
//
// In templates:  transition="color"    the graphic is tinted: normalColor, highlightedColor, pressedColor ...
//                transition="picture"  it shows other pictures: highlightedPicture, pressedPicture ...
//                sinks="Label"  sink="0 -7"    what moves while it is pressed
#pragma once
#include "engine/render/texture.h"
#include "engine/scene/component.h"
#include "engine/ui/events/uievent.h"

namespace engine {

class Graphic;
class RectTransform;

enum class SelectionState : int32_t { Normal, Highlighted, Pressed, Selected, Disabled };
enum class Transition : int32_t { None, Color, Picture };
enum class Navigation : int32_t { None, Automatic, Explicit };

class Selectable : public Component,
                   public virtual IPointerEnter, public virtual IPointerExit, public virtual IPointerDown, public virtual IPointerUp,
                   public virtual ISelect, public virtual IDeselect, public virtual IMove {
public:
    bool interactable() const { return interactable_ && groupsAllow_; }  // its own flag, and that of all groups above
    bool ownInteractable() const { return interactable_; }
    void setInteractable(bool on);
    SelectionState state() const;
    bool pressed() const { return inside_ && down_; }
    void select();                                   // the event system's selected object

    Graphic* target() const { return target_.get(); }  // by default the graphic on the same object
    void setTarget(Graphic* graphic);
    void setTransition(Transition transition);
    void setColor(SelectionState state, Color color);
    void setPressedPicture(Asset<Texture> picture) { pressedPicture_ = std::move(picture); }

    // Where the arrow keys lead. Automatic: to the nearest one in that direction.
    Navigation navigation() const { return navigation_; }
    void setNavigation(Navigation mode) { navigation_ = mode; }
    void setNeighbour(MoveDirection direction, Selectable* other) { neighbours(direction) = other; }
    Selectable* neighbour(MoveDirection direction) const;
    bool reachable() const;                          // by the keys: it can be seen and isn't covered
    // What a pointer must meet in its middle: the control itself, or its list, which brings back what is scrolled away.
    const SceneObject& shown() const;
    static const std::vector<Ref<Selectable>>& all();  // enabled ones
    static Selectable* first();                      // where the keys begin when nothing is selected

    void onPointerEnter(PointerEvent& event) override;
    void onPointerExit(PointerEvent& event) override;
    void onPointerDown(PointerEvent& event) override;
    void onPointerUp(PointerEvent& event) override;
    void onSelect(UiEvent& event) override;
    void onDeselect(UiEvent& event) override;
    void onMove(MoveEvent& event) override;

    void onWake() override;
    void onEnable() override;
    void onDisable() override;
    void onGroupChanged() override;
    void onParentChanged() override { onGroupChanged(); }
    static void describe(Types&);

protected:
    virtual void showState(SelectionState state, bool atOnce);
    void refreshState(bool atOnce = false);

private:
    const Ref<Selectable>& neighbours(MoveDirection direction) const;
    Ref<Selectable>& neighbours(MoveDirection direction) { return const_cast<Ref<Selectable>&>(std::as_const(*this).neighbours(direction)); }

    bool interactable_ = true;
    Ref<Graphic> target_;
    Transition transition_ = Transition::Color;
    Color normalColor_ = white, highlightedColor_ = white, pressedColor_{.85f, .85f, .85f, 1}, selectedColor_ = white, disabledColor_{.6f, .57f, .66f, 1};
    Asset<Texture> highlightedPicture_, pressedPicture_, selectedPicture_, disabledPicture_;
    float fadeSeconds_ = .1f;
    Ref<RectTransform> sinks_;
    vec2 sink_{0, -7};
    Navigation navigation_ = Navigation::Automatic;
    Ref<Selectable> left_, right_, above_, below_;

    void askGroups();
    bool groupsAllow_ = true, looksOff_ = false, inside_ = false, down_ = false, selected_ = false, sunk_ = false;
    SelectionState shown_ = SelectionState::Normal;
};

}  // namespace engine
