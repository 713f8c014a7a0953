/*
 * Shows one mission and lets its reward be taken. Setup() fills in what stays the same, lets
 * RefreshGUI() choose between the states, and starts a tween that writes the progress through
 * repaint(). Claim() changes the mission and then needs RefreshGUI() alone, as the progress stays
 * as it was.
 */
#include "screens/menu/missionelementgui.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/missions.h"
#include "ui/effects/guifirework.h"

namespace Mirk {

void MissionElementGUI::Setup(std::shared_ptr<Mission> mission) {
    // Set before all else, since RefreshGUI() and repaint() both read it.
    mission_ = std::move(mission);
    const MissionData& data = Missions::Instance().Get(mission_->Type);
    MissionText->setText(FastString::Format(data.Description.Value(), mission_->CompletitionValue));
    MissionImage->SetTextureObj(data.Icon);
    for (auto& reward : MissionReward) reward->setText(TextPart(mission_->Reward));
    RefreshGUI();
    tween_ = IntTween::Get();
    // Given before SetAmount(), so that no step of the count goes by unpainted.
    tween_->OnRepaint = [this](int value, int) { repaint(value); };
    tween_->SetAmount(mission_->CurrentValue);
}
void MissionElementGUI::RefreshGUI() {
    const bool taken = mission_->Claimed;
    Running->setActive(!mission_->IsComplete());
    Complete->setActive(mission_->IsClaimable());
    Taken->setActive(taken);
    MissionText->setColor(taken ? TakenColor : OpenColor);
    MissionImage->setMaterial(taken ? Images::Instance().GrayscaleMaterial : nullptr);
}
void MissionElementGUI::repaint(int value) {
    MissionValue->setText(FastString::Format("{0}/{1}", value, mission_->CompletitionValue));
    // Cast before dividing, or 3 of 4 would give 0 instead of 0.75. The goal must not be 0.
    MissionProgress->setFillAmount(float(value) / float(mission_->CompletitionValue));
}

void MissionElementGUI::Claim() {
    // Without this check, a press on a mission that cannot be claimed would still reach Claim(),
    // the sound and the firework.
    if (!mission_->IsClaimable()) return;
    mission_->Claim();
    AudioManagerGenerated::Screens_gem.Play();
    GUIFireWork::PopRandom(2);
    RefreshGUI();
}

void MissionElementGUI::describe(Types& types) {
    auto d = types.add<MissionElementGUI, BaseBehaviour>("MissionElementGUI");
    FIELD(d, MissionText);
    FIELD(d, MissionValue);
    FIELD(d, MissionReward);
    FIELD(d, MissionImage);
    FIELD(d, MissionProgress);
    FIELD(d, Running);
    FIELD(d, Complete);
    FIELD(d, Taken);
    FIELD(d, OpenColor);
    FIELD(d, TakenColor);
    ACTION(d, Claim);
}

}  // namespace Mirk
