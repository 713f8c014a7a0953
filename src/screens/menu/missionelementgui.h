// MissionElementGUI: one mission of the day: how far it is and what it pays; once it is complete, the button that takes the gems.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/motion/tween.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "persistence/records/missions.h"

namespace Mirk {

class MissionElementGUI final : public BaseBehaviour {
public:
    Ref<Text> MissionText, MissionValue;
    std::vector<Ref<Text>> MissionReward;       // while it runs, and on its button
    Ref<RuntimeImage> MissionImage;
    Ref<Image> MissionProgress;
    Ref<SceneObject> Running, Complete, Taken;  // what belongs to each state alone
    Color OpenColor = white, TakenColor = white;  // of its text

    void Setup(std::shared_ptr<Mission> mission);
    void onDisable() override { tween_.Release(); }
    static void describe(Types&);

private:
    void RefreshGUI();
    void repaint(int value);
    void Claim();                               // pressed

    std::shared_ptr<Mission> mission_;
    Pooled<IntTween> tween_;                    // counts up to where it stands
};

}  // namespace Mirk
