// TrapPlacementGUI: before the first enemy comes, the player drags his traps onto the lanes. The battlefield itself is the panel:
// the places lie where the traps will stand, and a trap that is let go lands there at once.
#pragma once
#include <vector>
#include "app/events/listens.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text/text.h"
#include "screens/level/trapdropzone.h"
#include "screens/level/trapselectorgui.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class StartGameGUI;
class UIWorldFollower;

class TrapPlacementGUI final : public FadeableGUI<TrapPlacementGUI>, public Listens<ILaneTransitionListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/TrapPlacementGUI"};
    static constexpr float LanesBegin = 0.985f;  // where the buttons to other lanes stand on the faced one

    std::vector<Ref<TrapSelectorGUI>> Selectors;  // by kind of trap
    std::vector<Ref<TrapDropZone>> DropZones;     // as many as one lane can have
    Ref<UIWorldFollower> PathSelector;
    Ref<Button> UpArrowButton, DownArrowButton;
    Ref<StartGameGUI> StartGameButton;
    Ref<SceneObject> Free;                        // how many places are left: beside the small map, on whose canvas it stands as long
    Ref<Text> RemainingTrapCount, TrapWarningText;
    Ref<SceneObject> Warning;
    Color FreeColor = white, FullColor = white;   // of that number; the second one: no place is left
    Ref<RectTransform> Carried;                   // the trap in hand, over the finger
    Ref<RuntimeImage> CarriedImage;

    PanelLayer Layer() const override { return PanelLayer::OverBattle; }
    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    bool hide() override;
    void OnTrapStateChanged();                    // one was placed, or taken away

    // ---- a trap in hand; points are those of the screen
    bool Carry(int kind, vec2 point);             // false: the hand is full
    void MoveCarried(vec2 point);
    void Drop();

    void OnLaneTransitionStarted(int, int) override;
    void OnLaneTransitionFinished(int, int) override { activate(); }
    void onDisable() override;
    static void describe(Types&);

private:
    void beginLesson();                           // for who lays his first trap
    void activate();                              // shows the places of the faced lane
    void release();
    void letGo();
    void turnTo(int lane);
    void up();
    void down();
    void start();
    int carried_ = -1;                            // its kind; -1: none
    Ref<TrapDropZone> target_;
};

}  // namespace Mirk
