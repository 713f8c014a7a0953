// LanguageText: keeps the text beside it in the player's language.
//   <Text text="" size="34"/><LanguageText key="menu"/>
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/texts/languagemanager.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

class LanguageText : public BaseBehaviour, public ILanguageChanged {
public:
    const std::string& Key() const { return key_; }
    void SetKey(std::string key);
    void OnLanguageChanged() override;

    void onEnable() override;
    void onDisable() override { LanguageManager::ILanguageChangedList.Remove(this); }
    static void describe(Types&);

private:
    std::string key_;
};

}  // namespace Mirk
