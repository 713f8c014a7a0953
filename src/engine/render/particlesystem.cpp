/*
 * Moves particles and draws them as quads or chips. onLate() calls advance(), which ages and moves
 * what flies and then lets make() add new ones; draw() only reads the list. start() resets the
 * clock, the burst and the count of owed particles, on which advance() builds from frame to frame.
 * After simulate() time stands still for a system until the next simulate() or play().
 */
#include "engine/render/particlesystem.h"
#include "engine/core/time.h"
#include "engine/render/drawlist.h"
#include "engine/render/light.h"
#include "engine/scene/sceneobject.h"

namespace engine {
namespace {
// Own numbers: what flies around must not change what the game draws by lot.
float random() {
    // Must not be 0, for shifts and xors would then give 0 for ever. All systems draw from this
    // one row of numbers.
    static uint32_t state = 2463534242u;
    state ^= state << 13;
    state ^= state >> 17;
    state ^= state << 5;
    // The upper 24 bits, divided by 2 to the 24th: from 0 to just below 1.
    return float(state >> 8) / 16777216.f;
}
float between(vec2 range) { return range.x + (range.y - range.x) * random(); }
vec3 anyDirection() {
    // An even height and an even turn spread the points evenly over the ball.
    float y = random() * 2 - 1, turn = random() * 6.2831853f, r = std::sqrt(std::max(0.f, 1 - y * y));
    return {r * std::cos(turn), y, r * std::sin(turn)};
}
// spread is the angle in degrees from the middle to the edge: 0 keeps the direction, 90 gives half
// a ball, 180 the whole.
vec3 within(vec3 direction, float spread) {
    float length = glm::length(direction);
    vec3 to = length > 0 ? direction / length : vec3(0, 1, 0);
    vec3 side = glm::cross(to, anyDirection());
    float l = glm::length(side);
    // The drawn direction lies almost along this one, so there is no side to lean to.
    if (l < 1e-4f) return to;
    // Even over the cap of the ball, not crowded in its middle.
    float c = 1 - random() * (1 - std::cos(std::min(spread, 180.f) * radians));
    return to * c + side / l * std::sqrt(std::max(0.f, 1 - c * c));
}
}  // namespace

template <class F>
void ParticleSystem::each(bool childrenToo, F f) {
    if (!childrenToo) return f(*this);
    // Shared by all calls, so f must not come back here with childrenToo: that would clear the
    // list under the loop.
    static std::vector<ParticleSystem*> all;  // its memory is used again
    all.clear();
    object().getAllInChildren(all, true);
    for (auto* system : all) f(*system);
}

// A system that already plays isn't begun anew, but it runs by the game's time again.
void ParticleSystem::play(bool childrenToo) {
    each(childrenToo, [](ParticleSystem& s) {
        s.manual_ = false;
        if (!s.playing_) s.start();
    });
}
// Only ends the making of new ones; those in the air fly on to their end.
void ParticleSystem::stop(bool childrenToo) {
    each(childrenToo, [](ParticleSystem& s) { s.playing_ = false; });
}
void ParticleSystem::clear(bool childrenToo) {
    each(childrenToo, [](ParticleSystem& s) { s.particles_.clear(); });
}
// Works whether or not the system plays; beyond maxParticles nothing is added.
void ParticleSystem::emit(int count) {
    for (int i = 0; i < count; ++i) make(0);
}
void ParticleSystem::simulate(float seconds, bool childrenToo, bool restart) {
    each(childrenToo, [&](ParticleSystem& s) {
        s.manual_ = true;
        if (restart) {
            s.particles_.clear();
            s.start();
        }
        s.advance(seconds);
    });
}

void ParticleSystem::start() {
    playing_ = true;
    burstDone_ = false;
    owed_ = 0;
    // Below 0 while the delay lasts; nothing is emitted before 0.
    clock_ = -delay;
    // Room for as many as can fly at once, so that chance never asks for more later on.
    float bursts = loop ? 1 + std::ceil(lifetime.y / std::max(duration, .01f)) : 1;
    // A looping burst of 10, duration 1, lifetime up to 2 and rate 5 give 3 bursts: 30 + 10 + 2 =
    // 42 places.
    particles_.reserve(size_t(std::clamp(float(burst) * bursts + rate * lifetime.y + 2, 0.f, float(std::max(maxParticles, 0)))));
}

void ParticleSystem::onEnable() {
    Renderer::onEnable();
    if (playOnEnable) play(false);
}
void ParticleSystem::onDisable() {
    Renderer::onDisable();
    playing_ = false;
    particles_.clear();
}
void ParticleSystem::onLate() {
    if (!manual_) advance(unscaledTime ? engine::time.unscaledDelta : engine::time.delta);
}

// Old particles move first and new ones are made after, since make() already moves those by their
// age.
void ParticleSystem::advance(float seconds) {
    if (seconds <= 0 || (!playing_ && particles_.empty())) return;
    // drag is the share of speed lost in a second. As a power of the time, two half seconds slow
    // as much as a whole one.
    float keep = std::pow(std::max(0.f, 1 - drag), seconds);
    for (size_t i = 0; i < particles_.size();) {
        Particle& p = particles_[i];
        p.age += seconds;
        if (p.age >= p.life) {
            // The last one fills the gap, and i stays so that it gets its turn too. The order in
            // the list isn't kept.
            p = particles_.back();
            particles_.pop_back();
            continue;
        }
        p.velocity.y -= 9.81f * gravity * seconds;
        p.velocity *= keep;
        p.position += p.velocity * seconds;
        p.angle += p.spin * seconds;
        ++i;
    }
    if (!playing_) return;
    const float round = std::max(duration, .01f);
    // A long frame can span several rounds; each pass goes at most to the end of one. left is what
    // remains of the frame after it.
    for (float left = seconds; left > 0 && (loop || clock_ < round);) {
        // begun cuts the delay off: from -.1 to .2 only .2 seconds count for the rate.
        float step = std::min(left, round - clock_), begun = std::max(clock_, 0.f);
        clock_ += step;
        left -= step;
        if (clock_ >= 0 && emission) {
            if (!burstDone_) emit(burst);
            burstDone_ = true;
            owed_ += std::max(0.f, clock_ - begun) * rate;
            // Each gets the age it would have had at an even pace. With rate 10, 2.5 owed and
            // nothing left of the frame the ages are .15 and .05, and .5 stays owed for the next
            // frame.
            for (; owed_ >= 1; owed_ -= 1) make(std::min(seconds, left + (owed_ - 1) / rate));
        }
        if (loop && clock_ >= round) {
            // From 0 and not from -delay, so the delay comes only once.
            clock_ = 0;
            burstDone_ = false;
        }
    }
    // Still counts as playing until the last particle is gone.
    if (!loop && clock_ >= round && particles_.empty()) playing_ = false;
}

// age: how long ago it began, so that many in one frame don't lie in one heap.
void ParticleSystem::make(float age) {
    if (int(particles_.size()) >= maxParticles) return;
    Particle p;
    // box holds whole edge lengths, with the object in the middle.
    vec3 at = (vec3(random(), random(), random()) - .5f) * box;
    vec3 velocity = within(direction, spread) * between(speed);
    // Brought into the world once, at birth, so these stay behind when the object moves. The
    // others are kept in its space, and draw() moves them along.
    if (inWorld) {
        at = transform().toWorld(at);
        velocity = transform().directionToWorld(velocity);
    }
    p.position = at + velocity * age;
    p.velocity = velocity;
    p.age = age;
    p.life = std::max(.01f, between(lifetime));
    p.size = between(size);
    p.angle = between(angle);
    p.spin = between(spin);
    p.axis = anyDirection();
    // mixMost is the largest share of mixColor; .3 mixes in up to 30 percent. Alpha comes from
    // startColor alone.
    Color color = lerp(startColor, mixColor, random() * mixMost);
    color.a = startColor.a;
    p.color = toBytes(color);
    // 16 bits of chance, kept for life so that the look doesn't flicker: draw() takes the chip's
    // corners or the picture's row from them.
    p.cut = uint32_t(random() * 65536);
    particles_.push_back(p);
}

Bounds ParticleSystem::bounds() const {
    if (particles_.empty()) return {transform().position(), vec3(0)};
    // Low starts high and high low, so the first particle sets both.
    vec3 low(1e30f), high(-1e30f);
    for (auto& p : particles_) {
        low = glm::min(low, p.position - p.size);
        high = glm::max(high, p.position + p.size);
    }
    Bounds b{(low + high) * .5f, (high - low) * .5f};
    return inWorld ? b : around(b, transform().world());
}

void ParticleSystem::draw(DrawList& list) {
    if (particles_.empty()) return;
    const mat4& world = transform().world();
    // The length of the world's y axis stands for the scale of the whole object.
    const float scale = inWorld ? 1 : glm::length(vec3(world[1]));
    const vec3 toSun(list.surroundings.toSun);
    const uint32_t rows = uint32_t(std::max(takes, 1));
    // With cuts.x below 1 the picture has four columns, else one; takes gives its rows.
    const vec2 part(cuts.x < 1 ? .25f : 1, 1.f / float(rows));  // of the picture
    const vec2 measures = picture ? picture->size() * part : vec2(1);
    auto out = list.flat(materialOr("sprite"), bounds().center, sortingOrder, picture.get());
    for (auto& p : particles_) {
        // endSize .5 at half the life gives .75 of the size.
        float t = p.age / p.life, size = p.size * scale * (1 + (endSize - 1) * t);
        // With fadeFrom .8 and t .9 this is .1 / .2 = .5.
        float alpha = t > fadeFrom ? (1 - t) / std::max(1e-3f, 1 - fadeFrom) : 1;
        vec3 at = inWorld ? p.position : vec3(world * vec4(p.position, 1));
        vec3 x = list.right, y = list.up;
        Color c = toFloats(p.color);
        if (shape == ParticleShape::Splinter) {
            quat turn = turnAbout(p.axis, p.angle);
            x = turn * vec3(1, 0, 0);
            y = turn * vec3(0, 1, 0);
            vec3 normal = glm::cross(x, y);
            // A chip is seen from both sides, so the side towards the eye is the one lit.
            if (glm::dot(normal, list.eye - at) < 0) normal = -normal;
            if (!plain) c = litBySun(c, normal, toSun);
        } else {
            // The old x is still needed for y after x has been overwritten.
            vec3 r = x;
            float cosine = std::cos(p.angle * radians), sine = std::sin(p.angle * radians);
            x = r * cosine + y * sine;
            // size is the width; the height follows the picture's part, twice as much for one of
            // 64 by 128.
            y = (y * cosine - r * sine) * (measures.y / measures.x);
        }
        c.a *= alpha;
        Color32 tint = toBytes({c.r * c.a, c.g * c.a, c.b * c.a, c.a});
        x *= size * .5f;
        y *= size * .5f;
        if (shape == ParticleShape::Splinter) {
            // A chip with three or four uneven corners.
            auto uneven = [&](int k) { return .4f + .6f * float(p.cut >> (k * 4) & 15) / 15; };
            // uneven(k) reads the k-th four bits of cut and gives .4 to 1.
            int a = out.vertex(at - x * uneven(0) - y, tint);
            out.vertex(at + x * uneven(1) - y * uneven(2), tint);
            out.vertex(at + x * .3f + y, tint);
            // An odd cut makes a triangle, an even one adds a fourth corner.
            if (p.cut & 1) out.triangle(a, a + 1, a + 2);
            else out.quad(a, a + 1, a + 2, out.vertex(at - x + y * uneven(3) * .5f, tint));
        } else {
            // The column is the number of cuts passed: with .25 .5 .75 and t .6 it is 2, so u runs
            // from .5 to .75.
            const vec2 low = part * vec2((t >= cuts.x) + (t >= cuts.y) + (t >= cuts.z), p.cut % rows), high = low + part;
            int a = out.vertex(at - x - y, tint, low);
            out.vertex(at + x - y, tint, {high.x, low.y});
            out.vertex(at + x + y, tint, high);
            out.vertex(at - x + y, tint, {low.x, high.y});
            out.quad(a, a + 1, a + 2, a + 3);
        }
    }
}

void ParticleSystem::describe(Types& types) {
    types.enumeration<ParticleShape>("ParticleShape", {{"Splinter", ParticleShape::Splinter}, {"Picture", ParticleShape::Picture}});
    auto d = types.add<ParticleSystem, Renderer>("ParticleSystem");
    FIELD(d, playOnEnable);
    FIELD(d, loop);
    FIELD(d, duration);
    FIELD(d, delay);
    FIELD(d, emission);
    FIELD(d, rate);
    FIELD(d, burst);
    FIELD(d, maxParticles);
    FIELD(d, lifetime);
    FIELD(d, speed);
    FIELD(d, size);
    FIELD(d, angle);
    FIELD(d, spin);
    FIELD(d, direction);
    FIELD(d, spread);
    FIELD(d, box);
    FIELD(d, gravity);
    FIELD(d, drag);
    FIELD(d, inWorld);
    FIELD(d, startColor);
    FIELD(d, mixColor);
    FIELD(d, mixMost);
    FIELD(d, endSize);
    FIELD(d, fadeFrom);
    FIELD(d, shape);
    FIELD(d, plain);
    FIELD(d, picture);
    FIELD(d, cuts);
    FIELD(d, takes);
    FIELD(d, unscaledTime);
}

}  // namespace engine
