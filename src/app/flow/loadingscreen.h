// The loading screen. It fades in over the old scene, tells what is being prepared, and fades out over the new one, into
// which it first moves everything that was made meanwhile.
#pragma once
#include "app/flow/loadinghandler.h"
#include "app/singletons/singleton.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class LoadingGUIInternal : public MirkSingleton<LoadingGUIInternal>, public virtual ILoadingGUI {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/LoadingMaskGUI"};
    static constexpr float FadeTime = 0.33f;  // seconds
    static inline std::function<void(bool)> BlockInput = [](bool) {};  // false ends every block

    Ref<Text> LoadingText;
    Ref<CanvasGroup> CGroup;
    Ref<Image> BackgroundImage;
    Asset<Texture> MainImage, BenImage;  // BenImage: on the way to the graveyard

    Routine Initialize() override { return FadeIn(); }
    void OnProgressChanged(float progress, const std::string& name) override;
    Routine OnFinish() override { return FadeOut(); }
    static void describe(Types&);

private:
    Routine FadeIn();
    Routine FadeOut();
    void ReparentItems();
};

}  // namespace Mirk
