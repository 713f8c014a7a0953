/*
 * Fills rows with copies of one object on awaking, and leads the keys round a ring of buttons. A
 * ButtonGroup notes which of its buttons is selected and selects it again when nothing is. The
 * groups share lastInstance, through which SetActiveLast finds the one used last.
 */
#include "ui/lists/prefabrows.h"
#include "engine/scene/world.h"
#include "engine/ui/events/eventsystem.h"
#include "foundation/lists/search.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

void MultiHorizontalLayoutGroup::MirkAwake() {
    BaseBehaviour::MirkAwake();
    int number = 0;
    for (int row = 0; row < std::ssize(ElementsInRows); ++row)
        for (int column = 0; column < ElementsInRows[size_t(row)]; ++column) {
            SceneObject& element = world().copy(*Prefab, Groups.at(size_t(row)).get());
            // Comes before activation, so a subclass can set the copy up first. The number runs on
            // across rows: with 6 and 6, the second row starts at 6.
            OnNewElement(element, row, column, number++);
            element.setActive(true);
        }
}
void MultiHorizontalLayoutGroup::describe(Types& types) {
    auto d = types.add<MultiHorizontalLayoutGroup, BaseBehaviour>("MultiHorizontalLayoutGroup");
    FIELD(d, Prefab);
    FIELD(d, Groups);
    FIELD(d, ElementsInRows);
}

void ButtonGroup::onEnable() {
    std::vector<Button*> all;
    object().getAllInChildren(all, true);
    buttons_.assign(all.begin(), all.end());
    int count = int(all.size());
    for (int i = 0; i < count && count > 1; ++i) {
        all[size_t(i)]->setNavigation(Navigation::Explicit);
        // Modulo closes the ring: of 3 buttons, the first has the third on its left. A single
        // button gets no neighbours.
        all[size_t(i)]->setNeighbour(MoveDirection::Left, all[size_t(MathfHelper::Modulo(i - 1, count))]);
        all[size_t(i)]->setNeighbour(MoveDirection::Right, all[size_t(MathfHelper::Modulo(i + 1, count))]);
    }
    current_ = DefaultSelection;
    Refresh();
}
void ButtonGroup::Refresh() {
    if (current_ < std::ssize(buttons_) && buttons_[size_t(current_)]) buttons_[size_t(current_)]->select();
}
void ButtonGroup::onLate() {
    auto* events = EventSystem::current();
    if (!events || events->selecting()) return;
    if (!events->selected()) return Refresh();
    int selected = FindIndex(buttons_, [&](auto& button) { return button && &button->object() == events->selected(); });
    // A selection outside this group is left alone, and current_ keeps its value.
    if (selected < 0) return;
    current_ = selected;
    lastInstance = this;
}
void ButtonGroup::SetActiveLast() {
    if (lastInstance) lastInstance->Refresh();
}
void ButtonGroup::describe(Types& types) {
    auto d = types.add<ButtonGroup, BaseBehaviour>("ButtonGroup");
    FIELD(d, DefaultSelection);
}

}  // namespace Mirk
