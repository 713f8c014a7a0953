// Scenes: several can be loaded at once, one of them is active and takes in new objects. One more holds what is
// kept across loads; it always exists, so objects can be made before the first scene.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "engine/core/event.h"
#include "engine/scene/routine.h"

namespace engine {

class SceneObject;

class Scene : public Object {
public:
    const std::string& name() const { return name_; }
    int index() const { return index_; }  // in the build's table; -1: not in it
    bool loaded() const { return loaded_; }
    const std::vector<SceneObject*>& roots() const { return roots_; }

private:
    friend class SceneObject;
    friend class Scenes;
    friend class World;
    std::string name_;
    int index_ = -1;
    bool loaded_ = false;
    std::vector<SceneObject*> roots_;
};

// A load or unload that runs over several frames.
class SceneOperation : public Object {
public:
    float progress() const { return progress_; }  // 0 to 1
    bool done() const { return done_; }
    Ref<Scene> scene() const { return scene_; }

private:
    friend class Scenes;
    std::string name_;
    Ref<Scene> scene_;
    float progress_ = 0;
    bool done_ = false, unload_ = false;
    int steps_ = 0;
};

// co_await of an operation goes on when it has reached its end.
struct OperationDone : Awaiter {
    Ref<SceneOperation> operation;
    explicit OperationDone(const SceneOperation& o) : Awaiter(isOver), operation(const_cast<SceneOperation*>(&o)) {}
    static bool isOver(const Wait& w) {
        SceneOperation* o = static_cast<const OperationDone&>(w).operation.get();
        return !o || o->done();
    }
    bool await_ready() const { return isOver(*this); }
};
inline OperationDone operator co_await(const std::shared_ptr<SceneOperation>& operation) { return OperationDone(*operation); }

class Scenes {
public:
    void setTable(std::vector<std::string> names) { table_ = std::move(names); }  // by build index
    int indexOf(std::string_view name) const;                                      // -1: not in the table
    const std::string& nameOf(int index) const;                                    // "" beyond the table

    // Beside those that are loaded. The objects wake in the frame in which the operation reaches its end.
    std::shared_ptr<SceneOperation> loadAdditive(std::string_view name);
    std::shared_ptr<SceneOperation> unload(Scene& scene);       // gone by the end of this frame
    std::shared_ptr<SceneOperation> unload(std::string_view name);
    Scene& loadOnly(std::string_view name);                     // at once, in place of all others

    Scene* active() const { return active_.get(); }
    bool setActive(Scene& scene);
    Scene* find(std::string_view name) const;
    Scene* find(int index) const;
    const std::vector<Scene*>& loaded() const { return loaded_; }  // the kept objects' scene comes first
    Scene& kept();

    void keep(SceneObject& object);                             // across loads; it leaves its parent and scene, unless they are kept
    void move(SceneObject& root, Scene& scene);

    Event<Scene&> onLoaded;                                     // additive ones too; objects have woken

    void step();                                                // once a frame
    void clear();

private:
    friend class World;
    Scene& enter(std::string_view name);
    void fill(Scene& scene, const std::vector<SceneObject*>& roots);
    void remove(Scene& scene);
    std::vector<std::string> table_;
    std::vector<Scene*> loaded_;
    std::vector<std::unique_ptr<Scene>> owned_, gone_;  // gone ones stay until the end of the frame, like objects
    std::vector<std::shared_ptr<SceneOperation>> operations_;
    Ref<Scene> active_;
    Scene* kept_ = nullptr;
};
Scenes& scenes();

}  // namespace engine
