// NotificationGUI: a line that tells the player something, slides in from above and goes by itself. A newer one takes its place.
//
//   NotificationGUI::DisplayText(LanguageManagerGenerated::get_store_limit_reached(), Negative);
#pragma once
#include "app/flow/gamemanager.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

enum NoticeKind : bool { Negative, Positive };

class NotificationGUI final : public MirkSingleton<NotificationGUI>, public virtual ICallbackReceiver {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/NotificationGUI"};
    static constexpr OverlayLayer Layer = OverlayLayer::Notification;
    float Duration = 4;                        // seconds that it stays

    static void DisplayText(std::string_view text, NoticeKind kind) { Instance()->displayText(text, kind); }

    void onEnable() override;
    void onDisable() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_HIDE };
    void displayText(std::string_view text, NoticeKind kind);
    void Hide();

    Ref<engine::Text> Text;
    Ref<HerpElement> Content;
    Ref<RuntimeImage> BasePanel;
    MirkBundleObject PositiveBundleObject, NegativeBundleObject;
    CanvasUse canvas_;
    JobCancellationToken HideToken;
    Subscription sceneChange_;
};

}  // namespace Mirk
