/*
 * Walks a graph once undisturbed, then again and again with one trouble each, every walk in a
 * process of its own. During the first, note writes each moment into a diary and copies the data
 * folder as it is then. The parent reads the diary, choose makes trials of it, and each trial
 * starts from one of those copies. What comes back from a child is its exit status and the files
 * it wrote.
 */
#include "devtools/walks/lessontrials.h"
#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include <fstream>
#include <limits>
#include <map>
#include <thread>
#include "devtools/walks/statescene.h"
#include "devtools/walks/steps/pupiltest.h"
#include "devtools/walks/walk.h"
#include "engine/core/time.h"
#include "engine/device/folders.h"
#include "foundation/files/directoryhelper.h"
#include "foundation/files/filehelper.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

struct Place {                     // on his way
    double seconds = 0;            // since its beginning
    Moment moment;
};
// Places are indices into the diary and name the copies, too; begins is never after place.
struct Trial {
    size_t place;
    Trouble trouble;
    std::string folder;
    size_t begins;                 // the place from which he goes there
};
constexpr int tooLate = 3;         // the exit code of one whose moment was over before the trouble could begin

// Set in LessonTrials before the first fork, so that each child inherits them.
std::string all, graph;
std::string copyAt(size_t place) { return format("{0}/at{1}", all, place); }

// ---- the way without trouble

void note(const Moment& moment) {
    static size_t place = 0;
    static std::ofstream diary(all + "/diary");
    diary << time.unscaledNow << ' ' << moment.Lesson << ' ' << moment.Step << ' ' << moment.InBattle << ' ' << moment.Aims << ' ' << moment.Says << std::endl;
    // It must be saved before the copy is taken, or the copy would lack what is still in memory.
    WexaDataController::Save();    // as when the program is closed here
    DirectoryHelper::Copy(dataFolder(), copyAt(place++), true);
}
std::vector<Place> readDiary() {
    std::vector<Place> places;
    std::ifstream diary(all + "/diary");
    for (Place place; diary >> place.seconds >> place.moment.Lesson >> place.moment.Step >> place.moment.InBattle >> place.moment.Aims;) {
        // Skips the one blank before Says, which is the rest of the line and may be empty or hold
        // blanks. It mustn't hold a line break, since the next line is read as a new moment.
        diary.get();
        std::getline(diary, place.moment.Says);
        places.push_back(place);
    }
    return places;
}

// ---- processes: the engine runs once in each

template <class F> int apart(const std::string& output, F work) {
    std::fflush(nullptr);          // else it would write it, too
    // The parent gets the child's id and goes on; the child never returns from here but ends with
    // std::exit.
    const int child = fork();
    if (child) return child;
    // If the parent dies, its children are ended with it rather than walking on alone.
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    const int file = open(output.c_str(), O_CREAT | O_WRONLY | O_TRUNC, 0644);
    dup2(file, STDOUT_FILENO);
    dup2(file, STDERR_FILENO);
    // Stays 1 unless the work comes to its end and returns a code, so a walk broken off counts as
    // failed.
    int code = 1;
    guarded("the walk", [&] { code = work(); });
    std::exit(code);
}
// Takes the rest of the line from the mark on that ReportingTestsRunner::Fail puts before its
// reason; the two must stay alike.
std::string failureIn(const std::string& output) {
    const std::string text = FileHelper::ReadAllText(output);
    const size_t at = text.find("FAILED: ");
    return at == text.npos ? "it ended without a word" : text.substr(at, text.find('\n', at) - at);
}

std::vector<Trial> choose(const std::vector<Place>& places, size_t ofEach) {
    std::map<int, std::vector<size_t>> lessons;
    // Moments outside any lesson have a negative number and get no trouble.
    for (size_t place = 0; place < places.size(); ++place)
        if (places[place].moment.Lesson >= 0) lessons[places[place].moment.Lesson].push_back(place);
    const bool isWhole = ofEach == SIZE_MAX;   // a share is for each day, and soon over: it leaves out how else he may press
    std::vector<Trial> trials;
    for (auto& [lesson, moments] : lessons) {
        for (size_t i = 0; i < std::min(ofEach, moments.size()); ++i) {
            // Takes the middle of each of ofEach equal shares: 3 of 10 moments are those at 1, 5
            // and 8. If there are no more than that, all are taken, and SIZE_MAX is never
            // multiplied.
            const size_t place = ofEach < moments.size() ? moments[(2 * i + 1) * moments.size() / (2 * ofEach)] : moments[i];
            const Moment& moment = places[place].moment;
            auto add = [&](std::initializer_list<Trouble::Kind> troubles) { for (auto how : troubles) trials.push_back({place, {how, moment}}); };
            add({Trouble::Closed, Trouble::Doors, Trouble::Away});
            if (moment.InBattle) add({Trouble::Menu, Trouble::Again, Trouble::Lost});
            if (!isWhole) continue;
            add({Trouble::Return, Trouble::ArrowKeys, Trouble::OtherButtons, Trouble::BackKey});
            if (moment.InBattle) add({Trouble::OtherArrow, Trouble::Ability});
        }
        // Once in each lesson, whether whole or a share.
        const size_t middle = moments[moments.size() / 2];
        trials.push_back({middle, {Trouble::WrongTaps, places[middle].moment}});
    }
    for (Trial& trial : trials) {
        trial.folder = format("{0}/{1}-{2}", all, trial.place, Trouble::Names[trial.trouble.How]);
        trial.begins = trial.place;
        // The copy at that very place is already what a closed program leaves behind, so he starts
        // there.
        if (trial.trouble.How == Trouble::Closed) continue;
        const Moment& when = trial.trouble.When;
        // Goes back to the lesson's first place and counts in Time the equal moments passed on the
        // way. For trouble at 8 in a lesson from 5 to 8, where 6 is the same moment, begins
        // becomes 5 and Time grows by 1.
        while (trial.begins > 0 && places[trial.begins - 1].moment.Lesson == when.Lesson)  // at its end a lesson may be over for good
            if (places[--trial.begins].moment == when) ++trial.trouble.Time;
        while (trial.begins > 0 && !places[trial.begins].moment.InBattle) --trial.begins;  // it may begin at a result
    }
    return trials;
}

}  // namespace

int LessonTrials(const engine::Options& given, const std::string& subject) {
    engine::Options options = given;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    // "Lessons/3" gives the graph "Lessons" and 3; without a slash ofEach is SIZE_MAX, which means
    // all.
    const size_t slash = subject.find('/');
    graph = subject.substr(0, slash);
    const size_t ofEach = slash == subject.npos ? SIZE_MAX : size_t(std::stoul(subject.substr(slash + 1)));
    stateScene::FileOf(graph);     // refuses what is no name: it becomes a folder's
    all = programFolder() + "/test-report/Trials-" + graph;
    DirectoryHelper::DeleteIfExists(all);
    // The children open their output and the diary in it, so it has to exist before the first of
    // them.
    DirectoryHelper::CreateIfNotExists(all);

    int status = 0;
    const std::string output = all + "/way.txt";
    waitpid(apart(output, [&] {
        // Set after the fork, so only this child keeps a diary; the trials don't add to it. Its
        // options, too, are its own copy.
        PupilTest::OnMoment = note;
        options.data = all + "/way/data";
        return Walk(options, graph, all + "/way");
    }), &status, 0);
    const auto places = readDiary();
    // A moment lasts until the next one begins: at 12.0 and 15.5 s it took 3.5 s. The last has no
    // next and isn't listed.
    for (size_t i = 0; i + 1 < places.size(); ++i) {
        auto& [seconds, moment] = places[i];
        std::printf("%4zu  %6.1f s  lesson %2d  step %2d %s %s\n", i, places[i + 1].seconds - seconds, moment.Lesson, moment.Step, moment.Says.c_str(), moment.Aims ? " (aims)" : "");
    }
    // Only after the list, which shows how far he came. Without a whole way there is nothing to
    // disturb.
    if (status) return std::puts(failureIn(output).c_str()), 1;

    const auto trials = choose(places, ofEach);
    std::map<int, const Trial*> running;
    size_t failed = 0, leftOut = 0, next = 0;
    while (next < trials.size() || !running.empty()) {
        // Fills every free place before it waits. The number of threads may be given as 0 when it
        // isn't known, hence at least one.
        if (next < trials.size() && running.size() < std::max(1u, std::thread::hardware_concurrency())) {
            const Trial& trial = trials[next++];
            const int child = apart(trial.folder + ".txt", [&] {
                PupilTest::Comes = trial.trouble;
                options.data = trial.folder + "/data";
                // Each trial works on its own copy, as several may begin at the same place.
                DirectoryHelper::Copy(copyAt(trial.begins), options.data, true);
                const int code = Walk(options, graph, trial.folder);
                // Too late counts only for a walk that went well; one that failed stays a failure.
                return !code && PupilTest::IsTooLate ? tooLate : code;
            });
            running[child] = &trial;
            continue;
        }
        // Whichever child ends first. The one of the first way has been waited for already, so
        // each id is found in running.
        const int child = wait(&status);
        const Trial& trial = *running.at(child);
        running.erase(child);
        if (!status) continue;
        // A child ended by a signal has no exit code, and falls through to the failures.
        if (WIFEXITED(status) && WEXITSTATUS(status) == tooLate) {
            ++leftOut;
            continue;
        }
        ++failed;
        std::printf("%4zu %-12s %s\n", trial.place, Trouble::Names[trial.trouble.How], failureIn(trial.folder + ".txt").c_str());
    }
    // Those left out don't count as tried: of 20 with 2 left out and 1 failed it says 1 of 18.
    std::printf("%zu of %zu troubles stopped him; for %zu more the moment was too short\n", failed, trials.size() - leftOut, leftOut);
    return failed != 0;
}

}  // namespace Mirk
