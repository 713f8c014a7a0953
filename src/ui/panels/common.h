// Common: what all screens share. Above all it keeps input away while something moves: whoever needs that holds a block, and
// input comes back when the last one is released.
//
//   block_ = Common::DeactivateUI("the day page");   // until it is released, destroyed or replaced
//   block_.Release();
#pragma once
#include <string>
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace engine {
class SceneObject;
}

namespace Mirk {

class AudioSourceComp;

// One reason to keep input away. It belongs to whoever holds it, and ends once.
class UIBlock {
public:
    UIBlock() = default;
    UIBlock(UIBlock&& other) noexcept : id_(std::exchange(other.id_, 0)) {}
    UIBlock& operator=(UIBlock&& other) noexcept {
        std::swap(id_, other.id_);
        other.Release();
        return *this;
    }
    ~UIBlock() { Release(); }
    void Release();

private:
    friend class Common;
    explicit UIBlock(int id) : id_(id) {}
    int id_ = 0;
};

class Common {
public:
    static constexpr int CANVAS_WIDTH = 1792, CANVAS_HEIGHT = 768;  // the reference screen of panels
    static constexpr float LEVEL_END_DELAY = 4;                     // seconds
    static constexpr float ARROW_MAGIC_CONSTANT = 6;
    static constexpr float RewardAnimationDuration = 1;             // seconds in which a reward counts up
    static constexpr float DoublePress = 0.3f;                      // seconds: what has come since the first press isn't meant by the second
    static constexpr int ID_NONE = -1;
    static constexpr const char* REWARD_ANALYTIC_BEFORE_CHALLENGE = "BeforeChallenge";
    static constexpr const char* REWARD_ANALYTIC_BEFORE_SURVIVAL = "BeforeSurvival";
    static constexpr const char* REWARD_ANALYTIC_SPEED_UP_SURVIVAL = "SurvivalSpeedup";

    [[nodiscard]] static UIBlock DeactivateUI(std::string holder);  // who moves: named in the log when it takes too long
    static void ActivateUI();                                       // voids every block: input is back at once
    static int UITransitionCount();                                 // blocks that are held now

    static void RequestSelectObject(SceneObject* object);           // the keys begin there
    static int GetRuntimeID();                                      // 1, 2, 3 ... for the whole process
    static void PauseAudioSource(AudioSourceComp* sound, bool isPaused);  // fades out, comes back at once
};

}  // namespace Mirk
