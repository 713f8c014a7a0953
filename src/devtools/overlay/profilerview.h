// ProfilerView: where the time of a frame goes, as long as it is shown: on average, and in the longest frame. What it has found is
// written to the log when it is put away.
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/text/text.h"
#include "foundation/mirk.h"

namespace Mirk {

class ProfilerView final : public Component {
public:
    Ref<Text> Names, Averages, Longest;          // columns: a line for each mark
    Ref<Text> Frames;

    void onEnable() override;
    void onFrame() override;
    void onDisable() override;
    static void describe(Types&);

private:
    bool isGuest_ = false;                       // somebody else measures, too
};

}  // namespace Mirk
