/*
 * Checks small value types on their own, without a game world: article amounts, items, rewards,
 * purchase references, prices and time windows. Values are built in place and compared whole, so
 * the tests pin down the edges: wrapping integers, lists that are absent rather than empty,
 * malformed text, and instants that fall exactly on a boundary.
 */
#include "model/values/Availability.h"
#include "model/values/PriceVO.h"
#include "model/values/RewardVO.h"
#include "reflect/Json.h"

namespace {

ItemVO Article(std::int32_t id, std::int32_t amount) { return {ItemType::Article, id, amount}; }
ItemVO Train(std::int32_t id) { return {ItemType::Train, id, 1}; }

TEST(ArticleVO, AddsOnlyLikeArticlesAndWraps) {
  // Amounts behave as wrapping 32-bit integers and do not stop at the limit: INT32_MAX + 1 becomes
  // INT32_MIN, and 65536 * 65536 = 2^32 leaves 0.
  EXPECT_EQ((ArticleVO{3, INT32_MAX} + ArticleVO{3, 1}), (ArticleVO{3, INT32_MIN}));
  EXPECT_EQ((ArticleVO{3, 65536} * 65536), (ArticleVO{3, 0}));
  EXPECT_EQ((ArticleVO{3, 4} * ArticleVO{3, 5}), (ArticleVO{3, 20}));
  const auto addUnlike = [] { return ArticleVO{3, 1} + ArticleVO{2, 1}; };
  EXPECT_THAT(addUnlike, testing::ThrowsMessage<std::logic_error>("You can't add ArticleVO with different Article Id"));
  EXPECT_THROW((ArticleVO{3, 1} * ArticleVO{2, 1}), std::logic_error);
  EXPECT_EQ((ArticleVO{3, 5}).ToString(), "5x Article/3");
}

TEST(ItemVO, IsAnArticleOnlyOfThatKind) {
  EXPECT_EQ(Article(SpecialArticles::Gold, 5).ToArticle(), (ArticleVO{3, 5}));
  EXPECT_EQ((ItemVO{ItemType::Container, 3, 5}).ToArticle(), ArticleVO::Empty);
  EXPECT_EQ((ItemVO{ItemType::Container, 12, 5}).ToString(), "5x Container/12");
  EXPECT_THROW(Article(3, 1) + Train(3), std::logic_error);
}

TEST(RewardVO, NormalizeMergesWhatCanBeCounted) {
  // The articles share an id and are summed, 10 + 5 = 15, and come last. The equal trains stay two
  // entries.
  const RewardVO reward({Article(3, 10), Train(7), Article(3, 5), Train(7)});
  EXPECT_EQ(reward.Normalize(), RewardVO({Train(7), Train(7), Article(3, 15)}));
  EXPECT_FALSE(RewardVO(std::vector<ItemVO>()).Normalize().Items);
}

TEST(RewardVO, TellsAMissingListFromAnEmptyOne) {
  // A default item leaves the reward without a list. HasOnlyItems tells the two apart: it holds
  // for an empty list, where no item breaks the rule, and fails without a list.
  const RewardVO missing{ItemVO{}};
  const RewardVO empty{std::vector<ItemVO>()};
  EXPECT_TRUE(missing.IsEmpty() && empty.IsEmpty());
  EXPECT_FALSE(missing.HasOnlyItems(ItemType::Train));
  EXPECT_TRUE(empty.HasOnlyItems(ItemType::Train));
  EXPECT_FALSE(empty.HasItemsExcept(ItemType::Train));
  EXPECT_FALSE(missing.Multiply(2).Items);

  EXPECT_EQ(reflect::FromJson<RewardVO>("{}"), missing);
  EXPECT_EQ(reflect::FromJson<RewardVO>(R"({"Items":[]})"), empty);
  EXPECT_EQ(reflect::WriteJson(missing), "{}");
  EXPECT_EQ(reflect::WriteJson(RewardVO(Article(3, 5))), R"({"Items":[{"Id":8,"Value":3,"Amount":5}]})");
}

TEST(RewardVO, MultipliesACopy) {
  const RewardVO reward({Train(7), Article(3, 5)});
  EXPECT_EQ(reward.Multiply(3)[1], Article(3, 15));
  EXPECT_EQ(reward[1], Article(3, 5));
  EXPECT_EQ(reward.First(ItemType::Article), Article(3, 5));
  EXPECT_EQ(reward.First(ItemType::Container), std::nullopt);
}

TEST(ReferenceId, ReadsWhatItWrites) {
  // The text puts OfferId before PackId and InAppPurchaseId, unlike the order of the fields.
  const ReferenceId gem{.TableName = "gem", .PackId = 12, .InAppPurchaseId = 7, .OfferId = 1};
  EXPECT_EQ(gem.ToText(), "v1|gem|1|12|7");
  EXPECT_EQ(ReferenceId::ToReferenceId(gem.ToText()), gem);
  EXPECT_EQ(ReferenceId::ToReferenceId("v2|special|3|45|6"), (ReferenceId{"special", 45, 6, 3}));
  // Exactly five parts are needed, and the last three must be numbers; an empty part is not read
  // as 0.
  for (const std::string text : {"", "v1|gem|1|12", "v1|gem|1|12|7|8", "v1|gem|x|12|7", "v1|gem|1||7"}) {
    EXPECT_EQ(ReferenceId::ToReferenceId(text), std::nullopt) << text;
  }
}

TEST(PriceVO, IsRealMoneyWithAReference) {
  EXPECT_FALSE(PriceVO(ArticleVO{2, 5}).IsInAppPurchase());
  EXPECT_TRUE(PriceVO(ReferenceId{"gem"}).IsInAppPurchase());
}

TEST(Availability, CountsItsInstantsIn) {
  const DateTime start(2024, 5, 1);
  // The four instants open and close nested windows, start included and end excluded: valid in [0,
  // 6), playable in [1, 5), running in [1, 6) and expiring in [5, 6) hours.
  const Availability time{start, start.AddHours(1), start.AddHours(5), start.AddHours(6)};
  struct Case {
    double Hours;
    bool IsValid, IsPlayable, IsRunning, IsExpiring;
  };
  for (const Case& expected :
       {Case{-1, false, false, false, false}, Case{0, true, false, false, false}, Case{1, true, true, true, false},
        Case{5, true, false, true, true}, Case{6, false, false, false, false}}) {
    const DateTime now = start.AddHours(expected.Hours);
    EXPECT_EQ(time.IsValid(now), expected.IsValid) << expected.Hours;
    EXPECT_EQ(time.IsPlayable(now), expected.IsPlayable) << expected.Hours;
    EXPECT_EQ(time.IsRunning(now), expected.IsRunning) << expected.Hours;
    EXPECT_EQ(time.IsExpiring(now), expected.IsExpiring) << expected.Hours;
  }
  // The end meant here is the third instant, so at hour 6 the result is 5 - 6 = -1, not cut off at
  // zero.
  EXPECT_EQ(time.GetTimeUntilEnds(start.AddHours(6)), TimeSpan::FromHours(-1));
}

}  // namespace
