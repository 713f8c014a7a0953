/*
 * Carries values between C++ memory and JSON text, led by descriptions of types: a Type lists
 * fields with names and offsets, a ValueType says what lies at an address and how to reach its
 * parts. Writing goes down through value and record and counts the depth; Reading does the same
 * along the tokens of one JsonReader, which its methods move on in turn. ToJson and ToObject are
 * the ways in. Importers have to be registered before the reading, and go before the built-in
 * conversion of single values.
 */
#include "persistence/json/jsonmapper.h"
#include <algorithm>
#include <charconv>
#include <map>
#include "engine/core/math.h"

namespace Mirk::JsonMapper {
namespace {
using namespace engine;

constexpr int mostLevels = 10;  // of what is written

// ---- writing

class Writing {
public:
    explicit Writing(JsonWriter& out) : out_(out) {}

    void value(const ValueType& t, const void* v, int depth) {
        // Depths 0 to 10 are written and a value at 11 becomes null, which also ends a chain of
        // records that leads back to itself. Fields and elements are one level deeper than what
        // holds them; a Maybe adds no level.
        if (depth > mostLevels) return out_.WriteNull();
        auto inner = [&](size_t i) { return t.at(const_cast<void*>(v), i); };
        switch (t.kind) {
        case Kind::Bool: out_.Write(*static_cast<const bool*>(v)); break;
        case Kind::Int32: out_.Write(*static_cast<const int32_t*>(v)); break;
        case Kind::Int64: out_.Write(*static_cast<const int64_t*>(v)); break;
        case Kind::Float: out_.Write(*static_cast<const float*>(v)); break;
        case Kind::Double: out_.Write(*static_cast<const double*>(v)); break;
        case Kind::Text: out_.Write(*static_cast<const std::string*>(v)); break;
        case Kind::Record: record(**t.type, v, depth); break;
        case Kind::Maybe:
            // With dynamicType the object's actual type is written, so the fields that a derived
            // type adds aren't lost.
            if (!t.count(v)) out_.WriteNull();
            else if (t.dynamicType) record(typeOf(t.dynamicType(v)), inner(0), depth);
            else value(*t.element, inner(0), depth);
            break;
        case Kind::List: case Kind::Set:
            out_.WriteArrayStart();
            for (size_t i = 0, n = t.count(v); i < n; ++i)
                if (t.element) value(*t.element, inner(i), depth + 1);
                else value(*t.key, t.keyAt(v, i), depth + 1);
            out_.WriteArrayEnd();
            break;
        case Kind::Dictionary:
            out_.WriteObjectStart();
            for (size_t i = 0, n = t.count(v); i < n; ++i) {
                const void* key = t.keyAt(v, i);
                // Names in JSON are text, so a key 7 is written as "7"; dictionary() turns it back
                // into a number.
                out_.WritePropertyName(t.key->kind == Kind::Text ? *static_cast<const std::string*>(key) : toText(*static_cast<const int32_t*>(key)));
                value(*t.element, inner(i), depth + 1);
            }
            out_.WriteObjectEnd();
            break;
        case Kind::Reference: case Kind::Asset: out_.WriteNull(); break;
        }
    }

    void record(const Type& type, const void* r, int depth) {
        out_.WriteObjectStart();
        // The fields of the base stand first in the list but are written last: with 2 inherited
        // ones among 5, the order is 2, 3, 4, 0, 1. The search in Reading::record wraps around and
        // so follows this order too.
        size_t inherited = type.base ? type.base->fields.size() : 0;
        members(type, inherited, type.fields.size(), r, depth + 1);
        members(type, 0, inherited, r, depth + 1);
        out_.WriteObjectEnd();
    }

private:
    void members(const Type& type, size_t from, size_t to, const void* r, int depth) {
        for (size_t i = from; i < to; ++i) {
            out_.WritePropertyName(type.fields[i].name);
            value(*type.fields[i].value, static_cast<const char*>(r) + type.fields[i].offset, depth);
        }
    }

    JsonWriter& out_;
};

// ---- reading

auto& importers() {
    // The key holds the address of the ValueType, so an importer counts for that very description
    // and not for an equal one elsewhere.
    static std::map<std::pair<JsonToken, const ValueType*>, Importer> all;
    return all;
}

class Reading {
public:
    explicit Reading(JsonReader& in) : in_(in) {}

    // False for a null and for the end of an array or object, as well as for the end of the text.
    // ToObject then returns false and leaves its target as it was.
    bool next() {
        if (!in_.Read()) return false;
        JsonToken token = in_.Token();
        return token != JsonToken::Null && token != JsonToken::ArrayEnd && token != JsonToken::ObjectEnd;
    }
    // Nothing is reset here, so members that the text doesn't name keep what the target held; a
    // record further down is reset in value() first.
    void whole(const Type& type, void* into) {
        if (in_.Token() != JsonToken::ObjectStart) throw JsonException("An object was expected for " + std::string(type.name));
        record(type, into);
    }
    void whole(const ValueType& t, void* into) {
        if (t.kind == Kind::Record && in_.Token() != JsonToken::String) whole(**t.type, into);
        else value(t, into);
    }

private:
    // Each of them stands on its value's first token and ends on the last one.
    void record(const Type& type, void* r) {
        size_t next = 0, count = type.fields.size();  // members mostly come in order
        while (in_.Read(), in_.Token() != JsonToken::ObjectEnd) {
            const Field* found = nullptr;
            // The search goes on where the last one ended. With fields a, b, c and a text in that
            // order each is found at the first try. An unknown name costs a full round and leaves
            // next where it was, so the member after it is found quickly again.
            for (size_t tries = count; tries && !found; --tries) {
                const Field& f = type.fields[next];
                if (f.name == in_.Text()) found = &f;
                next = next + 1 == count ? 0 : next + 1;
            }
            // Only a name that no field has now is looked up among the old ones. An empty one is
            // kept out, because it would match a field whose oldName is empty.
            if (!found && !in_.Text().empty())
                if (auto old = std::ranges::find(type.fields, in_.Text(), &Field::oldName); old != type.fields.end()) found = &*old;
            in_.Read();
            if (found) value(*found->value, static_cast<char*>(r) + found->offset);
            else in_.Skip();
        }
    }

    void value(const ValueType& t, void* v) {
        JsonToken token = in_.Token();
        if (t.kind == Kind::Maybe) {
            t.resize(v, token == JsonToken::Null ? 0 : 1);
            if (token != JsonToken::Null) value(*t.element, t.at(v, 0));
            return;
        }
        switch (token) {
        case JsonToken::ArrayStart: return array(t, v);
        case JsonToken::ObjectStart:
            if (t.kind == Kind::Dictionary) return dictionary(t, v);
            // An object or array for a value of another kind is passed over without an error,
            // while a single value or a null that doesn't fit throws.
            if (t.kind != Kind::Record) return in_.Skip();
            t.reset(v);
            return record(**t.type, v);
        case JsonToken::Null:
            if (t.kind == Kind::Text || t.kind == Kind::List || t.kind == Kind::Set || t.kind == Kind::Dictionary) return clear(t, v);
            if (t.kind == Kind::Record) return t.reset(v);
            throw JsonException("Can't assign null to an instance of type " + nameOf(t));
        default: scalar(t, v);
        }
    }
    static void clear(const ValueType& t, void* v) {
        if (t.kind == Kind::Text) static_cast<std::string*>(v)->clear();
        else t.resize(v, 0);
    }

    void array(const ValueType& t, void* v) {
        if (t.kind != Kind::List && t.kind != Kind::Set) return in_.Skip();
        t.resize(v, 0);
        for (size_t n = 0; in_.Read(), in_.Token() != JsonToken::ArrayEnd; ++n) {
            if (t.kind == Kind::List) {
                // The list grows before the address is taken, as growing may move its elements.
                t.resize(v, n + 1);
                value(*t.element, t.at(v, n));
            } else {
                // An item of a set is read into a local value and then added, for its place
                // depends on what it is. One that comes twice is no error here, unlike a key in a
                // dictionary.
                std::string text;
                int32_t number;
                void* item = t.key->kind == Kind::Text ? static_cast<void*>(&text) : &number;
                value(*t.key, item);
                t.add(v, item);
            }
        }
    }
    void dictionary(const ValueType& t, void* v) {
        t.resize(v, 0);
        while (in_.Read(), in_.Token() != JsonToken::ObjectEnd) {
            std::string name(in_.Text());
            int32_t number;
            if (t.key->kind != Kind::Text && !parse(name, number)) throw JsonException("Not a number: " + name);
            // Keys are compared after the conversion, so "7" and "+7" are the same int32 key, and
            // the second one throws.
            void* place = t.add(v, t.key->kind == Kind::Text ? static_cast<const void*>(&name) : &number);
            if (!place) throw JsonException("Twice in one dictionary: " + name);
            in_.Read();
            value(*t.element, place);
        }
    }

    template <class N>
    static bool parse(std::string_view text, N& number) {
        // from_chars takes no plus sign. The text has to be used up to its end: "12" is a number,
        // "12a" and an empty text aren't, nor is one too large for N.
        if (text.starts_with('+')) text.remove_prefix(1);
        auto result = std::from_chars(text.data(), text.data() + text.size(), number);
        return result.ec == std::errc() && result.ptr == text.data() + text.size();
    }
    void scalar(const ValueType& t, void* v) {
        JsonToken token = in_.Token();
        if (auto own = importers().find({token, &t}); own != importers().end()) return own->second(in_, v);
        bool whole = token == JsonToken::Int || token == JsonToken::Long, text = token == JsonToken::String;
        double number = whole ? double(in_.Integer()) : in_.Number();
        bool fits = false;
        switch (t.kind) {
        case Kind::Bool:
            fits = token == JsonToken::Boolean || text;
            *static_cast<bool*>(v) = text ? in_.Text() == "1" : in_.Boolean();
            break;
        case Kind::Int32:
            // A Long isn't cut down to fit: 3000000000 for an int32 throws, as does 2.5. A text is
            // taken if parse() accepts it. The target may be written before fits is checked, so
            // nothing may rely on its value after a throw.
            fits = token == JsonToken::Int || (text && parse(in_.Text(), *static_cast<int32_t*>(v)));
            if (!text) *static_cast<int32_t*>(v) = int32_t(in_.Integer());
            break;
        case Kind::Int64:
            fits = whole;
            *static_cast<int64_t*>(v) = in_.Integer();
            break;
        case Kind::Float:
            fits = whole || token == JsonToken::Double || (text && parse(in_.Text(), *static_cast<float*>(v)));
            if (!text) *static_cast<float*>(v) = float(number);
            break;
        case Kind::Double:
            fits = whole || token == JsonToken::Double || (text && parse(in_.Text(), *static_cast<double*>(v)));
            if (!text) *static_cast<double*>(v) = number;
            break;
        case Kind::Text:
            fits = text || token == JsonToken::Int;
            *static_cast<std::string*>(v) = text ? std::string(in_.Text()) : toText(in_.Integer());
            break;
        case Kind::Record:
            fits = text && (*t.type)->fromText;
            if (fits) (*t.type)->fromText(v, std::string(in_.Text()));
            break;
        default: break;
        }
        if (!fits) throw JsonException("Can't assign " + valueText() + " to type " + nameOf(t));
    }
    std::string valueText() const {
        switch (in_.Token()) {
        case JsonToken::String: return "value '" + std::string(in_.Text()) + "' (text)";
        case JsonToken::Boolean: return in_.Boolean() ? "value 'True' (flag)" : "value 'False' (flag)";
        case JsonToken::Double: return "value '" + toText(in_.Number()) + "' (number)";
        default: return "value '" + toText(in_.Integer()) + "' (whole number)";
        }
    }
    static std::string nameOf(const ValueType& t) {
        // The order must be that of Kind, whose value is the index.
        static constexpr const char* names[] = {"bool", "int32", "int64", "float", "double", "text", "record", "reference", "asset", "list", "set", "dictionary", "optional"};
        return t.type && *t.type ? std::string((*t.type)->name) : names[int(t.kind)];
    }

    JsonReader& in_;
};

}  // namespace

// A second importer for the same pair takes the place of the first.
void RegisterImporter(JsonToken from, const ValueType& to, Importer importer) { importers()[{from, &to}] = std::move(importer); }
void UnregisterImporters() { importers().clear(); }

void ToJson(const ValueType& type, const void* value, JsonWriter& writer) { Writing(writer).value(type, value, 0); }
void ToJson(const Type& type, const void* record, JsonWriter& writer) { Writing(writer).record(type, record, 0); }

static bool read(JsonReader& reader, const auto& type, void* into) {
    Reading reading(reader);
    if (!reading.next()) return false;
    reading.whole(type, into);
    return true;
}
bool ToObject(JsonReader& reader, const ValueType& type, void* into) { return read(reader, type, into); }
bool ToObject(JsonReader& reader, const Type& type, void* into) { return read(reader, type, into); }

}  // namespace Mirk::JsonMapper
