/*
 * Calls describe on one class after another, so that the engine's type table learns of the
 * screens. The same Types object is handed to them all, and an exception from one of them would
 * end the list there, since nothing is caught. describeGame runs this after the lower layers. A
 * class that neither this list nor another one names stays unknown to the table.
 */
#include "screens/types.h"
#include "screens/dialogs/compensationgui.h"
#include "screens/dialogs/experiencegui.h"
#include "screens/dialogs/nativedialoggui.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/dialogs/rewardgui.h"
#include "screens/dialogs/signingui.h"
#include "screens/dialogs/statgui.h"
#include "screens/level/benhpgui.h"
#include "screens/level/dayhintgui.h"
#include "screens/level/enemiesgui.h"
#include "screens/level/gamegui.h"
#include "screens/level/gamepausegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/ingamerewardchestgui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/minimapgui.h"
#include "screens/level/pausegui.h"
#include "screens/level/remainingarrowgui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/level/survivalhitgui.h"
#include "screens/level/survivalpatterngui.h"
#include "screens/level/survivalwavegui.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/achievementelementgui.h"
#include "screens/menu/achievementnotificationgui.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/gamemodebuttongui.h"
#include "screens/menu/leaderboardbutton.h"
#include "screens/menu/mainmenuanimationcontroller.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/mainmenuworldgui.h"
#include "screens/menu/menucamera.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/missionelementgui.h"
#include "screens/menu/missionsgui.h"
#include "screens/menu/moregamesgui.h"
#include "screens/menu/neardusk.h"
#include "screens/menu/smithwork.h"
#include "screens/menu/startgamegui.h"
#include "screens/menu/storygui.h"
#include "screens/menu/survivaldatagui.h"
#include "screens/menu/survivalselectiongui.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/dynamiciapbehaviour.h"
#include "screens/shop/dynamiciapcontentgui.h"
#include "screens/shop/shopgui.h"
#include "screens/shop/specialdealgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialblocker.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialelement.h"
#include "screens/tutorial/tutorialgui.h"
#include "screens/tutorial/tutoriallinedrawer.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

// Has no test against a second run, unlike the calls for the app and the records in describeGame:
// called twice, it goes through the whole list twice.
void describeScreens(Types& types) {
    // One call for several types: the enumeration of lesson types, Message, TutorialStep,
    // TutorialEntry and the table itself.
    Tutorials::describe(types);
    TutorialElement::describe(types);
    // Registers the class with its two bases but no fields. Where a lesson stands is held in
    // static members, which are not described.
    TutorialManager::describe(types);
    FingerHintGUI::describe(types);
    MessageGUI::describe(types);
    TutorialBlocker::describe(types);
    TutorialControl::describe(types);
    TutorialGUI::describe(types);
    TutorialLineDrawer::describe(types);
    // EnemyNode and TrapNode have no header of their own name above, nor have TrapDropZone,
    // TrapSelectorGUI, SurvivalChallengeGUI, ArcherLabels, WayBack, MenuMover, CardSheet,
    // ShopPanel and ShopItemGUI. They come in through other headers, so before an include is
    // removed, look here for the classes it brings.
    EnemyNode::describe(types);
    TrapNode::describe(types);
    MiniMapGUI::describe(types);
    TrapDropZone::describe(types);
    TrapSelectorGUI::describe(types);
    TrapPlacementGUI::describe(types);
    IngameSlotGUI::describe(types);
    EnemiesGUI::describe(types);
    RemainingArrowGUI::describe(types);
    DayHintGUI::describe(types);
    IngameRewardChestGUI::describe(types);
    SpecialSlotItemGUI::describe(types);
    IngameGUI::describe(types);
    BenHPGUI::describe(types);
    SurvivalWaveGUI::describe(types);
    SurvivalChallengeGUI::describe(types);
    SurvivalHitGUI::describe(types);
    SurvivalPatternGUI::describe(types);
    GameGUI::describe(types);
    GamePauseGUI::describe(types);
    PauseGUI::describe(types);
    StartGameGUI::describe(types);
    GameModeButtonGUI::describe(types);
    DayFragmentGUI::describe(types);
    StoryGUI::describe(types);
    MenuCamera::describe(types);
    ArcherLabels::describe(types);
    NearDusk::describe(types);
    // Listed here although it has to do with the smith, because its header lies in screens/menu;
    // describeSmith is for screens/smith.
    SmithWork::describe(types);
    MainMenuWorldGUI::describe(types);
    MainMenuAnimationController::describe(types);
    MainMenuControl::describe(types);
    MenuStatGUI::describe(types);
    WayBack::describe(types);
    MenuMover::describe(types);
    MenuGUI::describe(types);
    MissionElementGUI::describe(types);
    MissionsGUI::describe(types);
    AchievementElementGUI::describe(types);
    AchievementsGUI::describe(types);
    AchievementNotificationGUI::describe(types);
    ExperienceGUI::describe(types);
    NativeDialogGUI::describe(types);
    CompensationGUI::describe(types);
    MoreGamesGUI::describe(types);
    StatGUI::describe(types);
    OptionsGUI::describe(types);
    SignInGUI::describe(types);
    // This and the next call need only their declarations in types.h, which is why no header from
    // screens/results or screens/smith is included above. A new class there belongs in those
    // lists.
    describeResults(types);
    describeSmith(types);
    RewardGUI::describe(types);
    SurvivalDataGUI::describe(types);
    SurvivalSelectionGUI::describe(types);
    LeaderboardButton::describe(types);
    CardSheet::describe(types);
    ShopPanel::describe(types);
    ShopItemGUI::describe(types);
    ShopGUI::describe(types);
    ContentGUI::describe(types);
    SpecialDealGUI::describe(types);
    DynamicIAPBehaviour::describe(types);
    DynamicIAPContentGUI::describe(types);
    // describeGame calls nothing after this list, so its work is done once this entry returns.
    BundlePromotionGUI::describe(types);
}

}  // namespace Mirk
