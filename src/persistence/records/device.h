// What belongs to the device and not to the player's progress.
#pragma once
#include "foundation/lists/dictionary.h"
#include "persistence/records/records.h"

namespace Mirk {

class DeviceData {
public:
    int32_t m_Language = 0;              // number of the system language
    MaybeText LastCheckedVersionNumber;  // "1.41"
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
