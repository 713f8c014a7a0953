// Rows and columns: children one after another, in sibling order, with room around and between them. Inactive ones and
// those with <LayoutElement ignore="true"/> are passed over. Switched off, a group leaves its children in place.
#pragma once
#include <vector>
#include "engine/scene/component.h"
#include "engine/ui/layout/layout.h"

namespace engine {

enum class Align : int32_t { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight };

class LayoutGroup : public Component, public virtual LayoutInput, public virtual LayoutController {
public:
    vec4 padding() const { return padding_; }    // left, bottom, right, top
    float spacing() const { return spacing_; }
    void setPadding(vec4 padding) { set(padding_, padding); }
    void setSpacing(float spacing) { set(spacing_, spacing); }
    void setAlign(Align align) { set(align_, align); }
    void setGives(bool widths, bool heights);    // whether children get the sizes that they want; else they keep their own
    void setExpands(bool widths, bool heights);  // whether they share the room that is left

    void measure(int axis) override;
    LayoutSize wanted(int axis) const override { return wanted_[axis]; }
    void arrange(int axis) override;

    void onEnable() override { changed(); }
    void onDisable() override { changed(); }
    void onRectChanged() override { changed(); }
    static void describe(Types&);

protected:
    explicit LayoutGroup(int along) : along_(along) {}

private:
    struct Wish {
        RectTransform* rect;
        LayoutSize size;
    };
    template <class T>
    void set(T& field, T value) {
        if (std::exchange(field, value) != value) changed();
    }
    void changed();
    std::vector<Wish> wishes(int axis) const;    // of the children
    bool gives(int axis) const { return axis ? givesHeights_ : givesWidths_; }
    bool expands(int axis) const { return axis ? expandsHeights_ : expandsWidths_; }

    int along_;
    vec4 padding_{0};
    float spacing_ = 0;
    Align align_ = Align::UpperLeft;
    bool givesWidths_ = false, givesHeights_ = false, expandsWidths_ = false, expandsHeights_ = false;
    LayoutSize wanted_[2];
};

class HorizontalLayout : public LayoutGroup {
public:
    HorizontalLayout() : LayoutGroup(0) {}
    static void describe(Types&);
};
class VerticalLayout : public LayoutGroup {
public:
    VerticalLayout() : LayoutGroup(1) {}
    static void describe(Types&);
};

// What an element wants, said by hand; below 0: no opinion.
class LayoutElement : public Component, public virtual LayoutInput {
public:
    bool ignored() const { return ignore_; }     // groups pass it over
    void setIgnored(bool on);
    void setMin(vec2 size) { set(min_, size); }
    void setPreferred(vec2 size) { set(preferred_, size); }
    void setPreferred(int axis, float size);
    vec2 preferred() const { return preferred_; }
    void setFlexible(vec2 share) { set(flexible_, share); }

    LayoutSize wanted(int axis) const override { return {min_[axis], preferred_[axis], flexible_[axis]}; }
    int layoutPriority() const override { return 1; }
    void onEnable() override { changed(); }
    void onDisable() override { changed(); }
    static void describe(Types&);

private:
    void set(vec2& field, vec2 value);
    void changed();
    bool ignore_ = false;
    vec2 min_{-1}, preferred_{-1}, flexible_{-1};
};

enum class Fit : int32_t { Free, Min, Preferred };

// Gives its own rectangle the size that its content wants.
class ContentFitter : public Component, public virtual LayoutController {
public:
    Fit fit(int axis) const { return axis ? height_ : width_; }
    void setFit(Fit width, Fit height);
    void setMax(vec2 size);
    void arrange(int axis) override;
    bool arrangesItself() const override { return true; }
    void onEnable() override { changed(); }
    void onRectChanged() override { changed(); }
    static void describe(Types&);

private:
    void changed();
    Fit width_ = Fit::Free, height_ = Fit::Free;
    vec2 max_{0};                                // no larger than that; 0: as large as it wants
};

}  // namespace engine
