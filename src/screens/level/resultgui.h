// ResultGUI: the banner at a level's end: won with its stars, or lost, and what the day has paid. It waits until the kill camera
// has finished, and until the archer has fallen.
#pragma once
#include <memory>
#include <optional>
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "economy/levelpay.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class ResultGUI : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float Delay = 1.6f;         // seconds of game time after a win, for a look at how it ended
    Ref<SceneObject> Victory, GameOver;          // one of them is shown
    std::vector<Ref<Image>> Stars;
    Asset<Texture> LostStar;
    std::vector<Ref<Text>> Gold, XP;             // on both banners

    void ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play);
    void ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play);
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_WAIT_FOR_KILL_CAM, MID_SHOW };
    void show(SceneObject& banner, const std::shared_ptr<CompletedLevelHistory>& play);
    void pay();
    Ref<SceneObject> shown_;
    std::optional<LevelPay> pay_;
    JobCancellationToken ShowToken;
};

}  // namespace Mirk
