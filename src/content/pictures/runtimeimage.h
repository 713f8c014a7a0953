// RuntimeImage: an image whose picture the game chooses while it runs, by its reference. Fixed parts of a template stay plain
// images.
//
//   <RuntimeImage textureObj="icons/arrow"/>
#pragma once
#include "engine/ui/graphics/image.h"
#include "foundation/mirk.h"
#include "persistence/records/bundle.h"

namespace Mirk {

class RuntimeImage : public Image {
public:
    const MirkBundleObject& textureObj() const { return textureObj_; }
    void SetTextureObj(const MirkBundleObject& picture);  // an empty reference shows nothing

    void onFieldsSet() override;
    static void describe(Types&);

private:
    void load();
    MirkBundleObject textureObj_;
};

// Turns the image on its object between two pictures.
class RuntimeImageSwitcher final : public Component {
public:
    MirkBundleObject OffSprite, OnSprite;
    bool IsOn() const { return isOn_; }
    void SetIsOn(bool on);
    static void describe(Types&);

private:
    bool isOn_ = false;
};

}  // namespace Mirk
