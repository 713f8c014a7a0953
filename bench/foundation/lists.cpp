/*
 * Compares BufferedList with std::vector in three uses: filling a new list, filling the same list
 * again, and walking over the elements by iterator or by index. In each pair the loops are alike
 * and only the list type differs, so a change to one side has to be made to the other as well.
 * DoNotOptimize receives the result in every round, or the compiler could drop the work.
 */
#include <benchmark/benchmark.h>
#include <vector>
#include "foundation/lists/bufferedlist.h"

using namespace Mirk;

// Each measurement stands beside the same work done with the standard library.
static void append_vector(benchmark::State& state) {
    for (auto _ : state) {
        // A new list each round, so the memory it asks for while growing is part of the time.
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
    // Lives through all rounds: clear keeps a vector's capacity, so after the first round only the
    // writing remains.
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

// List must be constructible from a std::vector<int>; the copy is made before the loop and not
// timed.
template <class List>
static void walk(benchmark::State& state) {
    std::vector<int> numbers(1000, 3);
    List list(numbers);
    for (auto _ : state) {
        int sum = 0;
        for (int i : list) sum += i;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(walk<std::vector<int>>);
BENCHMARK(walk<BufferedList<int>>);

static void walkByIndex_vector(benchmark::State& state) {
    std::vector<int> list(1000, 3);
    for (auto _ : state) {
        int sum = 0;
        for (size_t i = 0; i < list.size(); ++i) sum += list[i];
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
