// GameOverGUI: a day is lost. What the fallen enemies paid stays.
#pragma once
#include "screens/results/resultscreen.h"

namespace Mirk {

class Level;

class GameOverGUI final : public FadeableGUI<GameOverGUI, ResultScreen> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/GameOverGUI"};
    Ref<SceneObject> Goblins, Dead;                        // who is pleased: the graveyard sees only the dead
    static void Show(std::shared_ptr<CompletedLevelHistory> play, const Level& level);
    static void describe(Types&);

private:
    Ending ending() const override;
    void OnMenuButton() override;                          // the menu may then have an offer for this map's archer
    void OnSmithButton() override;
    bool WillShowTutorial() const override { return false; }  // who has lost may need arrows first of all
};

}  // namespace Mirk
