/*
 * Pins down how the collection helpers treat duplicates, missing keys, empty lists and copies. The
 * cases about keys matter most for callers: some calls create a key as a side effect, and copied
 * dictionaries go on sharing their lists.
 */
#include <set>

#include "utils/collections/ArrayUtils.h"
#include "utils/collections/CollectionDictionary.h"
#include "utils/collections/CollectionExtensions.h"
#include "utils/collections/ListExtensions.h"
#include "utils/collections/SerializableDictionary.h"

namespace {

// The caller's comparison decides what counts as one kind, here the first letter. Keep::Last swaps
// in the later item but leaves the kind where it first appeared, so A2 still stands before B.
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
  // Removing a value takes out one occurrence: of 5, 5 one 5 remains. A key whose list runs empty
  // stays, as "coal" does, and trying to remove from the unknown key "sand" even creates it.
  // TryGetValue adds nothing, so "iron" is absent from the keys. Removing by key alone drops the
  // entry.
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
  EXPECT_THROW(visits.At(2), std::out_of_range);
}

// Adding 7 through the copy shows up in the original because both point to the same list. Set puts
// a new list under a key of the copy alone; its arguments 2, 1 make two elements of value 1.
TEST(CollectionDictionary, ACopySharesTheCollectionsButNotTheKeys) {
  ListDictionary<std::string, int> loads;
  loads.Add("wood", 5);
  auto copy = loads;
  copy.Add("wood", 7);
  copy.Set("coal", MakeShared<std::vector<int>>(2, 1));
  std::string text;
  for (const auto& [cargo, amounts] : copy) text += cargo + " " + std::to_string(amounts->size()) + " ";
  EXPECT_EQ(text, "wood 2 coal 2 ");
  EXPECT_THAT(loads.At("wood"), testing::ElementsAre(5, 7));
  EXPECT_FALSE(loads.ContainsKey("coal"));
}

// Serves as both equality and hash, told apart by the number of arguments. Texts of one length
// count as equal and so must hash alike, which the length itself ensures. "iron" therefore removes
// the stored "coal".
struct SameLength {
  bool operator()(const std::string& left, const std::string& right) const { return left.size() == right.size(); }
  std::size_t operator()(const std::string& text) const { return text.size(); }
};

TEST(CollectionDictionary, SetsMayHaveAnEqualityOfTheirOwn) {
  HashSetDictionary<int, std::string, SameLength, SameLength> names;
  names.Add(1, "coal");
  names.Add(1, "wood");
  EXPECT_EQ(names.Get(1).size(), 1u);
  EXPECT_TRUE(names.Remove(1, "iron"));
}

TEST(SerializableDictionary, IsWrittenAsTwoLists) {
  using Prices = SerializableDictionary<std::string, int>;
  const char* text = R"({"_keys":["wood","coal"],"_values":[7,3]})";
  auto prices = reflect::FromJson<Prices>(text);
  EXPECT_EQ(prices.at("coal"), 3);
  EXPECT_EQ(reflect::WriteJson(prices), text);
  // A repeated key and lists of unequal length are both refused, and the dictionary must keep its
  // two old entries rather than end up half filled.
  for (const char* wrong : {R"({"_keys": ["a", "a"], "_values": [1, 2]})", R"({"_keys": ["a"], "_values": []})"}) {
    EXPECT_THROW(reflect::ReadJson(std::string_view(wrong), reflect::TypeOf<Prices>(), &prices), reflect::JsonError)
        << wrong;
    EXPECT_EQ(prices.size(), 2u);
  }
}

TEST(ListExtensions, OutsideTheListThereIsNothing) {
  const std::vector<int> wagons{4, 4};
  EXPECT_EQ(ListExtensions::TryGet(wagons, 1), 4);
  EXPECT_EQ(ListExtensions::TryGet(wagons, 2), std::nullopt);
  EXPECT_EQ(ListExtensions::TryGet(wagons, -1), std::nullopt);
  // Equal elements make the random pick predictable. An empty list yields the default value of the
  // type, 0 for int.
  EXPECT_EQ(ListExtensions::Random(wagons), 4);
  EXPECT_EQ(ListExtensions::Random(std::vector<int>()), 0);
  std::set<int> kinds{1, 2, 3};
  CollectionExtensions::RemoveRange(kinds, std::vector{3, 1, 7});
  EXPECT_THAT(kinds, testing::ElementsAre(2));
}

TEST(ListExtensions, ShufflingReachesEveryOrder) {
  // The fixed seed keeps the run repeatable. Three items have 3! = 6 orders, and a fair shuffle
  // would practically never miss one in 200 rounds.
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
