// Everything that the engine owns and others refer to is an Object: it holds a slot and a generation,
// by which a Ref finds out whether it still exists.
#pragma once
#include <cstdint>

namespace engine {

struct Handle {
    uint32_t slot = 0;  // slot 0 is never used
    uint32_t generation = 0;
    bool operator==(const Handle&) const = default;
};

namespace slots {
inline constinit uint32_t* generations = nullptr;  // one array, indexed by slot
Handle take();
void retire(Handle);
inline bool alive(Handle h) { return h.slot && generations[h.slot] == h.generation; }
}  // namespace slots

class Object {
public:
    Object() : handle_(slots::take()) {}
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() { markDestroyed(); }

    Handle handle() const { return handle_; }
    // From here on every Ref to this object reads as absent, though its memory may go later.
    void markDestroyed() {
        if (handle_.slot) slots::retire(handle_);
        handle_ = {};
    }

private:
    Handle handle_;
};

}  // namespace engine
