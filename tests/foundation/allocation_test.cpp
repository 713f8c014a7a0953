// In steady play nothing of the foundation asks for memory.
#include <gtest/gtest.h>
#include "allocations.h"
#include "foundation/lists/bufferedlistpool.h"
#include "foundation/text/datehelper.h"
#include "foundation/text/faststring.h"

namespace Mirk {

// Runs the text helpers and the pooled lists frame after frame and checks that the count of
// allocations stands still after a warm-up. The strings are declared outside the loop, so they
// keep the room they gained in earlier frames. Their contents are checked after the count, since
// that comparison builds strings itself.
TEST(Allocation, TextsOfTheScreenCostNoMemory) {
    struct Language {
        const Culture& culture;
        std::string pattern;
    };
    const Language languages[] = {{Culture::of("en"), "Only {0} goblins stand between {1} and the tower"},
                                  {Culture::of("pl"), "Tylko {0} goblinów dzieli gracza {1} od wieży"}};
    std::string counter, price, remaining, sentence, name = "Żaneta of the Long Northern Wall";
    long before = 0;
    for (int frame = 0; frame < 10000; ++frame) {
        if (frame == 10) before = allocations;
        auto& [culture, pattern] = languages[frame % 2];
        FastString::Write(counter, frame, '/', 10000);
        price = ToCoinFormattedString(frame * 997, culture);
        remaining = DateHelper::GetFormattedTime((10000 - frame) * ticksPerSecond);
        FastString::FormatTo(sentence, pattern, frame, name);
    }
    EXPECT_EQ(allocations, before);
    // The last frame is 9999, an odd one and so Polish: 9999 * 997 = 9969003 with no-break spaces
    // between the groups, and 10000 - 9999 leaves one second.
    EXPECT_EQ(counter + " " + price + " " + remaining, "9999/10000 9\u00a0969\u00a0003 00:00:01");
    EXPECT_EQ(sentence, "Tylko 9999 goblinów dzieli gracza Żaneta of the Long Northern Wall od wieży");
}

TEST(Allocation, ScratchListsCostNoMemory) {
    long before = 0;
    for (int frame = 0; frame < 1000; ++frame) {
        if (frame == 1) before = allocations;
        auto list = BufferedListPool<int>::Get(100);
        // 7919 shares no factor with 100, so each value from 0 to 99 comes once and after sorting
        // the item at 42 is 42.
        for (int i = 0; i < 100; ++i) list->Add(i * 7919 % 100);
        list->Sort();
        auto other = ListPool<int>::Get();
        other->assign(list->begin(), list->end());
        EXPECT_EQ((*other)[42], 42);
    }
    EXPECT_EQ(allocations, before);
}

}  // namespace Mirk
