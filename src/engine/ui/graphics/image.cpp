/*
 * Supplies the meshes of two kinds of picture. Image combines the measures of its texture with its
 * own ImageShape and leaves the triangles to addImage(), while RawImage lays one quad over the
 * rectangle. Each setter marks only what depends on its value, so a new picture in Image also asks
 * for layout, since wanted() reads its size, and a new texture in RawImage touches the material
 * alone.
 */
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
    // Methods differ in how many origins they have, so an old origin might not exist in the new
    // one; 0 does in all.
    shape_.fillOrigin = 0;
    setVerticesDirty();
}
PictureShape Image::pictureShape() const {
    PictureShape p;
    if (auto picture = mainTexture()) {
        p.size = picture->units();
        p.border = picture->border();
    }
    // A canvas with 50 pixels per unit gives 100 / 50 = 2, and a picture 200 wide then takes 200 /
    // 2 = 100 on the canvas. Without a canvas the default of PictureShape stays.
    if (Canvas* sheet = canvas()) p.pixelsPerUnit = 100 / sheet->pixelsPerUnit();
    return p;
}
void Image::setNativeSize() {
    PictureShape p = pictureShape();
    auto& rect = rectTransform();
    rect.setAnchor(rect.anchorMin());
    rect.setSizeDelta(p.size / p.pixelsPerUnit);
}
void Image::populate(UiMesh& mesh) {
    if (color().a <= 0) return;  // it only catches pointers
    PictureShape picture = pictureShape();
    ImageShape shape = shape_;
    // Only the local copy changes type, so shape_ remains Sliced and a later picture with a border
    // is sliced again.
    if (shape.type == ImageType::Sliced && picture.border == vec4(0)) shape.type = ImageType::Simple;
    addImage(mesh, picture, shape, rect(), pivot(), toBytes(color_));
}

LayoutSize Image::wanted(int axis) const {
    PictureShape p = pictureShape();
    // A picture that stretches needs room only for its two borders along the axis, entries 0 and 2
    // or 1 and 3. Borders of 12 and 8 at 2 pixels per unit ask for 20 / 2 = 10.
    bool stretches = p.border != vec4(0) && (shape_.type == ImageType::Sliced || shape_.type == ImageType::Tiled);
    return {0, (stretches ? p.border[axis] + p.border[axis + 2] : p.size[axis]) / p.pixelsPerUnit, -1};
}

void Image::onFieldsSet() {
    // Fields set from outside bypass the setters, so their limits are applied here. Horizontal and
    // Vertical have origins 0 and 1, the others 0 to 3: an origin of 3 with Vertical becomes 0.
    // The comparison relies on those two coming first in the enumeration.
    int origins = shape_.fillMethod <= FillMethod::Vertical ? 2 : 4;
    if (shape_.fillOrigin < 0 || shape_.fillOrigin >= origins) shape_.fillOrigin = 0;
    shape_.fillAmount = clamp01(shape_.fillAmount);
}

void Image::describe(Types& types) {
    types.enumeration<ImageType>("ImageType", {{"simple", ImageType::Simple}, {"sliced", ImageType::Sliced}, {"tiled", ImageType::Tiled}, {"filled", ImageType::Filled}});
    types.enumeration<FillMethod>("FillMethod", {{"horizontal", FillMethod::Horizontal}, {"vertical", FillMethod::Vertical}, {"radial90", FillMethod::Radial90},
                                                 {"radial180", FillMethod::Radial180}, {"radial360", FillMethod::Radial360}});
    auto d = types.add<Image, Graphic, LayoutInput>("Image");
    d.field("picture", &Image::picture_);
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
    // The uv rectangle becomes two corners: {0.5, 0, 0.5, 1} runs from (0.5, 0) to (1, 1), which
    // is half of the texture.
    mesh.quad({r.x, r.y}, {r.x + r.width, r.y + r.height}, toBytes(color_), {uv_.x, uv_.y}, {uv_.x + uv_.width, uv_.y + uv_.height});
}
void RawImage::describe(Types& types) {
    auto d = types.add<RawImage, Graphic>("RawImage");
    d.field("texture", &RawImage::texture_);
    d.field("uv", &RawImage::uv_);
}

}  // namespace engine
