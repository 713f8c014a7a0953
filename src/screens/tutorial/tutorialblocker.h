// TutorialBlocker: hides its object until that lesson is learned. For templates:  <rect name="Traps"><TutorialBlocker BlockedTillTutorialID="41"/></rect>
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

class TutorialBlocker final : public BaseBehaviour {
public:
    int32_t BlockedTillTutorialID = 0;
    void onEnable() override {
        if (!WexaDataController::IsTutorialCompleted(BlockedTillTutorialID)) object().setActive(false);
    }
    static void describe(Types& types) {
        auto d = types.add<TutorialBlocker, BaseBehaviour>("TutorialBlocker");
        FIELD(d, BlockedTillTutorialID);
    }
};

}  // namespace Mirk
