// The control of a level's scene. It makes the GameControl of each play, and tells it how the scene fares.
#pragma once
#include <memory>
#include "app/flow/control.h"
#include "persistence/records/maps.h"

namespace Mirk {

class GameControl;
class Shooter;

class LevelScene : public WexaAppControlBehaviour {
public:
    Ref<Shooter> ShooterObject;
    LevelSettingTypeEnum Setting{};  // the map

    LevelScene();
    ~LevelScene() override;
    void Setup(int buildIndex) override;
    void Initialize() override;
    void Enable() override;
    void Disable() override;
    void Release() override;
    void Destroy(int buildIndex) override;
    static void describe(Types&);

private:
    void Menu();     // called by buttons
    void Restart();
    std::unique_ptr<GameControl> game_;
};

}  // namespace Mirk
