// Palettes drawn by chance, each under one rule. Hues and shares go from 0 to 1, angles are degrees.
#pragma once
#include <span>
#include <vector>
#include "foundation/colors/bytecolor.h"

namespace Mirk::ProceduralPalette {

using Palette = std::vector<ByteColor>;

Palette GenerateColors_Uniform(int colorCount);
Palette GenerateColors_Hue(int colorCount, float saturation, float luminance);  // any hue
Palette GenerateColors_Saturation(int colorCount, float hue, float luminance);
Palette GenerateColors_Luminance(int colorCount, float hue, float saturation);
Palette GenerateColors_SaturationLuminance(int colorCount, float hue);

// Hues a golden section apart never come close to each other.
Palette GenerateColors_GoldenRatioRainbow(int colorCount, float saturation, float luminance);
Palette GenerateColors_GoldenRatioGradient(int colorCount, std::span<const ByteColor> gradient);
Palette GenerateColors_HueRange(int colorCount, float startHue, float endHue, float saturation, float luminance);
Palette GenerateColors_JitteredRainbow(int colorCount, float startHue, float endHue, float saturation, float luminance, bool jitter);

// Hues from three arcs around one random hue: the arcs' widths, and how far the second and third are turned away.
struct Arcs {
    float offsetAngle1, offsetAngle2, rangeAngle0, rangeAngle1, rangeAngle2;
};
Palette GenerateColors_Harmony(int colorCount, Arcs arcs, float saturation, float luminance);
Palette GenerateColors_Harmony2(int colorCount, Arcs arcs, float saturation, float saturationRange, float luminance, float luminanceRange);

Palette GenerateColors_RandomWalk(int colorCount, ByteColor startColor, float min, float max);
Palette GenerateColors_Offset(int colorCount, ByteColor color, float maxRange);

// Mixes of three colours. With a small control value one of them counts little, which keeps the mix away from grey.
Palette GenerateColors_RandomMix(int colorCount, ByteColor a, ByteColor b, ByteColor c, float greyControl, bool paint);
Palette GenerateColors_RandomAdd(int colorCount, ByteColor a, ByteColor b, ByteColor c, float nonGrayBias);
ByteColor RandomMix(ByteColor a, ByteColor b, ByteColor c, float greyControl);
ByteColor RandomMixHSL(ByteColor a, ByteColor b, ByteColor c, float greyControl);
ByteColor RandomMixPaint(ByteColor a, ByteColor b, ByteColor c, float greyControl);
ByteColor RandomAdd(ByteColor a, ByteColor b, ByteColor c, float nonGrayBias);

ByteColor SampleLinearGradient(std::span<const ByteColor> colors, float t);  // the last colour leads back to the first

}  // namespace Mirk::ProceduralPalette
