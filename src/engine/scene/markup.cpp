/*
 * Reads XML into described records and reports errors with file and line. The constructor parses
 * the text; fill then goes through a node, giving attributes to fillAttribute and child elements
 * to fillElement, which calls fill again for nested records. Single values end in read, which
 * picks the way of writing by the kind of the value. Names and values are passed along as pointers
 * into the parsed text, since fail works out the line from such a pointer.
 */
#include "engine/scene/markup.h"
#include <algorithm>
#include <charconv>
#include <stdexcept>
#include "engine/core/math.h"
#include "engine/core/palette.h"

namespace engine {
namespace {
bool blank(char c) { return c == ' ' || c == '\n' || c == '\t' || c == '\r'; }
std::string_view trimmed(std::string_view s) {
    while (!s.empty() && blank(s.front())) s.remove_prefix(1);
    while (!s.empty() && blank(s.back())) s.remove_suffix(1);
    return s;
}
// Pieces between separators; ' ' stands for any white space.
std::vector<std::string_view> pieces(std::string_view text, char separator) {
    std::vector<std::string_view> all;
    // Trimming on each round makes a run of blanks count as one separator. With ';' an empty piece
    // in the middle stays, but not one at the end: "a;;b" gives three pieces, "a;" gives one.
    for (text = trimmed(text); !text.empty(); text = trimmed(text)) {
        auto end = std::find_if(text.begin(), text.end(), [&](char c) { return separator == ' ' ? blank(c) : c == separator; });
        size_t length = size_t(end - text.begin());
        all.push_back(trimmed(text.substr(0, length)));
        text.remove_prefix(std::min(text.size(), length + 1));
    }
    return all;
}
template <class N>
bool number(std::string_view text, void* value) {
    // std::from_chars accepts no leading plus.
    if (text.starts_with('+')) text.remove_prefix(1);
    auto result = std::from_chars(text.data(), text.data() + text.size(), *static_cast<N*>(value));
    // The whole text has to be used up, so "12px" is refused rather than read as 12.
    return result.ec == std::errc() && result.ptr == text.data() + text.size();
}
bool isNumber(const ValueType& t) {
    return t.kind == Kind::Int32 || t.kind == Kind::Int64 || t.kind == Kind::Float || t.kind == Kind::Double;
}
}  // namespace

// Parsing in place overwrites text_, so original_ keeps the line breaks as they were for counting
// in fail.
Markup::Markup(std::string text, std::string file) : text_(std::move(text)), original_(text_), file_(std::move(file)) {
    auto result = document_.load_buffer_inplace(text_.data(), text_.size());
    if (!result) fail(text_.data() + result.offset, result.description());
}

void Markup::fail(const char* place, const std::string& what) const {
    // A plain comparison of pointers into different buffers has no defined order; std::less_equal
    // gives one.
    std::less_equal<const char*> before;
    bool inside = before(text_.data(), place) && before(place, text_.data() + text_.size());
    // Parsing in place doesn't move the text, so an offset in text_ holds in original_ too. Two
    // line breaks before the place give ":3"; a place outside the buffer gets no line.
    std::string line = inside ? ":" + std::to_string(1 + std::count(original_.begin(), original_.begin() + (place - text_.data()), '\n')) : "";
    throw std::runtime_error(file_ + line + ": " + what);
}

void Markup::reference(const ValueType&, RefBase&, std::string_view, const char* place) { fail(place, "nothing here can be referred to"); }

void Markup::read(const ValueType& t, void* value, std::string_view text, const char* place) {
    std::string_view s = trimmed(text);
    bool good = true;
    switch (t.kind) {
    case Kind::Bool:
        good = s == "true" || s == "false";
        *static_cast<bool*>(value) = s == "true";
        break;
    case Kind::Int32:
        // Names go first, then hexadecimal, then decimal. Hexadecimal digits are read as unsigned,
        // so a mask such as 0xffffffff fits and fills all 32 bits.
        if (const int32_t* named = t.names && *t.names ? (*t.names)->value(s) : nullptr) *static_cast<int32_t*>(value) = *named;
        else if (s.starts_with("0x")) good = std::from_chars(s.data() + 2, s.data() + s.size(), *static_cast<uint32_t*>(value), 16).ptr == s.data() + s.size();
        else good = number<int32_t>(s, value);
        break;
    case Kind::Int64: good = number<int64_t>(s, value); break;
    case Kind::Float: good = number<float>(s, value); break;
    case Kind::Double: good = number<double>(s, value); break;
    // Takes the text as it came, with blanks at its ends, unlike the other kinds.
    case Kind::Text: *static_cast<std::string*>(value) = text; break;
    case Kind::Asset:
        // An empty text may fail to load without an error: it stands for no asset.
        if (!t.load(value, s) && !s.empty()) fail(place, "no such asset: " + std::string(s));
        break;
    case Kind::Reference: reference(t, *static_cast<RefBase*>(value), s, place); break;
    case Kind::Maybe:
        t.resize(value, 1);
        read(*t.element, t.at(value, 0), text, place);
        break;
    case Kind::List: {
        // Numbers are parted by blanks, everything else by ';', because an element may itself hold
        // blanks: "1 2; 3 4" is two records of two numbers.
        auto all = pieces(s, isNumber(*t.element) ? ' ' : ';');
        // Emptied first, so that no element keeps values from an earlier reading.
        t.resize(value, 0);
        t.resize(value, all.size());  // once: references remember where their elements lie
        for (size_t i = 0; i < all.size(); ++i) read(*t.element, t.at(value, i), all[i], place);
        break;
    }
    case Kind::Set:
        t.resize(value, 0);
        for (auto item : pieces(s, ';')) {
            if (t.key->kind != Kind::Text) fail(place, "only sets of texts can be written here");
            // The key is handed over by address; the temporary array lives until the call is over.
            // A null result means that the text was already in the set.
            if (!t.add(value, std::array{std::string(item)}.data())) fail(place, "twice in one set: " + std::string(item));
        }
        break;
    case Kind::Dictionary: fail(place, "a dictionary can't be written here");
    case Kind::Record: {
        const Type& type = **t.type;
        if (&type == typeSlot<Color>) {
            auto color = parseColor(s);
            if (!color) fail(place, "not a colour: " + std::string(s));
            *static_cast<Color*>(value) = *color;
            return;
        }
        // A type with its own parser takes the whole text, before any splitting into fields.
        if (type.fromText) return type.fromText(value, std::string(s));
        auto all = pieces(s, ' ');
        // Three numbers for a rotation are angles; any other count goes on to the reading field by
        // field below.
        if (&type == typeSlot<quat> && all.size() == 3) {
            vec3 angles;
            for (int i = 0; i < 3; ++i)
                if (!number<float>(all[size_t(i)], &angles[i])) fail(place, "not three angles: " + std::string(s));
            *static_cast<quat*>(value) = euler(angles);
            return;
        }
        // Checked before reading, as the loop below takes a field for each piece.
        if (all.size() != type.fields.size())
            fail(place, std::string(type.name) + " has " + std::to_string(type.fields.size()) + " values, not " + std::to_string(all.size()));
        for (size_t i = 0; i < all.size(); ++i)
            read(*type.fields[i].value, static_cast<char*>(value) + type.fields[i].offset, all[i], place);
        break;
    }
    }
    if (!good) fail(place, "not a valid value: " + std::string(s));
}

void Markup::fillAttribute(const Type& type, void* record, pugi::xml_attribute a) {
    // Passing a.name() on as the place lets an error in the value be reported at the attribute's
    // line.
    const Field* f = type.field(a.name());
    if (!f) fail(a.name(), std::string(type.name) + " has no field " + a.name());
    read(*f->value, static_cast<char*>(record) + f->offset, a.value(), a.name());
}

void Markup::fillElement(const Type& type, void* record, pugi::xml_node element) {
    const Field* f = type.field(element.name());
    if (!f) fail(element, std::string(type.name) + " has no field " + element.name());
    void* value = static_cast<char*>(record) + f->offset;
    const ValueType* t = f->value;
    // An optional value is made present first, then treated as what it holds.
    if (t->kind == Kind::Maybe) {
        t->resize(value, 1);
        value = t->at(value, 0);
        t = t->element;
    }
    if (t->kind == Kind::Record) return fill(**t->type, value, element);
    if (t->kind == Kind::Text) return read(*t, value, element.child_value(), element.name());
    if (t->kind != Kind::List) fail(element, std::string(element.name()) + " is written as an attribute");
    // Comments and loose text between the items are children too and must not be counted.
    auto isItem = [](pugi::xml_node n) { return n.type() == pugi::node_element; };
    auto items = element.children();
    t->resize(value, 0);
    // Brought to its full size before any item is read, for the same reason as in read: growing
    // later could move elements that references remember.
    t->resize(value, size_t(std::count_if(items.begin(), items.end(), isItem)));
    size_t n = 0;
    for (pugi::xml_node item : items) {
        if (!isItem(item)) continue;
        const ValueType* e = t->element;
        void* at = t->at(value, n++);
        if (e->kind == Kind::Maybe && e->create) {  // a list of polymorphic records: the element names the class
            const Type* actual = findType(item.name());
            const Type& root = **e->element->type;
            // An element name that is no known class, or one not derived from the root, gives a
            // record of the root class.
            if (!actual || !actual->is(root)) actual = &root;
            e->create(at, *actual);
            fill(*actual, e->at(at, 0), item);
        } else if (e->kind == Kind::Maybe) {
            e->resize(at, 1);
            fill(**e->element->type, e->at(at, 0), item);
        } else if (e->kind == Kind::Record && !item.attribute("value")) {
            // Without a value attribute the item's attributes and children are its fields; with
            // one, the whole record is read from that single text.
            fill(**e->type, at, item);
        } else {
            read(*e, at, item.attribute("value").value(), item.name());
        }
    }
}

void Markup::fill(const Type& type, void* record, pugi::xml_node node) {
    // Attributes come before child elements, so where both name the same field the element has the
    // last word.
    for (pugi::xml_attribute a : node.attributes()) fillAttribute(type, record, a);
    for (pugi::xml_node child : node.children())
        if (child.type() == pugi::node_element) fillElement(type, record, child);
}

}  // namespace engine
