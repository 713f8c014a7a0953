// Generated C++: each unit appends its text, indented by the current level of indentation.h.
//
//   Variable{"int", "days", "24"}.Compile(text);                    static constexpr int days = 24;
//   GetMethodWithInput{{"int", "Price", {{"int", "bow"}}}, {"bow", {SwitchOptionReturn("0", "80")}, "0"}}.Compile(text);
//
// Types, names and values stand as they are written; Quoted makes a text one of the values.
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Mirk {

std::string Quoted(std::string_view text);  // as a literal

struct GComment {  // empty: none
    std::string Comment;
    void Compile(std::string& text) const;
};

struct Variable {
    std::string Type, Name, DefaultValue, Modifier = "static constexpr";
    void Compile(std::string& text) const;
};

struct DefaultValue {
    std::string Value;
    GComment Comment;
};
struct ArrayVariable {
    std::string Type, Name;
    std::optional<std::vector<DefaultValue>> DefaultValues;
    std::string Modifier = "static constexpr";
    void Compile(std::string& text) const;
};

struct Parameter {
    std::string Type, Name;
    GComment Comment;
};
struct GMethod {  // its head; the body follows
    std::string ReturnType, MethodName;
    std::vector<Parameter> InputParameters;
    GComment Comment;
    std::string Modifier = "static";
    void Compile(std::string& text) const;
};

struct SwitchOption {
    std::string Condition, Body;
};
struct SwitchOptionReturn : SwitchOption {
    SwitchOptionReturn(std::string condition, const std::string& value) : SwitchOption{std::move(condition), "return " + value + ";"} {}
};
struct Switch {  // what no option answers gets the default
    std::string InputParameterName;
    std::vector<SwitchOption> Options;
    std::string DefaultReturnValue;
    void Compile(std::string& text) const;
};
struct GetMethodWithInput {
    GMethod Method;
    Mirk::Switch Switch;
    void Compile(std::string& text) const;
};

}  // namespace Mirk
