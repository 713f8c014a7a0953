/*
 * Chooses a picture for the selected setting, a day, a league or an offer. The ability and league
 * lists are indexed by the number of the setting or league, so their order has to follow those
 * numbers.
 */
#include "content/pictures/images.h"
#include "content/pictures/assetbundlesgenerated.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// Returns a copy, since the empty object made here would not outlive a reference: with three
// pictures, 2 gives the last, -1 and 3 an empty one.
static MirkBundleObject at(const std::vector<MirkBundleObject>& pictures, int index) {
    return index >= 0 && index < std::ssize(pictures) ? pictures[size_t(index)] : MirkBundleObject();
}

// Hands out references to its own fields, so they hold as long as this object does. Man and
// settings without a case share the last picture.
const MirkBundleObject& Images::SelectedSettingDependentSprite() const {
    switch (WexaDataController::SelectedSetting()) {
    case LevelSettingTypeEnum::Dwarf: return DwarfImageBundleObject;
    case LevelSettingTypeEnum::Elf: return ElfImageBundleObject;
    case LevelSettingTypeEnum::Graveyard: return BenImageBundleObject;
    default: return ManImageBundleObject;
    }
}
const MirkBundleObject& Images::CounterImage() const {
    return WexaDataController::SelectedSetting() == LevelSettingTypeEnum::Graveyard ? BenCounter : MainStoryCounter;
}
MirkBundleObject Images::UITowerCDRefillBundleObject() { return at(TowerAbilities, int(WexaDataController::SelectedSetting())); }
MirkBundleObject Images::UINonTowerCDRefillBundleObject() { return at(NonTowerAbilities, int(WexaDataController::SelectedSetting())); }

// The picture is made from the day's name; a day outside the setting's list gives an empty one.
MirkBundleObject Images::GetSpriteForLevel(int setting, int index) {
    auto days = AssetBundlesGenerated::Days(setting);
    return index >= 0 && index < std::ssize(days) ? MirkBundleObject(std::string(days[size_t(index)])) : MirkBundleObject();
}
MirkBundleObject Images::GetSpriteForSurvivalMode(int leagueIndex) const { return at(LeagueImages, leagueIndex); }
const MirkBundleObject& Images::GetPromoBackgroundImage(const PurchaseItem& item, int version) const {
    int hero = int(item.RewardType) - int(CurrencyType::BundleAdam);
    if (item.RewardType < CurrencyType::BundleAdam || item.RewardType > CurrencyType::BundleBen) return CdReductionPromo;
    // Two pictures per hero, version 1 first: BundleAdam takes 0 for version 1 and 1 for any
    // other, the next type 2 and 3. This needs the types from BundleAdam to BundleBen to be
    // numbered without gaps and HeroPromos to hold two for each; at throws if it is too short.
    return HeroPromos.at(size_t(hero * 2 + (version != 1)));
}

void Images::describe(Types& types) {
    auto d = types.add<Images>("Images");
    FIELD(d, GrayscaleMaterial); FIELD(d, WhiteMaterial);
    FIELD(d, OutlineColor); FIELD(d, TrapColor); FIELD(d, SentryColor); FIELD(d, ShieldColor);
    FIELD(d, ManImageBundleObject); FIELD(d, DwarfImageBundleObject); FIELD(d, ElfImageBundleObject); FIELD(d, BenImageBundleObject);
    FIELD(d, UIGoldBundleObject); FIELD(d, UIGemBundleObject); FIELD(d, UIXPBundleObject);
    FIELD(d, UIIngameArrowRefillBundleObject); FIELD(d, UISpeedUpBundleObject); FIELD(d, UIStorageBundleObject);
    FIELD(d, UIRandomArrowBundleObject); FIELD(d, UIHPRefillBundleObject);
    FIELD(d, UITrapBundleObject); FIELD(d, UISentryBundleObject); FIELD(d, UITrapRefillBundleObject); FIELD(d, SurvivalModeIcon);
    FIELD(d, MainStoryCounter); FIELD(d, BenCounter); FIELD(d, LeagueImages);
    FIELD(d, PromoAButtonImage); FIELD(d, PromoAAndroidPromoObject); FIELD(d, PromoBButtonImage); FIELD(d, PromoBAndroidPromoObject);
    FIELD(d, HeroPromos); FIELD(d, CdReductionPromo);
}

}  // namespace Mirk
