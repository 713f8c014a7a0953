/*
 * Puts together the text of a C++ class from sections that makeFileUsing joins in order: the
 * header opens the class, which sectionEnd closes. The sections write through the shared Indent,
 * which section sets for its own lines and then puts back.
 */
#include "devtools/walks/helperformater.h"
#include <utility>
#include "foundation/text/codeunits.h"
#include "foundation/text/indentation.h"

namespace Mirk::FSM_NS {
namespace {

// The signature goes first, then each line one by one in a block; no lines leave an empty body.
void method(std::string& text, const std::string& name, std::initializer_list<std::string_view> lines) {
    GMethod{"void", name, {}, {}, "virtual"}.Compile(text);
    IndentBlock(text, [&] {
        for (auto line : lines) IndentAppendLineUnix(text, line);
    });
}

// Lines at a level of their own, wherever the caller stands.
template <class Write>
std::string section(int level, Write write) {
    std::string text;
    // Sections nest: sectionStartAndUpdate at level 1 calls sectionLoadFSM, which writes at 2, and
    // the caller must find its own level again afterwards.
    int outside = std::exchange(Indent, level);
    write(text);
    Indent = outside;
    return text;
}

}  // namespace

std::string HelperFormater::sectionHeader(const std::string& controllerName) {
    return "#include \"app/mirklogger.h\"\n#include \"statecontroller.h\"\nusing namespace Mirk::FSM_NS;\n\n"
           "class " + controllerName + " : public stateController, public stateControllerInterface\n{\npublic:\n";
}
std::string HelperFormater::sectionLoadFSM(const std::string& definitionFile) {
    return section(2, [&](std::string& text) {
        Variable{"std::string", "pushString", "HelperFile::getTextFileFromResource(" + Quoted(definitionFile) + ")", "const"}.Compile(text);
        IndentAppendLineUnix(text, "myStateMachine = stateMachine(pushString, *this);");
    });
}
std::string HelperFormater::sectionStartAndUpdate(const std::string& definitionFile) {
    return section(1, [&](std::string& text) {
        GMethod{"void", "Start", {}, {}, "virtual"}.Compile(text);
        IndentBlock(text, [&] {
            // The nested section returns finished text, indented already, so it is appended as it
            // is.
            text += sectionLoadFSM(definitionFile);
            IndentAppendLineUnix(text, "myStateMachine.jumpToState(startStateID);");
        });
        method(text, "Update", {"//Your code here", "superUpdate();"});
        method(text, "tickFired", {});
    });
}
std::string HelperFormater::callBack(const std::string& when, const std::string& stateName, const std::string& fixture) {
    const std::string separator = "//" + std::string(71, '.');
    return section(1, [&](std::string& text) {
        IndentAppendLineUnix(text, separator);
        IndentAppendLineUnix(text, "//" + fixture);
        // The node's name becomes part of a method's name, so it may hold only what an identifier
        // may: "Entered" and "Shop" make Entered_State_Shop. Any other word than "Left" gets the
        // line for entering.
        method(text, when + "_State_" + stateName, {"MIRK_LOG(" + Quoted(when + " State " + stateName) + ");",
                                                    when == "Left" ? "//state left handling code goes here" : "//state entered handling code goes here"});
        IndentAppendLineUnix(text, separator);
        text += "\n\n";
    });
}

// Only a line that begins with the two slashes is dropped; one with blanks before them stays.
// Nothing is put between the rest: "//a", "b", "c" give "bc".
std::string HelperFormater::stripComments(std::span<const std::string_view> lines) {
    std::string text;
    for (auto line : lines)
        if (!line.starts_with("//")) text += line;
    return text;
}

}  // namespace Mirk::FSM_NS
