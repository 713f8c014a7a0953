/*
 * Writes the text of a key into the Text component beside it, if there is one.
 */
#include "content/texts/languagetext.h"
#include "engine/ui/text/text.h"

namespace Mirk {

void LanguageText::SetKey(LanguageKey key) {
    key_ = std::move(key);
    OnLanguageChanged();
}
void LanguageText::OnLanguageChanged() {
    if (auto* text = get<Text>()) text->setText(key_.Value());
}
// Changes of language go unheard while it is disabled, so the text is fetched anew here.
void LanguageText::onEnable() {
    LanguageManager::ILanguageChangedList.Add(this);
    OnLanguageChanged();
}

void LanguageText::describe(Types& types) {
    auto d = types.add<LanguageText, BaseBehaviour>("LanguageText");
    d.field("key", &LanguageText::key_);
}

}  // namespace Mirk
