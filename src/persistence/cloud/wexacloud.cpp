#include "persistence/cloud/wexacloud.h"
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/core/clock.h"
#include "foundation/text/guid.h"
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/websocketproxysettings.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
using Profile = WexaDataController;
using Cloud::Method, Cloud::Presence, Cloud::Reply;

namespace {
std::string shortened(const std::string& id) { return id.substr(0, 8); }  // for logs

void sendBackup(const std::string& key, Answer<WSCallback> answer) {
    const std::string id = Cloud::playerID(key);
    std::string version(1, char(StorageManager::GetSerializerForType(*typeSlot<WexaData>).VersionNumber()));
    std::vector<std::string> parameters{id, version, std::string(Cloud::ProfileClass), "", Profile::Data().TimeStamp.value_or("")};
    parameters[3] = ProfileBytes(Profile::Data(), id);  // large: it isn't copied again
    if (parameters[3].empty()) return answer({});
    WebSocketProxy::Send(std::move(answer), key, Method::ClassBackup, std::move(parameters));
}
}  // namespace

void WexaCloud::Init() {
    sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { ClassBackup(); });
    found_ = Profile::Data().TimeStamp;
}
bool WexaCloud::IsAvailable() { return WebSocketProxySettings::HasValidSetting(); }
bool WexaCloud::IsKeyLost() { return Player && Player->Key().empty() && !ReadGuid(Profile::Data().UserID.value_or("")); }
std::string WexaCloud::Name() const { return Questions->Syncing(); }
std::optional<std::string> WexaCloud::stamp() const { return found_ ? found_ : Profile::Data().TimeStamp; }

// ---- a key

void WexaCloud::MakeKey(Answer<SignIn> answer) {
    const std::string key = NewGuid();
    sendBackup(key, {*this, [this, key, answer](WSCallback reply) {
        if (reply.code != Reply::OK) return answer(SignIn::NoAnswer);
        Player->KeepKey(key);
        key_ = key;
        link();
        answer(SignIn::Done);
    }});
}

void WexaCloud::TakeCode(std::string_view code, Answer<SignIn> answer) {
    auto key = ReadGuid(code);
    if (!key) return answer(SignIn::Mistyped);
    WebSocketProxy::Send({*this, [this, key = *key, answer](WSCallback reply) {
        if (reply.code != Reply::Multipart) return answer(SignIn::NoAnswer);
        if (reply.args.size() < 2) return answer(SignIn::Unknown);
        Player->KeepKey(key);
        key_ = key;
        OnChecked(std::move(reply));
        answer(SignIn::Done);
    }}, *key, Method::CheckIfGCIDExists, {Cloud::playerID(*key)});
}

// ---- the login

void WexaCloud::AsyncPreload(std::function<void()> onFinish) {
    const bool wanted = App::IsMainMenuScene(App::NextSceneIndex) && IsAvailable() && Player && !Player->Key().empty();
    if (!wanted || state_ == State::Settled || state_ == State::Closed) {
        found_.reset();
        return onFinish();
    }
    CoroutineHandler::Instance()->startRoutine(login(std::move(onFinish)));
}

Routine WexaCloud::login(std::function<void()> onFinish) {
    Answer<bool> finished([onFinish](bool) { onFinish(); });  // however this ends
    if (state_ == State::Unasked) {
        key_ = Player->Key();
        state_ = State::Asking;
        ask(MAXTRIES);
    }
    const Clock::time_point end = Clock::now() + Patience;
    co_await until([this, end] { return state_ != State::Asking || !patient_ || Clock::now() > end; });
    patient_ = state_ != State::Asking;  // who has waited in vain doesn't do it again: an answer that is late counts the next time
    if (state_ == State::Answered) settle();
    co_await until([this] { return state_ != State::Choosing; });
    found_.reset();
}

void WexaCloud::ask(int tries) {
    WebSocketProxy::Send({*this, [this, tries, key = key_](WSCallback reply) {
        if (state_ != State::Asking || key != key_) return;  // a code was typed in meanwhile
        if (reply.code != Reply::Error || tries <= 1) return OnChecked(std::move(reply));
        CoroutineHandler::Invoke([this, tries] { ask(tries - 1); }, 0.5f);
    }}, key_, Method::CheckIfGCIDExists, {id()});
}

void WexaCloud::OnChecked(WSCallback reply) {
    const bool sound = reply.code == Reply::Multipart && !reply.args.empty() && reply.args[0].size() == 1;
    const bool match = sound && Presence(reply.args[0][0]) == Presence::Match;
    log::message("cloud " + shortened(id()) + ": " + (!sound ? "no answer" : match ? "a profile is there" : "nothing is there"));
    copy_ = match && reply.args.size() > 1 ? std::move(reply.args[1]) : "";
    state_ = sound ? State::Answered : State::Unasked;
}

void WexaCloud::settle() {
    const std::string bytes = std::exchange(copy_, {});
    if (bytes.empty()) return link();
    ServerCopy theirs = ServerCopy::Read(bytes, id());
    if (theirs.kind == ServerCopy::Kind::OfNewerGame) {
        log::message("The server's profile is a newer game's: it stays as it is, until this one is updated");
        state_ = State::Closed;
        return;
    }
    if (theirs.kind == ServerCopy::Kind::Unreadable) {
        log::message("The server's profile can't be read: it is kept as a file, and this one goes on");
        if (KeepBeside("unreadable", bytes)) link();
        else state_ = State::Unasked;
        return;
    }
    WexaData& ours = Profile::Data();
    if (!Profile::IsFirstTutorialCompleted()) return replace(theirs.profile);
    if (ours.UserID == id()) {
        log::message("Experience here " + std::to_string(ours.XP) + ", on the server " + std::to_string(theirs.profile->XP));
        const bool take = theirs.profile->XP != ours.XP ? theirs.profile->XP > ours.XP : theirs.profile->TimeStamp >= stamp();
        return take ? replace(theirs.profile) : link();
    }
    state_ = State::Choosing;
    Questions->Choose(*theirs.profile, [this, theirs](ProfileChoice choice) {
        if (choice == ProfileChoice::Theirs) return replace(theirs.profile, true);
        if (choice == ProfileChoice::Ours && KeepBeside("declined", ProfileBytes(*theirs.profile, ""))) return link();
        state_ = State::Unasked;
    });
}

void WexaCloud::link() {
    Profile::Data().UserID = id();
    Profile::Save();
    state_ = State::Settled;
}

void WexaCloud::replace(std::shared_ptr<WexaData> theirs, bool asked) {
    auto ours = StorageManager::Data<WexaData>();
    const bool same = ours->UserID == theirs->UserID && stamp() == theirs->TimeStamp;
    if (!same && Profile::IsFirstTutorialCompleted() && !KeepBeside("declined", ProfileBytes(*ours, ""))) {
        state_ = State::Unasked;
        return;
    }
    StorageManager::Set(std::move(theirs), true);
    Profile::Data();  // whoever follows it hears of the new one
    state_ = State::Settled;
    if (!asked) Profile::OnReplaced(*ours);
}

// ---- backups

void WexaCloud::ClassBackup() {
    if (state_ != State::Settled || Player->Key() != key_) return;
    sendBackup(key_, {*this, [this](WSCallback reply) {
        if (reply.code == Reply::Error && state_ == State::Settled) state_ = State::Unasked;  // somebody else has played meanwhile
    }});
}

}  // namespace Mirk
