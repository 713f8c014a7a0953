// Text: letters on a canvas.
//
//   <Text text="Next day" font="title" size="34" minSize="21" align="middleCenter" color="Ink"/>
//   <Text text="Victory!" font="title" size="46" outline="3.5" outlineColor="Ink"/>
//
// A text wraps at the edges of its rectangle, unless wraps="false". With a minSize it shrinks until it fits: translations
// are longer than what a box was drawn for. Capitals stand in the middle of their line, as the eye wants it on buttons.
#pragma once
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/layout/layout.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/text/textlayout.h"

namespace engine {

class Text : public Graphic, public virtual LayoutInput {
public:
    Text() { raycastTarget_ = false; }                // presses are for what lies below
    const std::string& text() const { return text_; }
    void setText(std::string_view text);              // copied; costs nothing when it is the same
    float fontSize() const { return size_; }
    void setFontSize(float size);
    void setMinSize(float size);                      // 0: it never shrinks
    void setFont(Asset<Font> font);
    void setAlign(Align align);
    void setWraps(bool on);
    void setOutline(float width, Color color);

    // In units of the canvas, exact at once: without wrapping, and the height for its present width.
    float preferredWidth() const;
    float preferredHeight() const;
    bool fits() const;                                // whether there is room for all of it, at its smallest size
    float widthOf(std::string_view text) const;       // of one line, set like this; with spaces at its end

    Asset<Texture> mainTexture() const override { return texture_; }
    LayoutSize wanted(int axis) const override { return {0, axis ? preferredHeight() : preferredWidth(), -1}; }
    void onFieldsSet() override;
    static void describe(Types&);

protected:
    void updateGeometry() override;
    void populate(UiMesh& mesh) override;

private:
    template <class T> void set(T& field, T value);
    const Asset<Font>& font() const;
    TextLayout& layout() const;                       // shaped, as far as there is a font
    float lineHeight() const { return font()->lineHeight() * lineSpacing_; }
    void draw(UiMesh& mesh, float size, Color color, vec2 offset, float edge, float soft) const;

    std::string text_;
    mutable Asset<Font> font_;                        // none: the one named "text"
    float size_ = 26, minSize_ = 0, lineSpacing_ = 1;
    Align align_ = Align::UpperLeft;
    bool wraps_ = true;
    float outline_ = 0;                               // how far it reaches beyond the letters
    Color outlineColor_{0, 0, 0, 1};
    vec2 shadow_{0};
    float shadowSoft_ = 0;
    Color shadowColor_;                               // none as long as it is clear

    mutable TextLayout layout_;
    mutable bool shaped_ = false;
    Asset<Texture> texture_;
};

// Draws glyphs before they are seen. The first sight of a Chinese dialog would cost some milliseconds.
void prepareGlyphs(const Asset<Font>& font, std::string_view text, float size, float pixelsPerUnit, float outline = 0);

}  // namespace engine
