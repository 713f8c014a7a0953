// A class is described once: name, base, interfaces, fields, actions. Everything that reads or writes
// objects (templates, copies, stored bytes, JSON, calls by name) walks this plain data.
//
//   void Goblin::describe(Types& types) {                     // a static member function
//       auto d = types.add<Goblin, Enemy, IHit>("Goblin");    // class, base, interfaces
//       FIELD(d, speed);                                      // set in templates
//       STORED(d, 4, health);                                 // also stored, under that number
//       ACTION(d, Shoot);                                     // void Shoot() or void Buy(int), called by name
//   }
//
// Types are registered by explicit calls, bases first; nothing happens in static constructors.
#pragma once
#include <bit>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>
#include "engine/core/ref.h"
#include "engine/core/resource.h"

namespace engine {

struct Type;
template <class T> inline constinit Type* typeSlot = nullptr;  // filled by registration

// Names of an enumeration's values, for templates and for people.
struct EnumNames {
    std::string_view name;
    std::vector<std::pair<std::string_view, int32_t>> values;
    const int32_t* value(std::string_view name) const;      // null: no such name
    std::string_view nameOf(int32_t value) const;           // empty: no such value
};
template <class E> inline constinit EnumNames* enumSlot = nullptr;

enum class Kind : uint8_t { Bool, Int32, Int64, Float, Double, Text, Record, Reference, Asset, List, Set, Dictionary, Maybe };

// How one C++ type of field is handled. One constant for each field type, not for each field.
struct ValueType {
    Kind kind;
    uint32_t size = 0;
    Type* const* type = nullptr;          // Record, Reference: the class
    EnumNames* const* names = nullptr;    // Int32: an enumeration
    const ValueType* element = nullptr;   // List, Maybe, Dictionary
    size_t (*count)(const void*) = nullptr;  // Maybe: 0 or 1
    void* (*at)(void*, size_t) = nullptr;
    void (*resize)(void*, size_t) = nullptr;                      // Set, Dictionary: only to 0
    const ValueType* key = nullptr;                               // Set, Dictionary
    const void* (*keyAt)(const void*, size_t) = nullptr;
    void* (*add)(void*, const void* key) = nullptr;               // the place of its value; null: the key is there already
    void (*reset)(void*) = nullptr;                               // Record: as a new one
    void (*renew)(void*, size_t count) = nullptr;                 // List of shared records: that many new ones, close together
    const std::type_info& (*dynamicType)(const void*) = nullptr;  // Maybe that owns a polymorphic record
    void (*create)(void*, const Type&) = nullptr;
    bool (*load)(void*, std::string_view path) = nullptr;         // Asset
};
template <class T> constexpr ValueType describeValue();
template <class T> inline constexpr ValueType valueType = describeValue<T>();

struct Field {
    std::string_view name;
    const ValueType* value;
    uint32_t offset;
    std::string_view oldName = {};  // under which JSON texts may still have it
};
// How a value is written in the stored format, so that readers can pass over what they don't know.
enum class WireType : uint8_t { Variant = 0, Fixed64 = 1, Length = 2, Fixed32 = 5 };
// A field of the stored format. All that its reader and writer need lies close together.
struct StoredField {
    const ValueType* value;
    uint32_t offset;
    uint32_t tag;                                       // what stands before the value: its number * 8 + wire type
    int32_t (*computed)(const void* record) = nullptr;  // stored in place of the member's own value
    float usual = 0;                                    // a float with this value isn't stored
    Kind kind = value->kind;                            // here too: one look less
};
using Action = void (Object::*)();
using IntAction = void (Object::*)(int);

struct Type {
    std::string_view name;
    const std::type_info* info = nullptr;
    const Type* base = nullptr;
    std::vector<Field> fields = {};  // with those of the base, base first
    std::vector<StoredField> stored = {};  // only those that the class itself declares
    std::vector<std::pair<std::string_view, Action>> actions = {};
    std::vector<std::pair<std::string_view, IntAction>> intActions = {};
    std::vector<std::pair<Type* const*, void* (*)(void*)>> interfaces = {};
    std::vector<std::pair<int, Type* const*>> subclasses = {};  // of a stored record, with their field numbers
    uint32_t hooks = 0;              // which engine hooks the class overrides
    void* (*create)() = nullptr;     // null: abstract
    void (*destroy)(void*) = nullptr;
    void (*fromText)(void* record, std::string) = nullptr;  // a record that is made from one text, such as the key of a message

    const Field* field(std::string_view name) const;
    bool is(const Type& other) const;  // that class or derived from it
    template <class I>
    bool implements() const { return implements(&typeSlot<I>); }
    bool implements(Type* const* interface) const;
    // The object seen as the wanted class or interface; null when it is neither.
    void* cast(void* object, Type* const* wanted) const;
    // Calls the action of that name, own class first; false when there is none.
    bool call(Object& object, std::string_view action) const;
    bool call(Object& object, std::string_view action, int value) const;
};

// All that doesn't depend on the class is compiled once, in type.cpp: this keeps hundreds of descriptions cheap.
class AnyDescription {
protected:
    explicit AnyDescription(Type& type) : type_(type) {}
    void addBase(const Type*, ptrdiff_t offset);
    void addField(std::string_view name, const ValueType*, ptrdiff_t offset, int number);
    void addAction(std::string_view name, Action);
    void addAction(std::string_view name, IntAction);
    void addInterface(Type* const*, void* (*)(void*));
    void addSubclass(int number, Type* const*);
    Type& type_;
};

template <class T>
class Description : AnyDescription {
public:
    using Class = T;
    explicit Description(Type& type) : AnyDescription(type) {}
    template <class B>
    Description& base() {
        auto* probe = reinterpret_cast<T*>(4096);
        addBase(typeSlot<B>, reinterpret_cast<char*>(static_cast<B*>(probe)) - reinterpret_cast<char*>(probe));
        return *this;
    }
    template <class I>
    Description& implements() {
        addInterface(&typeSlot<I>, [](void* o) -> void* { return static_cast<I*>(static_cast<T*>(o)); });
        return *this;
    }
    template <class C, class M>
    Description& field(std::string_view name, M C::*member, int number = 0) {
        addField(name, &valueType<M>, std::bit_cast<ptrdiff_t>(static_cast<M T::*>(member)), number);
        return *this;
    }
    // A value inside a member record, written as if it were the class's own.
    template <class C, class R, class M>
    Description& field(std::string_view name, R C::*record, M R::*member) {
        addField(name, &valueType<M>, std::bit_cast<ptrdiff_t>(static_cast<R T::*>(record)) + std::bit_cast<ptrdiff_t>(member), 0);
        return *this;
    }
    // A value without a member of its own, as those of a matrix.
    template <class M>
    Description& fieldAt(std::string_view name, ptrdiff_t offset, int number) {
        addField(name, &valueType<M>, offset, number);
        return *this;
    }
    // The last field is stored as what this function says.
    template <int32_t (T::*F)() const>
    Description& computed() {
        type_.stored.back().computed = [](const void* record) { return (static_cast<const T*>(record)->*F)(); };
        return *this;
    }
    // The last field, a float, is stored unless it holds this value; otherwise, unless it is 0.
    Description& usual(float value) {
        type_.stored.back().usual = value;
        return *this;
    }
    // The last field had another name once.
    Description& renamed(std::string_view old) {
        type_.fields.back().oldName = old;
        return *this;
    }
    template <class S>
    Description& subclass(int number) {
        addSubclass(number, &typeSlot<S>);
        return *this;
    }
    template <class C>
    Description& action(std::string_view name, void (C::*f)()) {
        addAction(name, static_cast<Action>(f));
        return *this;
    }
    template <class C>
    Description& action(std::string_view name, void (C::*f)(int)) {
        addAction(name, static_cast<IntAction>(f));
        return *this;
    }
};

// The list of all types. Each class has  static void describe(Types&);  and one file of its layer calls them in order.
class Types {
public:
    template <class T, class Base = void, class... Interfaces>
    Description<T> add(std::string_view name) {
        void* (*create)() = nullptr;
        void (*destroy)(void*) = nullptr;
        if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
            create = []() -> void* { return new T(); };  // plain values begin as 0
            destroy = [](void* o) { delete static_cast<T*>(o); };
        }
        Type& type = enter(name, typeid(T), create, destroy);
        typeSlot<T> = &type;
        if constexpr (requires { T::template hooksOf<T>(); }) type.hooks = T::template hooksOf<T>();
        if constexpr (std::is_convertible_v<std::string, T>)
            type.fromText = [](void* record, std::string text) { *static_cast<T*>(record) = T(std::move(text)); };
        Description<T> description(type);
        if constexpr (!std::is_void_v<Base>) description.template base<Base>();
        (description.template implements<Interfaces>(), ...);
        return description;
    }
    // An interface that objects are looked up by: it has a name and nothing else.
    template <class I>
    void interface(std::string_view name) {
        typeSlot<I> = &enter(name, typeid(I), nullptr, nullptr);
    }
    template <class E>
    void enumeration(std::string_view name, std::initializer_list<std::pair<std::string_view, E>> values) {
        auto* names = new EnumNames{name, {}};
        for (auto& [valueName, value] : values) names->values.emplace_back(valueName, int32_t(value));
        enumSlot<E> = names;
    }

private:
    static Type& enter(std::string_view name, const std::type_info&, void* (*create)(), void (*destroy)(void*));
};

const Type* findType(std::string_view name);      // null: not registered
const Type& typeOf(const std::type_info&);        // throws when not registered
std::string nameOf(const std::type_info&);        // for people: as registered, else as the compiler has it
const std::vector<const Type*>& allTypes();       // in the order of registration
std::vector<const Type*> typesThatImplement(Type* const* interface);
template <class I>
std::vector<const Type*> typesThatImplement() { return typesThatImplement(&typeSlot<I>); }

// Containers of higher layers say here themselves how they are handled:  static constexpr ValueType value();
template <class T> struct Described {};

template <class T> struct ElementOf { static constexpr char kind = 0; };
template <class E> struct ElementOf<std::vector<E>> { using type = E; static constexpr char kind = 'l'; };
template <class E> struct ElementOf<std::optional<E>> { using type = E; static constexpr char kind = 'o'; };
template <class E> struct ElementOf<std::shared_ptr<E>> { using type = E; static constexpr char kind = 'p'; };
template <class E> struct ElementOf<Ref<E>> { using type = E; static constexpr char kind = 'r'; };
template <class E> struct ElementOf<Asset<E>> { using type = E; static constexpr char kind = 'a'; };

template <class T>
constexpr ValueType describeValue() {
    constexpr char kind = ElementOf<T>::kind;
    if constexpr (requires { Described<T>::value(); }) return Described<T>::value();
    else if constexpr (std::is_same_v<T, bool>) return {.kind = Kind::Bool, .size = sizeof(T)};
    else if constexpr (std::is_enum_v<T>) {
        static_assert(sizeof(T) == 4, "a described enumeration is an int");
        return {.kind = Kind::Int32, .size = 4, .names = &enumSlot<T>};
    } else if constexpr (std::is_same_v<T, int32_t> || std::is_same_v<T, uint32_t>) return {.kind = Kind::Int32, .size = 4};
    else if constexpr (std::is_same_v<T, int64_t> || std::is_same_v<T, uint64_t>) return {.kind = Kind::Int64, .size = 8};
    else if constexpr (std::is_same_v<T, float>) return {.kind = Kind::Float, .size = 4};
    else if constexpr (std::is_same_v<T, double>) return {.kind = Kind::Double, .size = 8};
    else if constexpr (std::is_same_v<T, std::string>) return {.kind = Kind::Text, .size = sizeof(T)};
    else if constexpr (kind == 'r') {
        return {.kind = Kind::Reference, .size = sizeof(T), .type = &typeSlot<typename ElementOf<T>::type>};
    } else if constexpr (kind == 'a') {
        using E = typename ElementOf<T>::type;
        return {.kind = Kind::Asset, .size = sizeof(T), .load = [](void* field, std::string_view path) {
                    auto& asset = *static_cast<T*>(field);
                    asset = Resources::load<E>(path);
                    return bool(asset);
                }};
    } else if constexpr (kind == 'l') {
        using E = typename ElementOf<T>::type;
        static_assert(!std::is_same_v<E, bool>, "a vector<bool> has no elements to point to");
        ValueType t{.kind = Kind::List, .size = sizeof(T), .element = &valueType<E>,
                    .count = [](const void* l) { return static_cast<const T*>(l)->size(); },
                    .at = [](void* l, size_t i) -> void* { return &(*static_cast<T*>(l))[i]; },
                    .resize = [](void* l, size_t n) { static_cast<T*>(l)->resize(n); }};
        if constexpr (ElementOf<E>::kind == 'p')
            if constexpr (!std::is_polymorphic_v<typename E::element_type>) t.renew = [](void* l, size_t n) {
                auto all = std::make_shared<typename E::element_type[]>(n);  // lives as long as any of them
                auto& list = *static_cast<T*>(l);
                list.clear();
                list.reserve(n);
                for (size_t i = 0; i < n; ++i) list.emplace_back(all, &all[i]);
            };
        return t;
    } else if constexpr (kind == 'o') {
        using E = typename ElementOf<T>::type;
        return {.kind = Kind::Maybe, .size = sizeof(T), .element = &valueType<E>,
                .count = [](const void* l) -> size_t { return static_cast<const T*>(l)->has_value(); },
                .at = [](void* l, size_t) -> void* { return &**static_cast<T*>(l); },
                .resize = [](void* l, size_t n) { if (n) static_cast<T*>(l)->emplace(); else static_cast<T*>(l)->reset(); }};
    } else if constexpr (kind == 'p') {
        using E = typename ElementOf<T>::type;
        ValueType t{.kind = Kind::Maybe, .size = sizeof(T), .element = &valueType<E>,
                    .count = [](const void* l) -> size_t { return *static_cast<const T*>(l) != nullptr; },
                    .at = [](void* l, size_t) -> void* { return static_cast<T*>(l)->get(); },
                    .resize = [](void* l, size_t n) { if (n) *static_cast<T*>(l) = std::make_shared<E>(); else static_cast<T*>(l)->reset(); }};
        if constexpr (std::is_polymorphic_v<E>) {
            t.dynamicType = [](const void* l) -> const std::type_info& { const E& e = **static_cast<const T*>(l); return typeid(e); };
            t.create = [](void* l, const Type& type) { static_cast<T*>(l)->reset(static_cast<E*>(type.create())); };
        }
        return t;
    } else {
        static_assert(std::is_class_v<T>, "this kind of field can't be described: use bool, int32_t, int64_t, float, double, an enumeration, text, Ref, Asset, a record, or a list of them");
        ValueType t{.kind = Kind::Record, .size = sizeof(T), .type = &typeSlot<T>};
        if constexpr (std::is_default_constructible_v<T> && std::is_move_assignable_v<T>) t.reset = [](void* r) { *static_cast<T*>(r) = T{}; };
        return t;
    }
}

#define FIELD(d, name) (d).field(#name, &std::remove_reference_t<decltype(d)>::Class::name)
#define STORED(d, number, name) (d).field(#name, &std::remove_reference_t<decltype(d)>::Class::name, number)
#define ACTION(d, name) (d).action(#name, &std::remove_reference_t<decltype(d)>::Class::name)

}  // namespace engine
