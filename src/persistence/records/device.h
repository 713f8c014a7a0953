// What belongs to the device and not to the player's progress.
#pragma once
#include <functional>
#include "engine/device/system.h"
#include "foundation/lists/dictionary.h"
#include "persistence/records/records.h"
#include "persistence/storage/hooks.h"

namespace Mirk {

class DeviceData final : public IOnCreateNew, public IOnReBuild {
public:
    // Given by the text table: shows all texts in that language.
    static inline std::function<void(int language)> ShowLanguage = [](int) {};

    static std::shared_ptr<DeviceData> Instance();
    static bool Save();
    static void SetDefaultLanguage() { ShowLanguage(Instance()->Language()); }  // at the start of the game
    static int NumberOf(const engine::Language& language);                       // English for those that the game lacks

    int Language() const { return m_Language; }
    void SetLanguage(int number);
    void OnCreateNew() override;
    void OnReBuild() override;

    std::string ToString() const;        // "Language: German Version: 1.41"

    int32_t m_Language = 0;              // see systemlanguages.h
    MaybeText LastCheckedVersionNumber;  // "1.41"
    MaybeText CloudKey;                  // a secret: whoever has it has the player's copy on the cloud server
    bool WantsReminders = false;         // while the game waits in the background
};

class RateHelper {  // when to ask for a rating
public:
    MaybeText RatedVersion;              // "1": the player has answered for good
    int32_t CurrentEventCount = 0;
};

class MirkBundleData {  // versions of the packaged bundles, by their id
public:
    Dictionary<int32_t, int32_t> OfflineBundleVersion;
    int32_t CurrentGameVersion = 0;
    int32_t CurrentBundleVersion = 0;
};

class WebSocketEntry {  // a server's address
public:
    bool IsValid() const { return URL && Port && !URL->empty() && !Port->empty(); }

    MaybeText URL;
    MaybeText Port;
};

}  // namespace Mirk
