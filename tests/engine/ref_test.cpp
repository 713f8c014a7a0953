/*
 * Checks that a Ref leads to the same object through its class, its interfaces and its base, and
 * reads as absent once the object is destroyed.
 */
#include <gtest/gtest.h>
#include <memory>
#include "engine/core/ref.h"

namespace engine {
namespace {

struct IHit {
    virtual int hit(int) = 0;

protected:
    // Nobody can delete through the interface, so the references here have to work without owning
    // anything.
    ~IHit() = default;
};
struct IPool {
    virtual void reset() = 0;

protected:
    ~IPool() = default;
};
class Goblin : public Object, public virtual IPool, public virtual IHit {
public:
    int health = 10;
    int hit(int n) override { return health -= n; }
    void reset() override { health = 10; }
};
// The base is virtual, so naming it twice still leaves one IPool and the conversion stays
// unambiguous.
class FatGoblin : public Goblin, public virtual IPool {  // lists an interface once more
public:
    void reset() override { health = 20; }
};
class Later;  // only declared: a field may refer to it
struct Holder {
    Ref<Later> later;
};

TEST(Ref, SeesOneObjectThroughEveryBase) {
    auto goblin = std::make_unique<FatGoblin>();
    Ref<Goblin> g = goblin.get();
    Ref<IHit> hit = g;
    Ref<IPool> pool = static_cast<IPool*>(goblin.get());
    Ref<Object> object = g;
    Ref<const Goblin> readOnly = g;
    pool->reset();
    // reset() through IPool reaches FatGoblin and sets 20; the hit through IHit takes 3 from the
    // same object.
    EXPECT_EQ(hit->hit(3), 17);
    EXPECT_EQ(readOnly->health, 17);
    EXPECT_TRUE(hit == pool && object == hit && g == goblin.get());
}

TEST(Ref, ReadsAsAbsentAfterDestructionAlsoWhenTheSlotIsUsedAgain) {
    auto goblin = std::make_unique<Goblin>();
    Ref<Goblin> g = goblin.get();
    Ref<IHit> hit = g;
    // Noted before the object goes. The next one gets the same slot, so the slot alone can't tell
    // an old reference from a new one.
    uint32_t slot = goblin->handle().slot;
    goblin.reset();
    Goblin next;
    EXPECT_EQ(next.handle().slot, slot);
    EXPECT_TRUE(!g && hit == nullptr && !hit.get() && g == Ref<Goblin>());
    EXPECT_FALSE(Ref<IHit>(g));
    EXPECT_FALSE(Holder().later);
    // Use of an absent reference throws instead of reaching into freed memory.
    EXPECT_THROW(hit->hit(1), std::logic_error);
}

}  // namespace
}  // namespace engine
