/*
 * Turns descriptions of C++ declarations into source text, appended to a string that the caller
 * owns. The units share one indentation level, which IndentBlock and Switch raise around nested
 * text, so what a unit writes depends on where it is called. GetMethodWithInput chains two of
 * them: the method's head, then the switch between braces.
 */
#include "foundation/text/codeunits.h"
#include <utility>
#include "foundation/text/indentation.h"

namespace Mirk {
namespace {

// The comment of an element lands behind it and before the next comma, so the list's elements need
// a Comment that compiles.
template <class List, class Write>
void separated(std::string& text, const List& list, Write write) {
    bool first = true;
    for (auto& element : list) {
        if (!std::exchange(first, false)) text += ", ";
        write(element);
        element.Comment.Compile(text);
    }
}

}  // namespace

std::string Quoted(std::string_view text) {
    std::string quoted = "\"";
    for (char c : text) {
        // Without the backslash a quote in the text would end the literal: a"b becomes "a\"b".
        if (c == '"' || c == '\\') quoted += '\\';
        quoted += c;
    }
    return quoted += '"';
}

void GComment::Compile(std::string& text) const {
    if (!Comment.empty()) text += "/*" + Comment + "*/";
}
void Variable::Compile(std::string& text) const {
    IndentAppend(text, Modifier + " " + Type + " " + Name);
    AppendLineUnix(text, DefaultValue.empty() ? ";" : " = " + DefaultValue + ";");
}
void ArrayVariable::Compile(std::string& text) const {
    IndentAppend(text, Modifier + " " + Type + " " + Name + "[]");
    // Missing values leave a bare declaration; an empty list still writes its braces.
    if (DefaultValues) {
        text += " = { ";
        separated(text, *DefaultValues, [&](auto& value) { text += value.Value; });
        text += " }";
    }
    AppendLineUnix(text, ";");
}
void GMethod::Compile(std::string& text) const {
    if (!Comment.Comment.empty()) Comment.Compile(text), AppendLineUnix(text);
    IndentAppend(text, Modifier + " " + ReturnType + " " + MethodName + "(");
    separated(text, InputParameters, [&](auto& parameter) { text += parameter.Type + " " + parameter.Name; });
    AppendLineUnix(text, ")");
}
void Switch::Compile(std::string& text) const {
    IndentAppendLineUnix(text, "switch (" + InputParameterName + ")");
    IndentBlock(text, [&] {
        for (auto& option : Options) {
            IndentAppendLineUnix(text, "case " + option.Condition + ":");
            ++Indent;
            IndentAppendLineUnix(text, option.Body);
            --Indent;
        }
    });
    // Behind the closing brace, so it is reached when no case has returned.
    IndentAppendLineUnix(text, "return " + DefaultReturnValue + ";");
}
void GetMethodWithInput::Compile(std::string& text) const {
    Method.Compile(text);
    IndentBlock(text, [&] { Switch.Compile(text); });
}

}  // namespace Mirk
