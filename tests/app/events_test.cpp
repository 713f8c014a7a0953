/*
 * Checks whom a gold notice reaches when the list changes during the round. Each Listener enters
 * the shared list when made and leaves it when destroyed, so the cases don't mix. The change runs
 * inside C, the first to be called, and calls gathers the letters of those reached.
 */
#include <gtest/gtest.h>
#include <functional>
#include <string>
#include "app/events/eventqueue.h"

using namespace Mirk;

namespace {

struct Listener : Object, IGoldListener {
    char name;
    std::string& calls;
    std::function<void()> inside;
    Listener(char name, std::string& calls) : name(name), calls(calls) { EventQueue::GoldListeners.Add(this); }
    ~Listener() override { EventQueue::GoldListeners.Remove(this); }
    void OnGoldChanged(int amount, int diff) override {
        EXPECT_EQ(amount, 7);
        EXPECT_EQ(diff, -2);
        calls += name;
        // Emptied before it runs, since C can be called twice in one round but must change the
        // list once.
        if (auto once = std::exchange(inside, nullptr)) once();
    }
};

TEST(Events, ReachListenersLastFirstAsTheListStandsAtThatMoment) {
    auto& list = EventQueue::GoldListeners;
    struct Case {
        const char* name;
        // The places are walked from the last down: if A goes while C at place 2 is called, the
        // list is B, C, so place 1 gives C again and place 0 gives B: CCB.
        std::function<void(Listener& a, Listener& b, Listener& c)> insideC;
        const char* expected;
    } cases[] = {
        {"plain", [](auto&, auto&, auto&) {}, "CBA"},
        {"leaves itself", [&](auto&, auto&, auto& c) { list.Remove(&c); }, "CBA"},
        {"removes an earlier one", [&](auto& a, auto&, auto&) { list.Remove(&a); }, "CCB"},
        {"removes both earlier ones", [&](auto& a, auto& b, auto&) { list.Remove(&a), list.Remove(&b); }, "CC"},
        {"one is destroyed meanwhile", [](auto&, auto& b, auto&) { b.markDestroyed(); }, "CA"},
    };
    for (auto& test : cases) {
        std::string calls;
        Listener a('A', calls), b('B', calls), c('C', calls);
        list.Add(&b);  // a second time: no effect
        c.inside = [&] { test.insideC(a, b, c); };
        EventQueue::NotifyOnGoldChanged(7, -2);
        EXPECT_EQ(calls, test.expected) << test.name;
        EventQueueLists::Collect();
    }
    EXPECT_EQ(list.Length(), 0);
}

}  // namespace
