/*
 * Reads a clip's lines into one curve for each bone and channel, samples these into poses, and
 * corrects the poses for steady bones, planted feet, the ground and trailing bones. Rows of the
 * clips it is like are read first, then its own, all into the same score. The poses are relative
 * to the bone above, while a second table holds each bone's matrix in the figure's space; it is
 * filled in the order of the bones, so a parent must come before its children. A reader gathers
 * events, curves and pace as it goes and serves for one clip.
 */
#include "engine/animation/choreography.h"
#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include "engine/animation/reach.h"
#include "engine/animation/rig.h"

namespace engine {
namespace {
// The order is that of channelNames, as row() uses the place of a name there as the channel.
enum Channel { X, Y, Z, Tilt, Turn, Swing, Size, Squash, Steady, Planted, channelCount };
constexpr std::string_view channelNames[] = {"x", "y", "z", "tilt", "turn", "swing", "size", "squash", "steady", "planted"};
// Mirroring left and right flips z and the turns about x and y, but not the swing about z. The
// channels not listed here are false.
constexpr bool mirrored[channelCount] = {false, false, true, true, true};

// The columns are normalized first, so that the scale of a bone doesn't get into its rotation.
quat turnOf(const mat4& m) { return glm::quat_cast(glm::mat3(glm::normalize(vec3(m[0])), glm::normalize(vec3(m[1])), glm::normalize(vec3(m[2])))); }
quat turn(vec3 from, vec3 to) { return quat(glm::normalize(from), glm::normalize(to)); }

using Score = std::vector<std::array<Curve, channelCount>>;  // for each bone; times in per cent

class ClipReader {
public:
    ClipReader(const Rig& rig, const Outline& outline) : rig_(rig), outline_(outline), score_(rig.bones().size()) {}

    std::shared_ptr<Clip> read(const Line& line) {
        Head head = headOf(line);
        // Length and loop must be known before any row is read: calls are converted to seconds
        // with the one, and "later" wraps by the other. Copied rows thus follow this clip's
        // values, not those of the clip they come from.
        length_ = head.length;
        loop_ = head.loop;
        copy(head, line);
        rows(line, true);
        // This stands on its own line because plant() sets pace_ on the way, and the arguments
        // below have no fixed order of evaluation.
        auto moves = tracks(head);
        return std::make_shared<Clip>(std::string(head.name), rig_.paths(), std::move(moves), loop_, std::move(events_), length_, pace_);
    }

private:
    struct Head {
        std::string_view name, like;
        float length = 0;
        bool loop = false, part = false, free = false;
    };
    Head headOf(const Line& line) const {
        Words words(outline_, line);
        words.next("clip");
        Head head;
        head.name = words.next("a name");
        head.length = words.number();
        // percent() divides by the length.
        if (head.length <= 0) words.fail("a clip must last a while");
        while (words.more()) {
            if (words.take("like")) head.like = words.next("a clip");
            else if (words.take("loop")) head.loop = true;
            else if (words.take("part")) head.part = true;
            else if (words.take("free")) head.free = true;
            else words.fail("a clip can't be " + std::string(words.peek()));
        }
        return head;
    }

    // What other clips lay down comes first, so that this one's lines count.
    void copy(const Head& head, const Line& line, int depth = 0) {
        if (head.like.empty()) return;
        for (auto& other : outline_.lines()) {
            if (!other.text.starts_with("clip ")) continue;
            Head found = headOf(other);
            if (found.name != head.like) continue;
            // Two clips that are like each other would go round forever; this ends it.
            if (depth > 20) outline_.fail(line, "clips that are like each other");
            // The farthest clip lays down its rows first. A later row replaces the whole curve of
            // its bone and channel, not single keys. Calls aren't copied.
            copy(found, other, depth + 1);
            return rows(other, false);
        }
        outline_.fail(line, "no such clip: " + std::string(head.like));
    }

    void rows(const Line& clip, bool events) {
        // Until an "at" comes there is one moment, 0, so a line can have a single value. Each "at"
        // holds for the lines below it, up to the next one.
        moments_ = {0};
        for (auto& line : clip.lines) {
            Words words(outline_, line);
            if (words.take("at")) {
                for (moments_.clear(); words.more();) moments_.push_back(words.number());
                if (moments_.empty() || !std::is_sorted(moments_.begin(), moments_.end())) words.fail("moments stand in their order");
            } else if (words.take("call")) {
                float when = words.number();
                std::string action(words.next("an action"));
                words.end();
                // "call 50" in a clip of .56 seconds happens at .28 seconds.
                if (events) events_.push_back({when / 100 * length_, std::move(action)});
            } else {
                row(words);
            }
        }
    }

    void row(Words& words) {
        std::string name(words.next("a bone"));
        std::string_view what = words.next("what it does");
        auto channel = size_t(std::find(std::begin(channelNames), std::end(channelNames), what) - std::begin(channelNames));
        if (channel == channelCount) words.fail("a bone has no " + std::string(what));
        Curve curve;
        size_t column = 0;
        // A "." makes no key but still counts as a column, so the values after it keep their
        // moments. Surplus columns get time 0 for now and fail at the count below.
        for (; words.more() && words.peek() != "later"; ++column) {
            std::string_view word = words.next("a value");
            if (word == ".") continue;
            Curve::Key key{column < moments_.size() ? moments_[column] : 0};
            if (word.ends_with('>')) key.way = Curve::Way::Straight;
            if (word.ends_with('_')) key.way = Curve::Way::Hold;
            if (key.way != Curve::Way::Smooth) word.remove_suffix(1);
            // std::from_chars takes a minus sign but no plus.
            if (word.starts_with('+')) word.remove_prefix(1);
            auto result = std::from_chars(word.data(), word.data() + word.size(), key.value);
            if (result.ec != std::errc() || result.ptr != word.data() + word.size()) words.fail("no number: " + std::string(word));
            curve.keys.push_back(key);
        }
        // One value fits any number of moments: a curve with a single key is the same at all
        // times.
        if (column != 1 && column != moments_.size())
            words.fail(std::to_string(moments_.size()) + " moments, but " + std::to_string(column) + " values");
        float later = words.take("later") ? words.number() : 0;
        words.end();
        // A bone of exactly this name comes first; only without one does the line mean a pair.
        int bone = rig_.bone(name), left = rig_.bone(name + "Left"), right = rig_.bone(name + "Right");
        // plant() goes two bones up from the foot without looking, so this must be refused here.
        for (int foot : {bone, left})
            if (channel == Planted && foot >= 0 && !isFoot(size_t(foot))) words.fail(name + " is no foot below two bones");
        if (bone >= 0) {
            score_[size_t(bone)][channel] = std::move(curve);
        } else if (left >= 0 && right >= 0) {
            Curve other = curve;
            for (Curve::Key& key : other.keys) {
                if (mirrored[channel]) key.value = -key.value;
                key.time += later;
                // In a loop, keys at 0, 25, 50 and 75 with "later 50" land on 50, 75, 0 and 25,
                // which is why they are sorted next. Without a loop they may go past 100.
                if (loop_ && key.time >= 100) key.time -= 100;
            }
            std::sort(other.keys.begin(), other.keys.end(), [](auto& a, auto& b) { return a.time < b.time; });
            score_[size_t(left)][channel] = std::move(curve);
            score_[size_t(right)][channel] = std::move(other);
        } else {
            words.fail("no such bone: " + name);
        }
    }

    // The last sample can lie a little past 100, because tracks() rounds their number up.
    float percent(size_t sample) const { return float(sample) / Clip::rate / length_ * 100; }

    // A loop's keys go on beyond both ends, so that the curve closes smoothly.
    Curve closed(const Curve& curve) const {
        if (!loop_ || curve.keys.size() < 2) return curve;
        Curve all;
        // Keys at 0 and 50 become -100, -50, 0, 50, 100 and 150, so the keys at the seam have
        // neighbours on both sides and get a slope. Where a key at 100 meets the next round's at
        // 0, the first one is kept.
        for (float round : {-100.f, 0.f, 100.f})
            for (Curve::Key key : curve.keys) {
                key.time += round;
                if (all.keys.empty() || key.time > all.keys.back().time + 1e-3f) all.keys.push_back(key);
            }
        return all;
    }

    std::vector<Clip::Track> tracks(const Head& head) {
        auto& bones = rig_.bones();
        // One more than the steps, as both the start and the end need a sample.
        size_t samples = size_t(std::ceil(length_ * Clip::rate)) + 1;
        std::vector<Clip::Track> all;
        for (size_t b = 0; b < bones.size(); ++b) {
            vec3 rest = bones[b].parent < 0 ? bones[b].place : bones[b].place - bones[size_t(bones[b].parent)].place;
            std::array<Curve, channelCount> curves;
            size_t keys = 0;
            for (size_t c = 0; c < channelCount; ++c) {
                curves[c] = closed(score_[b][c]);
                keys = std::max(keys, curves[c].keys.size());
            }
            Clip::Track track{uint16_t(b), 0b1111111111, {}};
            // A bone whose channels have at most one key each doesn't move by itself and gets a
            // single pose for the whole clip. The steps below widen it where they need one for
            // each sample.
            for (size_t s = 0; s < (keys > 1 ? samples : 1); ++s) {
                float v[channelCount];
                for (size_t c = 0; c < channelCount; ++c) v[c] = curves[c].at(percent(s));
                // An empty curve gives 0, which would make the bone vanish, so size needs its own
                // default. Squash 20 makes it 1.2 wide and .8 high.
                float size = curves[Size].keys.empty() ? 1 : v[Size], squash = v[Squash] / 100;
                track.poses.push_back({(rest + vec3(v[X], v[Y], v[Z])) * rig_.size(), euler({v[Tilt], v[Turn], v[Swing]}),
                                       size * vec3(1 + squash, 1 - squash, 1 + squash)});
            }
            all.push_back(std::move(track));
        }
        Places placed(bones.size());
        bool stands = head.free;
        for (size_t b = 0; b < bones.size(); ++b) {
            // The parents have their places by now. plant() bends thigh and shin and places them
            // again, so the foot itself comes after it.
            if (isPlanted(b)) plant(all, placed, b, samples), stands = true;
            place(all, placed, b, false);
        }
        if (!stands) ground(all, placed, samples);
        // Trailing comes last, once the figure has its final height. A bone below one that trails
        // is moved along with it, so its place is worked out again too.
        std::vector<char> changed(bones.size());
        for (size_t b = 0; b < bones.size(); ++b) {
            changed[b] = bones[b].trails > 0 || (bones[b].parent >= 0 && changed[size_t(bones[b].parent)]);
            if (changed[b]) place(all, placed, b, true);
        }
        // Dropping tracks shifts the others, so it has to wait until nothing looks up a track by
        // its bone's number.
        if (head.part) {
            for (auto& t : all) t.given = written(t.object);
            std::erase_if(all, [](auto& t) { return !t.given; });
        }
        return all;
    }

    // Which of the ten numbers of its pose somebody has written down.
    uint16_t written(size_t bone) const {
        auto any = [&](std::initializer_list<Channel> channels) {
            return std::ranges::any_of(channels, [&](Channel c) { return !score_[bone][c].keys.empty(); });
        };
        // Bits 0 to 2 are the position, 3 to 6 the rotation, 7 to 9 the scale. One written channel
        // claims its whole group, as a rotation can't be given by halves.
        return uint16_t((any({X, Y, Z}) ? 0b111 : 0) | (any({Tilt, Turn, Swing, Steady}) ? 0b1111000 : 0) | (any({Size, Squash}) ? 0b1110000000 : 0));
    }

    using Places = std::vector<std::vector<mat4>>;  // of each bone in the figure's space: one, or one for each sample

    // Where a bone stands. On the way a steady one gets its direction; or, when all stand, one that trails turns so that
    // its far end is still where the figure held it a moment ago.
    void place(std::vector<Clip::Track>& tracks, Places& placed, size_t b, bool trailing) const {
        const Rig::Bone& bone = rig_.bones()[b];
        auto* parent = bone.parent < 0 ? nullptr : &placed[size_t(bone.parent)];
        auto above = [&](float sample) {
            if (!parent) return mat4(1);
            if (parent->size() == 1) return (*parent)[0];
            // Before the start a loop looks back into its own end; any other clip stays at its
            // first sample.
            if (sample < 0) sample = loop_ ? sample + length_ * Clip::rate : 0;
            size_t i = std::min(size_t(sample), parent->size() - 2);
            float t = std::min(sample - float(i), 1.f);
            return t > 0 ? (*parent)[i] * (1 - t) + (*parent)[i + 1] * t : (*parent)[i];
        };
        auto& poses = tracks[b].poses;
        bool carried = parent && parent->size() > 1, trails = trailing && carried && bone.trails > 0;
        // In the second pass the steady share is in the poses already and must not be applied
        // again.
        Curve steady = trailing ? Curve() : closed(score_[b][Steady]);
        // Under a moving parent each sample needs a rotation of its own, even where the bone's
        // curves stand still.
        if (carried && poses.size() == 1 && (trails || !steady.keys.empty())) poses.resize(parent->size(), poses[0]);
        placed[b].clear();
        for (size_t s = 0, n = carried ? parent->size() : poses.size(); s < n; ++s) {
            mat4 now = above(float(s));
            Pose& pose = poses[std::min(s, poses.size() - 1)];
            if (trails) {
                vec3 tip = pose.position + pose.rotation * (bone.tip * rig_.size());
                // Where the tip would have been under the parent's earlier matrix, seen from the
                // parent as it is now. The bone then turns by the angle between the two
                // directions.
                vec3 late = vec3(glm::inverse(now) * above(float(s) - bone.trails * Clip::rate) * vec4(tip, 1));
                vec3 from = tip - pose.position, to = late - pose.position;
                pose.rotation = turnAbout(glm::cross(from, to), angleBetween(from, to)) * pose.rotation;
            }
            if (float share = steady.at(percent(s)) / 100; share > 0) {
                // At share 1 the parent's turn cancels out and the written rotation holds in the
                // figure's space; below that it is blended with the ordinary one.
                pose.rotation = blend(pose.rotation, glm::inverse(turnOf(now)) * pose.rotation, share);
            }
            mat4 local = glm::mat4_cast(pose.rotation);
            // Scaling the columns applies the scale first, then rotation and position.
            for (int i = 0; i < 3; ++i) local[i] *= pose.scale[i];
            local[3] = vec4(pose.position, 1);
            placed[b].push_back(now * local);
        }
    }

    bool isPlanted(size_t bone) const { return !score_[bone][Planted].keys.empty(); }
    bool isFoot(size_t bone) const {
        auto& bones = rig_.bones();
        return !bones[bone].touches.empty() && bones[bone].parent >= 0 && bones[size_t(bones[bone].parent)].parent >= 0;
    }

    // Where this foot stands by the figure's own measures; the leg above it bends. The sole keeps the figure's direction.
    void plant(std::vector<Clip::Track>& tracks, Places& placed, size_t foot, size_t samples) {
        auto& bones = rig_.bones();
        const size_t shin = size_t(bones[foot].parent), thigh = size_t(bones[shin].parent);
        const vec3 rest = (bones[foot].place - bones[shin].place) * rig_.size();
        // Each sample bends the leg differently, so all three bones need their full number of
        // poses before single ones are changed.
        for (size_t b : {thigh, shin, foot}) tracks[b].poses.resize(samples, tracks[b].poses[0]);
        for (size_t b : {thigh, shin}) place(tracks, placed, b, false);
        float before = 0;
        bool stood = false;
        for (size_t s = 0; s < samples; ++s) {
            Pose &upper = tracks[thigh].poses[s], &lower = tracks[shin].poses[s], &sole = tracks[foot].poses[s];
            // What is written as x, y and z, without the rest position that tracks() added.
            const vec3 step = sole.position - rest;
            float height = INFINITY;  // of the ankle over the sole
            for (vec3 point : bones[foot].touches) height = std::min(height, (sole.rotation * (point * rig_.size())).y);
            vec3 place = bones[foot].place * rig_.size() + step;
            // The lowest touching point of the turned sole comes to the written height. If it is
            // .08 below the ankle and y is 0, the ankle goes to .08, so a tilted foot neither
            // sinks in nor floats.
            place.y = step.y - height;

            const mat4 &hip = placed[thigh][s], &knee = placed[shin][s];
            const vec3 root(hip[3]), ankle(knee * vec4(rest, 1));
            const quat swung = turn(ankle - root, place - root);  // the leg as a whole, so that the knee keeps its side
            const Arm leg{root, root + swung * (vec3(knee[3]) - root), root + swung * (ankle - root)}, bent = leg.reaching(place);
            // The turn of whatever the thigh hangs on, found by taking the thigh's own rotation
            // off again.
            const quat above = turnOf(hip) * glm::conjugate(upper.rotation);
            // Both turns are in the figure's space: first is the thigh's, second the shin's. The
            // shin is carried along by the thigh and then turned so that it points from the new
            // knee to the new ankle.
            const quat first = turn(leg.elbow - root, bent.elbow - root) * swung * turnOf(hip);
            const quat second = turn(first * (lower.rotation * rest), bent.hand - bent.elbow) * first * lower.rotation;
            upper.rotation = glm::conjugate(above) * first;
            lower.rotation = glm::conjugate(first) * second;
            // The leg now does the moving, so the foot goes back to its rest position on the shin.
            // Taking off the shin's turn leaves the written rotation in the figure's space.
            sole = {rest, glm::conjugate(second) * sole.rotation, sole.scale};

            const bool stands = step.y < 1e-4f;
            // Only a step between two samples on the ground counts. The pace is the fastest
            // backward move of any planted foot, in units per second.
            if (stands && stood) pace_ = std::max(pace_, (before - step.x) * Clip::rate);
            stood = stands;
            before = step.x;
        }
        for (size_t b : {thigh, shin}) place(tracks, placed, b, false);
    }

    // The figure is lifted or lowered until it touches the ground; heights written for its first bone come on top.
    void ground(std::vector<Clip::Track>& tracks, Places& placed, size_t samples) const {
        auto& bones = rig_.bones();
        std::vector<float> lift(samples, INFINITY);
        for (size_t b = 0; b < bones.size(); ++b)
            for (vec3 point : bones[b].touches)
                for (size_t s = 0; s < samples; ++s) {
                    const mat4& m = placed[b][std::min(s, placed[b].size() - 1)];
                    lift[s] = std::min(lift[s], (m * vec4(point * rig_.size(), 1)).y);
                }
        // Without points that touch there is nothing to stand on. The first sample tells, since
        // each point counts for all of them.
        if (lift[0] == INFINITY) return;
        auto& root = tracks[0].poses;
        root.resize(samples, root[0]);
        for (size_t s = 0; s < samples; ++s) {
            // With the root written .04 above its rest and the lowest point at .1, the lift is
            // -.06 and that point ends at .04.
            lift[s] = root[s].position.y - bones[0].place.y * rig_.size() - lift[s];
            root[s].position.y += lift[s];
        }
        // The matrices are lifted too, as the trailing pass reads them. Bones with a single place
        // need one for each sample now.
        for (auto& of : placed) {
            of.resize(samples, of[0]);
            for (size_t s = 0; s < samples; ++s) of[s][3].y += lift[s];
        }
    }

    const Rig& rig_;
    const Outline& outline_;
    float length_ = 1, pace_ = 0;
    bool loop_ = false;
    std::vector<float> moments_;
    std::vector<Clip::Event> events_;
    Score score_;
};
}  // namespace

std::shared_ptr<Clip> readClip(const Rig& rig, const Outline& outline, const Line& line) {
    return ClipReader(rig, outline).read(line);
}

}  // namespace engine
