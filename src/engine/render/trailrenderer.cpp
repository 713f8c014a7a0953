/*
 * Keeps a row of timed points behind a moving object and draws them as a band. After the frame's
 * movement onLate drops what is too old and may add a point; draw then walks from the newest point
 * to the oldest and gives each its age as a share of time, 0 at the object and 1 at the end. Both
 * rely on points_ being sorted by age.
 */
#include "engine/render/trailrenderer.h"
#include "engine/core/time.h"
#include "engine/render/linerenderer.h"
#include "engine/scene/sceneobject.h"

namespace engine {

// Points from before a pause would join the old place to the new one by a straight band.
void TrailRenderer::onEnable() {
    Renderer::onEnable();
    clear();
}

void TrailRenderer::onLate() {
    double now = engine::time.now;
    // One point beyond the end stays: the end lies between two points.
    size_t old = 0;
    while (old + 1 < points_.size() && now - points_[old + 1].at >= time) ++old;
    // The last point has no successor to end a stretch with, so it goes by its own age. With time
    // = 1 and ages 1.5, 1.2 and 0.8 the loop drops just the first; once all are over 1, this
    // empties the list.
    if (old + 1 == points_.size() && now - points_[old].at >= time) ++old;
    points_.erase(points_.begin(), points_.begin() + ptrdiff_t(old));
    if (!emitting || time <= 0) return;
    vec3 here = transform().position();
    if (points_.empty() || glm::distance(points_.back().position, here) >= step) points_.push_back({here, now});
}

Bounds TrailRenderer::bounds() const {
    vec3 low = transform().position(), high = low;
    for (auto& p : points_) {
        low = glm::min(low, p.position);
        high = glm::max(high, p.position);
    }
    return {(low + high) * .5f, (high - low) * .5f + vec3(std::max(startWidth, endWidth))};
}

void TrailRenderer::draw(DrawList& list) {
    if (points_.empty() || time <= 0) return;
    thread_local std::vector<BandPoint> band;
    band.clear();
    double now = engine::time.now;
    auto age = [&](const Point& p) { return float((now - p.at) / time); };
    // Points lie up to a step apart; this one closes the gap between the newest and the object.
    if (emitting) band.push_back({transform().position(), 0});
    for (size_t i = points_.size(); i-- > 0;) {
        float a = age(points_[i]);
        if (a < 1) {
            band.push_back({points_[i].position, a});
        } else {
            // The band is cut where the age reaches 1. From 0.8 to 1.2 that is (1 - 0.8) / (1.2 -
            // 0.8) = 0.5, halfway, so the end glides instead of jumping from point to point.
            if (!band.empty() && a > band.back().along)
                band.push_back({lerp(band.back().position, points_[i].position, (1 - band.back().along) / (a - band.back().along)), 1});
            break;
        }
    }
    drawBand(list, materialOr("band"), sortingOrder, band, startWidth, endWidth, startColor, endColor);
}

void TrailRenderer::describe(Types& types) {
    auto d = types.add<TrailRenderer, Renderer>("TrailRenderer");
    FIELD(d, time);
    FIELD(d, startWidth);
    FIELD(d, endWidth);
    FIELD(d, startColor);
    FIELD(d, endColor);
    FIELD(d, emitting);
    FIELD(d, step);
}

}  // namespace engine
