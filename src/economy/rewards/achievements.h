// Achievements: what the player reaches once and for ever, in the order in which they are shown. Each waits for a number of one
// category (see DailyMissionManager), and pays gems. They are set in settings/Achievements.xml.
#pragma once
#include "app/singletons/settingsasset.h"
#include "engine/core/event.h"
#include "persistence/records/achievementcategories.h"
#include "persistence/records/bundle.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

class Achievement {
public:
    bool Disabled = false;                    // nobody sees or reaches it
    std::string ID;                           // profiles know those that are complete by it
    AchievementCategoryType::Category ID4{};  // what is counted
    int32_t Value = 0;                        // how much of it
    int32_t Point = 1;                        // what it counts for on the platform
    LanguageKey Name, Description;            // the second one with a place for the value
    MirkBundleObject IconBundleObject;
    int32_t Reward = 0;                       // gems

    LanguageKey InCompletedDescription() const;  // while it isn't reached
    int CompletedCount() const;               // up to its value
    void SetCompletedCount(int count) const;
    float Completition() const;               // 0 to 1
    bool Completed() const;
    bool CheckCompletition() const;           // true once: it has just been reached
};

class Achievements final : public ScriptableObjectBase<Achievements> {
public:
    std::vector<Achievement> AchievementList;
    static inline Event<const Achievement&> OnFinishAchievement;  // a screen announces it; its gems come at once

    static void Check(int32_t category);      // after its count has grown
    static bool Contains(std::string_view id);  // it is complete
    static void describe(Types&);
};

}  // namespace Mirk
