/*
 * Finds the text of a key in the current language. The lookup table is built from the stored
 * entries at the first question after a change, not when the change happens. A change of language
 * or of device target throws the table away and then tells the listeners, whose own questions
 * build the new one. Records and loading screens reach these texts through hooks that Init() sets.
 */
#include "content/texts/languagemanagergenerated.h"
#include <unordered_map>
#include "foundation/lists/search.h"
#include "persistence/records/device.h"
#include "persistence/records/languagekey.h"

namespace Mirk {
namespace {

// The keys are views of the IDs in LanguageManager's Entries, so these must stay unchanged as long
// as a table lives.
struct Table {  // of the current language
    std::vector<std::pair<std::string_view, std::string>> texts;  // in the order of the source
    std::unordered_map<std::string_view, size_t> places;
    std::unordered_map<std::string, std::vector<std::string>> patterns;
};
std::optional<Table> current;

// The first text that has the current target inside one of its Targets wins; "android" would also
// match "android_tv". If there is none, the first in the list is taken, and at() throws when the
// list is empty.
const std::string& textFor(const LanguageEntry& entry) {
    int own = FindIndex(entry.PlatformDependentTexts, [](auto& text) {
        return Any(text.Targets, [](auto& target) { return target.find(LanguageManager::CurrentTarget()) != std::string::npos; });
    });
    return entry.PlatformDependentTexts.at(size_t(std::max(own, 0))).Text;
}
std::string withLineBreaks(std::string text) {
    for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at) text.replace(at, 2, "\n");
    return text;
}

Table& table() {
    if (current) return *current;
    current.emplace();
    // An ID that comes twice in a language keeps its first text: the second emplace fails, so
    // nothing is appended and the indices in places stay true.
    for (const LanguageEntry& entry : LanguageManager::Instance().Entries)
        if (entry.LanguageID == LanguageManager::Language() && current->places.emplace(entry.ID, current->texts.size()).second)
            current->texts.emplace_back(entry.ID, withLineBreaks(textFor(entry)));
    return *current;
}

std::string resolve(const LanguageKey& text) {
    if (text.IsEmpty()) return "";
    if (!text.pattern) return std::string(LanguageManager::Get(*text.key));
    auto& texts = LanguageManager::GetPattern(*text.key);
    return texts.empty() ? "" : texts[size_t(random.range(0, int(texts.size())))];
}

}  // namespace

void LanguageManager::Init() {
    LanguageKey::Resolve = resolve;
    DeviceData::ShowLanguage = SetLanguage;
    LoadingHandler::LoadingText = [] { return std::string(Get(LanguageManagerGenerated::loading)); };
}
void LanguageManager::SetLanguage(int number) {
    // The new number is stored before listeners are called, so they already read the new language.
    // The same number again leaves the table alone.
    if (std::exchange(language_, number) != number) OnLanguageChanged();
}
void LanguageManager::SetCurrentBuildTarget(std::string target) {
    target_ = std::move(target);
    OnLanguageChanged();
}
void LanguageManager::OnLanguageChanged() {
    // The reset must come before the calls, or listeners would fetch the old texts again. Views
    // that Get() took from the table end here.
    current.reset();
    for (int i = 0; i < ILanguageChangedList.Length();) {
        auto* listener = ILanguageChangedList.at(i);
        if (listener) listener->OnLanguageChanged();
        if (ILanguageChangedList.at(i) == listener) ++i;  // else it has left, and the next one took its place
    }
}

bool LanguageManager::Contains(std::string_view key) { return table().places.contains(key); }
std::string_view LanguageManager::Get(std::string_view key) {
    auto found = table().places.find(key);
    return found == table().places.end() ? key : current->texts[found->second].second;
}
const std::vector<std::string>& LanguageManager::GetPattern(const std::string& pattern) {
    // The keys are searched once for a pattern, and an empty result is remembered too. The
    // reference stays good while other patterns are added, since an unordered_map doesn't move its
    // elements.
    auto [found, isNew] = table().patterns.try_emplace(pattern);
    if (isNew)
        for (auto& [key, text] : current->texts)
            if (key.find(pattern) != std::string_view::npos) found->second.push_back(text);
    return found->second;
}

void LanguageManager::describe(Types& types) {
    {
        auto d = types.add<LanguangeEntryText>("LanguangeEntryText");
        STORED(d, 1, Text); STORED(d, 3, Targets);
    }
    {
        auto d = types.add<LanguageEntry>("LanguageEntry");
        STORED(d, 1, LanguageID); STORED(d, 2, ID); STORED(d, 3, PlatformDependentTexts); STORED(d, 5, Type);
    }
    auto d = types.add<LanguageManager>("LanguageManager");
    STORED(d, 1, Entries);
}

}  // namespace Mirk
