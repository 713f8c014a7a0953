// EventSystem: where pointers and keys become events of ui elements. One is enough; without an enabled one the ui is
// deaf. An input module on the same object turns the player's hands into events, and can be replaced.
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/events/uievent.h"

namespace engine {

class InputModule;

class EventSystem : public Component {
public:
    bool sendsNavigation = true;                   // keys move, confirm and cancel
    int32_t dragThreshold = 10;                    // in pixels

    static EventSystem* current();                 // the one enabled first; null when there is none

    SceneObject* selected() const { return selected_.get(); }
    void select(SceneObject* object);              // null: nothing; ignored while another selection is being told
    bool selecting() const { return selecting_; }

    // Whether the player works with the keys: then the selected control must be easy to find.
    bool keysLead() const { return keysLead_; }
    void setKeysLead(bool on) { keysLead_ = on; }

    // Everything under the pointer, the uppermost first.
    void raycast(const PointerEvent& pointer, std::vector<RaycastHit>& hits) const;
    SceneObject* uppermostAt(vec2 screenPoint) const;  // null: no element lies there
    bool pointerOver(int pointer) const;           // is that finger, or PointerEvent::mouse, over some element?
    InputModule* module() const;                   // the first enabled one

    void update();                                 // once a frame

    void onEnable() override;
    void onDisable() override;                     // nothing stays selected, and held pointers click no more
    static void describe(Types&);

private:
    Ref<SceneObject> selected_;
    Ref<InputModule> active_;
    bool selecting_ = false, keysLead_ = false;
};

}  // namespace engine
