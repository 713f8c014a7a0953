/*
 * Checks colour arithmetic: fades, hex text, conversion to the hue models and back, and the
 * palette generators. The way back is compared as bytes, because floats may lose a little. Hue is
 * a fraction of the circle, so 1 / 3 is green. The generators draw random numbers, so their tests
 * check bounds and relations instead of whole colours.
 */
#include <gtest/gtest.h>
#include "foundation/colors/colorextension.h"
#include "foundation/colors/proceduralpalette.h"

namespace Mirk {

TEST(Colors, ChangeBlendAndRead) {
    EXPECT_EQ(SetAlpha({1, 0.5f, 0, 1}, 7), (Color{1, 0.5f, 0, 7}));
    EXPECT_EQ(ToHex({0.5f, 0, 0.999f, 1}), "8000FF");
    EXPECT_EQ(ToHex(white), "FFFFFF");
    Color red{1, 0, 0, 1}, clear{0, 0, 0, 0};
    EXPECT_EQ(LerpThroughWhite(red, clear, -1), red);
    EXPECT_EQ(LerpThroughWhite(red, clear, 0.5f), white);
    EXPECT_EQ(LerpThroughWhite(red, clear, 2), clear);
    const Color steps[] = {clear, red, white};
    EXPECT_EQ(Lerp(steps, 0.5f), red);
    EXPECT_EQ(Lerp(steps, 5), white);
}

TEST(Colors, GoByHueAndBack) {
    // ByteColor begins with alpha. For red 200, green 100 and blue 50 the saturation is (200 - 50)
    // / 200 = 0.75 and the hue (100 - 50) / 150 / 6 = 1 / 18.
    struct { ByteColor color; float hue, saturation, brightness; } cases[] = {
        {{255, 255, 0, 0}, 0, 1, 1},      {{255, 0, 255, 0}, 1 / 3.f, 1, 1}, {{255, 0, 0, 255}, 2 / 3.f, 1, 1},
        {{255, 255, 0, 255}, 5 / 6.f, 1, 1}, {{255, 128, 128, 128}, 0, 0, 128 / 255.f}, {{255, 0, 0, 0}, 0, 0, 0},
        {{255, 200, 100, 50}, 1 / 18.f, 0.75f, 200 / 255.f},
    };
    for (auto& c : cases) {
        EXPECT_FLOAT_EQ(c.color.GetHue(), c.hue);
        EXPECT_FLOAT_EQ(c.color.GetSaturation(), c.saturation);
        EXPECT_FLOAT_EQ(c.color.GetBrightness(), c.brightness);
        Color back = HSBColor::FromColor(c.color).ToColor();
        EXPECT_EQ(toBytes(back), toBytes(c.color));
    }
    HSBColor magenta = HSBColor::FromColor({1, 0, 1, 1}), yellow = HSBColor::FromColor({1, 1, 0, 1});
    EXPECT_EQ(toBytes(HSBColor::Lerp(magenta, yellow, 0.5f).ToColor()), (Color32{255, 0, 0, 255}));  // across red, not across green
    HSBColor grey = HSBColor::FromColor({0.5f, 0.5f, 0.5f, 1});
    // Grey has no hue of its own, so the blend takes that of yellow at once.
    EXPECT_FLOAT_EQ(HSBColor::Lerp(grey, yellow, 0.5f).h, yellow.h);

    EXPECT_EQ(HSL(0, 0, 0.5).Color(), ByteColor::FromArgb(127, 127, 127));
    EXPECT_EQ(HSL(0, 1, 0.5).Color(), ByteColor::FromArgb(255, 0, 0));
    EXPECT_EQ(HSL(-0.2, 1.5, 0.5).S(), 1);
    EXPECT_FLOAT_EQ(float(HSL(ByteColor::FromArgb(0, 0, 255)).H()), 2 / 3.f);
    HSL bright(0, 0, 0.6);
    bright.Brightness(2);
    EXPECT_EQ(bright.L(), 1);
}

TEST(ProceduralPalette, KeepsItsRules) {
    using namespace ProceduralPalette;
    random.seed(3);
    EXPECT_TRUE(GenerateColors_Uniform(-1).empty());
    // The range runs from 0.9 through 0 to 0.1. At 0.1 green is 0.1 * 6 * 255 = 153, hence the
    // bound of 155.
    for (ByteColor c : GenerateColors_HueRange(50, 0.9f, 0.1f, 1, 0.5f)) EXPECT_TRUE(c.R == 255 && (c.G < 155 && c.B < 155));
    Palette rainbow = GenerateColors_JitteredRainbow(6, 0, 1, 1, 0.5f, false);
    for (size_t i = 1; i < rainbow.size(); ++i) EXPECT_NEAR(std::fabs(rainbow[i].GetHue() - rainbow[i - 1].GetHue()), i ? 1 / 6.f : 0, 0.01f);
    for (ByteColor c : GenerateColors_Harmony(50, {120, 180, 10, 0, 0}, 1, 0.5f)) EXPECT_EQ(std::max({c.R, c.G, c.B}), 255);

    ByteColor dark{255, 10, 20, 30}, light{255, 110, 120, 130};
    for (auto mix : {RandomMix, RandomMixPaint}) {
        ByteColor c = mix(dark, light, dark, 0.5f);
        // In both colours green is 10 above red, so a mix keeps that distance up to rounding.
        EXPECT_TRUE(c.R >= 10 && c.R <= 110 && std::abs(c.G - c.R - 10) <= 1);
    }
    for (ByteColor c : GenerateColors_Offset(50, light, 0.1f)) EXPECT_NEAR(c.R, 110, 27);
    const ByteColor gradient[] = {dark, light};
    // The gradient closes on itself: 0.5 would be the light colour and 1 is dark again, so 0.25
    // and 0.75 both give (10 + 110) / 2 = 60.
    EXPECT_EQ(SampleLinearGradient(gradient, 0.25f).R, 60);
    EXPECT_EQ(SampleLinearGradient(gradient, 0.75f).R, 60);
    EXPECT_EQ(SampleLinearGradient(gradient, 1).R, 10);
}

}  // namespace Mirk
