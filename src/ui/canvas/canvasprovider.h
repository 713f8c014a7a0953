// The canvases on which panels and dialogs lie. They are shared: one for each layer (panellayers.h), made when somebody first asks for it, and
// belong to nobody. A canvas is switched on while somebody uses it, and rests once the last one has left.
//
//   ScreenSpaceCanvas  before the ui's own camera: the usual home of panels. It goes with its scene.
//   OverlayCanvas      over everything that cameras see, whatever their layers say: dialogs. It is kept across scenes.
//
//   Canvas& canvas = OverlayCanvas::Get(OverlayLayer::Dialog);
//   CanvasUse use(canvas);                     // on, as long as this lives
#pragma once
#include <vector>
#include "app/singletons/singleton.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "ui/canvas/panellayers.h"
#include "ui/panels/common.h"

namespace Mirk {

struct CanvasElement {
    Ref<engine::Canvas> Canvas;
    int Layer = 0;
    bool IsWidthMatch = false, UseRaycaster = false;
    int Width = 0, Height = 0;
};

class CanvasProvider : public MirkSingletonBehaviour {
public:
    static constexpr int DEFAULT_WIDTH = 1366, DEFAULT_HEIGHT = 768;
    Ref<SceneObject> CanvasPrefab;             // of which each one is a copy

    void OnSingletonInitComplete() override;
    static void describe(Types&);

protected:
    virtual bool serves(const CanvasElement& made, const CanvasElement& wanted) const = 0;
    virtual void prepare(Canvas& canvas) = 0;  // before it is first switched on
    Canvas& get(const CanvasElement& wanted);

private:
    std::vector<CanvasElement> canvases;
};

template <class T, class Layer>
class SharedCanvases : public MirkSingleton<T, CanvasProvider> {
public:
    static Canvas& Get(Layer layer) { return Get(layer, false, true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT); }  // for panels and dialogs
    // isWidthMatch: as high as the reference; otherwise as wide, but never lower.
    static Canvas& Get(Layer layer, bool isWidthMatch, bool useRaycaster, int width = CanvasProvider::DEFAULT_WIDTH, int height = CanvasProvider::DEFAULT_HEIGHT) {
        return T::Instance()->get({.Layer = int(layer), .IsWidthMatch = isWidthMatch, .UseRaycaster = useRaycaster, .Width = width, .Height = height});
    }
    static Canvas& DefaultCanvas() { return Get(T::DefaultLayer, true, true); }
};

class OverlayCanvas final : public SharedCanvases<OverlayCanvas, OverlayLayer> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "Canvases/OverlayCanvas"};
    static constexpr OverlayLayer DefaultLayer = OverlayLayer::Default;
    static void describe(Types&);

private:
    bool serves(const CanvasElement& made, const CanvasElement& wanted) const override;
    void prepare(Canvas& canvas) override { canvas.setMode(CanvasMode::Overlay); }
};

class ScreenSpaceCanvas final : public SharedCanvases<ScreenSpaceCanvas, PanelLayer> {
public:
    static constexpr SingletonOptions options{.PrefabName = "Canvases/ScreenSpaceCanvas"};
    static constexpr PanelLayer DefaultLayer = PanelLayer::Default;
    Ref<Camera> UICamera;                      // sees nothing but the ui, after all cameras of the world
    static void describe(Types&);

private:
    bool serves(const CanvasElement& made, const CanvasElement& wanted) const override;  // the first request decides its size
    void prepare(Canvas& canvas) override;
};

// A canvas that a template brings along: it takes its place among those of its layer, before the ui's camera.
class OwnCanvas final : public BaseBehaviour {
public:
    void MirkAwake() override;
    static void describe(Types&);
};

// Keeps a shared canvas switched on.
class CanvasUse {
public:
    CanvasUse() = default;
    explicit CanvasUse(Canvas& canvas);
    CanvasUse(CanvasUse&& other) noexcept : canvas_(std::exchange(other.canvas_, nullptr)) {}
    CanvasUse& operator=(CanvasUse&& other) noexcept {
        std::swap(canvas_, other.canvas_);
        other.Release();
        return *this;
    }
    ~CanvasUse() { Release(); }
    void Release(bool staysOn = false);        // staysOn: also when nobody else uses it

private:
    Ref<Canvas> canvas_;
};

}  // namespace Mirk
