#include "app/flow/logo.h"
#include "app/flow/app.h"
#include "app/routines/enumerators.h"
#include "foundation/colors/colorextension.h"

namespace Mirk {

void Logo::onStart() { startRoutine(show()); }

Routine Logo::show() {
    auto fade = [image = LogoImage](float alpha) {
        Color color = image->color();
        color.a = alpha;
        image->setColor(color);
    };
    fade(0);
    SetDefaultLanguage();
    RoutineHandle in = startRoutine(PeriodicActionScaledEnumerator(FadeDuration, fade));
    co_await in;
    co_await seconds(WaitDuration);
    ShareAction away = [fade](float share) { fade(1 - share); };
    RoutineHandle out = startRoutine(PeriodicActionScaledEnumerator(FadeDuration, away));
    co_await out;
    App::LoadLevel(SCENE_MAIN_MENU);
}

void Logo::describe(Types& types) {
    auto d = types.add<Logo, BaseBehaviour>("Logo");
    FIELD(d, LogoImage);
    FIELD(d, FadeDuration);
    FIELD(d, WaitDuration);
}

}  // namespace Mirk
