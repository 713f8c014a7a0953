// Images: the pictures, colours and materials that many screens share, and the choice among them that follows the selected map.
// They are set in settings/Images.xml.
#pragma once
#include <vector>
#include "app/singletons/settingsasset.h"
#include "engine/render/material.h"
#include "engine/ui/text/font.h"
#include "persistence/records/bundle.h"
#include "persistence/records/shop.h"

namespace Mirk {

class Images final : public ScriptableObjectBase<Images> {
public:
    Asset<Material> GrayscaleMaterial, WhiteMaterial;   // for an image: in grey, and in its own colour alone
    Color OutlineColor = white, TrapColor = white, SentryColor = white;
    std::vector<Color> ShieldColor;                     // the first: of a number that is 0
    MirkBundleObject ManImageBundleObject, DwarfImageBundleObject, ElfImageBundleObject, BenImageBundleObject;  // the heroes
    MirkBundleObject UIGoldBundleObject, UIGemBundleObject, UIXPBundleObject;
    MirkBundleObject UIIngameArrowRefillBundleObject, UISpeedUpBundleObject, UIStorageBundleObject, UIRandomArrowBundleObject, UIHPRefillBundleObject;
    MirkBundleObject UITrapBundleObject, UISentryBundleObject, UITrapRefillBundleObject, SurvivalModeIcon;
    MirkBundleObject MainStoryCounter, BenCounter;      // beside the number of enemies
    std::vector<MirkBundleObject> LeagueImages;
    MirkBundleObject PromoAButtonImage, PromoAAndroidPromoObject, PromoBButtonImage, PromoBAndroidPromoObject;
    std::vector<MirkBundleObject> HeroPromos;           // two for each map
    MirkBundleObject CdReductionPromo;

    // ---- by the selected map
    const MirkBundleObject& SelectedSettingDependentSprite() const;
    const MirkBundleObject& CounterImage() const;
    // Of the map's two abilities. The battle hands them down, since shop and chests show them, too.
    static inline std::vector<MirkBundleObject> TowerAbilities, NonTowerAbilities;
    static MirkBundleObject UITowerCDRefillBundleObject();
    static MirkBundleObject UINonTowerCDRefillBundleObject();

    static MirkBundleObject GetSpriteForLevel(int setting, int index);         // empty: there is no such day
    MirkBundleObject GetSpriteForSurvivalMode(int leagueIndex) const;          // empty: there is no such league
    const MirkBundleObject& GetPromoBackgroundImage(const PurchaseItem& item, int version) const;
    static void describe(Types&);
};

}  // namespace Mirk
