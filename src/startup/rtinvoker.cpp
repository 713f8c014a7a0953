/*
 * Runs the start of the game as two lists of named steps, one before the first scene and one after
 * it. In the first list a failure ends the start with a text for the player; in the second it is
 * logged and the next step follows. The first goes from the texts and the claim on the data folder
 * over the tables to the profile, so its order matters. The second mostly connects parts through
 * function pointers and interfaces, such as the chests and the panel that shows them.
 */
#include "startup/rtinvoker.h"
#include <stdexcept>
#include <string>
#include "app/flow/app.h"
#include "app/flow/applicationstate.h"
#include "app/flow/gamemanager.h"
#include "app/flow/loadinghandler.h"
#include "app/flow/loadingscreen.h"
#include "app/flow/logo.h"
#include "app/routines/coroutinehandler.h"
#include "battle/rewards/ingamerewardsystemstate.h"
#include "battle/survival/survivalwatcher.h"
#include "battle/tower/shooters.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanager.h"
#include "content/sounds/chosenvolumes.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/services/buildinformation.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/services/ratingprompt.h"
#include "economy/services/pushmanager.h"
#include "economy/services/standalonegamecenterservice.h"
#include "economy/services/wexaversionchecker.h"
#include "economy/shop/equipment.h"
#include "economy/shop/specialdealcontroller.h"
#include "economy/smith/smith.h"
#include "engine/core/log.h"
#include "engine/device/folders.h"
#include "engine/engine.h"
#include "foundation/files/pathhelper.h"
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/cloud/wexaremotesettings.h"
#include "persistence/profile/profilerules.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/records/device.h"
#include "persistence/storage/storagemanager.h"
#include "startup/savewarning.h"
#include "screens/dialogs/nativedialoggui.h"
#include "screens/dialogs/androidexitgui.h"
#include "screens/dialogs/clouddialogs.h"
#include "screens/menu/achievementnotificationgui.h"
#include "screens/dialogs/rewardgui.h"
#include "screens/menu/returnreminders.h"
#include "screens/shop/shopgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/effects/guifirework.h"
#include "ui/panels/common.h"

namespace Mirk {
namespace {

void speak() {
    // Comes before the steps that read files, because Tell takes its words from the
    // LanguageManager when one of them fails.
    LanguageManager::Init();
    LanguageManager::SetLanguage(DeviceData::NumberOf(systemLanguage()));  // until the player's choice is known
}
void claimProgress() {
    // Has to come before the profile is read, so that two running games don't work on the same
    // progress. The text thrown is only the cause; Run puts it into the sentence for the player.
    if (!claimDataFolder()) throw std::runtime_error("another game has " + dataFolder());
    std::error_code notEverywhere;  // who is signed in has a secret there
    // Replaces the whole set of permissions: the owner keeps all rights, group and others get
    // none. With an error_code the call reports a refusal there instead of throwing, so a file
    // system without such rights doesn't end the start.
    std::filesystem::permissions(PathHelper::Documents(), std::filesystem::perms::owner_all, notEverywhere);
}

// The data tables are read here, where a damaged one still ends the start; a change of scenes finds them ready.
void fillPreloadTable() {
    // The types can't be deduced from arguments, hence the explicit operator() in the call. The
    // comma fold asks for the instances from left to right, ArrowDatabase first.
    auto read = []<class... Table>() { (Table::Instance(), ...); };
    read.operator()<ArrowDatabase, EnemyDatabase, LanguageManager, PathDatabase, PurchaseItemDatabase, SurvivalDatabase, WexaLevelSettings, WexaSettings, TrapDatabase>();
    AudioManager::Instance();
    Shooters::ShareImages();
    Images::Instance();
    LoadingHandler::IPreloadSingletons = {&WexaVersionChecker::Instance(), &App::Instance(), &WexaCloud::Instance()};
}
// While a scene goes and another comes, nobody can press anything. The loading screen ends every block that is left over.
void blockInputWhileLoading() {
    // Made once and never deleted, so it outlives this function and no destructor runs on it when
    // the program ends.
    static auto* block = new UIBlock;
    App::BlockInput = [] { *block = Common::DeactivateUI("a change of scenes"); };
    LoadingGUIInternal::BlockInput = [](bool on) { on ? App::BlockInput() : Common::ActivateUI(); };
}
void bindBackKey() { AndroidInputChecker::OnBackButtonPressed = AndroidExitGUI::OnBackKey; }
void announceAchievements() { Achievements::OnFinishAchievement.add(AchievementNotificationGUI::Show).keep(); }
void openChestsInPanel() {
    App::AddController(RewardController::Instance());
    RewardController::Ingame = &IngameRewardSystemState::Instance();
    RewardController::Survival = &SurvivalRewardSystemState::Instance();
    // The controller gets its panel as a function, so the economy needn't know the screens.
    RewardController::ShowPanel = [](auto& chest, auto claim, auto dismiss) {
        // The texts are set before Show, and only where the chest has its own; an empty key leaves
        // the panel's value as it was.
        if (!chest.Title.empty()) RewardGUI::CustomRewardTitle = LanguageManager::Get(chest.Title);
        if (!chest.Description.empty()) RewardGUI::CustomRewardDescription = LanguageManager::Get(chest.Description);
        RewardGUI::Instance()->Show(chest, std::move(claim), std::move(dismiss));
    };
}

void signIn() {
    // Static, because the pointers set below are used long after this function has returned.
    static StandaloneGameCenterService player;
    static CloudQuestions questions;
    GameCenterService::ServiceObject = &player;
    WexaCloud::Player = &player;
    WexaCloud::Questions = &questions;
    WexaVersionChecker::ShowWarning = ShowVersionWarning;
    // Last, so that player, questions and warning are in place when the cloud starts.
    WexaCloud::Instance().Init();
}

void remind() {
    PushManager::Init();
    Smith::RegisterLocalNotification();
    RegisterReturnReminders();
}

void giveProfileRules() {
    auto& settings = WexaSettings::Instance();
    // Copies the limits out of the tables, so the profile needn't know them. Needs the preload
    // table before it and has to run before the profile is read. The casts to int are needed
    // because braces allow no narrowing from size_t.
    profileRules = {
        .StartGold = settings.StartGoldAndroid,
        .StartGems = settings.StartGemAndroid,
        .StartArrows = EquipmentDatabase::Equipments()[0].VisibleWeapon().NormalGroupQuantity(),
        .TrapKinds = int(TrapDatabase::Instance().Traps.size()),
        .ChestRewards = int(settings.RewardItems.size()),
        .Leagues = int(SurvivalDatabase::Instance().Entries.size()),
        .SurvivalSeconds = SurvivalDatabase::Instance().Seconds,
        .GamesWithoutAd = settings.MaximumGamesWithoutAd,
    };
}
// Where the older one is damaged, too, both are set aside: the player hears of it before the next start begins a new game.
bool isProgressLost = false;
void tellOfLoss() {
    // Throws only the folder as the cause. Being a step of its own, it gets the text for lost
    // progress instead of the one for an unreadable file.
    if (isProgressLost) throw std::runtime_error(PathHelper::Documents());
}
void readProgress() {
    // Asked before loading, as loading may set damaged files aside. A save that was there and is
    // gone afterwards means a loss; on a first start there was none before, so the flag stays
    // false.
    const bool wasThere = StorageManager::HasLocalSave<WexaData>();
    WexaDataController::Data();
    isProgressLost = wasThere && !StorageManager::HasLocalSave<WexaData>();
}
void applyLanguage() {
    DeviceData::SetDefaultLanguage();
    // The logo gets the same function, to call it again when it needs to.
    Logo::SetDefaultLanguage = DeviceData::SetDefaultLanguage;
    log::message(DeviceData::Instance()->ToString());
}

// The order carries the start: texts before what may fail, the claim before the profile, tables
// before the rules made from them, and the rules before the profile. A third value is the text for
// the player if that step fails.
constexpr RTInvoker::Step beforeScene[] = {
    {"which build it is", AndroiBuildInformationDataLogger::Start},
    {"texts", speak},
    {"one game at a time", claimProgress, LanguageManagerGenerated::start_twice},
    {"preload table", fillPreloadTable},
    {"profile rules", giveProfileRules},
    {"device record", applyLanguage, LanguageManagerGenerated::start_unreadable},
    {"profile", readProgress, LanguageManagerGenerated::start_unreadable},
    {"damaged profile", tellOfLoss, LanguageManagerGenerated::start_lost},
    {"equipment", Equipment::Initialize},
    {"special deals", SpecialDealController::Init},
    {"cloud server", WebSocketProxy::AssignInstance},
    {"remote settings", WexaRemoteSettings::Initialize},
};
// No step here names a text for the player, since a failure is only logged. A later step must
// therefore not count on an earlier one having succeeded.
constexpr RTInvoker::Step afterScene[] = {
    {"routine host", CoroutineHandler::Initialize},
    {"saved objects", StorageManager::Init},
    {"warning when they can't be saved", SaveWarning::Init},
    {"signed in", signIn},
    {"volumes", ChosenVolumes::Init},
    {"back key", AndroidInputChecker::Create},
    {"time", [] { GameManager::Instance(); }},
    {"event system", SharedEventSystem::Initilize},
    {"blocked input", blockInputWhileLoading},
    {"exit dialog", bindBackKey},
    {"achievements", announceAchievements},
    {"fireworks", [] { GUIFireWork::SomebodySpeaks = MessageGUI::IsVisible; }},
    {"daily missions", DailyMissionManager::Init},
    {"survival scores", SurvivalWatcher::Init},
    {"lessons", TutorialManager::Init},
    {"lessons of battles", TutorialControl::Init},
    {"chests", openChestsInPanel},
    {"dialogs", NativeDialogGUI::RegisterInterface},
    {"question for a rating", RatingPrompt::Init},
    {"reminders", remind},
    {"goods for real money", IAPStoreProxy::Initialize},
    {"shop", [] { ShopGUI::Instance(); }},  // hears of payments that fail, wherever that is
};

}  // namespace

std::string RTInvoker::Tell(const std::string& cause, std::string_view failure) {
    std::string text;
    // The texts may be the very thing that is damaged. If the lookup throws, is empty or gives
    // back the key itself, the English sentence below is used, with the cause at its end.
    guarded("telling what has failed", [&] { text = LanguageManager::GetFormat(failure, cause); });
    return text != "" && text != failure ? text : "A file of the game is missing or damaged. Install Wexholt again: your progress stays.\n\n" + cause;
}

void RTInvoker::Run(std::span<const Step> steps, bool allMustSucceed) {
    for (const Step& step : steps) {
        // Catches whatever a step throws, not only standard exceptions, so after the first scene
        // one broken part can't take the others with it.
        try {
            step.run();
        } catch (...) {
            auto error = std::current_exception();
            // Leaves the loop, so no further step runs. The new exception carries the finished
            // text for the player instead of the bare cause.
            if (allMustSucceed) throw std::runtime_error(Tell(describe(error), step.failure));
            // If "volumes" fails, the log says "start-up, volumes" and the loop goes on with "back
            // key".
            log::exception(error, std::string("start-up, ") + step.name);
        }
    }
}
void RTInvoker::OnBSL() { Run(beforeScene, true); }
void RTInvoker::OnASL() { Run(afterScene, false); }

}  // namespace Mirk
