/*
 * Runs 4000 rounds of random input over a changing tree of up to 60 tracked objects, whose
 * handlers delete, move, resize and switch off objects while they are being called. The tracked
 * objects are held as Refs, which turn empty when their object is destroyed; the main loop fills
 * such slots again. The test passes if nothing was logged and the handlers have acted often
 * enough.
 */
#include <random>
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

// Shared by the loop and the handlers and seeded by the test, so one roll more or less changes
// everything that follows.
std::mt19937 dice;
// Gives 0 to sides - 1. Sides must not be 0, so Troublemaker::all has to be filled before a
// handler runs.
int roll(size_t sides) { return int(dice() % sides); }

// Whatever it is told, it changes the tree around it.
struct Troublemaker : Component, virtual IPointerDown, virtual IPointerUp, virtual IPointerExit, virtual IPointerClick, virtual ISelect {
    static inline std::vector<Ref<SceneObject>> all;
    static inline int depth = 0, stirred = 0;
    void stir() {
        // What a stir changes can call further handlers, which stir in turn. At most four are
        // nested, and half of the calls do nothing.
        if (depth > 3 || roll(2)) return;
        ++depth;
        ++stirred;
        SceneObject* other = all[size_t(roll(all.size()))].get();
        // An empty slot gives 99, which matches no case, but the call still counts as stirred.
        switch (other ? roll(7) : 99) {
            case 0: other->setActive(!other->active()); break;
            case 1: world().destroy(*other); break;
            // Destroys the object whose handler is running. What follows in this function may use
            // static members alone.
            case 2: world().destroyNow(object()); break;
            case 3: other->setSiblingIndex(roll(5)); break;
            case 4: if (auto* system = EventSystem::current()) system->enable(false); break;
            case 5: if (auto* group = other->get<CanvasGroup>()) group->setInteractable(!group->interactable()); break;
            case 6: if (auto* rect = RectTransform::of(*other)) rect->setSizeDelta({roll(300), roll(300)}); break;
        }
        --depth;
    }
    void onPointerDown(PointerEvent&) override { stir(); }
    void onPointerUp(PointerEvent&) override { stir(); }
    void onPointerExit(PointerEvent&) override { stir(); }
    void onPointerClick(PointerEvent&) override { stir(); }
    void onSelect(UiEvent&) override { stir(); }
    void onDisable() override { stir(); }
    void onGroupChanged() override { stir(); }
    void onRectChanged() override { stir(); }
    static void describe(Types& types) { types.add<Troublemaker, Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick, ISelect>("UiTroublemaker"); }
};

TEST_F(UiTest, SurvivesHandlersThatChangeEverything) {
    describe<Troublemaker>();
    dice.seed(7);
    input() = {};
    Logged log;
    auto& host = world().create("Events");
    auto& events = host.add<EventSystem>();
    host.add<StandardInput>();
    auto& all = Troublemaker::all;
    all.assign(60, {});
    const Type* parts[] = {typeSlot<Image>, typeSlot<Button>, typeSlot<Slider>, typeSlot<RectMask>, typeSlot<CanvasGroup>, typeSlot<HorizontalLayout>,
                           typeSlot<ContentFitter>, typeSlot<Troublemaker>, typeSlot<Troublemaker>, typeSlot<ScrollView>};
    Ref<SceneObject> sheet;
    for (int i = 0; i < 4000; ++i) {
        if (!sheet) {
            sheet = &canvas().object();
            sheet->add<GraphicRaycaster>();
        }
        auto& place = all[size_t(roll(all.size()))];
        // place refers into all, which must therefore keep its size during the loop.
        if (!place) {
            SceneObject* parent = all[size_t(roll(all.size()))].get();
            auto& made = rect(parent ? parent : sheet.get(), {roll(400), roll(400)});
            // An upper anchor of 1 stretches the object with its parent, so that a change of size
            // travels down the tree.
            made.setAnchors({0, 0}, {roll(2), roll(2)});
            place = &made.object();
            made.object().add<Image>();
            // Adds one to four parts. Adding one can set off a handler that destroys the object,
            // so place is looked at before each.
            for (int n = roll(4); place && n >= 0; --n) place->add(*parts[roll(std::size(parts))]);
        }
        if (SceneObject* o = all[size_t(roll(all.size()))].get()) roll(4) ? o->setActive(true) : world().destroy(*o);
        // The line above may have destroyed this very object.
        if (auto* view = place ? place->get<ScrollView>() : nullptr; view && !place->children().empty())
            view->setContent(RectTransform::of(*place->children()[0]));
        vec2 at(roll(1792), roll(1008));
        if (roll(2)) input().press(0, at);
        else if (roll(2)) input().move(0, at);
        else input().release(0, at);
        if (!roll(5)) {
            Key key = roll(2) ? Key::Down : Key::Return;
            input().pressKey(key);
            input().releaseKey(key);
        }
        frame();
        // Handlers can switch the event system off, so it comes back after some rounds; otherwise
        // the rest would run without events.
        if (!events.enabled() && !roll(3)) events.enable(true);
    }
    // Above the limit in stir(), so handlers called while the scene is taken down do nothing.
    Troublemaker::depth = 99;  // enough
    EXPECT_EQ(log.text, "");
    EXPECT_GT(Troublemaker::stirred, 500);
}

}  // namespace
}  // namespace engine
