/*
 * Sets the project's own helpers for lists, sorting, searching, weighted choice and scratch lists
 * beside a standard or handwritten way to do the same. The members of a group get equal input: the
 * lists of random numbers come from one function that seeds the generator anew, so each call with
 * the same count gives the same list. What a round produces goes to DoNotOptimize, which keeps the
 * compiler from removing the work.
 */
#include <benchmark/benchmark.h>
#include <algorithm>
#include <vector>
#include "foundation/lists/bufferedlist.h"
#include "foundation/lists/listpool.h"
#include "foundation/lists/pick.h"

namespace Mirk {

// Each measurement stands beside the same work done with the standard library.
static void append_vector(benchmark::State& state) {
    for (auto _ : state) {
        // Begins without memory in each round, so growing is measured along with appending.
        std::vector<int> list;
        for (int i = 0; i < state.range(0); ++i) list.push_back(i);
        benchmark::DoNotOptimize(list.data());
    }
}
static void append_BufferedList(benchmark::State& state) {
    for (auto _ : state) {
        BufferedList<int> list;
        for (int i = 0; i < state.range(0); ++i) list.Add(i);
        benchmark::DoNotOptimize(list.begin());
    }
}
BENCHMARK(append_vector)->Arg(10)->Arg(1000);
BENCHMARK(append_BufferedList)->Arg(10)->Arg(1000);

static void refill_vector(benchmark::State& state) {
    // Kept between rounds; a cleared vector holds its capacity, so from the second round on
    // nothing has to be allocated.
    std::vector<int> list;
    for (auto _ : state) {
        list.clear();
        for (int i = 0; i < 1000; ++i) list.push_back(i);
        benchmark::DoNotOptimize(list.data());
    }
}
static void refill_BufferedList(benchmark::State& state) {
    BufferedList<int> list;
    for (auto _ : state) {
        list.Clear();
        for (int i = 0; i < 1000; ++i) list.Add(i);
        benchmark::DoNotOptimize(list.begin());
    }
}
BENCHMARK(refill_vector);
BENCHMARK(refill_BufferedList);

template <class List>
static void walk(benchmark::State& state) {
    std::vector<int> numbers(1000, 3);
    // Both list types are built from the same vector ahead of the loop, which leaves only the
    // iteration to be timed.
    List list(numbers);
    for (auto _ : state) {
        int sum = 0;
        for (int i : list) sum += i;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(walk<std::vector<int>>);
BENCHMARK(walk<BufferedList<int>>);

static void walkByIndex_vector(benchmark::State& state) {  // at() is what our [] does: it checks
    std::vector<int> list(1000, 3);
    for (auto _ : state) {
        int sum = 0;
        for (size_t i = 0; i < list.size(); ++i) sum += list.at(i);
        benchmark::DoNotOptimize(sum);
    }
}
static void walkByIndex_BufferedList(benchmark::State& state) {
    BufferedList<int> list(std::vector<int>(1000, 3));
    for (auto _ : state) {
        int sum = 0;
        for (int i = 0; i < list.Length(); ++i) sum += list[i];
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(walkByIndex_vector);
BENCHMARK(walkByIndex_BufferedList);

// Reseeds the shared generator, so the input is the same in each run and for each candidate. All
// numbers are at least 1, which lets them serve as weights too.
static std::vector<int> numbers(int count) {
    random.seed(1);
    std::vector<int> numbers(size_t(count), 0);
    for (int& n : numbers) n = random.range(1, 100000);
    return numbers;
}

// Sorting: a plain insertion loop, the standard library's stable sort, and ours, which needs no memory.
static void sort_loop(std::vector<int>& list) {
    // Each element sinks to the left until its neighbour is not larger: 3 1 2 becomes 1 3 2 and
    // then 1 2 3. The strict comparison leaves equal numbers in their order, so this sort is
    // stable like the other two.
    for (size_t i = 1; i < list.size(); ++i)
        for (size_t k = i; k > 0 && list[k] < list[k - 1]; --k) std::swap(list[k], list[k - 1]);
}
// The standard library may take a temporary buffer for this, so its time can include an
// allocation.
static void sort_std(std::vector<int>& list) { std::stable_sort(list.begin(), list.end()); }
static void sort_StableSort(std::vector<int>& list) { StableSort(list.begin(), list.end()); }
// The sort is a template argument, so each candidate gets a benchmark of its own with a direct
// call that can be inlined.
template <void (*sort)(std::vector<int>&)>
static void sorting(benchmark::State& state) {
    std::vector<int> shuffled = numbers(int(state.range(0))), list;
    for (auto _ : state) {
        // Restores the shuffled order; without it every round after the first would sort a sorted
        // list. The copy is timed, but equally for all three, and it reuses the memory list
        // already has.
        list = shuffled;
        sort(list);
        benchmark::DoNotOptimize(list.data());
    }
}
BENCHMARK(sorting<sort_loop>)->Arg(10)->Arg(50)->Arg(300);
BENCHMARK(sorting<sort_std>)->Arg(10)->Arg(50)->Arg(300);
BENCHMARK(sorting<sort_StableSort>)->Arg(10)->Arg(50)->Arg(300);

static void search_loop(benchmark::State& state) {
    std::vector<int> list = numbers(300);
    // The last number is the wanted one, so a search walks the whole list unless the same number
    // happens to stand earlier.
    int wanted = list.back();
    for (auto _ : state) {
        int found = 0;
        for (int n : list)
            if (n == wanted) {
                found = n;
                break;
            }
        benchmark::DoNotOptimize(found);
    }
}
static void search_std(benchmark::State& state) {
    std::vector<int> list = numbers(300);
    int wanted = list.back();
    // The iterator can be read without a check against the end, because the wanted number was
    // taken from this very list.
    for (auto _ : state) benchmark::DoNotOptimize(*std::ranges::find_if(list, [=](int n) { return n == wanted; }));
}
static void search_Find(benchmark::State& state) {
    std::vector<int> list = numbers(300);
    int wanted = list.back();
    for (auto _ : state) benchmark::DoNotOptimize(Find(list, [=](int n) { return n == wanted; }));
}
BENCHMARK(search_loop);
BENCHMARK(search_std);
BENCHMARK(search_Find);

static void weights_loop(benchmark::State& state) {
    std::vector<int> list = numbers(30);
    for (auto _ : state) {
        int total = 0, index = -1;
        for (int weight : list) total += weight;
        // Draws a point on the line of all weights laid end to end, then walks along it. With
        // weights 2, 3, 5 and 4 drawn: 4 is not below 2, so 2 remain; 2 is below 3, so the index
        // is 1. The sum of 30 weights up to 100,000 fits an int easily.
        int drawn = random.range(0, total);
        for (size_t i = 0; i < list.size(); ++i) {
            if (drawn < list[i]) {
                index = int(i);
                break;
            }
            drawn -= list[i];
        }
        benchmark::DoNotOptimize(index);
    }
}
static void weights_RandomIndexByWeight(benchmark::State& state) {
    std::vector<int> list = numbers(30);
    // Adding up, drawing and finding the place all happen anew in each round, as in the loop
    // above.
    for (auto _ : state) benchmark::DoNotOptimize(RandomIndexByWeight(list));
}
BENCHMARK(weights_loop);
BENCHMARK(weights_RandomIndexByWeight);

static void scratch_vector(benchmark::State& state) {
    for (auto _ : state) {
        // Twenty appends without a reserve make the vector grow several times, and all of that is
        // paid in each round.
        std::vector<int> list;
        for (int i = 0; i < 20; ++i) list.push_back(i);
        benchmark::DoNotOptimize(list.data());
    }
}
static void scratch_ListPool(benchmark::State& state) {
    for (auto _ : state) {
        // What Get returns goes out of scope at the end of each round, before the next Get.
        auto list = ListPool<int>::Get();
        for (int i = 0; i < 20; ++i) list->push_back(i);
        benchmark::DoNotOptimize(list->data());
    }
}
BENCHMARK(scratch_vector);
BENCHMARK(scratch_ListPool);

}  // namespace Mirk
