/*
 * Keeps the hits of each zone and writes them to the panel's lines; count reaches the panel that
 * woke last through a static reference.
 */
#include "range/board.h"
#include "engine/core/format.h"
#include "engine/ui/text/text.h"

namespace range {
using namespace engine;

void Board::onWake() {
    board_ = this;
    show();
}
void Board::count(Zone zone) {
    if (!board_) return;
    ++board_->hits_[zone];
    board_->show();
}
void Board::show() {
    for (size_t i = 0; i < lines_.size() && i < 3; ++i) lines_[i]->setText(format("{0}", hits_[i]));
}
void Board::NextGoblin() {
    // Off first, so that a goblin still active is enabled anew as well.
    goblin_->setActive(false);
    goblin_->setActive(true);
}

void Board::describe(Types& types) {
    auto d = types.add<Board, Component>("Board");
    d.field("goblin", &Board::goblin_).field("lines", &Board::lines_);
    ACTION(d, NextGoblin);
}

}  // namespace range
