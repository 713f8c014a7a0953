// UIHighlightSetting: how a control shows that the keys have chosen it, where its own frame isn't the right thing to mark: on another
// element, on figures in the world that stand for it, or not at all.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "engine/render/renderer.h"
#include "engine/ui/controls/focusmark.h"
#include "engine/ui/events/uievent.h"

namespace Mirk {

class UIHighlightSetting final : public BaseBehaviour, public virtual IFocusTarget {
public:
    static constexpr float Outline = 0.03f;
    Ref<SceneObject> Image;                       // marked in its place
    std::vector<Ref<Renderer>> CustomRenderers;   // outlined while the keys have chosen it; they have the shader "world"
    Color OutlineColor{1, 0.84f, 0.4f, 1};

    SceneObject* marked() const override { return Image.get(); }
    void onLate() override;
    void onDisable() override { outline(false); }
    static void describe(Types&);

private:
    void outline(bool on);
    bool outlined_ = false;
};

}  // namespace Mirk
