// DeveloperGUI: any state of the player's progress at once: whole maps won, gold, gems and experience as typed, nothing bought, or
// everything from the start. A battle stands still meanwhile. Only the workshop has it.
#pragma once
#include "app/events/listens.h"
#include "engine/ui/controls/inputfield.h"
#include "persistence/records/maps.h"
#include "screens/shop/shoppanel.h"

namespace Mirk {

class DeveloperGUI final : public FadeableGUI<DeveloperGUI, ShopPanel>, public Listens<IGoldListener, IGemListener, IXPListener> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "Devtools/DeveloperGUI"};

    // Each day of the map is won with three stars, and paid.
    static void UnlockNormalLevels(LevelSettingTypeEnum type) { unlock(type, LevelDifficulty::Normal); }
    static void UnlockHardLevels(LevelSettingTypeEnum type) { unlock(type, LevelDifficulty::Hard); }

    void OnUnlockAdam() { unlockMap(LevelSettingTypeEnum::Man); }
    void OnUnlockNarin() { unlockMap(LevelSettingTypeEnum::Dwarf); }
    void OnUnlockLily() { unlockMap(LevelSettingTypeEnum::Elf); }
    void OnUnlockBen() { unlockMap(LevelSettingTypeEnum::Graveyard); }
    void DeletePurchase();
    void OnResetAll();

    // Whole numbers from 0 up; other texts change nothing.
    void OnGoldChanged(const std::string& number);
    void OnGemChanged(const std::string& number);
    void OnXPChanged(const std::string& number);

    void OnGoldChanged(int amount, int diff) override;
    void OnGemChanged(int amount, int diff) override;
    void OnXPChanged(int amount, int diff) override;
    void OnVisible() override;
    void OnInvisible() override;
    void OnSingletonInitComplete() override;
    static void describe(Types&);

private:
    static void unlock(LevelSettingTypeEnum type, LevelDifficulty difficulty);
    static void unlockMap(LevelSettingTypeEnum type);
    TimeKey timeKey() const override { return TimeKey::Cheats; }

    Ref<InputField> GemInputField, GoldInputField, XPInputField;
};

}  // namespace Mirk
