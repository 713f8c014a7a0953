/*
 * Carries a player's cloud key over to a second computer: OtherComputerTest puts it into the
 * static Code and gives the profile a new user, and TypeTest types it wherever its Text is {code}.
 * So OtherComputerTest has to come first in a walk.
 */
#include "devtools/walks/steps/signinsteps.h"
#include "app/flow/app.h"
#include "engine/device/input.h"
#include "engine/ui/controls/inputfield.h"
#include "engine/ui/events/screenpoint.h"
#include "foundation/text/guid.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

Routine OtherComputerTest::Test() {
    // Read before the next line replaces the key with an empty one.
    Code = WexaCloud::Player->Key();
    WexaCloud::Player->KeepKey("");
    WexaDataController::Data().UserID = NewGuid();
    co_await LoadScene(SCENE_MAIN_MENU);
}

Routine TypeTest::Test() {
    co_await WaitFor<ObjectAppeared<>>(Path);
    Ref<InputField> field(world().find(Path)->get<InputField>());
    auto reached = [field] { return field && field->reachable(); };
    auto listens = [field] { return field && field->editing(); };
    const std::string text = Text == "{code}" ? OtherComputerTest::Code : Text;
    auto typed = [field, text] { return field && field->text() == text; };
    co_await WaitFor<BoolCondition>("the field can be reached", reached);
    const vec2 place = middleOf(field->object());
    input().press(Input::mouse, place);
    input().release(Input::mouse, place);
    co_await WaitFor<BoolCondition>("it listens", listens);
    // Emptied before typing, since typed() compares the whole text and anything left over would
    // keep it waiting.
    field->setText("");
    input().type(text);
    co_await WaitFor<BoolCondition>("it is typed", typed);
}

Routine LookTest::Test() {
    co_await WaitFor<ObjectAppeared<>>(Path);
    Ref<SceneObject> button(world().find(Path));
    co_await WaitFor<ButtonAccessible>(button);
}

}  // namespace Mirk
