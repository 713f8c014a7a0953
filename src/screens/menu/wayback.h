// WayBack: the sign that leads back from a page, in the upper left corner of the picture. The player's level stands there, too: it makes room
// as long as a page with this sign is open, whoever wants to show it meanwhile. Else only ending the game would lead out.
#pragma once
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class WayBack final : public BaseBehaviour, public IFadeableGUIEvents {
public:
    static bool IsThere() { return open_ > 0; }
    void OnVisible() override { take(true); }
    void OnInvisible() override { take(false); }
    void onDestroy() override { take(false); }  // its page may go while it is open
    static void describe(Types&);

private:
    void take(bool corner);
    bool taken_ = false;
    static inline int open_ = 0;
};

}  // namespace Mirk
