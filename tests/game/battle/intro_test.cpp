// The film before the first battle ends by itself or at the fifth press, and leaves the battle as it was.
#include "battle/music/musicsystem.h"
#include "battle/tutorial/intro.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"
#include "ui/effects/blackscreen.h"

namespace Mirk {
namespace {

struct Film : BattleTest {
    static int frames(int presses) {  // that it lasts, with so many presses
        const RoutineHandle film = Intro::Play();
        int frame = 0;
        for (; routines().running(film) && frame < 1000; ++frame) {
            if (frame >= 60 && frame < 60 + presses * 10) frame % 10 == 0 ? press() : release();
            engine::frame();
        }
        playUntil([] { return false; }, 2);
        return frame;
    }
};

TEST_F(Film, EndsByItselfOrAtTheFifthPressAndGivesTheBattleBack) {
    Camera* battle = Camera::main();
    EXPECT_NEAR(frames(4), Intro::Length * 60, 2);
    EXPECT_LT(frames(5), 120);
    EXPECT_FALSE(Intro::Initialized());
    EXPECT_EQ(Camera::main(), battle);
    EXPECT_EQ(world().find("Intro"), nullptr);
    EXPECT_TRUE(game().MusicSystem->CurrentMusic);
}
TEST_F(Film, EndsInTheBattlesPictureAlsoOnANarrowScreen) {
    input().resize(600, 800);
    Intro::Play();
    playUntil([] { return false; }, int(Intro::Length * 60) - 5);
    const Camera &film = *Intro::Instance()->Eye, &battle = *Camera::main();
    EXPECT_LT(glm::distance(film.transform().position(), battle.transform().position()), 0.01f);
    EXPECT_EQ(film.fieldOfView, battle.fieldOfView);
}
// The first half second is behind the black screen.
TEST_F(Film, GoesWithItsScene) {
    for (int frame : {10, 300}) {
        Intro::Play();
        playUntil([] { return false; }, frame);
        engine::scenes().loadOnly("Level1");
        playUntil([] { return false; }, 2);
        EXPECT_FALSE(Intro::Initialized());
        EXPECT_FALSE(BlackScreen::Initialized() && BlackScreen::Instance()->object().activeInScene());
        EXPECT_TRUE(game().MusicSystem->CurrentMusic);
    }
}

}  // namespace
}  // namespace Mirk
