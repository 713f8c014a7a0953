// Ref<T>: a reference to an engine object that reads as absent once the object is destroyed.
// It keeps the adjusted pointer beside slot and generation, so it works through any base,
// also an interface, and with a class that is only declared.
#pragma once
#include <type_traits>
#include "engine/core/object.h"

namespace engine {

[[noreturn, gnu::cold, gnu::noinline]] void throwAbsent(const char* what);

// The half that knows no type: what copies and loaders work on.
class RefBase {
public:
    bool present() const { return slots::alive(handle_); }
    Handle handle() const { return handle_; }
    void set(const Object& object, const void* pointer) {
        pointer_ = pointer;
        handle_ = object.handle();
    }
    void clear() {
        pointer_ = nullptr;
        handle_ = {};
    }
    // The same part of another object of the same class: what a copied tree needs.
    void turnTo(const Object& from, const Object& to) {
        pointer_ = reinterpret_cast<const char*>(&to) +
                   (static_cast<const char*>(pointer_) - reinterpret_cast<const char*>(&from));
        handle_ = to.handle();
    }

protected:
    const void* pointer_ = nullptr;
    Handle handle_;
};

template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) {  // a template's member: T need only be complete where this is called
        if (!object) return;
        pointer_ = object;
        if constexpr (std::is_base_of_v<Object, T>) handle_ = object->handle();
        else handle_ = dynamic_cast<const Object&>(*object).handle();
    }
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) {
        if (U* object = other.get()) {
            pointer_ = static_cast<T*>(object);
            handle_ = other.handle();
        }
    }

    T* get() const { return present() ? target() : nullptr; }
    explicit operator bool() const { return present(); }
    T* operator->() const {
        if (!present()) [[unlikely]] throwAbsent(__PRETTY_FUNCTION__);
        return target();
    }
    T& operator*() const { return *operator->(); }
    // One object, whatever base it is seen through; two absent ones are equal.
    template <class U>
    bool operator==(const Ref<U>& other) const {
        return handle() == other.handle() || (!present() && !other.present());
    }
    bool operator==(const T* object) const { return get() == object; }
    bool operator==(std::nullptr_t) const { return !present(); }

private:
    T* target() const { return static_cast<T*>(const_cast<void*>(pointer_)); }
};

}  // namespace engine
