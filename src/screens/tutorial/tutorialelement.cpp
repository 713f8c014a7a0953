/*
 * Marks the object that a lesson's step is about, shows finger and words there, and reports the
 * step as done. Put adds the element and announces it to TutorialManager; until it is shown,
 * onFrame announces it again in each frame. Show opens the message and listens to the button,
 * onFrame then keeps the finger in place, and Complete ends the step. shows_ ties them together:
 * hide clears it, and Complete does nothing without it.
 */
#include "screens/tutorial/tutorialelement.h"
#include "content/tables/arrowdatabase.h"
#include "engine/scene/world.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/text/text.h"
#include "screens/smith/smithbubblegui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/canvas/sharedeventsystem.h"

namespace Mirk {

TutorialElement& TutorialElement::Put(SceneObject& on, int32_t sequence, TutorialStep step) {
    auto& element = on.add<TutorialElement>();
    element.SequenceID = sequence;
    element.Data = std::move(step);
    TutorialManager::Appeared(element);
    return element;
}
std::optional<Message> TutorialElement::Words() const {
    auto* lesson = Data.Message < 0 ? nullptr : Tutorials::GetCachedInfo(SequenceID);
    if (!lesson) return {};
    // A copy, so that the new arrow's text below replaces the words for this showing and leaves
    // the lesson's table as it is.
    Message message = lesson->Messages.at(size_t(Data.Message));
    const bool isOfNewArrow = SequenceID == TutorialManager::Tutorial_NewArrow_ID && Data.Message == 1 && TutorialManager::NewArrow >= 0;
    if (isOfNewArrow) message.Text = ArrowDatabase::Instance().Get(TutorialManager::NewArrow).TutorialMessage;
    return message;
}

void TutorialElement::Show() {
    shows_ = true;
    since_ = time.unscaledNow;
    const auto words = Words();
    if (words && Data.InBubble && SmithBubbleGUI::HasInstance()) SmithBubbleGUI::Instance->Draw(*words);
    else if (words && Data.Finger) MessageGUI::Instance()->Show(*words);
    else if (words) MessageGUI::Instance()->Show(*words, {*this, [this](bool tapped) { if (tapped) Complete(); }}, Data.About.empty() ? nullptr : world().find(Data.About));
    else MessageGUI::Hide();
    // A step that is done by work doesn't end with the press; something else has to call Complete.
    if (auto* button = object().get<Button>(); button && Data.Finger && !Data.ByWork)
        pressed_ = button->clicked.add([this] {  // behind its own handlers, which still see the step
            shows_ |= TutorialManager::IsCurrent(*this);  // they may have put the button away; a second press in this frame is too late
            Complete();
        });
    // Places the finger in this same frame rather than in the next.
    onFrame();
    SharedEventSystem::Select(&object());
}
static vec2 comeAlong(vec2 way, double since) {
    constexpr float rests = 0.3f, glides = 1;   // seconds of real time, at both ends and between them
    const float at = (float(std::fmod(time.unscaledNow - since, glides + 2 * rests)) - rests) / glides;
    return way * glm::smoothstep(0.f, 1.f, at);
}
// Whatever lies over the object, such as the pause or a question, has the finger leave.
void TutorialElement::onFrame() {
    if (!shows_) return TutorialManager::Appeared(*this);
    if (!Data.Finger) return;
    const vec2 point = middleOf(object());
    // The uppermost thing may be a label within the button, so its parents are searched for this
    // object. If it isn't among them, something else covers the point.
    SceneObject* touched = EventSystem::current() ? EventSystem::current()->uppermostAt(point) : nullptr;
    while (touched && touched != &object()) touched = touched->parent();
    if (!touched) return FingerHintGUI::Complete();
    const Rect area = areaOf(object());
    if (DragTo) FingerHintGUI::Instance()->Point(point, vec2(0), comeAlong(middleOf(*DragTo) - point, since_));
    else FingerHintGUI::Instance()->Point(point, object().getInChildren<Text>() ? vec2(area.width, area.height) : vec2(0));
}
void TutorialElement::hide() {
    // Lets a second call pass without effect: Complete hides first, and onDisable may follow when
    // the element is destroyed.
    if (!std::exchange(shows_, false)) return;
    FingerHintGUI::Complete();
    if (!Words()) return;
    if (Data.InBubble && SmithBubbleGUI::HasInstance()) SmithBubbleGUI::Instance->Close();
    else MessageGUI::Hide();
}
void TutorialElement::Complete() {
    // If the work isn't done yet, the step stays as it is and Complete may be called again.
    if (!shows_ || !TutorialManager::IsCurrent(*this) || !LessonStepRules::IsDone()) return;
    // Comes first, so that its message and finger are gone before Completed can bring on the next
    // step's.
    hide();
    LessonStepRules::OnEnd();
    TutorialManager::Completed(*this);
    world().destroy(*this);
}

}  // namespace Mirk
