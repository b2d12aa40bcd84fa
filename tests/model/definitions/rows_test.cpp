/*
 * Builds small databases from SQL text and checks what definition rows work out from their raw
 * columns: lists, prices, colours, sounds, times and summaries over other tables. Each test
 * creates just the tables and columns it needs, opens them through GameDataFile and asks the rows.
 * The values are chosen around the edges, such as NULL, empty text, unknown words, lists of
 * unequal length and levels past the end. Some answers are asked for twice or in a certain order,
 * because a row may keep what it has parsed.
 */
#include "model/definitions/AchievementDefinition.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/CityBuildingUnlockDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/GameDataFile.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "support/LogCapture.h"

// What rows work out from their columns.
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::ThrowsMessage;

class RowsTest : public testing::Test {
 protected:
  LogCapture _log;
};

TEST_F(RowsTest, UnpackPricesFromParallelLists) {
  // Lists are text with semicolons. In the products the amounts outnumber the ids, which is
  // allowed, while the trailing semicolon of product 121 leaves an empty id, which is not.
  const auto definitions = GameDataFile(R"(
    CREATE TABLE train_upgrade (train_level INTEGER, train_parts TEXT, gold INTEGER);
    INSERT INTO train_upgrade VALUES (2, '0;5;0;2', 100), (3, NULL, 0);
    CREATE TABLE warehouse_level (level INTEGER, upgrade_article_ids TEXT, upgrade_article_amounts TEXT);
    INSERT INTO warehouse_level VALUES (1, '', ''), (2, '3;15', '500;40'), (3, '15;3;15', '7;9;8');
    CREATE TABLE product (article_id INTEGER, factory_id INTEGER, article_ids TEXT, article_amounts TEXT);
    INSERT INTO product VALUES (120, 1, '100; 101', '2;3;4'), (121, 1, '100;', '2;3');
  )")
                               .Open();
  const auto upgrades = definitions->Get<TrainUpgradeDefinition>();
  // The place in train_parts decides the article: the second entry becomes article 7 and the
  // fourth article 9, and zeros are left out. The gold follows last, as article 3.
  EXPECT_THAT(upgrades[0]->Price(), ElementsAre(ArticleVO{7, 5}, ArticleVO{9, 2}, ArticleVO{3, 100}));
  // NULL parts and zero gold add nothing, not even an entry with the amount 0.
  EXPECT_THAT(upgrades[1]->Price(), IsEmpty());

  const auto warehouse = [&](int level) { return definitions->Get<WarehouseLevelDefinition>(level); };
  // Article 15 among the upgrade articles is not paid but read as the population limit. For level
  // 2, 3;15 with 500;40 splits into the price of 500 and the limit 40, and the limit has to be
  // right without UpgradePrice having been called.
  EXPECT_EQ(warehouse(2)->RequiredPopulationLimit(), 40) << "asked for before the price";
  EXPECT_THAT(warehouse(2)->UpgradePrice(), ElementsAre(ArticleVO{3, 500}));
  // Level 3 lists article 15 twice. The first, with 7, is taken out as the limit, and the second
  // stays in the price with 8.
  EXPECT_THAT(warehouse(3)->UpgradePrice(), ElementsAre(ArticleVO{3, 9}, ArticleVO{15, 8})) << "only the first";
  EXPECT_EQ(warehouse(1)->RequiredPopulationLimit(), 0);

  const auto products = definitions->GetProductDefinitions(1);
  // The space before 101 does no harm, and the surplus amount 4 is ignored.
  EXPECT_THAT(products[0]->Articles(), ElementsAre(ArticleVO{100, 2}, ArticleVO{101, 3}));
  // Compares addresses: both calls must give the same list object, not a fresh one each time.
  EXPECT_EQ(&products[0]->Articles(), &products[0]->Articles());
  // The second round shows that a failed parse is not remembered as an empty list; asking again
  // throws again.
  for (int attempt = 0; attempt < 2; ++attempt) {
    EXPECT_THAT([&] { products[1]->Articles(); },
                ThrowsMessage<std::invalid_argument>("Parsing IDs failed! Source: [100;]."));
  }
}

// Unknown or empty words fall back to a default, whereas broken numbers and broken JSON throw. The
// two must stay apart.
TEST_F(RowsTest, FallBackWhereATextSaysNothing) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE era (id INTEGER, train_ride_sound TEXT, train_horn_sound TEXT);
    INSERT INTO era VALUES (1, 'TRAIN_DIESEL', ''), (2, 'whisper', '24');
    CREATE TABLE rarity (id INTEGER, ui_background_color TEXT, ui_lighter_color TEXT, ui_darker_color TEXT);
    INSERT INTO rarity VALUES (1, '000000', '', '#ff0000'), (2, 'blue', NULL, NULL);
    CREATE TABLE milestone (id INTEGER, type TEXT); INSERT INTO milestone VALUES (1, 'EVENT'), (2, 'party');
    CREATE TABLE player_level (level INTEGER, rewards TEXT);
    INSERT INTO player_level VALUES (1, NULL), (2, '{"Items":[{"Id":8,"Value":3,"Amount":50}]}'), (3, '{"Items":');
    CREATE TABLE modular_info_window (id INTEGER, body_loca_keys TEXT); INSERT INTO modular_info_window VALUES (1, 'a;;b');
    CREATE TABLE destination (id INTEGER, requirements TEXT);
    INSERT INTO destination VALUES (1, 'region;1000|any|rarity;3'), (2, 'rarity;x');
    CREATE TABLE city_building_unlock (player_level INTEGER, buildings_ids_unlocked TEXT);
    INSERT INTO city_building_unlock VALUES (1, ''), (2, '3;1|5;2');
  )")
                               .Open();
  // Sounds are matched without regard to case, and a number in the text is accepted too: 24 gives
  // horn_electric. The empty horn and the unknown whisper end up at the steam sounds.
  EXPECT_EQ(definitions->Get<EraDefinition>(1)->TrainRideSound(), GenericAudioClip::train_diesel);
  EXPECT_EQ(definitions->Get<EraDefinition>(1)->TrainHornSound(), GenericAudioClip::horn_steam);
  EXPECT_EQ(definitions->Get<EraDefinition>(2)->TrainRideSound(), GenericAudioClip::train_steam);
  EXPECT_EQ(definitions->Get<EraDefinition>(2)->TrainHornSound(), GenericAudioClip::horn_electric);

  const auto common = definitions->Get<RarityDefinition>(1);
  // The lighter colour is empty here and the background black, which gives a grey of 0.4. The #
  // before a colour is optional, as the two filled columns of this row show.
  EXPECT_EQ(common->UiLighterColor(), (engine::Color{0.4f, 0.4f, 0.4f, 1}));
  EXPECT_EQ(common->UiDarkerColor(), (engine::Color{1, 0, 0, 1}));
  // The word blue is no hexadecimal colour, so white takes its place.
  EXPECT_EQ(definitions->Get<RarityDefinition>(2)->UiBackgroundColor(), (engine::Color{1, 1, 1, 1}));

  EXPECT_EQ(definitions->Get<MilestoneDefinition>(1)->Type(), MilestoneType::Event);
  EXPECT_EQ(definitions->Get<MilestoneDefinition>(2)->Type(), MilestoneType::Undefined);

  // A NULL reward leaves Items unset, so it must be tested before anything is read from it.
  EXPECT_FALSE(definitions->Get<PlayerLevelDefinition>(1)->Reward().Items);
  // In the stored JSON, Id 8 is the kind of item, here an article, and Value is the article's own
  // id.
  EXPECT_EQ(definitions->Get<PlayerLevelDefinition>(2)->Reward()[0], (ItemVO{ItemType::Article, 3, 50}));
  EXPECT_THROW(definitions->Get<PlayerLevelDefinition>(3)->Reward(), reflect::JsonError);

  // The empty part between the two semicolons is dropped.
  EXPECT_THAT(definitions->Get<ModularInfoDefinition>(1)->BodyLocaKey(), ElementsAre("a", "b"));
  // A requirement without a value, like any, is skipped, but one whose value is not a number
  // throws.
  EXPECT_THAT(definitions->Get<DestinationDefinition>(1)->Requirements(),
              ElementsAre(JobRequirementData{"region", 1000}, JobRequirementData{"rarity", 3}));
  EXPECT_THAT([&] { definitions->Get<DestinationDefinition>(2)->Requirements(); },
              ThrowsMessage<std::invalid_argument>("Value was not of type int!"));
  const auto unlocks = definitions->Get<CityBuildingUnlockDefinition>();
  EXPECT_THAT(unlocks[0]->BuildingsIdsUnlocked(), IsEmpty());
  EXPECT_THAT(unlocks[1]->BuildingsIdsUnlocked(), ElementsAre(BuildingsVO{3, 1}, BuildingsVO{5, 2}));
}

TEST_F(RowsTest, ContainersTellWhatTheirTrainsHaveInCommon) {
  // The power lists of train_level are read by rarity, so rarity 2 has 10 at level 1 and 30 at
  // level 3, the highest level of these trains. Trains 1 and 2 share their rarity but not their
  // region; trains 1 and 3 share their region but not their rarity.
  const auto definitions = GameDataFile(R"(
    CREATE TABLE train (id INTEGER, max_level INTEGER, region INTEGER, rarity_id INTEGER);
    INSERT INTO train VALUES (1, 3, 1, 2), (2, 3, 2, 2), (3, 3, 1, 4);
    CREATE TABLE train_level (train_level INTEGER, power TEXT); INSERT INTO train_level VALUES (1, '5;10;15'), (3, '9;30;60;90');
    CREATE TABLE container (id INTEGER, power INTEGER, train_rarity_chance TEXT, train_part_rarity_chance TEXT,
                            train_region TEXT, train_specific TEXT);
    INSERT INTO container VALUES
      (1, 0, '0;0;100;0', '', NULL, NULL), (2, 7, '50;50;0;0', '10;0', NULL, NULL), (3, 0, NULL, NULL, NULL, '1'),
      (4, 8, NULL, NULL, NULL, '1;2'),     (5, 8, NULL, NULL, '2;2', '1;2'),        (6, 8, NULL, '0;40', NULL, '3;1');
  )")
                               .Open();
  struct Case {
    int Id, Power, MaxPower;
    bool SameRarity, SameRegion, TrainsOnly, PartsOnly;
  };
  // Container 1 has no power of its own and can only give rarity 3, so it shows 15. Container 3
  // names train 1 and gets 10 and 30. In 4 the column's 8 wins over the computed start, but the
  // maximum is still worked out. Container 5 has the same trains as 4, yet its train_region of 2;2
  // decides and makes the region common. In 6 the rarities 4 and 2 differ, so there is no maximum,
  // and its chance for parts means it is not for trains only.
  const Case cases[] = {{1, 15, 0, true, true, true, false},  {2, 7, 0, false, true, false, false},
                        {3, 10, 30, true, true, true, false}, {4, 8, 30, true, false, true, false},
                        {5, 8, 30, true, true, true, false},  {6, 8, 0, false, true, false, false}};
  for (const Case& expected : cases) {
    // Adds the container's id to a failure, which would otherwise not tell which case it was.
    SCOPED_TRACE(expected.Id);
    const auto container = definitions->Get<ContainerDefinition>(expected.Id);
    EXPECT_THAT(container->GetCapacity(), Pair(expected.Power, expected.MaxPower));
    EXPECT_EQ(container->AreSameRarity(), expected.SameRarity);
    EXPECT_EQ(container->AreSameRegion(), expected.SameRegion);
    EXPECT_EQ(container->IsTrainOnlyContainer(), expected.TrainsOnly);
    EXPECT_EQ(container->IsTrainPartsOnlyContainer(), expected.PartsOnly);
  }
}

TEST_F(RowsTest, AchievementsStayAtTheirLastLevel) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE achievement (id TEXT, levels TEXT, reward_article_id TEXT, reward_amount TEXT);
    INSERT INTO achievement VALUES ('dispatch', '10;50;100', '2;2;2', '5;10;20');
  )")
                               .Open();
  const auto row = definitions->GetAchievementDefinition("dispatch");
  // Progress counts levels from one and rewards from zero, so with the same number of finished
  // levels the two calls differ by one.
  const auto next = [&](int done) {
    return std::pair(row->GetProgressForLevel(done + 1), row->GetRewardForLevel(done)[0].Amount);
  };
  // With no level done the next goal is 10 for a reward of 5; with two done it is 100 for 20. With
  // all three done both stay at their last entry and do not run past the end of the list.
  EXPECT_THAT((std::vector{next(0), next(2), next(3)}), ElementsAre(Pair(10, 5), Pair(100, 20), Pair(100, 20)));
  EXPECT_EQ(row->GetProgressForLevel(0), 0);
  // An unknown id gives an empty pointer and no exception.
  EXPECT_FALSE(definitions->GetAchievementDefinition("other"));
}

TEST_F(RowsTest, ShopOffersKnowTheirPriceAndTime) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE offer_special_pack (id INTEGER, availability_count INTEGER, in_app_purchase_id INTEGER, price TEXT, filter TEXT);
    INSERT INTO offer_special_pack VALUES (1, -1, 4, '{"Id":2,"Amount":30}', NULL),
                                          (2, 3, 0, '{"Id":2,"Amount":30}', '{"Id":7,"From":1,"To":5}');
    CREATE TABLE offer_gem (id INTEGER, in_app_purchase_id INTEGER, start_time TEXT, end_time TEXT);
    INSERT INTO offer_gem VALUES (9, 4, '2027-01-01', NULL), (10, 5, NULL, '2027-01-01');
    CREATE TABLE article (id INTEGER, gem_price REAL); INSERT INTO article VALUES (100, 0.07), (101, 2);
  )")
                               .Open();
  const auto paidWithMoney = definitions->Get<OfferSpecialPackDefinition>(1);
  // Pack 1 has a price in its column, but its in_app_purchase_id takes precedence, so no article
  // price is shown.
  EXPECT_EQ(paidWithMoney->Price(), ArticleVO::Empty);
  // An availability_count of -1 means there is no limit.
  EXPECT_TRUE(paidWithMoney->IsAvailable(1000));
  EXPECT_EQ(paidWithMoney->GetFilterValue<OfferSpecialPackDefinition::MilestoneFilter>(), nullptr);
  const auto pack = definitions->Get<OfferSpecialPackDefinition>(2);
  EXPECT_EQ(pack->Price(), (ArticleVO{2, 30}));
  // The number passed must stay below the count of 3: 2 is still allowed, 3 is not.
  EXPECT_TRUE(pack->IsAvailable(2));
  EXPECT_FALSE(pack->IsAvailable(3));
  EXPECT_EQ(pack->GetFilterValue<OfferSpecialPackDefinition::MilestoneFilter>()->To, 5);
  // This has to come after the line above: the first successful read settles the type of the
  // filter, and asking for another type then gives null.
  EXPECT_EQ(pack->GetFilterValue<ArticleVO>(), nullptr) << "it was read as something else";

  const DateTime newYear(2027, 1, 1);
  // The start belongs to the offer and the end does not: offer 9 is valid at the very moment it
  // starts but not a second earlier, and offer 10 is over at the moment it ends. A NULL time
  // leaves that side open.
  EXPECT_TRUE(definitions->Get<OfferGemDefinition>(9)->IsValid(newYear));
  EXPECT_FALSE(definitions->Get<OfferGemDefinition>(9)->IsValid(newYear.AddSeconds(-1)));
  EXPECT_FALSE(definitions->Get<OfferGemDefinition>(10)->IsValid(newYear));
  // The text ends with the offer's id 9 and its in_app_purchase_id 4, so a change to the format
  // would show here.
  EXPECT_EQ(definitions->Get<OfferGemDefinition>(9)->PaymentReferenceId().ToText(), "v1|gem|1|9|4");
  // In binary floating point 0.07 times 100 comes out slightly above 7, and plain rounding up
  // would make it 8. The price must still be 7.
  EXPECT_EQ(definitions->Get<ArticleDefinition>(100)->GemPrice.TimesRoundedUp(100), 7);
  EXPECT_EQ(definitions->Get<ArticleDefinition>(101)->GemPrice.TimesRoundedUp(100), 200);
}

}  // namespace
