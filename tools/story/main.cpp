// Tells the story's days from the compiled tables, so that they can be judged without playing.
//   story ASSETS                     every day: its enemies, its length, its pay, and what the player owns by then
//   story ASSETS MAP DAY [hard]      one day: who comes when, on which lane, and what it asks in two languages; MAP from 1 to 4
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include "common/mistake.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexalevelsettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/core/values.h"
#include "engine/device/folders.h"
#include "persistence/records/types.h"
#include "story/plan.h"

using namespace Mirk;

namespace {

const char* name(int kind) { return EnemyDatabase::ENEMY_TYPE_NAMES[size_t(kind)].data(); }

// `arrows` are those that a fair player needs, beside what his bow holds; `busy` is the share of the time in which he shoots; `smith`
// are the minutes in which the smith makes what the day takes.
void tellStory() {
    std::printf("Arrows for one:");
    for (int kind = 0; kind < EnemyDatabase::kinds; ++kind) std::printf(" %s %.1f", name(kind), double(story::Player::arrowsFor(kind)));
    std::puts("");
    int reached = -1;
    for (auto& day : story::plan()) {
        if (day.day == 0) std::printf("\nMap %d   enemies  seconds     arrows  busy | smith |    XP   gold  gems | level   gold  gems | who\n", day.map + 1);
        const story::Player& player = day.after;
        std::printf("  day %2d %6zu %8.0f %6.0f /%3d %4.0f%% |%6.1f |%6d %6d %5d | %5d %6d %5d |", day.day + 1, day.schedule.size(), double(day.seconds),
                    double(day.arrows), day.quiver, double(day.arrows * story::Player::secondsPerShot / day.seconds * 100), double(player.smithSeconds / 60),
                    day.pay.xp, day.pay.gold, day.pay.gems, player.level() + 1, player.gold, player.gems);
        for (int kind = 0; kind < EnemyDatabase::kinds; ++kind)
            if (auto count = std::ranges::count(day.schedule, kind, &SpawnInfo::EnemyID)) std::printf(" %s %d", name(kind), int(count));
        if (day.bought) std::printf("  BUYS %s", day.bought->ID.c_str());
        auto opened = [&](const std::string& id, int needed) { if (needed > reached && needed <= player.level()) std::printf("  + %s", id.c_str()); };
        for (auto& bow : EquipmentDatabase::Equipments()) opened(bow.ID, bow.LevelRequired);
        for (auto& arrow : ArrowDatabase::Instance().Arrows) opened(arrow.ID, arrow.LevelRequired);
        for (auto& trap : TrapDatabase::Instance().Traps) opened(trap.ID, trap.LevelRequired);
        std::puts("");
        reached = player.level();
    }
}

void tellDay(int map, int day, LevelDifficulty difficulty) {
    const Level* level = WexaLevelSettings::GetLevel(day, map, difficulty);
    if (!level || level->Pattern.EnemiesDistribution.empty()) throw std::runtime_error("there is no such day");
    auto schedule = level->Pattern.Generate();
    for (auto& spawn : schedule) std::printf("%6.1f s  lane %d  %s\n", double(spawn.Delay), spawn.PathID + 1, name(spawn.EnemyID));
    for (int language : {10, 15}) {
        LanguageManager::SetLanguage(language);
        std::printf("\n%s, %s\n", LanguageManager::GetFormat(LanguageManagerGenerated::level_selector_day_format, LanguageManagerGenerated::get_level_selector_day(), day + 1).c_str(),
                    LanguageManager::GetFormat(LanguageManagerGenerated::survival_wave_duration, int(story::lengthOf(schedule))).c_str());
        for (int kind = 0; kind < EnemyDatabase::kinds; ++kind)
            if (auto count = std::ranges::count(schedule, kind, &SpawnInfo::EnemyID))
                std::printf("  %s\n", LanguageManager::GetFormat("mission_kill_" + *EnemyDatabase::Instance().Get(kind).LanguageKey, count).c_str());
    }
    story::Pay pay = story::payOf(*level, schedule);
    std::printf("\n%6.1f s  end; %d XP, %d gold, %d gems\n", double(story::lengthOf(schedule)), pay.xp, pay.gold, pay.gems);
}

}  // namespace

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count != 2 && count < 4) throw std::runtime_error("usage: story ASSETS [MAP DAY [hard]]");
        engine::Types types;
        engine::describeValues(types);
        describeRecords(types);
        describeTables(types);
        Resources::setFolder(words[1]);
        engine::setDataFolder("wexholt", std::filesystem::temp_directory_path() / "wexholt-story");  // not what a player has
        if (count == 2) tellStory();
        else tellDay(std::atoi(words[2]) - 1, std::atoi(words[3]) - 1, count > 4 ? LevelDifficulty::Hard : LevelDifficulty::Normal);
    });
}
