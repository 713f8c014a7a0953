// TutorialElement: the mark of a lesson's present step. It lies on the object that is to be pressed, shows the finger there and what is
// said, and leads on: by the press itself, or by the work that the press has done. It goes with its step.
//
//   TutorialElement::Put(*BuyButton, TutorialManager::Tutorial_Smith_ID, {.Step = 11});
#pragma once
#include <optional>
#include "app/behaviours/basebehaviour.h"
#include "engine/core/event.h"
#include "screens/tutorial/tutorials.h"

namespace Mirk {

class TutorialElement final : public BaseBehaviour {
public:
    int32_t SequenceID = -1;
    TutorialStep Data;
    Ref<SceneObject> DragTo;                   // there the finger leads, again and again; absent: it is a press

    static TutorialElement& Put(SceneObject& on, int32_t sequence, TutorialStep step);
    std::optional<Message> Words() const;      // none: nothing is said
    void Show();                               // its step has come
    void Complete();                           // the step is done, if its work is
    void onFrame() override;                   // it waits for its step; then the finger stays with what moves, and leaves what is covered
    void onDisable() override { hide(); }
    static void describe(Types& types) { types.add<TutorialElement, BaseBehaviour>("TutorialElement"); }

private:
    void hide();
    bool shows_ = false;
    double since_ = 0;                         // when it has begun to
    Subscription pressed_;                     // by a finger or the keys: whatever its button answers
};

}  // namespace Mirk
