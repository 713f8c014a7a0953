/*
 * Checks the text helpers, from filling placeholders to writing C++ source, by comparing whole
 * strings, spaces and line ends included. Two things are shared beyond a single test: the level in
 * Indent, which the tests bring back to 0 when done, and the clock, which the date tests set
 * themselves before relying on it.
 */
#include <gtest/gtest.h>
#include "foundation/text/codeunits.h"
#include "foundation/text/datehelper.h"
#include "foundation/text/faststring.h"
#include "foundation/text/indentation.h"
#include "foundation/text/stringextension.h"

namespace Mirk {

TEST(FastString, FillsPlaceholders) {
    using FastString::Format;
    EXPECT_EQ(Format("{0}/{0}", 7), "7/7");
    EXPECT_EQ(Format("Level {0}", -3), "Level -3");
    EXPECT_EQ(Format("{1} and {0}", "a", std::string("b")), "b and a");
    // The values go in one after the other: {0} turns into "{1}", which the second value then
    // fills. A value isn't searched for its own placeholder, so the next line ends.
    EXPECT_EQ(Format("{0}", "{1}", "x"), "x");  // what is put in may ask for the next value
    EXPECT_EQ(Format("{0}", "{0}"), "{0}");
    // {2} has no value and {0 0} is no placeholder, so both stay. Doubled braces are no escape:
    // the inner {0} is filled and the outer brace remains.
    EXPECT_EQ(Format("{2} {0 0} {{0}", 5), "{2} {0 0} {5");
    EXPECT_EQ(Format("", 5), "");
    // The smallest int has no positive counterpart, so its digits can't be had by negating it as
    // an int.
    EXPECT_EQ(ToStringFast(INT32_MIN), "-2147483648");
    std::string line = "old";
    FastString::Write(line, 3, '/', int64_t(-12), " żółw");
    EXPECT_EQ(line, "3/-12 żółw");
    line = "Level {0} of 3";
    // Pattern and target are the same string, so the target must not be cleared while the pattern
    // is still being read.
    FastString::FormatTo(line, line, 40000);
    EXPECT_EQ(line, "Level 40000 of 3");
}

TEST(StringExtension, SmallOperations) {
    // Only one of the two occurrences is removed.
    EXPECT_EQ(Remove("Glow Highlight Highlight", " Highlight"), "Glow Highlight");
    EXPECT_EQ(Remove("Glow", "x"), "Glow");
    EXPECT_TRUE(ContainsIgnore("Żółty ŁUK", "łuk"));
    EXPECT_FALSE(ContainsIgnore("bow", "bows"));
    // Text that is no number gives 0, the same as a real 0.
    struct { const char* text; int number; } numbers[] = {{"", 0}, {"-12", -12}, {"007", 7}, {"x", 0}, {"-2147483648", INT32_MIN}};
    for (auto& n : numbers) EXPECT_EQ(ToInt32(n.text), n.number) << n.text;
    EXPECT_EQ(GetVersionNumberFromBuildID("1.4.2.117"), "1.4.2");
    EXPECT_EQ(GetVersionNumberFromBuildID("1"), "");
}

TEST(Indentation, FollowsTheLevel) {
    std::string text;
    AppendLineUnix(text, "{");
    ++Indent;
    IndentAppendLineUnix(text, "return;");
    --Indent;
    IndentAppend(text, "}");
    // A line begun by IndentAppend is finished here; the level is 0 again, so no spaces come
    // between. D3 fills 7 up to 007.
    IndentAppendLineUnixFormat(text, " {0:D3}", 7);
    EXPECT_EQ(text, "{\n    return;\n} 007\n");
}

TEST(CodeUnits, WriteWhatCompiles) {
    std::string text;
    // One level in, as for members of a class; it is set back below, or later tests would inherit
    // it.
    Indent = 1;
    Variable{"std::string_view", "name", Quoted("\"Ben\"")}.Compile(text);
    // The last value replaces "static constexpr", and without a value there is no equals sign.
    Variable{"int", "count", "", "extern"}.Compile(text);
    ArrayVariable{"int", "prices", {{{"80"}, {"120", {"the dwarf's"}}}}}.Compile(text);
    ArrayVariable{"int", "others", {}, "extern"}.Compile(text);
    GMethod{"void", "Forget", {}, {"for tests"}}.Compile(text);
    // The first option is wrapped into a return, the second is written as it stands, and the last
    // text is returned after the switch.
    GetMethodWithInput{{"int", "Price", {{"int", "bow", {"from 0"}}, {"bool", "isNew"}}},
                       {"bow", {SwitchOptionReturn("0", "80"), {"1", "break;"}}, "prices[1]"}}.Compile(text);
    Indent = 0;
    EXPECT_EQ(text, R"(    static constexpr std::string_view name = "\"Ben\"";
    extern int count;
    static constexpr int prices[] = { 80, 120/*the dwarf's*/ };
    extern int others[];
/*for tests*/
    static void Forget()
    static int Price(int bow/*from 0*/, bool isNew)
    {
        switch (bow)
        {
            case 0:
                return 80;
            case 1:
                break;
        }
        return prices[1];
    }
)");
}

TEST(DateHelper, StampsAndCountsDown) {
    setClock(DateTime{2025, 3, 2, 9, 5, 7}.ticks());
    EXPECT_EQ(DateHelper::GetTimeStamp(), "20250302090507");
    // The first eleven digits are the whole seconds since the start of the year 1.
    EXPECT_EQ(DateHelper::GetRealTime().substr(0, 11), "63876503107");
    // Negative time counts as none, fractions of a second are cut off, and hours run on past 24
    // and past two digits.
    struct { double seconds; const char* text; } times[] = {
        {0, "00:00:00"}, {-5, "00:00:00"}, {59.9, "00:00:59"}, {36 * 3600, "36:00:00"}, {360000 - 1, "99:59:59"}, {4445 * 3600 + 61, "4445:01:01"},
    };
    for (auto& t : times) EXPECT_EQ(DateHelper::GetFormattedTime(int64_t(t.seconds * ticksPerSecond)), t.text);
    EXPECT_EQ(DateHelper::GetTimeInMinSec(125 * ticksPerSecond), "02:05");
}

// It began when the clock was ahead.
TEST(DateHelper, AWaitNeverLastsLongerThanItsLength) {
    const int64_t minute = 60 * ticksPerSecond;
    int64_t end = utcNow() + 1000 * ticksPerSecond;
    // The end lies 1000 seconds ahead, but a wait of a minute can't have more than a minute left.
    EXPECT_EQ(DateHelper::TimeLeft(end, minute), minute);
    setClock(utcNow() + minute);
    // The old end would still be 940 seconds away. 0 comes out only because the first call drew
    // the end in to a minute from then.
    EXPECT_EQ(DateHelper::TimeLeft(end, minute), 0);
}

TEST(Coins, AreGroupedAsTheLanguageDoes) {
    EXPECT_EQ(ToCoinFormattedString(0), "0");
    EXPECT_EQ(ToCoinFormattedString(999, Culture::invariant()), "999");
    EXPECT_EQ(ToCoinFormattedString(-1234567, Culture::invariant()), "-1,234,567");
    EXPECT_EQ(ToCoinFormattedString(1234567, Culture::of("de")), "1.234.567");
}

}  // namespace Mirk
