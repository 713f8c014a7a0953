/*
 * Keeps the profile on this computer in step with the server's copy. On the way to the main menu
 * login asks for that copy, OnChecked stores the reply, and settle decides which profile goes on.
 * The decision rests on two marks: PlayedTick moves with play, and CommonTick is the last
 * PlayedTick that both sides are known to share. Backups by ClassBackup start only in the state
 * Settled, so an undecided server copy isn't overwritten by them.
 */
#include "persistence/cloud/wexacloud.h"
#include <thread>
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/core/mainthread.h"
#include "foundation/text/guid.h"
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/websocketproxysettings.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
using Cloud::Method, Cloud::Presence, Cloud::Reply;

namespace {
std::string shortened(const std::string& id) { return id.substr(0, 8); }  // for logs
}  // namespace

void WexaCloud::Init() {
    sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { ClassBackup(); });
    saved_ = StorageManager::OnSaved.add([this](const Type& type) {
        // Equal ticks mean that the server already has this profile, so such a save sends nothing.
        if (&type == typeSlot<WexaData> && Profile::Data().PlayedTick != Profile::Data().CommonTick) ClassBackup();
    });
    quit_ = CoroutineHandler::OnApplicationQuitEvent.add([this] {  // after the last save
        if (!isSending_) return;
        const Clock::time_point end = Clock::now() + std::chrono::seconds(1);
        // The loop runs the main thread's waiting work itself, for at most a second, and ends as
        // soon as a reply has cleared isSending_.
        for (; isSending_ && Clock::now() < end; std::this_thread::sleep_for(std::chrono::milliseconds(1))) runForMainThread();
        Profile::Save();                                 // with what the server has confirmed
    });
}
bool WexaCloud::IsAvailable() { return WebSocketProxySettings::HasValidSetting(); }
bool WexaCloud::IsKeyLost() { return Player && Player->Key().empty() && !ReadGuid(Profile::Data().UserID.value_or("")); }
std::string WexaCloud::Name() const { return Questions->Syncing(); }

// ---- a key

void WexaCloud::MakeKey(Answer<SignIn> answer) {
    const std::string key = NewGuid();
    // The new key is kept only after the server has confirmed a backup under it. If that fails,
    // the player's key and state stay as they were.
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
        // A reply with fewer than two parts brings no backup, so the code is turned down before
        // the present key is touched.
        if (reply.args.size() < 2) return answer(SignIn::Unknown);
        Player->KeepKey(key);
        key_ = key;
        // This only stores the copy and sets Answered. The next login finds that state, asks
        // nothing and goes on to settle.
        OnChecked(std::move(reply));
        answer(SignIn::Done);
    }}, *key, Method::CheckIfGCIDExists, {Cloud::playerID(*key)});
}

// ---- the login

void WexaCloud::AsyncPreload(std::function<void()> onFinish) {
    const bool wanted = App::IsMainMenuScene(App::NextSceneIndex) && IsAvailable() && Player && !Player->Key().empty();
    if (!wanted || state_ == State::Settled || state_ == State::Closed) return onFinish();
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
    // After one wait in vain patient_ is false, and a later login that still finds Asking passes
    // here at once. The wait for the player's choice below has no time limit.
    co_await until([this, end] { return state_ != State::Asking || !patient_ || Clock::now() > end; });
    patient_ = state_ != State::Asking;  // who has waited in vain doesn't do it again: an answer that is late counts the next time
    if (state_ == State::Answered) settle();
    co_await until([this] { return state_ != State::Choosing; });
}

void WexaCloud::ask(int tries) {
    WebSocketProxy::Send({*this, [this, tries, key = key_](WSCallback reply) {
        if (state_ != State::Asking || key != key_) return;  // a code was typed in meanwhile
        // Only an Error is tried again, half a second later. With tries at 3 there are at most
        // three requests, and the last reply counts whatever it is.
        if (reply.code != Reply::Error || tries <= 1) return OnChecked(std::move(reply));
        CoroutineHandler::Invoke([this, tries] { ask(tries - 1); }, 0.5f);
    }}, key_, Method::CheckIfGCIDExists, {id()});
}

void WexaCloud::OnChecked(WSCallback reply) {
    // The first part must be exactly one byte, the Presence. Otherwise the state falls back to
    // Unasked, and the next login asks again.
    const bool sound = reply.code == Reply::Multipart && !reply.args.empty() && reply.args[0].size() == 1;
    const bool match = sound && Presence(reply.args[0][0]) == Presence::Match;
    log::message("cloud " + shortened(id()) + ": " + (!sound ? "no answer" : match ? "a profile is there" : "nothing is there"));
    // An empty copy_ tells settle that there is nothing to compare, and ours is sent.
    copy_ = match && reply.args.size() > 1 ? std::move(reply.args[1]) : "";
    state_ = sound ? State::Answered : State::Unasked;
}

void WexaCloud::settle() {
    state_ = State::Unasked;                             // until it is decided
    const std::string bytes = std::exchange(copy_, {});
    if (bytes.empty()) return keepOurs();
    const ServerCopy copy = ServerCopy::Read(bytes, id());
    if (copy.kind == ServerCopy::Kind::OfNewerGame) {
        log::message("The server's profile is a newer game's: it stays as it is, until this one is updated");
        state_ = State::Closed;
        return;
    }
    if (copy.kind == ServerCopy::Kind::Unreadable) {
        log::message("The server's profile can't be read: it is kept as a file, and this one goes on");
        // Ours may take the place of the server's bytes only when these are on the disk. If they
        // can't be written, the state stays Unasked and nothing is sent.
        if (KeepBeside("unreadable", bytes)) keepOurs();
        return;
    }
    WexaData &ours = Profile::Data(), &theirs = *copy.profile;
    // Before the end of the first tutorial there is no progress here worth asking about.
    if (!Profile::IsFirstTutorialCompleted()) return replace(copy.profile);
    // The ticks can be compared only within one player's profile. Under another id the player has
    // to choose.
    if (ours.UserID != id()) return choose(copy.profile);
    if (theirs.PlayedTick == ours.PlayedTick) {          // one game: at most its confirmation was lost
        ours.CommonTick = ours.PlayedTick;
        return link();
    }
    if (!ours.CommonTick) {                              // an older game's: nobody knows who has played
        log::message("Experience here " + std::to_string(ours.XP) + ", on the server " + std::to_string(theirs.XP));
        // More experience wins, and the later tick decides a tie. Equal ticks have already left
        // above.
        const bool take = theirs.XP != ours.XP ? theirs.XP > ours.XP : theirs.PlayedTick > ours.PlayedTick;
        if (take) return replace(copy.profile);
        if (giveWay(theirs)) keepOurs();
        return;
    }
    // With a CommonTick of 50, ticks of 60 here and 50 there keep ours, 50 and 70 take theirs, and
    // 60 and 70 leave the choice to the player.
    const bool here = ours.PlayedTick > ours.CommonTick, there = theirs.PlayedTick > ours.CommonTick;
    log::message("Played since the last copy: here " + std::to_string(here) + ", elsewhere " + std::to_string(there));
    if (!there) keepOurs();
    else if (!here) replace(copy.profile);
    else choose(copy.profile);
}

void WexaCloud::choose(std::shared_ptr<WexaData> theirs) {
    state_ = State::Choosing;
    Questions->Choose(*theirs, [this, theirs](ProfileChoice choice) {
        // With Later it stays at this, so the next login asks the server again.
        state_ = State::Unasked;
        if (choice == ProfileChoice::Theirs) return replace(theirs);
        if (choice != ProfileChoice::Ours || !giveWay(*theirs)) return;
        WexaData& ours = Profile::Data();
        ours.UserID = id();
        // A mark this low lies below both ticks, so settle sees play on both sides and comes back
        // to the question.
        ours.CommonTick = 1;                             // until the server has this one, each start asks again
        ours.Played(theirs->PlayedTick);                 // for all other computers it is the newest
        Profile::Save();
        state_ = State::Asking;                          // the menu needn't wait for it
        sendBackup(key_, {*this, [this](WSCallback reply) { reply.code == Reply::OK ? link() : void(state_ = State::Unasked); }});
    });
}

void WexaCloud::link() {
    WexaData& ours = Profile::Data();
    ours.UserID = id();
    // Zero is what settle takes for an unknown past, so the mark is lifted to at least 1.
    ours.CommonTick = std::max<int64_t>(ours.CommonTick, 1);  // from now on it is known who has played
    state_ = State::Settled;
    Profile::Save();
}
void WexaCloud::keepOurs() {
    // This has to come first: it sets Settled, without which ClassBackup returns at once.
    link();
    ClassBackup();
}

void WexaCloud::replace(std::shared_ptr<WexaData> theirs) {
    auto ours = StorageManager::Data<WexaData>();
    // Both are worked out before Set puts the other profile in place. The pointer ours keeps the
    // old one alive for OnReplaced at the end.
    const bool isNew = !Profile::IsFirstTutorialCompleted(), samePlayer = isNew || ours->UserID == id();
    if (!isNew && !KeepBeside("declined", ProfileBytes(*ours, ""))) return;
    // Equal ticks mark the profile as known to the server, so the next save doesn't send it back.
    theirs->CommonTick = theirs->PlayedTick;
    StorageManager::Set(std::move(theirs), true);
    Profile::Data();  // whoever follows it hears of the new one
    state_ = State::Settled;
    if (samePlayer) Profile::OnReplaced(*ours);
}
bool WexaCloud::giveWay(WexaData& theirs) {
    // False tells the caller to stop, so that the server's profile isn't replaced without a copy
    // on the disk.
    if (!KeepBeside("declined", ProfileBytes(theirs, ""))) return false;
    if (Profile::Data().UserID == id()) Profile::OnReplaced(theirs);
    return true;
}

// ---- backups

void WexaCloud::ClassBackup() {
    // A call during a running backup is dropped, not queued. The reply makes up for it: if
    // PlayedTick has moved since sending, it starts the next backup.
    if (state_ != State::Settled || Player->Key() != key_ || isSending_) return;
    sendBackup(key_, {*this, [this, sent = Profile::Data().PlayedTick](WSCallback reply) {
        if (reply.code == Reply::Error && state_ == State::Settled) state_ = State::Unasked;  // somebody else has played meanwhile
        if (reply.code == Reply::OK && Profile::Data().PlayedTick != sent) ClassBackup();
    }});
}
void WexaCloud::sendBackup(const std::string& key, Answer<WSCallback> answer) {
    auto profile = StorageManager::Data<WexaData>();
    const std::string id = Cloud::playerID(key);
    std::string version(1, char(StorageManager::GetSerializerForType(*typeSlot<WexaData>).VersionNumber()));
    std::vector<std::string> parameters{id, version, std::string(Cloud::ProfileClass), "", profile->TimeStamp.value_or("")};
    parameters[3] = ProfileBytes(*profile, id);          // large: it isn't copied again
    // An empty text means that the profile couldn't be written as bytes. The answer goes out
    // before isSending_ is set, so later backups aren't blocked.
    if (parameters[3].empty()) return answer({});
    isSending_ = true;
    WebSocketProxy::Send({*this, [this, answer, profile, sent = profile->PlayedTick](WSCallback reply) {
        // Cleared before the answer runs, because that may start the next backup.
        isSending_ = false;
        // Only the tick that was sent is confirmed. If 80 was sent and play has reached 95,
        // CommonTick becomes 80 and the rest still counts as unsent. A late reply never lowers the
        // mark.
        if (reply.code == Reply::OK) profile->CommonTick = std::max(profile->CommonTick, sent);
        answer(std::move(reply));
    }}, key, Method::ClassBackup, std::move(parameters));
}

}  // namespace Mirk
