/*
 * Plays many careers of the simulated player at once and prints their average beside the plan, day
 * by day. Balance() forks a process for each career; live() runs the game there and writes one
 * line a day into a diary in a shared folder. When all the processes have ended, the parent reads
 * the diaries and the plan, prints the table and removes the folder. Text files are the only way
 * back from child to parent.
 */
#include "devtools/balance/balance.h"
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <limits>
#include <numeric>
#include <thread>
#include "app/routines/coroutinehandler.h"
#include "devtools/balance/incomesimulator.h"
#include "devtools/workshop.h"
#include "engine/core/clock.h"
#include "story/plan.h"

namespace Mirk {
namespace {

using Day = IncomeSimulator::Day;
using Folder = std::filesystem::path;
// write() and read() both follow this order, so a field added here is stored and read back without
// further changes.
constexpr float Day::* values[] = {&Day::Won, &Day::Battles, &Day::Stars, &Day::Arrows, &Day::Seconds, &Day::Wait, &Day::Gold, &Day::Gems, &Day::XP, &Day::Purse, &Day::Bow, &Day::Help};
const int daysPerMap = LevelsPerMap(LevelDifficulty::Normal);

void write(std::ostream& text, const Day& day) {
    text << day.Map << ' ' << day.Index;
    for (auto value : values) text << ' ' << day.*value;
    // endl flushes after each day. The process ends with _exit(), which wouldn't write out what is
    // still in the buffer.
    text << std::endl;
}
std::vector<Day> read(const Folder& file) {
    std::vector<Day> days;
    std::ifstream text(file);
    for (Day day; text >> day.Map >> day.Index;) {
        for (auto value : values) text >> day.*value;
        days.push_back(day);
    }
    return days;
}

// Only a process in which the game runs knows its tables.
void writePlan(const Folder& file) {
    std::ofstream text(file);
    int bow = 1, map = 0;
    for (auto& day : story::plan()) {
        // The count of bows starts again at 1 on each map. A purchase counts from the day on which
        // it is made.
        if (map != day.map) map = day.map, bow = 1;
        bow += day.bought != nullptr;
        write(text, {.Map = day.map, .Index = day.day, .Arrows = day.arrows, .Seconds = day.seconds, .Wait = day.after.smithSeconds / 60, .Gold = float(day.pay.gold),
                     .Gems = float(day.pay.gems), .XP = float(day.pay.xp), .Purse = float(day.after.gold), .Bow = float(bow)});
    }
}

// In a process of its own: the engine runs once in each.
struct Career {
    // Global, because the callback in live() captures nothing. After the fork each process has its
    // own copy, with its own number.
    int lastMap, number;
    Hand hand;
    uint32_t seed;
    Folder folder;
    std::ofstream diary;
} career;

int live(engine::Options options) {
    // Careers differ from each other but can be repeated: a seed of 5 gives 5, 6, 7 and so on.
    career.seed = options.seed.value_or(1) + uint32_t(career.number);
    options.data = (career.folder / std::to_string(career.number)).string();
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.scene = "Main_menu";
    // A fixed start unless the caller sets one, so that results don't hang on the hour of the run.
    if (!options.clock) options.clock = engine::DateTime{2026, 1, 1, 18}.ticks();
    engine::Game game = workshop();
    // Replaces the workshop's own callback, which is therefore called first inside.
    game.afterFirstScene = [] {
        workshop().afterFirstScene();
        // The plan is the same for all careers, so one of them writes it.
        if (career.number == 0) writePlan(career.folder / "plan");
        career.diary.open(career.folder / ("diary" + std::to_string(career.number)));
        CoroutineHandler::Instance()->startRoutine(IncomeSimulator::Play((career.lastMap + 1) * daysPerMap, career.hand, career.seed, [](const Day& day) { write(career.diary, day); }));
    };
    return engine::run(options, game);
}

void print(const Folder& folder, int careers) {
    std::vector<Day> mean, planned = read(folder / "plan");
    for (int number = 0; number < careers; ++number) {
        const auto days = read(folder / ("diary" + std::to_string(number)));
        mean.resize(std::max(mean.size(), days.size()));
        for (size_t i = 0; i < days.size(); ++i) {
            mean[i].Map = days[i].Map, mean[i].Index = days[i].Index;
            // Each career adds its share: with 8 careers, 2 battles add 0.25 to the mean.
            for (auto value : values) mean[i].*value += days[i].*value / float(careers);
        }
    }
    std::puts("Help: for players who lose often, 0 to 100. What was planned stands behind each number. Wait: minutes at the smith's. Gold, gems and XP of all battles that the day took.");
    for (size_t i = 0; i < mean.size() && i < planned.size(); ++i) {
        const Day &day = mean[i], &plan = planned[i];
        auto pair = [&](float Day::* value, int width) { std::printf(" %*.0f/%-*.0f", width, double(day.*value), width, double(plan.*value)); };
        if (day.Index == 0) std::printf("\nMap %d     won tries stars help  arrows   seconds    wait       gold         gems      XP           purse         bow\n", day.Map + 1);
        // The share of battles won, from two means: 1 victory in 1.6 battles is 62.5%. The max
        // avoids a division by zero on a day without battles.
        std::printf("  day %2d %4.0f%%  %4.1f   %3.1f  %3.0f ", day.Index + 1, double(100 * day.Won / std::max(day.Battles, 1.f)), double(day.Battles),
                    double(day.Stars), double(day.Help));
        pair(&Day::Arrows, 3), pair(&Day::Seconds, 4), pair(&Day::Wait, 3), pair(&Day::Gold, 5), pair(&Day::Gems, 3), pair(&Day::XP, 5), pair(&Day::Purse, 6), pair(&Day::Bow, 1);
        std::puts("");
    }
    auto sum = [&](float Day::* value) { return std::accumulate(mean.begin(), mean.end(), 0.f, [=](float all, auto& day) { return all + day.*value; }); };
    std::printf("\nIn all %.0f battles for %zu days, and %.0f minutes at the smith's\n", double(sum(&Day::Battles)), mean.size(), double(sum(&Day::Wait)));
}

}  // namespace

// The wish is the last map and, after a slash, the hand: "3/good" plays maps 1 to 3 with
// Hand::Good, and "3" alone takes Hand::Fair.
int Balance(const engine::Options& options, const std::string& wish) {
    const size_t slash = wish.find('/');
    career.hand = slash == wish.npos ? Hand::Fair : Hand::Named(wish.substr(slash + 1));
    // atoi stops at the slash. Text without a number gives 0, thus -1 here, which the next check
    // refuses.
    career.lastMap = std::atoi(wish.c_str()) - 1;
    if (career.lastMap < 0 || career.lastMap >= mapCount) throw engine::WrongOption("maps have the numbers 1 to " + std::to_string(mapCount));
    // hardware_concurrency() may return 0 when it can't tell; one career is played even then.
    const int careers = int(std::max(1u, std::thread::hardware_concurrency()));
    career.folder = std::filesystem::temp_directory_path() / ("wexholt-careers-" + std::to_string(getpid()));
    std::filesystem::create_directories(career.folder);
    for (career.number = 0; career.number < careers; ++career.number) {
        // The parent goes on to the next career; only the child, for which fork() returns 0,
        // passes this line.
        if (fork()) continue;
        prctl(PR_SET_PDEATHSIG, SIGTERM);  // no career goes on alone
        // Stays a failure unless live() returns, so an exception counts as one.
        int code = 1;
        try {
            code = live(options);
        } catch (const std::exception& e) {
            std::fprintf(stderr, "career %d: %s\n", career.number + 1, e.what());
        }
        // Keeps the child from going on with the loop and from removing the folder that the others
        // still use.
        _exit(code);
    }
    int failed = 0;
    // wait() gives -1 once no child is left. A status other than 0 covers an exit code as well as
    // a death by signal.
    for (int status; wait(&status) > 0;) failed += status != 0;
    print(career.folder, careers);
    std::filesystem::remove_all(career.folder);
    return failed != 0;
}

}  // namespace Mirk
