// GUIFireWork: fireworks over a screen where something is to be celebrated. They lie over all panels and below dialogs, and go on
// while the game stands still.
//
//   GUIFireWork::PopRandom(3, 0.5f);
#pragma once
#include <functional>
#include "app/jobs/callbackmanager.h"
#include "app/pools/prefabpool.h"
#include "app/singletons/singleton.h"
#include "engine/render/camera.h"
#include "foundation/space/vectors.h"

namespace Mirk {

class GUIFireWork final : public MirkSingleton<GUIFireWork>, public virtual ICallbackReceiver {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/FireWork"};
    Ref<PrefabPool> Bursts;
    Ref<Camera> WorldCamera;                   // sees nothing else, and rests while nothing flies
    std::vector<Color> Colors;                 // each burst takes one
    Vector2Range Area;                         // of the picture, in which they burst: 0 to 1

    void Pop(int count = 2);
    void PopWithDelay(int count, float delay);
    static void PopRandom(int count, float delay = 0);
    static inline std::function<bool()> SomebodySpeaks = [] { return false; };  // then they burst behind all panels, too

    void OnCallback(int methodID, float time) override;
    void onLate() override;
    void onDisable() override { PopToken.Cancel(); }
    static void describe(Types&);

private:
    Routine popAll(int count);                 // never in one moment: that would be a single bang
    void pop();
    JobCancellationToken PopToken;
    int count_ = 0;                            // that are due
};

}  // namespace Mirk
