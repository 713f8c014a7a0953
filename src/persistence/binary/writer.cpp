/*
 * Turns a record into tagged bytes by walking the field list of its type. Plain numbers go
 * straight into the buffer. Everything else passes through value, which calls itself for nested
 * lists, dictionaries and records and puts a byte length before each of these. All methods append
 * at the shared position at_, and any of them may move the buffer to a larger block. So room has
 * to be asked for before put writes, and pointers into the buffer don't outlive such a call.
 */
#include <cstring>
#include <stdexcept>
#include "persistence/binary/codec.h"
#include "persistence/binary/root.h"

namespace Mirk::Codec {
namespace {
using namespace engine;

class Writer {
public:
    Writer() { grow(16000); }
    std::vector<uint8_t> take() const { return {buffer_.get(), at_}; }

    // The fields that the class declares itself. Nearly all are numbers: they are written here, at once.
    void fields(const Type& type, const void* record) {
        // A number takes at most 10 bytes, which leaves 6 for the tag. One check for all fields
        // together spares the loop a check for each.
        constexpr size_t longest = 16;  // a number with its tag
        size_t left = type.stored.size();
        room(left * longest);
        uint8_t* p = at_;
        for (auto& f : type.stored) {
            --left;
            const void* v = static_cast<const char*>(record) + f.offset;
            uint64_t number;
            if (f.kind == Kind::Int32) [[likely]] {
                number = wide(f.computed ? f.computed(record) : *static_cast<const int32_t*>(v));
            } else if (f.kind == Kind::Bool) {
                number = *static_cast<const bool*>(v);
            } else if (f.kind == Kind::Int64) {
                number = *static_cast<const uint64_t*>(v);
            } else {
                if (absent(f, v)) continue;
                // While the loop runs, the position lives in p and at_ is behind. It is brought up
                // to date before value appends, and p is read again afterwards, since the buffer
                // may have moved. The room for the remaining fields is asked for anew because
                // value may have used it up.
                at_ = put(p, f.tag);
                value(*f.value, v);
                room(left * longest);
                p = at_;
                continue;
            }
            // A zero or false field leaves no trace, not even its tag. Inside lists value writes
            // zeros too, so that the count stays right.
            if (number) p = put(put(p, f.tag), number);
        }
        at_ = p;
    }

private:
    size_t size() const { return size_t(at_ - buffer_.get()); }
    void room(size_t bytes) {
        if (size_t(end_ - at_) < bytes) [[unlikely]] grow(bytes);
    }
    [[gnu::noinline]] void grow(size_t bytes) {
        // The bytes asked for always fit behind the used ones: with 16000 used and 10 wanted, the
        // new block has 32010. On the first call at_ is null and nothing is copied.
        size_t used = at_ ? size() : 0, capacity = used * 2 + bytes;
        auto larger = std::make_unique_for_overwrite<uint8_t[]>(capacity);
        if (used) std::memcpy(larger.get(), buffer_.get(), used);
        buffer_ = std::move(larger);
        at_ = buffer_.get() + used;
        end_ = buffer_.get() + capacity;
    }
    static uint64_t wide(int32_t v) { return uint64_t(int64_t(v)); }  // so a negative number takes 10 bytes
    static uint8_t* put(uint8_t* p, uint64_t v) {
        if (v < 128) [[likely]] return *p = uint8_t(v), p + 1;
        // Seven bits go into each byte, the lowest first, and the top bit says that more follow.
        // 300 becomes 172 and 2: 300 | 128 cut to a byte, then 300 >> 7.
        if (v < 128 * 128) [[likely]] return p[0] = uint8_t(v | 128), p[1] = uint8_t(v >> 7), p + 2;
        for (; v > 127; v >>= 7) *p++ = uint8_t(v | 128);
        *p++ = uint8_t(v);
        return p;
    }
    void varint(uint64_t v) {
        room(10);
        at_ = put(at_, v);
    }
    // Only a float at its usual value and an empty Maybe are left out. An empty text or list that
    // isn't a Maybe is still written, with its tag.
    static bool absent(const StoredField& f, const void* v) {
        return f.kind == Kind::Float ? *static_cast<const float*>(v) == f.usual : f.kind == Kind::Maybe && !f.value->count(v);
    }
    void bytes(const void* data, size_t length) {
        room(length);
        std::memcpy(at_, data, length);
        at_ += length;
    }
    void text(const std::string& s) {
        varint(s.size());
        bytes(s.data(), s.size());
    }
    // Puts the length in front of what `write` writes: one byte is kept free for it, more are put in when it needs them.
    void sized(auto write) {
        room(1);
        *at_++ = 0;
        // An offset, not a pointer, because write may move the buffer. A length of 300 needs two
        // bytes: more is 1, the content moves up by one, and the length begins in the byte kept
        // free.
        size_t start = size();
        write();
        size_t length = size() - start, more = 0;
        for (size_t rest = length; rest > 127; rest >>= 7) ++more;
        if (more) {
            room(more);
            std::memmove(buffer_.get() + start + more, buffer_.get() + start, length);
            at_ += more;
        }
        put(buffer_.get() + start - 1, length);
    }

    void record(const Type& type, const void* r) {
        const Type* root = rootOf(type);
        if (!root) return fields(type, r);
        if (&type != root) part(*root, type, r);
        fields(*root, r);
    }
    // The subclass's own fields come first: they tell the reader which class to make.
    void part(const Type& root, const Type& type, const void* r) {
        // The first listed subclass that the type belongs to is taken, and empty slots are passed
        // over. Field number 3 gives the tag 3 * 8 + 2 = 26.
        for (auto& [number, slot] : root.subclasses) {
            const Type* subclass = *slot;
            if (!subclass || !type.is(*subclass)) continue;
            varint(uint64_t(number) * 8 + uint64_t(WireType::Length));
            return sized([&] { fields(*subclass, r); });
        }
        throw std::runtime_error("Unexpected Type: Parent: " + std::string(root.name) + ", Child: " + std::string(type.name));
    }
    // The class of what is there may be a subclass of the declared one.
    static const Type& typeIn(const ValueType& t, const void* holder) {
        const Type& declared = **t.element->type;
        return t.dynamicType && rootOf(declared) ? typeOf(t.dynamicType(holder)) : declared;
    }

    // Shared records fill most of a profile: they take no turns.
    void element(const ValueType& t, const void* v) {
        // The short way skips record and with it the search for a root, so no subclass part is
        // written here. Gaps and elements with a dynamic type take the long way through value.
        if (t.kind != Kind::Maybe || t.dynamicType || t.element->kind != Kind::Record || !t.count(v)) return value(t, v);
        sized([&] { fields(**t.element->type, t.at(const_cast<void*>(v), 0)); });
    }
    void value(const ValueType& t, const void* v) {
        auto inner = [&](size_t i) { return t.at(const_cast<void*>(v), i); };
        switch (t.kind) {
        case Kind::Bool: varint(*static_cast<const bool*>(v)); break;
        case Kind::Int32: varint(wide(*static_cast<const int32_t*>(v))); break;
        case Kind::Int64: varint(*static_cast<const uint64_t*>(v)); break;
        case Kind::Float: bytes(v, 4); break;
        case Kind::Text: text(*static_cast<const std::string*>(v)); break;
        case Kind::Record: sized([&] { record(**t.type, v); }); break;
        case Kind::List:
            sized([&] {
                // The count stands inside the length: the numbers 1, 2, 3 become 4, 3, 1, 2, 3.
                size_t count = t.count(v);
                varint(count);
                for (size_t i = 0; i < count; ++i) element(*t.element, inner(i));
            });
            break;
        case Kind::Set: case Kind::Dictionary:
            sized([&] {
                size_t count = t.count(v);
                varint(count);
                for (size_t i = 0; i < count; ++i) {
                    value(*t.key, t.keyAt(v, i));
                    if (t.element) value(*t.element, inner(i));
                }
            });
            break;
        case Kind::Maybe:
            // A missing text can't be written as 0, which is the length of an empty one, so it
            // gets the number with all 64 bits set.
            if (!t.count(v)) varint(t.element->kind == Kind::Text ? ~uint64_t(0) : 0);  // a gap in a list
            else if (t.element->kind == Kind::Record) sized([&] { record(typeIn(t, v), inner(0)); });
            else value(*t.element, inner(0));
            break;
        case Kind::Double: case Kind::Reference: case Kind::Asset: throw std::logic_error("a field of this kind can't be stored");
        }
    }

    // at_ is the next free byte and end_ the end of the block. Both point into buffer_ and are
    // renewed with it.
    std::unique_ptr<uint8_t[]> buffer_;
    uint8_t *at_ = nullptr, *end_ = nullptr;
};

}  // namespace

// Climbs from the type itself through its bases and stops at the nearest class that lists
// subclasses.
const Type* rootOf(const Type& type) {
    for (const Type* t = &type; t; t = t->base)
        if (!t->subclasses.empty()) return t;
    return nullptr;
}

// The outermost record gets neither a length nor a subclass part: only the fields that the given
// type declares itself are written.
std::vector<uint8_t> Write(const Type& type, const void* record) {
    Writer writer;
    writer.fields(type, record);
    return writer.take();
}

}  // namespace Mirk::Codec
