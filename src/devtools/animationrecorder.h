// AnimationRecorder: notes down how an object and all below it move, and makes a clip of it: what once fell by itself can be
// played again.
//
//   AnimationRecorder recorder(shield);
//   for (...) engine::frame(), recorder.Record();
//   std::shared_ptr<Clip> fall = recorder.StopRecord();
#pragma once
#include "engine/animation/clip.h"
#include "engine/scene/transform.h"
#include "foundation/mirk.h"

namespace Mirk {

class AnimationRecorder {
public:
    explicit AnimationRecorder(SceneObject& object);  // begins
    void Record();                                    // after each frame
    std::shared_ptr<Clip> StopRecord();

private:
    void sample();

    std::vector<std::string> names_;                  // paths below the object
    std::vector<Ref<Transform>> objects_;
    std::vector<Clip::Track> tracks_;
    float seconds_ = 0;
};

}  // namespace Mirk
