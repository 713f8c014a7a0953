// CanvasHold: while a lesson shows what to press, nothing else of the ui answers. Free are that one element, a question that is
// AlwaysActive, and whatever carries a CanvasGroupOverrider, such as the pause. All is as it was once the hold is released or gone.
#pragma once
#include <vector>
#include "engine/ui/canvasgroup.h"
#include "foundation/mirk.h"

namespace Mirk {

class CanvasHold {
public:
    CanvasHold() = default;
    CanvasHold(CanvasHold&&) = default;
    ~CanvasHold() { Release(); }
    void Hold(SceneObject* free);  // once a frame: what has appeared since is held, too. null: nothing is free
    void Release();

private:
    struct Touched {
        Ref<SceneObject> object;
        Ref<CanvasGroup> group;
        bool interactable, ignoresParents, added;
        void restore();
    };
    void set(SceneObject& object, bool interactable);
    void giveBack(SceneObject& object);
    void keepFree(Ref<SceneObject>& last, SceneObject* now);
    std::vector<Touched> touched_;
    Ref<SceneObject> free_, question_;  // the dialog that asked is lent to others afterwards
};

}  // namespace Mirk
