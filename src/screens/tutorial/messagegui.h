// MessageGUI: what somebody tells the player in a lesson: his portrait and a sentence. Where the lesson waits for a tap, the picture is dark
// and a double arrow beats in the message's corner; a tap anywhere goes on. Bright means that it is the player's turn. It lies below the
// pause and all questions, and catches nothing else.
//
//   MessageGUI::Instance()->Show(message, [this](bool tapped) { ... });
//
// One message follows another without the panel leaving; so there is only ever one fade, and Share() tells how far it has come.
#pragma once
#include "app/answer.h"
#include "app/singletons/singleton.h"
#include "content/pictures/runtimeimage.h"
#include "content/texts/languagetext.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/recttransform.h"
#include "screens/tutorial/tutorials.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/litfigure.h"
#include "ui/effects/shade.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class MessageGUI final : public MirkSingleton<MessageGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/MessageGUI"};
    static constexpr float FadeTime = 0.3f, Darkest = 0.35f;

    // told: of the tap; "no" once another message comes, or this one goes without one. Where nobody waits for it, nothing catches it.
    // about: what is spoken of, in the world or the ui, if it is to be seen; it stays bright.
    void Show(const Message& message, Answer<bool> told = {}, SceneObject* about = nullptr);
    void SetText(LanguageKey text);            // only the words change, such as "let go" while one aims
    static void Hide();
    static bool IsVisible() { return Initialized() && Instance()->wanted_; }
    float Share() const { return share_; }     // 0: gone, 1: it stands
    // Where the extra picture hangs, which a new ability leaves for its button.
    Ref<RectTransform> AdditionalImageFrameTransform;

    void onFrame() override;
    void OnTap();                              // pressed
    static void describe(Types&);

private:
    void standOut(SceneObject* thing);
    Ref<RuntimeImage> ManImage, EnemyImage, AdditionalImage;
    Ref<HerpElement> MessageHerp, EnemyHerp, AdditionalImageHerp;
    Ref<LanguageText> Description;
    Ref<Shade> Darkness;
    Ref<LitFigure> Lit;
    Ref<SceneObject> about_;                   // in the ui
    Ref<SceneObject> InputPanel;               // catches the tap
    Ref<RectTransform> More;                   // asks for it
    CanvasUse canvas_;
    Answer<bool> told_;
    bool wanted_ = false, overTraps_ = false;
    float share_ = 0, dark_ = 0;
    double asks_ = 0;                          // since when
};

}  // namespace Mirk
