/*
 * Reads the command line, hands control to the engine with one of two games and returns its result
 * as the exit status. Failures end here: 2 for a wrong option, 1 for another standard exception.
 */
#include <cstdio>
#include "engine/device/system.h"
#include "engine/engine.h"
#include "range/range.h"
#include "startup/game.h"

int main(int argc, char** argv) {
    // Declared outside the try, since the last handler asks it for driven(), even when reading the
    // options failed.
    engine::Options options;
    try {
        options = engine::readOptions({argv + 1, size_t(argc - 1)});
        if (options.help) {
            std::fputs(engine::optionsHelp().c_str(), stdout);
            return 0;
        }
        if (options.scene == "range") return engine::run(options, range::game());  // the engine alone, without the game
        return engine::run(options, Mirk::game());
    } catch (const engine::WrongOption& e) {
        std::fprintf(stderr, "wexholt: %s\n", e.what());
        return 2;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "wexholt: %s\n", e.what());
        if (!options.driven()) engine::showMessage("Wexholt", e.what());  // who starts it from the desktop sees no terminal
        return 1;
    }
}
