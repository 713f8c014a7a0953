// The job scheduler: nearly all timed behaviour of the game is a job. A client names a receiver and a method id; each
// frame the scheduler advances the job and calls OnCallback(methodID, value) as the kind of job says.
//
//   FadeToken = CallbackManager::PeriodicCallback(this, MID_FADE, 0.5f);   // value runs from 0 to exactly 1
//   FadeToken.Cancel();
//
// Jobs run in real time unless told otherwise, so they go on while the game is paused. A job scheduled during a pass
// runs in that same pass. A token is a plain value that names one run of a job: when that run has ended it does nothing,
// and inside the last call it already reads as ended. Who puts another job into it ends the one before, which nobody could
// end any more. A job whose receiver is gone ends by itself.
#pragma once
#include <cstdint>
#include <typeinfo>
#include "foundation/mirk.h"
#include "engine/core/ref.h"

namespace Mirk {

class ICallbackReceiver {
public:
    virtual void OnCallback(int methodID, float time) = 0;

protected:
    ~ICallbackReceiver() = default;
};

enum class JobTime : bool { GameTime, RealTime };   // the second goes on while the game stands still
enum class JobLife : bool { Clearable, Persistent };  // what CancelJobs leaves alone
using enum JobTime;
using enum JobLife;

enum class Runner : uint8_t { Update = 0, LateUpdate = 1, FixedUpdate = 3 };

struct Job {
    enum class Kind : uint8_t { Update, Delayed, Repeat, Periodic, Once, PeriodicWithEnd, Inverse, InverseWithEnd, NextFrame };

    int Version = 0;  // counts the runs of this record: a token of an earlier one is void
    int Frame = 0;    // in which it was scheduled
    Ref<ICallbackReceiver> Receiver;
    const std::type_info* ReceiverType = nullptr;
    int MethodID = 0, EndMethodID = 0;
    float Delay = 0, CurrentDelay = 0;  // seconds: the whole time, and what has passed or is left of it
    Kind WorkerType = Kind::Update;
    Runner RunnerType = Runner::Update;
    JobTime Clock = RealTime;
    JobLife Life = Clearable;
    bool IsActive = false, IsPaused = false;
};

class JobCancellationToken {
public:
    JobCancellationToken() = default;
    JobCancellationToken(const JobCancellationToken&) = default;
    JobCancellationToken& operator=(const JobCancellationToken& next);
    bool IsRunning() const { return job_ && job_->Version == version_; }
    void Cancel();
    void Pause() const;
    void Restart() const;
    void SetDelay(float delay) const;        // the share that has passed stays the same
    void Reverse() const;                    // periodic jobs count the other way from where they are
    void SetMethodID(int methodID) const;
    void SetMethodIDs(int methodID, int endMethodID) const;
    void SetPercentage(float share) const;
    void AdvanceStep(float time = 0.033f) const;
    void ForceFinish() const;                // the last call or calls now; update and repeat jobs go on

private:
    friend class CallbackManager;
    Job* job_ = nullptr;
    int version_ = 0;
};

class CallbackManager {
public:
    template <class R> static JobCancellationToken OnUpdate(R* r, int id, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::Update, id, 0, 0, clock, life, runner);
    }
    template <class R> static JobCancellationToken OnLateUpdate(R* r, int id, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::LateUpdate) {
        return schedule(r, Job::Kind::Update, id, 0, 0, clock, life, runner);
    }
    template <class R> static JobCancellationToken OnFixedUpdate(R* r, int id, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::FixedUpdate) {
        return schedule(r, Job::Kind::Update, id, 0, 0, clock, life, runner);
    }
    template <class R> static JobCancellationToken CallOnce(R* r, int id, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::LateUpdate) {
        return schedule(r, Job::Kind::Once, id, 0, 0, clock, life, runner);
    }
    template <class R> static JobCancellationToken CallNextFrame(R* r, int id, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::NextFrame, id, 0, 0, clock, life, runner);
    }
    template <class R> static JobCancellationToken DelayedCallback(R* r, int id, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::Delayed, id, 0, delay, clock, life, runner);
    }
    template <class R> static JobCancellationToken RepeatCallback(R* r, int id, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::Repeat, id, 0, delay, clock, life, runner);
    }
    // The value runs from 0 to exactly 1, or from 1 to exactly 0; with an end id one more call follows.
    template <class R> static JobCancellationToken PeriodicCallback(R* r, int id, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::Periodic, id, 0, delay, clock, life, runner);
    }
    template <class R> static JobCancellationToken PeriodicCallback(R* r, int id, int endId, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::PeriodicWithEnd, id, endId, delay, clock, life, runner);
    }
    template <class R> static JobCancellationToken PeriodicCallbackInverse(R* r, int id, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::Inverse, id, 0, delay, clock, life, runner);
    }
    template <class R> static JobCancellationToken PeriodicCallbackInverse(R* r, int id, int endId, float delay, JobTime clock = RealTime, JobLife life = Clearable, Runner runner = Runner::Update) {
        return schedule(r, Job::Kind::InverseWithEnd, id, endId, delay, clock, life, runner);
    }

    static void CancelJobs();      // all but the persistent ones; scene changes don't do this
    static int Collect();          // ends jobs whose receivers are gone, and says whose they were; answers how many
    static int Count();            // live jobs

    static float deltaTime();      // of the latest frame or fixed step
    static float unscaledDeltaTime();

    // One pass each, called by the scheduler's own scene object.
    static void FramePass();
    static void LatePass();
    static void FixedPass();

private:
    friend class JobCancellationToken;
    template <class R>
    static JobCancellationToken schedule(R* receiver, Job::Kind kind, int id, int endId, float delay, JobTime clock, JobLife life, Runner runner) {
        static_assert(std::is_base_of_v<Object, R>, "a receiver is an engine::Object: its jobs end with it");
        return enter(Ref<R>(receiver), typeid(*receiver), kind, id, endId, delay, clock, life, runner);
    }
    static JobCancellationToken enter(Ref<ICallbackReceiver> receiver, const std::type_info& type, Job::Kind kind, int id, int endId,
                                      float delay, JobTime clock, JobLife life, Runner runner);
    static void advance(Job& job, float delta, float unscaledDelta);
    static void finish(Job& job, float value, bool withEnd);
    static void end(Job& job);
    static void run(Runner runner);
    static void compact();
};

}  // namespace Mirk
