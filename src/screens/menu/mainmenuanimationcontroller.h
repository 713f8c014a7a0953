// MainMenuAnimationController: how the four archers of the yard move. They wait, show that they are ready, refuse, or throw the
// powder out of whose flash the days of their map fly. Each holds the bow that the player has chosen for him.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/animation/animation.h"
#include "engine/render/particlesystem.h"
#include "persistence/records/maps.h"

namespace Mirk {

class MainMenuAnimationController final : public MirkSingleton<MainMenuAnimationController>,
                                          public Listens<IEquipmentListener>,
                                          public virtual ICallbackReceiver {
public:
    std::vector<Ref<Animation>> Archers;                 // by map
    Ref<ParticleSystem> Powder;                          // stands wherever it is thrown

    // Told at the flash, or when the clip has ended without one.
    void ThrowPowder(LevelSettingTypeEnum type, std::function<void()> onFinish);
    void Playable(LevelSettingTypeEnum type);            // not while powder flies, nor during a gesture of Speaks
    void NotPlayable(LevelSettingTypeEnum type);         // the man never refuses
    void Speaks(LevelSettingTypeEnum type);              // what he says by himself; only the elf has a gesture for it
    void Cancel();
    bool isThrowing() const { return ExplosionToken.IsRunning(); }

    void OnEquipmentChanged() override;
    void OnCallback(int methodID, float time) override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_CLIP_END, MID_FLASH };
    void OnExplosion();                                  // called by the clips
    void play(LevelSettingTypeEnum type, std::string_view clip, std::string_view idle) const;

    std::function<void()> onFinishAction_;
    Ref<Animation> thrower_;
    JobCancellationToken ExplosionToken;
};

}  // namespace Mirk
