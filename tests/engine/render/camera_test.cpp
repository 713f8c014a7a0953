/*
 * Renders small scenes through a Camera and compares what lands in its texture, or what its
 * conversions between world and screen return. The fixture gives a straight view with a fixed
 * scale, so a test places coloured squares in world units and asks for the colour seen at a world
 * position. Tests change one thing between two renders, such as a layer, a bone or the projection,
 * and look again. Calling render() draws one camera, while drawFrame() runs the cameras in their
 * order. Some tests turn renderer-wide or camera state round and put it back before going on.
 */
#include "engine/render/graphics.h"
#include "engine/render/foreground.h"
#include "engine/render/light.h"
#include "engine/render/meshrenderer.h"
#include "engine/render/skinnedrenderer.h"
#include "engine/render/sky.h"
#include "engine/render/spriterenderer.h"

namespace engine {
namespace {

constexpr Color32 red{200, 0, 0, 255}, green{0, 200, 0, 255}, blue{0, 0, 200, 255};

// A square of side 2 in x and y that looks towards -z, where a camera at its usual place sees it.
Asset<Mesh> square(Color32 color, int bone = 0) {
    MeshData data;
    data.quad({-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}, color, bone, true);
    data.pack();
    return std::make_shared<Mesh>(std::move(data));
}

// Holds one orthographic camera and the 16 by 16 texture it draws to. Positions passed to seenAt
// must lie from -4 up to but not including 4: (-2, 0) reads pixel (4, 8), whereas 4 would give
// column 16, outside the texture.
class CameraTest : public Graphics {
protected:
    // The members below have initialisers, so target and camera exist before this body runs.
    CameraTest() {
        camera.orthographic = true;
        // Half the height of the view: 8 units on 16 pixels make the two pixels per unit that
        // seenAt counts on.
        camera.orthographicSize = 4;
        camera.transform().setPosition({0, 0, -10});
        camera.setTarget(target);
    }
    MeshRenderer& place(Color32 color, vec3 at) {
        auto& object = world().create();
        object.transform().setPosition(at);
        auto& renderer = object.add<MeshRenderer>();
        renderer.mesh = square(color);
        return renderer;
    }
    // One unit is two pixels; the middle of the picture is the world's origin.
    Color32 seenAt(float x, float y) { return pixel(*target, int(8 + x * 2), int(8 + y * 2)); }
    Asset<RenderTexture> target = std::make_shared<RenderTexture>(16, 16);
    Camera& camera = world().create("Camera").add<Camera>();
};

}  // namespace

TEST_F(Graphics, TheCameraOfTheBattleSeesTheLanesRunToTheRight) {
    auto& camera = world().create("Camera").add<Camera>();
    camera.fieldOfView = 38;
    camera.transform().place({-12, 10.5f, 25.5f}, euler({14, 180, 0}));
    camera.setTarget(std::make_shared<RenderTexture>(1280, 720));
    // Turned by 180 degrees, the camera looks towards -z and has -x on its right. So x = 0 comes
    // out at the left and x = -20 at the right.
    vec3 foot = camera.worldToScreen({0, 0, 0}), lane = camera.worldToScreen({-20, 0, 0});
    EXPECT_LT(foot.x, 300);
    EXPECT_GT(lane.x, 900);
    EXPECT_NEAR(lane.y, .27f * 720, 12);  // the faced lane runs level at 73 % of the height
    EXPECT_NEAR(lane.y, foot.y, 1);
    EXPECT_LT(camera.worldToScreen({-12, 10, 40}).z, 0);  // behind it

    // Goes to the screen and back in two ways. The ray has to pass through the point, which makes
    // the cross product vanish, and screenToWorld has to find the point again from the depth in
    // seen.z.
    auto check = [&] {
        vec3 point(-7, 3, -11), seen = camera.worldToScreen(point);
        Ray ray = camera.screenRay(vec2(seen));
        EXPECT_LT(glm::length(glm::cross(ray.direction, glm::normalize(point - ray.origin))), 1e-3f);
        EXPECT_LT(glm::distance(camera.screenToWorld(seen), point), .01f);
    };
    check();
    mat4 mirrored = camera.projection();
    // Negating the x scale mirrors the picture about its middle, so a point at x moves to 1280 -
    // x. The conversions have to follow a projection set by hand as well, hence the second check.
    mirrored[0][0] *= -1;
    camera.setProjection(mirrored);
    EXPECT_NEAR(camera.worldToScreen({-20, 0, 0}).x, 1280 - lane.x, .1f);
    check();
    camera.resetProjection();
    EXPECT_EQ(camera.worldToScreen({-20, 0, 0}), lane);
}

TEST_F(CameraTest, SeesOutwardFacesOfItsLayersOnly) {
    // Half a turn points its face away from the camera, so it is culled and the background shows.
    place(red, {-2, 0, 0}).transform().setEulerAngles({0, 180, 0});
    place(green, {2, 0, 0});
    place(blue, {0, 3, 0}).object().setLayer(5);
    // Takes out bit 5, the layer of the blue square, and leaves the other layers as they are.
    camera.layers &= ~(1 << 5);
    camera.render();
    EXPECT_EQ(seenAt(-2, 0), (Color32{0, 0, 0, 255}));
    EXPECT_EQ(seenAt(2, 0), green);
    EXPECT_EQ(seenAt(0, 3), (Color32{0, 0, 0, 255}));

    camera.clearance = 10.5f;  // that one is a little nearer
    camera.render();
    EXPECT_EQ(seenAt(2, 0), (Color32{0, 0, 0, 255}));
    camera.clearance = 0;

    // A mirrored picture shows the same faces as long as culling is turned round too.
    mat4 mirrored = camera.projection();
    mirrored[0][0] *= -1;
    camera.setProjection(mirrored);
    // Mirroring reverses the winding of the triangles on the screen, so front faces would be
    // culled as backs. The switch belongs to the renderer and not to this camera, so it has to be
    // turned back after the render.
    renderer().invertCulling(true);
    camera.render();
    renderer().invertCulling(false);
    // The green square stands at x = 2 and shows at -2 in the mirrored picture.
    EXPECT_EQ(seenAt(-2, 0), green);
}

TEST_F(CameraTest, DrawsInOrderOverWhatStandsThere) {
    place(red, {0, 0, 0});
    auto& over = world().create("Over").add<Camera>();
    over.orthographic = true;
    over.orthographicSize = 4;
    over.transform().setPosition({0, 0, -10});
    over.setTarget(target);
    // Keeps the colours the first camera drew. Without the fresh depth the red square at z = 0
    // would hide the green one at z = 5.
    over.clearFlags = ClearFlags::Depth;
    over.layers = 1 << 3;
    over.order = 1;
    // Covers x from 0 to 2 and the red square from -1 to 1, so they overlap at .5, while -.5 is
    // red alone.
    place(green, {1, 0, 5}).object().setLayer(3);
    // Layer 0 alone, so that the green square can come only from the second camera.
    camera.layers = 1;
    renderer().drawFrame();
    EXPECT_EQ(seenAt(-.5f, 0), red);
    EXPECT_EQ(seenAt(.5f, 0), green);  // farther away, but the depth was cleared
    ASSERT_EQ(Camera::all().size(), 2u);
    EXPECT_EQ(Camera::all()[1], Ref<Camera>(&over));
    EXPECT_EQ(Camera::main(), nullptr);
    camera.isMain = true;
    EXPECT_EQ(Camera::main(), &camera);
    // A camera that is switched off doesn't count as the main one, even with isMain still set.
    camera.enable(false);
    EXPECT_EQ(Camera::main(), nullptr);
}

TEST_F(CameraTest, LightFallsInThreeSteps) {
    constexpr Color stone{.6f, .5f, .4f, 1};
    // The wall faces -z, so the cosine between its normal and the sun is 1, .5 and -1 for these
    // angles: full on, slanting and from behind.
    for (float angle : {0.f, 60.f, 180.f}) {
        auto& sun = world().create("Sun").add<Light>();
        sun.kind = LightKind::Sun;
        sun.toSun = euler({0, angle, 0}) * vec3(0, 0, -1);
        MeshData data;
        data.quad({-4, -4, 0}, {-4, 4, 0}, {4, 4, 0}, {4, -4, 0}, toBytes(stone));
        auto& wall = world().create().add<MeshRenderer>();
        wall.mesh = Asset<Mesh>(std::make_shared<Mesh>(data));
        camera.render();
        // Compares the drawn wall with litBySun worked out on the processor, so the two have to be
        // changed together. One step of difference is left for rounding.
        Color32 seen = seenAt(0, 0), expected = toBytes(litBySun(stone, {0, 0, -1}, sun.toSun));
        EXPECT_NEAR(seen.r, expected.r, 1) << angle;
        EXPECT_NEAR(seen.g, expected.g, 1) << angle;
        EXPECT_NEAR(seen.b, expected.b, 1) << angle;
        // Removed at once, or the next angle would be drawn with this sun and this wall still
        // there.
        world().destroyNow(sun.object());
        world().destroyNow(wall.object());
    }
}

TEST_F(CameraTest, SkyAndLightsAreThoseOfThisPictureOnly) {
    MeshData data;
    data.quad({-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}, {100, 100, 100, 255});
    auto& wall = world().create().add<MeshRenderer>();
    wall.mesh = Asset<Mesh>(std::make_shared<Mesh>(data));
    camera.render();
    // The wall ends at 1, so (3, 3) shows the background, which tells whether a sky is drawn. Both
    // colours are taken before there is a sky or a lamp and serve as the measure for the rest.
    const Color32 wallAlone = seenAt(0, 0), nothing = seenAt(3, 3);

    auto& evening = world().create("Evening");
    evening.add<Sky>();
    auto& lamp = evening.add<Light>();
    lamp.reach = 4;
    lamp.glow = 0;
    // Two units in front of the wall, well within the lamp's reach of 4.
    evening.transform().setPosition({0, 0, -2});
    for (int i = 0; i < 6; ++i) camera.render();
    EXPECT_GT(seenAt(0, 0).r, wallAlone.r);
    EXPECT_NE(seenAt(3, 3), nothing);
    evening.transform().setLocalScale(0);          // what it hung on has shrunk away
    camera.render();
    EXPECT_EQ(seenAt(0, 0), wallAlone);
    // Sky and lamp sit on one object, so both go with it, and the next picture must show nothing
    // left over from them.
    world().destroyNow(evening);
    camera.render();
    EXPECT_EQ(seenAt(0, 0), wallAlone);
    EXPECT_EQ(seenAt(3, 3), nothing);
}

TEST_F(CameraTest, AForegroundKeepsItsPlaceOnTheScreen) {
    auto& grass = world().create("Grass").add<Foreground>();
    grass.picture = Texture::plain();
    grass.color = {0, 1, 0, 1};
    grass.scale = .25f;  // of the screen's height
    // The lower right corner of the screen. A quarter of 16 pixels is 4, so the picture covers
    // columns 12 to 15 and rows 0 to 3.
    grass.place = {1, 0};
    place(red, {3, -3, 0});
    camera.orthographic = false;
    for (vec3 at : {vec3(0, 0, -10), vec3(40, 7, 3)}) {
        // The second position also turns the camera by 40 degrees, as at.x serves as the angle
        // too; the grass must not move with either.
        camera.transform().place(at, euler({14, at.x, 0}));
        camera.render();
        EXPECT_EQ(pixel(*target, 15, 0), (Color32{0, 255, 0, 255}));
        EXPECT_EQ(pixel(*target, 12, 3), (Color32{0, 255, 0, 255}));
        // Looks at green alone, because the red square may show here and has none.
        EXPECT_EQ(pixel(*target, 11, 0).g, 0);
        EXPECT_EQ(pixel(*target, 15, 4).g, 0);
    }
    mat4 mirrored = camera.projection();
    // The foreground follows a mirrored projection: it now covers the left corner, columns 0 to 3.
    mirrored[0][0] = -mirrored[0][0];
    camera.setProjection(mirrored);
    camera.render();
    EXPECT_EQ(pixel(*target, 3, 0), (Color32{0, 255, 0, 255}));
    EXPECT_EQ(pixel(*target, 12, 0).g, 0);
    // Now it reaches the right edge too, although the mirrored picture puts its place at the left.
    grass.wide = true;
    camera.render();
    EXPECT_EQ(pixel(*target, 15, 0), (Color32{0, 255, 0, 255}));
}

TEST_F(CameraTest, FiguresFollowTheirBones) {
    // The number passed to square is an index into figure.bones, so the red half follows bones[0]
    // and the green half bones[1].
    MeshData data = square(red, 0)->data();
    data.append(square(green, 1)->data());
    auto& object = world().create("Figure");
    auto& left = world().create("Left", &object).transform();
    auto& right = world().create("Right", &object).transform();
    left.setPosition({-2, 0, 0});
    right.setPosition({2, 0, 0});
    auto& figure = object.add<SkinnedRenderer>();
    figure.mesh = Asset<Mesh>(std::make_shared<Mesh>(data));
    figure.bones = {&left, &right};
    camera.render();
    EXPECT_EQ(seenAt(-2, 0), red);
    EXPECT_EQ(seenAt(2, 0), green);

    // A bone of scale 0 draws its part together into a point, which hides it.
    left.setLocalScale(0);
    auto& elsewhere = world().create("Elsewhere").transform();
    elsewhere.setPosition({0, 3, 0});
    figure.bones[1] = &elsewhere;
    camera.render();
    EXPECT_EQ(seenAt(-2, 0), (Color32{0, 0, 0, 255}));
    EXPECT_EQ(seenAt(2, 0), (Color32{0, 0, 0, 255}));
    EXPECT_EQ(seenAt(0, 3), green);

    // The figure still names this bone, and drawing has to cope with that: its part is simply not
    // seen there.
    world().destroyNow(elsewhere.object());
    camera.render();
    EXPECT_EQ(seenAt(0, 3), (Color32{0, 0, 0, 255}));
}

TEST_F(CameraTest, SpritesShowBothSidesAndLieInTheirOrder) {
    auto sprite = [&](Color color, float z, int order) -> SpriteRenderer& {
        auto& object = world().create();
        object.transform().setPosition({0, 0, z});
        auto& s = object.add<SpriteRenderer>();
        s.picture = Texture::plain();
        s.scale = 4;
        s.color = color;
        s.sortingOrder = order;
        return s;
    };
    auto& far = sprite({1, 0, 0, 1}, 1, 0);
    auto& near = sprite({0, 0, 1, .5f}, 0, 0);
    // Shows its back to the camera and must be drawn all the same, unlike a mesh.
    near.transform().setEulerAngles({0, 180, 0});
    camera.render();
    // Half of the near blue over the far red: 255 * .5 rounds to 128, which leaves 127 of the red.
    EXPECT_EQ(seenAt(0, 0), (Color32{127, 0, 128, 255}));
    // The higher order is drawn later and covers the nearer sprite, so order counts before
    // distance.
    far.sortingOrder = 1;
    camera.render();
    EXPECT_EQ(seenAt(0, 0), (Color32{255, 0, 0, 255}));
    EXPECT_EQ(seenAt(3, 0), (Color32{0, 0, 0, 255}));
}

TEST_F(CameraTest, TellsTheComponentsBesideItAndWhatItSees) {
    // Notes each call in heard, so that the text shows both the number and the order of the calls.
    struct Watcher : Component {
        std::string heard;
        void onBeforeRender(Camera&) override { heard += "before "; }
        void onAfterRender(Camera&) override { heard += "after "; }
        static void describe(Types& t) { t.add<Watcher, Component>("RenderWatcher"); }
    };
    describe<Watcher>();
    auto& watcher = camera.object().add<Watcher>();
    auto& seen = place(red, {0, 0, 0});
    std::string changes;
    auto subscription = seen.visibleChanged.add([&](bool on) { changes += on ? "in " : "out "; });
    renderer().drawFrame();
    renderer().drawFrame();
    EXPECT_EQ(watcher.heard, "before after before after ");
    // Far outside the view, which ends at 4. Two frames in sight gave one "in", as just the
    // changes are told.
    seen.transform().setPosition({50, 0, 0});
    renderer().drawFrame();
    EXPECT_EQ(changes, "in out ");
}

}  // namespace engine
