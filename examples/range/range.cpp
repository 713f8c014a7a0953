/*
 * Hands the engine the title, folder and icon of the game, with a callback that registers the five
 * component types its scene is built from.
 */
#include "range/range.h"
#include "range/arrow.h"
#include "range/board.h"
#include "range/bow.h"
#include "range/runner.h"
#include "range/view.h"

engine::Game range::game() {
    return {.title = "Wexholt", .folder = "wexholt", .icon = "title/app", .describe = [](engine::Types& types) {
                Runner::describe(types);
                Bow::describe(types);
                Arrow::describe(types);
                Board::describe(types);
                View::describe(types);
            }};
}
