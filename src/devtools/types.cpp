/*
 * Registers the developer tools' classes with the type registry by calling their describe
 * functions in turn, and ends with those of the walks.
 */
#include "devtools/types.h"
#include "devtools/developergui.h"
#include "devtools/overlay/debugui.h"
#include "devtools/overlay/debuguilayout.h"
#include "devtools/overlay/lanesview.h"
#include "devtools/overlay/profilerview.h"
#include "devtools/services/testads.h"
#include "devtools/services/testgamecenterservice.h"
#include "devtools/services/teststore.h"
#include "devtools/walks/types.h"

namespace Mirk {

void describeDevtools(engine::Types& types) {
    DebugDrawing::describe(types);
    ButtonInfo::describe(types);
    DebugUI::describe(types);
    LanesView::describe(types);
    ProfilerView::describe(types);
    DeveloperGUI::describe(types);
    TestAdGUI::describe(types);
    // Also adds OpenReceipts and StoreProduct, which is why they have no line here.
    TestStore::describe(types);
    TestGameCenterService::describe(types);
    describeWalks(types);
}

}  // namespace Mirk
