// DescriptionGUI: the bubble that explains something. It grows out of a point of the screen towards its middle, so that it never
// leaves the picture, or stands at a point of the world; and it closes as its caller says.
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

class DescriptionGUI final : public MirkSingleton<DescriptionGUI>, public virtual IPointerClick {
public:
    static constexpr SingletonOptions options{.PrefabName = "DescriptionGUI"};
    using Words = std::variant<std::string, LanguageKey>;
    using Action = std::function<void()>;
    static constexpr float LongPress = 0.5f, MovingTime = 0.2f;  // seconds
    static constexpr int Layer = 1010;
    static inline bool UseParallax = false;    // the next one sways along with the menu's world

    // Opens when the finger has rested there; the press then clicks nothing any more.
    static void TryToOpen(const PointerEvent& event, Words words);
    static void Open(vec2 viewPort, DismissType dismiss, const Words& words, Action onClose = {}, Action onClick = {});
    static void OpenAt(vec3 worldPoint, DismissType dismiss, const Words& words, Action onClose = {}, Action onClick = {});
    static void Close();                       // one that waits for UserTrigger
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
    static Routine waitForLongPress(int pointer, Words words);
    void OnXButton() { closing_ = true; }

    Ref<TextWithImage> textwithimage;
    Ref<SceneObject> CloseButton, Quote;       // Quote: the bubble's tail
    float DescriptionFontSize = 28;

    Action onClose_, onClick_;
    CanvasUse canvas_;
    vec2 scale_{1};                            // its sign says where it grows to
    bool isOpen_ = false, closing_ = false;
    RoutineHandle running_;
    Subscription sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { closing_ = true; });
};

}  // namespace Mirk
