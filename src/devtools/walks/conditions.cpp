/*
 * Tests whether something in the scene has come about, and says in words what is still lacking.
 * Satisfied makes the test, while ToString and Why give the explanation. Most look their object up
 * by its path on every call, so it may appear or be replaced in the meantime; ButtonAccessible
 * holds its button and counts over several calls whether it rests.
 */
#include "devtools/walks/conditions.h"
#include "engine/animation/animation.h"
#include "engine/device/input.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/text/text.h"
#include "foundation/scene/hierarchy.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

std::string Condition::ToString() const {
    // typeid of *this gives the derived class, so subclasses get their own name here. The loop
    // also clears template arguments: "Mirk::A<Mirk::B>" becomes "A<B>".
    std::string name = nameOf(typeid(*this));
    constexpr std::string_view ours = "Mirk::";
    for (size_t at; (at = name.find(ours)) != name.npos;) name.erase(at, ours.size());
    return name + " '" + param_ + "'";
}

bool ObjectAppeared<void>::Satisfied() {
    o_ = world().find(objectName_);
    // An object scaled to zero is active but can't be seen, so it doesn't count.
    return o_ && o_->activeInScene() && o_->transform().scale() != vec3(0);
}

std::string ObjectAppeared<void>::Why() const {
    std::string part = objectName_;
    // Shortens the path from its end until something is found. If of "A/B/C" only A exists, the
    // answer is "all that is there is A"; if not even A does, "there is no A".
    while (!world().find(part)) {
        const size_t cut = part.rfind('/');
        if (cut == part.npos) return "there is no " + part;
        part.resize(cut);
    }
    return part == objectName_ ? "it is as small as a point" : "all that is there is " + part;
}

// ---- buttons

static bool isMoving(const HerpElement* element) { return element && (element->isTransforming() || !element->isVisible()); }

// Returns the first obstacle, or an empty string if the button can be pressed. It has to be called
// repeatedly, because resting is counted from call to call.
std::string ButtonAccessible::message() {
    // Cleared first, so that an early return leaves no cover from the call before.
    cover_ = nullptr;
    const auto* system = EventSystem::current();
    if (!button_) return "Button not found";
    const SceneObject& button = *button_;
    const std::string name = "GameObject " + button.path();
    if (!button.activeInScene() || button.transform().scale() == vec3(0)) return name + " can't be seen";
    if (isMoving(button.get<HerpElement>())) return "Button's herpelement is transforming";
    for (const SceneObject* above = button.parent(); above; above = above->parent())
        if (isMoving(above->get<HerpElement>())) return "Button's herpelement's parent is transforming";
    if (!button.get<IPointerClick>()) return name + " does not have a Button component attached";
    if (auto* control = button.get<Selectable>(); control && !control->interactable()) return name + " is not interactable";
    const vec2 place = middleOf(button);
    // A move sets the count to 0. The next calls at rest make it 1, 2 and 3, and the third gets
    // through.
    still_ = glm::distance(place, place_) < 0.5f ? still_ + 1 : 0;
    place_ = place;
    if (still_ < 3) return name + " moves";
    // Asked after the count, so that a button can come to rest while input is kept away.
    if (!system) return "Input is kept away";
    cover_ = system->uppermostAt(place);
    // What is uppermost may be a child of the button, such as its label, and that counts as the
    // button.
    if (IsPartOf(cover_.get(), button)) return "";
    return cover_ ? name + " lies under " + cover_->path() : name + " can't be touched at " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y));
}
bool ButtonAccessible::Satisfied() {
    message_ = message();
    return message_.empty();
}
// Repeats what the last Satisfied found and doesn't test again.
std::string ButtonAccessible::ToString() const { return message_.empty() ? "Button " + NameOrNull(button_) + " is accessible" : message_; }

// ---- what else is to be seen

std::string LabelTextAppeared::ToString() const {
    SceneObject* label = world().find(objectName_);
    if (!label) return "Label object " + objectName_ + " does not exist";
    if (!label->activeInScene()) return "Label object " + objectName_ + " is inactive";
    auto* text = label->get<Text>();
    if (!text) return "Label object " + objectName_ + " has no Text attached";
    // An empty string means that the text is as expected.
    if (text->text() == param_) return "";
    return "Label " + objectName_ + "\n text expected: " + param_ + ",\n actual: " + text->text();
}
bool SceneLoaded::Satisfied() {
    Scene* scene = scenes().active();
    return scene && scene->name() == param_;
}
bool ObjectAnimationPlaying::Satisfied() {
    SceneObject* object = world().find(objectName_);
    auto* animation = object ? object->get<Animation>() : nullptr;
    // A missing object or one without an Animation counts as not playing, so waiting simply goes
    // on.
    return animation && animation->playing(param_);
}

}  // namespace Mirk
