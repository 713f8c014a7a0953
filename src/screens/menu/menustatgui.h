// MenuStatGUI: the player's purse and fame at the upper edge: level and kills on the left, gold and gems on the right. One bar for the
// whole program, over everything: screens bring it in, and a counter that changes while its side is away brings that in by itself,
// counts, and lets it go a second later. The left side waits while a page has its way back there (wayback.h).
//
//   MenuStatGUI::Instance()->Show(true);         // both sides, and they can be pressed
//   MenuStatGUI::Instance()->Hide(StatSide::Left);
#pragma once
#include <array>
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/ui/controls/selectable.h"
#include "persistence/records/item.h"
#include "screens/menu/menustatsection.h"
#include "screens/menu/wayback.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/popscaler.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

enum class StatSide : int { Left, Right, Both };

class MenuStatGUI final : public MirkSingleton<MenuStatGUI>, public Listens<IApplicationSceneChangeStartedListener>, public virtual ICallbackReceiver {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/Menu/MenuStatGUI"};
    static constexpr OverlayLayer Layer = OverlayLayer::Purse;

    void Show(bool interactable);                      // both, once the player has begun his first day
    void Show(StatSide side, bool interactable);
    void ShowLeft(bool interactable) { if (!LeftVisible()) Show(StatSide::Left, interactable); }
    void ShowRight(bool interactable) { if (!RightVisible()) Show(StatSide::Right, interactable); }
    void Hide(StatSide side = StatSide::Both);
    void HideLeft() { Hide(StatSide::Left); }
    void HideRight() { Hide(StatSide::Right); }
    void MakeRoom();                                   // a way back has come to its corner, or gone
    bool LeftVisible() const { return sides_[0].visible && !WayBack::IsThere(); }
    bool RightVisible() const { return sides_[1].visible; }
    Ref<PopScaler> Counter(CurrencyType type) const { return type == CurrencyType::Gem ? GemPicture : GoldPicture; }  // where winnings fly to
    bool IsTransitioning() const { return Left->isTransforming() || Right->isTransforming(); }

    void OnSingletonInitComplete() override;
    void OnApplicationSceneChangeStarted(int) override { Hide(); }
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ON_PANEL_HIDE, MID_ON_HIDE_FINISHED, MID_ON_ANIMATION_FINISHED_DELAYED };
    struct Side {
        Ref<HerpElement> herp;
        bool visible = false;                          // the left one: as soon as it has room
        bool shownByEvent = false;                     // a counter has brought it in, no screen
    };
    void bring(int side);
    void onChanged(bool right);
    void onTweenFinished();
    void openPanel(bool (*show)(Ref<ICallbackReceiver>, int));
    void ShowExperience();                             // pressed
    void ShowStatistic();
    void ShowGold();
    void ShowGems();

    Ref<HerpElement> Left, Right;
    Ref<PopScaler> GoldPicture, GemPicture;
    Ref<Selectable> Gems;                              // a button where gems are sold
    std::array<Side, 2> sides_;
    std::vector<Ref<MenuStatSection>> sections_;
    CanvasUse canvas_;
    JobCancellationToken OnAnimationFinishedDelayedToken;
};

}  // namespace Mirk
