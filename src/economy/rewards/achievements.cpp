/*
 * Measures the profile's counts against the goals of the achievements and pays for those just
 * reached. Counts are kept by category, so achievements of one category share a count, and each
 * caps it at its own value when reading. Check is the way in after a count has changed;
 * CheckCompletition decides and records in one step, which keeps the reward from coming twice.
 */
#include "economy/rewards/achievements.h"
#include <algorithm>
#include "economy/services/gamecenterservice.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

LanguageKey Achievement::InCompletedDescription() const { return Description.key.value_or("") + "_incomplete"; }
int Achievement::CompletedCount() const {
    // A category without a count reads as 0; a count of 130 for a value of 100 reads as 100.
    const int32_t* count = Profile::AchievementTypeCount().Find(int32_t(ID4));
    return count ? std::clamp(*count, 0, Value) : 0;
}
void Achievement::SetCompletedCount(int count) const { Profile::AchievementTypeCount()[ID4] = std::min(count, Value); }
// A value of 0 gives 0 rather than a division by zero.
float Achievement::Completition() const { return Value > 0 ? float(CompletedCount()) / float(Value) : 0; }
bool Achievement::Completed() const { return Achievements::Contains(ID); }
// The count is tested first, because Add already records the achievement as complete.
bool Achievement::CheckCompletition() const { return CompletedCount() >= Value && Profile::CompletedAchievements().Add(ID); }

bool Achievements::Contains(std::string_view id) { return Profile::CompletedAchievements().Contains(id); }
void Achievements::Check(int32_t category) {
    for (auto& achievement : Instance().AchievementList) {
        // CheckCompletition has to stand last: it records, and must not do so for a disabled
        // achievement or another category.
        if (achievement.Disabled || achievement.ID4 != category || !achievement.CheckCompletition()) continue;
        GameCenterService::ReportProgress(achievement.ID, 100);
        OnFinishAchievement(achievement);
        Profile::AddPremium(achievement.Reward);
    }
}

void Achievements::describe(Types& types) {
    {
        auto d = types.add<Achievement>("Achievement");
        FIELD(d, Disabled);
        FIELD(d, ID);
        FIELD(d, ID4);
        FIELD(d, Value);
        FIELD(d, Point);
        FIELD(d, Name);
        FIELD(d, Description);
        FIELD(d, IconBundleObject);
        FIELD(d, Reward);
    }
    auto d = types.add<Achievements>("Achievements");
    FIELD(d, AchievementList);
}

}  // namespace Mirk
