// LanguageText: keeps the text beside it in the player's language.
//   <Text text="" size="34"/><LanguageText key="menu"/>
//   <LanguageText><key pattern="true" key="smith_message"/></LanguageText>     another of these each time it appears
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/texts/languagemanager.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

class LanguageText : public BaseBehaviour, public ILanguageChanged {
public:
    const LanguageKey& Key() const { return key_; }
    void SetKey(LanguageKey key);
    void OnLanguageChanged() override;

    void onEnable() override;
    void onDisable() override { LanguageManager::ILanguageChangedList.Remove(this); }
    static void describe(Types&);

private:
    LanguageKey key_;
};

}  // namespace Mirk
