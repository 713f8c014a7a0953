// ArrowRewardGUI: what a new level brings: arrows, and perhaps special ones or a trap.
#pragma once
#include <vector>
#include "content/pictures/runtimeimage.h"
#include "economy/rewards/levelpay.h"
#include "engine/ui/text/text.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

class ArrowRewardGUI final : public EndMovingPanelBase<ArrowRewardGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/ArrowRewardGUI"};
    std::vector<Ref<SceneObject>> ArrowGameObjects;  // an entry for each kind
    std::vector<Ref<RuntimeImage>> ArrowImages;
    std::vector<Ref<Text>> ArrowQuantities;

    void SetGUI(const std::vector<LevelPay::Gift>& gifts);
    Routine Show();                                  // it stays for three seconds, or until a tap
    static void describe(Types&);
};

}  // namespace Mirk
