// What a server may send, frame by frame; and a player's profile of which some bytes are wrong: it is refused, or the game can use it.
#include <cstdlib>
#include "engine/core/values.h"
#include "persistence/binary/codec.h"
#include "persistence/cloud/wsmessage.h"
#include "persistence/profile/profilerules.h"
#include "persistence/profile/upgrade.h"
#include "persistence/records/types.h"
#include "persistence/records/wexadata.h"

using namespace Mirk;

static void read(std::span<const uint8_t> bytes) {
    WexaData profile;
    try {
        Codec::Read(*typeSlot<WexaData>, &profile, bytes);
        // A profile from a newer version or with parts missing counts as refused; only what passes
        // is upgraded and used.
        if (profile.Version > WexaData::VERSION_NUMBER || !profile.IsWhole()) return;
        Upgrade(profile);
        RestoreShapes(profile);
        const auto map = profile.MaxSettingForDifficulty(LevelDifficulty::Normal);  // as the player is asked about it
        // A few bytes must not claim a huge map: more levels than bytes read means that a count
        // was believed without its data.
        if (profile.Map(map).GetLevelsForDifficulty(LevelDifficulty::Normal).size() > bytes.size()) abort();
    } catch (const std::exception&) {}
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const std::vector<uint8_t> sound = [] {
        Types types;
        describeValues(types);
        describeRecords(types);
        profileRules = {.StartArrows = 40, .TrapKinds = 6, .ChestRewards = 4, .Leagues = 3};
        WexaData profile;
        Upgrade(profile);
        RestoreShapes(profile);
        // Every map gets a level that was played, so that the changed bytes can fall into
        // histories as well.
        for (auto& map : profile.MapSettings) {
            auto play = std::make_shared<CompletedLevelHistory>();
            play->StarCount = 3;
            map->StartLevel(play);
        }
        return Codec::Write(*typeSlot<WexaData>, &profile);
    }();

    WSMessage message({}, Cloud::Method::CheckIfGCIDExists, {"id"});
    for (size_t at = 0; at < size;) {
        // One byte gives the length, cut to what is left; at is below size here, so the
        // subtraction can't wrap.
        const size_t length = std::min<size_t>(data[at], size - at - 1);
        const auto state = message.OnMessage(std::string(reinterpret_cast<const char*>(data) + at + 1, length));
        at += length + 1;
        if (state == WSMessage::State::Finished && message.Reply.code == Cloud::Reply::Multipart && message.Reply.args.empty()) abort();
        if (state != WSMessage::State::Waiting) break;
    }

    std::vector<uint8_t> changed = sound;
    // Three bytes make one change: two for the position, high byte first, and one for the new
    // value. 1, 2, 9 puts 9 at 258, or at the remainder if the profile is shorter.
    for (size_t i = 0; i + 2 < size; i += 3) changed[(data[i] << 8 | data[i + 1]) % changed.size()] = data[i + 2];
    read(changed);
    return 0;
}
