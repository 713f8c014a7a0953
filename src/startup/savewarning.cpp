#include "startup/savewarning.h"
#include "app/flow/loadinghandler.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/storage/storagemanager.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {

void SaveWarning::Init() {
    auto& warning = Instance();
    warning.failed_ = StorageManager::OnSaveFailed.add([&warning] {
        warning.failed_.end();
        warning.token_ = CallbackManager::RepeatCallback(&warning, 0, 0.5f, RealTime, Persistent);
    });
}
// Most saves begin a change of scenes, which takes every notice away: this one waits for its end.
void SaveWarning::OnCallback(int, float) {
    if (LoadingHandler::IsLoading()) return;
    token_.Cancel();
    NotificationGUI::DisplayText(LanguageManagerGenerated::get_progress_not_saved(), Negative);
}

}  // namespace Mirk
