/*
 * Enters the interface's types in the registry that the caller hands over, by running one describe
 * after another on it. Nearly every step is a class's static function, and the one of PopsIn shows
 * the pattern: it adds the class with its base under a text name, then lists the fields to be
 * known by name. The function keeps no state and returns nothing, so its whole result is what the
 * registry holds afterwards. It doesn't ask whether a type is known already, so a second call on
 * the same registry runs each describe again.
 */
#include "ui/types.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/canvas/pointers.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/effects/countdown.h"
#include "ui/effects/fitsheight.h"
#include "ui/effects/blackscreen.h"
#include "ui/effects/guifirework.h"
#include "ui/effects/guiinverter.h"
#include "ui/effects/guimover.h"
#include "ui/effects/hpbargui.h"
#include "ui/effects/keepscolours.h"
#include "ui/effects/litfigure.h"
#include "ui/effects/luminanceeffect.h"
#include "ui/effects/opaqueimage.h"
#include "ui/effects/outlines.h"
#include "ui/effects/parallaxcamera.h"
#include "ui/effects/parallaxmover.h"
#include "ui/effects/popscaler.h"
#include "ui/effects/popsin.h"
#include "ui/effects/popupbutton.h"
#include "ui/effects/postrenderluminance.h"
#include "ui/effects/progressbar.h"
#include "ui/effects/repeatbutton.h"
#include "ui/effects/shade.h"
#include "ui/effects/textwithimage.h"
#include "ui/effects/uialphapulsing.h"
#include "ui/effects/uiblur.h"
#include "ui/effects/uihighlightsetting.h"
#include "ui/effects/uipulsing.h"
#include "ui/effects/uiworldfollower.h"
#include "ui/effects/wexabuttonanimator.h"
#include "ui/gallery/gallery.h"
#include "ui/lists/clippingscrollrect.h"
#include "ui/lists/openablescrollrectelement.h"
#include "ui/lists/prefabrows.h"
#include "ui/canvas/worldspacecanvasgui.h"
#include "ui/panels/descriptiongui.h"
#include "ui/panels/endmovingpanel.h"
#include "ui/panels/explanation.h"
#include "ui/panels/fadeablegui.h"
#include "ui/panels/notificationgui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

// A new class of this folder needs its header above and its own line here. Without the line the
// program still compiles, but this function doesn't make the class's name known, and scene text
// that uses the name depends on such an entry.
void describeGui(Types& types) {
    SharedEventSystem::describe(types);
    SharedInputModule::describe(types);
    CanvasProvider::describe(types);
    OverlayCanvas::describe(types);
    ScreenSpaceCanvas::describe(types);
    OwnCanvas::describe(types);
    HerpElement::describe(types);
    Shade::describe(types);
    LitFigure::describe(types);
    LifeCycleManager::describe(types);
    FadeablePanel::describe(types);
    PurchaseGUI::describe(types);
    NotificationGUI::describe(types);
    EndMovingPanel::describe(types);
    ScrollRectElement::describe(types);
    ScrollRectElementPool::describe(types);
    OptimizedVerticalScrollRect::describe(types);
    OptimizedHorizontalScrollRect::describe(types);
    OpenableScrollRectElement::describe(types);
    OpenableScrollRectElementManager::describe(types);
    ClippingScrollRect::describe(types);
    DottedScrollbar::describe(types);
    ScrollRectAutoScroller::describe(types);
    // The entry covers Delay and PopSound but not Largest and Duration, which the animation reads
    // as well.
    PopsIn::describe(types);
    ProgressBar::describe(types);
    WexaButtonAnimator::describe(types);
    RepeatButton::describe(types);
    PopUpButton::describe(types);
    Countdown::describe(types);
    FitsHeight::describe(types);
    UIAlphaPulsing::describe(types);
    GUIMover::describe(types);
    PopScaler::describe(types);
    GUIInverter::describe(types);
    GUIFireWork::describe(types);
    UIScaleMeshEffect::describe(types);
    BoxOutline::describe(types);
    ColorOutline::describe(types);
    ScaledOutline::describe(types);
    TextWithImageLine::describe(types);
    TextWithImage::describe(types);
    DescriptionGUI::describe(types);
    Explanation::describe(types);
    WorldSpaceCanvasGUI::describe(types);
    WorldSpaceCanvasScaler::describe(types);
    UIBlur::describe(types);
    BlackScreen::describe(types);
    KeepsColours::describe(types);
    PostRenderLuminance::describe(types);
    LuminanceEffect::describe(types);
    ParallaxCamera::describe(types);
    Parallax::describe(types);
    ParallaxMover::describe(types);
    ParallaxMoverFollower::describe(types);
    UIHighlightSetting::describe(types);
    OpaqueRendererPool::describe(types);
    OpaqueImage::describe(types);
    // The one step that isn't a class's own function: it takes the same registry, but what it adds
    // can't be seen from this list.
    describePointers(types);
    MultiHorizontalLayoutGroup::describe(types);
    ButtonGroup::describe(types);
    GalleryLists::describe(types);
    GalleryDays::describe(types);
    GalleryCalls::describe(types);
    GalleryPanel::describe(types);
    GalleryResult::describe(types);
    UIPulsing::describe(types);
    UIWorldFollower::describe(types);
    HPBarGUI::describe(types);
}

}  // namespace Mirk
