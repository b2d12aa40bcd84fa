/*
 * Checks exact decimal prices and the geometry helpers, mostly at their borders: points on an edge
 * or plane, parallel lines, factors out of range and results too large for their type. Expected
 * values are small enough to follow by hand.
 */
#include "utils/maths/Decimal.h"
#include "utils/maths/GeometryUtils.h"
#include "utils/maths/MathUtils.h"
#include "utils/maths/NavMeshUtils.h"
#include "utils/maths/RectExtensions.h"

namespace {

TEST(LineLineIntersection2D, MeetsOutsideTheRays) {
  // Each line is a point and a direction, and the results count directions from the point: 2 * (1,
  // 0) and (2, -3) + 3 * (0, 1) both give (2, 0). Directions that differ by as little as 0.00005
  // count as parallel.
  const auto found = MathUtils::LineLineIntersection2D({0, 0}, {1, 0}, {2, -3}, {0, 1});
  ASSERT_TRUE(found);
  EXPECT_EQ(found->Point, engine::Vector2(2, 0));
  EXPECT_EQ(found->OnFirst, 2);
  EXPECT_EQ(found->OnSecond, 3);
  EXPECT_FALSE(MathUtils::LineLineIntersection2D({0, 0}, {1, 0}, {0, 1}, {1, 0.00005f}));
}

TEST(TestPlanesPoint, TakesNoPointOnAPlane) {
  // The planes ask for y > 0 and x - 2 > 0. A distance of exactly zero fails, as for (3, 0, 0).
  const std::array planes{engine::Plane({0, 1, 0}, 0), engine::Plane({1, 0, 0}, -2)};
  EXPECT_TRUE(MathUtils::TestPlanesPoint(planes, {3, 1, 0}));
  EXPECT_FALSE(MathUtils::TestPlanesPoint(planes, {3, 0, 0}));
  EXPECT_FALSE(MathUtils::TestPlanesPoint(planes, {1, 1, 0}));
}

Decimal Read(std::string_view text) {
  Decimal number;
  EXPECT_TRUE(Decimal::FromText(text, number)) << text;
  return number;
}

TEST(Decimal, PricesAreExact) {
  struct Case {
    std::string Price;
    std::int32_t Amount;
    std::int32_t Total;
  };
  // In doubles 0.07 * 100 comes out slightly above 7 and would round up to 8; the decimal stays at
  // 7. Rounding goes towards the larger number, so -1.5 gives -1, and a total too large for the
  // type stops at INT32_MAX.
  for (const auto& [price, amount, total] : {
           Case{"0.07", 100, 7},
           Case{"0.07", 101, 8},
           Case{"0.5", 60, 30},
           Case{"2.01", 1, 3},
           Case{"1.1", 10, 11},
           Case{"5e-05", 20000, 1},
           Case{"-1.5", 1, -1},
           Case{"0.000000001", 1, 1},
           Case{"1000000", INT32_MAX, INT32_MAX},
       }) {
    EXPECT_EQ(Read(price).TimesRoundedUp(amount), total) << price << " * " << amount;
  }
}

TEST(Decimal, ReadsAndWritesTexts) {
  const std::vector<std::pair<std::string, std::string>> cases{{"0.50", "0.5"},     {"-.25", "-0.25"},    {"12", "12"},
                                                               {"1.5e+03", "1500"}, {"5e-05", "0.00005"}, {"0.0", "0"}};
  for (const auto& [text, written] : cases) EXPECT_EQ(Read(text).ToText(), written);

  Decimal number;
  // Beside malformed texts, this refuses exponents out of range and the lowest 64-bit integer,
  // whose positive counterpart does not fit the type.
  for (const std::string text : {"", ".", "1,5", "1.2.3", "x", "1e", "1e99", "1e-2147483648", "-9223372036854775808"}) {
    EXPECT_FALSE(Decimal::FromText(text, number)) << text;
  }
  // The double sum is 0.30000000000000004, so reading a number has to round away such noise.
  ASSERT_TRUE(Decimal::FromNumber(0.1 + 0.2, number));
  EXPECT_EQ(number, Read("0.3"));
}

TEST(GeometryUtils, ATriangleHoldsItsEdgesWhicheverWayItTurns) {
  // On the slanted edge x / 4 + y / 3 is 1, as for (2, 1.5), while (2, 1.6) gives about 1.03 and
  // lies outside. Swapping two corners reverses the turn and must not change the answer; a
  // triangle without area holds no point.
  const std::vector<std::pair<engine::Vector2, bool>> cases{{{1, 1}, true},     {{4, 0}, true},      {{2, 1.5f}, true},
                                                            {{2, 1.6f}, false}, {{-0.1f, 1}, false}, {{5, 0}, false}};
  for (const auto& [point, isInside] : cases) {
    EXPECT_EQ(GeometryUtils::IsInsideTriangle({0, 0}, {4, 0}, {0, 3}, point), isInside) << point.x;
    EXPECT_EQ(GeometryUtils::IsInsideTriangle({4, 0}, {0, 0}, {0, 3}, point), isInside) << point.x;
  }
  EXPECT_FALSE(GeometryUtils::IsInsideTriangle({0, 0}, {1, 1}, {2, 2}, {1, 1}));
  EXPECT_EQ(GeometryUtils::CalculateTriangleArea({0, 0}, {4, 0}, {0, 3}), 6);
  EXPECT_EQ(GeometryUtils::CheckLineSide({0, 0}, {1, 0}, {0, 1}), -1);
}

TEST(GeometryUtils, QuadLerpStaysOnTheQuadrangle) {
  // Both factors are limited to 0..1, so 2 and -1 act as 1 and 0 and give the fourth corner. At
  // one half each, the midpoints (2, 2) and (4, 0) average to (3, 1).
  EXPECT_EQ(GeometryUtils::QuadLerp({0, 2, 0}, {4, 2, 0}, {0, 0, 0}, {8, 0, 0}, 2, -1), engine::Vector3(8, 0, 0));
  EXPECT_EQ(GeometryUtils::QuadLerp({0, 2, 0}, {4, 2, 0}, {0, 0, 0}, {8, 0, 0}, 0.5f, 0.5f), engine::Vector3(3, 1, 0));
}

TEST(RotatePointAround, TurnsAsTransformsDoWhateverTheLengthOfTheAxis) {
  // Relative to the centre the point is (0, 2, 4), which a quarter turn brings to (4, 2, 0). An
  // axis of zero length leaves the point alone.
  const engine::Vector3 turned = MathUtils::RotatePointAround({1, 2, 5}, {1, 0, 1}, {0, 3, 0}, 90);
  EXPECT_LT(glm::distance(turned, engine::Vector3(5, 2, 1)), 1e-5f);
  EXPECT_EQ(MathUtils::RotatePointAround({1, 2, 5}, {1, 0, 1}, {0, 0, 0}, 90), engine::Vector3(1, 2, 5));
}

TEST(NavMeshUtils, AreasAreSwitchedByTheirName) {
  engine::Engine engine({.Workers = 0});
  engine::NavigationAreas::Get().Names = {"Walkable", "Water"};
  engine::NavigationAgent agent;
  agent.AreaMask = 1;
  // The mask carries over from case to case. An area's place in the list is its bit, so "Water"
  // adds 2 to 1, and repeating it changes nothing. The unknown "Moon" touches just the top bit.
  const std::vector<std::tuple<const char*, bool, std::uint32_t>> cases{
      {"Water", true, 3}, {"Water", true, 3}, {"Walkable", false, 2}, {"Moon", true, 0x80000002}, {"Moon", false, 2}};
  for (const auto& [area, walkable, mask] : cases) {
    NavMeshUtils::SetAreaWalkable(agent, area, walkable);
    EXPECT_EQ(agent.AreaMask, mask) << area;
  }
}

TEST(RectExtensions, GrowsOnlyTowardsThePoint) {
  RectInt rect{{0, 0}, {2, 2}};
  RectExtensions::Encapsulate(rect, {5, -1});
  EXPECT_EQ(rect.Min, glm::ivec2(0, -1));
  EXPECT_EQ(rect.Max, glm::ivec2(5, 2));
}

}  // namespace
