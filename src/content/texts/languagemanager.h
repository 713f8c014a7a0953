// Every text of the game, in all its languages. One language is current; a key that it lacks is shown itself.
//
//   title.setText(LanguageManagerGenerated::get_battle_victory());
//   label.setText(LanguageManager::GetFormat(LanguageManagerGenerated::survival_wave_flag, wave + 1));
//
// Texts on a screen are set by LanguageText (languagetext.h). The source is assets/tables/LanguageManager.tsv, out of which the
// build makes LanguageManagerGenerated: a wrong key doesn't compile.
#pragma once
#include "app/events/eventqueuelist.h"
#include "foundation/text/faststring.h"
#include "persistence/storage/loader.h"

namespace Mirk {

enum class LanguageEntryType : int32_t { Used, DoNotTranslate, NotUsed };

class LanguangeEntryText {  // written so in stored tables
public:
    std::string Text;       // a line break is a backslash and an "n"
    std::vector<std::string> Targets;  // kinds of devices; empty: for all that have no text of their own
};

class LanguageEntry {       // one key in one language
public:
    int32_t LanguageID = 0; // number of the system language
    std::string ID;         // key
    std::vector<LanguangeEntryText> PlatformDependentTexts;
    LanguageEntryType Type{};
};

class ILanguageChanged {
public:
    virtual void OnLanguageChanged() = 0;

protected:
    ~ILanguageChanged() = default;
};

class LanguageManager final : public ByteLoader<LanguageManager> {
public:
    static constexpr int DefaultLanguageID = 10;             // English
    static const std::string& CurrentTarget() { return target_; }
    static void SetCurrentBuildTarget(std::string target);   // the kind of device, for which some keys have texts of their own

    static void Init();                                      // from now on records and loading screens speak, too
    static int Language() { return language_; }
    static void SetLanguage(int number);                     // listeners hear of a change
    static void OnLanguageChanged();                         // reads the table anew
    static inline constinit EventQueueList<ILanguageChanged> ILanguageChangedList;

    // The text, or the key itself. It is valid until the language changes, and as long as the key.
    static std::string_view Get(std::string_view key);
    static bool Contains(std::string_view key);
    template <class... Values>
    static std::string GetFormat(std::string_view key, const Values&... values) {
        return Contains(key) ? FastString::Format(Get(key), values...) : std::string(key);
    }
    static const std::vector<std::string>& GetPattern(const std::string& pattern);  // all texts whose key contains it

    std::vector<LanguageEntry> Entries;
    static void describe(Types&);

private:
    static inline constinit int language_ = DefaultLanguageID;
    static inline std::string target_ = "android";
};

}  // namespace Mirk
