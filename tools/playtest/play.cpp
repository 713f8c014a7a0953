/*
 * Plays each wanted day several times over and prints one line of averages for it. For each play a
 * new profile is brought up to that day, the random numbers are seeded and the level is loaded;
 * then, frame by frame, the AutoShooter acts and the Watcher notes what the picture shows. The
 * Watcher and the end of the battle fill the same Play, and tell sums up the plays of a day. It
 * all runs as one routine inside the game, so each wait hands control back to the engine.
 */
#include "playtest/play.h"
#include "playtest/quiver.h"
#include <algorithm>
#include <cstdio>
#include <map>
#include <numeric>
#include "app/flow/app.h"
#include "battle/camera/camerarotator.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/level/basegamesequence.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/survival/survivalmodegamesequence.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/tables/survivaldatabase.h"
#include "economy/shop/equipment.h"
#include "economy/rewards/levelpay.h"
#include "enemies/baseenemy.h"
#include "engine/core/random.h"
#include "engine/engine.h"
#include "engine/render/render.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace playtest {
using namespace Mirk;
namespace {

// As if a day had been won with three stars.
void win(int map, int day, LevelDifficulty difficulty) {
    const Level& level = *WexaLevelSettings::GetLevel(day, map, difficulty);
    auto play = Profile::StartNewLevel(LevelSettingTypeEnum(map), day, difficulty);
    // Stands in for the battle: pays out the reward of each enemy in the pattern that has one, and
    // counts two arrows shot for each enemy.
    for (auto& spawn : level.Pattern.Generate()) {
        if (auto& reward = EnemyDatabase::Instance().Get(spawn.EnemyID).Reward) Profile::ApplyReward(*reward);
        play->ArrowShot += 2;
    }
    level.CalculateRewards(Profile::Data(), 3, *play);
    play->StarCount = 3;
    // Three stars take off 6, but not below 0: 10 becomes 4, and 4 becomes 0. StarCount has to be
    // set before this line reads it.
    Profile::SetBalanceModifier(std::max(Profile::BalanceModifier() - 2 * play->StarCount, 0));  // as PlayBalancer has it: who wins is helped less
    LevelPay paid(play);
}

// A profile that has come so far, with the bow that it could have bought by then and a full quiver.
void prepare(const Wish& wish, int day) {
    StorageManager::Set(StorageManager::NewClass<WexaData>(), false);
    bool hard = wish.difficulty == LevelDifficulty::Hard;
    // Map 1, day 4 on normal wins all of map 0 and days 0 to 3 of map 1. A hard day has all normal
    // days of its own map behind it, too, and then the hard days before it.
    for (int map = 0; map <= wish.map; ++map)
        for (int d = 0; d < (map < wish.map || hard ? WexaLevelSettings::LevelPerSetting : day); ++d) win(map, d, LevelDifficulty::Normal);
    for (int d = 0; hard && d < day; ++d) win(wish.map, d, wish.difficulty);
    Profile::SetSelectedSetting(LevelSettingTypeEnum(wish.map));
    Profile::SetSelectedDifficulty(wish.difficulty);
    Profile::SetSelectedLevel(day);
    Profile::IsSurvivalMode = wish.league >= 0;
    Profile::LeagueIndex = std::max(wish.league, 0);
    // Comes after the wins, since they change the modifier themselves.
    if (wish.help >= 0) Profile::SetBalanceModifier(wish.help);
    Profile::CompleteAllTutorials();
    Equipment::Instance().UseEquipment(wish.bow < 0 ? bowWithinReach() : wish.bow);
    fillQuiver();
}

bool isInPicture(const BaseEnemy& enemy) {
    constexpr vec3 chest{0, 1.2f, 0};
    vec3 place = CameraRotator::Instance()->MainCamera->worldToViewport(enemy.transform().position() + chest);
    // z above 0 means in front of the camera; a point behind it could land between 0 and 1 as
    // well. Whether something stands in between is not asked.
    return enemy.IsAlive() && place.z > 0 && place.x > 0 && place.x < 1 && place.y > 0 && place.y < 1;
}

// What a player sees in this frame.
class Watcher {
public:
    explicit Watcher(Play& play) : play_(play) {}
    void look() {
        GameControl& game = *GameControl::Instance;
        auto enemies = game.SpawnController->CurrentEnemies();
        // seconds at 0 means that no enemy has come yet. The quiver is read in the first counted
        // frame only, before seconds grows.
        if (!play_.seconds && enemies.empty()) return;
        if (!play_.seconds) play_.quiver = game.Shooter->WeaponSystem().SelectedSlot()->MaxQuantity();
        play_.seconds += Time::frameLength;
        if (!game.Shooter->WeaponSystem().HasAnyArrow()) play_.ranDry += Time::frameLength;
        if (!enemies.empty()) {
            // Overwritten in each frame that has enemies, so the last such frame decides. Won
            // plays carry a name as well; tell leaves it out.
            auto& first = *std::ranges::max_element(enemies, {}, [](auto& enemy) { return enemy->TimeDelta(); });
            play_.killer = EnemyDatabase::ENEMY_TYPE_NAMES.at(size_t(first->EnemyId()));
        }
        const auto seen = std::ranges::count_if(enemies, [](auto& enemy) { return isInPicture(*enemy); });
        // Enemies times seconds: three in the picture for 2 seconds add 6, which tell divides by
        // the length of the play.
        play_.crowd += double(seen) * Time::frameLength;
        if (seen) {
            play_.seen += Time::frameLength;
            if (!play_.firstSeen) play_.firstSeen = play_.seconds;
            lastSeen_ = play_.seconds;
        } else if (play_.firstSeen) {
            // Grows while nobody is seen, so a gap that lasts to the end counts; the wait before
            // the first sight does not.
            play_.emptiest = std::max(play_.emptiest, play_.seconds - lastSeen_);
        }
        lookAtLane(enemies);
    }

private:
    void lookAtLane(std::span<const Ref<BaseEnemy>> enemies) {
        constexpr int turn = 36;  // frames until the view has come to rest
        const int lane = GameControl::Instance->PathController->CurrentPathIndex();
        // A new turn restarts the count, so one that is followed by another within 36 frames adds
        // to turns but is not judged as vain. frames_ at -1 means that no turn awaits its
        // judgement.
        if (lane != lane_) {
            lane_ = lane;
            frames_ = 0;
            ++play_.turns;
        } else if (frames_ >= 0 && ++frames_ == turn) {
            frames_ = -1;
            play_.vain += std::ranges::none_of(enemies, [=](auto& enemy) { return enemy->PathIndex() == lane && isInPicture(*enemy); });
        }
    }
    Play& play_;
    double lastSeen_ = 0;
    int lane_ = middleLane, frames_ = -1;
};

void tell(const char* what, int number, const std::vector<Play>& plays) {
    // Needs at least one play: mean divides by their number, and most dereferences the largest.
    // The option --plays accepts nothing below 1.
    auto mean = [&](auto value) {
        return std::accumulate(plays.begin(), plays.end(), 0., [=](double sum, auto& play) { return sum + value(play); }) / double(plays.size());
    };
    auto most = [&](auto value) { return value(*std::ranges::max_element(plays, {}, value)); };
    // Shares are averaged play by play: 1 hit of 2 and 0 of 8 make 25%, not 10%. Order and widths
    // have to match the heading that playAll prints.
    std::printf("%6s %2d %4.0f%% %5.1f %3.0f%% %6.0f /%4d %3.0f%% %5.1f %8.0f %8.1f %6.0f%% %8.1f %6.2f %6.1f %5.1f", what, number,
                100 * mean([](auto& p) { return p.stars > 0; }), mean([](auto& p) { return p.stars; }), 100 * mean([](auto& p) { return p.stars == 3; }),
                mean([](auto& p) { return p.shots; }), plays[0].quiver, 100 * mean([](auto& p) { return double(p.hits) / std::max(p.shots, 1); }),
                mean([](auto& p) { return p.ranDry; }), mean([](auto& p) { return p.seconds; }), mean([](auto& p) { return p.firstSeen; }),
                100 * mean([](auto& p) { return p.seen / p.seconds; }), most([](auto& p) { return p.emptiest; }),
                mean([](auto& p) { return p.crowd / p.seconds; }), mean([](auto& p) { return p.turns; }), mean([](auto& p) { return p.vain; }));
    if (double waves = mean([](auto& p) { return p.waves; })) std::printf("  %.1f waves", waves);
    std::map<std::string, int> killers;
    for (auto& play : plays)
        if (!play.stars) ++killers[play.killer];
    for (auto& [name, times] : killers) std::printf("  %s %d", name.c_str(), times);
    std::puts("");
    // Shows a finished day at once, even through a pipe, while the next one is still being played.
    std::fflush(stdout);
}

}  // namespace

Routine playAll(Wish wish) {
    std::puts("            won stars all  arrows /all  hit   dry  seconds  first at   seen  emptiest crowd  turns  vain  lost to");
    if (wish.league >= 0) {
        const SurvivalData& league = SurvivalDatabase::Instance().Entries.at(size_t(wish.league));
        wish.map = int(league.RequiredSetting);
        wish.firstDay = wish.lastDay = league.RequiredDay;
    }
    co_await nextFrame();  // the menu has brought its bars in: a change of scenes takes them away
    for (int day = wish.firstDay; day <= wish.lastDay; ++day) {
        std::vector<Play> plays;
        for (int i = 0; i < wish.plays; ++i) {
            prepare(wish, day);
            // Seed 1 with three plays gives 1, 2 and 3, so the plays differ and the run can still
            // be repeated. Seeding after prepare makes the battle independent of any numbers drawn
            // there.
            engine::random.seed(wish.seed + uint32_t(i));
            App::LoadLevel(SCENE_LEVEL1 + wish.map);
            co_await nextFrame();
            // Instance is tested before it is used, as there may be none yet. After 3600 frames
            // the whole run ends, rather than wait for ever.
            for (int frames = 0; LoadingHandler::IsLoading() || !GameControl::Instance || !GameControl::Instance->IsPlaying(); ++frames) {
                if (frames > 3600) {
                    std::puts("No battle begins there; --log FILE tells why.");
                    engine::quit();
                    co_return;
                }
                co_await nextFrame();
            }
            IWeaponSystem& bow = GameControl::Instance->Shooter->WeaponSystem();
            bow.SetCanBePurchased(false);

            AutoShooter player(wish.hand);
            player.UsesAbilities = wish.abilities;
            // The reference holds until the next emplace_back; by then this round and its Watcher,
            // which writes through it, are over.
            Play& play = plays.emplace_back();
            Watcher watcher(play);
            for (int frame = 0; GameControl::Instance->IsPlaying(); ++frame) {
                player.act();
                co_await endOfFrame();
                watcher.look();
                if (!i && !wish.strip.empty() && frame % wish.every == 0) {
                    renderer().drawFrame(true);
                    char name[32];
                    std::snprintf(name, sizeof name, "/%02d-%05d.png", day + 1, frame);
                    renderer().screenshot(wish.strip + name);
                }
                co_await nextFrame();
            }
            IGameSequenceControl& sequence = *GameControl::Instance->SequenceControl;
            auto* survival = dynamic_cast<SurvivalModeGameSequence*>(&sequence);
            auto& history = survival ? survival->CurrentCompletedLevelHistory : dynamic_cast<BaseGameSequence&>(sequence).CurrentCompletedLevelHistory;
            const Tower& tower = GameControl::Instance->Shooter->Tower();
            // A tower with HP left and fewer than three enemies on it was taken by neither, so the
            // name that the Watcher noted is replaced. This may happen to won plays, too, where
            // the name is not counted.
            if (tower.HP() > 0 && tower.EnemiesOnTower().size() < 3) play.killer = "missiles";
            play.waves = history->MaxWaveCount;
            play.stars = history->StarCount;
            play.shots = history->ArrowShot;
            play.hits = history->ArrowHit;
            LevelPay paid(history);  // else the next profile would get it
        }
        wish.league < 0 ? tell("day", day + 1, plays) : tell("league", wish.league + 1, plays);
    }
    engine::quit();
}

}  // namespace playtest
