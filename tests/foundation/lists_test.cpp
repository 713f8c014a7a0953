/*
 * Checks the lists, pools, searches and the dictionary at their edges: empty input, positions out
 * of range, duplicates and changes during use. BufferedList keeps its memory when cleared, and the
 * pools lend a list again once its handle has let go of it. The search helpers work on a vector as
 * well as on a BufferedList; where nothing matches they give an empty value or a null pointer,
 * unless the caller chose First, which throws, or gave a fallback. items() copies a BufferedList
 * into a vector so that it can be compared whole.
 */
#include <gtest/gtest.h>
#include <memory>
#include <random>
#include "foundation/lists/aggregate.h"
#include "foundation/lists/bufferedlist.h"
#include "foundation/lists/change.h"
#include "foundation/lists/dictionary.h"
#include "foundation/lists/bufferedlistpool.h"
#include "foundation/lists/search.h"

namespace Mirk {

template <class T>
std::vector<T> items(const BufferedList<T>& list) { return {list.begin(), list.end()}; }

TEST(BufferedList, GrowsKeepsOrderAndClears) {
    BufferedList<std::string> list;
    EXPECT_EQ(list.Capacity(), 0);
    for (const char* s : {"a", "b", "c", "d"}) list.Add(s);
    EXPECT_EQ(list.Capacity(), 4);
    list.Insert(0, "x");
    // A position past the end appends, while a negative one throws. The fifth item made the
    // capacity grow from 4 to 8, so this sixth one fits.
    list.Insert(99, "end");
    EXPECT_EQ(list.Capacity(), 8);
    EXPECT_EQ(items(list), (std::vector<std::string>{"x", "a", "b", "c", "d", "end"}));
    list.Add(list[1]);  // an item of its own, also when it has to grow
    EXPECT_TRUE(list.Remove("a"));
    EXPECT_FALSE(list.Remove("nobody"));
    // RemoveAt ignores positions outside the list, unlike operator[], which throws.
    list.RemoveAt(-1);
    list.RemoveAt(list.Length());
    EXPECT_EQ(items(list), (std::vector<std::string>{"x", "b", "c", "d", "end", "a"}));
    EXPECT_EQ(list.RemoveAll([](auto& s) { return s.size() == 1 && s != "c"; }), 4);
    EXPECT_EQ(items(list), (std::vector<std::string>{"c", "end"}));
    EXPECT_EQ(list.Pop(), "end");
    list.Clear();
    EXPECT_EQ(list.Pop(), "");
    EXPECT_EQ(list.Capacity(), 8);
    list.Trim();
    EXPECT_EQ(list.Capacity(), 0);
    list.SetLength(3);
    EXPECT_EQ(list.Last(), "");
    list.Release();
    EXPECT_EQ(list.Capacity(), 0);
}

TEST(BufferedList, RefusesWrongIndexes) {
    BufferedList<int> list{1, 2};
    EXPECT_THROW(list[2], std::out_of_range);
    EXPECT_THROW(list[-1], std::out_of_range);
    EXPECT_THROW(list.Insert(-1, 0), std::out_of_range);
    EXPECT_THROW(BufferedList<int>().Last(), std::out_of_range);
}

TEST(BufferedList, MayChangeUnderAWalkAndWhileItemsGo) {
    BufferedList<int> list{1, 2, 3};
    int sum = 0;
    // The length is read anew in each round, so the added 11 and 12 are visited as well; being 3
    // or more they add nothing.
    for (int i = 0; i < list.Length(); ++i) {
        sum += list[i];
        if (list[i] < 3) list.Add(list[i] + 10);
    }
    EXPECT_EQ(sum, 1 + 2 + 3 + 11 + 12);

    struct Leaves {  // an item whose end removes another one
        BufferedList<std::shared_ptr<Leaves>>* from = nullptr;
        ~Leaves() { if (from) from->RemoveAt(0); }
    };
    BufferedList<std::shared_ptr<Leaves>> owners;
    for (int i = 0; i < 3; ++i) owners.Add(std::make_shared<Leaves>());
    owners[1]->from = &owners;
    // RemoveAt has to bring the list in order before the item is destroyed, since its destructor
    // removes item 0 of the same list: 3 - 1 - 1 = 1.
    owners.RemoveAt(1);
    EXPECT_EQ(owners.Length(), 1);
}

TEST(BufferedList, FindsNaNAndSortsStably) {
    BufferedList<float> floats{1, NAN, 2};
    // NAN is not equal to itself, so IndexOf needs more than ==.
    EXPECT_EQ(floats.IndexOf(NAN), 1);

    std::mt19937 random(1);
    for (int length : {0, 1, 2, 15, 17, 100, 1000}) {
        BufferedList<std::pair<int, int>> pairs;
        for (int i = 0; i < length; ++i) pairs.Add({int(random() % 20), i});
        // The second number is the original position, so sorting whole pairs gives exactly what a
        // stable sort by the first number must give.
        auto expected = items(pairs);
        std::ranges::sort(expected);
        pairs.Sort([](auto& a, auto& b) { return a.first < b.first; });
        EXPECT_EQ(items(pairs), expected) << length;
        pairs.Sort([&](auto&, auto&) { return random() % 2 == 0; });  // nonsense may shuffle, but loses nothing
        auto left = items(pairs);
        std::ranges::sort(left);
        EXPECT_EQ(left, expected) << length;
    }
}

TEST(Pools, LendAgainWhatCameBackEmpty) {
    const void* first;
    {
        auto list = ListPool<int>::Get();
        auto other = ListPool<int>::Get();
        EXPECT_NE(list.get(), other.get());
        first = other.get();
        other->assign(100, 7);
    }
    auto again = ListPool<int>::Get(), after = ListPool<int>::Get();
    EXPECT_TRUE(again.get() == first || after.get() == first);
    EXPECT_TRUE(again->empty() && after->empty());
    auto big = BufferedListPool<int>::Get(10);
    EXPECT_EQ(big->Length(), 0);
    EXPECT_GE(big->Capacity(), 10);

    static int cleared, taken;
    cleared = taken = 0;
    // The first lambda runs when an item comes back and leaves 5 in it, the same as a new one from
    // the second; the third runs at each Get, hence 3 for one, a and b.
    static constinit ObjectPool<int> pool([](int& i) { ++cleared, i = 5; }, [] { return 5; }, [](int&) { ++taken; });
    auto one = pool.Get();
    EXPECT_EQ(*one, 5);
    auto moved = std::move(one);
    one.Release();  // holds nothing any more
    moved.Release();
    moved.Release();  // a second time
    // Release was called three times, but one item came back: an emptied handle does nothing.
    EXPECT_EQ(cleared, 1);
    EXPECT_EQ(pool.countActive(), 0);
    auto a = pool.Get(), b = pool.Get();
    EXPECT_NE(a.get(), b.get());
    EXPECT_EQ(pool.countActive(), 2);
    EXPECT_EQ(taken, 3);
    a = std::move(b);  // what a held goes back
    EXPECT_EQ(pool.countActive(), 1);
}

TEST(Search, HandsOutWhatIsUsed) {
    std::vector<int> numbers{3, 8, 8, 1};
    auto even = [](int i) { return i % 2 == 0; };
    auto big = [](int i) { return i > 100; };
    EXPECT_EQ(Find(numbers, even), 8);
    // From position 3 just the 1 is left, which is odd, so the default 0 is returned; a start past
    // the end does the same.
    EXPECT_EQ(Find(numbers, even, 3), 0);
    EXPECT_EQ(Find(numbers, even, 99), 0);
    EXPECT_EQ(FindNext(numbers, [](int i) { return i == 3; }), 8);
    EXPECT_EQ(FindNext(numbers, [](int i) { return i == 1; }), 0);
    EXPECT_EQ(FindOr(numbers, big, -7), -7);
    EXPECT_THROW(First(numbers, big), std::runtime_error);
    EXPECT_EQ(FindAll(numbers, even, 2), std::vector{8});
    EXPECT_EQ(FindAllIndex(numbers, even), (std::vector{1, 2}));
    EXPECT_EQ(LastOrDefault(numbers), 1);
    EXPECT_EQ(LastOrDefault(BufferedList<int>{8, 2}), 2);
    EXPECT_EQ(LastExcept(numbers, [](int i) { return i == 1; }), 8);
    EXPECT_EQ(LastOr(std::vector<int>(), 4), 4);
    EXPECT_TRUE(Contains(numbers, 1));
    EXPECT_FALSE(Contains(numbers, even, 3));
    EXPECT_TRUE(All(std::vector<int>(), big));
    EXPECT_EQ(Count(numbers, even), 2);

    // For strings Find returns a pointer into the list, so the item can be changed through it, and
    // null if there is none.
    std::vector<std::string> names{"ann", "bob"};
    *Find(names, [](auto& n) { return n == "bob"; }) = "rob";  // the item itself
    EXPECT_EQ(names[1], "rob");
    EXPECT_EQ(Find(names, [](auto& n) { return n.empty(); }), nullptr);
    std::vector<std::unique_ptr<int>> owned;
    EXPECT_EQ(LastOrDefault(owned), nullptr);
    owned.push_back(std::make_unique<int>(9));
    EXPECT_EQ(*LastOrDefault(owned), 9);
}

TEST(Aggregate, FirstOfEqualOnesWinsAndNothingGivesMinusOne) {
    std::vector<std::pair<std::string, float>> list{{"a", 1.5f}, {"b", 3}, {"c", 3}};
    auto value = [](auto& p) { return p.second; };
    // b and c both have 3; an equal value later must not replace the first.
    EXPECT_EQ(MaxValue(list, value)->first, "b");
    EXPECT_EQ(MaxIndex(list, value), 1);
    EXPECT_FLOAT_EQ(Sum(list, value), 7.5f);
    EXPECT_FLOAT_EQ(Average(list, value), 2.5f);
    list.clear();
    EXPECT_EQ(Max(list, value), -1);
    EXPECT_EQ(Sum(list, value), 0);
    EXPECT_EQ(MaxValue(list, value), nullptr);
    // -1 stands for an empty list and is no lower limit. A list whose maximum is -1 gives the same
    // answer.
    EXPECT_EQ(Max(std::vector{-5}), -5);
}

TEST(Change, MakesAndShortensLists) {
    std::vector<int> list{1, 2, 3, 12};
    auto lastDigit = [](int i) { return i % 10; };
    EXPECT_EQ(Select(list, lastDigit), (std::vector{1, 2, 3, 2}));
    EXPECT_EQ(SelectDistinct(list, lastDigit), (std::vector{1, 2, 3}));
    EXPECT_EQ(SelectDistinctValues(list, lastDigit), (std::vector{1, 2, 3}));
    EXPECT_EQ(WithoutLast(list, 3), std::vector{1});
    EXPECT_TRUE(WithoutLast(list, 9).empty());
    EXPECT_EQ(ToStringFull(list), "1, 2, 3, 12");
    EXPECT_EQ(ToStringFull(std::vector<std::string>()), "[]");
    EXPECT_FALSE(TryAdd(list, 3));
    EXPECT_TRUE(TryAdd(list, 4));
    RemoveLast(list, 2);
    EXPECT_EQ(list, (std::vector{1, 2, 3}));
    BufferedList<int> buffered{1, 2};
    // The given list is emptied before it is filled, so its 1 and 2 are gone, and 0 counts as
    // null.
    EXPECT_EQ(items(SelectNotNull(std::vector{5, 0, 7}, std::identity(), buffered)), (std::vector{5, 7}));
    EXPECT_EQ(WithoutLast(buffered), std::vector{5});
    RemoveLast(buffered, 5);
    EXPECT_EQ(buffered.Length(), 0);

    std::vector keys{2, 1, 2};
    std::vector<std::string> values{"x", "y", "z"};
    Sort(keys, values);
    EXPECT_EQ(values, (std::vector<std::string>{"y", "x", "z"}));
}

TEST(Dictionary, KeepsTheOrderOfItsKeys) {
    Dictionary<std::string, int> prices{{"spade", 7}, {"arrow", 1}};
    EXPECT_FALSE(prices.AddOrSkip("arrow", 9));
    // This pointer must still hold after a hundred more entries, so growth may not move the
    // values.
    int* arrow = prices.Find("arrow");
    for (int i = 0; i < 100; ++i) prices.Set("bow" + std::to_string(i), i);
    EXPECT_EQ(arrow, prices.Find(std::string_view("arrow")));
    EXPECT_TRUE(prices.Remove("spade"));
    EXPECT_FALSE(prices.Remove("spade"));
    EXPECT_EQ(prices.Find("spade"), nullptr);
    for (auto& [name, price] : prices) price += 1;
    EXPECT_EQ(prices.begin()->first, "arrow");
    // Prices were raised by 1: arrow has 2 and bow0 to bow3 have 1 to 4, in the order they were
    // added.
    EXPECT_EQ(FindAllValue(prices, [](auto& pair) { return pair.first.size() < 6 && pair.second < 5; }), (std::vector{2, 1, 2, 3, 4}));
    EXPECT_EQ(FindValue(prices, [](int price) { return price > 500; }), nullptr);

    auto copy = prices;
    prices.Clear();
    EXPECT_EQ(copy.Count(), 101);
    EXPECT_EQ((++copy.begin())->first, "bow0");

    Dictionary<std::string, int> more{{"arrow", 5}, {"net", 6}};
    // 2 is the value in copy; without Overwrite the first dictionary wins, and copy itself stays
    // as it was.
    EXPECT_EQ(*Append(copy, more).Find("arrow"), 2);
    EXPECT_EQ(*Append(copy, more, OnKeyCollision::Overwrite).Find("arrow"), 5);
    EXPECT_FALSE(copy.Contains("net"));
    EXPECT_THROW(ToDictionary(std::vector{1, 2, 11}, [](int i) { return i % 10; }), std::invalid_argument);

    Options options{{"arrows", 5}}, defaults{{"arrows", 9}, {"speed", 1.5f}};
    // The options are asked first, then the defaults; a name in neither gives 0, and a value of
    // another type throws instead of being converted.
    EXPECT_EQ(GetTypeArg<int>(options, "arrows", defaults), 5);
    EXPECT_EQ(GetTypeArg<float>(options, "speed", defaults), 1.5f);
    EXPECT_EQ(GetTypeArg<int>(options, "nothing", defaults), 0);
    EXPECT_THROW(GetTypeArg<float>(options, "arrows"), std::bad_any_cast);
}

}  // namespace Mirk
