// The workshop: the same game as players get, with the tools of those who make it. The first word says what shall be done.
#include <cstdio>
#include <string_view>
#include "app/global.h"
#include "devtools/balance/balance.h"
#include "devtools/services/testads.h"
#include "devtools/services/testgamecenterservice.h"
#include "devtools/services/teststore.h"
#include "devtools/walks/lessontrials.h"
#include "devtools/walks/walk.h"
#include "devtools/workshop.h"

namespace {

using engine::Options;

// The replaced hook calls that of a fresh workshop(), not all.afterFirstScene, which by then is
// this very lambda and would call itself without end. The test store, ads and game center come
// after it, once the first scene is there.
int play(const Options& options, const std::string&) {
    engine::Game all = Mirk::workshop();
    all.afterFirstScene = [] {
        Mirk::workshop().afterFirstScene();
        Mirk::TestStore::Initialize();
        Mirk::TestAds::Initialize();
        Mirk::GameCenterService::ServiceObject = &Mirk::TestGameCenterService::Instance();
    };
    return engine::run(options, all);
}

// An empty subject means that the verb takes none.
struct Verb {
    std::string_view name, subject, meaning;
    int (*run)(const Options&, const std::string& subject);  // answers the exit code
};
// The entry with the empty name is the one taken when the command line names no verb.
constexpr Verb verbs[] = {
    {"", "", "the game with its panel (F1)", play},
    {"walk", "GRAPH", "plays a way through the game, and fails on what would stop a player", Mirk::Walk},
    {"lessons", "GRAPH[/N]", "has a pupil learn them, whatever comes in his way, at all moments or N of each lesson", Mirk::LessonTrials},
    {"balance", "MAP[/HAND]", "plays many careers up to that map, with a beginner's, a fair or a good hand, and tells how each day went", Mirk::Balance},
};

// Takes the verb and its subject out of the words; what is left are options.
const Verb& takeVerb(std::span<char*>& words, std::string& subject) {
    // A first word with a dash is an option, so the name stays empty and all words are left for
    // readOptions. "balance 3/beginner" gives the verb balance and the subject "3/beginner", and
    // what follows is left as options.
    std::string_view name = !words.empty() && words[0][0] != '-' ? words[0] : "";
    for (const Verb& verb : verbs) {
        if (verb.name != name) continue;
        if (!name.empty()) words = words.subspan(1);
        if (verb.subject.empty()) return verb;
        // An option does not pass for a subject, so "walk" alone and "walk" with an option right
        // behind it both end here.
        if (words.empty() || words[0][0] == '-') throw engine::WrongOption("it must read " + std::string(name) + " " + std::string(verb.subject));
        subject = words[0];
        words = words.subspan(1);
        return verb;
    }
    throw engine::WrongOption("unknown verb " + std::string(name) + "; --help shows the list");
}

void help() {
    std::puts("scripts/workshop [VERB] [OPTION...]");
    for (const Verb& verb : verbs) {
        std::string words = std::string(verb.name) + " " + std::string(verb.subject);
        // A string_view need not end in a zero, so its length goes along as the precision.
        std::printf("  %-25s %.*s\n", words.c_str(), int(verb.meaning.size()), verb.meaning.data());
    }
    std::fputs(engine::optionsHelp().c_str(), stdout);
}

}  // namespace

int main(int argc, char** argv) {
    Mirk::Global::IsDebugBuild = true;
    try {
        std::span<char*> words(argv + 1, size_t(argc - 1));
        // Asked for as the first word, help comes before any verb is looked up; further back it is
        // found by readOptions and answered below.
        if (!words.empty() && words[0] == std::string_view("--help")) return help(), 0;
        std::string subject;
        const Verb& verb = takeVerb(words, subject);
        const Options options = engine::readOptions(words);
        if (options.help) return help(), 0;
        return verb.run(options, subject);
    } catch (const engine::WrongOption& e) {
        // A wrong command line answers 2 and any other failure 1, so that scripts can tell them
        // apart. This handler must stand before the general one, which would take the error first
        // if it is a std::exception.
        std::fprintf(stderr, "workshop: %s\n", e.what());
        return 2;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "workshop: %s\n", e.what());
        return 1;
    }
}
