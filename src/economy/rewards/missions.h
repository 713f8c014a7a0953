// Missions: what each kind of mission is called, shows and pays. They are set in settings/Missions.xml.
#pragma once
#include "app/singletons/settingsasset.h"
#include "persistence/records/achievementcategories.h"
#include "persistence/records/bundle.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

class MissionData {
public:
    AchievementCategoryType::Category ID4{};  // what is counted
    LanguageKey Description;                  // with a place for the target
    MirkBundleObject Icon;
    float RewardPer1 = 0;                     // gems for each unit of the target
};

class Missions final : public ScriptableObjectBase<Missions> {
public:
    std::vector<MissionData> MissionDatas;
    const MissionData& Get(int32_t category) const;  // an error where there is none
    static void describe(Types&);
};

}  // namespace Mirk
