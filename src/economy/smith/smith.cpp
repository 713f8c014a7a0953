/*
 * Runs two work queues, arrows and traps, on timestamps: nothing ticks, and finished pieces are
 * handed out when a call looks for them. SmithQueue holds the common rules, while ArrowGoods and
 * TrapGoods supply the lists, prices, room, lessons and events. Ordering and removing begin with
 * JobDone, which claims what is finished; jobsOf corrects the end times before they are read. Both
 * queues share the room of one store, and each works on one kind at a time.
 */
#include "economy/smith/smith.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/lessons.h"
#include "economy/payments/store.h"
#include "economy/rewards/dailymissionmanager.h"
#include "economy/services/pushmanager.h"
#include "engine/core/clock.h"
#include "persistence/profile/profilerules.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// ---- in what arrows and traps differ

struct ArrowGoods {
    using Job = SpecialArrow;
    static Records<Job>& jobs() { return Profile::SmithJobs(); }
    static const ArrowData& info(int kind) { return ArrowDatabase::Instance().Get(kind); }
    static int batch(int kind) { return info(kind).ProductionQuantity; }
    static int room(int) { return 1; }  // that each piece takes in the store
    static bool isFree() { return false; }
    static bool isFinishedForFree() { return false; }
    static bool isHeldBack() { return Lessons::Current().IsStep(LessonStep::SmithProduction) || Lessons::Current().IsStep(LessonStep::BowProduction); }
    static void fill(SpecialArrow& job) { job.m_Quantity = 1; }
    static void deliver(const FinishedJob& done) {
        SpecialArrow& stock = *Profile::Arrows().at(size_t(done.InternalType));
        stock.SetQuantity(stock.Quantity() + done.Quantity);
        EventQueue::NotifyOnJobFinished(done);
    }
    static void tellRemoved(const FinishedJob& job) { EventQueue::NotifyOnJobRemoved(job); }
    static void tellSpeedUp(bool paid) { EventQueue::NotifyOnSpeedUpPurchased(paid); }
};
struct TrapGoods {
    using Job = TrapJob;
    static Records<Job>& jobs() { return Profile::TrapJobs(); }
    static const TrapData& info(int kind) { return TrapDatabase::Instance().Traps.at(size_t(kind)); }
    static int batch(int) { return 1; }
    // At least 1, as MaxQuantityThatCanBeProduced divides by it.
    static int room(int kind) { return std::max(1, info(kind).QueueRequirement); }
    static bool isFree() { return Lessons::Current().IsStep(LessonStep::TrapManufacture); }
    static bool isFinishedForFree() { return Lessons::Current().IsStep(LessonStep::TrapLesson); }
    static bool isHeldBack() { return isFree() || Lessons::Current().IsStep(LessonStep::TrapSpeedUp); }
    static void fill(TrapJob& job) { job.Quantity = 1; }
    static void deliver(const FinishedJob& done) {
        Profile::TrapUpgrades().at(size_t(done.InternalType))->Quantity += done.Quantity;
        EventQueue::NotifyOnTrapJobFinished(done);
    }
    static void tellRemoved(const FinishedJob& job) { EventQueue::NotifyOnTrapJobRemoved(job); }
    static void tellSpeedUp(bool) {}
};

// ---- the queue

namespace {
// All that he works on. Was the clock ahead when the first piece was begun, it begins now, and the others follow it. While a lesson
// holds him back, it always does.
template <class Goods>
auto& jobsOf() {
    auto& jobs = Goods::jobs();
    // How far the first start lies ahead of now. A 60-second piece that ends in 90 gives 30, and
    // all ends move 30 earlier. When held back, one that ends in 20 gives -40 and moves to 60
    // again, so its time stands still during the lesson.
    int64_t early = jobs.empty() ? 0 : jobs.front()->EndTick - jobs.front()->Duration - utcNow();
    if (early > 0 || Goods::isHeldBack())
        for (auto& job : jobs) job->EndTick -= early;
    return jobs;
}
}  // namespace

template <class Goods>
int SmithQueue<Goods>::Kind() { return Goods::jobs().empty() ? -1 : Goods::jobs().front()->InternalType; }
template <class Goods>
int SmithQueue<Goods>::Quantity() { return int(Goods::jobs().size()); }

template <class Goods>
SmithAnswer SmithQueue<Goods>::CanAddToQueue(int kind) {
    // Kind reads just the front job, so a mixed queue would be counted and delivered as one kind.
    if (Kind() >= 0 && Kind() != kind) return SmithAnswer::AnotherKindFirst;
    return Smith::CurrentJobItems() + Goods::room(kind) > Smith::MaxQuantityBasedOnLevel() ? SmithAnswer::NoRoom : SmithAnswer::Ordered;
}
template <class Goods>
int SmithQueue<Goods>::MaxQuantityThatCanBeProduced(int kind) {
    if (CanAddToQueue(kind) != SmithAnswer::Ordered) return 0;
    // With 12 places, 9 of them taken, and a batch of 5, three arrows are ordered rather than
    // none.
    return std::min((Smith::MaxQuantityBasedOnLevel() - Smith::CurrentJobItems()) / Goods::room(kind), Goods::batch(kind));
}
template <class Goods>
SmithAnswer SmithQueue<Goods>::TryAddToQueue(int kind) {
    // Finished pieces have to go first: they still take room and can block another kind.
    JobDone();
    SmithAnswer answer = CanAddToQueue(kind);
    if (answer != SmithAnswer::Ordered) return answer;
    int quantity = MaxQuantityThatCanBeProduced(kind);
    answer = SmithAnswer::NotPaid;
    Store::TryPurchase(Price{Goods::isFree() ? 0 : quantity * Goods::info(kind).PriceInt(), CurrencyType::Gold}, [&] {
        AddToQueue(kind, quantity);
        answer = SmithAnswer::Ordered;
    });
    return answer;
}
template <class Goods>
void SmithQueue<Goods>::AddToQueue(int kind, int quantity) {
    JobDone();
    auto& jobs = jobsOf<Goods>();
    int64_t duration = Goods::info(kind).ProductionDuration * ticksPerSecond;
    // Pieces are made one after the other: three of 60 seconds behind a queue that ends in 30 end
    // in 90, 150 and 210. JobDone and jobsOf ran before, so the last end isn't in the past.
    int64_t end = jobs.empty() ? utcNow() : jobs.back()->EndTick;
    for (int i = 0; i < quantity; ++i) {
        auto& job = *jobs.emplace_back(std::make_shared<typename Goods::Job>());
        job.InternalType = kind;
        job.Duration = duration;
        job.EndTick = end += duration;
        Goods::fill(job);
    }
}
template <class Goods>
FinishedJob SmithQueue<Goods>::RemoveFromQueue(int kind) {
    JobDone();
    FinishedJob removed;
    if (kind >= 0 && Kind() == kind) {
        // The last piece goes, as taking an earlier one would leave a gap in the times. JobDone
        // has already delivered the finished ones, so these aren't paid back.
        Goods::jobs().pop_back();
        removed = {kind, 1};
        const int price = Goods::info(kind).PriceInt();
        Profile::AddGold(price);
        DailyMissionManager::Consume(AchievementCategoryType::Spend_Gold, -price);  // it wasn't spent after all
    }
    Goods::tellRemoved(removed);
    return removed;
}

template <class Goods>
FinishedJob SmithQueue<Goods>::Claim(bool all) {
    auto& jobs = jobsOf<Goods>();
    int64_t now = utcNow();
    // Ends rise along the queue, so the finished pieces are at its front. With ends at -20, -1 and
    // +60 seconds from now two are claimed; one that ends exactly now waits for a later call.
    auto last = all ? jobs.end() : std::ranges::find_if(jobs, [&](auto& job) { return job->EndTick >= now; });
    // The kind is read before the erase, which may leave the queue empty.
    FinishedJob done{Kind(), int(last - jobs.begin())};
    if (!done.Quantity) return {};
    jobs.erase(jobs.begin(), last);
    Goods::deliver(done);
    return done;
}
template <class Goods>
void SmithQueue<Goods>::JobDone() {
    // A lesson keeps even finished pieces in the queue until Claim is called directly, as SpeedUp
    // does.
    if (!Goods::isHeldBack()) Claim();
}

// ---- time, and what it costs to do without it

template <class Goods>
int64_t SmithQueue<Goods>::TimeLeft() {
    auto& jobs = jobsOf<Goods>();
    return jobs.empty() ? 0 : std::max<int64_t>(jobs.back()->EndTick - utcNow(), 0);
}
template <class Goods>
int64_t SmithQueue<Goods>::TimeLeftForNext() {
    auto& jobs = jobsOf<Goods>();
    return jobs.empty() ? 0 : std::max<int64_t>(jobs.front()->EndTick - utcNow(), 0);
}

template <class Goods>
int SmithQueue<Goods>::SpeedUpGemCost() {
    constexpr int64_t minute = 60 * ticksPerSecond;
    if (Goods::isFinishedForFree()) return 0;
    JobDone();
    // Each minute begun costs a gem: 61 seconds give 2, and an empty queue gives 0.
    return int((TimeLeft() + minute - 1) / minute);
}
template <class Goods>
bool SmithQueue<Goods>::SpeedUp() {
    bool paid = false;
    Store::TryPurchase(Price{SpeedUpGemCost(), CurrencyType::Gem}, [&] {
        Claim(true);
        paid = true;
    });
    Goods::tellSpeedUp(paid);
    return paid;
}

// The member templates are defined here, so code elsewhere links against these two instances; a
// third sort of goods needs its own line.
template class SmithQueue<ArrowGoods>;
template class SmithQueue<TrapGoods>;

// ---- the store

const PurchaseItem& Smith::StoreUpgradeItem() { return *PurchaseItemDatabase::Find("store_upgrade"); }
int Smith::QuantityBasedOnLevel(int level) { return level * StoreUpgradeItem().RewardInt(); }
int Smith::MaxQuantityBasedOnLevel() { return DefaultStoreLimit + QuantityBasedOnLevel(Profile::SmithLevel()); }
int Smith::MaxQuantityBasedOnNextLevel() { return MaxQuantityBasedOnLevel() + QuantityBasedOnLevel(1); }
int Smith::CurrentJobItems() {
    // Kind is -1 for an empty queue, and room would then fail in Traps.at, hence the test.
    return Arrows::Quantity() + (Traps::Quantity() ? Traps::Quantity() * TrapGoods::room(Traps::Kind()) : 0);
}

void Smith::RegisterLocalNotification() {
    PushManager::OnRegisterNotifications.add([] {
        Arrows::JobDone();
        using Texts = LanguageManagerGenerated;
        // TimeLeft is that of the last arrow, so the message is set for the end of the whole
        // order; with 0 none is scheduled.
        if (const int64_t left = Arrows::TimeLeft())
            PushManager::ScheduleLocalNotification(Texts::get_push_smith_title(), Texts::get_push_smith_description(), utcNow() + left);
    }).keep();
}

// ---- gifts

void Smith::ArmWhoHasNothing() {
    SpecialArrow& normal = *Profile::Arrows().at(size_t(ArrowType::Normal));
    if (!Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man))  // he hasn't met the smith yet
        return normal.SetQuantity(std::max(normal.Quantity(), profileRules.StartArrows));
    const ArrowData& arrow = ArrowGoods::info(int(ArrowType::Normal));
    // Work in the queue or gold for a full batch counts as a way to get arrows. With a batch of 10
    // at 3 gold and an empty queue, 29 gold still brings the gift and 30 doesn't, unless a lesson
    // is running.
    const bool canOrder = Arrows::Quantity() > 0 || Profile::Gold() >= arrow.ProductionQuantity * arrow.PriceInt();
    if (normal.Quantity() <= 0 && (Lessons::Current().IsRunning() || !canOrder)) normal.SetQuantity(ArrowsForWhoHasNothing);
}
void Smith::ForceSpeedUp() {
    // Costs nothing, yet listeners are told that it was paid, as after a real purchase.
    Arrows::Claim(true);
    EventQueue::NotifyOnSpeedUpPurchased(true);
}
void Smith::GetReadyForBowTutorial() {
    Arrows::Claim(true);
    // The arrow queue is empty by now, so only traps can stand in the way of 5 more pieces;
    // finishing them frees their room.
    if (CurrentJobItems() + 5 > MaxQuantityBasedOnLevel()) Traps::Claim(true);
    // Adds 10 rather than filling up to 10: 4 become 14.
    if (Profile::Premium() < 10) Profile::AddPremium(10);
}

}  // namespace Mirk
