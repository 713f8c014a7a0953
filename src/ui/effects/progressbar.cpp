/*
 * Moves a mark along a bar by giving both its horizontal anchors the same share and keeping the
 * vertical ones: 0.25 puts it a quarter of the way across its parent, whatever the width.
 */
#include "ui/effects/progressbar.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void ProgressBar::SetPercentage(float share) {
    percentage_ = share;
    auto& mark = static_cast<engine::RectTransform&>(transform());
    mark.setAnchors({share, mark.anchorMin().y}, {share, mark.anchorMax().y});
}
void ProgressBar::describe(Types& types) {
    auto d = types.add<ProgressBar, BaseBehaviour>("ProgressBar");
    d.field("Percentage", &ProgressBar::percentage_);
}

}  // namespace Mirk
