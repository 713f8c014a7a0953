// References whose picture somebody else finds: who, says a second GUID. Whoever can resolve some registers here.
//
//   GUIDResolvers::Add("a source", std::make_shared<MyResolver>());
//   MirkSpriteRef{{.GUID = "a picture"}, "a source"}.Sprite();      // null: nobody knows it
#pragma once
#include <map>
#include <memory>
#include "engine/render/texture.h"
#include "foundation/mirk.h"
#include "persistence/records/editorfilereference.h"

namespace Mirk {

class IGUIDResolver {
public:
    virtual ~IGUIDResolver() = default;
    virtual Asset<Texture> ResolveSpriteGUID(const EditorFileReference& reference) const = 0;
};
class DummyResolver final : public IGUIDResolver {  // stands in for one that isn't there
public:
    Asset<Texture> ResolveSpriteGUID(const EditorFileReference&) const override { return nullptr; }
};

class GUIDResolvers {
public:
    static void Add(const std::string& guid, std::shared_ptr<IGUIDResolver> resolver) { resolvers_[guid] = std::move(resolver); }
    static const IGUIDResolver& Get(const std::string& guid) {
        static const DummyResolver nobody;
        auto found = resolvers_.find(guid);
        return found == resolvers_.end() ? static_cast<const IGUIDResolver&>(nobody) : *found->second;
    }

private:
    static inline std::map<std::string, std::shared_ptr<IGUIDResolver>> resolvers_;
};

class MirkBaseRef : public EditorFileReference {
public:
    std::string ResolverGUID;
    bool IsEmpty() const { return !GUID || GUID->empty(); }
};
class MirkSpriteRef final : public MirkBaseRef {
public:
    Asset<Texture> Sprite() const { return GUIDResolvers::Get(ResolverGUID).ResolveSpriteGUID(*this); }
    bool IsEmpty() const { return !Sprite(); }
};

}  // namespace Mirk
