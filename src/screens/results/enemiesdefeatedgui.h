// EnemiesDefeatedGUI: how many enemies fell, and what they pay.
#pragma once
#include "engine/ui/text/text.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

// A panel that reads its numbers from a result screen: Setup must bind the screen before the panel
// is run or repainted.
class ResultScreen;

class EnemiesDefeatedGUI final : public EndMovingPanelBase<EnemiesDefeatedGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/EnemiesDefeatedGUI"};
    Ref<Text> SkullText, XPText, GoldText;

    static Ref<EndMovingPanel> Setup(ResultScreen& screen);
    Routine CustomEnumerator() override;
    static void describe(Types&);

private:
    void Repaint(float share) override;
    // Set anew by each Setup, as the one instance is used again.
    Ref<ResultScreen> screen_;
};

}  // namespace Mirk
