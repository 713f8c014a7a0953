#include "pictures/raster.h"
#include <png.h>
#include <algorithm>
#include <cmath>
#include <stdexcept>
#include "common/light.h"
#include "pictures/carving.h"

namespace tools {
namespace {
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
        std::fill(depth.begin(), depth.end(), -1e9f);
        std::fill(color.begin(), color.end(), engine::Color());
    }

    // Points in samples, z towards the viewer.
    void triangle(vec3 a, vec3 b, vec3 c, engine::Color paint) {
        float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
        if (std::fabs(area) < 1e-6f) return;
        int left = std::max(0, int(std::min({a.x, b.x, c.x}))), right = std::min(width - 1, int(std::max({a.x, b.x, c.x})) + 1);
        int first = std::max(top, int(std::min({a.y, b.y, c.y}))), last = std::min(top + rows * fine - 1, int(std::max({a.y, b.y, c.y})) + 1);
        for (int y = first; y <= last; ++y)
            for (int x = left; x <= right; ++x) {
                vec2 p(float(x) + 0.5f, float(y) + 0.5f);
                float u = ((b.x - p.x) * (c.y - p.y) - (c.x - p.x) * (b.y - p.y)) / area;
                float v = ((c.x - p.x) * (a.y - p.y) - (a.x - p.x) * (c.y - p.y)) / area;
                if (u < -1e-4f || v < -1e-4f || u + v > 1.0001f) continue;
                size_t i = size_t(y - top) * size_t(width) + size_t(x);
                float z = a.z * u + b.z * v + c.z * (1 - u - v);
                if (z <= depth[i]) continue;
                depth[i] = z;
                color[i] = paint;
            }
    }

    engine::Color32 pixel(int x, int row) const {
        engine::Color sum;
        for (int j = 0; j < fine; ++j)
            for (int i = 0; i < fine; ++i) {
                auto& c = color[size_t(row * fine + j) * size_t(width) + size_t(x * fine + i)];
                sum = {sum.r + c.r * c.a, sum.g + c.g * c.a, sum.b + c.b * c.a, sum.a + c.a};
            }
        float seen = std::max(sum.a, 1e-6f);
        return engine::toBytes({sum.r / seen, sum.g / seen, sum.b / seen, sum.a / (fine * fine)});
    }
};

struct Triangle {
    vec3 a, b, c;
    engine::Color paint;
};

vec3 normalOf(const std::vector<vec3>& points) {
    vec3 normal(0);
    for (size_t i = 1; i + 1 < points.size(); ++i) normal += glm::cross(points[i] - points[0], points[i + 1] - points[0]);
    float length = glm::length(normal);
    return length > 1e-9f ? normal / length : vec3(0);
}

// What the camera sees of the faces, in samples of the picture.
std::vector<Triangle> project(const Carving& carving) {
    const Measures& m = carving.measures;
    float scale = m.pixels * fine, down = carving.pitch * engine::radians, c = std::cos(down), s = std::sin(down);
    vec3 eye(0, s, c);
    auto place = [&](vec3 p) {
        vec2 flat(p.x * carving.unit, -(p.y * c - p.z * s) * carving.unit);
        return vec3((flat + carving.middle + vec2(m.width, m.height) * 0.5f) * scale, glm::dot(p, eye));
    };
    std::vector<Triangle> seen;
    for (auto& face : carving.block.faces()) {
        vec3 normal = normalOf(face.points);
        if (glm::dot(normal, eye) <= 1e-6f) continue;
        engine::Color paint = face.paint.glows ? face.paint.color : lit(face.paint.color, stepFor(normal));
        paint = {engine::clamp01(paint.r), engine::clamp01(paint.g), engine::clamp01(paint.b), paint.a};
        for (size_t i = 1; i + 1 < face.points.size(); ++i)
            seen.push_back({place(face.points[0]), place(face.points[i]), place(face.points[i + 1]), paint});
    }
    return seen;
}
}  // namespace

Image draw(const Carving& carving) {
    const Measures& m = carving.measures;
    Image image{int(std::lround(m.width * m.pixels)), int(std::lround(m.height * m.pixels)), {}};
    auto triangles = project(carving);
    Band band(image.width);
    for (int top = 0; top < image.height; top += Band::rows) {
        band.begin(top);
        for (auto& t : triangles) band.triangle(t.a, t.b, t.c, t.paint);
        for (int row = 0; row < Band::rows && top + row < image.height; ++row)
            for (int x = 0; x < image.width; ++x) {
                auto c = band.pixel(x, row);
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
    if (!png_image_write_to_file(&png, file.c_str(), 0, image.rgba.data(), 0, nullptr)) throw std::runtime_error(file + ": " + png.message);
}

}  // namespace tools
