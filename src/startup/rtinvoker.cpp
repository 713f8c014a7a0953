#include "startup/rtinvoker.h"
#include <stdexcept>
#include <string>
#include "app/flow/app.h"
#include "app/flow/applicationstate.h"
#include "app/flow/gamemanager.h"
#include "app/flow/loadinghandler.h"
#include "app/flow/logo.h"
#include "app/global.h"
#include "app/routines/coroutinehandler.h"
#include "content/sounds/chosenvolumes.h"
#include "content/tables/equipmentdatabase.h"
#include "economy/dailymissionmanager.h"
#include "economy/equipment.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "persistence/profile/profilerules.h"
#include "persistence/records/device.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

void checkDevelopmentBuild() {
#ifdef DEVELOPMENT_BUILD
    Global::IsDebugBuild = true;
#endif
}
void fillPreloadTable() { LoadingHandler::IPreloadSingletons = {&App::Instance()}; }
void bindBackKey() { AndroidInputChecker::OnBackButtonPressed = [] { engine::quit(); }; }

// Until there are tables.
void giveProfileRules() {
    int arrows = EquipmentDatabase::Equipments()[0].VisibleWeapon().NormalGroupQuantity();
    profileRules = {.StartGold = 100, .StartGems = 10, .StartArrows = arrows, .TrapKinds = 6, .Leagues = 6};
}
void applyLanguage() {
    DeviceData::SetDefaultLanguage();
    Logo::SetDefaultLanguage = DeviceData::SetDefaultLanguage;
}

constexpr RTInvoker::Step beforeScene[] = {
    {"development build", checkDevelopmentBuild},
    {"preload table", fillPreloadTable},
    {"profile rules", giveProfileRules},
    {"device record", applyLanguage},
    {"equipment", Equipment::Initialize},
};
constexpr RTInvoker::Step afterScene[] = {
    {"routine host", CoroutineHandler::Initialize},
    {"saved objects", StorageManager::Init},
    {"volumes", ChosenVolumes::Init},
    {"back key", AndroidInputChecker::Create},
    {"time", [] { GameManager::Instance(); }},
    {"exit dialog", bindBackKey},
    {"daily missions", DailyMissionManager::Init},
};

}  // namespace

void RTInvoker::Run(std::span<const Step> steps, bool allMustSucceed) {
    for (const Step& step : steps) {
        try {
            step.run();
        } catch (...) {
            auto error = std::current_exception();
            if (allMustSucceed) throw std::runtime_error(std::string("the game can't start (") + step.name + "): " + describe(error));
            log::exception(error, std::string("start-up, ") + step.name);
        }
    }
}
void RTInvoker::OnBSL() { Run(beforeScene, true); }
void RTInvoker::OnASL() { Run(afterScene, false); }

}  // namespace Mirk
