/*
 * Builds lists of random byte colours. Each palette function hands a small rule to generate, which
 * calls it once per colour. What a rule must remember, such as the last hue, lives in its own
 * closure and so lasts for one palette. The draws come from one shared random source, so their
 * number and order are part of the result.
 */
#include "foundation/colors/proceduralpalette.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace Mirk::ProceduralPalette {
namespace {
constexpr float golden = 0.618034f;

double draw() { return random.bits() / 4294967296.; }  // 1 itself never comes
// Scales by 256 so that each byte gets an equal share of the draws: 0.5 gives 128. The clamp
// catches shares pushed below 0 or up to 1 and beyond by an offset.
int toByte(double share) { return int(std::clamp(share * 256, 0., 255.)); }

template <class F>
Palette generate(int count, F color) {
    // A count of zero or less gives an empty palette, and the rule is never called.
    Palette palette;
    for (int i = 0; i < count; ++i) palette.push_back(color());
    return palette;
}
template <class F>
ByteColor eachChannel(F channel) {  // in this order, since each may draw
    int r = channel(&ByteColor::R), g = channel(&ByteColor::G), b = channel(&ByteColor::B);
    return ByteColor::FromArgb(r, g, b);
}

// An end below the start means that the range passes through 0: from 0.9 to 0.1 it is 0.2 wide. A
// draw of 0.75 then gives 1.05, which withinTurn brings back to 0.05.
float span(float startHue, float endHue) { return endHue - startHue + (endHue < startHue ? 1 : 0); }
float withinTurn(float hue) { return hue > 1 ? hue - 1 : hue; }

// Draws along the three arcs laid end to end, so a wider arc is hit more often, then shifts the
// second and third by their offsets. With widths 30, 20 and 10 and a first offset of 100, a draw
// of 0.75 gives 45, which lies in the second arc and becomes 145 degrees.
float harmonyHue(double reference, const Arcs& arcs) {
    double angle = (arcs.rangeAngle0 + arcs.rangeAngle1 + arcs.rangeAngle2) * draw();
    if (angle > arcs.rangeAngle0) angle += angle < arcs.rangeAngle0 + arcs.rangeAngle1 ? arcs.offsetAngle1 : arcs.offsetAngle2;
    return float(std::fmod(reference + angle / 360, 1));
}

using Weights = std::array<double, 3>;
Weights weights(float control) {
    size_t weak = size_t(random.range(0, 3));
    Weights w{draw(), draw(), draw()};
    // A control of 1 leaves the weights as drawn; 0 takes one of the three colours out of the mix.
    w[weak] *= control;
    return w;
}
Weights shares(float control) {
    Weights w = weights(control);
    double sum = w[0] + w[1] + w[2];
    // Three zero weights stay zero, as dividing by their sum would give no number.
    if (sum > 0) for (double& share : w) share /= sum;
    return w;
}
double mix(const Weights& w, double a, double b, double c) { return w[0] * a + w[1] * b + w[2] * c; }
}  // namespace

Palette GenerateColors_Uniform(int colorCount) {
    return generate(colorCount, [] { return eachChannel([](auto) { return toByte(draw()); }); });
}
Palette GenerateColors_Hue(int colorCount, float saturation, float luminance) {
    return generate(colorCount, [=] { return HSL(draw(), saturation, luminance).Color(); });
}
Palette GenerateColors_Saturation(int colorCount, float hue, float luminance) {
    return generate(colorCount, [=] { return HSL(hue, draw(), luminance).Color(); });
}
Palette GenerateColors_Luminance(int colorCount, float hue, float saturation) {
    return generate(colorCount, [=] { return HSL(hue, saturation, draw()).Color(); });
}
Palette GenerateColors_SaturationLuminance(int colorCount, float hue) {
    return generate(colorCount, [=] {
        // Drawn in a statement of its own, because the order in which call arguments are evaluated
        // isn't fixed.
        double saturation = draw();
        return HSL(hue, saturation, draw()).Color();
    });
}

Palette GenerateColors_GoldenRatioRainbow(int colorCount, float saturation, float luminance) {
    return generate(colorCount, [=, hue = draw()]() mutable {
        // The exchange hands out the present hue and stores the next one: after 0.5 comes 1.118,
        // wrapped to 0.118.
        return HSL(std::exchange(hue, std::fmod(hue + golden, 1)), saturation, luminance).Color();
    });
}
Palette GenerateColors_GoldenRatioGradient(int colorCount, std::span<const ByteColor> gradient) {
    // Copies only the view, not the colours; the caller's gradient has to live until this call
    // returns.
    return generate(colorCount, [=, place = draw()]() mutable {
        return SampleLinearGradient(gradient, float(std::exchange(place, std::fmod(place + golden, 1))));
    });
}
Palette GenerateColors_HueRange(int colorCount, float startHue, float endHue, float saturation, float luminance) {
    return generate(colorCount, [=] {
        return HSL(withinTurn(float(draw()) * span(startHue, endHue) + startHue), saturation, luminance).Color();
    });
}
Palette GenerateColors_JitteredRainbow(int colorCount, float startHue, float endHue, float saturation, float luminance, bool jitter) {
    float step = span(startHue, endHue) / float(colorCount);
    return generate(colorCount, [=, i = 0, shared = draw()]() mutable {
        // Each colour has its own slot of the range. With four slots over a full turn from 0, the
        // third colour at a shared draw of 0.5 gets (0.5 + 2) * 0.25 = 0.625. With jitter the
        // place within the slot is drawn anew for each colour.
        float hue = (float(jitter ? draw() : shared) + float(i++)) * step + startHue;
        return HSL(withinTurn(hue), saturation, luminance).Color();
    });
}

Palette GenerateColors_Harmony(int colorCount, Arcs arcs, float saturation, float luminance) {
    return GenerateColors_Harmony2(colorCount, arcs, saturation, 0, luminance, 0);
}
Palette GenerateColors_Harmony2(int colorCount, Arcs arcs, float saturation, float saturationRange, float luminance, float luminanceRange) {
    // One reference hue serves the whole palette, which is what ties its colours together. The
    // ranges reach half their size to either side, so 0 keeps the plain value.
    return generate(colorCount, [=, reference = draw()] {
        float hue = harmonyHue(reference, arcs);
        double s = (draw() - 0.5) * saturationRange + saturation;
        return HSL(hue, s, (draw() - 0.5) * luminanceRange + luminance).Color();
    });
}

Palette GenerateColors_RandomWalk(int colorCount, ByteColor startColor, float min, float max) {
    return generate(colorCount, [=, color = startColor]() mutable {
        // The assignment keeps the new colour as the start of the next step, so the first result
        // is already one step away from startColor. Steps past either end stop at 0 or 255.
        return color = eachChannel([&](auto channel) {
            int sign = random.range(0, 2) ? -1 : 1;
            return toByte(sign * (draw() * (max - min) + min) + color.*channel / 256.);
        });
    });
}
Palette GenerateColors_Offset(int colorCount, ByteColor color, float maxRange) {
    return generate(colorCount, [=] {
        return eachChannel([&](auto channel) { return toByte(color.*channel / 256. + (2 * draw() - 1) * maxRange); });
    });
}

Palette GenerateColors_RandomMix(int colorCount, ByteColor a, ByteColor b, ByteColor c, float greyControl, bool paint) {
    return generate(colorCount, [=] { return paint ? RandomMixHSL(a, b, c, greyControl) : RandomMix(a, b, c, greyControl); });
}
Palette GenerateColors_RandomAdd(int colorCount, ByteColor a, ByteColor b, ByteColor c, float nonGrayBias) {
    return generate(colorCount, [=] { return RandomAdd(a, b, c, nonGrayBias); });
}

ByteColor RandomMix(ByteColor a, ByteColor b, ByteColor c, float greyControl) {
    Weights w = shares(greyControl);
    return eachChannel([&](auto channel) { return int(mix(w, a.*channel, b.*channel, c.*channel)); });
}
ByteColor RandomMixPaint(ByteColor a, ByteColor b, ByteColor c, float greyControl) {
    Weights w = shares(greyControl);
    return eachChannel([&](auto channel) { return 255 - int(mix(w, 255 - a.*channel, 255 - b.*channel, 255 - c.*channel)); });
}
ByteColor RandomMixHSL(ByteColor a, ByteColor b, ByteColor c, float greyControl) {
    Weights w = shares(greyControl);
    HSL x(a), y(b), z(c);
    return HSL(mix(w, x.H(), y.H(), z.H()), mix(w, x.S(), y.S(), z.S()), mix(w, x.L(), y.L(), z.L())).Color();
}
ByteColor RandomAdd(ByteColor a, ByteColor b, ByteColor c, float nonGrayBias) {
    Weights w = weights(nonGrayBias);
    // Comes close to the largest weight but changes smoothly when another takes the lead. Weights
    // 0.5, 0.25 and 0 give about 0.5, so the colours are added at full, half and no strength.
    double strongest = std::pow(std::pow(w[0], 20) + std::pow(w[1], 20) + std::pow(w[2], 20), 0.05);
    return eachChannel([&](auto channel) {
        return strongest > 0 ? int(std::min(mix(w, a.*channel, b.*channel, c.*channel) / strongest, 255.)) : 0;
    });
}

ByteColor SampleLinearGradient(std::span<const ByteColor> colors, float t) {
    if (colors.empty()) return {};
    float place = (t - std::floor(t)) * float(colors.size());
    // A tiny negative t can round up to a whole turn, which would put the index one past the end.
    // For two colours, t = 0.75 gives place 1.5: halfway from the second back to the first.
    size_t i = std::min(size_t(place), colors.size() - 1);
    ByteColor from = colors[i], to = colors[(i + 1) % colors.size()];
    float share = place - float(i);
    return eachChannel([&](auto channel) { return int((1 - share) * float(from.*channel) + share * float(to.*channel)); });
}

}  // namespace Mirk::ProceduralPalette
