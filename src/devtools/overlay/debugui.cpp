/*
 * Collects coloured quads and texts in screen pixels during a frame and shows them through one
 * mesh and a pool of labels. The static drawing calls end in begin, which throws away the last
 * frame's content at the first call of a new frame. onLate does the same when nobody has drawn,
 * and puts surplus labels away. Pixels become canvas units only when the mesh is filled and labels
 * are placed.
 */
#include "devtools/overlay/debugui.h"
#include "devtools/developergui.h"
#include "devtools/overlay/debuguilayout.h"
#include "engine/device/input.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/text.h"

namespace Mirk {

// ---- what anybody draws

void DebugUI::DrawColorBox(const Rect& place, Color color, std::string_view name, std::string_view body) {
    DebugUI& ui = *Instance();
    ui.begin();
    const float right = place.x + place.width, top = place.y + place.height;
    ui.Drawing->Add({vec2(place.x, place.y), {place.x, top}, {right, top}, {right, place.y}}, color);
    if (!name.empty() || !body.empty()) ui.write(place, std::string(name) + std::string(body));
}
void DebugUI::DrawRect(const Rect& place, Color color) {
    const vec2 min(place.x, place.y), max = min + vec2(place.width, place.height);
    DrawLine(min, vec2(max.x, min.y), color);
    DrawLine(min, vec2(min.x, max.y), color);
    DrawLine(vec2(min.x, max.y), max, color);
    DrawLine(vec2(max.x, min.y), max, color);
}
void DebugUI::DrawLine(vec2 from, vec2 to, Color color, float width) {
    // A line without length has no direction, and normalize would divide by zero.
    if (from == to) return;
    DebugUI& ui = *Instance();
    ui.begin();
    // Both vectors are half a line width long, in pixels. The ends reach out by that much too,
    // which closes the corners of DrawRect. With width 3 and 2 pixels to the unit, a line from (0,
    // 0) to (10, 0) covers x from -3 to 13 and y from -3 to 3.
    const vec2 along = glm::normalize(to - from) * Unit() * width * 0.5f, aside(-along.y, along.x);
    ui.Drawing->Add({from - along - aside, from - along + aside, to + along + aside, to + along - aside}, color);
}
void DebugUI::Circle(vec2 center, float radius, Color color) {
    DebugUI& ui = *Instance();
    ui.begin();
    // Half a side of a regular octagon whose flat sides lie at the radius. With radius 10 it is
    // 4.142: the upright sides measure 8.284, and so do the slanted ones from (4.142, 10) to (10,
    // 4.142).
    const float half = radius * 0.4142f;
    auto at = [&](float x, float y) { return center + vec2(x, y); };
    ui.Drawing->Add({at(-half, -radius), at(-half, radius), at(half, radius), at(half, -radius)}, color);
    // The upright strip above is the middle; these two add the parts to its left and right.
    for (float side : {-1.f, 1.f})
        ui.Drawing->Add({at(side * half, -radius), at(side * half, radius), at(side * radius, half), at(side * radius, -half)}, color);
}
void DebugUI::DrawLine(vec3 from, vec3 to, Color color, float width) {
    Camera* camera = Camera::main();
    if (!camera) return;
    const vec3 a = camera->worldToScreen(from), b = camera->worldToScreen(to);
    // One end behind the camera drops the whole line; it is not cut.
    if (a.z > 0 && b.z > 0) DrawLine(vec2(a), vec2(b), color, width);  // what lies behind has no place on the screen
}
float DebugUI::Unit() { return Instance()->get<Canvas>()->scaleFactor(); }

// ---- what is left of the frame before goes with the first thing that is drawn, or when nobody draws any more

void DebugUI::begin() {
    // The exchange notes the present frame and compares the one before, so the second and later
    // calls in a frame keep what is there.
    if (std::exchange(frame_, time.frame) == time.frame) return;
    Drawing->Clear();
    labels_ = 0;
}
void DebugUI::write(const Rect& place, std::string text) {
    // Labels are used again from the first on, and the pool grows when a frame needs more than it
    // has.
    if (++labels_ > Labels->Capacity()) Labels->SetCapacity(labels_);
    SceneObject& label = Labels->at(labels_ - 1);
    auto& rect = static_cast<RectTransform&>(label.transform());
    rect.setAnchoredPosition(vec2(place.x, place.y) / Unit());
    rect.setSizeDelta(vec2(place.width, place.height) / Unit());
    label.get<Text>()->setText(text);
}

void DebugUI::OnSingletonInitComplete() {
    DebugUILayout::Button(this, 240, 64, "Cheats", [] { DeveloperGUI::Show(); });
    for (auto& tool : Tools) DebugUILayout::Switch(*tool);
}
void DebugUI::onFrame() {
    if (input().keyDown(Key::F1)) Column->active() ? Hide() : Show();
}
void DebugUI::onLate() {
    // Texts are written only together with a box, so an empty mesh means that no label is left
    // either. The test also spares an idle overlay from being rebuilt in each frame.
    if (frame_ != time.frame && !Drawing->IsEmpty()) begin();
    if (Labels->Capacity() > labels_) Labels->SetCapacity(labels_);
}
void DebugUI::describe(Types& types) {
    auto d = types.add<DebugUI, MirkSingletonBehaviour, ISingleton>("DebugUI");
    FIELD(d, Column);
    FIELD(d, Drawing);
    FIELD(d, Labels);
    FIELD(d, Tools);
}

// ---- its mesh

void DebugDrawing::Clear() {
    quads_.clear();
    setVerticesDirty();
}
void DebugDrawing::Add(const std::array<vec2, 4>& corners, Color color) {
    quads_.push_back({corners, toBytes(color)});
    setVerticesDirty();
}
void DebugDrawing::populate(UiMesh& mesh) {
    // Corners are kept in pixels: at 2 pixels to the unit, 200 becomes 100.
    const float units = 1 / DebugUI::Unit();
    for (auto& [corners, color] : quads_) mesh.quad({corners[0] * units, corners[1] * units, corners[2] * units, corners[3] * units}, color, {});
}

}  // namespace Mirk
