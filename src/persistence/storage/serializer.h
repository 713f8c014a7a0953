// The three forms in which objects are kept. A file doesn't say its form: it follows from the type.
#pragma once
#include <span>
#include <vector>
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

using Bytes = std::vector<uint8_t>;

class ISerializer {
public:
    virtual uint8_t VersionNumber() const = 0;  // travels beside bytes that leave the device
    virtual bool IsSerializable(const Type& type) const = 0;

    // The whole of a file. Both throw: for a type that this form doesn't know, and where the bytes make no sense.
    virtual Bytes SerializeObject(const Type& type, const void* object) const = 0;
    virtual void DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const = 0;

    // Bytes from elsewhere, of which nobody is sure what they are; false: not an object in this form.
    virtual bool TryLoad(const Type&, void*, std::span<const uint8_t>) const { return false; }

protected:
    ~ISerializer() = default;
};

// Marks a class that is kept as engine JSON: types.add<Offer, void, IEngineJsonSerializable>("Offer").
class IEngineJsonSerializable {};

}  // namespace Mirk
