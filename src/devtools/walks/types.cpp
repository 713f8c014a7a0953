/*
 * Makes the types of the walks known by name to the type registry, so that a walk's data can name
 * a step as its FixtureType. Steps with fields of their own bring a describe, which adds the type
 * and lists the fields; the others are added here directly, with UITest as their base. A new step
 * needs its line here as well as its include.
 */
#include "devtools/walks/types.h"
#include "devtools/walks/graphview.h"
#include "devtools/walks/nodetestrunner.h"
#include "devtools/walks/recentevents.h"
#include "devtools/walks/reportingtestsrunner.h"
#include "devtools/walks/steps/adverttest.h"
#include "devtools/walks/steps/helpers.h"
#include "devtools/walks/steps/inapptest.h"
#include "devtools/walks/steps/menusteps.h"
#include "devtools/walks/steps/presses.h"
#include "devtools/walks/steps/pupiltest.h"
#include "devtools/walks/steps/signinsteps.h"
#include "devtools/walks/steps/waits.h"

namespace Mirk {

void describeWalks(Types& types) {
    describeGraphs(types);
    RecentEvents::describe(types);
    NodeTestRunner::describe(types);
    GraphView::describe(types);
    ScreenWatch::describe(types);
    ReportingTestsRunner::describe(types);
    // The base is described ahead of the steps that name it.
    UITest::describe(types);
    PressTest::describe(types);
    SimulateClicksTest::describe(types);
    types.add<OpenStoryTest, UITest>("OpenStoryTest");
    types.add<DaySelectTest, UITest>("DaySelectTest");
    types.add<WexaData_SelectNextLevelTest, UITest>("WexaData_SelectNextLevelTest");
    types.add<StartLevelTest, UITest>("StartLevelTest");
    types.add<RestartLevelTest, UITest>("RestartLevelTest");
    types.add<BackToMenuTest, UITest>("BackToMenuTest");
    types.add<BackToMenuFromLevelTest, UITest>("BackToMenuFromLevelTest");
    types.add<OpenSmithTest, UITest>("OpenSmithTest");
    types.add<Level_OpenPauseMenu, UITest>("Level_OpenPauseMenu");
    types.add<Level_PausePanel_PressMenuButton, UITest>("Level_PausePanel_PressMenuButton");
    types.add<WaitforLevelToStart, UITest>("WaitforLevelToStart");
    types.add<WaitforSceneStart, UITest>("WaitforSceneStart");
    types.add<WaitforLevelEndTest, UITest>("WaitforLevelEndTest");
    types.add<AddAutoShooterTest, UITest>("AddAutoShooterTest");
    types.add<RandomSelectorNode, UITest>("RandomSelectorNode");
    // Lesson is the only field of this step: the trouble is static and has to be set by code, not
    // by the walk's data.
    PupilTest::describe(types);
    types.add<LearnedAllTest, UITest>("LearnedAllTest");
    types.add<RichPlayerTest, UITest>("RichPlayerTest");
    types.add<DisableAdsNode, UITest>("DisableAdsNode");
    types.add<TestAdsNode, UITest>("TestAdsNode");
    types.add<DisableStoreNode, UITest>("DisableStoreNode");
    TestStoreNode::describe(types);
    InAppTest::describe(types);
    // Its Code is static and filled while the walk runs, so there is no field to describe.
    types.add<OtherComputerTest, UITest>("OtherComputerTest");
    TypeTest::describe(types);
    LookTest::describe(types);
    AdvertTest::describe(types);
}

}  // namespace Mirk
