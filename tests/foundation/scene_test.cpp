/*
 * Tests the scene helpers on a small tree that is built anew for each test, with the world, frames
 * and routines supplied by EngineTest. Searches and paths are checked on the tree as it stands,
 * ranges and places also as a template fills them. Destruction and shaking take effect over time,
 * so those tests call frame() before they look. The camera functions are plain arithmetic and need
 * no scene.
 */
#include "engine/enginetest.h"
#include "foundation/lists/baseenumlist.h"
#include "foundation/scene/cameraextension.h"
#include "foundation/scene/hierarchy.h"
#include "foundation/scene/shake.h"
#include "engine/scene/template.h"
#include "foundation/scene/transformvalue.h"
#include "foundation/space/vectors.h"

namespace Mirk {

class SceneHelpers : public EngineTest {
protected:
    SceneObject& add(const char* name, SceneObject* parent = nullptr) { return world().create(name, parent); }
    // Root holds Body and Tail, and Body holds Head. Members are initialised in the order they are
    // declared, so a parent has to stand before its children.
    SceneObject &root = add("Root"), &body = add("Body", &root), &head = add("Head", &body), &tail = add("Tail", &root);
};

TEST_F(SceneHelpers, FindTheirWayThroughTheTree) {
    EXPECT_EQ(GetRelativePath(root, head), "Body/Head");
    // Tail is no ancestor of Head, so only the name is left of the path.
    EXPECT_EQ(GetRelativePath(tail, head), "Head");
    EXPECT_EQ(Depth(head), 4);
    // A part of the name is enough: "oo" is found in "Root".
    EXPECT_EQ(&FindParentWithName(head, "oo"), &root);
    EXPECT_THROW(FindParentWithName(head, "Wing"), std::runtime_error);
    EXPECT_EQ(GetFirstChildByNameRecursive(root, "Head"), &head);
    EXPECT_EQ(TryGetChildRecursive<Transform>(root, "Head"), &head.transform());
    EXPECT_EQ(GetComponentsInChildrenWithoutSelf<Transform>(root).size(), 3);
    EXPECT_EQ(GetComponentsInImmediateChildren<Transform>(root), (std::vector{&body.transform(), &tail.transform()}));
    // This search begins above the object, and the next one with the object itself.
    EXPECT_EQ(FindParentOfType<Transform>(root), nullptr);
    EXPECT_EQ(FindGameObjectParentOfType<Transform>(head), &head);

    DestroyAllChildren(root, [&](SceneObject& child) { return &child == &body; });
    // Destruction waits for the frame: Body is still among the children here and gone after
    // frame().
    EXPECT_EQ(root.children().size(), 2);
    frame();
    EXPECT_EQ(root.children(), std::vector{&tail});
}

struct Yard : Component {
    std::vector<TransformValue> places;
    Vector3Range area;
    Vector2Range view;
    static void describe(Types& types) { auto d = types.add<Yard, Component>("Yard"); FIELD(d, places); FIELD(d, area); FIELD(d, view); }
};

TEST_F(SceneHelpers, PlacesAndRangesAreSetInTemplates) {
    // Templates fill fields through these descriptions, so they have to be there before the text
    // is parsed.
    describe<TransformValue, Vector2Range, Vector3Range, Yard>();
    auto yard = Template::parse(R"(<object name="Yard"><Yard>
        <places><item Position="1 2 3" Rotation="0 90 0"/><item cachedTransform="Cart"/></places>
        <area Min="0 1 0" Max="0 4 0"/><view Enabled="true" Max="1 1"/>
      </Yard><object name="Cart" position="7 0 0"/></object>)", "yard.xml")->make().get<Yard>();
    EXPECT_EQ(yard->places[0].Current().Position, vec3(1, 2, 3));
    // Cart comes later in the text than the item that names it, so the name can only be resolved
    // once the objects below are made.
    EXPECT_EQ(yard->places[1].Current().Position, vec3(7, 0, 0));
    EXPECT_GE(yard->area.GetRandom().y, 1);
    // Min isn't given and stays at 0 0: 5 comes down to 1, while 0.5 is kept.
    EXPECT_EQ(yard->view.Clamp({5, 0.5f}), vec2(1, 0.5f));
}

TEST_F(SceneHelpers, ListsInTemplatesAreReadByEnumeration) {
    enum class Kind { Plain, Fire };
    // The slot belongs to the whole program, so the type is described only if that hasn't happened
    // yet.
    if (!typeSlot<BaseEnumList<float>>) BaseEnumList<float>::describe(types, "FloatList");
    BaseEnumList<float> list;
    list.List = {1, 2};
    EXPECT_EQ(list[Kind::Fire], 2);
    EXPECT_THROW(list[2], std::out_of_range);
    EXPECT_EQ(typeSlot<BaseEnumList<float>>->fields.size(), 1);

    Ref<SceneObject> object = &tail;
    EXPECT_EQ(NameOrNull(object), "Tail");
    world().destroyNow(tail);
    EXPECT_EQ(NameOrNull(object), "null");
}

TEST_F(SceneHelpers, TransformValueFollowsALivingTransform) {
    // With one transform the value is a copy of where it stands now: it stays at 0 while tail
    // moves below.
    TransformValue from(tail.transform());
    root.transform().setPosition({10, 0, 0});
    TransformValue to(root.transform(), &body.transform());
    body.transform().setPosition({20, 0, 0});
    // The second transform is followed while it lives: halfway from 0 to Body's 20 is 10.
    TransformValue::Lerp(from, to, tail.transform(), 0.5f);
    EXPECT_EQ(tail.transform().position().x, 10);
    world().destroyNow(body);
    // With Body gone, the place of Root taken at the start, 10, steps in; halfway from 0 is then
    // 5.
    to.SetTo(tail.transform());
    EXPECT_EQ(tail.transform().position().x, 10);
    TransformValue::LerpPosition(from, to, tail.transform(), 0.5f);
    EXPECT_EQ(tail.transform().position().x, 5);
}

TEST_F(SceneHelpers, ShakeFadesAndSettles) {
    Transform& panel = root.transform();
    panel.setPosition({5, 6, 7});
    int done = 0;
    auto farthest = [&](float length, float amplitude, float ampDuration) {
        float distance = 0;
        panel.setPosition({5, 6, 7});
        auto handle = panel.startRoutine(Shake(&panel, length, amplitude, amplitude, ampDuration, [&] { ++done; }));
        // The limit of 300 frames keeps a shake that never ends from hanging the test.
        for (int i = 0; i < 300 && routines().running(handle); ++i) {
            frame();
            distance = std::max(distance, glm::distance(panel.position(), vec3(5, 6, 7)));
        }
        EXPECT_EQ(panel.position(), vec3(5, 6, 7));
        return distance;
    };
    time.steady = true;
    float wide = farthest(1, 10, 0.001f);
    EXPECT_GT(wide, 3);
    EXPECT_LT(wide, 15);
    EXPECT_EQ(farthest(1, 0, 0.001f), 0);  // legs without length
    EXPECT_EQ(farthest(0, 10, 0.001f), 0);
    // Each of the three runs reports its end once, also those without amplitude or length.
    EXPECT_EQ(done, 3);

    // The routine belongs to panel, which lives on, but moves Body; it has to stop by itself when
    // Body is gone.
    auto handle = panel.startRoutine(Shake(&body.transform(), 1, 1, 1, 1));
    world().destroyNow(body);
    frame();
    EXPECT_FALSE(routines().running(handle));
}

TEST(CameraExtension, TurnsAnglesIntoHeightsAndBack) {
    // The height is 2 * 10 * tan(90° / 2) = 20; the two lines below solve the same equation for
    // the angle and the distance.
    EXPECT_NEAR(GetFrustumHeight(10, 90), 20, 1e-4f);
    EXPECT_NEAR(GetFieldOfView(10, 20), 90, 1e-4f);
    EXPECT_NEAR(GetDistanceFromFrustumHeight(20, 90), 10, 1e-4f);
}

}  // namespace Mirk
