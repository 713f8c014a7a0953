/*
 * Samples the poses of an object and its descendants at the fixed rate of clips, whatever the
 * frame rate, and hands them over as a clip.
 */
#include "devtools/animationrecorder.h"
#include "foundation/scene/hierarchy.h"

namespace Mirk {

AnimationRecorder::AnimationRecorder(SceneObject& object) {
    // Ten bits, for three numbers of position, four of rotation and three of scale.
    constexpr uint16_t allNumbers = 0x3FF;
    ForEach(object, [&](SceneObject& part) {
        tracks_.push_back({uint16_t(objects_.size()), allNumbers, {}});
        names_.push_back(&part == &object ? "" : GetRelativePath(object, part));
        objects_.push_back(&part.transform());
    });
    sample();
}

void AnimationRecorder::Record() {
    // A long frame adds its pose several times, so that the count keeps up with the time.
    seconds_ += time.delta;
    while (float(tracks_[0].poses.size()) <= seconds_ * Clip::rate) sample();
}
void AnimationRecorder::sample() {
    for (Clip::Track& track : tracks_) {
        auto& object = objects_[track.object];  // where it is gone, it stays as it was
        track.poses.push_back(object ? Pose{object->localPosition(), object->localRotation(), object->localScale()} : track.poses.back());
    }
}

std::shared_ptr<Clip> AnimationRecorder::StopRecord() {
    // The first pose lies at 0 seconds: 31 poses at a rate of 30 last one second.
    float length = float(tracks_[0].poses.size() - 1) / Clip::rate;
    return std::make_shared<Clip>("recordedanim", std::make_shared<std::vector<std::string>>(std::move(names_)), std::move(tracks_), false,
                                  std::vector<Clip::Event>(), length);
}

}  // namespace Mirk
