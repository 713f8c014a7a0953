/*
 * Two coroutines run the mask's alpha up and down in unscaled time, so a stopped game clock can't
 * hold them. FadeIn picks the picture first, so App::NextSceneIndex must be set before it starts.
 * FadeOut blocks input, hands the objects over to the active scene while the mask still covers it,
 * and releases input at the end.
 */
#include "app/flow/loadingscreen.h"
#include "app/flow/app.h"

namespace Mirk {

void LoadingGUIInternal::OnProgressChanged(float, const std::string& name) {
    if (LoadingText) LoadingText->setText(name);
}

Routine LoadingGUIInternal::FadeIn() {
    BackgroundImage->setPicture(App::NextSceneIndex == SCENE_LEVEL4 ? BenImage : MainImage);
    for (float alpha = 0; alpha < 1;) {
        // With FadeTime 0.33, a frame of 0.033 s adds about 0.1, so the fade takes about ten
        // frames.
        CGroup->setAlpha(alpha += time.unscaledDelta / FadeTime);
        co_await nextFrame();
    }
    BlockInput(false);
}

Routine LoadingGUIInternal::FadeOut() {
    BlockInput(true);
    ReparentItems();
    for (float alpha = 1; alpha > 0;) {
        CGroup->setAlpha(alpha -= time.unscaledDelta / FadeTime);
        co_await nextFrame();
    }
    BlockInput(false);
}

// While the new scene woke, this one was active: whatever it made at the top level stands here.
void LoadingGUIInternal::ReparentItems() {
    Scene* loading = object().scene();
    Scene* target = scenes().active();
    if (!loading || !target || target == loading) return;
    // The loop walks a copy, since each move takes a root out of the scene's own list.
    for (SceneObject* root : std::vector(loading->roots()))
        if (root != &object()) scenes().move(*root, *target);
}

void LoadingGUIInternal::describe(Types& types) {
    auto d = types.add<LoadingGUIInternal, MirkSingletonBehaviour, ISingleton, ILoadingGUI>("LoadingGUIInternal");
    FIELD(d, LoadingText);
    FIELD(d, CGroup);
    FIELD(d, BackgroundImage);
    FIELD(d, MainImage);
    FIELD(d, BenImage);
}

}  // namespace Mirk
