#include "tables/texts.h"
#include <algorithm>
#include <map>
#include <sstream>
#include "common/mistake.h"
#include "common/run.h"
#include "persistence/records/languagekey.h"

namespace tools {
namespace {

// Languages that can be chosen, by their system number; plain Chinese reads the simplified signs.
const std::map<std::string, std::vector<int>> languages{
    {"English", {10}}, {"French", {14}}, {"German", {15}}, {"Polish", {27}}, {"Russian", {30}}, {"Spanish", {34}},
    {"Chinese", {6, 40}}, {"ChineseTraditional", {41}}};

std::vector<std::string> cells(const std::string& line) {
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
        if (end == std::string::npos) return {"an open bracket in " + text};
        marks.push_back(text.substr(at, end + 1 - at));
        at = end;
    }
    std::ranges::sort(marks);
    return marks;
}

}  // namespace

LanguageManager texts(const std::string& file) {
    std::istringstream source(readFile(file));
    std::string line;
    std::getline(source, line);
    std::vector<std::string> heads = cells(line);
    if (heads.size() != languages.size() + 1) throw Mistake(file, 1, "needs a column for the key and one for each language");

    LanguageManager table;
    std::map<std::string, std::vector<std::string>> rows;
    for (int number = 2; std::getline(source, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::vector<std::string> row = cells(line);
        if (row.size() == 2 && row[1].starts_with('@')) {
            auto other = rows.find(row[1].substr(1));
            if (other == rows.end()) throw Mistake(file, number, "there is no " + row[1].substr(1) + " above");
            row.resize(1);
            row.insert(row.end(), other->second.begin() + 1, other->second.end());
        }
        if (row.size() != heads.size()) throw Mistake(file, number, "needs " + std::to_string(heads.size()) + " columns, separated by tabs");
        for (size_t column = 1; column < row.size(); ++column) {
            std::string& text = row[column];
            if (text == "=") text = row[1];
            if (text.empty()) throw Mistake(file, number, row[0] + " has no text in " + heads[column]);
            if (marks(text) != marks(row[1])) throw Mistake(file, number, heads[column] + " needs the same placeholders as English");
            auto language = languages.find(heads[column]);
            if (language == languages.end()) throw Mistake(file, 1, "there is no language " + heads[column]);
            for (int id : language->second) table.Entries.push_back({id, row[0], {{text, {}}}, {}});
        }
        if (!rows.emplace(row[0], row).second) throw Mistake(file, number, row[0] + " is there twice");
    }
    return table;
}

ReferenceCheck::ReferenceCheck(const LanguageManager& texts, const MirkBundleManifest& pictures) {
    for (auto& entry : texts.Entries) texts_.insert(entry.ID);
    for (auto& entry : pictures.Entries) pictures_.insert(*entry.GUID);
}
void ReferenceCheck::picture(const MirkBundleObject& picture, std::string_view where) {
    if (picture.GUID && !pictures_.contains(*picture.GUID))
        throw std::runtime_error(std::string(where) + " names the picture " + *picture.GUID + ", which isn't there");
}
void ReferenceCheck::key(std::string_view key, std::string_view where) {
    if (!key.empty() && !texts_.contains(key)) throw std::runtime_error(std::string(where) + " names the text " + std::string(key) + ", which isn't there");
}
void ReferenceCheck::record(const engine::Type& type, const void* record) {
    if (&type == engine::typeSlot<LanguageKey>) return key(static_cast<const LanguageKey*>(record)->key.value_or(""), "a table");
    if (&type == engine::typeSlot<MirkBundleObject>) return picture(*static_cast<const MirkBundleObject*>(record), "a table");
    for (auto& field : type.fields) value(*field.value, static_cast<const char*>(record) + field.offset, field.name);
}
void ReferenceCheck::value(const engine::ValueType& type, const void* value, std::string_view where) {
    using engine::Kind;
    auto* inner = const_cast<void*>(value);
    if (type.kind == Kind::Record) record(**type.type, value);
    if (type.kind == Kind::List || type.kind == Kind::Maybe)
        for (size_t i = 0; i < type.count(value); ++i) this->value(*type.element, type.at(inner, i), where);
}

}  // namespace tools
