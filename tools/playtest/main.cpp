// Plays days of the story as a person would, many times faster than one could, and tells how they went. See ./playtest --help.
#include <cstdio>
#include <filesystem>
#include <limits>
#include <unistd.h>
#include "app/routines/coroutinehandler.h"
#include "playtest/play.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"

namespace {
using namespace Mirk;

constexpr char help[] =
    "Plays days of the story by the pointer and tells how they went, on average:\n"
    "won, stars, how often all three, arrows shot and had, how many hit, seconds without any; from the first enemy's coming on: seconds,\n"
    "when he was seen, the share of the time with somebody alive in the picture, the longest stretch without (of all plays), how many are\n"
    "in the picture, turns of the view and those of them to an empty lane; and by whom it was lost, how often.\n"
    "  --days FIRST[-LAST]       1-24\n"
    "  --map N                   1 to 4\n"
    "  --hard                    the hard days\n"
    "  --league N                survival in that league, 1 to 6, in place of days\n"
    "  --hand NAME               beginner, fair, good or steady; fair\n"
    "  --abilities               uses them, too\n"
    "  --help-level N            with the help for players who lose often, 0 to 100; 0\n"
    "  --plays N                 of each day; 3\n"
    "  --bow N                   1 to 5, in place of the best one within reach\n"
    "  --strip FOLDER            writes every tenth frame of the first play there, or\n"
    "  --every N                 every so many\n"
    "and the game's own, such as --seed, --size and --sound.\n";

// Counts maps, days, leagues and bows from 0 where the command line counts from 1: "--map 1" is
// map 0. It stands outside the functions because the lambda for afterFirstScene captures nothing
// and reads it later.
playtest::Wish wish;

// Takes its own options out of the list; the others are the game's.
std::vector<char*> readWish(std::vector<char*> words) {
    std::vector<char*> rest;
    for (size_t i = 0; i < words.size(); ++i) {
        std::string_view option = words[i];
        // Moves i on as well, so that the loop does not take the value for the next option.
        auto value = [&] {
            if (++i == words.size()) throw engine::WrongOption(std::string(option) + " needs a value");
            return std::string(words[i]);
        };
        auto number = [&](int least, int most) {
            std::string text = value();
            // atoi makes 0 of text without digits, which the options that begin at 1 refuse as out
            // of range.
            int n = std::atoi(text.c_str());
            if (n < least || n > most) throw engine::WrongOption("wrong value '" + text + "' for " + std::string(option));
            return n;
        };
        if (option == "--days") {
            std::string days = value();
            // "3-5" sets both ends and becomes 2 to 4; "7" sets only the first, and the last
            // follows it. Text without a number sets neither, so a first day still at 0 drops to
            // -1 and is refused below.
            if (std::sscanf(days.c_str(), "%d-%d", &wish.firstDay, &wish.lastDay) == 1) wish.lastDay = wish.firstDay;
            --wish.firstDay, --wish.lastDay;
        } else if (option == "--map") wish.map = number(1, mapCount) - 1;
        else if (option == "--abilities") wish.abilities = true;
        else if (option == "--help-level") wish.help = number(0, 100);
        else if (option == "--league") wish.league = number(1, 6) - 1;
        else if (option == "--hard") wish.difficulty = LevelDifficulty::Hard;
        else if (option == "--hand") wish.hand = Hand::Named(value());
        else if (option == "--plays") wish.plays = number(1, 1000);
        else if (option == "--bow") wish.bow = number(1, bowsPerMap) - 1;
        else if (option == "--strip") wish.strip = value();
        else if (option == "--every") wish.every = number(1, 1000);
        else rest.push_back(words[i]);
    }
    // Waits until all options are read, since --hard may come after --days and the number of days
    // depends on it. A last day beyond the end is cut back; a first day beyond it is refused.
    int days = LevelsPerMap(wish.difficulty);
    wish.lastDay = std::min(wish.lastDay, days - 1);
    if (wish.firstDay < 0 || wish.firstDay > wish.lastDay) throw engine::WrongOption("there are the days 1 to " + std::to_string(days));
    return rest;
}

int play(const std::vector<char*>& words) {
    engine::Options options = engine::readOptions(words);
    if (options.help) return std::fputs(help, stdout), 0;
    // The process number keeps runs at the same time out of each other's folder.
    auto folder = std::filesystem::temp_directory_path() / ("wexholt-playtest-" + std::to_string(getpid()));
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.data = folder;
    options.scene = "Main_menu";
    // Without --seed it is 1 each time, so that runs can be compared.
    wish.seed = options.seed.value_or(1);
    if (!wish.strip.empty()) std::filesystem::create_directories(wish.strip);
    engine::Game game = Mirk::game();
    // The plays begin once the game calls back after its first scene; playAll gets its own copy of
    // the wish and asks the engine to quit when it is done.
    game.afterFirstScene = [] {
        RTInvoker::OnASL();
        CoroutineHandler::Instance()->startRoutine(playtest::playAll(wish));
    };
    int code = engine::run(options, game);
    // Has to wait until run has returned, as the folder is the game's data folder until then.
    std::filesystem::remove_all(folder);
    return code;
}

}  // namespace

int main(int count, char** words) {
    try {
        return play(readWish({words + 1, words + count}));
    } catch (const std::exception& e) {
        std::fprintf(stderr, "playtest: %s\n", e.what());
        // 2 stands for a wrong option or another exception; otherwise the exit code is the one
        // from engine::run, or 0 after the help.
        return 2;
    }
}
