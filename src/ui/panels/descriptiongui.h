// DescriptionGUI: the bubble that explains something. It grows out of a point of the screen towards its middle, so that it never
// leaves the picture, or stands at a point of the world; and it closes as its caller says. What is explained at a press has an
// Explanation (explanation.h).
//
//   DescriptionGUI::TryToOpen(event, LanguageKey("trap_keg"));         // after half a second under the finger
//   DescriptionGUI::Open({0.2f, 0.8f}, DismissType::For5Sec, "Bring more arrows!");
#pragma once
#include <functional>
#include <variant>
#include "app/flow/gamemanager.h"
#include "app/singletons/singleton.h"
#include "engine/ui/events/uievent.h"
#include "persistence/records/languagekey.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/textwithimage.h"

namespace Mirk {

enum class DismissType : int32_t { MouseUp, NextDown, For5Sec, Exit, UserTrigger };  // Exit: by its own button, or the next press
enum class ShortPress : bool { Clicks, ShowsHint };

class DescriptionGUI final : public MirkSingleton<DescriptionGUI>, public virtual IPointerClick {
public:
    static constexpr SingletonOptions options{.PrefabName = "DescriptionGUI"};
    using Words = std::variant<std::string, LanguageKey>;
    using Action = std::function<void()>;
    static constexpr float LongPress = 0.5f, MovingTime = 0.2f;  // seconds
    static constexpr PanelLayer Layer = PanelLayer::Explanation;
    static inline bool UseParallax = false;    // the next one sways along with the menu's world
    static inline float OffsetRadius = 0;      // so far from its point stands the next one: a share of the screen

    // Opens when the finger has rested there; the press then clicks nothing any more. One that was too short can show the hint.
    static void TryToOpen(const PointerEvent& event, Words words, Action onClose = {}, Action onClick = {}, ShortPress tooShort = ShortPress::Clicks, Action onSuccess = {});
    static void ShowHint(SceneObject* thing, vec2 viewPort, const Words& words, Action onClose = {}, Action onClick = {});  // until the next press
    static bool HintsAt(const SceneObject* thing);  // a press on it only takes the hint away
    // A newer one takes the place of the older, whose caller hears that it has gone.
    static void Open(vec2 viewPort, DismissType dismiss, const Words& words, Action onClose = {}, Action onClick = {});
    static void OpenAt(vec3 worldPoint, DismissType dismiss, const Words& words, Action onClose = {}, Action onClick = {});
    static void Close();                       // one that waits for UserTrigger
    static void Move(vec2 viewPort);           // as far as the picture goes
    bool isOpen() const { return isOpen_; }
    void Validate();                           // for who makes its template: it jumps about

    void onPointerClick(PointerEvent&) override;
    static void describe(Types&);

private:
    void begin(SceneObject& canvas, const Words& words, DismissType dismiss, Action onClose, Action onClick);
    void setWords(const Words& words);
    void standAt(vec2 viewPort);
    bool stays(DismissType dismiss, double since) const;
    void setSize(float share);                 // from 0 to 1, a little beyond and back
    Routine run(DismissType dismiss);
    Routine validate();
    struct Press;
    static Routine waitForLongPress(Press press);
    void OnXButton() { closing_ = true; }

    Ref<TextWithImage> textwithimage;
    Ref<SceneObject> CloseButton, Quote;       // Quote: the bubble's tail
    float DescriptionFontSize = 28;

    Action onClose_, onClick_;
    CanvasUse canvas_;
    vec2 scale_{1}, offset_{0};                // the scale's sign says where it grows to
    Ref<SceneObject> hintsAt_;
    bool isOpen_ = false, closing_ = false;
    RoutineHandle running_;
    Subscription sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { closing_ = true; });
};

}  // namespace Mirk
