#include "screens/dialogs/rewardgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"
#include "economy/services/wexaads.h"
#include "engine/scene/world.h"
#include "engine/ui/recttransform.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/common.h"

namespace Mirk {

void RewardItemGUI::Setup(const RewardItem& item) {
    object().setActive(true);
    const bool arrows = item.RewardType == CurrencyType::RandomArrow;
    MirkBundleObject picture = item.DefaultRewardSprite.value_or(Store::GetImage(item.RewardType));
    if (arrows) picture = ArrowDatabase::Instance().Get(item.AdditionalField).Image.value_or(picture);
    Image->SetTextureObj(picture);
    BottomText->setText(FastString::Format(arrows ? LanguageManagerGenerated::get_reward_amount() : item.BottomText.Value(), item.RewardInt()));
    MiddleText->setText(item.MiddleText.Value());
}

void RewardGUI::Show(const ChestReward& reward, std::function<void()> success, std::function<void()> fail) {
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer, false, true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    object().setActive(true);
    AudioManagerGenerated::Screens_chest.Play();
    onSuccess_ = std::move(success);
    onFail_ = std::move(fail);
    advertText_ = reward.Items.empty() ? "" : reward.Items[0]->AdvertText.value_or("");

    rewarded_ = reward.Type == ChestTypeEnum::Rewarded;
    CloseButton->setActive(rewarded_);
    gems_ = !reward.Items.empty() && reward.Items[0]->RewardType == CurrencyType::Gem;
    auto own = [](const std::string& text, std::string_view key) { return text.empty() ? LanguageManager::Get(key) : text; };
    ButtonText->setText(LanguageManager::Get(rewarded_ ? LanguageManagerGenerated::watch : LanguageManagerGenerated::claim));
    FlagText->setText(rewarded_ ? own(CustomRewardTitle, LanguageManagerGenerated::reward_header_claim) : LanguageManagerGenerated::get_reward_header());
    ContentText->setText(rewarded_ ? own(CustomRewardDescription, LanguageManagerGenerated::reward_description) : LanguageManagerGenerated::get_reward_claim());

    DefaultGUI->object().setActive(false);
    while (Container.size() < reward.Items.size()) Container.emplace_back(world().copy(DefaultGUI->object(), DefaultGUI->object().parent()).get<RewardItemGUI>());
    const float step = WIDTH + PADDING, first = -step * float(reward.Items.size() - 1) / 2;
    for (size_t i = 0; i < Container.size(); ++i) {
        if (i >= reward.Items.size()) {
            Container[i]->object().setActive(false);
            continue;
        }
        Container[i]->Setup(*reward.Items[i]);
        static_cast<RectTransform&>(Container[i]->transform()).setAnchoredPosition({first + step * float(i), 0});
    }
}
void RewardGUI::Hide() {
    CustomRewardDescription.clear();
    CustomRewardTitle.clear();
    object().setActive(false);
    canvas_.Release();
}

// The panel stays behind its video: should that never end, the player can still close it, and goes on without.
void RewardGUI::OnMiddleButton() {
    if (rewarded_) return WexaAds::ShowRewardedAds(advertText_, {*this, [this, chest = shown_](bool watched) {
        if (chest == shown_) finish(watched);
    }});
    (gems_ ? AudioManagerGenerated::Screens_gem : AudioManagerGenerated::Screens_coin).Play();
    finish(true);
}
void RewardGUI::finish(bool earned) {
    ++shown_;
    Hide();
    auto success = std::exchange(onSuccess_, {}), fail = std::exchange(onFail_, {});
    if (auto& then = earned ? success : fail) then();
}

void RewardItemGUI::describe(Types& types) {
    auto d = types.add<RewardItemGUI, BaseBehaviour>("RewardItemGUI");
    FIELD(d, Image);
    FIELD(d, MiddleText);
    FIELD(d, BottomText);
}
void RewardGUI::describe(Types& types) {
    RewardItemGUI::describe(types);
    auto d = types.add<RewardGUI, MirkSingletonBehaviour, ISingleton>("RewardGUI");
    FIELD(d, FlagText);
    FIELD(d, ContentText);
    FIELD(d, ButtonText);
    FIELD(d, CloseButton);
    FIELD(d, DefaultGUI);
    ACTION(d, OnMiddleButton);
    ACTION(d, OnCloseButton);
}

}  // namespace Mirk
