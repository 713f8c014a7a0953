/*
 * Evaluates keyed curves and stores clips as poses at evenly spaced samples, with blending between
 * neighbours. One constructor takes finished tracks; the other samples curves that name an object
 * and one number of its pose, and builds the tracks and the list of objects itself. Curves expect
 * their keys sorted by time.
 */
#include "engine/animation/clip.h"
#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {

// The slope is chosen so that the curve doesn't overshoot its keys: flat at both ends and at
// peaks, else the mean, held to three times the gentler side. For values 0, 1, 10 at times 0, 1, 2
// the sides are 1 and 9, the mean 5 and the result 3.
float Curve::slope(size_t i) const {
    if (i == 0 || i + 1 >= keys.size()) return 0;
    const Key &a = keys[i - 1], &b = keys[i], &c = keys[i + 1];
    float before = (b.value - a.value) / std::max(b.time - a.time, 1e-6f);
    float after = (c.value - b.value) / std::max(c.time - b.time, 1e-6f);
    if (before * after <= 0) return 0;
    float mean = (c.value - a.value) / (c.time - a.time);
    return std::copysign(std::min({std::fabs(mean), 3 * std::fabs(before), 3 * std::fabs(after)}), mean);
}

float Curve::at(float time) const {
    if (keys.empty()) return 0;
    // Finds the first key after this time, so a.time <= time < b.time below and the span can't be
    // zero. Of two keys at the same moment the later one counts, which makes a jump.
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const Key &a = *(next - 1), &b = *next;
    if (a.way == Way::Hold) return a.value;
    float span = b.time - a.time, t = (time - a.time) / span;
    if (a.way == Way::Straight) return a.value + (b.value - a.value) * t;
    size_t i = size_t(next - keys.begin());
    float t2 = t * t, t3 = t2 * t;
    // A cubic through both values; the slopes are multiplied by the span because t runs from 0 to
    // 1.
    return a.value * (2 * t3 - 3 * t2 + 1) + b.value * (3 * t2 - 2 * t3) + slope(i - 1) * span * (t3 - 2 * t2 + t) + slope(i) * span * (t3 - t2);
}

Pose mix(const Pose& a, const Pose& b, float t) {
    // q and -q are the same rotation; flipping the sign takes the shorter way round.
    float other = glm::dot(a.rotation, b.rotation) < 0 ? -t : t;
    quat q = a.rotation * (1 - t) + b.rotation * other;
    return {a.position + (b.position - a.position) * t, q * (1 / std::sqrt(glm::dot(q, q))), a.scale + (b.scale - a.scale) * t};
}

Pose Clip::Track::at(float sample) const {
    if (poses.size() == 1) return poses[0];
    float last = float(poses.size() - 1);
    sample = std::clamp(sample, 0.f, last);
    // Stopping at the last but one lets the final sample come out as t = 1 instead of reading past
    // the end.
    size_t i = std::min(size_t(sample), poses.size() - 2);
    return mix(poses[i], poses[i + 1], sample - float(i));
}

Clip::Clip(std::string name, Objects objects, std::vector<Track> tracks, bool loop, std::vector<Event> events, float length, float pace)
    : name_(std::move(name)), length_(length), pace_(pace), loop_(loop), events_(std::move(events)), objects_(std::move(objects)), tracks_(std::move(tracks)) {
    // Stable, so that events at the same moment keep the order in which they were given.
    std::stable_sort(events_.begin(), events_.end(), [](auto& a, auto& b) { return a.time < b.time; });
}

namespace {
// Where a curve's number stands among the ten of a pose; 10 to 12: Euler angles.
int placeOf(std::string_view what) {
    // "localRotation.w" gives 6 and "localEulerAngles.y" 11; w is taken for the rotation only.
    static constexpr std::pair<std::string_view, int> kinds[] = {{"localPosition.", 0}, {"localRotation.", 3}, {"localScale.", 7}, {"localEulerAngles.", 10}};
    for (auto& [kind, first] : kinds)
        if (what.starts_with(kind) && what.size() == kind.size() + 1)
            if (size_t i = std::string_view("xyzw").find(what.back()); i < (first == 3 ? 4u : 3u)) return first + int(i);
    throw std::invalid_argument("a clip can't move " + std::string(what));
}
}  // namespace

Clip::Clip(std::string name, const std::vector<Moves>& moves, bool loop, std::vector<Event> events, float length)
    : Clip(std::move(name), nullptr, {}, loop, std::move(events), length) {
    // Without a length the clip lasts until its last key or event.
    if (length_ <= 0) {
        for (auto& m : moves)
            if (!m.curve.keys.empty()) length_ = std::max(length_, m.curve.keys.back().time);
        if (!events_.empty()) length_ = std::max(length_, events_.back().time);
    }
    auto objects = std::make_shared<std::vector<std::string>>();
    size_t samples = size_t(std::ceil(length_ * rate)) + 1;
    std::vector<std::vector<vec3>> angles;  // of each track, where it is turned by Euler angles
    for (auto& m : moves) {
        size_t i = size_t(std::find(objects->begin(), objects->end(), m.object) - objects->begin());
        if (i == objects->size()) {
            objects->push_back(m.object);
            // The rotation starts as all zeros, so the end of this constructor can tell that no
            // curve has set it. Tracks and objects grow together and share their index.
            tracks_.push_back({uint16_t(i), 0, std::vector<Pose>(samples, Pose{vec3(0), quat(0, 0, 0, 0), vec3(1)})});
            angles.emplace_back();
        }
        Track& track = tracks_[i];
        int place = placeOf(m.what);
        // An Euler angle claims all four numbers of the rotation, since any of them may change.
        track.given |= place < 10 ? uint16_t(1 << place) : uint16_t(0b1111000);
        if (place >= 10) angles[i].resize(samples);
        for (size_t s = 0; s < samples; ++s) {
            float value = m.curve.at(float(s) / rate);
            Pose& pose = track.poses[s];
            if (place < 3) pose.position[place] = value;
            else if (place < 7) (&pose.rotation.x)[place - 3] = value;
            else if (place < 10) pose.scale[place - 7] = value;
            else angles[i][s][place - 10] = value;
        }
    }
    for (size_t i = 0; i < tracks_.size(); ++i)
        for (size_t s = 0; s < samples; ++s) {
            quat& q = tracks_[i].poses[s].rotation;
            // Euler angles win over single quaternion numbers for the same object. Those are
            // sampled one by one and so need normalizing; a rotation still at zero becomes no
            // rotation.
            if (!angles[i].empty()) q = euler(angles[i][s]);
            if (float length = std::sqrt(glm::dot(q, q)); length > 1e-6f) q = q * (1 / length);
            else q = quat(1, 0, 0, 0);
        }
    objects_ = std::move(objects);
}

}  // namespace engine
