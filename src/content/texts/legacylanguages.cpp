/*
 * Gives access to the texts of a language by its number at run time, though each language is a
 * type of its own. Lists of integers made at compile time bridge the two.
 */
#include "content/texts/legacylanguages.h"
#include <utility>

namespace Mirk::V2 {
namespace {
constexpr auto all = std::make_integer_sequence<int, int(systemLanguages.size())>();
}  // namespace

void LanguageManager::SetCurrentLanguage(int number) {
    if (std::exchange(language_, number) != number) ILanguageChangedList.Notify(&ILanguageChanged::OnLanguageChanged);
}

const LanguageEntries& LanguageManager::LoadLanguage(int number) {
    if (number < 0 || number >= int(systemLanguages.size())) number = LanguageNumber("English");
    return [&]<int... N>(std::integer_sequence<int, N...>) -> const LanguageEntries& {
        // One function for each language; only the chosen one is called, so the other tables
        // aren't asked for their instances.
        static constexpr const LanguageEntries& (*entries[])() = {[]() -> const LanguageEntries& { return BaseLanguage<N>::Instance().Entries; }...};
        return entries[number]();
    }(all);
}

void LanguageManager::describe(Types& types) {
    // Static, so that the names outlive this call.
    static std::string names[systemLanguages.size()];
    [&]<int... N>(std::integer_sequence<int, N...>) {
        (types.add<BaseLanguage<N>>(names[N] = std::string(systemLanguages[N]) + "Language"), ...);
    }(all);
    auto d = types.add<LanguageEntryGroup>("LanguageEntryGroup");
    STORED(d, 1, ID); STORED(d, 2, EntryIDs);
}

}  // namespace Mirk::V2
