#include "app/flow/loadingscreen.h"
#include "app/flow/app.h"

namespace Mirk {

void LoadingGUIInternal::OnProgressChanged(float, const std::string& name) {
    if (LoadingText) LoadingText->setText(name);
}

Routine LoadingGUIInternal::FadeIn() {
    BackgroundImage->setPicture(App::NextSceneIndex == SCENE_LEVEL4 ? BenImage : MainImage);
    for (int step = 1; step <= 20; ++step) {
        CGroup->setAlpha(0.05f * float(step));
        co_await nextFrame();
    }
    BlockInput(false);
}

Routine LoadingGUIInternal::FadeOut() {
    BlockInput(true);
    for (int step = 19; step >= 0; --step) {
        CGroup->setAlpha(0.05f * float(step));
        co_await nextFrame();
        if (step == 19) ReparentItems();
    }
    BlockInput(false);
}

// While the new scene woke, this one was active: whatever it made at the top level stands here.
void LoadingGUIInternal::ReparentItems() {
    Scene* loading = object().scene();
    Scene* target = scenes().active();
    if (!loading || !target || target == loading) return;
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
