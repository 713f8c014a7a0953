// CanvasScaler: fits its canvas to the screen, so that elements can be placed in the units of one reference screen.
// It works when it is enabled, never by itself in a frame; a resized window switches every scaler off and on.
#pragma once
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class CanvasScaler : public Component {
public:
    vec2 reference() const { return reference_; }
    float match() const { return match_; }              // 0: always as wide as the reference, 1: as high, between: a mean
    bool keepsHeight() const { return keepsHeight_; }   // a screen wider than the reference is as high as it, and shows more at its sides
    float pixelsPerUnit() const { return pixelsPerUnit_; }
    float worldPixelsPerUnit() const { return worldPixelsPerUnit_; }  // how fine texts of a canvas in the world are
    void setReference(vec2 size);
    void setMatch(float match) { match_ = match; }
    void setKeepsHeight(bool on) { keepsHeight_ = on; }
    void setPixelsPerUnit(float pixels) { pixelsPerUnit_ = pixels; }
    void setWorldPixelsPerUnit(float pixels) { worldPixelsPerUnit_ = pixels; }
    void scaleNow();

    // The scale by which a screen takes the place of the reference.
    static float scaleFor(vec2 screen, vec2 reference, float match);

    void onEnable() override { scaleNow(); }
    static void describe(Types&);

protected:
    vec2 reference_{1792, 1008};
    float match_ = 0;
    bool keepsHeight_ = false;
    float pixelsPerUnit_ = 100;
    float worldPixelsPerUnit_ = 1;

private:
    float toldScale_ = 1, toldPixels_ = 100;            // written only when they change: others may write the canvas too
};

}  // namespace engine
