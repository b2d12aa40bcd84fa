/*
 * Checks reading colours from hex text, blending them towards white or black, and converting them
 * to hue, saturation and value.
 */
#include "utils/colors/ColorExtensions.h"
#include "utils/colors/ColorUtils.h"

namespace {

TEST(ColorUtils, ReadsHexTexts) {
  const engine::Color fallback{0.25f, 0, 0, 0};
  const engine::Color red{1, 0, 0, 1};
  // Three, four, six or eight digits are read, with at most one "#"; a fourth digit or pair is
  // alpha, so 33 gives 51 / 255 = 0.2. "-1-1-1" has the right length but must fail, although a
  // number parser would accept each "-1".
  const std::vector<std::pair<std::string, engine::Color>> cases{
      {"ff0000", red},      {"#FF0000", red},  {"f00", red},    {"#f000", {1, 0, 0, 0}}, {"#ff000033", {1, 0, 0, 0.2f}},
      {"", fallback},       {"red", fallback}, {"#", fallback}, {"ff00000", fallback},   {"##ff0000", fallback},
      {"-1-1-1", fallback},
  };
  for (const auto& [text, color] : cases) EXPECT_EQ(ColorUtils::FromHexString(text, fallback), color) << text;
}

// Alpha moves towards 1 both ways, as the target is opaque white or black: 0.5 becomes 0.75 or
// 0.25, while alpha 0 becomes 0.5. Amounts above 1 act as 1.
TEST(ColorExtensions, LightensAndDarkens) {
  const engine::Color color{0.5f, 0, 1, 0};
  EXPECT_EQ(ColorExtensions::Lighten(color, 0.5f), (engine::Color{0.75f, 0.5f, 1, 0.5f}));
  EXPECT_EQ(ColorExtensions::Darken(color, 0.5f), (engine::Color{0.25f, 0, 0.5f, 0.5f}));
  EXPECT_EQ(ColorExtensions::Lighten(color, 2), (engine::Color{1, 1, 1, 1}));
  EXPECT_EQ(ColorExtensions::Darken(color, 2), (engine::Color{0, 0, 0, 1}));
}

// Hue is a fraction of a full turn, and greys get 0. The last colour lies a twelfth before red, so
// its hue wraps round to 11 / 12.
TEST(ColorExtensions, TellsHueSaturationAndValue) {
  const std::vector<std::pair<engine::Color, engine::Vector3>> cases{{{0, 0, 0, 1}, {0, 0, 0}},
                                                                     {{0.5f, 0.5f, 0.5f, 1}, {0, 0, 0.5f}},
                                                                     {{1, 0, 0, 1}, {0, 1, 1}},
                                                                     {{0, 0.5f, 0, 1}, {1 / 3.0f, 1, 0.5f}},
                                                                     {{0.5f, 0.5f, 1, 1}, {2 / 3.0f, 0.5f, 1}},
                                                                     {{1, 0, 0.5f, 1}, {11 / 12.0f, 1, 1}}};
  for (const auto& [color, expected] : cases) {
    EXPECT_LT(glm::distance(ColorExtensions::ToHSV(color), expected), 1e-5f) << color.ToText();
  }
}

}  // namespace
