// A text by its key, as records hold it: read anew each time, so that a change of language shows at once.
#pragma once
#include <string>
#include <vector>
#include "foundation/text/faststring.h"
#include "persistence/records/records.h"

namespace Mirk {

class LanguageKey {
public:
    bool pattern = false;  // one of all texts whose key contains this one, drawn anew each time
    MaybeText key;

    LanguageKey() = default;
    LanguageKey(std::string text) : key(std::move(text)) {}
    bool IsEmpty() const { return !key || key->empty(); }
    std::string Value() const { return Resolve(*this); }       // in the player's language; "" where there is no key
    // Its lines, cut at pictures: texts have the even places, and each "<name>" leaves an empty one between them.
    std::vector<std::vector<std::string>> elements() const { return Cut(Value()); }
    template <class... Values>
    std::vector<std::vector<std::string>> FormatedElements(const Values&... values) const {  // with values put in
        return Cut(FastString::Format(Value(), values...));
    }

    // Given by the text table.
    using Resolver = std::string (*)(const LanguageKey&);
    static Resolver Resolve;

private:
    static std::vector<std::vector<std::string>> Cut(const std::string& text);
};
inline LanguageKey::Resolver LanguageKey::Resolve = [](const LanguageKey& text) { return text.key.value_or(""); };

}  // namespace Mirk
