/*
 * Reads and writes profiles as bytes for the exchange with the server, and stores those that lost
 * as files. Read and ProfileBytes use the same serializer, so what one makes the other can take.
 */
#include "persistence/cloud/servercopy.h"
#include <algorithm>
#include "engine/core/clock.h"
#include "foundation/files/filehelper.h"
#include "foundation/files/pathhelper.h"
#include "persistence/records/wexadata.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {
constexpr size_t keptBeside = 10;

const ISerializer& form() { return StorageManager::GetSerializerForType(*typeSlot<WexaData>); }
std::span<const uint8_t> bytesOf(std::string_view text) { return {reinterpret_cast<const uint8_t*>(text.data()), text.size()}; }
}  // namespace

ServerCopy ServerCopy::Read(std::string_view bytes, std::string_view userID) {
    auto profile = std::make_shared<WexaData>();
    try {
        form().DeserializeObject(*typeSlot<WexaData>, profile.get(), bytesOf(bytes));
    } catch (const std::exception&) {
        return {};
    }
    // The version is looked at before wholeness and owner, so that a newer game's profile is
    // reported as such and not as unreadable.
    if (profile->Version > WexaData::VERSION_NUMBER) return {Kind::OfNewerGame, nullptr};
    if (!profile->IsWhole() || profile->UserID != userID) return {};
    bool sound = guarded("the server's profile", [&] { profile->OnReBuild(); });
    return sound ? ServerCopy{Kind::Good, profile} : ServerCopy{};
}

std::string ProfileBytes(WexaData& profile, std::string userID) {
    // The id is exchanged only while the bytes are made, and put back on success and failure
    // alike. An empty result means failure.
    auto own = std::exchange(profile.UserID, std::move(userID));
    Bytes bytes;
    bool good = guarded("a copy of the profile", [&] { bytes = form().SerializeObject(*typeSlot<WexaData>, &profile); });
    profile.UserID = own;
    return good ? std::string(bytes.begin(), bytes.end()) : "";
}

bool KeepBeside(std::string_view what, std::string_view bytes) {
    const std::string start = "WexaData." + std::string(what) + "-";
    if (!FileHelper::TryWriteAllBytes(PathHelper::Documents() + start + formatDate(utcNow(), "yyyyMMddHHmmss"), bytesOf(bytes))) return false;
    auto kept = DirectoryHelper::GetFiles(PathHelper::Documents(), start + "*");
    // The names end in the time, year first, so sorting by name puts the oldest in front. Of 12
    // files the first two go.
    std::ranges::sort(kept);
    for (size_t i = 0; i + keptBeside < kept.size(); ++i) std::filesystem::remove(kept[i]);
    return true;
}

}  // namespace Mirk
