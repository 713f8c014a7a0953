#include "screens/results/levelupgui.h"
#include "battle/tower/chosenbow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/scene/world.h"
#include "foundation/scene/layers.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/effects/guifirework.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

Routine LevelUpGUI::ShowEnumerator() {
    float unit = Herps.front()->Duration;
    SetupCharacters(int(WexaDataController::SelectedSetting()));
    Show();
    BackgroundImage->fadeAlphaTo(0, 0);
    BackgroundImage->fadeAlphaTo(1, unit);
    CallbackManager::PeriodicCallback(this, MID_STAGE, unit);
    co_await Sequence();
    Sign->setActive(true);
    while (!EndMovingPanel::Tapped()) {
        co_await nextFrame();
    }
    Sign->setActive(false);
    Hide();
    CallbackManager::PeriodicCallbackInverse(this, MID_STAGE, unit);
    BackgroundImage->fadeAlphaTo(0, unit);
}

// Players count levels from 1: the index of the new one is the number of the old one.
Routine LevelUpGUI::Sequence() {
    int level = WexaDataController::CurrentLevel();
    LevelText->setText(std::to_string(level));
    co_await seconds(Herps.front()->Duration);
    LevelHerp->show();
    co_await seconds(LevelHerp->Duration);
    GUIFireWork::PopRandom(3);
    LevelTextParticle->play();
    Swelling->Pop();
    co_await seconds(0.5);
    AudioManagerGenerated::Screens_level_up.Play();
    LevelText->setText(std::to_string(level + 1));
    Swelling->StopPop();
    Archers[size_t(WexaDataController::SelectedSetting())]->stop();  // he has raised his bow, and keeps it there
    co_await seconds(0.5);
}

// ---- the archer

void LevelUpGUI::OnSingletonInitComplete() {
    FadeableGUI::OnSingletonInitComplete();
    Stage->setParent(nullptr, false);
    Stage->setLayer(Layers::TRANSPARENTFX_LAYER, true);  // his camera sees only that
}
void LevelUpGUI::onDestroy() {
    if (Stage) world().destroy(*Stage);
}
void LevelUpGUI::SetupCharacters(int map) {
    BackgroundImage->SetTextureObj(Images.at(size_t(map)));
    for (size_t i = 0; i < Archers.size(); ++i) Archers[i]->object().setActive(int(i) == map);
    ShowChosenBow(Archers[size_t(map)]->object(), LevelSettingTypeEnum(map));
}
void LevelUpGUI::OnPanelCallback(int, float share) {  // he comes from the left
    away_ = (1 - share) * (1 - share);
    Stage->setActive(share > 0);
}
// In the lower corner, and as large as the picture is wide, like all that lies on a canvas; but never higher than the picture.
void LevelUpGUI::onLate() {
    vec2 size(StageWidth, StageWidth / StageCamera->aspect());
    size *= std::max(1.f, StageHeight / size.y);
    StageCamera->orthographicSize = size.y / 2;
    StageCamera->transform().setLocalPosition({size.x * (0.5f + 0.5f * away_), size.y / 2, 0});
}

void LevelUpGUI::describe(Types& types) {
    auto d = types.add<LevelUpGUI, FadeablePanel, ISingleton>("LevelUpGUI");
    FIELD(d, LevelText);
    FIELD(d, LevelTextParticle);
    FIELD(d, Swelling);
    FIELD(d, LevelHerp);
    FIELD(d, Images);
    FIELD(d, Archers);
    FIELD(d, BackgroundImage);
    FIELD(d, Sign);
    FIELD(d, Stage);
    FIELD(d, StageCamera);
}

}  // namespace Mirk
