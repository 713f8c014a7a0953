// The text table: a row for each key, a column for each language. "=" repeats the English text,
// and a row of a key and "@other" takes all texts of the other key, which stands above. A row "key@iphone" below the key's
// own has what it says on that kind of device.
#pragma once
#include <set>
#include "content/texts/languagemanager.h"
#include "persistence/records/bundle.h"

namespace tools {
using namespace Mirk;

LanguageManager texts(const std::string& file);

// Every text and every picture that the tables name must be there.
class ReferenceCheck {
public:
    ReferenceCheck(const LanguageManager& texts, const MirkBundleManifest& pictures);
    void record(const engine::Type& type, const void* record);
    void key(std::string_view key, std::string_view where);
    void picture(const MirkBundleObject& picture, std::string_view where);
    bool hasText(std::string_view key) const { return texts_.contains(key); }

private:
    void value(const engine::ValueType& type, const void* value, std::string_view where);
    std::set<std::string, std::less<>> texts_, pictures_;
};

}  // namespace tools
