/*
 * Checks materials, shaders and packed meshes mostly through their data and error texts instead of
 * drawn pixels. Materials are shared between renderers until one asks for its own, and can be read
 * from files in a temporary resource folder. Shader sources are parsed and then built with the
 * real OpenGL, so mistakes of both stages turn up as exceptions. The mesh test writes faces as
 * text before and after packing, so that vertices may be merged but no face may change.
 */
#include <filesystem>
#include <fstream>
#include "engine/render/graphics.h"
#include "engine/render/meshrenderer.h"

namespace engine {

TEST_F(Graphics, MaterialsAreSharedUntilOneIsMadeOwn) {
    auto& a = world().create().add<MeshRenderer>();
    auto& b = world().create().add<MeshRenderer>();
    auto shared = Material::make("world");
    a.setSharedMaterial(shared);
    b.setSharedMaterial(shared);
    // Set before a gets its own material, so that the copy has to carry the tint along.
    shared->set("_TintColor", Color{1, 0, 0, 1});
    // The first call to material() gives a its own copy; later calls return the same one. So b,
    // which still uses the shared one, keeps _Level at 1.
    a.material().set("_Level", -1.f);
    EXPECT_EQ(a.material().color(), (Color{1, 0, 0, 1}));
    EXPECT_EQ(b.sharedMaterial()->number("_Level"), 1);
    EXPECT_EQ(&a.material(), a.sharedMaterial().get());
    // Frozen and unfrozen figures of one mesh are still drawn together.
    EXPECT_EQ(a.material().batch(), shared->batch());
    EXPECT_NE(Material::make("flat")->batch(), shared->batch());
}

TEST_F(Graphics, MaterialsAreReadFromText) {
    std::string place = std::filesystem::temp_directory_path() / "wexholt-materials-XXXXXX";
    // mkdtemp writes the real name over the six X in place, which is why it gets the string's own
    // buffer.
    const std::filesystem::path folder = mkdtemp(place.data());
    std::filesystem::create_directories(folder / "materials");
    // The target is made absolute because a relative link would be looked up from the temporary
    // folder. The tests must therefore run where assets/shaders can be found.
    std::filesystem::create_directory_symlink(std::filesystem::absolute("assets/shaders"), folder / "shaders");
    auto write = [&](const char* name, const char* text) { std::ofstream(folder / "materials" / (std::string(name) + ".xml")) << text; };
    write("good", R"(<material shader="sprite" _TintColor="#ff000080" _Fog="0.5" _MainTexOffset="0 0.5"/>)");
    write("bad", "<material shader=\"sprite\"\n  _Fogg=\"1\"/>");
    Resources::setFolder(folder);
    auto good = Resources::load<Material>("good");
    EXPECT_EQ(good->name(), "good");
    EXPECT_EQ(toBytes(good->color()), (Color32{255, 0, 0, 128}));
    EXPECT_EQ(good->number("_Fog"), .5f);
    EXPECT_EQ(good->offset(), vec2(0, .5f));
    std::string message;
    try {
        Resources::load<Material>("bad");
    } catch (const std::exception& e) {
        message = e.what();
    }
    EXPECT_NE(message.find("bad.xml:2"), std::string::npos) << message;
    // A missing file gives an empty asset, while a faulty one throws.
    EXPECT_FALSE(Resources::load<Material>("nowhere"));
    // Removes the link to the shaders but not what it points to.
    std::filesystem::remove_all(folder);
}

TEST_F(Graphics, ShadersAndTheirMistakes) {
    // Returns the error text, or an empty string when the source both parses and builds. program()
    // is needed as well, since a mistake in the GLSL itself shows up there.
    auto message = [](const char* source) -> std::string {
        try {
            Shader::parse(source, "test")->program();
        } catch (const std::exception& e) {
            return e.what();
        }
        return "";
    };
    EXPECT_EQ(message("#pragma vertex screen\nvoid main() { pixel = vec4(uv, 0, 1); }"), "");
    EXPECT_NE(message("\n#pragma blend sometimes").find("test.glsl:2: there is no \"sometimes\""), std::string::npos);
    EXPECT_NE(message("#include \"nowhere\"").find("test.glsl:1: no shader to include"), std::string::npos);
    EXPECT_NE(message("#pragma vertex screen\nvoid main() { pixel = nonsense; }").find("nonsense"), std::string::npos);
    EXPECT_EQ(Shader::find("nowhere"), Asset<Shader>());
}

TEST_F(Graphics, PackedMeshesKeepTheirFaces) {
    // Two pyramids of different colours that touch: every face must keep colour, normal and corners.
    MeshData data;
    // Two sides of four faces with three corners each make 24 vertices. Red, k * 50, and green, 99
    // or 101, together are different for each face, so a mixed-up colour can't go unnoticed.
    for (int side : {-1, 1})
        for (int k = 0; k < 4; ++k) {
            float a = float(k) * 90 * radians, b = float(k + 1) * 90 * radians;
            data.outward({std::cos(a), 0, std::sin(a)}, {std::cos(b), 0, std::sin(b)}, {0, float(side), 0}, {0, 0, 0},
                         {uint8_t(k * 50), uint8_t(100 + side), 0, 255});
        }
    auto faces = [](const MeshData& d) {
        std::vector<std::string> all;
        for (size_t t = 0; t < d.indices.size(); t += 3) {
            // Colour and normal are taken from the last corner of a triangle alone, so packing may
            // share the other two between faces that look different.
            const MeshVertex& last = d.vertices[d.indices[t + 2]];
            std::string face = std::to_string(last.color.r) + ' ' + std::to_string(last.color.g);
            for (int n : last.normal) face += ' ' + std::to_string(n);
            std::vector<std::string> corners;
            for (int k = 0; k < 3; ++k) {
                vec3 p = glm::round(d.vertices[d.indices[t + k]].position * 100.f);
                corners.push_back(" | " + std::to_string(int(p.x)) + ' ' + std::to_string(int(p.y)) + ' ' + std::to_string(int(p.z)));
            }
            // Packing may begin a triangle at another corner. Turning the smallest to the front
            // evens that out yet keeps the winding, which sorting the corners would lose.
            std::rotate(corners.begin(), std::min_element(corners.begin(), corners.end()), corners.end());
            for (auto& c : corners) face += c;
            all.push_back(face);
        }
        std::sort(all.begin(), all.end());
        return all;
    };
    auto before = faces(data);
    data.pack();
    EXPECT_EQ(faces(data), before);
    // Eight faces of different colours need eight different last corners, so 8 is the least
    // possible.
    EXPECT_LE(data.vertices.size(), 10u);  // of 24
}

}  // namespace engine
