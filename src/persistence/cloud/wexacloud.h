// WexaCloud: the player's progress on the cloud server, so that it outlives this computer.
//
// Who is signed in has a secret key; the profile lies on the server under the id that follows from it. On the way into the menu the
// server is asked for its copy, once in each run of the game and again whenever that came to nothing. Then one of the two profiles goes
// on: the one with which somebody has played since they were the same. Where that is true of both, the player is asked. Whichever gives
// way without being an earlier state of the other stays as a file beside it.
//
// Only from then on do copies leave, so nothing on the server is overwritten that nobody has looked at: with each change of scenes, and
// after each save that holds something new. As the game ends it waits a moment for the last one.
//
// Two computers may play at once. The server knows which run of the game has seen its copy last, and refuses backups of any other,
// which then asks anew.
#pragma once
#include <chrono>
#include "app/flow/loadinghandler.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "persistence/cloud/cloudplayer.h"
#include "persistence/cloud/servercopy.h"
#include "persistence/cloud/wsmessage.h"

namespace Mirk {

enum class SignIn { NoAnswer, Mistyped, Unknown, Done };

class WexaCloud final : public Object, public BasicSingleton<WexaCloud>, public IPreloadSingleton {
public:
    static inline ICloudPlayer* Player = nullptr;        // both are given at the start
    static inline ICloudQuestions* Questions = nullptr;

    void Init();                                         // backups from now on
    static inline std::chrono::milliseconds Patience{3000};  // of the loading screen
    static bool IsAvailable();                           // a server is set
    static bool IsKeyLost();                             // this profile has lain on the server, and nobody is signed in

    // A key counts from the answer on, and not before: a new one when the server has the first backup, a code that was typed in when it
    // has a profile for it. That one is taken on the next way into the menu.
    void MakeKey(Answer<SignIn> answer);
    void TakeCode(std::string_view code, Answer<SignIn> answer);

    void AsyncPreload(std::function<void()> onFinish) override;
    std::string Name() const override;

private:
    using Clock = std::chrono::steady_clock;             // a server takes real seconds, however fast the game runs
    static constexpr int MAXTRIES = 3;
    enum class State { Unasked, Asking, Answered, Choosing, Settled, Closed };  // Closed: the copy is a newer game's, and stays as it is

    Routine login(std::function<void()> onFinish);
    void ask(int tries);
    void OnChecked(WSCallback reply);
    void settle();
    void choose(std::shared_ptr<WexaData> theirs);       // the player does
    void link();                                         // this profile is the one that the server shall have
    void keepOurs();                                     // and lacks
    void replace(std::shared_ptr<WexaData> theirs);
    bool giveWay(WexaData& theirs);                      // to ours; false: it can't be kept as a file
    void ClassBackup();
    void sendBackup(const std::string& key, Answer<WSCallback> answer);
    std::string id() const { return Cloud::playerID(key_); }

    State state_ = State::Unasked;
    std::string key_;                                    // for which the state holds
    std::string copy_;                                   // what the server has answered; empty: nothing is there
    bool patient_ = true;
    bool isSending_ = false;                             // one copy at a time: none may overtake another
    Subscription sceneChange_, saved_, quit_;
};

}  // namespace Mirk
