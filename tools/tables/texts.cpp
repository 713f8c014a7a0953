/*
 * Turns a tab-separated text source into one table entry per key and system language, then checks
 * that what other records name is really there. texts() works from top to bottom: it checks the
 * heading, then resolves each row's shortcuts, compares its placeholders and adds its texts, and a
 * mistake ends the reading with file and line. ReferenceCheck takes the finished table and a
 * picture manifest, so it comes after loading. Its record() and value() call each other down
 * through nested records and lists until they reach a text key or a picture.
 */
#include "tables/texts.h"
#include <algorithm>
#include <map>
#include <sstream>
#include "common/mistake.h"
#include "common/run.h"
#include "persistence/records/languagekey.h"
#include "persistence/records/systemlanguages.h"

namespace tools {
namespace {

constexpr size_t languageCount = 8;

// The system languages that read a column: plain Chinese has the simplified signs.
std::vector<int> readers(const std::string& head) {
    // One Chinese column thus yields two entries with the same text for each key.
    if (head == "Chinese") return {LanguageNumber(head), LanguageNumber("ChineseSimplified")};
    return {LanguageNumber(head)};
}

std::vector<std::string> cells(const std::string& line) {
    // Starting with one empty cell keeps empty fields: "a\t\tb" gives three cells, and a tab at
    // the end gives an empty last one.
    std::vector<std::string> cells(1);
    for (char c : line)
        if (c == '\t') cells.emplace_back();
        else cells.back() += c;
    return cells;
}

// What must survive a translation: placeholders and pictures, in any order.
std::vector<std::string> marks(const std::string& text) {
    std::vector<std::string> marks;
    for (size_t at = 0; (at = text.find_first_of("{<", at)) != std::string::npos;) {
        size_t end = text.find(text[at] == '{' ? '}' : '>', at);
        // The mark holds the whole text, so two different texts don't match if either has an open
        // bracket.
        if (end == std::string::npos) return {"an open bracket in " + text};
        marks.push_back(text.substr(at, end + 1 - at));
        at = end;
    }
    // Sorting makes word order irrelevant, but repeats still count: "{0} of {1}" matches "{1}:
    // {0}", not "{0} of {0}".
    std::ranges::sort(marks);
    return marks;
}

// A key of its own, or what the key says on one kind of device.
bool add(LanguageManager& table, int language, const std::string& key, const std::string& text) {  // false: there is no such key yet
    // "play@iphone" adds a text for "iphone" to the entry "play" of the same language; it makes no
    // entry of its own.
    size_t at = key.find('@');
    if (at == key.npos) return table.Entries.push_back({language, key, {{text, {}}}, {}}), true;
    // Searches from the end, where the key's own row usually is. Testing before the decrement lets
    // the unsigned index stop at zero.
    for (size_t i = table.Entries.size(); i-- > 0;)
        if (LanguageEntry& entry = table.Entries[i]; entry.LanguageID == language && entry.ID == key.substr(0, at))
            return entry.PlatformDependentTexts.push_back({text, {key.substr(at + 1)}}), true;
    return false;
}

}  // namespace

LanguageManager texts(const std::string& file) {
    std::istringstream source(readFile(file));
    std::string line;
    std::getline(source, line);
    std::vector<std::string> heads = cells(line);
    if (heads.size() != languageCount + 1) throw Mistake(file, 1, "needs a column for the key and one for each language");

    for (size_t column = 1; column < heads.size(); ++column)
        if (LanguageNumber(heads[column]) < 0) throw Mistake(file, 1, "there is no language " + heads[column]);

    LanguageManager table;
    std::map<std::string, std::vector<std::string>> rows;
    // The count rises for skipped lines too, so mistakes name the real line in the file.
    for (int number = 2; std::getline(source, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::vector<std::string> row = cells(line);
        if (row.size() == 2 && row[1].starts_with('@')) {
            auto other = rows.find(row[1].substr(1));
            if (other == rows.end()) throw Mistake(file, number, "there is no " + row[1].substr(1) + " above");
            row.resize(1);
            // The stored row already has its "=" replaced, so its texts can be copied as they are,
            // after this row's own key.
            row.insert(row.end(), other->second.begin() + 1, other->second.end());
        }
        if (row.size() != heads.size()) throw Mistake(file, number, "needs " + std::to_string(heads.size()) + " columns, separated by tabs");
        for (size_t column = 1; column < row.size(); ++column) {
            std::string& text = row[column];
            // Writes into the row itself, so that a later "@other" gets the English text and not
            // the sign.
            if (text == "=") text = row[1];
            if (text.empty()) throw Mistake(file, number, row[0] + " has no text in " + heads[column]);
            if (marks(text) != marks(row[1])) throw Mistake(file, number, heads[column] + " needs the same placeholders as English");
            for (int language : readers(heads[column]))
                if (!add(table, language, row[0], text)) throw Mistake(file, number, "needs the key without a device above it");
        }
        if (!rows.emplace(row[0], row).second) throw Mistake(file, number, row[0] + " is there twice");
    }
    return table;
}

ReferenceCheck::ReferenceCheck(const LanguageManager& texts, const MirkBundleManifest& pictures) {
    // The set folds the entries of all languages into one ID, so a key counts as present if any
    // language has it.
    for (auto& entry : texts.Entries) texts_.insert(entry.ID);
    for (auto& entry : pictures.Entries) pictures_.insert(*entry.GUID);
}
void ReferenceCheck::picture(const MirkBundleObject& picture, std::string_view where) {
    // A record without a picture passes; only a GUID that is set must be in the manifest.
    if (picture.GUID && !pictures_.contains(*picture.GUID))
        throw std::runtime_error(std::string(where) + " names the picture " + *picture.GUID + ", which isn't there");
}
void ReferenceCheck::key(std::string_view key, std::string_view where) {
    if (!key.empty() && !texts_.contains(key)) throw std::runtime_error(std::string(where) + " names the text " + std::string(key) + ", which isn't there");
}
void ReferenceCheck::record(const engine::Type& type, const void* record) {
    // These two types are caught before the walk over fields, since they need a lookup. A missing
    // key becomes an empty one, which key() lets pass.
    if (&type == engine::typeSlot<LanguageKey>) return key(static_cast<const LanguageKey*>(record)->key.value_or(""), "a table");
    if (&type == engine::typeSlot<MirkBundleObject>) return picture(*static_cast<const MirkBundleObject*>(record), "a table");
    // Each field lies at its offset in bytes from the start of the record, hence the cast to char.
    for (auto& field : type.fields) value(*field.value, static_cast<const char*>(record) + field.offset, field.name);
}
void ReferenceCheck::value(const engine::ValueType& type, const void* value, std::string_view where) {
    using engine::Kind;
    auto* inner = const_cast<void*>(value);
    if (type.kind == Kind::Record) record(**type.type, value);
    // Elements go through value() again, so a list of optional records is followed to its end;
    // other kinds hold no reference and are passed over.
    if (type.kind == Kind::List || type.kind == Kind::Maybe)
        for (size_t i = 0; i < type.count(value); ++i) this->value(*type.element, type.at(inner, i), where);
}

}  // namespace tools
