/*
 * Runs the life of scene objects: making them, calling their components' hooks, and taking them
 * down. Passes hold the components that want a certain call, and starting_ is emptied ahead of the
 * fixed, frame and late passes. destroy() only queues; endFrame() runs the destroy hooks, and
 * frees the memory once they are through. Until then pointers to destroyed objects still lead to
 * memory that exists.
 */
#include "engine/scene/world.h"
#include <algorithm>
#include <stdexcept>
#include "engine/core/log.h"
#include "engine/scene/componentlist.h"

namespace engine {

World& world() {
    static auto* world = new World;
    return *world;
}

// ---- passes

void Pass::add(Component& c) {
    if (c.place_[index_] >= 0) return;
    c.place_[index_] = int32_t(items_.size());
    items_.push_back(&c);
}
// Leaves a hole instead of moving the others, so the indices of a loop that is running stay right.
void Pass::remove(Component& c) {
    if (c.place_[index_] < 0) return;
    items_[size_t(c.place_[index_])] = nullptr;
    c.place_[index_] = -1;
    holes_ = true;
}
// Waits while a run is going on; running_ is a count because runs may nest. Order is kept: of A,
// hole, C, the last goes from place 2 to 1.
void Pass::compact() {
    if (running_ || !holes_) return;
    size_t to = 0;
    for (Component* c : items_)
        if (c) {
            c->place_[index_] = int32_t(to);
            items_[to++] = c;
        }
    items_.resize(to);
    holes_ = false;
}
void Pass::run(void (Component::*hook)(), const char* where) {
    ++running_;
    // The size is taken once: a component added by a hook has its first call in the next run. By
    // index, as adding may move the array.
    for (size_t i = 0, n = items_.size(); i < n; ++i)
        if (Component* c = items_[i]) guarded(where, [&] { (c->*hook)(); }, c);
    --running_;
    compact();
}
void Pass::start() {
    if (items_.empty()) return;
    ++running_;
    // Here the size is read anew each time, so what an onStart() adds is started in this pass too.
    // Each is removed before its hook runs, and so isn't started twice.
    for (size_t i = 0; i < items_.size(); ++i) {
        Component* c = items_[i];
        if (!c) continue;
        remove(*c);
        c->started_ = true;
        guarded("start", [&] { c->onStart(); }, c);
    }
    --running_;
    compact();
}

// ---- life

SceneObject& World::raw(std::string name, const Type& transformType) {
    auto* o = new SceneObject;
    ++count_;
    o->name_ = std::move(name);
    o->transform_ = static_cast<Transform*>(&o->attach(transformType));
    return *o;
}

SceneObject& World::create(std::string name, SceneObject* parent) { return create(std::move(name), parent, *typeSlot<Transform>); }
SceneObject& World::create(std::string name, SceneObject* parent, const Type& transformType) {
    SceneObject& o = raw(std::move(name), transformType);
    // A dying tree takes nobody in, so the object becomes a top of the active scene, or of the
    // kept one if none is active.
    if (parent && parent->dying_) parent = nullptr;
    Scene* active = scenes().active();
    o.link(parent, active ? active : &scenes().kept());
    o.refresh();
    o.components_[0]->tell();
    return o;
}

void World::destroy(SceneObject& o) {
    if (o.condemned_ || o.dying_) return;
    o.condemned_ = true;
    condemned_.emplace_back(&o);
}
void World::destroy(Component& c) {
    // The rest of the code uses transform_ without asking whether it is there.
    if (&c == c.object_->transform_) throw std::logic_error(c.object_->path() + " can't lose its transform: destroy the object");
    condemnedComponents_.emplace_back(&c);
}

// Marks the whole tree first, then ends routines and runs the hooks while all objects are still
// linked, so that a hook can look around in the tree. Only after that is it unlinked and moved to
// the graveyard.
void World::destroyNow(SceneObject& o) {
    if (o.dying_) return;
    o.each([](SceneObject& x) {  // from here on the tree takes nobody in and lets nobody go
        x.dying_ = true;
        for (auto* c : x.components_) c->dying_ = true;
    });
    o.refresh();
    ComponentList all;
    o.each([&](SceneObject& x) { all.add(x.components_); });
    for (auto* c : all) c->endRoutines();
    for (auto* c : all) c->tell();
    // Components that never woke get no onDestroy(), and buried_ keeps it to one call if a hook
    // leads back here.
    for (auto* c : all)
        if (c->awake_ && !std::exchange(c->buried_, true)) guarded("destroy", [&] { c->onDestroy(); }, c);
    if (o.buried_) return;  // a hook has destroyed an ancestor meanwhile
    o.unlink();
    o.each([&](SceneObject& x) {
        if (std::exchange(x.buried_, true)) return;
        for (auto* c : x.components_) c->markDestroyed();
        x.markDestroyed();
        graveyard_.push_back(&x);
    });
}

void World::bury(Component& c) {
    if (c.dying_) return;
    c.dying_ = true;
    c.endRoutines();
    c.tell();
    if (c.awake_ && !std::exchange(c.buried_, true)) guarded("destroy", [&] { c.onDestroy(); }, &c);
    if (c.object_->dying_) return;  // its object has gone meanwhile, and takes it along
    std::erase(c.object_->components_, &c);
    c.markDestroyed();
    componentGraveyard_.push_back(&c);
}

// For trees that never woke: deletes at once, without hooks. It doesn't take the object out of a
// parent's or scene's list, so it has to be a top that stands in none.
void World::discard(SceneObject& o) {
    for (auto* child : o.children_) discard(*child);
    for (auto* c : o.components_) delete c;
    delete &o;
    --count_;
}

void World::endFrame() {
    // By index, each of these: hooks and destructors may add more.
    for (size_t i = 0; i < condemnedComponents_.size(); ++i)
        if (Component* c = condemnedComponents_[i].get()) bury(*c);
    condemnedComponents_.clear();
    for (size_t i = 0; i < condemned_.size(); ++i)
        if (SceneObject* o = condemned_[i].get()) destroyNow(*o);
    condemned_.clear();
    // Memory goes only after all the hooks above, which may still hold pointers to one another's
    // objects.
    for (size_t i = 0; i < componentGraveyard_.size(); ++i) delete componentGraveyard_[i];
    componentGraveyard_.clear();
    for (size_t i = 0; i < graveyard_.size(); ++i) {
        SceneObject* o = graveyard_[i];
        for (auto* c : o->components_) delete c;
        delete o;
        --count_;
    }
    graveyard_.clear();
    // Last, so that the scenes outlive the objects deleted above.
    scenes().gone_.clear();
}

// "Body/Head" looks at every depth for a Body that has a Head. A Body without one doesn't end the
// search, which goes on below and beside it. Objects that aren't live are passed over with all
// below them.
SceneObject* World::find(std::string_view path) const {
    size_t cut = path.find('/');
    std::string_view first = path.substr(0, cut), rest = cut == path.npos ? "" : path.substr(cut + 1);
    auto below = [&](auto& self, const std::vector<SceneObject*>& all) -> SceneObject* {
        for (SceneObject* o : all) {
            if (!o->live_) continue;
            if (o->name_ == first)
                if (SceneObject* found = o->find(rest); found && found->live_) return found;
            if (SceneObject* found = self(self, o->children_)) return found;
        }
        return nullptr;
    };
    for (Scene* scene : scenes().loaded())
        if (SceneObject* found = below(below, scene->roots_)) return found;
    return nullptr;
}

// ---- calls to everybody

const std::vector<Component*>& World::touchListeners() {
    // Closes old holes first; a listener removed while the caller goes through the list turns null
    // in its place.
    touch_.compact();
    return touch_.items();
}

void World::fixedPass() {
    starting_.start();
    fixed_.run(&Component::onFixed, "fixed step");
}
void World::framePass() {
    starting_.start();
    frame_.run(&Component::onFrame, "frame");
}
void World::latePass() {
    starting_.start();
    late_.run(&Component::onLate, "late frame");
}

template <class F>
void World::everywhere(const F& f) {
    // Gathered beforehand, since hooks may change the tree. Whether a component is awake and not
    // dying is checked just before its call, as an earlier hook may have changed that.
    ComponentList all;
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots_) root->each([&](SceneObject& o) { all.add(o.components_); });
    for (auto* c : all)
        if (c->awake_ && !c->dying_) f(*c);
}
void World::pause(bool on) {
    everywhere([&](Component& c) { guarded("pause", [&] { c.onPause(on); }, &c); });
}
void World::quit() {
    everywhere([&](Component& c) { guarded("quit", [&] { c.onQuit(); }, &c); });
}

void World::clear() {
    // Destroy hooks may make new objects. If one makes a single plain object, round 2 destroys
    // that and round 3 finds nothing and returns. The limit ends a chain that never stops.
    for (int round = 0; round < 100; ++round) {
        bool any = false;
        for (Scene* scene : scenes().loaded())
            for (SceneObject* root : std::vector(scene->roots())) {
                destroy(*root);
                any = true;
            }
        endFrame();
        if (!any) return;
    }
    log::error("objects keep being made while everything is destroyed");
}

}  // namespace engine
