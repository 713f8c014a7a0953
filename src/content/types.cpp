/*
 * Registers the classes for texts, pictures and sounds by passing one registry to the describe()
 * of each. It adds no type by itself, so a class that is to be registered through this layer needs
 * its include and its line in the function below.
 */
#include "content/types.h"
#include "content/pictures/images.h"
#include "content/pictures/runtimeimage.h"
#include "content/pictures/runtimesprite.h"
#include "content/sounds/audiolistenerinverter.h"
#include "content/sounds/audiomanager.h"
#include "content/sounds/audiomanagerplayer.h"
#include "content/sounds/audiosourcecomp.h"
#include "content/sounds/collisionsound.h"
#include "content/texts/languagetext.h"

namespace Mirk {

void describeContent(Types& types) {
    LanguageText::describe(types);
    RuntimeImage::describe(types);
    RuntimeImageSwitcher::describe(types);
    RuntimeSpriteRenderer::describe(types);
    Images::describe(types);
    AudioManager::describe(types);
    AudioSourceComp::describe(types);
    SoundEntry::describe(types);
    AudioManagerPlayer::describe(types);
    CollisionSound::describe(types);
    AudioListenerInverter::describe(types);
}

}  // namespace Mirk
