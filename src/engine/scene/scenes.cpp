/*
 * Loads, switches and unloads scenes. loadOnly() replaces the loaded ones at once, while
 * loadAdditive() and unload() only queue an operation that step() carries out later. Either way of
 * loading reads the objects first, then registers the scene with enter() and wakes it with fill().
 * owned_ holds the scenes and loaded_ lists those in use; remove() takes a scene out of both. The
 * scene for kept objects is made on first use and outlasts the others.
 */
#include "engine/scene/scenes.h"
#include <algorithm>
#include <stdexcept>
#include "engine/core/stopwatchprofiler.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"

namespace engine {

Scenes& scenes() {
    static auto* scenes = new Scenes;
    return *scenes;
}

int Scenes::indexOf(std::string_view name) const {
    auto found = std::find(table_.begin(), table_.end(), name);
    return found == table_.end() ? -1 : int(found - table_.begin());
}
const std::string& Scenes::nameOf(int index) const {
    static const std::string none;
    return index >= 0 && size_t(index) < table_.size() ? table_[size_t(index)] : none;
}

Scene& Scenes::kept() {
    if (!kept_) {
        owned_.push_back(std::make_unique<Scene>());
        kept_ = owned_.back().get();
        kept_->name_ = "Kept";
        kept_->loaded_ = true;
        // Stands at the front, so that loaded_.back() is another scene whenever there is one;
        // remove() counts on that.
        loaded_.insert(loaded_.begin(), kept_);
    }
    return *kept_;
}

// Only registers the scene, still empty. A name loaded twice gives two scenes, of which find()
// returns the older.
Scene& Scenes::enter(std::string_view name) {
    owned_.push_back(std::make_unique<Scene>());
    Scene& scene = *owned_.back();
    scene.name_ = name;
    scene.index_ = indexOf(name);
    scene.loaded_ = true;
    loaded_.push_back(&scene);
    return scene;
}
void Scenes::fill(Scene& scene, const std::vector<SceneObject*>& roots) {
    StopwatchProfiler mark("waking a scene");
    if (!active_) active_ = &scene;
    // Each pass ends before the next begins: all roots are linked and have their flags before the
    // first hook runs, so a hook can find every one of them.
    for (SceneObject* root : roots) root->link(nullptr, &scene);
    for (SceneObject* root : roots) root->refresh();
    SceneObject::tellAll(roots);
    onLoaded(scene);
}

// Reads nothing yet: a scene that can't be read shows up in step(), not as an exception here.
std::shared_ptr<SceneOperation> Scenes::loadAdditive(std::string_view name) {
    auto operation = std::make_shared<SceneOperation>();
    operation->name_ = name;
    operations_.push_back(operation);
    return operation;
}
std::shared_ptr<SceneOperation> Scenes::unload(Scene& scene) {
    if (&scene == kept_) throw std::logic_error("kept objects can't be unloaded");
    auto operation = std::make_shared<SceneOperation>();
    operation->scene_ = &scene;
    operation->unload_ = true;
    operations_.push_back(operation);
    return operation;
}
std::shared_ptr<SceneOperation> Scenes::unload(std::string_view name) {
    // The name is looked up now, so a scene whose loading is still queued isn't found and throws.
    if (Scene* scene = find(name)) return unload(*scene);
    throw std::logic_error("no such scene is loaded: " + std::string(name));
}

Scene& Scenes::loadOnly(std::string_view name) {
    auto roots = loadSceneObjects(name);  // first: a scene that can't be read changes nothing
    // Marked, not erased: a hook may call this while step() is walking the list, and step() drops
    // what is done at its end.
    for (auto& operation : operations_) operation->done_ = true;  // what was on its way to the old ones stays away
    // A list of its own, since remove() erases from loaded_.
    std::vector<Scene*> old;
    for (Scene* s : loaded_)
        if (s != kept_) old.push_back(s);
    for (Scene* s : old) remove(*s);
    Scene& scene = enter(name);
    active_ = &scene;  // before anything wakes in it
    fill(scene, roots);
    return scene;
}

void Scenes::remove(Scene& scene) {
    if (!scene.loaded_) return;
    bool any = true;
    // Goes on until a round finds no root to destroy; the limit of 100 ends it when hooks make new
    // ones each time.
    for (int round = 0; any && round < 100; ++round) {  // hooks may make more
        any = false;
        for (SceneObject* root : std::vector(scene.roots_)) {
            // Passes over a root that a hook has meanwhile moved to another scene, for instance by
            // keep().
            if (root->dying_ || root->scene_ != &scene) continue;
            any = true;
            world().destroyNow(*root);
        }
    }
    scene.loaded_ = false;
    scene.markDestroyed();
    std::erase(loaded_, &scene);
    auto place = std::find_if(owned_.begin(), owned_.end(), [&](auto& s) { return s.get() == &scene; });
    // The scene moves to gone_ instead of being freed here, so its address stays valid for callers
    // still on the stack.
    gone_.push_back(std::move(*place));
    owned_.erase(place);
    if (!active_ && !loaded_.empty() && loaded_.back() != kept_) active_ = loaded_.back();
}

void Scenes::step() {
    // Goes by index, as hooks may queue more while this runs; these get their first step in the
    // same pass.
    for (size_t i = 0; i < operations_.size(); ++i) {
        auto operation = operations_[i];
        if (operation->done_) continue;
        if (operation->unload_) {
            if (operation->scene_) remove(*operation->scene_);
            operation->progress_ = 1;
            operation->done_ = true;
        } else if (++operation->steps_ < 3) {  // a frame or two in which a loading screen can show progress
            // Counting from 0, the first step shows 0.45 and the second 0.9; the third loads.
            operation->progress_ = 0.45f * float(operation->steps_);
        } else {
            bool good = guarded("loading a scene", [&] {
                auto roots = loadSceneObjects(operation->name_);
                Scene& scene = enter(operation->name_);
                operation->scene_ = &scene;
                fill(scene, roots);
            });
            // After a failure progress stays at 0.9 though the operation is done, so done alone
            // doesn't mean loaded.
            operation->progress_ = good ? 1 : operation->progress_;
            operation->done_ = true;
        }
    }
    std::erase_if(operations_, [](auto& o) { return o->done_; });
}

bool Scenes::setActive(Scene& scene) {
    if (!scene.loaded_) return false;
    active_ = &scene;
    return true;
}
Scene* Scenes::find(std::string_view name) const {
    for (Scene* s : loaded_)
        if (s->name_ == name) return s;
    return nullptr;
}
Scene* Scenes::find(int index) const {
    for (Scene* s : loaded_)
        if (s->index_ == index && s != kept_) return s;
    // The kept scene is passed over because kept() gives it no index from the table.
    return nullptr;
}

void Scenes::keep(SceneObject& object) {
    // A child of a kept root passes as kept already, since scene() asks the root.
    if (object.scene() != &kept()) move(object, kept());
}
void Scenes::move(SceneObject& root, Scene& scene) {
    if (root.parent_) root.setParent(nullptr);
    // Asked after setParent(), whose hooks may have moved or destroyed the object.
    if (root.scene_ == &scene || root.dying_) return;
    root.unlink();
    // Neither refresh() nor tellAll() follows: from one scene to another the live flags stay the
    // same.
    root.link(nullptr, &scene);
}

void Scenes::clear() {
    // Queued operations go first, so that none of them loads a scene afterwards.
    operations_.clear();
    world().clear();
    for (Scene* s : std::vector(loaded_))
        if (s != kept_) remove(*s);
}

}  // namespace engine
