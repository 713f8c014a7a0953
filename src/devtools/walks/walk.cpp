/*
 * Starts the workshop's game with the options of a walk and sets the runner going after the first
 * scene. The shorter Walk names a report folder, clears it and calls the longer one, which returns
 * the engine's answer. Graph and folder wait in file statics, because the hook runs later, inside
 * engine::run.
 */
#include "devtools/walks/walk.h"
#include <cmath>
#include "devtools/overlay/debugui.h"
#include "devtools/walks/graphview.h"
#include "devtools/walks/reportingtestsrunner.h"
#include "devtools/walks/steps/helpers.h"
#include "devtools/workshop.h"
#include "engine/core/format.h"
#include "engine/device/folders.h"
#include "engine/device/system.h"
#include "engine/scene/sceneobject.h"
#include "foundation/files/directoryhelper.h"

namespace Mirk {

static std::string graphName, reportFolder;
static bool isWatched;

int Walk(const engine::Options& given, const std::string& graph) {
    stateScene::FileOf(graph);  // refuses what is no name: it becomes a folder's
    const engine::Language language = systemLanguage();
    // Graph Intro at 1280 by 720 with language en and region US ends in Intro-1280x720-enUS.
    const std::string reports = format("{0}/test-report/{1}-{2}x{3}-{4}{5}", programFolder(), graph, given.width, given.height, language.code, language.region);
    DirectoryHelper::DeleteIfExists(reports);
    return Walk(given, graph, reports);
}
int Walk(engine::Options options, const std::string& graph, const std::string& reports) {
    graphName = graph;
    reportFolder = reports;
    // A finite speed means that somebody looks on: clicks are drawn and the graph is shown.
    isWatched = !std::isinf(options.speed);
    options.pictures = isWatched || !options.headless || !options.screenshots.empty() || !options.input.empty();  // but for that of a failure
    SimulateClicksTest::drawClickGizmos = isWatched;
    if (options.data.empty()) options.data = reports + "/data";
    engine::Game all = workshop();
    all.afterFirstScene = [] {
        // This hook replaces the workshop's, so it calls that one first: it sets up the DebugUI
        // used below.
        workshop().afterFirstScene();
        ReportingTestsRunner::Start(graphName, reportFolder, quit);
        if (isWatched) DebugUI::Instance()->getInChildren<GraphView>(true)->object().setActive(true);
    };
    return engine::run(options, all);
}

}  // namespace Mirk
