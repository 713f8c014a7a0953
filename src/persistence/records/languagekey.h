// LanguageKey names a text of the text table, or with `pattern` any text whose key contains it.
#pragma once
#include "persistence/records/records.h"

namespace Mirk {

class LanguageKey {
public:
    LanguageKey() = default;
    LanguageKey(std::string text) : key(std::move(text)) {}
    bool IsEmpty() const { return !key || key->empty(); }

    bool pattern = false;
    MaybeText key;
};

}  // namespace Mirk
