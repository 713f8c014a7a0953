/*
 * Fills the statistics panel from the saved totals of shots and hits, as two numbers, a bar and a
 * percentage.
 */
#include "screens/dialogs/statgui.h"
#include "engine/core/format.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void StatGUI::InitializeGUI() {
    const int hits = WexaDataController::TotalArrowHit(), shots = WexaDataController::TotalArrowShot();
    // Without shots it is 0, which avoids dividing by zero; 12 hits from 10 shots count as 1, not
    // 1.2.
    const float share = shots > 0 ? std::min(float(hits) / float(shots), 1.f) : 0;  // a spade can hit several times
    HitRatioText->setText(TextPart(hits));
    TotalShotFiredText->setText(TextPart(shots));
    ProgressBar->setFillAmount(share);
    // The device's culture shapes the number; a share of 0.375 is 37.5 percent.
    ProgressBarText->setText(format(engine::Culture::device(), "{0:0.0%}", share));
}

void StatGUI::describe(Types& types) {
    auto d = types.add<StatGUI, FadeablePanel, ISingleton>("StatGUI");
    FIELD(d, TotalShotFiredText);
    FIELD(d, HitRatioText);
    FIELD(d, ProgressBarText);
    FIELD(d, ProgressBar);
    ACTION(d, Close);
}

}  // namespace Mirk
