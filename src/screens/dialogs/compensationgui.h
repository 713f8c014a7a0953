// CompensationGUI: the game has changed, and makes up for what an old player has lost by it. Each of these presents is given once, however
// the notice ends; some take themselves after a while.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

struct Compensation {
    int ID;                    // in the profile
    int LastVersion;           // for profiles that began with it, or before
    int Gems, Gold;            // 0: none
    std::string_view Words;    // their key
    int Seconds;               // until it takes itself; 0: it waits

    static const Compensation All[];
    static const Compensation Plain;           // without a present: nobody is offered it yet
    static const Compensation* Due();          // null: nothing is owed
};

class CompensationGUI final : public FadeableGUI<CompensationGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/CompensationGUI"};
    void Draw(const Compensation& what);
    PanelLayer Layer() const override { return PanelLayer::Compensation; }
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_COUNT_DOWN = MID_FIRST_OF_PANEL, MID_ACCEPT };
    void OnPanelCallback(int methodID, float share) override;
    void OnYesButton();                        // pressed
    void showAccept(int seconds);

    Ref<Text> Description, GoldText, PremiumText, AcceptText;
    Ref<SceneObject> Gold, Premium;
    const Compensation* what_ = nullptr;       // that is offered now
    JobCancellationToken CountDownToken;
};

}  // namespace Mirk
