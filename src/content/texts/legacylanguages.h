// Texts as they were kept before all languages had one table: a table for each language, with its texts by number. Nothing is
// packaged in this form any more, but their types keep their places among the stored ones.
#pragma once
#include <optional>
#include "content/texts/languagemanager.h"
#include "foundation/lists/dictionary.h"
#include "persistence/records/systemlanguages.h"

namespace Mirk::V2 {

using LanguageEntries = Dictionary<int32_t, std::string>;

template <int Number>
class BaseLanguage final : public ByteLoader<BaseLanguage<Number>> {
public:
    static constexpr bool InBuild = false;
    LanguageEntries Entries;
};

class LanguageEntryGroup {  // texts that belong together
public:
    int32_t ID = 0;
    std::optional<std::vector<int32_t>> EntryIDs;
};

class LanguageManager {
public:
    static int CurrentLanguage() { return language_; }
    static void SetCurrentLanguage(int number);       // listeners hear of a change
    static const LanguageEntries& CurrentEntries() { return LoadLanguage(language_); }
    static const LanguageEntries& LoadLanguage(int number);  // English for a number that no language has
    static inline constinit EventQueueList<ILanguageChanged> ILanguageChangedList;

    static void describe(Types&);

private:
    static inline int language_ = LanguageNumber("English");
};

}  // namespace Mirk::V2
