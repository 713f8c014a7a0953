/*
 * Checks the small text tools of the core: numbers put into patterns, dates counted in ticks, and
 * UTF-8 measured in sixteen-bit units. The tests share no state with each other; most are tables
 * or literals with the exact text expected.
 */
#include <gtest/gtest.h>
#include <cmath>
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/utf8.h"

using namespace engine;

TEST(Format, PutsNumbersIntoTexts) {
    const Culture &de = Culture::of("de_DE.UTF-8"), &en = Culture::of("en_US"), &any = Culture::invariant();
    // The culture is held by reference and the texts as views, so both must outlive the table.
    struct Case {
        const Culture& culture;
        std::string_view pattern;
        Argument value;
        std::string_view expected;
    } cases[] = {
        {any, "{0}", 1.5f, "1.5"}, {any, "{0}", 0.1f, "0.1"}, {any, "{0}", 16777216.f, "1.677722E+07"}, {any, "{0}", 1e-7f, "1E-07"},
        {any, "{0}", 0.00012f, "0.00012"}, {any, "{0}", 0.00001, "1E-05"}, {any, "{0}", 1.0 / 3, "0.333333333333333"}, {any, "{0}", -0.0, "0"},
        {any, "{0}", INT64_MIN, "-9223372036854775808"}, {any, "{0}", true, "True"}, {any, "{0}", NAN, "NaN"},
        {any, "{0:D3}", 7, "007"}, {any, "{0:D3}", -7, "-007"}, {any, "{0:X2}", 10, "0A"}, {any, "{0:x}", -1, "ffffffff"},
        {any, "{0:###,###}", 1234567, "1,234,567"}, {any, "{0:###,###}", 0, ""}, {any, "{0:###,###}", 999.5f, "1,000"},
        {any, "{0:0.#}", 0.25, "0.3"}, {any, "{0:0.#}", -0.04, "0"}, {any, "{0:0.#}", 9.96f, "10"}, {de, "{0:0.#}", 2.5, "2,5"},
        {de, "{0:0.0%}", 0.1234, "12,3%"}, {any, "{0:0.0%}", 0, "0.0%"}, {any, "{0:0.00}", 1.005, "1.01"}, {any, "{0:000}", 5, "005"},
        {en, "{0:C2}", 1234.5, "$1,234.50"}, {de, "{0:C2}", -1234.5, "-1.234,50\u00A0€"}, {any, "{0:F1}", 0.05, "0.1"}, {any, "{0:N0}", 1e6, "1,000,000"},
        {any, "{{{0}}}", "a", "{a}"}, {any, "{0} {1}", 1, "{0} {1}"}, {any, "{0", 1, "{0"}, {any, "}", 1, "}"}, {any, "{x}", 1, "{x}"},
    };
    for (auto& c : cases) EXPECT_EQ(format(c.culture, c.pattern, c.value), c.expected) << c.pattern;
}

TEST(Clock, CountsTicksAndReadsPatterns) {
    // A tick is a ten-millionth of a second, counted from the start of year 1. So 4'560'000 more
    // ticks are 456 milliseconds.
    int64_t ticks = DateTime{2025, 3, 2, 9, 5, 7}.ticks();
    EXPECT_EQ(ticks, 638765031070000000);
    EXPECT_EQ(formatDate(ticks, "yyyyMMddHHmmss"), "20250302090507");
    EXPECT_EQ(formatDate(ticks, "yyyy-MM-dd'T'HH:mm:ss"), "2025-03-02T09:05:07");
    EXPECT_EQ(formatDate(ticks + 4'560'000, "HH:mm:ss.fff"), "09:05:07.456");
    EXPECT_EQ(parseDate("2025-03-02 09:05:07", "yyyy-MM-dd HH:mm:ss"), ticks);
    // The 30th of February, a digit too few, a letter among the digits, and 61 seconds.
    for (const char* wrong : {"20250230000000", "2025030209050", "2025030209050x", "20250302090561"}) EXPECT_FALSE(parseDate(wrong, "yyyyMMddHHmmss")) << wrong;
    setClock(ticks);
    // The clock runs on after being set, so up to one second, 1e7 ticks, is allowed.
    EXPECT_NEAR(double(utcNow() - ticks), 0, 1e7);
}

TEST(Utf8, CountsSixteenBitUnitsAndSurvivesBrokenText) {
    std::string text = "Zażółć 第7天 🏹";
    EXPECT_EQ(utf8::units(text), 13u);
    EXPECT_EQ(utf8::characters(text), 12u);
    // The bow takes two units, 12 and 13. A cut after 12 would split it, so it is left out whole.
    EXPECT_EQ(utf8::prefix(text, 12), "Zażółć 第7天 ");  // half a character is none
    std::string back;
    for (size_t at = 0; at < text.size();) utf8::append(back, utf8::next(text, at));
    EXPECT_EQ(back, text);
    // A cut-off sequence, a surrogate, an overlong form, an impossible first byte and a stray
    // continuation byte. Each step must also move on, or the loop wouldn't end; in the last text
    // it starts behind the valid a.
    for (std::string_view broken : {"\xC3", "\xE7\xAC", "\xED\xA0\x80", "\xC0\x80", "\xF8", "a\x80"})
        for (size_t at = broken[0] == 'a'; at < broken.size();) EXPECT_EQ(utf8::next(broken, at), 0xFFFDu);
}
