/*
 * Decodes tagged bytes straight into a record's memory, led by the type's description. Read sets a
 * Reader on the whole input; fields takes one tag after the other, Order finds the field for it,
 * and field and value store what follows. Whatever has a length in front is read through part(), a
 * Reader with an end of its own, while the outer one has already moved behind it. Damage ends in
 * broken(), which throws and leaves in the record what was stored so far.
 */
#include <cstring>
#include <stdexcept>
#include "engine/core/utf8.h"
#include "persistence/binary/codec.h"
#include "persistence/binary/root.h"

namespace Mirk::Codec {
namespace {
using namespace engine;

// Each part() counts as a level, texts and lists too, so damaged bytes can't drive the recursion
// deeper than this.
constexpr int mostLevels = 64;  // of records inside records; real ones have fewer than ten

class Reader {
public:
    Reader(std::span<const uint8_t> bytes) : start_(bytes.data()), at_(start_), end_(start_ + bytes.size()) {}

    void fields(const Type& type, void* record) {
        for (Order order(type); at_ != end_;) {
            uint32_t t = tag();
            if (auto* f = order.find(t)) field(*f, record);
            else skip(t, order);
        }
    }

private:
    // Fields come with rising numbers, so each is looked for behind the last one.
    struct Order {
        explicit Order(const Type& type) : begin(type.stored.data()), end(begin + type.stored.size()), next(begin) {}
        // A tag that doesn't rise starts the search from the front again, so unordered or repeated
        // fields are found too, only more slowly. The search needs the stored fields sorted by
        // tag.
        const StoredField* find(uint32_t tag) {
            if (tag <= std::exchange(last, tag)) next = begin;
            while (next != end && next->tag < tag) ++next;
            return next != end && next->tag == tag ? next : nullptr;
        }
        bool knows(uint32_t number) const { return std::any_of(begin, end, [&](auto& f) { return f.tag / 8 == number; }); }
        const StoredField *begin, *end, *next;
        uint32_t last = 0;
    };

    // start_ stays that of the whole input, so broken() names a position in all the bytes, not in
    // the part.
    Reader(const Reader& outside, size_t length) : start_(outside.start_), at_(outside.at_), end_(at_ + length), level_(outside.level_ + 1) {
        if (level_ > mostLevels) broken("records inside records without end");
    }
    [[noreturn, gnu::cold, gnu::noinline]] void broken(const char* what) const {
        throw std::runtime_error(std::string("stored bytes are damaged: ") + what + " at byte " + std::to_string(at_ - start_));
    }
    size_t left() const { return size_t(end_ - at_); }

    uint64_t varint() {
        if (at_ != end_) [[likely]] {  // most are short
            uint64_t first = *at_;
            if (first < 128) return ++at_, first;
            // The bytes 172 and 2: 172 & 127 is 44, 2 << 7 is 256, together 300.
            if (left() > 1 && at_[1] < 128) return at_ += 2, (first & 127) | uint64_t(at_[-1]) << 7;
        }
        return longVarint();
    }
    [[gnu::noinline]] uint64_t longVarint() {
        uint64_t v = 0;
        // Ten bytes of seven bits cover all 64; a number that still goes on is damaged.
        for (int shift = 0; shift < 70; shift += 7) {
            if (at_ == end_) broken("cut off");
            uint8_t byte = *at_++;
            v |= uint64_t(byte & 127) << shift;
            if (byte < 128) return v;
        }
        broken("a number without end");
    }
    int32_t number() {  // negative ones are written with 64 bits
        uint64_t v = varint();
        // The upper half must be all zeros or all ones: -1 comes as 64 ones, and its lower 32 are
        // -1 again.
        if (uint64_t high = v >> 32; high && high != 0xFFFFFFFF) broken("a number too large");
        return int32_t(v);
    }
    uint32_t tag() {
        uint64_t t = varint();
        // Below 8 the unsigned subtraction wraps to a huge number, so one comparison refuses field
        // number 0 as well as tags beyond INT32_MAX.
        if (t - 8 > INT32_MAX - 8) broken("no field");
        return uint32_t(t);
    }
    Reader part() {  // what the length in front tells, and not a byte more
        uint64_t length = varint();
        if (length > left()) broken("cut off");
        // Made before at_ moves on, since the part begins where this reader stands.
        Reader inside(*this, length);
        at_ += length;
        return inside;
    }
    size_t count(const ValueType& element) {  // checked before any memory is taken
        uint64_t n = varint();
        // An element takes at least one byte, a float four: with 12 bytes left, no more than 3
        // floats pass.
        if (n > left() / (element.kind == Kind::Float ? 4 : 1)) broken("more elements than bytes");
        return n;
    }
    void pass(size_t bytes) {
        if (bytes > left()) broken("cut off");
        at_ += bytes;
    }
    void skip(uint32_t tag, const Order& order) {
        // A known number with an unexpected kind is damage. An unknown number is passed over by
        // its kind, so bytes with additional fields can still be read.
        if (order.knows(tag / 8)) broken("a field of another kind");
        switch (WireType(tag % 8)) {
        case WireType::Variant: varint(); return;
        case WireType::Fixed64: return pass(8);
        case WireType::Length: return pass(varint());
        case WireType::Fixed32: return pass(4);
        }
        broken("no field");
    }
    void end() const {
        if (at_ != end_) broken("more bytes than were announced");
    }

    void text(std::string& into) {
        Reader inside = part();
        std::string_view s(reinterpret_cast<const char*>(inside.at_), inside.left());
        into.assign(s);
        if (std::any_of(s.begin(), s.end(), [](char c) { return c < 0; })) utf8::repair(into);
    }

    // A record whose class may be a subclass of the declared one: make(type) puts a new one of that class in its place.
    template <class Make>
    void record(const Type& declared, void* r, Make make) {
        const Type* root = rootOf(declared);
        if (!root) return fields(declared, r);
        // The root's own fields and the subclass stand side by side here. A subclass number opens
        // a part with that class's fields, and r then points to what make returned, so root fields
        // behind it go there too.
        for (Order order(*root); at_ != end_;) {
            uint32_t t = tag();
            if (auto* f = order.find(t)) {
                field(*f, r);
                continue;
            }
            auto sub = std::ranges::find(root->subclasses, int(t / 8), &std::pair<int, Type* const*>::first);
            if (sub == root->subclasses.end()) {
                skip(t, order);
                continue;
            }
            if (WireType(t % 8) != WireType::Length) broken("a field of another kind");
            const Type* type = *sub->second;
            // make gives null where the place can't hold an object of that class.
            if (!type || !type->is(declared) || !(r = make(*type))) broken("a record of another class");
            part().fields(*type, r);
        }
    }

    void value(const ValueType& t, void* v) {
        switch (t.kind) {
        case Kind::Bool: *static_cast<bool*>(v) = varint() == 1; break;
        case Kind::Int32: *static_cast<int32_t*>(v) = number(); break;
        case Kind::Int64: *static_cast<uint64_t*>(v) = varint(); break;
        case Kind::Float:
            pass(4);
            std::memcpy(v, at_ - 4, 4);
            break;
        case Kind::Text:
            if (gap()) static_cast<std::string*>(v)->clear();
            else text(*static_cast<std::string*>(v));
            break;
        case Kind::Record: {
            const Type& type = **t.type;
            // Reset first, or a field that is left out of the bytes would keep its old value.
            t.reset(v);
            part().record(type, v, [&](const Type& wanted) { return &wanted == &type ? (t.reset(v), v) : nullptr; });
            break;
        }
        case Kind::List: {
            // For a list of integers, the bytes 3, 2, 5, 7 are a length of 3, a count of 2 and the
            // elements 5 and 7.
            Reader inside = part();
            size_t n = inside.count(*t.element);
            // With renew, the elements are records that are read through fields(), which looks for
            // no subclass.
            if (t.renew) {
                t.renew(v, n);
                const ValueType& shared = *t.element;
                for (size_t i = 0; i < n; ++i) inside.part().fields(**shared.element->type, shared.at(t.at(v, i), 0));
            } else {
                // Down to 0 first, or new elements would be read over what old ones held.
                t.resize(v, 0);
                t.resize(v, n);
                for (size_t i = 0; i < n; ++i) inside.value(*t.element, t.at(v, i));
            }
            inside.end();
            break;
        }
        case Kind::Set: case Kind::Dictionary: {
            Reader inside = part();
            t.resize(v, 0);
            for (size_t n = inside.count(*t.key); n; --n) inside.entry(t, v);
            inside.end();
            break;
        }
        case Kind::Maybe: {
            // Asked before any length is read: part() would take the mark for a length and refuse
            // it as cut off.
            if (t.element->kind == Kind::Text && gap()) return t.resize(v, 0);
            t.resize(v, 1);
            if (t.element->kind != Kind::Record) return value(*t.element, t.at(v, 0));
            auto make = [&](const Type& wanted) {
                if (t.create) t.create(v, wanted);
                else if (&wanted == *t.element->type) t.resize(v, 1);
                else broken("a record of another class");
                return t.at(v, 0);
            };
            part().record(**t.element->type, t.at(v, 0), make);
            break;
        }
        case Kind::Double: case Kind::Reference: case Kind::Asset: broken("a field of a kind that can't be stored");
        }
    }
    // A missing text inside a list stands as the length -1.
    bool gap() {
        static constexpr uint8_t mark[] = {255, 255, 255, 255, 255, 255, 255, 255, 255, 1};
        if (left() < 10 || std::memcmp(at_, mark, 10)) return false;
        at_ += 10;
        return true;
    }
    void entry(const ValueType& t, void* container) {
        std::string text;
        int32_t number;
        void* key = t.key->kind == Kind::Text ? static_cast<void*>(&text) : &number;
        // Checked before value() writes the key, as number has room for 32 bits only.
        if (t.key->kind != Kind::Text && t.key->kind != Kind::Int32) broken("a key that can't be stored");
        value(*t.key, key);
        void* place = t.add(container, key);
        if (t.element) {
            // A dictionary needs the place for its value. For a set the result of add isn't looked
            // at, so a repeated element raises no error here.
            if (!place) broken("a key twice");
            value(*t.element, place);
        }
    }

    void field(const StoredField& f, void* record) {
        void* v = static_cast<char*>(record) + f.offset;
        if (f.kind == Kind::Int32) [[likely]] *static_cast<int32_t*>(v) = number();
        else value(*f.value, v);
    }

    const uint8_t *start_, *at_, *end_;
    int level_ = 0;
};

}  // namespace

// Empty bytes leave the record as it is.
void Read(const Type& type, void* record, std::span<const uint8_t> bytes) { Reader(bytes).fields(type, record); }

}  // namespace Mirk::Codec
