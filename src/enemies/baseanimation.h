// BaseAnimation: the clips of a figure, by what they are for. Each family has a class of its own that only lists its entries, as
// described fields; a template can name other clips.
#pragma once
#include <span>
#include "app/behaviours/basebehaviour.h"
#include "enemies/animationentry.h"
#include "engine/render/shader.h"

namespace Mirk {

class BaseAnimation : public BaseBehaviour {
public:
    Ref<Animation> AnimationComponent;
    std::span<AnimationEntry* const> AnimationEntries() const { return entries_; }
    AnimationEntry* PredictableEntry();         // the one that plays, if it allows the kill camera
    void SetSpeed(float speed);                 // of all clips but those that go somewhere
    void KeepStep(float speed);                 // of these: their feet fit so many units a second
    bool Steps() const;                         // one of them plays
    void Paint(PropertyName name, vec4 value);  // this figure alone, with all that it holds and wears
    void Flinch(std::string_view clip);         // on top of what it does
    void PlayOver(std::string_view clip);       // from now on: what it moves follows no other clip
    void MirkAwake() override;
    static void describe(Types&);

private:
    std::vector<AnimationEntry*> entries_;
};

}  // namespace Mirk
