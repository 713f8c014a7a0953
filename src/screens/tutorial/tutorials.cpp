/*
 * Finds a lesson by its number and tells the type table which fields the lessons' settings have.
 * describe registers the enumeration first and then the parts before the whole: messages and
 * steps, the entry that holds them, and last the list of entries.
 */
#include "screens/tutorial/tutorials.h"

namespace Mirk {

const TutorialEntry* Tutorials::GetCachedInfo(int32_t id) {
    auto& entries = Instance().TutorialEntries;
    // Searches from the front, so of two entries with the same number the first counts. The
    // pointer returned leads into the vector itself: it is no copy, and adding or removing entries
    // can make it invalid.
    auto found = std::ranges::find(entries, id, &TutorialEntry::ID);
    return found == entries.end() ? nullptr : &*found;
}

void Tutorials::describe(Types& types) {
    using enum TutorialTypeEnum;
    types.enumeration<TutorialTypeEnum>("TutorialTypeEnum", {
        {"Usable", Usable}, {"Enemy", Enemy}, {"First", First}, {"NormalArrowProduction", NormalArrowProduction},
        {"SpecialArrowProduction", SpecialArrowProduction}, {"Arrow", Arrow}, {"FrostArrow", FrostArrow},
        {"ArmorPiercingArrow", ArmorPiercingArrow}, {"Ben", Ben}, {"HardMode", HardMode}, {"Trap", Trap}, {"Social", Social}});
    {
        auto d = types.add<Message>("Message");
        FIELD(d, LevelDependent);
        FIELD(d, ManImageBundleObject);
        FIELD(d, EnemyImageBundleObject);
        FIELD(d, AdditionalImageBundleObject);
        FIELD(d, Text);
    }
    {
        auto d = types.add<TutorialStep>("TutorialStep");
        FIELD(d, Step);
        FIELD(d, NextStep);
        FIELD(d, On);
        FIELD(d, Finger);
        FIELD(d, Message);
        FIELD(d, About);
        FIELD(d, InBubble);
        FIELD(d, ByWork);
        FIELD(d, Final);
    }
    {
        auto d = types.add<TutorialEntry>("TutorialEntry");
        FIELD(d, ID);
        FIELD(d, Name);
        FIELD(d, Type);
        FIELD(d, Enemies);
        FIELD(d, Messages);
        FIELD(d, Steps);
    }
    auto d = types.add<Tutorials>("Tutorials");
    FIELD(d, TutorialEntries);
}

}  // namespace Mirk
