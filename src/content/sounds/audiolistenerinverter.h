// AudioListenerInverter: while the view is mirrored, what is seen at the left is heard there, too.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"

namespace Mirk {

class AudioListenerInverter final : public BaseBehaviour, public Listens<IInvertCameraListener> {
public:
    void OnInvertCameraChanged(bool inverted) override;
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types& types) { types.add<AudioListenerInverter, BaseBehaviour>("AudioListenerInverter"); }

private:
    bool inverted_ = false;
};

}  // namespace Mirk
