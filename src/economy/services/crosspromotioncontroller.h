// CrossPromotionController: other games by the same people, from settings/CrossPromotionController.xml, for the menu to show one of them.
// There are none yet.
#pragma once
#include "app/singletons/settingsasset.h"
#include "foundation/lists/pick.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/records/bundle.h"

namespace Mirk {

struct CrossPromotionRuntimeSetting {
    std::string Name;
    MirkBundleObject Icon, Background;  // on the menu's button, and large
    std::string URL;                    // its page: https
};

class CrossPromotionController final : public ScriptableObjectBase<CrossPromotionController> {
public:
    std::vector<CrossPromotionRuntimeSetting> AvailableSettings;
    int Current = -1;                   // the one that was picked last

    static const CrossPromotionRuntimeSetting* Request() {  // null: there is none
        auto& all = Instance();
        all.Current = RandomIndexWhere(all.AvailableSettings, [](auto& game) { return URLNamespace::IsSafe(game.URL); });
        return Picked();
    }
    static const CrossPromotionRuntimeSetting* Picked() {
        auto& all = Instance();
        return all.Current < 0 ? nullptr : &all.AvailableSettings.at(size_t(all.Current));
    }
    static void describe(Types& types) {
        {
            auto d = types.add<CrossPromotionRuntimeSetting>("CrossPromotionRuntimeSetting");
            FIELD(d, Name);
            FIELD(d, Icon);
            FIELD(d, Background);
            FIELD(d, URL);
        }
        auto d = types.add<CrossPromotionController>("CrossPromotionController");
        FIELD(d, AvailableSettings);
    }
};

}  // namespace Mirk
