// URLNamespace: the game's pages on the web, from settings/URLNamespace.xml. What leads to a page that has no address there isn't shown.
#pragma once
#include "app/singletons/settingsasset.h"

namespace Mirk {

struct URLEntry {
    std::string Name, URL;
};

class URLNamespace final : public ScriptableObjectBase<URLNamespace> {
public:
    std::vector<URLEntry> Entries;

    static bool IsSafe(std::string_view address) { return address.starts_with("https://"); }
    static std::string Link(std::string_view name) {  // empty: there is none, or no safe one
        for (auto& entry : Instance().Entries)
            if (entry.Name == name && IsSafe(entry.URL)) return entry.URL;
        return "";
    }
    static void describe(Types& types) {
        {
            auto d = types.add<URLEntry>("URLEntry");
            FIELD(d, Name);
            FIELD(d, URL);
        }
        auto d = types.add<URLNamespace>("URLNamespace");
        FIELD(d, Entries);
    }
};

}  // namespace Mirk
