// Explanation: a press on its object tells in a bubble what it means, for signs that nobody can guess. Switched off it is silent.
//   <Explanation Words="trap_opens" Number="Lock/Level"/>              Number: the text that stands for {0} in the words
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/events/uievent.h"
#include "engine/ui/text/text.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

class Explanation final : public BaseBehaviour, public virtual IPointerDown, public virtual ISubmit {
public:
    LanguageKey Words;
    Ref<Text> Number;
    void onPointerDown(PointerEvent& event) override;
    void onSubmit(UiEvent&) override;
    static void describe(Types&);

private:
    std::string words() const;
};

}  // namespace Mirk
