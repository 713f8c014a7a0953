/*
 * Fades to a random clip and books the next choice, on and on until onDisable cancels it.
 */
#include "enemies/effects/randomanimationcollectionplayer.h"

namespace Mirk {

void RandomAnimationCollectionPlayer::PlayRandom() {
    auto* figure = get<Animation>();
    if (!figure || figure->states().empty()) return;
    std::string clip = figure->states()[size_t(random.range(0, int(figure->states().size())))]->name();
    figure->crossFade(clip);
    // Books it one fade before the clip ends, so that the two overlap; very short clips still get
    // 0.1 seconds.
    NextToken = CallbackManager::DelayedCallback(this, 0, std::max(figure->state(clip)->length() - Animation::usualFade, 0.1f), GameTime);
}

}  // namespace Mirk
