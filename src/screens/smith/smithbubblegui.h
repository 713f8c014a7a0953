// SmithBubbleGUI: what the smith says to who stands before him: a line now and then, or what a lesson has him say.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "content/texts/languagetext.h"
#include "engine/ui/text/text.h"
#include "screens/tutorial/tutorials.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class SmithBubbleGUI final : public BaseSingleton<SmithBubbleGUI>, public virtual ICallbackReceiver {
public:
    static void StartSayRandom();               // the player looks at him
    static void StopSayRandom(bool atOnce = false);  // and away

    void Draw(const Message& message);          // until Close
    void Close();

    void OnCallback(int methodID, float) override { methodID == MID_SAY_RANDOM ? SayRandom() : Hide(); }
    void onDisable() override;
    void onDestroy() override { TalkToken.Cancel(); }  // the yard may go while he is silent
    static void describe(Types&);

private:
    enum { MID_SAY_RANDOM, MID_HIDE };
    void SayRandom();
    void Hide();

    Ref<Text> MessageText;
    Ref<HerpElement> Herp;
    float ShowDuration = 6.5f, HideDuration = 6;  // seconds
    JobCancellationToken TalkToken;
};

}  // namespace Mirk
