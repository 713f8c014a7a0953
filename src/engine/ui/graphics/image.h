// Image: a picture, or without one a plain rectangle in its colour. A picture that has a border keeps it when it is
// stretched, unless its type says otherwise.
//
//   <Image picture="kit/frame"/>
//   <Image picture="kit/bar-gold" type="filled" fillSliced="true" fillAmount="0.4"/>
#pragma once
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/graphics/imageshape.h"
#include "engine/ui/layout/layout.h"

namespace engine {

class Image : public Graphic, public virtual LayoutInput {
public:
    Image() = default;
    const Asset<Texture>& picture() const { return picture_; }
    void setPicture(Asset<Texture> picture);
    void setStandIn(Asset<Texture> picture);      // shown in its place, as long as there is one
    const ImageShape& shape() const { return shape_; }
    void setType(ImageType type) { set(shape_.type, type); }
    void setPreserveAspect(bool on) { set(shape_.preserveAspect, on); }
    void setFillCenter(bool on) { set(shape_.fillCenter, on); }
    void setFillMethod(FillMethod method);        // begins at its first origin again
    void setFillAmount(float amount) { set(shape_.fillAmount, clamp01(amount)); }
    void setFillClockwise(bool on) { set(shape_.fillClockwise, on); }
    void setFillOrigin(int origin) { set(shape_.fillOrigin, int32_t(origin)); }
    void setNativeSize();                         // that in which the picture was made

    Asset<Texture> mainTexture() const override { return standIn_ ? standIn_ : picture_; }
    LayoutSize wanted(int axis) const override;

    void onFieldsSet() override;
    static void describe(Types&);

protected:
    explicit Image(ImageType type) { shape_.type = type; }
    void populate(UiMesh& mesh) override;
    virtual PictureShape pictureShape() const;    // its measures, and where it lies in its texture

private:
    template <class T>
    void set(T& field, T value) {
        if (std::exchange(field, value) != value) setVerticesDirty();
    }

    Asset<Texture> picture_, standIn_;
    ImageShape shape_{.type = ImageType::Sliced};
};

// RawImage: any texture, or a part of it, over the whole rectangle.
class RawImage : public Graphic {
public:
    const Asset<Texture>& texture() const { return texture_; }
    void setTexture(Asset<Texture> texture);
    Rect uv() const { return uv_; }
    void setUv(Rect uv);

    Asset<Texture> mainTexture() const override { return texture_; }
    static void describe(Types&);

protected:
    void populate(UiMesh& mesh) override;

private:
    Asset<Texture> texture_;
    Rect uv_{0, 0, 1, 1};
};

}  // namespace engine
