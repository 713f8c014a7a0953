// DebugUI: the one overlay of the workshop, over everything and across scenes. F1 shows and hides its column of buttons.
//
// Anybody may draw on it until the ui's stage of a frame, and again in the next one if it shall stay. Places are pixels of the
// screen, y up, as those of pointers:
//
//   DebugUI::DrawRect({x, y, width, height}, red);        // a frame around it
//   DebugUI::DrawColorBox({x, y, 100, 50}, green, "PressTest");
//
// After that stage, as for a picture of a failure, ui().rebuild() brings it up to date.
#pragma once
#include <array>
#include "app/pools/componentpool.h"
#include "app/singletons/singleton.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

class DebugDrawing;

class DebugUI final : public MirkSingleton<DebugUI> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "Devtools/DebugUI"};

    static void Initialize() { Init(); }
    static void DrawColorBox(const Rect& place, Color color, std::string_view name = "", std::string_view body = "");
    static void DrawRect(const Rect& place, Color color);          // only its four edges
    static void DrawLine(vec2 from, vec2 to, Color color, float width = 3);  // in units
    static void DrawLine(vec3 from, vec3 to, Color color, float width = 3);  // between points of the world, as the main camera sees them
    static void Circle(vec2 center, float radius, Color color);    // a disc, with eight sides as all that is round here
    static float Unit();                                           // pixels for each unit of the interface's canvases

    void Show() { Column->setActive(true); }
    void Hide() { Column->setActive(false); }

    Ref<SceneObject> Column;                                       // of buttons, see debuguilayout.h
    Ref<DebugDrawing> Drawing;
    Ref<GameObjectPool> Labels;
    std::vector<Ref<SceneObject>> Tools;                           // each has a button that switches it

    void OnSingletonInitComplete() override;
    void onFrame() override;
    void onLate() override;
    static void describe(Types&);

private:
    void begin();
    void write(const Rect& place, std::string text);

    int frame_ = 0, labels_ = 0;                                   // when something was last drawn, and how many texts
};

// All that is drawn in one frame, but for the texts.
class DebugDrawing final : public Graphic {
public:
    void Clear();
    void Add(const std::array<vec2, 4>& corners, Color color);     // in turn, in pixels
    bool IsEmpty() const { return quads_.empty(); }
    static void describe(Types& types) { types.add<DebugDrawing, Graphic>("DebugDrawing"); }

protected:
    void populate(UiMesh& mesh) override;

private:
    struct Quad {
        std::array<vec2, 4> corners;
        Color32 color;
    };
    std::vector<Quad> quads_;
};

}  // namespace Mirk
