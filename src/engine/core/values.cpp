/*
 * Enters the plain math types into the type table, each with its stored name and its numbered
 * fields. The numbers start at 1 in each type and rise without gaps.
 */
#include "engine/core/values.h"
#include "engine/core/math.h"

namespace engine {

// The numbers are those of the stored format.
void describeValues(Types& types) {
    { auto d = types.add<vec2>("Vector2"); STORED(d, 1, x); STORED(d, 2, y); }
    { auto d = types.add<vec3>("Vector3"); STORED(d, 1, x); STORED(d, 2, y); STORED(d, 3, z); }
    { auto d = types.add<vec4>("Vector4"); STORED(d, 1, x); STORED(d, 2, y); STORED(d, 3, z); STORED(d, 4, w); }
    { auto d = types.add<quat>("Quaternion"); STORED(d, 1, x); STORED(d, 2, y); STORED(d, 3, z); STORED(d, 4, w); }
    { auto d = types.add<Color>("Color"); STORED(d, 1, r); STORED(d, 2, g); STORED(d, 3, b); STORED(d, 4, a); }
    { auto d = types.add<Rect>("Rect"); STORED(d, 1, x); STORED(d, 2, y); STORED(d, 3, width); STORED(d, 4, height); }
    {
        auto d = types.add<mat4>("Matrix4x4");  // column by column
        static constexpr std::string_view names = "m00m10m20m30m01m11m21m31m02m12m22m32m03m13m23m33";
        // The names stand in the order of memory, three letters each, and a float takes four
        // bytes: i = 4 gives "m01" at offset 16 with number 5. This needs a mat4 of 16 floats
        // without gaps.
        for (int i = 0; i < 16; ++i) d.fieldAt<float>(names.substr(size_t(i) * 3, 3), i * 4, i + 1);
    }
    { auto d = types.add<Bounds>("Bounds"); STORED(d, 1, center); STORED(d, 2, extents); }
}

}  // namespace engine
