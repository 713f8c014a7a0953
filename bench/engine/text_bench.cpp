// What texts cost before they are drawn.
#include <benchmark/benchmark.h>
#include "engine/engine.h"
#include "engine/render/render.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/glyphatlas.h"
#include "engine/ui/text/text.h"
#include "engine/ui/ui.h"

using namespace engine;

namespace {
Text& text(std::string_view content) {
    // Made at the first call and shared by all texts after it. The lambda would return a copy of
    // the canvas by its deduced type; std::ref carries the reference out.
    static Canvas& sheet = [] {
        if (!typeSlot<Text>) {
            static Types types;
            describeEngine(types);
        }
        Resources::setFolder("assets");
        return std::ref(world().create("Canvas", nullptr, *typeSlot<RectTransform>).add<Canvas>());
    }();
    auto& made = world().create("Text", &sheet.object(), *typeSlot<RectTransform>).add<Text>();
    made.rectTransform().setSizeDelta({300, 100});
    made.setText(content);
    return made;
}

void twentyTextsUnchanged(benchmark::State& state) {
    for (int i = 0; i < 20; ++i) text("The gate holds. The heath is quiet until the next evening.");
    // Only the first round finds new texts to lay out; from then on this is the price of finding
    // nothing changed.
    for (auto _ : state) ui().rebuild();
}
BENCHMARK(twentyTextsUnchanged);

void counterThatChanges(benchmark::State& state) {
    Text& counter = text("0");
    std::string content;
    for (int i = 0; auto _ : state) {
        // Runs from 1000 to 1999 and starts over, so the text differs in each round but always has
        // four digits.
        content = std::to_string(1000 + i++ % 1000);
        counter.setText(content);
        ui().rebuild();
    }
}
BENCHMARK(counterThatChanges);

void firstSightOfAChineseCharacter(benchmark::State& state) {  // with its outline
    Asset<Face> face = Resources::load<Face>("NotoSansSC-Bold.otf");
    GlyphAtlas atlas;
    // Each glyph is looked up for the first time in its atlas. After glyph 3000 the number goes
    // back to 1000 and an empty atlas takes the old one's place, or the later rounds would only
    // find what is there already.
    for (uint32_t glyph = 1000; auto _ : state) {
        atlas.find(face, glyph, {.size = 30});
        atlas.find(face, glyph, {.size = 30, .edge = 3});
        glyph = glyph < 3000 ? glyph + 1 : 1000;
        if (glyph == 1000) atlas = GlyphAtlas();
    }
}
BENCHMARK(firstSightOfAChineseCharacter);
}  // namespace
