#include "allocations.h"
#include "engine/core/utf8.h"
#include "engine/render/graphics.h"
#include "engine/ui/text/glyphatlas.h"
#include "engine/ui/text/text.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

// Checks how text is broken into lines, measured, fitted to a box, given glyphs from a shared
// texture and finally drawn. The TextLayout tests work on the layout alone, in units of the font
// size, while the fixtures below put Text components on a canvas and look at them after a setter,
// after a rebuild or as pixels. Where reuse of glyphs matters, the count of drawn glyphs is
// compared before and after. In this first test a '|' marks the start of each line after the
// first, and closing punctuation takes the character before it along.
TEST(TextLayout, BreaksLinesWhereReadersExpectIt) {
    struct Case {
        float width;  // in sizes of the font: a Chinese character is as wide as 1
        std::string_view text, lines;
    } cases[] = {
        {5, "The gate holds", "The gate |holds"}, {100, "The gate\nholds\n", "The gate\n|holds\n|"}, {5, "", ""},
        {5, "half-forgotten", "half-|forgotten"}, {3, "only -15 %", "only |-15 %"}, {3, "Achtung, 15 %", "Achtu|ng, |15 %"},
        {4, "Quoi donc !", "Quoi |donc !"}, {5.6f, "вечера — отдыхай", "вечера — |отдыхай"}, {2, "a\r\n\tb", "a\n| b"},
        {5, "城门守住了。", "城门守住|了。"}, {4, "他说：“好”", "他说：|“好”"}, {3, "第7天，来", "第7|天，来"},
    };
    Asset<Font> font = Resources::load<Font>("text");
    ASSERT_TRUE(font);
    TextLayout layout;
    for (auto& c : cases) {
        layout.set(font, c.text);
        layout.breakLines(c.width);
        std::string lines;
        std::vector<char32_t> characters;
        for (size_t at = 0; at < c.text.size();)
            if (char32_t next = utf8::next(c.text, at); next != '\r') characters.push_back(next == '\t' ? ' ' : next);
        for (auto& line : layout.lines()) {
            if (line.first) lines += '|';
            for (int i = line.first; i < line.end; ++i)
                if (size_t(i) < characters.size()) utf8::append(lines, characters[size_t(i)]);  // one glyph for each
        }
        EXPECT_EQ(lines, c.lines);
    }
}

TEST(TextLayout, NoWordStandsAloneOnASecondLine) {
    TextLayout layout;
    for (std::string_view text : {"The gate holds. All is quiet until the next evening.", "城门守住了。今晚一切平静，直到明天傍晚。"}) {
        layout.set(Resources::load<Font>("text"), text);
        // Half a size narrower than the whole text, so plain filling would leave just the last
        // word or so on the second line; instead the shorter line must have over three quarters of
        // the longer one.
        layout.breakEvenly(layout.width() - 0.5f);
        ASSERT_EQ(layout.lines().size(), 2u);
        auto [shorter, longer] = std::minmax(layout.lines()[0].width, layout.lines()[1].width);
        EXPECT_GT(shorter, 0.75f * longer) << text;
    }
    layout.set(Resources::load<Font>("text"), "Leave the tower? The goblins will like that.");
    // The first line ends after "Leave the tower? ", 16 characters and the space, so a space at
    // the break belongs to the line before it.
    layout.breakEvenly(layout.width() - 1);
    EXPECT_EQ(layout.lines()[0].end, 17);  // a sentence each
    layout.set(Resources::load<Font>("text"), "Day 1\nThe first evening");
    layout.breakEvenly(100);
    EXPECT_EQ(layout.lines()[0].end, 6);  // as it was written
}

TEST(TextLayout, EveryScriptHasItsFace) {
    Asset<Font> title = Resources::load<Font>("title");
    std::u32string text = U"Day +7: 9,5 % — 第7天“好”…";
    std::vector<int8_t> parts;
    title->choose(text, parts);
    std::string chosen;
    for (int part : parts) chosen += char('0' + part);
    // One digit for each character: 0, 1 and 2 are the faces chosen. The comma in "9,5" goes with
    // the digits to 2, the dash between spaces stays at 0, and the quotes and the ellipsis beside
    // Chinese characters take 1.
    EXPECT_EQ(chosen, "0000220022202000" "1211111");
}

class TextTest : public UiTest {
protected:
    Text& text(std::string_view content, vec2 size) {
        auto& made = rect(&sheet.object(), size).object().add<Text>();
        made.setText(content);
        return made;
    }
    // Made after the base class has registered the ui types, which creating a canvas needs; text()
    // may therefore use it from the first line of a test.
    Canvas& sheet = canvas();
};

TEST_F(TextTest, MeasuresAtOnce) {
    Text& t = text("111", {50, 100});
    // No rebuild runs in this test, so each preferred size has to be right directly after a
    // setter.
    float ones = t.preferredWidth();
    EXPECT_GT(ones, 26);
    t.setText("888");
    EXPECT_EQ(t.preferredWidth(), ones);  // counters don't dance
    t.setFontSize(52);
    EXPECT_FLOAT_EQ(t.preferredWidth(), 2 * ones);
    t.setText("8");
    float line = t.preferredHeight();
    t.setText("8 8 8");
    // The box is 50 wide, so at size 52 each 8 takes a line of its own.
    EXPECT_FLOAT_EQ(t.preferredHeight(), 3 * line);
    t.setText("8 8 8 ");
    t.setWraps(false);
    EXPECT_FLOAT_EQ(t.preferredHeight(), line);
    float narrow = t.preferredWidth();
    t.setText("8 8 8\n8");
    EXPECT_FLOAT_EQ(t.preferredWidth(), narrow);
    t.setFont(Resources::load<Font>("title"));
    t.setText("AV");
    float pair = t.preferredWidth();
    t.setText("A");
    float a = t.preferredWidth();
    t.setText("V");
    EXPECT_LT(pair, a + t.preferredWidth() - 1);  // they move together
    t.rectTransform().setSize(0, t.preferredWidth());
    t.setText("");
    EXPECT_EQ(t.preferredWidth(), 0);
}

TEST_F(TextTest, ShrinksUntilItFits) {
    Asset<Font> font = Resources::load<Font>("text");
    TextLayout layout;
    layout.set(font, "Unterschiedlich lange Wörter");
    float size = layout.fit({200, 60}, 10, 40, true, 1.3f);
    EXPECT_TRUE(size > 20 && size < 30) << size;
    EXPECT_TRUE(layout.breakLines(200 / size));
    EXPECT_EQ(layout.lines().size(), 2u);
    // Two lines take 1.3 + 1 = 2.3 sizes, so a height of 60 allows at most about 26. One size more
    // must fail in width or in height, or fit() stopped too early.
    EXPECT_FALSE(layout.breakLines(200 / (size + 1)) && float(layout.lines().size() - 1) * 1.3f + 1 <= 60 / (size + 1));
    EXPECT_LT(layout.fit({200, 60}, 10, 40, false, 1.3f), size);
    EXPECT_EQ(layout.fit({10, 10}, 12, 40, true, 1.3f), 12);
    EXPECT_EQ(layout.fit({1000, 60}, 10, 40, true, 1.3f), 40);
}

TEST_F(TextTest, ACounterCostsNoMemory) {
    Text& counter = text("0", {300, 40});
    Text& still = text("The gate holds", {300, 40});
    long before = 0;
    size_t drawn = 0;
    std::string content;
    for (int i = 0; i < 3000; ++i) {
        // The content repeats after 1000 rounds. Two full passes fill the buffers and the atlas;
        // the third shows the same numbers and must neither allocate nor draw a glyph.
        if (i == 2000) {
            before = allocations;
            drawn = glyphs().drawn();
        }
        content = std::to_string(1000 + i % 1000);
        counter.setText(content);
        ui().rebuild();
    }
    EXPECT_EQ(allocations, before);
    EXPECT_EQ(glyphs().drawn(), drawn);
    EXPECT_FALSE(still.canvasRenderer().mesh().empty());
}

TEST_F(TextTest, PreparedGlyphsAreThereAtFirstSight) {
    std::string_view message = "剩余时间不多";
    // Size 26 is what a new Text has and 3 is the outline set below; with other values the glyphs
    // would be drawn again.
    prepareGlyphs(Resources::load<Font>("text"), message, 26, 1, 3);
    size_t drawn = glyphs().drawn();
    text(message, {300, 40}).setOutline(3, white);
    ui().rebuild();
    EXPECT_EQ(glyphs().drawn(), drawn);
}

TEST_F(TextTest, AllMoveOnToALargerTexture) {
    Text& small = text("The gate holds", {300, 40});
    ui().rebuild();
    auto first = small.mainTexture();
    Text& large = text("城门守住了荒原一片寂静下个夜晚来临箭矢散落各处", {300, 40});
    large.setFontSize(250);
    ui().rebuild();
    EXPECT_GT(large.mainTexture()->width(), first->width());
    EXPECT_EQ(small.mainTexture(), first);  // it still shows what it was laid out with
    ui().rebuild();
    EXPECT_EQ(small.mainTexture(), large.mainTexture());
}

TEST(GlyphAtlas, GrowsAndBeginsAnew) {
    GlyphAtlas atlas(64, 128);
    Asset<Face> face = Resources::load<Face>("Cantarell-Bold.otf");
    std::vector<GlyphAtlas::Place> places;
    int version = atlas.version();
    for (uint32_t glyph = 30; glyph < 120; ++glyph) {
        auto place = atlas.find(face, glyph, {.size = 20});
        // Growing from 64 to 128 keeps what was placed, so the list stays and later glyphs are
        // checked against it. A new version at full width means that the atlas was emptied, and
        // the old places may be used again.
        if (atlas.version() != version && atlas.texture()->width() == 128 && version > 1) places.clear();
        version = atlas.version();
        EXPECT_LE(std::max(place.x + place.width, place.y + place.height), atlas.texture()->width());
        for (auto& other : places)
            EXPECT_FALSE(place.x < other.x + other.width && other.x < place.x + place.width && place.y < other.y + other.height && other.y < place.y + place.height);
        places.push_back(place);
    }
    EXPECT_GT(version, 2);
    EXPECT_EQ(atlas.texture()->width(), 128);
    size_t drawn = atlas.drawn();
    atlas.find(face, 119, {.size = 20});
    EXPECT_EQ(atlas.drawn(), drawn);
    EXPECT_EQ(atlas.find(face, 50, {.size = 900}).width, 0);  // can never lie in it
}

class TextDrawing : public WithUi<Graphics> {
protected:
    TextDrawing() : WithUi(64, 64) {}
    std::vector<uint8_t> pixels() {
        frame();
        renderer().setTarget(target.get());
        renderer().clear({});
        ui().drawOverlay();
        renderer().setTarget(nullptr);
        return target->read();
    }
    Asset<RenderTexture> target = RenderTexture::temporary(64, 64);
};

TEST_F(TextDrawing, StaysCrispWhereverItStands) {
    Canvas& sheet = canvas();
    Text& t = rect(&sheet.object(), {60, 60}).object().add<Text>();
    t.setText("HE");
    t.setFontSize(24);
    t.setAlign(Align::MiddleCenter);
    auto still = pixels();
    int full = 0, part = 0;
    for (size_t i = 3; i < still.size(); i += 4) ++(still[i] == 255 ? full : part);
    EXPECT_GT(full, 100);
    t.rectTransform().setAnchoredPosition({.3f, -.4f});
    // Less than half a pixel in each direction is rounded away, so the image is the same byte for
    // byte.
    EXPECT_EQ(pixels(), still);
    t.rectTransform().setAnchoredPosition(vec2(0));
    t.setFontSize(12);
    sheet.setScaleFactor(2);  // a larger window: the letters are drawn anew, not stretched
    EXPECT_EQ(pixels(), still);
    sheet.setScaleFactor(1);
    t.transform().setLocalScale(2);
    EXPECT_NE(pixels(), still);  // it may still be growing
    // With the scale unchanged for a frame the glyphs are drawn anew at 12 * 2 = 24, the size they
    // had at the start.
    pixels();
    EXPECT_EQ(pixels(), still);
    t.setOutline(2, {0, 0, 1, 1});
    auto outlined = pixels();
    // Counts bytes, not pixels: an opaque blue outline adds a 255 in blue and another in alpha.
    auto inked = [](const std::vector<uint8_t>& p) { return std::count_if(p.begin(), p.end(), [](uint8_t v) { return v == 255; }); };
    EXPECT_GT(inked(outlined), inked(still));
}

}  // namespace
}  // namespace engine
