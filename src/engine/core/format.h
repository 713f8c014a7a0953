// Numbers and texts put together, the same in every locale of the machine.
//
//   format("{0} of {1:###,###}", 3, 12000)              "3 of 12,000"      stored text: the invariant culture
//   format(Culture::device(), "{0:0.0%}", 0.125)        "12,5%"            what a player reads
//   formatTo(text, culture, "{0:D2}", 7)                into a text that the caller keeps: no memory after the first time
//
// After the colon stands a number's form: D4 (digits), X2 (hexadecimal), F2, N0 (groups), C2 (money), P1, or a picture of
// 0 # , . and %. Braces are written {{ and }}. A pattern that makes no sense is shown as it stands.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

struct Culture {
    std::string_view decimal = ".", group = ",", currency = "¤";
    bool currencyBefore = true;

    static const Culture& invariant();
    static const Culture& device();                // by the locale environment: LC_ALL, LC_NUMERIC, LANG
    static const Culture& of(std::string_view locale);  // "de", "pl_PL.UTF-8"
};

class Argument {
public:
    enum class Kind : uint8_t { Whole, Single, Double, Text };
    template <class T>
        requires std::is_arithmetic_v<T>
    Argument(T v) {
        if constexpr (std::is_same_v<T, bool>) kind = Kind::Text, text = v ? "True" : "False";
        else if constexpr (std::is_integral_v<T>) kind = Kind::Whole, whole = int64_t(v);
        else kind = std::is_same_v<T, float> ? Kind::Single : Kind::Double, number = double(v);
    }
    Argument(std::string_view v) : kind(Kind::Text), text(v) {}
    Argument(const std::string& v) : kind(Kind::Text), text(v) {}
    Argument(const char* v) : kind(Kind::Text), text(v) {}

    Kind kind;
    int64_t whole = 0;
    double number = 0;
    std::string_view text;
};

// Appends; false when the pattern makes no sense (it was then appended as it stands).
bool formatArguments(std::string& out, const Culture& culture, std::string_view pattern, std::span<const Argument> arguments);
void formatOne(std::string& out, const Culture& culture, std::string_view form, const Argument& argument);

template <class... A>
void formatTo(std::string& out, const Culture& culture, std::string_view pattern, const A&... arguments) {
    const Argument all[] = {Argument(arguments)..., Argument("")};
    out.clear();
    formatArguments(out, culture, pattern, {all, sizeof...(A)});
}
// An object, since a function would compete with std::format wherever a std::string is passed, and that reads patterns in another way.
struct Formatter {
    template <class... A>
    std::string operator()(const Culture& culture, std::string_view pattern, const A&... arguments) const {
        std::string out;
        formatTo(out, culture, pattern, arguments...);
        return out;
    }
    template <class... A>
    std::string operator()(std::string_view pattern, const A&... arguments) const {
        return (*this)(Culture::invariant(), pattern, arguments...);
    }
};
inline constexpr Formatter format;

// A number in its plain form: floats with 7 significant digits, doubles with 15, "1.5E+07" where it gets long.
std::string toText(const Argument& number, const Culture& culture = Culture::invariant());

}  // namespace engine
