#include "engine/ui/graphics/image.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"

namespace engine {

void Image::setPicture(Asset<Texture> picture) {
    if (picture_ == picture) return;
    picture_ = std::move(picture);
    setAllDirty();
}
void Image::setStandIn(Asset<Texture> picture) {
    if (standIn_ == picture) return;
    standIn_ = std::move(picture);
    setVerticesDirty();
    setMaterialDirty();
}
void Image::setFillMethod(FillMethod method) {
    if (shape_.fillMethod == method) return;
    shape_.fillMethod = method;
    shape_.fillOrigin = 0;
    setVerticesDirty();
}
float Image::pixelsPerUnit() const {
    Canvas* sheet = canvas();
    return pixelsPerUnit_ / (sheet ? sheet->pixelsPerUnit() : 100);
}
void Image::setNativeSize() {
    if (!picture_) return;
    auto& rect = rectTransform();
    rect.setAnchor(rect.anchorMin());
    rect.setSizeDelta(picture_->size() / pixelsPerUnit());
}

PictureShape Image::pictureShape() const {
    PictureShape p;
    if (auto picture = mainTexture()) p.size = picture->size();
    p.border = border_;
    p.pixelsPerUnit = pixelsPerUnit();
    return p;
}
void Image::populate(UiMesh& mesh) { addImage(mesh, pictureShape(), shape_, rect(), pivot(), toBytes(color_)); }

LayoutSize Image::wanted(int axis) const {
    PictureShape p = pictureShape();
    bool stretches = shape_.type == ImageType::Sliced || shape_.type == ImageType::Tiled;
    return {0, (stretches ? p.border[axis] + p.border[axis + 2] : p.size[axis]) / p.pixelsPerUnit, -1};
}

void Image::onFieldsSet() {
    int origins = shape_.fillMethod <= FillMethod::Vertical ? 2 : 4;
    if (shape_.fillOrigin < 0 || shape_.fillOrigin >= origins) shape_.fillOrigin = 0;
    shape_.fillAmount = clamp01(shape_.fillAmount);
    if (!(pixelsPerUnit_ > 0)) pixelsPerUnit_ = 100;
}

void Image::describe(Types& types) {
    types.enumeration<ImageType>("ImageType", {{"simple", ImageType::Simple}, {"sliced", ImageType::Sliced}, {"tiled", ImageType::Tiled}, {"filled", ImageType::Filled}});
    types.enumeration<FillMethod>("FillMethod", {{"horizontal", FillMethod::Horizontal}, {"vertical", FillMethod::Vertical}, {"radial90", FillMethod::Radial90},
                                                 {"radial180", FillMethod::Radial180}, {"radial360", FillMethod::Radial360}});
    auto d = types.add<Image, Graphic, LayoutInput>("Image");
    d.field("picture", &Image::picture_);
    d.field("border", &Image::border_);
    d.field("pixelsPerUnit", &Image::pixelsPerUnit_);
    d.field("type", &Image::shape_, &ImageShape::type);
    d.field("preserveAspect", &Image::shape_, &ImageShape::preserveAspect);
    d.field("fillCenter", &Image::shape_, &ImageShape::fillCenter);
    d.field("fillMethod", &Image::shape_, &ImageShape::fillMethod);
    d.field("fillAmount", &Image::shape_, &ImageShape::fillAmount);
    d.field("fillClockwise", &Image::shape_, &ImageShape::fillClockwise);
    d.field("fillOrigin", &Image::shape_, &ImageShape::fillOrigin);
    d.field("fillSliced", &Image::shape_, &ImageShape::fillSliced);
}

void RawImage::setTexture(Asset<Texture> texture) {
    if (texture_ == texture) return;
    texture_ = std::move(texture);
    setMaterialDirty();
}
void RawImage::setUv(Rect uv) {
    uv_ = uv;
    setVerticesDirty();
}
void RawImage::populate(UiMesh& mesh) {
    Rect r = rect();
    mesh.quad({r.x, r.y}, {r.x + r.width, r.y + r.height}, toBytes(color_), {uv_.x, uv_.y}, {uv_.x + uv_.width, uv_.y + uv_.height});
}
void RawImage::describe(Types& types) {
    auto d = types.add<RawImage, Graphic>("RawImage");
    d.field("texture", &RawImage::texture_);
    d.field("uv", &RawImage::uv_);
}

}  // namespace engine
