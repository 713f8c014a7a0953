/*
 * Draws one prize of a chest for whatever moment the caller names. Setup fills in picture, texts
 * and amount and leaves the thing landed; ShowLeap then works out place, size, tail, splinters and
 * number from the seconds alone, so a caller may jump ahead at will. The last number written is
 * remembered between calls, and the text is set only when it changes.
 */
#include "screens/dialogs/rewarditemgui.h"
#include <cmath>
#include "content/tables/arrowdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void RewardItemGUI::MirkAwake() {
    BaseBehaviour::MirkAwake();
    // Read before a leap moves the picture: the flight is reckoned as an offset from here and ends
    // here.
    home_ = static_cast<RectTransform&>(Image->transform()).anchoredPosition();
}
void RewardItemGUI::Setup(const RewardItem& item) {
    object().setActive(true);
    const bool arrows = item.RewardType == CurrencyType::RandomArrow;
    // The item's own sprite goes before the store's image; for an arrow, the picture in its table
    // goes before both.
    MirkBundleObject picture = item.DefaultRewardSprite.value_or(Store::GetImage(item.RewardType));
    if (arrows) picture = ArrowDatabase::Instance().Get(item.AdditionalField).Image.value_or(picture);
    Image->SetTextureObj(picture);
    MiddleText->setText(item.MiddleText.Value());
    pattern_ = arrows ? LanguageManagerGenerated::get_reward_amount() : item.BottomText.Value();
    amount_ = item.RewardInt();
    // No amount is -1, so the next write sets the text even if the number is the same as before:
    // the pattern may be new.
    written_ = -1;
    // At 0.85 seconds the flight is over and the number whole, so start and side don't matter.
    ShowLeap(Flight + Counting, vec3(0), 0);
}
void RewardItemGUI::write(int amount) {
    if (std::exchange(written_, amount) != amount) BottomText->setText(FastString::Format(pattern_, amount));
}

void RewardItemGUI::ShowLeap(float seconds, vec3 from, float aside) {
    constexpr float splinters = 0.25f, rise = 740;
    // Negative in the air, then the seconds since it touched the plate.
    const float share = clamp01(seconds / Flight), landed = seconds - Flight;
    const bool flies = seconds > 0 && landed < 0;
    Image->object().setActive(seconds > 0);
    Tail->object().setActive(flies);
    for (auto& text : {MiddleText, BottomText}) text->object().setActive(landed >= 0);
    Splinters->setActive(landed >= 0 && landed < splinters);
    Splinters->transform().setLocalScale(0.6f + 0.6f * clamp01(landed / splinters));

    // Fully pressed for 0.08 seconds, then eased back until 0.24.
    const float flat = landed < 0 ? 0 : landed < 0.08f ? 1 : 1 - smoothStep(0, 1, clamp01((landed - 0.08f) / 0.16f));
    Plate->setLocalScale({1 + 0.07f * flat, 1 - 0.07f * flat, 1});
    auto& thing = static_cast<RectTransform&>(Image->transform());
    // Half as large at the start, 1.45 at midway (0.5 + 0.25 + 0.7), and 1 on landing.
    thing.setLocalScale(vec3(1 + 0.15f * flat, 1 - 0.15f * flat, 1) * (flies ? 0.5f + 0.5f * share + 0.7f * std::sin(share * 180 * radians) : 1));
    // Stays 0 until it lands; of 50, it shows 25 after 0.2 seconds.
    write(int(std::lround(float(amount_) * clamp01(landed / Counting))));
    if (!flies) {
        thing.setAnchoredPosition(home_);
        thing.setLocalRotation(quat(1, 0, 0, 0));
        return;
    }
    // Up out of the chest, round to the side and down.
    const vec2 start = vec2(thing.parent()->toLocal(from)) - home_;
    // At 0 this is the mouth of the chest, at 1 exactly home. The rise adds most at midway: 740 /
    // 4 = 185.
    auto placeAt = [&](float s) { return start * (1 - s) + vec2(aside * std::sin(s * 180 * radians), rise * s * (1 - s)); };
    // A point slightly earlier on the path gives the direction in which the tail is turned.
    const vec2 place = placeAt(share), before = placeAt(share - 0.02f);
    thing.setAnchoredPosition(home_ + place);
    thing.setLocalEulerAngles({0, 0, -24 * std::sin(share * 180 * radians)});
    Tail->setAnchoredPosition(home_ + place);
    Tail->setLocalEulerAngles({0, 0, std::atan2(place.y - before.y, place.x - before.x) * degrees});
}

void RewardItemGUI::describe(Types& types) {
    auto d = types.add<RewardItemGUI, BaseBehaviour>("RewardItemGUI");
    FIELD(d, Image);
    FIELD(d, MiddleText);
    FIELD(d, BottomText);
    FIELD(d, Plate);
    FIELD(d, Tail);
    FIELD(d, Splinters);
}

}  // namespace Mirk
