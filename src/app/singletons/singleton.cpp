/*
 * Finds or makes the one component of a singleton class. A search through the loaded scenes
 * gathers the active ones; the first stays and the objects of the others are destroyed. If there
 * is none, a template or a bare new object supplies it, as the options say.
 */
#include "app/singletons/singleton.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"

namespace Mirk {
namespace {
void findActive(const SceneObject& object, Type* const* type, std::vector<Component*>& into) {
    // An inactive object hides its whole subtree: a singleton below it isn't found, and another
    // may be made.
    if (!object.activeInScene()) return;
    for (Component* c : object.components())
        if (c->type().is(**type)) into.push_back(c);
    for (SceneObject* child : object.children()) findActive(*child, type, into);
}
}  // namespace

Component* MirkSingletonBehaviour::obtain(Type* const* slot, const SingletonOptions& options) {
    if (!*slot) throw std::logic_error("a singleton class is not registered");
    const Type& type = **slot;
    std::vector<Component*> all;
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots()) findActive(*root, slot, all);
    Component* found = all.empty() ? nullptr : all[0];
    for (size_t i = 1; i < all.size(); ++i) world().destroy(all[i]->object());

    // A named template wins over DontCreateNew, which bars only the bare object below. Null comes
    // back when that is set, no template is named and none was found.
    if (!found && !options.PrefabName.empty()) {
        auto original = Resources::load<Template>(options.PrefabName);
        if (!original) throw std::runtime_error("no template " + std::string(options.PrefabName) + " for the singleton " + std::string(type.name));
        found = static_cast<Component*>(original->make().get(slot));
    } else if (!found && !options.DontCreateNew) {
        found = &world().create(std::string(type.name)).add(type);
    }
    if (found && options.DontDestroyOnLoad) scenes().keep(found->object());
    return found;
}

void destroyAtEndOfFrame(SceneObject& object) { world().destroy(object); }

void MirkSingletonBehaviour::describe(Types& types) {
    types.interface<ISingleton>("ISingleton");
    auto d = types.add<MirkSingletonBehaviour, BaseBehaviour>("MirkSingletonBehaviour");
    FIELD(d, InactiveOnStart);
}

}  // namespace Mirk
