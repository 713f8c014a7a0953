// The start of the game, as two lists in a binding order: what runs before the first scene loads, and what runs after its
// objects have woken. Before it every step must succeed, or the start ends with what its step tells the player; after it a
// fault in one step is logged, and the next one runs: a broken reminder must not keep progress from being saved.
#pragma once
#include <span>
#include <string>
#include "content/texts/languagemanagergenerated.h"

namespace Mirk {

class RTInvoker {
public:
    struct Step {
        const char* name;
        void (*run)();
        std::string_view failure = LanguageManagerGenerated::start_damaged;  // key of a text, with a place for the cause
    };
    static void OnBSL();
    static void OnASL();
    static void Run(std::span<const Step> steps, bool allMustSucceed);
    // In the player's language, unless the texts themselves are what is damaged.
    static std::string Tell(const std::string& cause, std::string_view failure = LanguageManagerGenerated::start_damaged);
};

}  // namespace Mirk
