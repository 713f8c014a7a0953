// The lessons of a battle, gone through by somebody who only does what he is shown.
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "game/battle/battletest.h"
#include "battle/gamecontrol.h"
#include "devtools/pupil.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
namespace {

struct LessonTest : BattleTest {
    explicit LessonTest(const char* scene = "Level1") : BattleTest(scene) {
        Profile::ResetTutorials();
        TutorialControl::Init();
    }
    ~LessonTest() override {
        TutorialManager::Abandon();
        BattleLessons::Instance = before_;
    }
    const IBattleLessons* before_ = BattleLessons::Instance;

    Pupil pupil;
};

struct LessonPlace {
    int Lesson;
    const char* Scene;
};
struct ShortLesson : LessonTest, testing::WithParamInterface<LessonPlace> {
    ShortLesson() : LessonTest(GetParam().Scene) {
        if (GetParam().Lesson != TutorialManager::Tutorial_Ben_ID) return;
        Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);  // his bows throw spades
        game().Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    }
};
TEST_P(ShortLesson, IsLearnedByWhoDoesWhatHeIsShown) {
    const int lesson = GetParam().Lesson;
    Profile::MarkTutorialCompleted(1);
    playUntil([] { return false; }, 10);
    TutorialControl::Instance()->Teach({lesson}, {}, 0);
    const bool learned = playUntil([&] {
        pupil.act();
        return TutorialManager::IsTutorialCompleted(lesson);
    }, 60 * 60);
    EXPECT_TRUE(learned);
}
INSTANTIATE_TEST_SUITE_P(All, ShortLesson, testing::Values(LessonPlace{8, "Level1"}, LessonPlace{9, "Level1"}, LessonPlace{44, "Level1"}, LessonPlace{12, "Level2"}, LessonPlace{39, "Level4"}),
                         [](auto& test) { return std::to_string(test.param.Lesson); });

TEST_F(LessonTest, TheFirstBattle) {
    int frames = 0;
    for (; !TutorialManager::IsTutorialCompleted(1) && frames < 60 * 120; ++frames) {
        pupil.act();
        engine::frame();
    }
    EXPECT_LT(frames, 60 * 90);
}

}  // namespace
}  // namespace Mirk
