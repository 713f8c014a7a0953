/*
 * Brings a component's hooks and its entries in the world's passes in line with its flags, and
 * ties routines to it. A change of a flag ends in tell(), which compares the wanted state with
 * toldEnabled_, the last one announced, and goes round until both agree.
 */
#include "engine/core/log.h"
#include "engine/scene/world.h"

namespace engine {

void Component::enable(bool on) {
    enabled_ = on;
    tell();
}

void Component::wake() {
    // While the object isn't live nothing happens and awake_ stays false, so a later tell() tries
    // again.
    if (awake_ || dying_ || !object_->live_) return;
    awake_ = true;
    guarded("wake", [&] { onWake(); }, this);
}

void Component::tell() {
    wake();
    // Read again after each hook: it may have changed its own object.
    while (awake_) {
        bool wanted = enabled_ && object_->live_ && !dying_;
        if (wanted == toldEnabled_) return;
        // Set before the hook runs: a hook that calls enable() enters tell() again and must find
        // the state already announced.
        toldEnabled_ = wanted;
        World& w = world();
        uint32_t hooks = type_->hooks;
        if (wanted) {
            if (!started_ && (hooks & StartHook)) w.starting_.add(*this);
            if (hooks & FixedHook) w.fixed_.add(*this);
            if (hooks & FrameHook) w.frame_.add(*this);
            if (hooks & LateHook) w.late_.add(*this);
            if (hooks & TouchHook) w.touch_.add(*this);
            guarded("enable", [&] { onEnable(); }, this);
        } else {
            for (Pass* pass : {&w.starting_, &w.fixed_, &w.frame_, &w.late_, &w.touch_}) pass->remove(*this);
            guarded("disable", [&] { onDisable(); }, this);
        }
    }
}

RoutineHandle Component::startRoutine(Routine routine) {
    if (!object_->activeInScene() || dying_) {
        log::error("a routine can't start on the inactive object " + object_->path(), this);
        return {};
    }
    // Set before the start, since the first step runs inside it and may already call
    // stopRoutines().
    hosts_ = true;
    return routines().start(*this, std::move(routine));
}
void Component::stopRoutine(RoutineHandle handle) { routines().stop(handle); }
void Component::stopRoutines() { endRoutines(); }
void Component::endRoutines() {
    // Cleared before stopping, so a nested call finds nothing to do; components without routines
    // skip the search.
    if (std::exchange(hosts_, false)) routines().stopAll(*this);
}

void Component::describe(Types& types) { types.add<Component>("Component"); }

}  // namespace engine
