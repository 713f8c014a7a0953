// Whoever walks to the tower does it on feet that stand still on the ground, however fast he goes.
#include "battle/ispawncontroller.h"
#include "content/tables/enemydatabase.h"
#include "enemies/baseanimation.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// One foot, or what does its work, on its way, and how far it slides while it stands.
struct Foot {
    std::string whose;
    Ref<BaseEnemy> enemy;
    Ref<Transform> ankle;
    // Both grow together, one entry a frame, and slides() reads them by the same index.
    std::vector<vec3> places, ways;

    void note() {
        if (enemy->Speed() <= 0) return;  // one that throws stands meanwhile
        places.push_back(ankle->position());
        ways.push_back(enemy->transform().position());
    }
    float slides() const {  // as a share of the way that is gone meanwhile
        if (places.empty()) return 1;
        std::vector<float> heights;
        for (vec3 place : places) heights.push_back(place.y);
        // This puts the value at a quarter of the sorted order in its place: of 180 heights, 45
        // are no higher than heights[45]. A single lowest value could be an outlier.
        std::ranges::nth_element(heights, heights.begin() + heights.size() / 4);  // it stands longer than that
        constexpr float lifted = 0.012f;
        const float ground = heights[heights.size() / 4] + lifted;
        float slid = 0, gone = 0;
        for (size_t i = 1; i < places.size(); ++i) {
            // A step counts if the foot is down at both its ends; otherwise the swing forward
            // would pass for sliding.
            if (places[i].y > ground || places[i - 1].y > ground) continue;
            const vec3 slide = places[i] - places[i - 1];
            slid += std::hypot(slide.x, slide.z);
            gone += glm::length(ways[i] - ways[i - 1]);
        }
        // A foot that slid 0.015 while the body went 0.5 gives 0.03, which is under the limit of
        // 0.04. If the body went 0.3 or less meanwhile there is too little to judge by, and 1
        // makes the test fail rather than pass unseen.
        return gone > 0.3f ? slid / gone : 1;
    }
};

struct Gaits : BattleTest {
    explicit Gaits(const char* scene = "Level1") : BattleTest(scene) {
        play(140);
        game().SpawnController->StopSpawning();
    }
    BaseEnemy& come(int kind, int lane) { return *game().SpawnController->SpawnEnemy(kind, lane, 0.25f); }
    static void add(std::vector<Foot>& feet, BaseEnemy& enemy, std::initializer_list<const char*> paths) {
        const std::string name(EnemyDatabase::ENEMY_TYPE_NAMES[size_t(enemy.EnemyId())]);
        // The paths start at the object that carries the animation, so they have to match the
        // names of the bones there.
        for (const char* path : paths) feet.push_back({name, &enemy, &enemy.getInChildren<BaseAnimation>()->object().find(path)->transform(), {}, {}});
    }
    // Takes the feet by value, since it fills their notes while it plays.
    static void expectNoSlides(std::vector<Foot> feet) {
        play(60);  // they have been seen, and turned to the player
        for (int frames = 180; frames > 0; --frames) {
            engine::frame();
            for (Foot& foot : feet) foot.note();
        }
        for (Foot& foot : feet) EXPECT_LT(foot.slides(), 0.04f) << foot.whose;
    }
};

TEST_F(Gaits, FeetDoNotSlide) {
    std::vector<Foot> feet;
    for (const char* name : {"GoblinScout", "GoblinWarrior", "GoblinBomber", "GoblinElite", "GoblinPhalanx", "GoblinArcher", "GoblinMage", "GoblinFat",
                             "OrcNormal", "OrcElit", "SkeletonScout", "SkeletonWarrior", "SkeletonElit", "SkeletonThrower", "SkeletonBomber"}) {
        // The kind is the place of its name in the table. The remainder by five then spreads the
        // walkers over the five lanes.
        const int kind = int(std::ranges::find(EnemyDatabase::ENEMY_TYPE_NAMES, std::string_view(name)) - std::begin(EnemyDatabase::ENEMY_TYPE_NAMES));
        add(feet, come(kind, kind % 5), {"Hips/ThighLeft/ShinLeft/FootLeft", "Hips/ThighRight/ShinRight/FootRight"});
    }
    expectNoSlides(feet);
}
TEST_F(Gaits, NorDoHandsThatCrawl) {
    std::vector<Foot> hands;
    BaseEnemy& skeleton = come(EnemyDatabase::SKELETON_SCOUT, 2);
    // A leg lost makes it crawl, and then the hands have to stand still as feet do.
    skeleton.Hit({.Zone = HitTypeEnum::LegLeft});
    add(hands, skeleton, {"Hips/Chest/ArmLeft/ForearmLeft/HandLeft", "Hips/Chest/ArmRight/ForearmRight/HandRight"});
    expectNoSlides(hands);
}

struct Gap : Gaits {
    Gap() : Gaits("Level2") {}
};

// Counts the frames in which a walker is higher than 0.1 between progress 0.53 and 0.76. With 60
// or fewer he has hardly leapt, and with 140 or more he goes on through the air after the gap.
TEST_F(Gap, NobodyFloatsOverIt) {
    constexpr int lane = 3;
    for (int kind : {EnemyDatabase::GOBLIN_SCOUT, EnemyDatabase::ORC_NORMAL, EnemyDatabase::SKELETON_SCOUT}) {
        BaseEnemy& enemy = *game().SpawnController->SpawnEnemy(kind, lane, 0.53f);
        int inTheAir = 0;
        playUntil([&] {
            inTheAir += enemy.transform().position().y > 0.1f;
            return enemy.TimeDelta() > 0.76f;
        });
        // playUntil can also give up waiting, so we make sure that he has really come across
        // before the count means anything.
        EXPECT_GT(enemy.TimeDelta(), 0.76f) << kind;
        EXPECT_GT(inTheAir, 60) << kind;
        EXPECT_LT(inTheAir, 140) << kind;
    }
}

}  // namespace
}  // namespace Mirk
