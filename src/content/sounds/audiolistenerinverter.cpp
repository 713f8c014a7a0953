#include "content/sounds/audiolistenerinverter.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void AudioListenerInverter::onEnable() {
    Join();
    OnInvertCameraChanged(WexaDataController::InvertCamera());
}
// It looks the other way, about its own up: so it keeps the turn and the tilt that the view gives it.
void AudioListenerInverter::OnInvertCameraChanged(bool inverted) {
    if (std::exchange(inverted_, inverted) != inverted) transform().setLocalRotation(transform().localRotation() * turnAbout({0, 1, 0}, 180));
}

}  // namespace Mirk
