// TrapDropZone: a place for a trap on the faced lane, as it lies over the battlefield. A free one shows a ring, and a small arrow
// while a trap that it takes is carried; a press on a taken one gives the trap back. Words below it say which of the two it is.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "battle/traps/trapscenedata.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class TrapDropZone final : public BaseBehaviour, public Listens<ITrapDragListener> {
public:
    static constexpr float ReachAside = 70, ReachUp = 150, ReachDown = 80;  // for a trap that is let go near it

    Ref<Image> Highlight;                       // the ring
    Ref<SceneObject> Arrow, SentrySign, Selected;
    Ref<Text> Words;
    Ref<Button> Plate;                          // behind the words of a taken one, which can be pressed, too
    Color FreeColor = white, TargetColor = white;

    void Setup(TrapSceneData& place);
    void Release();                             // it is not to be seen
    void Refresh();
    void SetTarget(bool on);                    // what is carried would land here
    float Distance(vec2 point) const;           // on the canvas; infinite beyond its reach
    TrapSceneData* Place() const { return place_; }

    void OnDragStarted(bool isSentry) override;
    void OnDragFinished() override;
    void onDestroy() override { Leave(); }
    static void describe(Types&);

private:
    void takeBack();                            // pressed
    TrapSceneData* place_ = nullptr;            // the level's, which outlives this screen's use of it
};

}  // namespace Mirk
