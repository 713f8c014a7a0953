// DayFragmentGUI: one day on the page of days: its picture, and the stars that it has brought. The day that comes next is gold, and
// one that can't be reached yet is a lock.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class DayFragmentGUI final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float LockSize = 0.7f, TodaySize = 1.1f;
    Ref<RectTransform> Body;                    // all that is seen of it: flies, while the tile itself keeps its place in the row
    Ref<Text> DayText;
    std::vector<Ref<RuntimeImage>> Stars;
    Ref<RuntimeImage> LevelImage;
    Ref<Image> Frame;
    Ref<SceneObject> ButtonObject, HardLevelImageObject, LockedSheet;
    MirkBundleObject OnSprite, OffSprite, LockSprite;
    Asset<Texture> WonFrame, TodayFrame, LockedFrame;
    Color WonColor = white, TodayColor = white, LockedColor = white;   // of its name

    void Setup(int currentIndex);               // which day it shows, from 0
    bool IsAvailable() const;                   // the day before is won
    bool StartLevelImmediately() const;         // the very first day
    void Lerp(vec3 from, float duration, float delay);

    void OnCallback(int methodID, float share) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_START_LERP, MID_LERPING, MID_LERP_END };
    void StartLerp();
    void land();
    void OnClick();

    int LevelIndex = -1;
    float restSize_ = 1, lerpDuration = 0;
    vec2 startPosition{0};
    JobCancellationToken LerpToken;
};

}  // namespace Mirk
