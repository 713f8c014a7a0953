#include "content/texts/languagetext.h"
#include "engine/ui/text/text.h"

namespace Mirk {

void LanguageText::SetKey(std::string key) {
    key_ = std::move(key);
    OnLanguageChanged();
}
void LanguageText::OnLanguageChanged() {
    if (auto* text = get<Text>()) text->setText(LanguageManager::Get(key_));
}
void LanguageText::onEnable() {
    LanguageManager::ILanguageChangedList.Add(this);
    OnLanguageChanged();
}

void LanguageText::describe(Types& types) {
    auto d = types.add<LanguageText, BaseBehaviour>("LanguageText");
    d.field("key", &LanguageText::key_);
}

}  // namespace Mirk
