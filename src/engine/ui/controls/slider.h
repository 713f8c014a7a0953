// Slider: a value on a line that the player drags. A scroll bar is one whose handle has a length of its own.
#pragma once
#include "engine/ui/controls/boundevent.h"
#include "engine/ui/controls/selectable.h"

namespace engine {

enum class SliderDirection : int32_t { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

class Slider : public Selectable, public virtual IInitializeDrag, public virtual IDrag {
public:
    BoundEvent<float> changed;               // "changes" in templates

    float value() const { return value_; }
    void setValue(float value);              // tells everybody, also when code sets it
    void setValueQuietly(float value);
    float fraction() const;                  // of the way, 0 to 1
    float min() const { return min_; }
    float max() const { return max_; }
    void setRange(float min, float max);

    void onInitializeDrag(PointerEvent& event) override;
    void onPointerDown(PointerEvent& event) override;
    void onDrag(PointerEvent& event) override;
    void onMove(MoveEvent& event) override;
    void onFieldsSet() override;
    void onEnable() override;
    static void describe(Types&);

protected:
    void showValue();
    float handleSize_ = 0;                   // of the whole way

private:
    int axis() const { return int(direction_) / 2; }
    bool reversed() const { return int(direction_) % 2; }
    std::optional<float> fractionAt(const PointerEvent& event) const;
    void follow(const PointerEvent& event);

    Ref<RectTransform> fill_, handle_;       // placed by their anchors inside their parents
    SliderDirection direction_ = SliderDirection::LeftToRight;
    float min_ = 0, max_ = 1, value_ = 0;
    bool whole_ = false;                     // whole numbers only
    float grip_ = 0;                         // where the handle was taken, off its middle
};

class ScrollBar : public Slider {
public:
    float handleSize() const { return handleSize_; }
    void setHandleSize(float size);
    static void describe(Types&);
};

}  // namespace engine
