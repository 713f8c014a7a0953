// The heartbeat of the game: jobs, events and pools.
#include <benchmark/benchmark.h>
#include "app/events/eventqueue.h"
#include "app/pools/poolable.h"
#include "app/types.h"
#include "engine/scene/types.h"
#include "engine/scene/world.h"

using namespace Mirk;

namespace {

// Both kinds of call end in the same sum, so one type serves the job benchmarks through OnCallback
// and the event benchmark through OnGoldChanged.
struct Receiver : Object, ICallbackReceiver, IGoldListener {
    float sum = 0;
    void OnCallback(int, float value) override { sum += value; }
    void OnGoldChanged(int amount, int) override { sum += float(amount); }
};

// 10,000 live jobs of all kinds: one pass of a frame.
void AdvanceJobs(benchmark::State& state) {
    using CM = CallbackManager;
    // The jobs are given raw pointers, so each receiver has an allocation of its own: when the
    // vector grows, it moves the unique_ptrs and not the receivers.
    std::vector<std::unique_ptr<Receiver>> all;
    for (int i = 0; i < 10'000; ++i) {
        all.push_back(std::make_unique<Receiver>());
        Receiver* r = all.back().get();
        switch (i % 5) {
        case 0: CM::OnUpdate(r, 0); break;
        case 1: CM::DelayedCallback(r, 0, 1e6f); break;
        case 2: CM::RepeatCallback(r, 0, 0.1f); break;
        case 3: CM::PeriodicCallback(r, 0, 1e6f); break;
        case 4: CM::PeriodicCallbackInverse(r, 0, 1, 1e6f); break;
        }
    }
    // No engine frame runs here, so the step is set by hand. At 1/60 a pass, 0.1 is six passes and
    // 1e6 is 60 million.
    engine::time.unscaledDelta = 1 / 60.f;
    for (auto _ : state) CM::FramePass();
    // The receivers die with this function, so the jobs that point at them have to go first.
    CM::CancelJobs();
}
BENCHMARK(AdvanceJobs)->Unit(benchmark::kMillisecond);

void ScheduleAndCancel(benchmark::State& state) {
    Receiver r;
    std::vector<JobCancellationToken> tokens(1000);
    for (auto _ : state) {
        for (auto& t : tokens) t = CallbackManager::DelayedCallback(&r, 0, 1);
        for (auto& t : tokens) t.Cancel();
        CallbackManager::FramePass();  // gives the records back
    }
    // 1000 schedulings and 1000 cancellations a round; the time of FramePass is spread over them.
    state.SetItemsProcessed(state.iterations() * 2000);
}
BENCHMARK(ScheduleAndCancel);

void EventToFiftyListeners(benchmark::State& state) {
    std::vector<std::unique_ptr<Receiver>> all;
    for (int i = 0; i < 50; ++i) {
        all.push_back(std::make_unique<Receiver>());
        EventQueue::GoldListeners.Add(all.back().get());
    }
    for (auto _ : state) EventQueue::NotifyOnGoldChanged(1, 1);
    // The list of listeners outlives this function and the receivers do not.
    for (auto& r : all) EventQueue::GoldListeners.Remove(r.get());
}
BENCHMARK(EventToFiftyListeners);

struct Spark : BaseBehaviourPoolable {
    static void describe(Types& t) { t.add<Spark, BaseBehaviourPoolable>("BenchSpark"); }
};

void SpawnAndDespawn(benchmark::State& state) {
    // The tag BenchSpark is the name under which describe adds Spark.
    auto original = Template::parse("<object name='Spark'><BenchSpark/><BaseBehaviour/><BaseBehaviour/></object>", "spark.xml");
    for (auto _ : state) PoolManagement::ObjectPool::Spawn(original->root(), {1, 2, 3})->get<Spark>()->Despawn();
    PoolManagement::ObjectPool::ClearCache();
    scenes().clear();
}
BENCHMARK(SpawnAndDespawn);

// Initialising this constant runs the lambda once at program start, so the types are described
// before a benchmark parses its template.
const bool described = [] {
    Types types;
    describeValues(types);
    describeScene(types);
    describeApp(types);
    Spark::describe(types);
    return true;
}();

}  // namespace
