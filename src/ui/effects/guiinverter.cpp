/*
 * Mirrors an element's anchors, position, scale and slide direction, as its flags say, when the
 * setting changes. The field inverted_ remembers which side it is on, so a repeated call with the
 * same state changes nothing.
 */
#include "ui/effects/guiinverter.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void GUIInverter::onEnable() {
    Join();
    // While disabled it hears no changes, so the setting is read again here.
    Invert(WexaDataController::InvertCamera());
}

// Mirroring twice gives back what was there, so nothing has to be kept.
void GUIInverter::Invert(bool state) {
    if (std::exchange(inverted_, state) == state) return;
    if (InvertAnchors) {  // a stretched element keeps its width: its sides change places
        vec2 min = rect().anchorMin(), max = rect().anchorMax(), pivot = rect().pivot(), at = rect().anchoredPosition();
        rect().setAnchors({1 - max.x, min.y}, {1 - min.x, max.y});
        // A negative scale already turns the element over around its pivot; moving the pivot as
        // well would undo that shift.
        if (!InvertScale) rect().setPivot({1 - pivot.x, pivot.y});
        rect().setAnchoredPosition(at);
    }
    auto* moving = get<HerpElement>();
    if (InvertPosition) {
        // Once anchored at the left edge with x 20, it now hangs at the right edge with x -20.
        rect().setAnchoredPosition(rect().anchoredPosition() * vec2(-1, 1));
        if (moving) moving->VisiblePosition.x = -moving->VisiblePosition.x;
    }
    if (InvertScale) rect().setLocalScale(rect().localScale() * vec3(-1, 1, 1));
    if (InvertHerpDirection && moving) {
        using enum Direction;
        Direction way = moving->Direction();
        moving->SetNewDirection(way == Left ? Right : way == Right ? Left : way == Up ? Down : way == Down ? Up : way);
    }
}
void GUIInverter::SetPositionWithInvert(vec2 position) { rect().setAnchoredPosition(position * vec2(inverted_ ? -1 : 1, 1)); }

void GUIInverter::describe(Types& types) {
    auto d = types.add<GUIInverter, BaseBehaviour>("GUIInverter");
    FIELD(d, InvertAnchors);
    FIELD(d, InvertPosition);
    FIELD(d, InvertScale);
    FIELD(d, InvertHerpDirection);
}

}  // namespace Mirk
