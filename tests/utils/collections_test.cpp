#include "utils/collections/ArrayUtils.h"
#include "utils/collections/CollectionExtensions.h"

namespace {

TEST(GenerateUniqueWithCounts, CountsKindsInOrderOfAppearance) {
  const std::vector<std::string> items{"A1", "B", "A2"};
  const auto isSameKind = [](const std::string& left, const std::string& right) { return left[0] == right[0]; };
  const auto describe = [&](ArrayUtils::Keep keep) {
    std::string text;
    for (const auto& [item, count] : ArrayUtils::GenerateUniqueWithCounts(items, isSameKind, keep)) {
      text += item + "x" + std::to_string(count) + " ";
    }
    return text;
  };
  EXPECT_EQ(describe(ArrayUtils::Keep::First), "A1x2 Bx1 ");
  EXPECT_EQ(describe(ArrayUtils::Keep::Last), "A2x2 Bx1 ");
}

TEST(CollectionExtensions, IndexOfTheFirstMatch) {
  const std::vector<int> items{5, 7, 7};
  EXPECT_EQ(CollectionExtensions::IndexOf(items, [](int item) { return item == 7; }), 1);
  EXPECT_EQ(CollectionExtensions::IndexOf(items, [](int item) { return item == 9; }), -1);
}

}  // namespace
