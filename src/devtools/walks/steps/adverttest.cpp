/*
 * Presses its way from an offer through the test card, and tells by the premium count, taken
 * before the first press, whether the video was paid for.
 */
#include "devtools/walks/steps/adverttest.h"
#include "devtools/services/testads.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

Routine AdvertTest::Test() {
    const int before = WexaDataController::Premium();
    co_await Press(Path);
    co_await Press("Buttons/Buy");
    co_await Press("TestAdGUI/Page/Panel/Content/" + Ends);
    co_await WaitFor<BoolCondition>("the card has gone", [] { return !TestAdGUI::Instance()->IsVisible(); });
    Result = WexaDataController::Premium() > before ? "OnPaid" : "OnNotPaid";
}

}  // namespace Mirk
