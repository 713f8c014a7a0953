// RuntimeSpriteRenderer: a picture that stands in the world and that the game chooses by its reference. It is drawn out of the
// atlas, so neighbours are drawn in one go.
//
//   <RuntimeSpriteRenderer textureObj="icons/arrow" sortingOrder="2"/>
#pragma once
#include "content/pictures/runtimeatlas.h"
#include "engine/render/spriterenderer.h"
#include "persistence/records/bundle.h"

namespace Mirk {

class RuntimeSpriteRenderer final : public SpriteRenderer {
public:
    const MirkBundleObject& textureObj() const { return textureObj_; }
    void SetTextureObj(const MirkBundleObject& picture);  // an empty reference shows nothing

    void onFieldsSet() override { load(); }
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    Source source() const override;

private:
    void load();
    MirkBundleObject textureObj_;
    std::shared_ptr<AtlasPicture> place_;
};

}  // namespace Mirk
