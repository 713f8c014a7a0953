/*
 * Keeps the registered types and does the work of a description that needs no template.
 * Types::enter creates a Type and lists it, the functions of AnyDescription fill it, and lookups
 * by name or type_info then lead to it. Searches for bases, interfaces and actions walk from a
 * class up through its bases. Types are never freed, so pointers to them stay valid, and the
 * mistakes checked for while describing throw std::logic_error.
 */
#include "engine/core/type.h"
#include <cxxabi.h>
#include <cstdlib>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>

namespace engine {
namespace {
struct Registry {
    std::unordered_map<std::string_view, const Type*> byName;
    std::unordered_map<std::type_index, const Type*> byInfo;
    std::vector<const Type*> all;
};
Registry& registry() {
    static auto* registry = new Registry;
    return *registry;
}
}  // namespace

static WireType wireType(const ValueType& type) {
    switch (type.kind) {
    case Kind::Bool: case Kind::Int32: case Kind::Int64: return WireType::Variant;
    case Kind::Float: return WireType::Fixed32;
    // An optional value is written like its element: an optional float is Fixed32.
    case Kind::Maybe: return wireType(*type.element);
    default: return WireType::Length;
    }
}

void AnyDescription::addBase(const Type* base, ptrdiff_t offset) {
    // The base arrives as the content of its typeSlot, which is null until the base has been
    // registered.
    if (!base) throw std::logic_error(std::string(type_.name) + " is registered before its base");
    // With offset 0 one address serves for the object and all its described bases. The copied
    // field offsets and Type::cast depend on that.
    if (offset) throw std::logic_error(std::string(type_.name) + ": its described base must come first in the class head");
    type_.base = base;
    // This is a copy that replaces the list: it must come before the class's own fields, and
    // fields added to the base afterwards don't get in.
    type_.fields = base->fields;
}
void AnyDescription::addField(std::string_view name, const ValueType* value, ptrdiff_t offset, int number) {
    type_.fields.push_back({name, value, uint32_t(offset)});
    // Number 0 means a field that isn't stored; it is listed in fields alone.
    if (!number) return;
    // Dividing the tag by 8 gives the number back. After number 4, a 4 or 3 throws and a 5 passes.
    // Only the class's own stored fields are compared, not those of its base.
    if (!type_.stored.empty() && number <= int(type_.stored.back().tag / 8))
        throw std::logic_error(std::string(type_.name) + ": the numbers of its stored fields must rise, unlike that of " + std::string(name));
    // An int32_t under number 4 gets the tag 4 * 8 + 0 = 32, a float 4 * 8 + 5 = 37.
    type_.stored.push_back({value, uint32_t(offset), uint32_t(number) * 8 + uint32_t(wireType(*value))});
}
void AnyDescription::addAction(std::string_view name, Action action) { type_.actions.emplace_back(name, action); }
void AnyDescription::addAction(std::string_view name, IntAction action) { type_.intActions.emplace_back(name, action); }
// Keeps the address of the interface's slot, not its content, so the interface may be registered
// later.
void AnyDescription::addInterface(Type* const* type, void* (*cast)(void*)) { type_.interfaces.emplace_back(type, cast); }
void AnyDescription::addSubclass(int number, Type* const* type) { type_.subclasses.emplace_back(number, type); }

// The Type and the map keep the name as a view, so its text must last as long as they do. Without
// create the type can be found but not made by name.
Type& Types::enter(std::string_view name, const std::type_info& info, void* (*create)(), void (*destroy)(void*)) {
    auto* type = new Type{.name = name, .info = &info, .create = create, .destroy = destroy};
    if (!registry().byName.emplace(name, type).second) throw std::logic_error("type registered twice: " + std::string(name));
    registry().byInfo.emplace(info, type);
    registry().all.push_back(type);
    return *type;
}

const Type* findType(std::string_view name) {
    auto found = registry().byName.find(name);
    return found == registry().byName.end() ? nullptr : found->second;
}
const Type& typeOf(const std::type_info& info) {
    auto found = registry().byInfo.find(info);
    if (found == registry().byInfo.end()) throw std::logic_error(std::string("type not registered: ") + info.name());
    return *found->second;
}
std::string nameOf(const std::type_info& info) {
    if (auto found = registry().byInfo.find(info); found != registry().byInfo.end()) return std::string(found->second->name);
    // The result comes from malloc, hence the free below; it is null when the name can't be read,
    // and then the raw name serves.
    char* plain = abi::__cxa_demangle(info.name(), nullptr, nullptr, nullptr);
    std::string name = plain ? plain : info.name();
    std::free(plain);
    return name;
}
const std::vector<const Type*>& allTypes() { return registry().all; }
// Includes classes that have the interface from a base, and abstract ones, whose create is null.
std::vector<const Type*> typesThatImplement(Type* const* interface) {
    std::vector<const Type*> found;
    for (const Type* type : allTypes())
        if (type->implements(interface)) found.push_back(type);
    return found;
}

// Fields of the base stand first, so if a class declares a name again, the base's field is found.
const Field* Type::field(std::string_view name) const {
    for (auto& f : fields)
        if (f.name == name) return &f;
    return nullptr;
}
bool Type::is(const Type& other) const {
    for (const Type* t = this; t; t = t->base)
        if (t == &other) return true;
    return false;
}
bool Type::implements(Type* const* interface) const {
    for (const Type* t = this; t; t = t->base)
        for (auto& [slot, cast] : t->interfaces)
            if (slot == interface) return true;
    return false;
}
void* Type::cast(void* object, Type* const* wanted) const {
    for (const Type* t = this; t; t = t->base) {
        if (t == *wanted) return object;  // a described base always stands first in its class
        // The function expects a pointer to the class that declared the interface. The object's
        // own address will do, even where that class is a base.
        for (auto& [slot, cast] : t->interfaces)
            if (slot == wanted) return cast(object);
    }
    return nullptr;
}
// Actions with and without a number are in separate lists, so one name may stand in both, and the
// arguments decide which is called. The nearest class wins, and true says only that an action was
// found.
bool Type::call(Object& object, std::string_view action) const {
    for (const Type* t = this; t; t = t->base)
        for (auto& [name, function] : t->actions)
            if (name == action) return (object.*function)(), true;
    return false;
}
bool Type::call(Object& object, std::string_view action, int value) const {
    for (const Type* t = this; t; t = t->base)
        for (auto& [name, function] : t->intActions)
            if (name == action) return (object.*function)(value), true;
    return false;
}

// The pointer leads into values and holds only as long as that list doesn't change.
const int32_t* EnumNames::value(std::string_view wanted) const {
    for (auto& [name, value] : values)
        if (name == wanted) return &value;
    return nullptr;
}
// Where several names share a value, the one listed first is given.
std::string_view EnumNames::nameOf(int32_t wanted) const {
    for (auto& [name, value] : values)
        if (value == wanted) return name;
    return {};
}

}  // namespace engine
