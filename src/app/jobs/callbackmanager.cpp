/*
 * Keeps timed jobs in reusable records and drives them from one scene object, with a pass each for
 * fixed steps, frames and late updates. Scheduling goes through enter, which hands back a token
 * holding the record and its version; each pass calls run, which lets advance move every due job
 * on and finish make the last calls. Ending a job only marks it and raises the version, which
 * voids its tokens. The slots are put in order by compact, and only when no pass or last call is
 * under way, so indices and records stay valid during callbacks.
 */
#include "app/jobs/callbackmanager.h"
#include <deque>
#include <string>
#include <vector>
#include "app/global.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/core/type.h"
#include "engine/scene/world.h"

namespace Mirk {
namespace {

// Live jobs stand first, in the order in which they were scheduled; free records behind them. A record that has ended is
// handed out again only after the next compaction, so a receiver that schedules from its last call gets another one.
struct Worker {
    std::deque<Job> records;  // never move, never go
    std::vector<Job*> slots;
    size_t used = 0;          // slots handed out
    int passes = 0;           // running now: no compaction meanwhile
    bool ended = false;       // a job ended since the last compaction
    float delta = 0, unscaledDelta = 0;
};
Worker& worker() {
    // Never deleted, so it can still be reached while static objects are destroyed at exit.
    static auto* worker = new Worker;
    return *worker;
}

}  // namespace

// The scene object by which the engine drives the scheduler.
class CallbackManagerBehaviour : public Component {
public:
    void onFixed() override { CallbackManager::FixedPass(); }
    void onFrame() override { CallbackManager::FramePass(); }
    void onLate() override { CallbackManager::LatePass(); }
    static void Initialize() {
        static Ref<CallbackManagerBehaviour> instance;
        if (instance || !typeSlot<CallbackManagerBehaviour>) return;
        SceneObject& object = world().create("CallbackManager");
        scenes().keep(object);
        instance = &object.add<CallbackManagerBehaviour>();
    }
};
void describeJobs(Types& types) {
    types.interface<ICallbackReceiver>("ICallbackReceiver");
    types.add<CallbackManagerBehaviour, Component>("CallbackManagerBehaviour");
}

JobCancellationToken CallbackManager::enter(Ref<ICallbackReceiver> receiver, const std::type_info& type, Job::Kind kind, int id, int endId,
                                            float delay, JobTime clock, JobLife life, Runner runner) {
    Worker& w = worker();
    CallbackManagerBehaviour::Initialize();
    // A new record is made only when every slot is handed out; otherwise the first free one behind
    // the live jobs is used again.
    if (w.used == w.slots.size()) w.slots.push_back(&w.records.emplace_back());
    Job& job = *w.slots[w.used++];
    job.Receiver = receiver;
    job.ReceiverType = &type;
    job.MethodID = id;
    job.EndMethodID = endId;
    job.Delay = delay;
    // Inverse kinds count down from the whole delay, the others up from 0.
    job.CurrentDelay = kind == Job::Kind::Inverse || kind == Job::Kind::InverseWithEnd ? delay : 0;
    job.Frame = time.frame;
    job.WorkerType = kind;
    job.RunnerType = runner;
    job.Clock = clock;
    job.Life = life;
    job.IsActive = true;
    job.IsPaused = false;
    JobCancellationToken token;
    token.job_ = &job;
    // A new number for each run: tokens left over from an earlier use of this record no longer
    // match.
    token.version_ = ++job.Version;
    return token;
}

// Leaves the slot where it is, since a pass may be walking the list; compact clears it away later.
void CallbackManager::end(Job& job) {
    if (!job.IsActive) return;
    job.IsActive = false;
    ++job.Version;
    worker().ended = true;
}

// The token reads as ended inside the last calls, so the receiver may schedule anew into the same field.
void CallbackManager::finish(Job& job, float value, bool withEnd) {
    ++job.Version;
    int endId = job.EndMethodID;
    Ref<ICallbackReceiver> receiver = job.Receiver;
    ++worker().passes;  // the record stays ours until the calls have returned
    auto close = [&] {
        job.IsActive = false;
        ++job.Version;
        worker().ended = true;
        --worker().passes;
    };
    // An exception must close the job as well, or passes would stay raised and no compaction would
    // ever happen again.
    try {
        receiver->OnCallback(job.MethodID, value);
        // The first call may have destroyed the receiver, so it is asked for again.
        if (withEnd && receiver) receiver->OnCallback(endId, 0);
    } catch (...) {
        close();
        throw;
    }
    close();
}

void CallbackManager::advance(Job& job, float delta, float unscaledDelta) {
    float dt = job.Clock == RealTime ? unscaledDelta : delta;
    using Kind = Job::Kind;
    switch (job.WorkerType) {
    case Kind::Update: job.Receiver->OnCallback(job.MethodID, dt); break;
    case Kind::Delayed:
        job.CurrentDelay += dt;
        // Strictly greater: with a delay of 0 the job still waits for a step longer than 0, so on
        // a stopped game clock it doesn't fire.
        if (job.CurrentDelay > job.Delay) finish(job, 0, false);
        break;
    case Kind::Repeat:
        job.CurrentDelay += dt;
        if (job.CurrentDelay > job.Delay) {
            // The call may end this very job, so the wait starts again only if the run is still
            // the same. The overshoot is dropped: with a delay of 0.5 and steps of 0.2 it fires at
            // 0.6 and goes on from 0, not 0.1.
            int version = job.Version;
            job.Receiver->OnCallback(job.MethodID, 0);
            if (job.Version == version) job.CurrentDelay = 0;
        }
        break;
    case Kind::Periodic: case Kind::PeriodicWithEnd:
        job.CurrentDelay += dt;
        // With a delay of 0.5 and steps of 0.2 the values are 0.4, 0.8 and then exactly 1 from
        // finish. A delay of 0 goes straight to finish, so nothing is divided by it.
        if (job.CurrentDelay < job.Delay) job.Receiver->OnCallback(job.MethodID, job.CurrentDelay / job.Delay);
        else finish(job, 1, job.WorkerType == Kind::PeriodicWithEnd);
        break;
    case Kind::Inverse: case Kind::InverseWithEnd:
        job.CurrentDelay -= dt;
        if (job.CurrentDelay > 0) job.Receiver->OnCallback(job.MethodID, job.CurrentDelay / job.Delay);
        else finish(job, 0, job.WorkerType == Kind::InverseWithEnd);
        break;
    case Kind::Once: finish(job, dt, false); break;
    case Kind::NextFrame:
        // Entered in frame 10, it is passed over for the rest of that frame and called in 11.
        if (time.frame == job.Frame + 1) finish(job, dt, false);
        break;
    }
}

void CallbackManager::run(Runner runner) {
    Worker& w = worker();
    if (!w.used) return;
    ++w.passes;
    for (size_t i = 0; i < w.used; ++i) {  // read anew each time: who joins meanwhile has its turn too
        Job& job = *w.slots[i];
        if (!job.IsActive || job.IsPaused || job.RunnerType != runner) continue;
        if (!job.Receiver) {
            if (Global::IsDebugBuild) log::warning("a job outlived its receiver " + nameOf(*job.ReceiverType));
            end(job);
            continue;
        }
        try {
            advance(job, w.delta, w.unscaledDelta);
        } catch (...) {
            log::exception(std::current_exception(), "job");
        }
    }
    --w.passes;
    compact();
}

// Swaps live jobs to the front without changing their order: of A, b, C with b ended, it makes A,
// C, b and sets used to 2. The free record stays behind them for enter.
void CallbackManager::compact() {
    Worker& w = worker();
    if (!w.ended || w.passes) return;
    w.ended = false;
    size_t to = 0;
    for (size_t i = 0; i < w.used; ++i)
        if (w.slots[i]->IsActive) std::swap(w.slots[to++], w.slots[i]);
    w.used = to;
}

void CallbackManager::FramePass() {
    worker().delta = time.delta;
    worker().unscaledDelta = time.unscaledDelta;
    run(Runner::Update);
}
// Sets no times of its own but uses those stored last, so the frame pass has to come between a
// fixed pass and this one.
void CallbackManager::LatePass() { run(Runner::LateUpdate); }
void CallbackManager::FixedPass() {  // as long on every display
    // Both clocks get the fixed step, so a job's choice of clock makes no difference in this pass.
    worker().delta = worker().unscaledDelta = time.fixedStep;
    run(Runner::FixedUpdate);
}
float CallbackManager::deltaTime() { return worker().delta; }
float CallbackManager::unscaledDeltaTime() { return worker().unscaledDelta; }

void CallbackManager::CancelJobs() {
    Worker& w = worker();
    for (size_t i = 0; i < w.used; ++i)
        if (w.slots[i]->Life != Persistent) end(*w.slots[i]);
    // Does nothing when called from inside a job; the pass then compacts when it is through.
    compact();
}
int CallbackManager::Collect() {
    Worker& w = worker();
    int gone = 0;
    for (size_t i = 0; i < w.used; ++i) {
        Job& job = *w.slots[i];
        // Paused jobs are looked at too, which run skips before it checks the receiver.
        if (!job.IsActive || job.Receiver) continue;
        if (Global::IsDebugBuild) log::warning("a job outlived its receiver " + nameOf(*job.ReceiverType));
        end(job);
        ++gone;
    }
    compact();
    return gone;
}
int CallbackManager::Count() {
    Worker& w = worker();
    int live = 0;
    // Ended jobs keep their slots until the next compaction, so used alone would count too many.
    for (size_t i = 0; i < w.used; ++i) live += w.slots[i]->IsActive;
    return live;
}

// ---- tokens

JobCancellationToken& JobCancellationToken::operator=(const JobCancellationToken& next) {
    // Assigning a token of the same run must not end the job that it names.
    if (job_ != next.job_ || version_ != next.version_) Cancel();
    job_ = next.job_;
    version_ = next.version_;
    return *this;
}
void JobCancellationToken::Cancel() {
    if (IsRunning()) CallbackManager::end(*job_);
    job_ = nullptr;
}
void JobCancellationToken::Pause() const {
    if (IsRunning()) job_->IsPaused = true;
}
void JobCancellationToken::Restart() const {
    if (IsRunning()) job_->IsPaused = false;
}
void JobCancellationToken::SetDelay(float delay) const {
    if (!IsRunning()) return;
    // With 0.5 of 2 seconds passed, a new delay of 4 gives 1, a quarter as before. An old delay of
    // 0 has no share to keep.
    job_->CurrentDelay = job_->Delay != 0 ? job_->CurrentDelay / job_->Delay * delay : 0;
    job_->Delay = delay;
}
// CurrentDelay stays and only its direction changes: at 0.3 of 0.5 seconds the value is 0.6 and
// falls from there.
void JobCancellationToken::Reverse() const {
    if (!IsRunning()) return;
    using Kind = Job::Kind;
    switch (job_->WorkerType) {
    case Kind::Periodic: job_->WorkerType = Kind::Inverse; break;
    case Kind::Inverse: job_->WorkerType = Kind::Periodic; break;
    case Kind::PeriodicWithEnd: job_->WorkerType = Kind::InverseWithEnd; break;
    case Kind::InverseWithEnd: job_->WorkerType = Kind::PeriodicWithEnd; break;
    default: break;
    }
}
void JobCancellationToken::SetMethodID(int methodID) const {
    if (IsRunning()) job_->MethodID = methodID;
}
void JobCancellationToken::SetMethodIDs(int methodID, int endMethodID) const {
    if (!IsRunning()) return;
    job_->MethodID = methodID;
    job_->EndMethodID = endMethodID;
}
void JobCancellationToken::SetPercentage(float share) const {
    // For inverse kinds this is the share that is left, not the one that has passed.
    if (IsRunning()) job_->CurrentDelay = job_->Delay * share;
}
void JobCancellationToken::AdvanceStep(float seconds) const {
    // The seconds stand for both clocks, and a paused job is moved on as well.
    if (IsRunning() && job_->Receiver) CallbackManager::advance(*job_, seconds, seconds);
}
void JobCancellationToken::ForceFinish() const {
    if (!IsRunning() || !job_->Receiver) return;
    using Kind = Job::Kind;
    switch (job_->WorkerType) {
    case Kind::Update: case Kind::Repeat: break;
    case Kind::Periodic: case Kind::PeriodicWithEnd: CallbackManager::finish(*job_, 1, job_->WorkerType == Kind::PeriodicWithEnd); break;
    // Delayed, once and next-frame jobs end here too, with the value 0.
    default: CallbackManager::finish(*job_, 0, job_->WorkerType == Kind::InverseWithEnd); break;
    }
}

}  // namespace Mirk
