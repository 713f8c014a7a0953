#include "engine/scene/world.h"
#include <algorithm>
#include "engine/core/log.h"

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
void Pass::remove(Component& c) {
    if (c.place_[index_] < 0) return;
    items_[size_t(c.place_[index_])] = nullptr;
    c.place_[index_] = -1;
    holes_ = true;
}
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
    for (size_t i = 0, n = items_.size(); i < n; ++i)
        if (Component* c = items_[i]) guarded(where, [&] { (c->*hook)(); }, c);
    --running_;
    compact();
}
void Pass::drain(void (Component::*hook)(), const char* where) {
    if (items_.empty()) return;
    ++running_;
    for (size_t i = 0; i < items_.size(); ++i) {
        Component* c = items_[i];
        if (!c) continue;
        remove(*c);
        guarded(where, [&] { (c->*hook)(); }, c);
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
void World::destroy(Component& c) { condemnedComponents_.emplace_back(&c); }

void World::destroyNow(SceneObject& o) {
    if (o.dying_) return;
    o.each([](SceneObject& x) {  // from here on the tree takes nobody in and lets nobody go
        x.dying_ = true;
        for (auto* c : x.components_) c->dying_ = true;
    });
    o.refresh();
    std::vector<Component*> all;
    o.each([&](SceneObject& x) { all.insert(all.end(), x.components_.begin(), x.components_.end()); });
    for (auto* c : all) routines().stopAll(*c);
    for (auto* c : all) c->tell();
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
    routines().stopAll(c);
    c.tell();
    if (c.awake_ && !std::exchange(c.buried_, true)) guarded("destroy", [&] { c.onDestroy(); }, &c);
    if (c.object_->dying_) return;  // its object has gone meanwhile, and takes it along
    std::erase(c.object_->components_, &c);
    c.markDestroyed();
    componentGraveyard_.push_back(&c);
}

void World::endFrame() {
    for (size_t i = 0; i < condemnedComponents_.size(); ++i)
        if (Component* c = condemnedComponents_[i].get()) bury(*c);
    condemnedComponents_.clear();
    for (size_t i = 0; i < condemned_.size(); ++i)  // hooks may condemn more
        if (SceneObject* o = condemned_[i].get()) destroyNow(*o);
    condemned_.clear();
    for (auto* c : std::exchange(componentGraveyard_, {})) delete c;
    for (auto* o : std::exchange(graveyard_, {})) {
        for (auto* c : o->components_) delete c;
        delete o;
        --count_;
    }
}

// ---- calls to everybody

void World::start() { starting_.drain(&Component::onStart, "start"); }

void World::fixedPass() {
    start();
    fixed_.run(&Component::onFixed, "fixed step");
}
void World::framePass() {
    start();
    frame_.run(&Component::onFrame, "frame");
}
void World::latePass() {
    start();
    late_.run(&Component::onLate, "late frame");
}

template <class F>
void World::everywhere(F f) {
    std::vector<Ref<Component>> all;
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots())
            root->each([&](SceneObject& o) {
                for (auto* c : o.components_)
                    if (c->awake_) all.emplace_back(c);
            });
    for (auto& c : all)
        if (c) f(*c);
}
void World::pause(bool on) {
    everywhere([&](Component& c) { guarded("pause", [&] { c.onPause(on); }, &c); });
}
void World::quit() {
    everywhere([&](Component& c) { guarded("quit", [&] { c.onQuit(); }, &c); });
}

void World::clear() {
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
