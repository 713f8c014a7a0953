/*
 * Checks who holds a pooled element at which moment, and how singletons come and go. Objects come
 * from parsed text or straight from the test's world, and the fixture describes the local types
 * first, since text refers to them by name. Spark counts its resets and frees, so a test can tell
 * whether a spawn or despawn reached it, and how often.
 */
#include <gtest/gtest.h>
#include <string>
#include "app/pools/componentpool.h"
#include "app/pools/pooledref.h"
#include "app/singletons/singleton.h"
#include "app/appworld.h"

using namespace Mirk;
using namespace Mirk::PoolManagement;

namespace {

struct Spark : BaseBehaviourPoolable {
    int resets = 0, frees = 0;
    void Reset() override { ++resets; }
    void Free() override { BaseBehaviourPoolable::Free(), ++frees; }
    static void describe(Types& t) { t.add<Spark, BaseBehaviourPoolable>("Spark"); }
    // Opens the inherited record to the tests, which read an element's place in its pool from it.
    const PooledObjectRef& record() const { return pooledObject; }
};
struct SparkRow : ComponentPool<Spark> {
    static void describe(Types& t) { t.add<SparkRow, GameObjectPool>("SparkRow"); }
};
struct Panel : MirkSingleton<Panel> {
    int completes = 0;
    void OnSingletonInitComplete() override { ++completes; }
    static void describe(Types& t) { t.add<Panel, MirkSingletonBehaviour, ISingleton>("Panel"); }
};
struct Ground : BaseSingleton<Ground> {
    static void describe(Types& t) { t.add<Ground, BaseBehaviour, ISingleton>("Ground"); }
};

struct Pools : AppWorld {
    Pools() { describe<Spark, SparkRow, Panel, Ground>(); }
};

TEST_F(Pools, AnElementIsTakenPlacedAndGivenBack) {
    auto original = Template::parse("<object name='Spark'><Spark/></object>", "spark.xml");
    SceneObject& root = original->root();
    auto* a = ObjectPool::Spawn(root, {1, 2, 3})->get<Spark>();
    auto* b = ObjectPool::Spawn(root, {4, 5, 6})->get<Spark>();
    PooledRef<Spark> flight = a;
    EXPECT_EQ(flight.get(), a);
    EXPECT_EQ(a->transform().position(), vec3(1, 2, 3));
    EXPECT_EQ(a->resets, 1);
    a->Despawn();
    a->Despawn();  // a second time leaves the pool alone
    EXPECT_EQ(a->frees, 1);
    EXPECT_FALSE(a->object().active());
    EXPECT_EQ(b->record()->Index, 0);  // it took the freed one's place
    EXPECT_EQ(ObjectPool::Spawn(root, {})->get<Spark>(), a);
    EXPECT_EQ(a->resets, 2);
    EXPECT_FALSE(flight);  // it names the first flight, not the object

    // One that is destroyed while it is out is replaced, not lent again.
    Ref<Spark> gone = a;
    world().destroyNow(a->object());
    auto* c = ObjectPool::Spawn(root, {})->get<Spark>();
    EXPECT_TRUE(c && !gone);

    // After the pools were emptied an old element doesn't disturb the new ones.
    ObjectPool::ClearCache();
    auto* d = ObjectPool::Spawn(root, {})->get<Spark>();
    // b had place 0 in the old pool, as d has in the new one, so going by the number alone would
    // free d.
    b->Despawn();
    world().endFrame();
    EXPECT_EQ(d->record()->Index, 0);
    EXPECT_TRUE(d->object().active());
    EXPECT_EQ(ObjectPool::Spawn("Nowhere/Nothing", {}), nullptr);
    ObjectPool::ClearCache();
}

TEST_F(Pools, RowsGrowBesideTheirOriginal) {
    SceneObject& list = world().create("List");
    SceneObject& row = world().create("Row", &list);
    row.add<Spark>();
    row.transform().setLocalPosition({1, 2, 3});
    auto& pool = world().create("Pool").add<SparkRow>();
    pool.Prefab = &row;
    // The original is the first row, so three need only two copies.
    pool.SetCapacity(3);
    EXPECT_EQ(list.children().size(), 3u);
    EXPECT_EQ(&pool.next(), row.get<Spark>());
    pool.next();
    // The third row is a copy and keeps the original's local position.
    EXPECT_EQ(pool.next().transform().localPosition(), vec3(1, 2, 3));
    // next returns the current row and then moves on; after three of three rows it is back at 0,
    // and the one before that is 2.
    EXPECT_EQ(&pool.current(), row.get<Spark>());
    EXPECT_EQ(&pool.previous(), &pool[2]);
    pool.SetCapacity(1);
    EXPECT_FALSE(pool.at(2).active());
    pool.SetCapacity(3);
    EXPECT_EQ(list.children().size(), 3u);  // kept for a later increase
    pool.Reset();
    // Rows destroyed by Reset would be gone after a frame, so the count below shows that it keeps
    // them.
    frame();
    EXPECT_EQ(list.children().size(), 3u);
    EXPECT_FALSE(pool.at(0).active());
}

TEST_F(Pools, ReadyElementsCountAndNoneShowsAtFirst) {
    auto list = Template::parse(R"(<object name="List"><GameObjectPool Prefab="Row" Container="Row;Second"/>
        <object name="Row"/><object name="Second"/></object>)", "list.xml");
    SceneObject& made = list->make();
    auto& pool = *made.get<GameObjectPool>();
    EXPECT_FALSE(pool.at(0).active() || pool.at(1).active());
    // Container already lists Row, the Prefab itself, and Second, so one copy is enough.
    pool.SetCapacity(3);
    EXPECT_EQ(made.children().size(), 3u);

    SceneObject& sleeping = world().create("Sleeping");
    sleeping.setActive(false);
    auto& early = sleeping.add<GameObjectPool>();
    early.Prefab = &world().create("Row", &sleeping);
    // Taken before the pool has woken; waking must not hide it as the ready elements above are
    // hidden.
    early.SetCapacity(1);
    sleeping.setActive(true);
    EXPECT_TRUE(early.at(0).active());
}

TEST_F(Pools, SingletonsAreFoundMadeAndForgotten) {
    // Asking makes none; Instance does, on an object named after the type.
    EXPECT_FALSE(Panel::Initialized());
    Ref<Panel> made = Panel::Instance();
    EXPECT_EQ(made->object().name(), "Panel");
    EXPECT_EQ(made->completes, 1);
    auto& extra = world().create("Extra").add<Panel>();  // the last that wakes is the instance
    EXPECT_EQ(Panel::Instance().get(), &extra);
    world().destroyNow(made->object());                  // an extra one goes: nothing changes
    EXPECT_EQ(Panel::Instance().get(), &extra);
    world().destroyNow(extra.object());
    EXPECT_FALSE(Panel::Initialized());

    // Here the first stays the instance and the later one's whole object is removed, unlike Panel,
    // where the last to wake counts.
    auto& first = world().create().add<Ground>();
    auto& second = world().create().add<Ground>();
    Ref<SceneObject> secondObject = &second.object();
    world().endFrame();
    EXPECT_EQ(Ground::Instance.get(), &first);
    EXPECT_FALSE(secondObject);
}

}  // namespace
