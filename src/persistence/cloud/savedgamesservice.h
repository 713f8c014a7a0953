// SavedGamesService: keeps a saved object in step with a named slot of a platform's saved games. A desktop has no such platform: whoever
// has one sets its client here, and until then every object stays as it is.
#pragma once
#include "app/answer.h"
#include "app/routines/coroutinehandler.h"
#include "engine/core/clock.h"
#include "persistence/json/jsonmapper.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {

class ISavedGamesClient {
public:
    virtual void Login(Answer<bool> signedIn) = 0;
    virtual void Read(const std::string& slot, Answer<std::string> text) = 0;  // of several copies the one saved last; empty: there is none
    virtual void Write(const std::string& slot, const std::string& text, const std::string& description) = 0;

protected:
    ~ISavedGamesClient() = default;
};

class SavedGamesService {
public:
    static constexpr float Patience = 10;  // seconds for the login, and again for the slot
    static inline ISavedGamesClient* Client = nullptr;

    template <class T>
    static void SaveData(const T& data, const std::string& slot) {
        if (Client) Client->Write(slot, JSONExtension::ToJson(data), "Save game time: " + formatDate(toLocal(utcNow()), "dd/MM/yyyy HH:mm:ss"));
    }
    // Both copies go to `choose`, and what it takes to `finished`; without one in the slot that is the one from here.
    template <class T, class Choose, class Finished>
    static void StartAuthentication(const std::string& slot, Choose choose, Finished finished) {
        auto local = StorageManager::Data<T>();
        if (!Client) return finished(local);
        Answer<std::string> text([=](std::string json) {
            std::shared_ptr<T> theirs;
            if (!json.empty()) guarded("a saved game", [&] { theirs = JSONExtension::FromJsonString<T>(json); });
            finished(theirs ? choose(local, theirs) : local);
        });
        Answer<bool> answered([=](bool inTime) {  // whoever isn't signed in may have a slot all the same
            if (!inTime) return text("");
            CoroutineHandler::Invoke([text] { text(""); }, Patience);
            Client->Read(slot, text);
        });
        CoroutineHandler::Invoke([answered] { answered(false); }, Patience);
        Client->Login([answered](bool) { answered(true); });
    }
};

}  // namespace Mirk
