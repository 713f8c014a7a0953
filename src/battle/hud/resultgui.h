// ResultGUI: the banner at a level's end: won with its stars, or lost. It waits until the kill camera has finished.
#pragma once
#include <memory>
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/graphics/image.h"

namespace Mirk {

class ResultGUI : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float Delay = 1.6f;           // seconds of real time, for a look at how it ended
    Ref<SceneObject> Victory, GameOver;          // one of them is shown
    std::vector<Ref<Image>> Stars;
    Asset<Texture> LostStar;

    void ShowVictory(int stars);
    void ShowGameOver();
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_WAIT_FOR_KILL_CAM, MID_SHOW };
    void show(SceneObject& banner);
    Ref<SceneObject> shown_;
    JobCancellationToken ShowToken;
};

}  // namespace Mirk
