/*
 * Plays the archers' gestures and times the powder's flash. Each gesture fades in and queues the
 * idle clip behind it. A throw keeps its action in onFinishAction_ until OnExplosion runs it,
 * called by the clip or by the timer that ends with it, whichever is first. ExplosionToken marks
 * the time in which a throw is under way.
 */
#include "screens/menu/mainmenuanimationcontroller.h"
#include "battle/tower/chosenbow.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {
namespace {
// An empty name means that this archer lacks the gesture; callers test for it before they play.
struct Clips {
    std::string_view idle, powder, ready, refuses, speaks;
};
// Indexed by LevelSettingTypeEnum, so the rows must keep the order of its values, as Archers must.
constexpr Clips clips[mapCount] = {
    {"man_menu_idle", "man_powder", "play_ready", "", ""},
    {"idle", "dwarf_powder", "play_ready", "not_playable", ""},
    {"elf_main_menu_idle", "elf_powder", "play_ready", "not_playable", "hush"},
    {"ben_menu_idle", "ben_powder", "ben_ready", "ben_not_playable", ""},
};
}  // namespace

void MainMenuAnimationController::play(LevelSettingTypeEnum type, std::string_view clip, std::string_view idle) const {
    Animation& archer = *Archers[size_t(type)];
    archer.crossFade(clip);
    archer.crossFadeQueued(idle);
}
void MainMenuAnimationController::ThrowPowder(LevelSettingTypeEnum type, std::function<void()> onFinish) {
    const Clips& c = clips[int(type)];
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_magic_powder_explosion_wav.Play();
    play(type, c.powder, c.idle);
    thrower_ = Archers[size_t(type)];
    onFinishAction_ = std::move(onFinish);
    // The fallback for a clip that doesn't call OnExplosion: the action then runs once the clip's
    // length has passed.
    ExplosionToken = CallbackManager::DelayedCallback(this, MID_CLIP_END, thrower_->state(c.powder)->length());
}
void MainMenuAnimationController::OnExplosion() {
    ExplosionToken.Cancel();
    // Empty after Cancel or once the action has run, so a late or second call makes no flash.
    if (!onFinishAction_) return;
    // The point is given in the thrower's own space and so follows his position and turn.
    Powder->transform().setPosition(thrower_->transform().toWorld({2, 4, 0}));
    CallbackManager::CallNextFrame(this, MID_FLASH);  // whoever takes a blurred picture of the world now has it without
    // The member is emptied before the call, so the action may itself start a new throw without
    // having it wiped out afterwards.
    std::exchange(onFinishAction_, {})();
}
void MainMenuAnimationController::OnCallback(int methodID, float) { methodID == MID_FLASH ? Powder->play() : OnExplosion(); }
void MainMenuAnimationController::Playable(LevelSettingTypeEnum type) {
    const Clips& c = clips[int(type)];
    // A throw or a spoken gesture isn't cut short by the sign of being ready.
    if (!isThrowing() && (c.speaks.empty() || !Archers[size_t(type)]->playing(c.speaks))) play(type, c.ready, c.idle);
}
void MainMenuAnimationController::NotPlayable(LevelSettingTypeEnum type) {
    if (const Clips& c = clips[int(type)]; !c.refuses.empty()) play(type, c.refuses, c.idle);
}
void MainMenuAnimationController::Speaks(LevelSettingTypeEnum type) {
    if (const Clips& c = clips[int(type)]; !c.speaks.empty() && !isThrowing()) play(type, c.speaks, c.idle);
}
void MainMenuAnimationController::Cancel() {
    ExplosionToken.Cancel();
    // Dropping the action as well keeps a clip that is still playing from setting it off.
    onFinishAction_ = {};
}

void MainMenuAnimationController::OnEquipmentChanged() {
    for (int map = 0; map < mapCount; ++map) ShowChosenBow(Archers[size_t(map)]->object(), LevelSettingTypeEnum(map));
}
void MainMenuAnimationController::onEnable() {
    Join();
    // Changes made while this was disabled weren't heard, so the bows are brought up to date here.
    OnEquipmentChanged();
}
void MainMenuAnimationController::onDisable() {
    Leave();
    Cancel();
}

void MainMenuAnimationController::describe(Types& types) {
    auto d = types.add<MainMenuAnimationController, MirkSingletonBehaviour, ISingleton>("MainMenuAnimationController");
    FIELD(d, Archers);
    FIELD(d, Powder);
    ACTION(d, OnExplosion);
}

}  // namespace Mirk
