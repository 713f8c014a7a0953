// LevelUpGUI: the player has reached a new level of experience. Before his map stands its archer and raises the bow that the player has
// chosen; the old number swells, and the new one comes out of it. Only a tap ends it.
#pragma once
#include <vector>
#include "content/pictures/runtimeimage.h"
#include "engine/animation/animation.h"
#include "engine/render/camera.h"
#include "engine/render/particlesystem.h"
#include "engine/ui/text/text.h"
#include "ui/effects/popscaler.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class LevelUpGUI final : public FadeableGUI<LevelUpGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/LevelUpGUI"};
    Ref<Text> LevelText;
    Ref<ParticleSystem> LevelTextParticle;       // confetti
    Ref<PopScaler> Swelling;                     // of the number
    Ref<HerpElement> LevelHerp;
    std::vector<MirkBundleObject> Images;        // for each map a sky,
    std::vector<Ref<Animation>> Archers;         // and who stands before it
    Ref<RuntimeImage> BackgroundImage;
    Ref<SceneObject> Sign;                       // a tap leads on
    Ref<SceneObject> Stage;                      // a world of his own, far below the other one
    Ref<Camera> StageCamera;

    Routine ShowEnumerator();
    PanelLayer Layer() const override { return PanelLayer::OverVictory; }
    void OnSingletonInitComplete() override;
    void onLate() override;
    void onDestroy() override;
    static void describe(Types&);

private:
    enum { MID_STAGE = MID_FIRST_OF_PANEL };
    static constexpr float StageWidth = 11.8f, StageHeight = 6.4f;  // what has to be seen, in units of the world
    void SetupCharacters(int map);
    void OnPanelCallback(int methodID, float share) override;
    Routine Sequence();
    float away_ = 1;                             // how far he still is
};

}  // namespace Mirk
