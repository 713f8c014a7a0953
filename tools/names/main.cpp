// Writes lists of names for code, out of the content itself: a slip of the pen doesn't compile.
//   names sounds CATALOGUE.xml CLIPS.txt HEADER     a handle for each sound; CLIPS.txt lists the clips that there are, one a line
//   names texts TABLE.tsv HEADER                    a constant for each key, and its text in the player's language
//   names days MANIFEST.xml HEADER                  the pictures of each map's days, and the choice among the maps
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <pugixml.hpp>
#include "common/mistake.h"
#include "common/run.h"
#include "foundation/text/codeunits.h"
#include "foundation/text/indentation.h"

namespace tools {
namespace {
using namespace Mirk;

bool isLetter(unsigned char c) { return std::isalnum(c) || c == '_'; }
bool isName(std::string_view word) { return !word.empty() && !std::isdigit(word[0]) && std::ranges::all_of(word, isLetter); }

struct Xml {
    std::string file, text = readFile(file);
    pugi::xml_document document;

    explicit Xml(const std::string& path) : file(path) {
        if (auto result = document.load_string(text.c_str()); !result) throw mistake(result.offset, result.description());
    }
    Mistake mistake(ptrdiff_t offset, const std::string& what) const {
        return {file, 1 + std::count(text.begin(), text.begin() + offset, '\n'), what};
    }
    pugi::xpath_node_set all(const char* element) const { return document.select_nodes((std::string("//") + element).c_str()); }
};

std::string sounds(const std::string& catalogue, const std::string& clipList) {
    std::istringstream words(readFile(clipList));
    const std::set<std::string> clips(std::istream_iterator<std::string>(words), {});
    std::map<std::string, std::string> handles;
    std::string mistakes;
    Xml source(catalogue);
    for (auto& found : source.all("AudioItem")) {
        auto must = [&](bool right, const std::string& what) {
            if (!right) mistakes.append(mistakes.empty() ? "" : "\n").append(source.mistake(found.node().offset_debug(), what).what());
        };
        std::string name = found.node().attribute("Name").value(), handle = name;
        std::ranges::replace_if(handle, [](char c) { return c == '/' || c == '.' || c == '-'; }, '_');
        must(isName(handle), "not the name of a sound: \"" + name + "\"");
        must(handles.emplace(handle, name).second, "twice in the catalogue: " + name);

        std::string written = found.node().attribute("AudioClips").value();
        std::ranges::replace(written, ';', ' ');
        std::istringstream own(written);
        std::string clip;
        must(bool(own >> clip), name + " has no clip");
        for (; own; own >> clip) must(clips.contains(clip), "no such clip: " + clip);
    }
    if (!mistakes.empty()) throw std::runtime_error(mistakes);

    std::string members;
    for (auto& [handle, name] : handles) Variable{"GeneratedAudioObject", handle, "GeneratedAudioObject(" + Quoted(name) + ")"}.Compile(members);
    return members;
}

std::string texts(const std::string& table) {
    std::istringstream source(readFile(table));
    std::set<std::string> keys;
    std::string line;
    std::getline(source, line);  // the languages
    for (int number = 2; std::getline(source, line); ++number) {
        std::string key = line.substr(0, line.find('\t'));
        if (key.empty() || key[0] == '#' || key.find('@') != key.npos) continue;  // with "@": what a key says on one kind of device
        if (!isName(key)) throw Mistake(table, number, "code can't name a text \"" + key + "\"");
        keys.insert(key);
    }
    std::string members;
    for (auto& key : keys) Variable{"std::string_view", key, Quoted(key)}.Compile(members);
    AppendLineUnix(members);
    for (auto& key : keys) IndentAppendLineUnix(members, "static std::string_view get_" + key + "() { return LanguageManager::Get(" + key + "); }");
    return members;
}

// A day goes by its place in the list of its map ("days/man-7"), unless tables and players' files know it by another name.
std::string days(const std::string& manifest) {
    Xml source(manifest);
    std::map<std::string, std::string> known;
    for (auto& day : source.all("day")) known[day.node().attribute("Path").value()] = day.node().attribute("GUID").value();
    std::string members;
    Switch maps{"setting", {}, "{}"};
    for (auto& found : source.all("days")) {
        std::string map = found.node().attribute("Map").value(), list = "label_" + map + "_Days";
        std::vector<DefaultValue> pictures;
        for (int day = 1; day <= found.node().attribute("Count").as_int(); ++day) {
            std::string path = found.node().attribute("GUID").value() + std::to_string(day);
            pictures.push_back({Quoted(known.contains(path) ? known[path] : path)});
        }
        ArrayVariable{"std::string_view", list, pictures}.Compile(members);
        maps.Options.push_back(SwitchOptionReturn("int(LevelSettingTypeEnum::" + map + ")", list));
    }
    AppendLineUnix(members);
    GetMethodWithInput{{"std::span<const std::string_view>", "Days", {{"int", "setting"}}}, maps}.Compile(members);
    return members;
}

// The file is touched only when it changes: else half the game would be compiled for each text that is mended.
void write(const std::string& header, const char* comment, std::initializer_list<const char*> includes, const char* name, const std::string& members) {
    std::string text = "// Made by the build: " + std::string(comment) + ".\n#pragma once\n";
    for (auto* include : includes) AppendLineUnix(text, std::string("#include ") + include);
    text += "\nnamespace Mirk {\n\nstruct " + std::string(name) + " {\n" + members + "};\n\n}  // namespace Mirk\n";
    if (std::filesystem::exists(header) && readFile(header) == text) return;
    if (!(std::ofstream(header) << text).flush()) throw std::runtime_error(header + " can't be written");
}

void work(const std::vector<std::string>& words) {
    const std::string kind = words.empty() ? "" : words[0];
    Indent = 1;
    if (kind == "sounds" && words.size() == 4)
        write(words[3], "a handle for each sound of the catalogue", {"\"content/sounds/sound.h\""}, "AudioManagerGenerated", sounds(words[1], words[2]));
    else if (kind == "texts" && words.size() == 3)
        write(words[2], "each text by the name of its key, and the keys themselves, for calls that pass them on", {"\"content/texts/languagemanager.h\""},
              "LanguageManagerGenerated", texts(words[1]));
    else if (kind == "days" && words.size() == 3)
        write(words[2], "the pictures of the days, in their order, for each map", {"<span>", "<string_view>", "\"persistence/records/maps.h\""},
              "AssetBundlesGenerated", days(words[1]));
    else throw std::runtime_error("usage: names sounds CATALOGUE CLIPS HEADER, names texts TABLE HEADER, or names days MANIFEST HEADER");
}

}  // namespace
}  // namespace tools

int main(int count, char** words) {
    return tools::guardedMain([&] { tools::work({words + 1, words + count}); });
}
