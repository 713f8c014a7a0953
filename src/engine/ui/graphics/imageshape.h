// The ways in which a picture fills a rectangle: as it is, with unstretched borders, repeated, or in part.
#pragma once
#include "engine/ui/graphics/uimesh.h"

namespace engine {

enum class ImageType : int32_t { Simple, Sliced, Tiled, Filled };
enum class FillMethod : int32_t { Horizontal, Vertical, Radial90, Radial180, Radial360 };

struct PictureShape {            // four numbers: left, bottom, right, top
    vec2 size{0};                // in pixels
    vec4 border{0};              // what a sliced picture doesn't stretch
    vec4 padding{0};             // transparent margins that the texture leaves out
    Rect uv{0, 0, 1, 1};         // where the rest lies in the texture
    float pixelsPerUnit = 1;
};

struct ImageShape {
    ImageType type = ImageType::Simple;
    bool preserveAspect = false; // simple and filled ones
    bool fillCenter = true;      // sliced ones
    FillMethod fillMethod = FillMethod::Radial360;
    float fillAmount = 1;
    bool fillClockwise = true;
    int32_t fillOrigin = 0;      // the edge or corner where it begins
    bool fillSliced = false;     // a filled one is drawn sliced and ends at a level line from the left, or the right (1)
};

void addImage(UiMesh& mesh, const PictureShape& picture, const ImageShape& shape, const Rect& place, vec2 pivot, Color32 color);
// Left, bottom, right and top of the drawn picture.
vec4 drawnPlace(const PictureShape& picture, bool preserveAspect, Rect place, vec2 pivot);

}  // namespace engine
