// WexaCloud: the player's progress on the cloud server, so that it outlives this computer.
//
// Who is signed in has a secret key; the profile lies on the server under the id that follows from it. On the way into the menu the
// server is asked for its copy, once in each run of the game and again whenever that came to nothing. Then one of the two profiles goes
// on: without a question where it is the same player's, the one with more experience or, among equals, the newer. Only from then on does
// each change of scenes send a backup, so nothing on the server is overwritten that nobody has looked at.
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
    void link();                                         // this profile is the one that the server shall have
    void replace(std::shared_ptr<WexaData> theirs, bool asked = false);
    void ClassBackup();
    std::string id() const { return Cloud::playerID(key_); }

    State state_ = State::Unasked;
    std::string key_;                                    // for which the state holds
    std::string copy_;                                   // what the server has answered; empty: nothing is there
    bool patient_ = true;
    // The profile is saved on the way to the first menu, too, where nobody has played yet: until then it is as old as it was found.
    std::optional<std::string> found_;
    std::optional<std::string> stamp() const;
    Subscription sceneChange_;
};

}  // namespace Mirk
