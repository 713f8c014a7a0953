/*
 * Draws the mesh of a carving in software and writes the image as a PNG. Faces are first projected
 * into samples, finer than pixels, and given one lit colour each. The picture is then filled band
 * by band from top to bottom: each band is cleared, gets all triangles, which are clipped to it,
 * and is averaged into pixels that are appended to the image. A depth for each sample decides
 * which face is seen.
 */
#include "pictures/raster.h"
#include <png.h>
#include <algorithm>
#include <cmath>
#include <stdexcept>
#include "engine/render/sunlight.h"
#include "pictures/carving.h"

namespace tools {
namespace {
using engine::vec2;
using engine::vec3;
const vec3 toSun = glm::normalize(vec3(0.62f, 0.62f, -0.48f));
constexpr int fine = 6;  // samples across a pixel, for smooth edges

// A few rows of the picture at a time: large pictures would need a lot of memory.
struct Band {
    static constexpr int rows = 32;
    int width, top = 0;  // in samples
    std::vector<float> depth;
    std::vector<engine::Color> color;

    explicit Band(int pixels) : width(pixels * fine), depth(size_t(width) * rows * fine), color(depth.size()) {}
    void begin(int row) {
        top = row * fine;
        // Farther away than any face, so the first one to cover a sample wins.
        std::fill(depth.begin(), depth.end(), -1e9f);
        std::fill(color.begin(), color.end(), engine::Color());
    }

    // Points in samples, z towards the viewer.
    void triangle(vec3 a, vec3 b, vec3 c, engine::Color paint) {
        // Twice the area, with a sign that depends on the direction of the corners. u and v are
        // divided by it, so both directions work.
        float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
        if (std::fabs(area) < 1e-6f) return;
        int left = std::max(0, int(std::min({a.x, b.x, c.x}))), right = std::min(width - 1, int(std::max({a.x, b.x, c.x})) + 1);
        // Limits the rows to this band; a triangle that lies outside it leaves first above last
        // and draws nothing.
        int first = std::max(top, int(std::min({a.y, b.y, c.y}))), last = std::min(top + rows * fine - 1, int(std::max({a.y, b.y, c.y})) + 1);
        for (int y = first; y <= last; ++y)
            for (int x = left; x <= right; ++x) {
                vec2 p(float(x) + 0.5f, float(y) + 0.5f);
                float u = ((b.x - p.x) * (c.y - p.y) - (c.x - p.x) * (b.y - p.y)) / area;
                float v = ((c.x - p.x) * (a.y - p.y) - (a.x - p.x) * (c.y - p.y)) / area;
                // The small tolerance keeps cracks from opening between triangles that share an
                // edge.
                if (u < -1e-4f || v < -1e-4f || u + v > 1.0001f) continue;
                size_t i = size_t(y - top) * size_t(width) + size_t(x);
                float z = a.z * u + b.z * v + c.z * (1 - u - v);
                // At equal depth the earlier triangle stays.
                if (z <= depth[i]) continue;
                depth[i] = z;
                // Replaces the colour without blending: a face with little alpha still hides what
                // lies behind it.
                color[i] = paint;
            }
    }

    engine::Color32 pixel(int x, int row) const {
        engine::Color sum;
        for (int j = 0; j < fine; ++j)
            for (int i = 0; i < fine; ++i) {
                auto& c = color[size_t(row * fine + j) * size_t(width) + size_t(x * fine + i)];
                // Colours are weighted by alpha, so empty samples don't darken an edge: 18 of 36
                // samples with red 1 and alpha 1, the rest with alpha 0, give red 1 and alpha 0.5.
                sum = {sum.r + c.r * c.a, sum.g + c.g * c.a, sum.b + c.b * c.a, sum.a + c.a};
            }
        // Avoids a division by zero where nothing was drawn.
        float seen = std::max(sum.a, 1e-6f);
        return engine::toBytes({sum.r / seen, sum.g / seen, sum.b / seen, sum.a / (fine * fine)});
    }
};

struct Triangle {
    vec3 a, b, c;
    engine::Color paint;
};

// What the camera sees of the faces, in samples of the picture.
std::vector<Triangle> project(const CarvedPicture& picture) {
    const Measures& m = picture.measures;
    float scale = m.pixels * fine, down = picture.pitch * engine::radians, c = std::cos(down), s = std::sin(down);
    // Points from the carving to the camera: along x at pitch 0, straight up at 90. A larger
    // product with it means nearer to the viewer.
    vec3 eye(c, s, 0);
    auto place = [&](vec3 p) {
        vec2 flat(p.z * picture.unit, (p.x * s - p.y * c) * picture.unit);
        // With a canvas of 96 by 96, middle 0 2 and 2 pixels a unit, the origin lands at (48, 50)
        // * 12 = (576, 600) samples.
        return vec3((flat + picture.middle + vec2(m.width, m.height) * 0.5f) * scale, glm::dot(p, eye));
    };
    std::vector<Triangle> seen;
    auto& mesh = picture.mesh;
    for (size_t i = 0; i < mesh.indices.size(); i += 3) {
        auto corner = [&](size_t k) { return mesh.vertices[mesh.indices[i + k]]; };
        vec3 p = corner(0).position, q = corner(1).position, r = corner(2).position, normal = glm::cross(q - p, r - p);
        // Leaves out faces that are turned away or seen edge-on.
        if (glm::dot(normal, eye) <= 0) continue;
        normal = glm::normalize(normal);
        // The third corner gives the colour of the whole face.
        engine::Color paint = toFloats(corner(2).color);
        if (!corner(2).plain) paint = litBySun(paint, normal, toSun);
        // Limited before the samples are averaged, or a very bright face would outweigh its
        // neighbours in the pixels of an edge.
        paint = {engine::clamp01(paint.r), engine::clamp01(paint.g), engine::clamp01(paint.b), paint.a};
        seen.push_back({place(p), place(q), place(r), paint});
    }
    return seen;
}
}  // namespace

Image draw(const CarvedPicture& picture) {
    const Measures& m = picture.measures;
    Image image{int(std::lround(m.width * m.pixels)), int(std::lround(m.height * m.pixels)), {}};
    auto triangles = project(picture);
    Band band(image.width);
    for (int top = 0; top < image.height; top += Band::rows) {
        band.begin(top);
        for (auto& t : triangles) band.triangle(t.a, t.b, t.c, t.paint);
        // The last band may reach below the image, so rows stop at its height.
        for (int row = 0; row < Band::rows && top + row < image.height; ++row)
            for (int x = 0; x < image.width; ++x) {
                auto c = band.pixel(x, row);
                // Pixels are only appended, which is why bands and rows must run from top to
                // bottom.
                image.rgba.insert(image.rgba.end(), {c.r, c.g, c.b, c.a});
            }
    }
    return image;
}

void writePng(const std::string& file, const Image& image) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = png_uint_32(image.width);
    png.height = png_uint_32(image.height);
    png.format = PNG_FORMAT_RGBA;
    // The row stride of 0 tells libpng that the rows follow each other without gaps.
    if (!png_image_write_to_file(&png, file.c_str(), 0, image.rgba.data(), 0, nullptr)) throw std::runtime_error(file + ": " + png.message);
}

}  // namespace tools
