// What a frame of a full battle costs: 40 figures of 25 bones and 600 triangles, 30 pictures, ground, sky and shadows.
// Gather: the processor time before OpenGL gets anything. Draw: until the picture stands, without a graphics card.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include <SDL2/SDL.h>
#include "engine/core/time.h"
#include "engine/render/drawlist.h"
#include "engine/render/light.h"
#include "engine/render/meshrenderer.h"
#include "engine/render/shadow.h"
#include "engine/render/skinnedrenderer.h"
#include "engine/render/sky.h"
#include "engine/render/spriterenderer.h"
#include "engine/scene/types.h"
#include "engine/scene/world.h"

using namespace engine;

namespace {
constexpr int boneCount = 25;

void box(MeshData& data, vec3 half, int bone) {
    for (int axis = 0; axis < 3; ++axis)
        for (float side : {-1.f, 1.f}) {
            vec3 out(0), u(0), v(0);
            out[axis] = side * half[axis];
            u[(axis + 1) % 3] = half[(axis + 1) % 3];
            v[(axis + 2) % 3] = half[(axis + 2) % 3] * side;
            Color32 color{uint8_t(90 + bone * 5), uint8_t(160 - axis * 20), 80, 255};
            vec3 middle = out * 1.1f;  // four triangles a side
            vec3 corners[] = {out - u - v, out + u - v, out + u + v, out - u + v};
            for (int k = 0; k < 4; ++k) data.outward(corners[k], corners[(k + 1) % 4], middle, vec3(0), color, bone);
        }
}

struct Battle {
    Camera* camera;
    std::vector<Transform*> bones;

    Battle() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_Init(SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        SDL_Window* window = SDL_CreateWindow("bench", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
        if (!window || !SDL_GL_CreateContext(window)) throw std::runtime_error(SDL_GetError());
        static Types types;
        describeValues(types);
        describeScene(types);
        describeRender(types);
        renderer().setScreen(1280, 720);

        camera = &world().create("Camera").add<Camera>();
        camera->fieldOfView = 38;
        camera->transform().place({-12, 10.5f, 25.5f}, euler({14, 180, 0}));
        auto& sky = world().create("Sky");
        sky.transform().setEulerAngles({0, 180, 0});
        sky.add<Sky>();

        MeshData ground;
        for (int x = 0; x < 30; ++x)
            for (int z = 0; z < 20; ++z) {
                vec3 a(x * 3 - 60, 0, z * 3 - 45), b = a + vec3(3, 0, 0), c = a + vec3(3, 0, 3), d = a + vec3(0, 0, 3);
                ground.quad(a, d, c, b, {uint8_t(80 + (x * 7 + z * 5) % 20), 70, 100, 255}, 0, true);
            }
        ground.pack();
        world().create("Ground").add<MeshRenderer>().mesh = Asset<Mesh>(std::make_shared<Mesh>(ground));

        MeshData data;
        for (int i = 0; i < boneCount; ++i) box(data, {.12f, .15f, .12f}, i);
        data.pack();
        Asset<Mesh> figure = std::make_shared<Mesh>(data);
        for (int i = 0; i < 40; ++i) {
            auto& root = world().create("Figure");
            root.transform().setPosition({-4 - float(i % 8) * 3, 0, 6 - float(i / 8) * 5});
            root.add<Shadow>();
            auto& skin = root.add<SkinnedRenderer>();
            skin.mesh = figure;
            SceneObject* limb = &root;
            for (int k = 0; k < boneCount; ++k) {
                if (k % 5 == 0) limb = &root;
                limb = &world().create("Bone", limb);
                limb->transform().setLocalPosition({k % 5 ? .05f : float(k - 10) * .06f, .35f, 0});
                skin.bones.push_back(&limb->transform());
                bones.push_back(&limb->transform());
            }
        }
        for (int i = 0; i < 30; ++i) {
            auto& object = world().create("Picture");
            object.transform().setPosition({-2 - float(i), 1, -20});
            auto& sprite = object.add<SpriteRenderer>();
            sprite.picture = Texture::plain();
            sprite.scale = 1;
        }
    }
    void move() {
        engine::time.beginFrame();
        float swing = std::sin(float(engine::time.now) * 6) * 20;
        for (auto* bone : bones) bone->setLocalRotation(euler({0, 0, swing}));
    }
};
Battle& battle() {
    static auto* battle = new Battle;
    return *battle;
}

void Gather(benchmark::State& state) {
    battle();
    static DrawList list;
    std::vector<Renderer*> all;
    world().findAllActive(all);
    for (auto _ : state) {
        battle().move();
        list.begin(*battle().camera);
        for (auto* r : all)
            if (list.sees(r->bounds())) r->draw(list);
    }
}
BENCHMARK(Gather)->Unit(benchmark::kMillisecond);

void Draw(benchmark::State& state) {
    battle();
    for (auto _ : state) {
        battle().move();
        renderer().drawFrame();
        glFinish();
    }
    if (const char* file = std::getenv("SCREENSHOT")) renderer().screenshot(file);
}
BENCHMARK(Draw)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);
}  // namespace
