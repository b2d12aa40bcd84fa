/*
 * Writes small SQLite files and checks how Definitions turns them into typed rows: lookups by key
 * and filter, conversion of stored values, settings, unlock levels, sorting, and what an error
 * says. Most tests chain GameDataFile(sql).Open(), so the file object is gone after that statement
 * and the definitions must manage without it. Tests that need the path for an error text or a
 * query of their own keep the file object alive. Tables are read when asked for, so a missing or
 * damaged one shows up at the lookup and not when the file is opened.
 */
#include "model/definitions/Definitions.h"

#include <fmt/format.h>

#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/DefinitionComparers.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/GameDataFile.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/OfferDailySlots.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/PlayerStationRailUnlock.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/TicketDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "support/LogCapture.h"

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

// Keeps the order of the rows, which is what most callers check. Every row is dereferenced, so an
// empty one has to be removed first.
template <class T>
std::vector<std::int32_t> Ids(const std::vector<Row<T>>& rows) {
  std::vector<std::int32_t> ids;
  for (const Row<T>& row : rows) ids.push_back(row->Id);
  return ids;
}

// The ids are out of order to tell stored order from sorted order. Max_Level is spelled unlike the
// name that is looked for, rarity 9 has no name, and NULL stands in a text and in a number column.
constexpr const char* Trains = R"(
  CREATE TABLE train (id INTEGER, loca_key TEXT, Max_Level INTEGER, rarity_id INTEGER, reward INTEGER, unknown TEXT);
  INSERT INTO train VALUES (5, 'TRAIN_HERON', 10, 2, 1, 'x'), (3, 'TRAIN_TERN', 8, 9, NULL, NULL), (4, NULL, 1, 1, 0, '');
)";

class DefinitionsTest : public testing::Test {
 protected:
  LogCapture _log;
};

TEST_F(DefinitionsTest, GivesRowsByKeyAndByFilterInStoredOrder) {
  const auto definitions = GameDataFile(Trains).Open();
  const Row<TrainDefinition> heron = definitions->Get<TrainDefinition>(5);
  EXPECT_EQ(heron->LocaKey, "TRAIN_HERON");
  EXPECT_EQ(heron->Rarity, Rarity::Rare);
  EXPECT_TRUE(heron->IsReward());
  EXPECT_EQ(heron, definitions->Get<TrainDefinition>(5));
  // Find gives an empty row for a missing key, while Get throws and names type and key.
  EXPECT_FALSE(definitions->Find<TrainDefinition>(9));
  EXPECT_THAT(
      [&] { definitions->Get<TrainDefinition>(9); },
      ThrowsMessage<DefinitionNotFoundException>("Definition 'Definitions.TrainDefinition' with key=9 not found!"));

  // As inserted, not sorted by id.
  EXPECT_THAT(Ids(definitions->Get<TrainDefinition>()), ElementsAre(5, 3, 4));
  const auto isPlain = [](const TrainDefinition& train) { return !train.IsReward(); };
  // Train 3 has NULL and train 4 has 0 as reward; both count as none. Find with the same filter
  // gives the first match in stored order, train 3.
  EXPECT_THAT(Ids(definitions->Get<TrainDefinition>(isPlain)), ElementsAre(3, 4));
  EXPECT_EQ(definitions->Find<TrainDefinition>(isPlain)->Id, 3);
}

TEST_F(DefinitionsTest, ConvertsStoredValues) {
  const auto definitions = GameDataFile(std::string(Trains) + R"(
    CREATE TABLE job_type (id INTEGER, repeatable INTEGER, cancelable INTEGER, wait_time INTEGER);
    INSERT INTO job_type VALUES (1, 1, 2, 7);
    CREATE TABLE event_shop (event_id INTEGER, slot INTEGER, available_from TEXT);
    INSERT INTO event_shop VALUES (1, 1, '2027-03-01 12:30:00'), (1, 2, NULL), (1, 3, ' 3/1/2027 12:30 PM');
    CREATE TABLE contractor (id INTEGER, pos_offset TEXT);
    INSERT INTO contractor VALUES (1, '[10, -20, 0]'), (2, NULL), (3, '[10]');
  )")
                               .Open();
  // The column is not matched because of its capitals, so the field keeps 0 although 10 is stored.
  EXPECT_EQ(definitions->Get<TrainDefinition>(5)->MaxLevel, 0) << "Max_Level is not max_level";
  EXPECT_EQ(static_cast<int>(definitions->Get<TrainDefinition>(3)->Rarity), 9) << "numbers without a name pass";
  EXPECT_EQ(definitions->Get<TrainDefinition>(4)->LocaKey, "");
  const auto job = definitions->Get<JobTypeDefinition>(1);
  EXPECT_TRUE(job->Repeatable);
  EXPECT_FALSE(job->Cancelable) << "only 1 is true";
  EXPECT_EQ(job->WaitTimeInSeconds, 7);
  EXPECT_EQ(definitions->GetGameEventShopItemDefinition(1, 1)->AvailableFrom, DateTime(2027, 3, 1, 12, 30));
  // A NULL date becomes the smallest date. The slot after it shows a second notation with AM/PM
  // and a leading blank, which gives the same moment as the first.
  EXPECT_EQ(definitions->GetGameEventShopItemDefinition(1, 2)->AvailableFrom, DateTime::MinValue());
  EXPECT_EQ(definitions->GetGameEventShopItemDefinition(1, 3)->AvailableFrom, DateTime(2027, 3, 1, 12, 30));
  EXPECT_EQ(definitions->Get<ContractorDefinition>(1)->PosOffset(), engine::Vector2(10, -20));
  EXPECT_EQ(definitions->Get<ContractorDefinition>(2)->PosOffset(), engine::Vector2(0));
  // NULL gives the zero vector, but a list with a single number is an error and is not filled up
  // with zeros.
  EXPECT_THROW(definitions->Get<ContractorDefinition>(3)->PosOffset(), std::invalid_argument);
}

/// A column takes any kind of value, whatever the table says.
TEST_F(DefinitionsTest, ReadsANumberAsItStandsOrRefusesIt) {
  // The columns have no type, so SQLite keeps every value in the form it is written: '12' stays
  // text, 12.0 stays a real number. The reader therefore meets each kind as it is.
  const auto definitions = GameDataFile(R"(
    CREATE TABLE job_type (id, repeatable, wait_time);
    INSERT INTO job_type VALUES (1, '1', '12'), (2, 1.0, 12.0), (3, 0, ' 12.0 '), (4, '', ''), (5, 4294967297, -2147483648);
    CREATE TABLE offer_gold (id, coefficient); INSERT INTO offer_gold VALUES (1, '1.5'), (2, 3), (3, '');
    CREATE TABLE article (id, gem_price); INSERT INTO article VALUES (1, '0.5'), (2, 0.5), (3, '');
  )")
                               .Open();
  // Job 5 has 4294967297 as repeatable, which is 2^32 + 1: cut to 32 bits it would be 1 and so
  // true, but it has to be false. Its wait time is the smallest 32-bit number and still fits. The
  // empty texts of job 4 read as false and 0.
  std::vector<std::pair<bool, std::int32_t>> jobs;
  for (const auto& job : definitions->Get<JobTypeDefinition>())
    jobs.emplace_back(job->Repeatable, job->WaitTimeInSeconds);
  EXPECT_THAT(jobs, ElementsAre(std::pair(true, 12), std::pair(true, 12), std::pair(false, 12), std::pair(false, 0),
                                std::pair(false, INT32_MIN)));
  std::vector<float> coefficients;
  for (const auto& offer : definitions->Get<OfferGoldDefinition>()) coefficients.push_back(offer->Coefficient);
  EXPECT_THAT(coefficients, ElementsAre(1.5f, 3, 0));
  std::vector<std::string> prices;
  for (const auto& article : definitions->Get<ArticleDefinition>()) prices.push_back(article->GemPrice.ToText());
  EXPECT_THAT(prices, ElementsAre("0.5", "0.5", "0"));

  // Each value is put into the SQL as it stands, so inner quotes make it text and x'' a blob.
  // 4294967303 is 2^32 + 7 and must not shrink to 7, nor 4294967298 to rarity 2. 1.5 is not
  // rounded to a whole number, 1e39 is beyond the range of a float, and a blob is refused even
  // when its bytes are digits.
  const std::vector<std::array<std::string, 3>> refused{
      {"job_type", "wait_time", "4294967303"}, {"job_type", "wait_time", "'4294967303'"},
      {"job_type", "wait_time", "1.5"},        {"job_type", "wait_time", "'12 s'"},
      {"job_type", "wait_time", "x'3132'"},    {"job_type", "wait_time", "1e300"},
      {"job_type", "repeatable", "'true'"},    {"train", "rarity_id", "4294967298"},
      {"offer_gold", "coefficient", "1e39"},   {"offer_gold", "coefficient", "'much'"},
      {"article", "gem_price", "1e30"},        {"article", "gem_price", "x''"},
  };
  // Row 1 is sound and row 8 holds the bad value, so the error has to point at the right row as
  // well as at the table and column.
  for (const auto& [table, column, value] : refused) {
    const GameDataFile file(
        fmt::format("CREATE TABLE {0} (id, {1}); INSERT INTO {0} VALUES (1, 0), (8, {2})", table, column, value));
    const auto owner = file.Open();
    EXPECT_THAT(
        [&] {
          // The table is only known by its name here, so it is looked up among all tables instead
          // of by type. The name must be one of them, as the result is dereferenced.
          SQLiteDataService(file.Path())
              .ReadTable(*std::ranges::find(DefinitionTable::All(), table, &DefinitionTable::Name), *owner);
        },
        ThrowsMessage<std::runtime_error>(AllOf(HasSubstr("table " + table), HasSubstr("id=8"), HasSubstr(column))))
        << value;
  }
}

TEST_F(DefinitionsTest, ItemsComeFromParallelLists) {
  // The lists are types, values and amounts, and belong together by position: type 8 with value 3
  // and amount 50 is 50 of article 3, type 4 with value 7 and amount 2 is two of train 7.
  EXPECT_THAT(DefinitionUtils::ParseItems({8, 4}, {3, 7}, {50, 2}),
              ElementsAre(ItemVO{ItemType::Article, 3, 50}, ItemVO{ItemType::Train, 7, 2}));
  // Without amounts each item counts once.
  EXPECT_THAT(DefinitionUtils::ParseItems({4}, {7}, {}), ElementsAre(ItemVO{ItemType::Train, 7, 1}));
  // The ids set the length: the second amount has no article and is dropped. In the other
  // direction, a type without a value throws.
  EXPECT_THAT(DefinitionUtils::ParseArticlesToItems({3}, {50, 1}), ElementsAre(ItemVO{ItemType::Article, 3, 50}));
  EXPECT_THROW(DefinitionUtils::ParseItems({8, 4}, {3}, {}), std::out_of_range);
}

TEST_F(DefinitionsTest, AQueryOfOnesOwnGivesRowsToo) {
  const GameDataFile file(std::string(Trains) + "PRAGMA user_version = 7;");
  const auto owner = file.Open();
  const SQLiteDataService data(file.Path());
  // Runs a query on the train table and joins the names, each followed by a blank. The cast holds
  // because the rows were asked for as TrainDefinition.
  const auto query = [&](const std::string& text, std::vector<SQLiteDataService::Argument> arguments) {
    const StoredRows rows = data.Query(DefinitionTable::Of<TrainDefinition>(), *owner, text, arguments);
    std::string names;
    for (std::size_t i = 0; i < rows.Count; ++i) names += static_cast<TrainDefinition*>(rows.At(i))->LocaKey + " ";
    return names;
  };
  // Trains 3, 4 and 5 by id. Train 4 has no name, which leaves two blanks in a row. Only one
  // column is selected; the query need not bring the others.
  EXPECT_EQ(query("SELECT loca_key FROM train WHERE id >= ? ORDER BY id", {3}), "TRAIN_TERN  TRAIN_HERON ");
  EXPECT_EQ(query("SELECT * FROM train WHERE loca_key = ? AND Max_Level < ?", {"TRAIN_TERN", 8.5}), "TRAIN_TERN ");
  // Arguments are compared as values and do not become part of the SQL, so this text is just a
  // name that no train has.
  EXPECT_EQ(query("SELECT * FROM train WHERE loca_key = ?", {"' OR 1 --"}), "");
  EXPECT_THAT([&] { query("SELECT * FROM trains", {}); },
              ThrowsMessage<std::runtime_error>(AllOf(HasSubstr("data.sqlite"), HasSubstr("no such table"))));
  EXPECT_EQ(data.GetUserVersion(), 7);
}

TEST_F(DefinitionsTest, ARowOutlivesTheStoreThatWasReplaced) {
  // The variable later takes a second file that has no article table. The ticket from the first
  // file must still find its article, so a row keeps its own store alive.
  auto definitions = GameDataFile(std::string(Trains) + R"(
    CREATE TABLE ticket (category TEXT, article_id INTEGER); INSERT INTO ticket VALUES ('harbour', 35);
    CREATE TABLE article (id INTEGER, sprite_id TEXT); INSERT INTO article VALUES (35, 'ticket');
  )")
                         .Open();
  const Row<TicketDefinition> ticket = definitions->Get<TicketDefinition>("harbour");
  definitions = GameDataFile("CREATE TABLE ticket (category TEXT)").Open();
  // The new file has the table but no rows, which shows that the lookup really goes to the new
  // store.
  EXPECT_FALSE(definitions->Find<TicketDefinition>("harbour"));
  EXPECT_EQ(ticket->Article()->SpriteId, "ticket") << "read from the file it came from";
}

TEST_F(DefinitionsTest, RefusesAKeyThatIsThereTwice) {
  const auto definitions =
      GameDataFile("CREATE TABLE train (id INTEGER); INSERT INTO train VALUES (1), (2), (1)").Open();
  // Key 2 is there once, but the double key 1 spoils every lookup by key. The second attempt must
  // fail in the same way and not find a half-finished index left by the first.
  for (int attempt = 0; attempt < 2; ++attempt) {
    EXPECT_THAT([&] { definitions->Find<TrainDefinition>(2); },
                ThrowsMessage<std::runtime_error>(AllOf(HasSubstr("train"), HasSubstr("key=1"))));
  }
  // Reading the whole table needs no keys, so all three rows still come.
  EXPECT_EQ(definitions->Get<TrainDefinition>().size(), 3u);
}

TEST_F(DefinitionsTest, SaysWhatIsWrongWithTheFile) {
  const TempFolder folder;
  const auto text = folder.Write("data.sqlite", "<html>Sorry, we are down for maintenance. Please come back later.");
  // One file is no database and the other does not exist. Both must fail on opening, with the path
  // in the message; a missing file must not be taken for an empty database.
  for (const std::filesystem::path& file : {text, folder.Path() / "absent.sqlite"}) {
    EXPECT_THAT([&] { Definitions::Open("1", file); }, ThrowsMessage<std::runtime_error>(HasSubstr(file.string())));
  }

  const GameDataFile file(R"(CREATE TABLE event_shop (event_id INTEGER, available_from TEXT);
                             INSERT INTO event_shop VALUES (7, '2027-03-01'), (8, 'soon'))");
  const auto definitions = file.Open();
  // The file opens although it has no train table; the error comes with the first lookup and names
  // file and table.
  EXPECT_THAT([&] { definitions->Get<TrainDefinition>(1); },
              ThrowsMessage<std::runtime_error>(AllOf(HasSubstr(file.Path().string()), HasSubstr("table train "))));
  // Row 7 is fine and row 8 is not a date. The table has no id column, so the message names the
  // row by event_id, then the column and the stored text in quotes.
  EXPECT_THAT([&] { definitions->Get<EventShopItemDefinition>(); },
              ThrowsMessage<std::runtime_error>(AllOf(HasSubstr(file.Path().string()), HasSubstr("table event_shop "),
                                                      HasSubstr("event_id=8"), HasSubstr("available_from"),
                                                      HasSubstr("\"soon\""))));
}

TEST_F(DefinitionsTest, ReadsSettingsWithAndWithoutDefault) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE game_settings (module TEXT, name TEXT, value TEXT);
    INSERT INTO game_settings VALUES ('train', 'limit', 'other'), ('player', 'limit', ' 12 '), ('player', 'pace', '1.5'),
      ('player', 'open', 'TRUE'), ('player', 'from', '2027-03-01'), ('player', 'slots', '3;5'), ('player', 'odd', '1');
  )")
                               .Open();
  // Module and name must both match: the 'train' module has a limit too, stored first. The blanks
  // around 12 are ignored.
  EXPECT_EQ(definitions->GetGameSettingIntOrDefault("player", "limit", 7), 12);
  // 1.5 is no int, so the default 7 comes back; it is not cut to 1. A missing or unfit value is no
  // fault for these methods, which the empty log confirms below.
  EXPECT_EQ(definitions->GetGameSettingIntOrDefault("player", "pace", 7), 7);
  EXPECT_EQ(definitions->GetGameSettingIntOrDefault("player", "max_level", INT32_MAX), INT32_MAX);
  EXPECT_EQ(definitions->GetGameSettingFloatOrDefault("player", "pace", 7), 1.5f);
  EXPECT_TRUE(_log.Faults().empty());

  const auto setting = [&](const char* name) { return definitions->GetGameSettingDefinition("player", name); };
  EXPECT_EQ(setting("limit")->TryGetInt(), 12);
  EXPECT_EQ(setting("pace")->TryGetFloat(), 1.5f);
  EXPECT_TRUE(setting("open")->TryGetBool());
  EXPECT_EQ(setting("from")->TryGetDateTime(), DateTime(2027, 3, 1));
  EXPECT_THAT(setting("slots")->TryGetIntArray(), ElementsAre(3, 5));
  // In spite of their names, the TryGet methods throw when the text does not fit, and say which
  // setting it was.
  EXPECT_THAT([&] { setting("pace")->TryGetInt(); },
              ThrowsMessage<std::runtime_error>("Could not parse global variable as int. Module=player Key=pace"));
  // 'TRUE' passes as a bool in capitals, but '1' does not.
  EXPECT_THAT([&] { setting("odd")->TryGetBool(); }, ThrowsMessage<std::runtime_error>(HasSubstr("as bool")));
  EXPECT_THAT([&] { setting("max_level"); }, ThrowsMessage<std::runtime_error>(HasSubstr("player/max_level")));
  // Two ways to ask for a missing setting: GetGameSettingDefinition throws, GetSetting gives a
  // setting with an empty key.
  EXPECT_EQ(definitions->GetSetting("player", "max_level")->Key, "");
}

TEST_F(DefinitionsTest, LooksUpWhatALevelUnlocks) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE rails_unlock (level INTEGER, rails_count INTEGER);
    INSERT INTO rails_unlock VALUES (2, 1), (5, 1), (8, 2), (12, 4);
    CREATE TABLE offer_daily_slots (level INTEGER, slots INTEGER); INSERT INTO offer_daily_slots VALUES (6, 2), (4, 1), (9, 3);
    CREATE TABLE city_building_level_population (type_id INTEGER, level INTEGER, total_population INTEGER);
    INSERT INTO city_building_level_population VALUES (1, 3, 60), (2, 1, 99), (1, 1, 10), (1, 2, 30);
  )")
                               .Open();
  // Level 11 lies between the rows for 8 and 12, so the row for 8 counts, with 2 rails.
  EXPECT_EQ(definitions->GetPlayerStationUnlockedRailsPerLevel(11)->RailsCount, 2);
  EXPECT_EQ(definitions->GetPlayerStationUnlockedRailsPerLevel(1)->RailsCount, 4) << "too low: the last row";
  // Level 1 is below the first row. The count is 1 here, while the row lookup above falls to the
  // last row with 4.
  EXPECT_EQ(definitions->GetPlayerStationUnlockedRailsCount(1), 1);
  EXPECT_EQ(definitions->GetPlayerStationUnlockedRailsCount(12), 4);
  // Levels 2 and 5 both have 1 rail, and index 0 gives the later of them. Index 2 gives 8, the
  // level with 2 rails.
  EXPECT_EQ(definitions->GetPlayerStationRailUnlockLevelByRailIndex(0), 5);
  EXPECT_EQ(definitions->GetPlayerStationRailUnlockLevelByRailIndex(2), 8);

  EXPECT_EQ(definitions->GetOfferDailyUnlockLevels(), 4);
  // Index 0 gives level 1, which no row holds; the rows start at level 4 and are stored out of
  // order.
  EXPECT_EQ(definitions->GetOfferDailyUnlockLevel(0), 1);
  EXPECT_EQ(definitions->GetOfferDailyUnlockLevel(2), 4);

  const auto level = [&](int population) {
    return definitions->GetCityBuildingLevelByPopulation(CityBuildingType::Basic, population);
  };
  // A level's total is the population at which the next one begins. With 10, 30 and 60, a
  // population of 0 is level 1, 10 is already level 2, 59 is level 3, and 60 stays at 3 because
  // there is no level 4. The row of type 2 must not mix in.
  EXPECT_THAT((std::vector{level(0), level(10), level(59), level(60)}), ElementsAre(1, 2, 3, 3));
  EXPECT_EQ(definitions->GetCityBuildingLevelByPopulation(CityBuildingType::Superior, 5), 1);
}

TEST_F(DefinitionsTest, OrdersWhatScreensList) {
  const auto definitions = GameDataFile(R"(
    CREATE TABLE product (article_id INTEGER, factory_id INTEGER, level_req INTEGER);
    INSERT INTO product VALUES (20, 1, 5), (21, 1, 2), (22, 2, 1), (23, 1, 2);
    CREATE TABLE event_shop (event_id INTEGER, slot INTEGER, level_from INTEGER, level_to INTEGER);
    INSERT INTO event_shop VALUES (1, 3, 1, 9), (1, 1, 1, 4), (1, 2, 5, 9), (1, 1, 5, 9), (2, 1, 1, 9);
  )")
                               .Open();
  // Sorted by required level: 21 and 23 both need 2 and keep their stored order, 20 needs 5.
  // Product 22 belongs to another factory.
  EXPECT_THAT(Ids(definitions->GetProductDefinitions(1)), ElementsAre(21, 23, 20));
  std::vector<std::int32_t> slots;
  // Level 5 is inside 5 to 9 and 1 to 9 but not inside 1 to 4, so slot 1 appears once. The items
  // come by slot, though slot 3 is stored first.
  for (const auto& item : definitions->GetEventShopItems(1, 5)) slots.push_back(item->Slot);
  EXPECT_THAT(slots, ElementsAre(1, 2, 3));

  std::vector<Row<TrainDefinition>> trains = GameDataFile(Trains).Open()->Get<TrainDefinition>();
  // An empty row is put in front so that sorting has to move it; it must end up last, behind every
  // real row.
  trains.insert(trains.begin(), nullptr);
  std::ranges::sort(trains, SingleKeyDefinitionComparer);
  EXPECT_FALSE(trains.back());
  // Taken out before Ids(), which would dereference it. The others are then in order of their id.
  trains.pop_back();
  EXPECT_THAT(Ids(trains), ElementsAre(3, 4, 5));
}

}  // namespace
