/*
 * Keeps the enabled colliders with their world shapes, answers casts against them and finds
 * touches between them. follow() brings the shapes up to date from the list of moved transforms,
 * and both cast() and step() begin with it. Entries stay dense: removing one moves the last into
 * its place, so a place holds only until the next removal. The blocks repeat centre, reach and
 * layer of the entries for a coarse test before the exact one. A step looks for touches before the
 * loose bodies move.
 */
#include "engine/physics/physics.h"
#include <algorithm>
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/physics/bodies.h"
#include "engine/physics/rigidbody.h"
#include "engine/scene/componentlist.h"
#include "engine/scene/world.h"

namespace engine {

Physics& physics() {
    static auto* physics = new Physics;
    return *physics;
}
// Defined here, where Bodies is complete, as the unique_ptr to it requires.
Physics::Physics() = default;
Physics::~Physics() = default;

// ---- the list of colliders

void Physics::add(Collider& c) {
    size_t place = entries_.size(), slot = c.transform().handle().slot;
    if (place % 8 == 0) blocks_.emplace_back();
    entries_.push_back({&c, {}, {}, false});
    // Grows with room to spare: slot 100 makes 264 places, the new ones empty.
    if (slot >= bySlot_.size()) bySlot_.resize(slot * 2 + 64, -1);
    c.place_ = int32_t(place);
    // Goes to the head of its object's chain; the former head, or -1, becomes its next.
    c.next_ = std::exchange(bySlot_[slot], c.place_);
    c.transform().watch();
    changed(c);
    // Without a past, a new collider has no motion in the next touch().
    entries_[place].before = entries_[place].shape.center;
}

void Physics::remove(Collider& c) {
    if (c.place_ < 0) return;
    if (bodies_) bodies_->forget(c);
    auto unhook = [&](Collider& x, int32_t to) {  // whatever pointed to its place goes on to `to`
        int32_t* link = &bySlot_[x.transform().handle().slot];
        while (*link != x.place_) link = &entries_[size_t(*link)].collider->next_;
        *link = to;
    };
    unhook(c, c.next_);
    size_t place = size_t(c.place_), last = entries_.size() - 1;
    // With ten entries, removing place 3 moves place 9 there: block 1, lane 1 goes to block 0,
    // lane 3.
    if (place != last) {  // the last one moves into the gap
        Collider& moved = *entries_[last].collider;
        // Must come before place_ changes, since the search goes by the old place.
        unhook(moved, int32_t(place));
        moved.place_ = int32_t(place);
        entries_[place] = entries_[last];
        Block &from = blocks_[last / 8], &to = blocks_[place / 8];
        size_t i = last % 8, j = place % 8;
        to.x[j] = from.x[i];
        to.y[j] = from.y[i];
        to.z[j] = from.z[i];
        to.reach[j] = from.reach[i];
        to.layer[j] = from.layer[i];
    }
    // A cast looks at all eight lanes of a block; layer 0 matches no mask, so the free one is
    // passed over.
    blocks_[last / 8].layer[last % 8] = 0;
    entries_.pop_back();
    if (last % 8 == 0) blocks_.pop_back();
    c.place_ = c.next_ = -1;
}

void Physics::changed(Collider& c) {
    update(size_t(c.place_));
    if (bodies_) bodies_->changed(c);
}

void Physics::update(size_t place) {
    Entry& e = entries_[place];
    e.shape = e.collider->shape();
    e.trigger = e.collider->trigger();
    Block& b = blocks_[place / 8];
    size_t i = place % 8;
    b.x[i] = e.shape.center.x;
    b.y[i] = e.shape.center.y;
    b.z[i] = e.shape.center.z;
    b.reach[i] = e.shape.reach();
    uint32_t layer = 1u << e.collider->object().layer();
    // Bodies give Bullet the layer only when something is added, so they must hear of a change
    // found here too.
    if (std::exchange(b.layer[i], layer) != layer && bodies_) bodies_->changed(*e.collider);
}

void Physics::follow() {
    // A slot beyond bySlot_ has no colliders. The centres in before are left alone, so motion adds
    // up until the next touch().
    auto& moved = Transform::moved();
    for (size_t m = 0; m < moved.size(); ++m)
        if (moved[m] < bySlot_.size())
            for (int32_t i = bySlot_[moved[m]]; i >= 0; i = entries_[size_t(i)].collider->next_) update(size_t(i));
    moved.clear();
}

// ---- casts

// Calls met(entry, distance) for each collider that the ray enters; the answer is the length that still counts.
template <class F>
void Physics::cast(vec3 o, vec3 d, float length, uint32_t mask, Triggers triggers, const F& met) {
    follow();
    for (size_t b = 0; b < blocks_.size(); ++b) {
        const Block& block = blocks_[b];
        uint32_t near[8], any = 0;
        for (int i = 0; i < 8; ++i) {  // does the ray come near the sphere around it?
            float x = block.x[i] - o.x, y = block.y[i] - o.y, z = block.z[i] - o.z, reach = block.reach[i];
            // With d of length 1, aside is the squared distance from the ray's line to the centre:
            // (3, 4, 0) seen along x gives 25 - 9 = 16, so a reach of 4 passes. The slack in the
            // next line grows with the distance, as rounding does.
            float ahead = x * d.x + y * d.y + z * d.z, square = x * x + y * y + z * z, aside = square - ahead * ahead;
            bool yes = (aside <= reach * reach + 1e-6f * square) & (ahead >= -reach) & (ahead <= length + reach);
            // Minus 1 has all bits set and minus 0 none, so this keeps the layer bits without a
            // branch.
            near[i] = block.layer[i] & mask & -uint32_t(yes);
        }
        for (int i = 0; i < 8; ++i) any |= near[i];
        if (!any) continue;
        for (size_t i = 0; i < 8; ++i) {
            if (!near[i]) continue;
            const Entry& e = entries_[b * 8 + i];
            if (e.trigger && triggers == Triggers::Ignore) continue;
            float distance = e.shape.entry(o, d);
            // met() may shorten the ray, which spares later blocks the exact test. A negative
            // distance is no hit.
            if (distance >= 0 && distance <= length) length = met(e, distance);
        }
    }
}

static CastHit hitAt(vec3 o, vec3 d, float distance, const Shape& shape, Collider* collider) {
    vec3 point = o + d * distance;
    return {point, shape.normal(point, d), distance, collider};
}

CastHit Physics::ray(vec3 o, vec3 d, float length, uint32_t mask, Triggers triggers) {
    float size = glm::length(d);
    // Put this way, the test also turns away a direction that isn't a number.
    if (!(size > 0)) return {};
    d /= size;
    const Entry* nearest = nullptr;
    cast(o, d, length, mask, triggers, [&](const Entry& e, float distance) {
        nearest = &e;
        // Each hit cuts the ray to its own distance, so the last one accepted is the nearest.
        return length = distance;
    });
    return nearest ? hitAt(o, d, length, nearest->shape, nearest->collider) : CastHit();
}

size_t Physics::ray(vec3 o, vec3 d, float length, std::span<CastHit> into, uint32_t mask, Triggers triggers) {
    float size = glm::length(d);
    if (!(size > 0) || into.empty()) return 0;
    d /= size;
    size_t count = 0;
    cast(o, d, length, mask, triggers, [&](const Entry& e, float distance) {
        // Sorted in as they come: with room for three and 1, 4, 6 in it, a hit at 2 drops the 6
        // and leaves 1, 2, 4. From then on the ray ends at 4.
        size_t at = count < into.size() ? count++ : count - 1;  // when it is full, the farthest goes
        for (; at > 0 && into[at - 1].distance > distance; --at) into[at] = into[at - 1];
        into[at] = hitAt(o, d, distance, e.shape, e.collider);
        return count < into.size() ? length : into[count - 1].distance;
    });
    return count;
}

CastHit Physics::line(vec3 from, vec3 to, uint32_t mask, Triggers triggers) {
    return ray(from, to - from, glm::length(to - from), mask, triggers);
}
size_t Physics::line(vec3 from, vec3 to, std::span<CastHit> into, uint32_t mask, Triggers triggers) {
    return ray(from, to - from, glm::length(to - from), into, mask, triggers);
}

// ---- steps

void Physics::tell(const Ref<Collider>& own, const Ref<Collider>& other, const std::function<void(Component&, Collider&)>& hook) {
    if (!own || !other) return;
    // Listed before the first call, because a hook may add or remove components; each is checked
    // again before its turn.
    ComponentList all;
    all.add(own->object().components());
    RigidBody* body = own->body();
    if (body && &body->object() != &own->object()) all.add(body->object().components());
    for (Component* c : all)
        if (Ref<Component>(c) && c->enabled() && other) guarded("touch", [&] { hook(*c, *other); }, c);
}

// A touch is noticed only where a component asks for it: the colliders of those few objects are compared with all
// others that their layer touches, along the way that both came since the last step.
void Physics::touch() {
    struct Touch {
        Ref<Collider> a, b;
        float time;  // 0 to 1, within the step
    };
    static std::vector<Collider*> found;
    std::vector<Touch> touches;
    found.clear();
    for (Component* c : world().touchListeners()) {
        c->object().getAll(found);
        // With a rigid body beside it, a listener also answers for the colliders below its object.
        if (!c->get<RigidBody>()) continue;
        for (auto* child : c->object().children()) child->getAllInChildren(found);
    }
    // Two listeners on one object bring the same colliders twice. The order by place also serves
    // the binary search below.
    std::sort(found.begin(), found.end(), [](auto* a, auto* b) { return a->place_ < b->place_; });
    found.erase(std::unique(found.begin(), found.end()), found.end());

    for (Collider* listener : found) {
        if (listener->place_ < 0) continue;
        const Entry& a = entries_[size_t(listener->place_)];
        uint32_t mask = layers().touchedBy(listener->object().layer());
        float reach = a.shape.reach();
        for (size_t i = 0; i < entries_.size(); ++i) {
            const Block& block = blocks_[i / 8];
            if (!(block.layer[i % 8] & mask)) continue;
            const Entry& b = entries_[i];
            // One of the two must be a trigger; contacts of solid colliders with loose bodies are
            // told by Bodies::report().
            if (!a.trigger && !b.trigger) continue;
            vec3 motion = (a.shape.center - a.before) - (b.shape.center - b.before), apart = a.shape.center - b.shape.center;
            // Holds b still and looks back from now for the moment when the centres were closest.
            // Apart by (3, 0, 0) after a motion of (10, 0, 0), back is 30 / 100 = 0.3 and nearest
            // is 0, so passing right through is noticed. The 1e-12 avoids dividing by zero when
            // nothing moved.
            float back = std::clamp(glm::dot(apart, motion) / std::max(glm::dot(motion, motion), 1e-12f), 0.f, 1.f);
            vec3 nearest = apart - motion * back;
            float limit = reach + block.reach[i % 8];
            if (glm::dot(nearest, nearest) > limit * limit || &b == &a) continue;
            if (i < size_t(listener->place_) && std::binary_search(found.begin(), found.end(), b.collider, [](auto* x, auto* y) { return x->place_ < y->place_; }))
                continue;  // that one has already met this one
            if (&a.collider->object() == &b.collider->object()) continue;
            if (RigidBody* body = a.collider->body(); body && body == b.collider->body()) continue;
            if (!meet(a.shape, motion, b.shape)) continue;

            Handle ha = a.collider->handle(), hb = b.collider->handle();
            // Either order counts, since the place in the list decides which of two listeners
            // comes first, and places change.
            auto known = std::find_if(touching_.begin(), touching_.end(), [&](auto& p) { return (p.a == ha && p.b == hb) || (p.a == hb && p.b == ha); });
            if (known != touching_.end()) {
                known->step = steps_;
                continue;
            }
            touching_.push_back({ha, hb, steps_});
            float from = 0, to = 1;
            // Eight halvings find the time to 1/256 of the step. If they meet at 0.3, 0.5 becomes
            // the end, 0.25 the start, then 0.375 the end; to stays on the side where they have
            // met.
            for (int k = 0; k < 8; ++k) {  // when did they meet first?
                float time = (from + to) / 2;
                Shape then = a.shape;
                then.center -= motion * (1 - time);
                (meet(then, motion * time, b.shape) ? to : from) = time;
            }
            touches.push_back({a.collider, b.collider, to});
        }
    }
    std::erase_if(touching_, [&](auto& p) { return p.step != steps_; });
    // Only after all pairs are compared, because each comparison needs the old centres of both
    // sides.
    for (auto& e : entries_) e.before = e.shape.center;

    // Something fast that crosses two triggers in one step is told of them in the order it reached
    // them.
    std::stable_sort(touches.begin(), touches.end(), [](auto& a, auto& b) { return a.time < b.time; });
    for (auto& t : touches) {
        tell(t.a, t.b, [](Component& c, Collider& other) { c.onTouch(other); });
        tell(t.b, t.a, [](Component& c, Collider& other) { c.onTouch(other); });
    }
}

Bodies& Physics::bodies() {
    // Made when first asked for; until then the other methods find null and skip Bullet's side.
    if (!bodies_) bodies_ = std::make_unique<Bodies>();
    return *bodies_;
}

void Physics::step() {
    // Done even while time stands still, which empties the list of moved transforms; motion during
    // a pause counts in the next step.
    follow();
    if (time.delta <= 0) return;
    ++steps_;
    touch();
    if (bodies_) bodies_->step(time.delta);
}

void describePhysics(Types& types) {
    Collider::describe(types);
    SphereCollider::describe(types);
    CapsuleCollider::describe(types);
    BoxCollider::describe(types);
    RigidBody::describe(types);
}

}  // namespace engine
