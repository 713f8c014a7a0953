#include "engine/render/shader.h"
#include <charconv>
#include <sstream>
#include <stdexcept>
#include <epoxy/gl.h>

namespace engine {
namespace {
// With maxInstanceValues at 4 the instance values take attributes 8 to 11, within the 16 that
// OpenGL ES 3.0 guarantees.
constexpr int firstInstancePlace = 8;  // vertex attributes 5 to 7 place the instance

// What every program finds declared. The block is filled once for each camera.
constexpr std::string_view prelude = R"(
layout(std140) uniform View {
    mat4 viewProjection;
    vec4 eye;
    vec4 rayCorner, rayAcross, rayUp;
    vec4 toSun, fog, fogSide, fogColors[2];
    vec4 lightPlaces[4], lightColors[4], lightCount, wind;
};
)";
// x, y and z are the rows of a 3 by 4 matrix, so each world coordinate is one dot product. Without
// skinning they come from the instance, and place1.w is the height of its origin. With SKINNED the
// same attributes carry other things: place0.x is the row in the bone texture, place1.y the foot
// and place1.w the height, which must not be 0. Bone 2 starts at texel 6.
constexpr std::string_view meshVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in uvec2 boneAndPlain;
layout(location = 4) in vec2 uv;
layout(location = 5) in vec4 place0;
layout(location = 6) in vec4 place1;
layout(location = 7) in vec4 place2;
#ifdef SKINNED
uniform highp sampler2D bones;  // one row for each figure, three texels for each bone
#endif
vec3 worldPosition, worldNormal;
float climbed;                  // how far up the figure: 0 at its foot, 1 at its top
void standInWorld() {
    vec4 x = place0, y = place1, z = place2;
    vec2 foot = vec2(place1.w, 2.5);
#ifdef SKINNED
    foot = place1.yw;
    ivec2 at = ivec2(int(boneAndPlain.x) * 3, int(place0.x));
    x = texelFetch(bones, at, 0);
    y = texelFetch(bones, at + ivec2(1, 0), 0);
    z = texelFetch(bones, at + ivec2(2, 0), 0);
#endif
    vec4 p = vec4(position, 1);
    worldPosition = vec3(dot(x, p), dot(y, p), dot(z, p));
    worldNormal = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
    climbed = (worldPosition.y - foot.x) / foot.y;
}
)";
constexpr std::string_view flatVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 2) in vec4 color;
layout(location = 4) in vec2 uv;
)";
// Needs no vertex buffer: the vertex number gives the column and the lower or upper edge, the
// instance number gives the row. With a grid of 48 by 27, vertex 5 of instance 3 is the corner (2,
// 4) / (48, 27).
constexpr std::string_view screenVertex = R"(
#define corner (vec2(gl_VertexID >> 1, gl_InstanceID + (gl_VertexID & 1)) / GRID)
)";
constexpr std::string_view plainScreenMain = R"(
out vec2 uv;
void main() {
    uv = corner;
    gl_Position = vec4(corner * 2. - 1., 0, 1);
}
)";

// The result of the read is ignored, because load() and parse() take an empty text to mean that
// there is no such shader.
std::string readPart(const std::string& path) {
    std::string source;
    Resources::read("shaders/" + path + ".glsl", source);
    return source;
}

// Reports the damage before it throws. As it never returns, compile() needs no return after it.
[[noreturn]] void refuse(const std::string& name, const char* why) {
    std::string what = "shader " + name + ": " + why;
    Resources::damaged(what);
    throw std::runtime_error(what);
}
// The shader is a bare number without an owner, so on failure it is deleted before refuse()
// throws. The driver's message is cut to the size of the buffer.
GLuint compile(GLenum stage, const std::string& source, const std::string& name) {
    GLuint shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (good) return shader;
    char why[2000] = "";
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    glDeleteShader(shader);
    refuse(name, why);
}
}  // namespace

// A file that is absent or empty gives null, while a mistake in its text throws from parse().
std::shared_ptr<Shader> Shader::load(const std::string& path) {
    std::string source = readPart(path);
    return source.empty() ? nullptr : parse(source, path);
}

std::shared_ptr<Shader> Shader::parse(const std::string& text, const std::string& name) {
    auto shader = std::make_shared<Shader>();
    shader->name_ = name;
    std::istringstream lines(text);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        auto fail = [&](const std::string& what) {
            throw std::runtime_error("shaders/" + name + ".glsl:" + std::to_string(number) + ": " + what);
        };
        // Returns the position of the word in the list, which the callers cast to an enum, so the
        // lists must keep the order of the enums: "add" is 2, Blend::Add. The last return is never
        // reached, since fail() throws.
        auto choose = [&](const std::string& word, std::initializer_list<std::string_view> words) {
            int i = 0;
            for (std::string_view w : words) {
                if (w == word) return i;
                ++i;
            }
            fail("there is no \"" + word + "\" here");
            return 0;
        };
        // Words that the line lacks stay empty. The stream then stands behind the value, where the
        // property branch reads on for the name and the numbers.
        std::istringstream words(line);
        std::string first, what, value;
        words >> first >> what >> value;
        if (first == "#include") {
            // Strips the quotes: "light" has 7 characters with them, and 5 are taken from the
            // second on. The test of the size also keeps the subtraction from wrapping below zero.
            std::string part = what.size() > 2 ? readPart(what.substr(1, what.size() - 2)) : "";
            if (part.empty()) fail("no shader to include: " + what);
            shader->source_ += part;
            line.clear();
        } else if (first == "#pragma") {
            if (what == "vertex") shader->vertices_ = VertexKind(choose(value, {"mesh", "flat", "screen"}));
            else if (what == "blend") shader->blend_ = Blend(choose(value, {"opaque", "premultiplied", "add", "multiply"}));
            else if (what == "cull") shader->culls_ = choose(value, {"off", "back"}) == 1;
            else if (what == "depth") shader->depth_ = DepthUse(choose(value, {"write", "read", "off"}));
            else if (what == "passes") {
                // from_chars leaves its target alone when it finds no number, so the 0 set here
                // makes such a line fail the range check.
                shader->passes_ = 0;
                std::from_chars(value.data(), value.data() + value.size(), shader->passes_);
                if (shader->passes_ < 1 || shader->passes_ > 16) fail("a shader has 1 to 16 passes");
            } else if (what == "grid") {
                // The number of columns has already been read into value, so the line is read
                // again from behind the word "grid". str() doesn't reset the stream's error flags,
                // hence clear().
                words.clear();
                words.str(line.substr(line.find("grid") + 4));
                if (!(words >> shader->columns_ >> shader->rows_) || shader->columns_ < 1 || shader->rows_ < 1) fail("a grid has columns and rows");
            } else if (what == "property" || what == "instance") {
                ShaderProperty p;
                p.kind = PropertyKind(choose(value, {"float", "vector", "color", "texture"}));
                p.instance = what == "instance";
                if (!(words >> p.name)) fail("the property has no name");
                p.id = PropertyName(p.name);
                std::string text;
                // Takes up to four numbers, and those left out stay 0. The comparison with the end
                // refuses a number with something hanging on it, such as 1.5x.
                for (int i = 0; i < 4 && words >> text; ++i) {
                    auto end = text.data() + text.size();
                    if (std::from_chars(text.data(), end, p.value[i]).ptr != end) fail("no number: " + text);
                }
                if (p.instance && (p.kind == PropertyKind::Texture || shader->vertices_ != VertexKind::Mesh))
                    fail("only numbers of meshes can belong to an instance");
                // Properties are found by their hash alone, so two different names with the same
                // hash are refused here too.
                for (auto& other : shader->properties_)
                    if (other.id == p.id) fail("the property " + p.name + " is here twice");
                shader->properties_.push_back(p);
            } else fail("unknown: " + what);
            line.clear();
        }
        shader->source_ += line + '\n';
    }
    if (std::count_if(shader->properties_.begin(), shader->properties_.end(), [](auto& p) { return p.instance; }) > maxInstanceValues)
        throw std::runtime_error("shader " + name + ": too many instance values");
    return shader;
}

// Each instance is one row of the grid, a strip with two vertices for every column edge. A grid of
// 48 by 27 takes 27 strips of 98 vertices, and the default of 1 by 1 a single strip of 4.
void Shader::drawScreen() const { glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 2 * columns_ + 2, rows_); }

const ShaderProperty* Shader::property(PropertyName name) const {
    for (auto& p : properties_)
        if (p.id == name) return &p;
    return nullptr;
}

// Pass 2 with skinning is entry 5, and a pass out of range throws from at(). The list keeps its
// size after the first call, so references handed out earlier stay good. A program just built is
// left in use, while a stored one is only returned.
Shader::Program& Shader::program(int pass, bool skinned) {
    programs_.resize(size_t(passes_) * 2);
    Program& program = programs_.at(size_t(pass) * 2 + skinned);
    if (program.id.made()) return program;

    // GLSL wants #version before everything else, so the head comes first in both halves.
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n#define PASS " + std::to_string(pass) + "\n";
    if (skinned) head += "#define SKINNED\n";
    head += "#define GRID vec2(" + std::to_string(columns_) + ", " + std::to_string(rows_) + ")\n";
    // shared goes into both halves, vertex only into the first, since attributes exist only there.
    // A fragment half that needs an instance value must get it handed over by the vertex half.
    std::string shared(prelude), vertex;
    int instances = 0;
    for (auto& p : properties_) {
        if (p.instance) {
            // A first instance value "float _Level" becomes attribute 8, a vec4 named
            // instanceValue0, and _Level is defined as instanceValue0.x.
            std::string value = "instanceValue" + std::to_string(instances);
            vertex += "layout(location = " + std::to_string(firstInstancePlace + instances++) + ") in vec4 " + value + ";\n";
            vertex += "#define " + p.name + " " + value + (p.kind == PropertyKind::Float ? ".x\n" : "\n");
        } else if (p.kind == PropertyKind::Texture) {
            shared += "uniform sampler2D " + p.name + ";\nuniform vec4 " + p.name + "Place;\n";
        } else {
            shared += std::string(p.kind == PropertyKind::Float ? "uniform float " : "uniform vec4 ") + p.name + ";\n";
        }
    }
    vertex += vertices_ == VertexKind::Mesh ? meshVertex : vertices_ == VertexKind::Flat ? flatVertex : screenVertex;
    // The word counts wherever it stands in the source, even in a comment. Without it the plain
    // vertex half is used, which needs the corner macro and so works only for the screen kind.
    bool ownVertex = source_.find("VERTEX") != std::string::npos;
    // Line numbers in the driver's messages are then those of the file, but for what was included.
    std::string body = "#line 1\n" + source_;

    GLuint v = compile(GL_VERTEX_SHADER, head + "#define VERTEX\n" + shared + vertex + (ownVertex ? body : std::string(plainScreenMain)), name_);
    GLuint f = compile(GL_FRAGMENT_SHADER, head + shared + (ownVertex ? "" : "in vec2 uv;\n") + "out vec4 pixel;\n" + body, name_);
    GlName<GlKind::Program> id;
    glAttachShader(id, v);
    glAttachShader(id, f);
    glLinkProgram(id);
    // The linked program keeps what it needs; the shaders themselves go once nothing holds them.
    glDeleteShader(v);
    glDeleteShader(f);
    GLint good = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &good);
    if (!good) {
        char why[2000] = "";
        glGetProgramInfoLog(id, sizeof why, nullptr, why);
        refuse(name_, why);
    }
    // glUniform1i writes to the program in use, so this must come before the texture units are
    // set.
    glUseProgram(id);
    if (GLuint view = glGetUniformBlockIndex(id, "View"); view != GL_INVALID_INDEX) glUniformBlockBinding(id, view, 0);
    int unit = 0;
    for (auto& p : properties_) {
        // An instance value has no uniform and gets -1, which keeps the list in step with
        // properties_. A uniform that the driver dropped as unused is -1 as well, and OpenGL
        // ignores writes to that place.
        program.places.push_back(p.instance ? -1 : glGetUniformLocation(id, p.name.c_str()));
        program.texturePlaces.push_back(-1);
        if (p.kind != PropertyKind::Texture) continue;
        program.texturePlaces.back() = glGetUniformLocation(id, (p.name + "Place").c_str());
        // Textures get units from 0 up in the order of their properties. The bones sit on unit 7,
        // which leaves 0 to 6 for the textures of a skinned shader.
        glUniform1i(program.places.back(), unit++);
    }
    if (skinned) glUniform1i(glGetUniformLocation(id, "bones"), boneUnit);
    // Stored last, so a failed build leaves the entry unmade and the next call tries again.
    program.id = std::move(id);
    return program;
}

}  // namespace engine
