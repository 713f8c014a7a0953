/*
 * Shows the interface's parts with sample content. On start two lists are filled with numbers, and
 * callbacks turn each number into a row; tiles get their picture and number in the same way. The
 * remaining functions are actions that each open one thing: a panel, a dialog, a hint, fireworks,
 * a result or the blur. The dialogs share one helper, which prepares them but leaves the drawing
 * to its caller.
 */
#include "ui/gallery/gallery.h"
#include "content/pictures/images.h"
#include "ui/effects/guifirework.h"
#include "ui/effects/uiblur.h"
#include "ui/panels/descriptiongui.h"

namespace Mirk {

void GalleryLists::onStart() {
    // Set before the list gets to know these rows, so that none can be asked for without it.
    Rows->Fill = [this](const ScrollRectItem& item, ScrollRectElement& row) {
        // The pictures repeat: with three of them, item 7 shows number 7 % 3 = 1 and is labelled
        // "Row 8". There has to be at least one, as a remainder by 0 is undefined.
        row.object().find("Icon")->get<RuntimeImage>()->SetTextureObj(Pictures[size_t(item.item) % Pictures.size()]);
        row.object().find("Label")->get<Text>()->setText("Row " + std::to_string(item.item + 1));
    };
    List->Setup({Rows});
    // Only numbers are handed over; what a row shows is worked out in Fill.
    for (int i = 0; i < 10000; ++i) List->AddElement(i);
    List->Finish();

    OpeningRows->Fill = [](const ScrollRectItem& item, ScrollRectElement& row) {
        row.object().find("Label")->get<Text>()->setText("Opens, " + std::to_string(item.item + 1));
        row.Refresh();
    };
    OpeningList->Setup({OpeningRows});
    for (int i = 0; i < 100; ++i) OpeningList->AddElement(i);
    OpeningList->Finish();
}

void GalleryDays::OnNewElement(SceneObject& tile, int, int, int number) {
    // The lookup gets the number as it is, the label one more: tile 0 reads "1".
    tile.find("Picture")->get<RuntimeImage>()->SetTextureObj(Images::GetSpriteForLevel(0, number));
    tile.find("Number")->get<Text>()->setText(std::to_string(number + 1));
}

void GalleryCalls::OpenPanel() { GalleryPanel::Show(); }

// Takes a dialog from the pool with its text and a way to close it. Callers add the other actions
// and call Draw() last.
static PurchaseGUI& dialog(std::string_view text) {
    PurchaseGUI& dialog = *PurchaseGUIPool::Get(OverlayLayer::Dialog);
    dialog.SetDescription(text);
    // The capture refers to the pooled dialog, not to the local name, so it still holds after this
    // function has returned.
    dialog.CancelAction = [&dialog] { dialog.Hide(); };
    return dialog;
}
void GalleryCalls::Ask() {
    PurchaseGUI& question = dialog("Leave the tower already? The goblins will be so pleased.");
    // A copy of the cancel action: either answer just closes the dialog.
    question.YesAction = question.CancelAction;
    question.Draw();
}
void GalleryCalls::Buy() {
    PurchaseGUI& offer = dialog("Twelve arrows that burn. They don't like rain.");
    offer.SetHeaderText("Fire arrow");
    offer.SetImageSprite(MirkBundleObject("icons/arrow-fire"));
    offer.SetPrice(80);
    offer.SetPriceSprite(MirkBundleObject("icons/coin"));
    // All three answers only hide the offer. The price of 80 is shown, but nothing is paid here.
    offer.BuyAction = offer.UseAction = offer.CancelAction;
    offer.Draw();
}
// Both coordinates are drawn between 0.1 and 0.9, so the hint opens at another place each time.
void GalleryCalls::Explain() { DescriptionGUI::Open({random.range(0.1f, 0.9f), random.range(0.1f, 0.9f)}, DismissType::NextDown, std::string("A keg waits for somebody who is in a hurry.")); }
void GalleryCalls::Celebrate() { GUIFireWork::PopRandom(3); }
void GalleryCalls::ShowResult() {
    auto panel = GalleryResult::Instance();
    // Moved to the root canvas above this object before its transition starts. The routine is
    // started on the panel, not on this object.
    panel->Reparent(Canvas::above(object())->rootCanvas().object());
    panel->startRoutine(panel->Transition());
}

void GalleryCalls::Blur() {
    auto blur = UIBlur::Instance();
    // IsShown() tells what is wanted, not how far the fade has come, so a second call during a
    // fade turns it round.
    if (blur->IsShown()) blur->StopBlur();
    else blur->StartBlur();
}

void GalleryLists::describe(Types& types) {
    auto d = types.add<GalleryLists, BaseBehaviour>("GalleryLists");
    FIELD(d, List);
    FIELD(d, OpeningList);
    FIELD(d, Rows);
    FIELD(d, OpeningRows);
    FIELD(d, Pictures);
}
void GalleryDays::describe(Types& types) { types.add<GalleryDays, MultiHorizontalLayoutGroup>("GalleryDays"); }
void GalleryCalls::describe(Types& types) {
    auto d = types.add<GalleryCalls, BaseBehaviour>("GalleryCalls");
    ACTION(d, OpenPanel);
    ACTION(d, Ask);
    ACTION(d, Buy);
    ACTION(d, Explain);
    ACTION(d, Celebrate);
    ACTION(d, ShowResult);
    ACTION(d, Blur);
}
void GalleryPanel::describe(Types& types) {
    auto d = types.add<GalleryPanel, FadeablePanel, ISingleton>("GalleryPanel");
    ACTION(d, Close);
}
void GalleryResult::describe(Types& types) { types.add<GalleryResult, EndMovingPanel, ISingleton>("GalleryResult"); }

}  // namespace Mirk
