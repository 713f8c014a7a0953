// GameOverGUI: a day is lost. What the fallen enemies paid stays.
#pragma once
#include "persistence/profile/wexadatacontroller.h"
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
    // Who has lost may need them first of all. Until his first victory they come for nothing.
    bool OffersArrows() const override { return Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man); }
};

}  // namespace Mirk
