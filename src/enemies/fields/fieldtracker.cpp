/*
 * Keeps the list of fields and, on one shared timer, asks each about the living enemies of its
 * lane. Answers may change the fields and the enemies, so the loops work on copies and check again
 * before each step.
 */
#include "enemies/fields/fieldtracker.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"

namespace Mirk {

void FieldTracker::Track(IEnemyCollisionChecker& field, FieldType type, int lane) {
    ask(fields_.Add({&field, type, lane}));
    if (!OnUpdateToken.IsRunning()) OnUpdateToken = CallbackManager::RepeatCallback(this, 0, UpdateInterval, GameTime);
}
void FieldTracker::UnTrack(IEnemyCollisionChecker& field) {
    // Also drops entries whose receiver is gone; the timer stops with the last one.
    fields_.RemoveAll([&](auto& other) { return !other.Receiver || other.Receiver == &field; });
    if (!fields_.Length()) OnUpdateToken.Cancel();
}
void FieldTracker::OnRelease() {
    OnUpdateToken.Cancel();
    fields_.Clear();
}

// Answers may take fields away and bring new ones.
void FieldTracker::OnCallback(int, float) {
    // Backwards, so a field that removes itself shifts none still to be asked; new ones were
    // already asked by Track.
    for (int i = fields_.Length() - 1; i >= 0; --i)
        if (i < fields_.Length()) ask(fields_[i]);
}
void FieldTracker::ask(FieldEntity field) {
    // Walks a copy of the enemies, since answers may kill, and stops once the field is no longer
    // tracked.
    for (BaseEnemy& enemy : Snapshot(gameControl().SpawnController->CurrentEnemies())) {
        if (!isTracked(field)) return;
        if (enemy.IsAlive() && enemy.PathIndex() == field.Lane) field.Receiver->CheckForCollision(enemy);
    }
}
bool FieldTracker::isTracked(const FieldEntity& field) const {
    return field.Receiver && std::ranges::any_of(fields_, [&](auto& other) { return other.Receiver == field.Receiver; });
}

bool FieldTracker::Query(BaseEnemy& enemy, FieldType type) {
    for (int i = 0; i < fields_.Length(); ++i) {
        FieldEntity field = fields_[i];
        if (field.Type == type && field.Receiver && field.Lane == enemy.PathIndex() && field.Receiver->CheckForCollision(enemy)) return true;
    }
    return false;
}
int FieldTracker::Query(BaseEnemy& enemy) {
    int found = 0;
    for (int i = 0; i < fields_.Length(); ++i) {
        FieldEntity field = fields_[i];
        // No early end here: each kind that says yes adds its bits.
        if (field.Receiver && field.Lane == enemy.PathIndex() && field.Receiver->CheckForCollision(enemy)) found |= int(field.Type);
    }
    return found;
}

}  // namespace Mirk
