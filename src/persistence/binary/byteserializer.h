// The tagged binary format as one of the forms of storage. It knows the types that are listed in storedtypes.h.
#pragma once
#include "app/singletons/singleton.h"
#include "persistence/storage/serializer.h"

namespace Mirk {

class ByteSerializer final : public BasicSingleton<ByteSerializer>, public ISerializer {
public:
    static constexpr uint8_t Version = 3;
    static int GetKey(const Type& type);  // its place in the list; -1: not stored

    uint8_t VersionNumber() const override { return Version; }
    bool IsSerializable(const Type& type) const override { return GetKey(type) >= 0; }
    Bytes SerializeObject(const Type& type, const void* object) const override;
    void DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const override;
    bool TryLoad(const Type& type, void* into, std::span<const uint8_t> bytes) const override;
};

}  // namespace Mirk
