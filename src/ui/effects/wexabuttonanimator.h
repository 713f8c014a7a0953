// WexaButtonAnimator: how a button answers. A press is heard at once; the button that is selected, by the finger or by the keys,
// grows a little and pulses until another one is. At rest it leaves the scale alone: others write it, too.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/events/uievent.h"

namespace Mirk {

class WexaButtonAnimator final : public BaseBehaviour, public virtual ICallbackReceiver, public virtual IPointerDown, public virtual IPointerExit,
                                 public virtual IPointerClick, public virtual ISelect, public virtual IDeselect, public virtual ISubmit {
public:
    static constexpr float SCALE_FACTOR = 1.05f;
    Ref<Transform> ReferenceTransform;                  // grows in its place
    std::vector<Ref<Transform>> AdditionalTranforms;    // and these with it
    bool ScaleOff = false, Silent = false;
    bool PulsingOnNormal = false;                       // also while another one is selected

    void onPointerDown(PointerEvent& event) override;
    void onPointerExit(PointerEvent&) override { unselect(); }
    void onPointerClick(PointerEvent&) override { unselect(); }
    void onSelect(UiEvent&) override { if (allowed()) grow(true); }
    void onDeselect(UiEvent&) override { grow(false); }
    void onSubmit(UiEvent&) override;                   // by the keys: others on the button hear it as a click

    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override;
    void onGroupChanged() override;
    void OnCallback(int methodID, float seconds) override;
    static void describe(Types&);

private:
    struct Entry {
        Ref<Transform> Part;
        vec3 OriginalScale;
    };
    bool allowed() const;                               // the button and the groups above it take input
    void grow(bool on);
    void unselect();
    void setScale();

    std::vector<Entry> entries_;
    float scale_ = 0;                                   // 0: at rest, 1: grown, a little beyond while it pulses
    bool grown_ = false;
    double since_ = 0;                                  // when it began to pulse
    JobCancellationToken ScaleToken;
};

}  // namespace Mirk
