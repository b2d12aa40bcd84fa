#include <set>

#include "utils/collections/ArrayUtils.h"
#include "utils/collections/CollectionDictionary.h"
#include "utils/collections/CollectionExtensions.h"
#include "utils/collections/ListExtensions.h"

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

TEST(CollectionDictionary, KeysKeepTheirOrderAndOutliveTheirValues) {
  ListDictionary<std::string, int> loads;
  for (const auto& [cargo, amount] : {std::pair("wood", 5), {"coal", 7}, {"wood", 5}}) loads.Add(cargo, amount);
  EXPECT_THAT(loads.Get("wood"), testing::ElementsAre(5, 5));
  EXPECT_EQ(loads.TryGetValue("iron"), nullptr);
  EXPECT_TRUE(loads.Remove("wood", 5));
  EXPECT_THAT(loads.Get("wood"), testing::ElementsAre(5));
  EXPECT_TRUE(loads.Remove("coal", 7));
  EXPECT_FALSE(loads.Remove("sand", 1));
  EXPECT_TRUE(std::ranges::equal(loads.Keys(), std::vector<std::string>{"wood", "coal", "sand"}));
  EXPECT_TRUE(loads.Remove("coal"));
  EXPECT_FALSE(loads.ContainsKey("coal"));

  HashSetDictionary<int, int> visits;
  visits.Add(1, 5);
  visits.Add(1, 5);
  EXPECT_EQ(visits.Get(1).size(), 1u);
}

TEST(ListExtensions, ShufflingReachesEveryOrder) {
  engine::Random::Seed(1);
  std::set<std::vector<int>> orders;
  for (int i = 0; i < 200; ++i) {
    std::vector<int> wagons{1, 2, 3};
    ListExtensions::Shuffle(wagons);
    EXPECT_THAT(wagons, testing::UnorderedElementsAre(1, 2, 3));
    orders.insert(wagons);
  }
  EXPECT_EQ(orders.size(), 6u);
}

}  // namespace
