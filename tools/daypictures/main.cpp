// Draws a picture of each day of a map: the land on that evening, and who comes, the strongest in front. The later the day, the further
// from home. The game itself draws them, so they look like it.
//   daypictures SCENE MAP FOLDER      SCENE holds the map's land, what lies behind it, and a camera; MAP is man, dwarf, elf or
//                                     graveyard; writes FOLDER/man-1.png and so on
#include <cstdio>
#include <filesystem>
#include <limits>
#include "battle/lanes.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "engine/animation/animation.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/render/sky.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"
#include "startup/game.h"

namespace {
using namespace Mirk;

constexpr int width = 412, height = 348;
constexpr int lanes[] = {3, 1, 0, 4};                            // neighbours on the page look different; the middle one is overgrown
constexpr float goblin = 2.5f;
constexpr vec2 places[] = {{0, 0}, {1.15f, 1.3f}, {-1.2f, 1.9f}};  // to the right and away from the camera, in goblins

std::string scene, map, folder;
std::string fileOf(int day) { return folder + "/" + map + "-" + std::to_string(day + 1) + ".png"; }

// The kinds that come on that day, the strongest first.
std::vector<const EnemyData*> whoComes(int day) {
    std::vector<const EnemyData*> kinds;
    for (auto& spawn : WexaLevelSettings::GetLevel(day, int(std::ranges::find(mapKeys, map) - mapKeys), LevelDifficulty::Normal)->Pattern.Generate()) {
        auto* kind = &EnemyDatabase::Instance().Get(spawn.EnemyID);
        if (std::ranges::find(kinds, kind) == kinds.end()) kinds.push_back(kind);
    }
    std::ranges::sort(kinds, std::greater(), [](auto* kind) { return std::pair(kind->Reward ? kind->Reward->XP : 0, kind); });
    return kinds;
}

float heightOf(const EnemyData& kind) {
    auto* over = Resources::load<Template>(*kind.ResourcePath)->root().find("OverHead");
    return over ? over->transform().localPosition().y : 0;
}

// His figure alone, in the middle of a step; who flies, at the others' heads.
SceneObject& figureOf(const EnemyData& kind, vec3 place, quat rotation, float moment) {
    SceneObject& figure = world().copy(*Resources::load<Template>(*kind.ResourcePath)->root().find("Figure"));
    auto* motion = figure.get<Animation>();
    const bool flies = motion->state("fly");
    if (flies) place.y = std::max(0.f, 1.6f * goblin - heightOf(kind));
    figure.transform().setPosition(place);
    figure.transform().setRotation(rotation);
    motion->play(flies ? "fly" : kind.ShieldHP > 0 ? "shield_walk" : "scout_run");
    for (auto& state : motion->states()) {
        state->setNormalizedTime(moment);
        state->speed = 0;
    }
    return figure;
}

Routine drawDays() {
    Camera& camera = *Camera::main();
    camera.fieldOfView = 30;
    Sky* sky = nullptr;                                          // and all that lies in the distance turns with the view
    for (SceneObject* root : scenes().active()->roots())
        if (!sky) sky = root->getInChildren<Sky>();
    Transform& distance = sky->transform();
    constexpr float lift = 6;                                    // degrees: this camera looks higher than the battle's, and nearer to the ground
    sky->heights += lift;
    sky->sunPlace.y += lift;
    co_await nextFrame();                                        // the first one passes before anybody moves
    std::vector<const EnemyData*> stood;                         // in front, day by day: each of them in turn, so nobody new is missed
    for (int day = 0; day < WexaLevelSettings::LevelPerSetting; ++day) {
        const float late = float(day) / (WexaLevelSettings::LevelPerSetting - 1);
        const quat lane = LaneRotation(lanes[size_t(day) % std::size(lanes)]);
        const quat view = lane * turnAbout({0, 1, 0}, 166 + 36 * late);  // from home to the wood
        const vec3 middle = lane * vec3(-5 - 29 * late, 0, 0);
        auto kinds = whoComes(day);
        std::ranges::stable_sort(kinds, {}, [&](auto* kind) { return std::ranges::count(stood, kind); });
        stood.push_back(kinds[0]);
        const size_t count = std::min(size_t(day + 5) / 3, std::size(places));
        float back = 1;                                          // the camera steps back from the tall, until no bomb or crown is cut off
        for (size_t i = 0; i < count; ++i) back = std::max(back, (heightOf(*kinds[i % kinds.size()]) - 0.45f * places[i].y) / 3.8f);
        camera.nearPlane = 5.9f * back;                          // where the ground begins: plants before it only hide the view
        camera.transform().setPosition(middle + view * vec3(0, 0.84f, -3.9f) * goblin * back);
        camera.transform().setRotation(view * turnAbout({1, 0, 0}, 4.5f));
        distance.setPosition(camera.transform().position() + vec3(0, 120 * std::tan(lift * radians), 0));
        distance.setRotation(lane * turnAbout({0, 1, 0}, 180));

        std::vector<SceneObject*> figures;
        for (size_t i = 0; i < count; ++i) {
            vec3 place = middle + view * vec3(places[i].x, 0, places[i].y) * goblin;
            figures.push_back(&figureOf(*kinds[i % kinds.size()], place, view * turnAbout({0, 1, 0}, 130), 0.2f + 0.3f * float(i + size_t(day))));
        }
        co_await nextFrame();
        renderer().drawFrame(true);
        renderer().screenshot(fileOf(day));
        for (SceneObject* figure : figures) world().destroy(*figure);
    }
    quit();
}

}  // namespace

int main(int count, char** words) {
    if (count != 4 || std::ranges::find(mapKeys, std::string_view(words[2])) == std::end(mapKeys)) return std::fputs("daypictures SCENE MAP FOLDER\n", stderr), 2;
    scene = words[1], map = words[2], folder = words[3];
    const auto data = std::filesystem::temp_directory_path() / ("wexholt-daypictures-" + map);
    engine::Options options{.headless = true, .width = width, .height = height, .frames = 1000, .speed = std::numeric_limits<double>::infinity(), .seed = 1, .data = data, .scene = scene};
    engine::Game game{.title = "Days", .folder = "", .shown = LogLevel::Error, .describe = Mirk::game().describe, .afterFirstScene = [] { Camera::main()->startRoutine(drawDays()); }};
    int code = 1;
    try {
        code = engine::run(options, game);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "daypictures: %s\n", e.what());
    }
    std::filesystem::remove_all(data);
    return code ? code : !std::filesystem::exists(fileOf(WexaLevelSettings::LevelPerSetting - 1));
}
