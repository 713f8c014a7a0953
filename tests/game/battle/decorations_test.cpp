// What lives on the maps by itself, and what figures do by name.
#include "enemies/animationentry.h"
#include "enemies/effects/offsetscroller.h"
#include "enemies/effects/randomanimationcollectionplayer.h"
#include "enemies/effects/randompositioner.h"
#include "enemies/effects/spriteuvanimator.h"
#include "engine/render/particlesystem.h"
#include "engine/render/spriterenderer.h"
#include "engine/scene/template.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Builds small objects from template text, gives them made-up clips and checks what the
// decorations and animation entries do with them over time. Each clip lifts its object evenly from
// height 0 to 1, so the height tells how far a clip has played.
std::shared_ptr<Clip> rise(const char* name, float seconds) {
    return std::make_shared<Clip>(name, std::vector<Clip::Moves>{{"", "localPosition.y", {{{0, 0, Curve::Way::Straight}, {seconds, 1}}}}});
}

TEST_F(BattleTest, DecorationsLiveByThemselves) {
    SceneObject& made = Template::parse(R"(<object>
        <object name="Flame" position="1 0 0"><SpriteRenderer/><SpriteUVAnimator Sprites="effects/flame-1; effects/flame-2" Speed="0.5"/></object>
        <object name="Beam"><SpriteRenderer picture="effects/trail" material="white"/><OffsetScroller speed="0 -0.5"/></object>
        <object name="Bush" position="1 0 0"><RandomPositioner axis="2 0 0"/></object>
        <object name="Cat"><Animation/><RandomAnimationCollectionPlayer/></object></object>)", "decorations")->make();
    // The clips are added before the first frame, so the player of random clips finds them when it
    // begins.
    auto& cat = *made.find("Cat")->get<Animation>();
    cat.addClip(rise("yawn", 0.5f));
    cat.addClip(rise("stretch", 0.7f));
    auto& flame = *made.find("Flame")->get<SpriteRenderer>();
    std::set<std::string> pictures, done;
    // In 600 frames both pictures and both clips must have had their turn; the sets keep each of
    // them once.
    for (int i = 0; i < 600; ++i) {
        engine::frame();
        pictures.insert(flame.picture.path());
        for (const char* clip : {"yawn", "stretch"})
            if (cat.playing(clip)) done.insert(clip);
    }
    EXPECT_NE(made.find("Beam")->get<SpriteRenderer>()->material().offset().y, 0);
    EXPECT_EQ(pictures.size(), 2u);
    EXPECT_EQ(done.size(), 2u);
    float bush = made.find("Bush")->transform().localPosition().x;
    // The bush starts at 1 and is moved by up to 2 along the axis, so it ends above 1 and at 3 at
    // the most.
    EXPECT_TRUE(bush > 1 && bush <= 3) << bush;
}

TEST_F(BattleTest, EntriesKeepTheirPaceAndStandAsToldAndThrowSparks) {
    SceneObject& made = Template::parse(R"(<object><Animation/><object name="Sparks"><ParticleSystem playOnEnable="false" maxParticles="5"/></object></object>)", "figure")->make();
    auto& figure = *made.get<Animation>();
    figure.addClip(rise("jump", 1));
    figure.addClip(rise("wait", 0.2f));
    AnimationEntry jump{"jump"}, wait{"wait"}, none;
    for (auto* entry : {&jump, &wait, &none}) entry->Bind(figure);
    // Sampling puts the figure into the last or the first pose of the clip without playing it.
    EXPECT_TRUE(jump.SampleEnd());
    EXPECT_EQ(made.transform().localPosition().y, 1);
    EXPECT_TRUE(jump.Sample());
    EXPECT_EQ(made.transform().localPosition().y, 0);
    EXPECT_FALSE(figure.playing());

    jump.SetSpeed(0.5f);
    jump.Particle = {made.find("Sparks")->get<ParticleSystem>()};
    wait.PlayAnimation(HardCut, AtOnce);
    EXPECT_TRUE(jump.PlayAnimation(HardCut, Queued));
    // The sparks fly when the jump is asked for, though it still waits in the queue, and fill the
    // system's limit of 5.
    EXPECT_EQ(jump.Particle[0]->count(), 5);
    play(60);
    // Of the 60 frames the wait takes 0.2 seconds. The jump has the other 0.8 at half speed, which
    // makes a height of 0.4.
    EXPECT_NEAR(made.transform().localPosition().y, 0.4f, 0.03f);
    // An entry without a clip's name can be bound, but refuses to play or to sample.
    EXPECT_FALSE(none.PlayAnimation(CrossFade, AtOnce) || none.Sample());
}

}  // namespace
}  // namespace Mirk
