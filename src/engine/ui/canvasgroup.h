// CanvasGroup: what holds for an element and all below it together. Any change is told to every component below.
#pragma once
#include "engine/scene/component.h"

namespace engine {

class CanvasGroup : public Component {
public:
    float alpha() const { return alpha_; }                    // multiplied down the tree
    bool interactable() const { return interactable_; }       // without it controls do nothing, but still catch input
    bool showsIt() const { return showsIt_; }                 // then they look switched off, too: it isn't for a moment only
    bool blocksRaycasts() const { return blocksRaycasts_; }   // without it input falls through to what lies behind
    bool ignoresParents() const { return ignoresParents_; }
    void setAlpha(float alpha);                               // kept between 0 and 1
    void setInteractable(bool on) { set(interactable_, on); }
    void setShowsIt(bool on) { set(showsIt_, on); }
    void setBlocksRaycasts(bool on) { set(blocksRaycasts_, on); }
    void setIgnoresParents(bool on) { set(ignoresParents_, on); }

    void onEnable() override;
    void onDisable() override;
    void onDestroy() override;
    static void describe(Types&);

private:
    void set(bool& flag, bool on);
    void tellAll();
    float alpha_ = 1;
    bool interactable_ = true, showsIt_ = false, blocksRaycasts_ = true, ignoresParents_ = false;
};

// What all groups of an object and above it say together, up to the first that ignores its parents.
struct GroupState {
    float alpha = 1;
    bool interactable = true, looksOff = false, blocksRaycasts = true;
};
GroupState groupState(const SceneObject& object);

}  // namespace engine
