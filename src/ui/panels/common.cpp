/*
 * Keeps the reasons to hold input away in one shared list. DeactivateUI adds an entry and switches
 * input off; UIBlock::Release finds its entry by id, and input comes back when that was the last.
 * In debug builds a repeating check walks the same list and logs a holder once if it takes too
 * long.
 */
#include "ui/panels/common.h"
#include <vector>
#include "app/global.h"
#include "app/jobs/callbackmanager.h"
#include "content/sounds/audiosourcecomp.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "ui/canvas/sharedeventsystem.h"

namespace Mirk {
namespace {

struct Held {
    int id;
    std::string holder;
    double since;
    bool told;
};
// The list is never destroyed, so a block released while the process ends still finds it.
std::vector<Held>& blocks() {
    static auto* held = new std::vector<Held>;
    return *held;
}

// In development builds: a block that nobody releases locks the player out, so it is named.
class Watch final : public Object, public virtual ICallbackReceiver {
public:
    static constexpr double tooLong = 10;
    void OnCallback(int, float) override {
        for (Held& block : blocks())
            if (!block.told && time.unscaledNow - block.since > tooLong) {
                block.told = true;
                log::warning("the interface has been blocked for a long time by " + block.holder);
            }
        // With nothing held the check ends itself; the next DeactivateUI starts it again.
        if (blocks().empty()) token_.Cancel();
    }
    void begin() {
        if (Global::IsDebugBuild && !token_.IsRunning()) token_ = CallbackManager::RepeatCallback(this, 0, 1, RealTime, Persistent);
    }

private:
    JobCancellationToken token_;
};

}  // namespace

UIBlock Common::DeactivateUI(std::string holder) {
    static int last = 0;
    static auto* watch = new Watch;
    blocks().push_back({++last, std::move(holder), time.unscaledNow, false});
    watch->begin();
    SharedEventSystem::SetInput(false);
    return UIBlock(last);
}
void UIBlock::Release() {
    int id = std::exchange(id_, 0);
    // An id that ActivateUI has already cleared erases nothing, so its late release can't switch
    // input on under a newer block. Id 0 is an empty block, as ids begin at 1.
    if (id && std::erase_if(blocks(), [id](const Held& block) { return block.id == id; }) && blocks().empty()) SharedEventSystem::SetInput(true);
}
void Common::ActivateUI() {
    blocks().clear();
    SharedEventSystem::SetInput(true);
}
int Common::UITransitionCount() { return int(blocks().size()); }

void Common::RequestSelectObject(SceneObject* object) { SharedEventSystem::Select(object); }
int Common::GetRuntimeID() {
    static int last = 0;
    return ++last;
}
void Common::PauseAudioSource(AudioSourceComp* sound, bool isPaused) {
    if (!sound) return;
    if (isPaused) sound->Pause(0.5f);
    else sound->Resume();
}

}  // namespace Mirk
