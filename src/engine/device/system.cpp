#include "engine/device/system.h"
#include <SDL2/SDL.h>
#include <cctype>
#include <cstdlib>
#include "engine/core/log.h"

namespace engine {
namespace {
bool logOnly = false;
}

Language readLanguage(std::string_view locale) {
    Language language;
    locale = locale.substr(0, locale.find_first_of(".@"));
    for (int part = 0; !locale.empty(); ++part) {
        size_t end = std::min(locale.find_first_of("_-"), locale.size());
        std::string word(locale.substr(0, end));
        locale.remove_prefix(std::min(end + 1, locale.size()));
        if (part == 0) language.code = word;
        else if (word.size() == 4) language.script = word;
        else language.region = word;
    }
    for (char& c : language.code) c = char(std::tolower(static_cast<unsigned char>(c)));
    if (language.code.empty() || language.code == "c" || language.code == "posix") return {"en", "", ""};
    return language;
}

// The environment's rules: LC_ALL, LC_MESSAGES and LANG in this order; LANGUAGE, a list, goes before them unless they say "C".
Language systemLanguage() {
    std::string_view locale;
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(name); value && *value && locale.empty()) locale = value;
    bool none = locale.empty() || locale.substr(0, locale.find('.')) == "C" || locale == "POSIX";
    const char* list = std::getenv("LANGUAGE");
    if (!none && list && *list) locale = std::string_view(list).substr(0, std::string_view(list).find(':'));
    return readLanguage(locale);
}

void openLinksInLogOnly() { logOnly = true; }

bool openLink(const std::string& address) {
    bool web = false;  // the desktop would open files and start programs as well
    for (std::string_view start : {"https://", "http://", "mailto:"}) web |= address.starts_with(start);
    if (!web) {
        log::error("not a link to open: " + address);
        return false;
    }
    log::message("link: " + address);
    return logOnly || SDL_OpenURL(address.c_str()) == 0;  // hands it over as one argument, without a shell
}

void copyText(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

void showWaiting(bool on) {
    static SDL_Cursor* pointer = nullptr;
    SDL_FreeCursor(std::exchange(pointer, on ? SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_WAITARROW) : nullptr));  // the usual one is back
    if (on) SDL_SetCursor(pointer);
}

void showMessage(const std::string& title, const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr);
}

}  // namespace engine
