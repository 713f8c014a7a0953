// What the game asks of the desktop around it.
#pragma once
#include <string>
#include <string_view>

namespace engine {

struct Language {
    std::string code;       // "pl", "zh"
    std::string region;     // "PL", "TW"; may be empty
    std::string script;     // "Hans", "Latn"; mostly empty
    bool operator==(const Language&) const = default;
};
Language systemLanguage();  // English where the environment names none
Language readLanguage(std::string_view locale);  // "pl_PL.UTF-8", "zh_Hans_CN", "sr_RS@latin"

// Shows a page in the player's browser; only http, https and mailto. False: not opened. Driven runs only log it.
bool openLink(const std::string& address);
void openLinksInLogOnly();

void copyText(const std::string& text);  // for pasting it elsewhere

void showWaiting(bool on);                // the pointer tells that something is waited for; it can still press

// In a window of its own, until the player closes it: for what must be said when the game has none.
void showMessage(const std::string& title, const std::string& text);

}  // namespace engine
