// Tutorials: what the lessons say and point at, from settings/Tutorials.xml. An entry is one lesson, by the number under which the
// player's profile knows it (0 to 63). Its messages are numbered from 0; its steps lie on objects, which are found by their path.
#pragma once
#include "app/singletons/settingsasset.h"
#include "persistence/records/bundle.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

enum class TutorialTypeEnum { Usable, Enemy, First, NormalArrowProduction, SpecialArrowProduction, Arrow, FrostArrow, ArmorPiercingArrow, Ben, HardMode, Trap, Social };

struct Message {
    bool LevelDependent = false;                // the archer of the selected map speaks
    MirkBundleObject ManImageBundleObject;      // else who
    MirkBundleObject EnemyImageBundleObject;    // whom it is about, if anybody
    MirkBundleObject AdditionalImageBundleObject;  // what it is about, such as a new ability
    LanguageKey Text;
};

// One step in the menu: what the player has to press, or only to read.
struct TutorialStep {
    int32_t Step = 0, NextStep = 0;  // 0: the one after it
    std::string On;                  // the object, as "SmithGUI/Speed up": a path below any canvas
    bool Finger = true;              // points at it; a press on it goes on
    int32_t Message = -1;            // what is said meanwhile; -1: nothing
    std::string About;               // what it is about, if that stays bright while the rest is dark; a path like On
    bool InBubble = false;           // by the smith himself, who stands there
    bool ByWork = false;             // only what the press has brought about goes on, not the press itself
    bool Final = false;              // the lesson is learned
};

struct TutorialEntry {
    int32_t ID = -1;
    std::string Name;                // for us
    TutorialTypeEnum Type{};
    int32_t Enemies = 0;             // that it brings into the battle, besides those of the day
    std::vector<Message> Messages;
    std::vector<TutorialStep> Steps;
};

class Tutorials final : public ScriptableObjectBase<Tutorials> {
public:
    std::vector<TutorialEntry> TutorialEntries;

    static const TutorialEntry* GetCachedInfo(int32_t id);  // null: there is none
    static void describe(Types&);
};

}  // namespace Mirk
