/*
 * Copies the pictures from both lists of abilities into the shared Images lists, in the same
 * order.
 */
#include "battle/tower/shooters.h"
#include "content/pictures/images.h"

namespace Mirk {

static std::vector<MirkBundleObject> imagesOf(const std::vector<AbilityInfo>& abilities) {
    std::vector<MirkBundleObject> images;
    // An ability without a picture still adds an empty entry; skipping it would shift the later
    // ones to the wrong map.
    for (auto& ability : abilities) images.push_back(ability.Image.value_or(MirkBundleObject()));
    return images;
}
void Shooters::ShareImages() {
    Images::TowerAbilities = imagesOf(Instance().TarAbilities);
    Images::NonTowerAbilities = imagesOf(Instance().ShooterInfos);
}

void Shooters::describe(Types& types) {
    auto d = types.add<Shooters>("Shooters");
    FIELD(d, HPs);
    FIELD(d, Colors);
    FIELD(d, TarAbilities);
    FIELD(d, ShooterInfos);
}

}  // namespace Mirk
