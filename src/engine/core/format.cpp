/*
 * Writes numbers and texts into a string by a pattern and a culture. formatArguments finds the
 * braces and passes each argument with its form to formatOne, which chooses between the plain form
 * (general), a lettered form and a picture. Apart from hexadecimal, finite numbers first become a
 * Decimal, are rounded there where the form limits the decimals, and then mostly go through fixed,
 * which sets zeros, groups and the decimal sign. Rounding thus works on decimal digits and not on
 * the binary value.
 */
#include "engine/core/format.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

namespace engine {
namespace {

// A number as decimal digits: 0.d1 d2 d3 ... times ten to the power of `point`.
struct Decimal {
    char digits[32];
    int count = 0, point = 0;
    bool negative = false;

    // Takes finite numbers only; both callers sort out text, infinity and NaN before. Zeros at the
    // end are dropped, so 1200 is held as digits "12" with point 4, and zero as no digits with
    // point 0.
    explicit Decimal(const Argument& a) {
        if (a.kind == Argument::Kind::Whole) {
            negative = a.whole < 0;
            // Negated as unsigned, since the smallest int64_t has no positive counterpart.
            uint64_t size = negative ? 0 - uint64_t(a.whole) : uint64_t(a.whole);
            count = int(std::to_chars(digits, digits + 32, size).ptr - digits);
            point = count;
        } else {
            negative = std::signbit(a.number);
            char text[48];  // "1.23456789012345e+07"
            // One digit stands before the point, so 6 and 14 decimals make 7 and 15 significant
            // digits.
            char* end = std::to_chars(text, text + 48, std::fabs(a.number), std::chars_format::scientific, a.kind == Argument::Kind::Single ? 6 : 14).ptr;
            char* e = std::find(text, end, 'e');
            for (char* c = text; c != e; ++c)
                if (*c != '.') digits[count++] = *c;
            // from_chars accepts no plus sign, so it is skipped. The exponent counts from behind
            // the first digit and point from before it, hence one more: 12.5 is "1.25e+01" and
            // gets point 2.
            std::from_chars(e[1] == '+' ? e + 2 : e + 1, end, point);
            ++point;
        }
        while (count && digits[count - 1] == '0') --count;
        if (!count) point = 0;
    }
    bool zero() const { return !count; }
    // Places outside the stored digits read as 0, which lets fixed ask for leading and trailing
    // zeros without a check.
    int digit(int place) const { return place >= 0 && place < count ? digits[place] - '0' : 0; }
    // Keeps that many decimals; halves go away from zero.
    void round(int decimals) {
        // The count of digits that stay: 0.125 to two decimals keeps 2, sees the 5 behind them and
        // becomes 0.13. A negative count means that even the first dropped place is a zero, so
        // nothing is rounded up.
        int keep = point + decimals;
        if (keep >= count) return;
        bool up = keep >= 0 && digit(keep) >= 5;
        count = std::max(keep, 0);
        if (up) {
            int i = count - 1;
            while (i >= 0 && digits[i] == '9') --i;
            if (i >= 0) {
                ++digits[i];
                count = i + 1;
            } else {  // 9.96 becomes 10.0
                digits[0] = '1';
                count = 1;
                ++point;
            }
        }
        while (count && digits[count - 1] == '0') --count;
        // What rounds to nothing loses its sign: -0.004 to two decimals is 0.00.
        if (!count) point = 0, negative = false;
    }
};

// Writes the digits without a sign, which callers put in front. At least wholeDigits places stand
// before the decimal sign: 7 with wholeDigits 2 starts at place -1, which reads as 0, and gives
// "07". With wholeDigits 0, 0.5 starts at the decimal sign.
void fixed(std::string& out, const Culture& c, const Decimal& d, int wholeDigits, int leastDecimals, int mostDecimals, bool grouped) {
    int whole = std::max(d.point, wholeDigits);
    for (int place = d.point - whole; place < d.point; ++place) {
        out += char('0' + d.digit(place));
        // Whole digits still to come; in 12000 three are left after the 2, so the group sign goes
        // there.
        int left = d.point - place - 1;
        if (grouped && left && left % 3 == 0) out += c.group;
    }
    int decimals = std::clamp(d.count - d.point, leastDecimals, mostDecimals);
    if (d.zero()) decimals = leastDecimals;
    if (decimals > 0) out += c.decimal;
    for (int i = 0; i < decimals; ++i) out += char('0' + d.digit(d.point + i));
}

void general(std::string& out, const Culture& c, const Argument& a) {
    if (a.kind != Argument::Kind::Whole && !std::isfinite(a.number)) {
        out += std::isnan(a.number) ? "NaN" : a.number < 0 ? "-Infinity" : "Infinity";
        return;
    }
    Decimal d(a);
    if (d.negative && !d.zero()) out += '-';
    int exponent = d.point - 1, most = a.kind == Argument::Kind::Single ? 7 : 15;
    // Whole numbers never take an exponent. A float of 15000000 has exponent 7, one too many for
    // fixed digits, and becomes "1.5E+07"; 0.0001 is still written out, 0.00001 is "1E-05".
    if (a.kind == Argument::Kind::Whole || d.zero() || (exponent >= -4 && exponent < most)) return fixed(out, c, d, 1, 0, 99, false);
    out += char('0' + d.digit(0));
    if (d.count > 1) out += c.decimal;
    out.append(d.digits + 1, size_t(d.count - 1));
    out += exponent < 0 ? "E-" : "E+";
    exponent = std::abs(exponent);
    if (exponent < 10) out += '0';
    char text[8];
    out.append(text, std::to_chars(text, text + 8, exponent).ptr);
}

// Reads the form twice: first to count places and find grouping and percent, then to write it. The
// whole number goes where the first of 0 # . , stands, the later ones are passed over, and other
// characters are copied.
void picture(std::string& out, const Culture& c, std::string_view form, Decimal d) {
    size_t point = std::min(form.find('.'), form.size());
    bool grouped = false;
    int whole = 0, least = 0, most = 0;
    for (size_t i = 0; i < form.size(); ++i) {
        char f = form[i];
        // Moves the point before the rounding below, so that decimals count in the percentage:
        // 0.125 under "0.0%" is rounded as 12.5.
        if (f == '%') d.point += d.zero() ? 0 : 2;
        if (f == ',' && i < point) grouped = true;
        // A # counts only behind a 0, so "###,###" demands no digit and writes nothing for zero.
        if (i < point && (f == '0' || (f == '#' && whole))) ++whole;
        if (i > point && (f == '0' || f == '#')) ++most;
        // The last 0 settles the least decimals: "0.0#" gives at least one and at most two.
        if (i > point && f == '0') least = most;
    }
    d.round(most);
    if (d.negative && !d.zero()) out += '-';
    bool written = false;
    for (size_t i = 0; i < form.size(); ++i) {
        char f = form[i];
        if (f == '0' || f == '#' || f == '.' || f == ',') {
            if (!std::exchange(written, true)) fixed(out, c, d, whole, least, most, grouped);
        } else {
            out += f;
        }
    }
}

}  // namespace

void formatOne(std::string& out, const Culture& c, std::string_view form, const Argument& a) {
    if (a.kind == Argument::Kind::Text) {
        out += a.text;
        return;
    }
    if (form.empty() || (a.kind != Argument::Kind::Whole && !std::isfinite(a.number))) return general(out, c, a);
    int digits = -1;
    char kind = char(form[0] & ~32);  // upper case
    auto end = form.data() + form.size();
    // A letter alone or followed by nothing but a number is a standard form; anything else is a
    // picture. Without a number digits stays -1, which the code below takes as "not given".
    bool standard = kind >= 'A' && kind <= 'Z' && (form.size() == 1 || std::from_chars(form.data() + 1, end, digits).ptr == end);
    if (!standard) return picture(out, c, form, Decimal(a));
    digits = std::min(digits, 99);
    if (kind == 'X') {
        char text[20];
        // Negative numbers that fit 32 bits are shown in 32, so -1 is FFFFFFFF and not sixteen
        // digits.
        char* last = std::to_chars(text, text + 20, uint64_t(a.whole) & (a.whole >= INT32_MIN && a.whole < 0 ? 0xFFFFFFFF : ~uint64_t(0)), 16).ptr;
        for (char* p = text; p != last; ++p)
            if (*p >= 'a' && form[0] == 'X') *p = char(*p - 32);
        out.append(size_t(std::max<ptrdiff_t>(0, digits - (last - text))), '0').append(text, last);
        return;
    }
    Decimal d(a);
    if (kind == 'P' && !d.zero()) d.point += 2;
    // For D the number means whole digits, at least one so that zero shows; for the others it
    // means decimals, two if not given.
    if (kind == 'D') digits = std::max(digits, 1);
    else if (kind == 'G') return general(out, c, a);
    else if (digits < 0) digits = 2;
    int decimals = kind == 'D' ? 0 : digits;
    d.round(decimals);
    if (d.negative && !d.zero()) out += '-';
    if (kind == 'C' && c.currencyBefore) out += c.currency;
    fixed(out, c, d, kind == 'D' ? digits : 1, decimals, decimals, kind == 'N' || kind == 'C' || kind == 'P');
    if (kind == 'C' && !c.currencyBefore) (out += "\u00A0") += c.currency;
    if (kind == 'P') out += '%';
}

bool formatArguments(std::string& out, const Culture& c, std::string_view pattern, std::span<const Argument> arguments) {
    // Where this call's text begins: a bad pattern cuts the output back to here, and what the
    // caller had before stays.
    size_t before = out.size();
    for (size_t i = 0; i < pattern.size(); ++i) {
        char f = pattern[i];
        if (f != '{' && f != '}') {
            out += f;
        } else if (i + 1 < pattern.size() && pattern[i + 1] == f) {
            out += f;
            ++i;
        } else {
            // A lone closing brace gets no end and so an empty inside, which fails the test below
            // just as an unclosed brace does.
            size_t end = f == '{' ? pattern.find('}', i) : pattern.npos, index = 0;
            std::string_view inside = end == pattern.npos ? "" : pattern.substr(i + 1, end - i - 1);
            size_t colon = std::min(inside.find(':'), inside.size());
            auto read = std::from_chars(inside.data(), inside.data() + colon, index);
            // The index must fill everything up to the colon, so "{0 }" is refused.
            if (read.ec != std::errc() || read.ptr != inside.data() + colon || index >= arguments.size()) {
                out.resize(before);
                out += pattern;
                return false;
            }
            formatOne(out, c, colon < inside.size() ? inside.substr(colon + 1) : "", arguments[index]);
            i = end;
        }
    }
    return true;
}

std::string toText(const Argument& number, const Culture& culture) {
    std::string out;
    formatOne(out, culture, "", number);
    return out;
}

// ---- cultures

const Culture& Culture::invariant() {
    static constexpr Culture culture;
    return culture;
}
const Culture& Culture::of(std::string_view locale) {
    struct Entry {
        std::string_view locale;
        Culture culture;
    };
    static constexpr std::string_view space = "\u00A0";
    static constexpr Entry entries[] = {  // the longer name first
        {"en_GB", {".", ",", "£"}}, {"en", {".", ",", "$"}}, {"de_CH", {".", "’", "CHF"}}, {"de", {",", ".", "€", false}},
        {"fr", {",", space, "€", false}}, {"pl", {",", space, "zł", false}}, {"ru", {",", space, "₽", false}},
        {"es_MX", {".", ",", "$"}}, {"es", {",", ".", "€", false}}, {"zh_TW", {".", ",", "NT$"}}, {"zh", {".", ",", "¥"}},
    };
    for (auto& e : entries)
        if (locale.starts_with(e.locale)) return e.culture;
    return invariant();
}
const Culture& Culture::device() {
    // Looked up once; later changes of the environment have no effect.
    static const Culture& found = [&]() -> const Culture& {
        for (const char* name : {"LC_ALL", "LC_NUMERIC", "LANG"})
            if (const char* value = std::getenv(name); value && *value) return of(value);
        return invariant();
    }();
    return found;
}

}  // namespace engine
