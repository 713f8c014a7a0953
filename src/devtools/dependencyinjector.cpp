/*
 * Keeps one shared part for each class that is asked for, and writes it into the fields of the
 * objects that need it. Inject finds those fields by the type's description and has resolve look
 * up or make the part. It also remembers the object, so that replace can later point its fields at
 * another part.
 */
#include "devtools/dependencyinjector.h"
#include <map>
#include <stdexcept>
#include "engine/scene/component.h"

namespace Mirk {

struct DependencyInjector::State {
    std::map<const Type*, Part> parts;
    std::vector<Ref<Object>> targets;
};
DependencyInjector::State& DependencyInjector::state() {
    static auto* state = new State;
    return *state;
}

// Passes over references to components and to types that cannot be created. Field offsets count
// from the start of the complete object, which the cast to void* finds whatever base the reference
// came through.
static void forEachNeed(Object& object, auto use) {
    for (const Field& field : typeOf(typeid(object)).fields) {
        const Type* type = field.value->kind == Kind::Reference ? *field.value->type : nullptr;
        if (type && type->create && !type->is(*typeSlot<Component>)) use(*type, *reinterpret_cast<RefBase*>(static_cast<char*>(dynamic_cast<void*>(&object)) + field.offset));
    }
}

void DependencyInjector::Inject(Object& target) {
    forEachNeed(target, [](const Type& type, RefBase& field) {
        const Part& part = resolve(type);
        field.set(*part.object, part.pointer);
    });
    std::erase_if(state().targets, [](auto& known) { return !known; });
    state().targets.emplace_back(&target);
}

const DependencyInjector::Part& DependencyInjector::resolve(const Type& type) {
    // The empty entry goes in before the part is made and marks it as under way. If A's
    // constructor resolves B and B's resolves A, the second call for A finds no pointer and
    // throws.
    auto [place, isNew] = state().parts.try_emplace(&type);
    Part& part = place->second;
    if (!isNew && !part.pointer) throw std::logic_error("Cyclic dependency detected in " + std::string(type.name));
    if (!isNew) return part;
    try {
        void* made = type.create();
        part = {std::unique_ptr<Object>(static_cast<Object*>(made)), made};
    } catch (...) {
        // Left in place, the empty entry would pass for a cycle at the next call.
        state().parts.erase(place);              // the next one may have more luck
        throw;
    }
    return part;
}

void DependencyInjector::replace(const Type& type, Part part) {
    Part& place = state().parts[&type];
    std::swap(place, part);                      // the old one lives until nobody refers to it
    for (auto& target : state().targets)
        if (target) forEachNeed(*target, [&](const Type& needed, RefBase& field) { if (&needed == &type) field.set(*place.object, place.pointer); });
}

// The targets are forgotten as well, so a later replace does not reach objects injected before.
void DependencyInjector::ClearCache() { state() = {}; }

}  // namespace Mirk
