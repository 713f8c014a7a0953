// The two forms of storage that are JSON text. They write alike and differ in what they are for.
#pragma once
#include "app/singletons/singleton.h"
#include "persistence/storage/serializer.h"

namespace Mirk {

class JsonForm : public ISerializer {
public:
    Bytes SerializeObject(const Type& type, const void* object) const override;
    void DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const override;

protected:
    ~JsonForm() = default;
};

// Takes every type, so it serves those that no other form wants.
class JsonSerializer final : public BasicSingleton<JsonSerializer>, public JsonForm {
public:
    static constexpr uint8_t Version = 1;
    uint8_t VersionNumber() const override { return Version; }
    bool IsSerializable(const Type&) const override { return true; }
};

class EngineJsonSerializer final : public BasicSingleton<EngineJsonSerializer>, public JsonForm {
public:
    static constexpr uint8_t Version = 2;
    uint8_t VersionNumber() const override { return Version; }
    bool IsSerializable(const Type& type) const override;  // only those marked with IEngineJsonSerializable
};

}  // namespace Mirk
