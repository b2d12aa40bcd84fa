/*
 * Puts small JSON-lines tables through the data program as a child process, then checks either its
 * complaints or what Definitions reads from the SQLite file it made. A test writes tables under
 * data, calls Make, which runs the program through the shell, and on success opens File(). The two
 * tests at the end leave the program out and examine GAME_DATA_FILE itself, for rules between rows
 * and for texts that are needed. Definitions must be opened after Make, since the file does not
 * exist before the first good run.
 */
#include <sys/wait.h>

#include <cstdlib>
#include <regex>

#include "engine/files/Files.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/GameDataFile.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/OfferRegionProbabilityDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "support/LogCapture.h"
#include "utils/text/StringExtensions.h"

// The game data that comes with the game, and the program that makes it from content/data.
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Googletest builds a new fixture for each test, so every test starts with its own TempFolder and
// writes all the tables it needs.
class GameDataTest : public testing::Test {
 protected:
  /// Runs the program over the test's folder and gives what it says; empty when all is well.
  std::string Make() {
    // std::system returns just a status, so the shell sends the error stream to this file. The
    // redirection empties the file at each run, which keeps the complaints of an earlier Make out
    // of the next one.
    const std::string said = (_folder.Path() / "said").string();
    const std::string command = std::string(GAME_DATA_PROGRAM) + " " + (_folder.Path() / "data").string() + " " +
                                File().string() + " 2> " + said;
    // On POSIX this is a wait status, not the exit code itself; WEXITSTATUS takes the code out of
    // it.
    const int result = std::system(command.c_str());
    const std::string text = engine::ReadTextFile(said);
    // Exit code and text must agree: zero with silence, or non-zero with a complaint. A silent
    // failure and a success that prints something both fail here, so callers can judge a run by
    // the returned text alone.
    EXPECT_EQ(WEXITSTATUS(result) == 0, text.empty()) << text;
    return text;
  }
  std::filesystem::path File() const { return _folder.Path() / "data.sqlite"; }

  TempFolder _folder;
  LogCapture _log;
};

// The data folder exists but is empty, and besides the complaint no database may be left behind.
TEST_F(GameDataTest, AFolderWithoutTablesIsNoGameData) {
  std::filesystem::create_directory(_folder.Path() / "data");
  EXPECT_THAT(Make(), HasSubstr("no tables"));
  EXPECT_FALSE(std::filesystem::exists(File()));
}

TEST_F(GameDataTest, UnderstandsNamesListsAndRewards) {
  // The first line is a comment the program has to skip. The names given here, gems for 2 and
  // timber for 100, are what the other tables of this test refer to.
  _folder.Write("data/article.jsonl",
                "// Currencies\n{\"id\": 2, \"name\": \"gems\"}\n{\"id\": 100, \"name\": \"timber\"}\n");
  _folder.Write("data/rarity.jsonl", R"({"id": 2, "name": "Rare"})");
  _folder.Write("data/Location.jsonl", R"({"id": 7, "name": "pinewood"})");
  // A reference may be a name or a number: pinewood becomes location 7, while article 100 is
  // written directly. Requirements are stored as text, with ; inside a pair and | between pairs.
  // Rare is looked up as rarity 2 and the power 30 stays as it is, which gives rarity;2|power;30.
  _folder.Write(
      "data/destination.jsonl",
      R"({"id": 1, "location_id": "pinewood", "article_id": 100, "requirements": [["rarity", "Rare"], ["power", 30]]})");
  // Rewards are written as an amount, an x and a name. The second one, 10x timber, has to come
  // back as article 100 with the amount 10.
  _folder.Write("data/player_level.jsonl", R"({"level": 2, "rewards": ["5x gems", "10x timber"]})");
  _folder.Write("data/offer_special_pack.jsonl", R"({"id": 1, "price": "30x gems", "rewards": ["5x timber"]})");
  ASSERT_EQ(Make(), "");
  const auto definitions = Definitions::Open("1", File());
  const auto destination = definitions->Get<DestinationDefinition>(1);
  EXPECT_EQ(destination->LocationId, 7);
  EXPECT_EQ(destination->Requirements.Raw, "rarity;2|power;30");
  EXPECT_EQ(definitions->Get<PlayerLevelDefinition>(2)->Reward()[1], (ItemVO{ItemType::Article, 100, 10}));
  EXPECT_EQ(definitions->Get<OfferSpecialPackDefinition>(1)->Price(), (ArticleVO{2, 30}));
  // No region table was written, yet asking for its rows must give an empty list and not an error.
  EXPECT_TRUE(definitions->Get<RegionDefinition>().empty()) << "a table without a file is there";
}

TEST_F(GameDataTest, RefusesWhatTheGameCouldNotRead) {
  // The comma runs the write before Make. This good run leaves a database to compare with later,
  // and article 2 stays in the folder for all the cases, so a reference to 2 holds and one to 9
  // does not.
  ASSERT_EQ((_folder.Write("data/article.jsonl", R"({"id": 2})"), Make()), "");
  const std::string before = engine::ReadTextFile(File());
  const std::vector<std::array<std::string, 4>> cases{
      {"product", R"({"article_id": 2, "article_ids": [2, 9]})", "article_ids", "no article 9"},
      {"product", R"({"article_id": "gold"})", "article_id", "no article \"gold\""},
      {"player_level", R"({"level": 1, "rewards": ["1x train/tern"]})", "rewards", "no train \"tern\""},
      {"train", R"({"id": 1, "rarity_id": "Shiny"})", "rarity_id", "Shiny"},
      {"train", R"({"id": 1, "speed": 3})", "speed", "no column"},
      {"train", R"({"id": "one"})", "id", "a number"},
      {"event_shop", R"({"available_from": "soon"})", "available_from", "soon"},
      {"trains", R"({"id": 1})", "trains", "no such table"},
      {"train", "{\"id\": 1}\n{\"id\": 1}", ":2: ", "line 1 has the id 1 too"},
      {"train",
       R"({"id": 1, "name": "tern"})"
       "\n\n"
       R"({"id": 2, "name": "tern"})",
       ":3: ", "line 1 has the name \"tern\" too"},
      {"train", "id,loca_key", "train", "no row"},
  };
  // The complaint must also name the file. Removing the file afterwards matters, as the next case
  // would otherwise fail over this row too.
  for (const auto& [table, row, column, reason] : cases) {
    const auto file = _folder.Write("data/" + table + ".jsonl", row);
    EXPECT_THAT(Make(), AllOf(HasSubstr(file.string()), HasSubstr(column), HasSubstr(reason)));
    std::filesystem::remove(file);
  }
  // Compares the whole content, so a refused run that rewrote even a part of the database would
  // show.
  EXPECT_EQ(engine::ReadTextFile(File()), before) << "the last good file stays";
}

// One region name stands for two numbers, depending on the column. Moors has the id 5 and the
// ordering 3: Location.region and player_region_id take the 5, probability_region_id and
// train_region take the 3. Because the two differ, a mix-up cannot pass unnoticed.
TEST_F(GameDataTest, TrainsKnowTheirRegionByItsNumber) {
  _folder.Write("data/region_v2.jsonl", R"({"id": 5, "name": "moors", "ordering": 3, "type_id": "Regular"})");
  _folder.Write("data/Location.jsonl", R"({"id": 1, "region": "moors"})");
  _folder.Write("data/offer_region_probability.jsonl",
                R"({"player_region_id": "moors", "probability_region_id": ["moors"]})");
  _folder.Write("data/train_upgrade.jsonl", R"({"train_level": 1, "train_region": "moors", "train_parts": [1]})");
  ASSERT_EQ(Make(), "");
  const auto definitions = Definitions::Open("1", File());
  EXPECT_EQ(definitions->Get<LocationDefinition>(1)->RegionId, 5);
  EXPECT_THAT(definitions->Get<OfferRegionProbabilityDefinition>(5)->ProbabilityRegionIds(), ElementsAre(3));
  EXPECT_EQ(definitions->Get<TrainUpgradeDefinition>().at(0)->Region, 3);
}

/// Each case spoils one row of a small world.
TEST_F(GameDataTest, RefusesWhatNobodyCanGet) {
  // These rows lean on each other and have to be complete together: max_level 3 needs the upgrade
  // levels 1 to 3, unlock_level [1, 2] needs two unlock rows and two prices, and the costs rise
  // from level to level. A new rule in the program may need a new row here before any case below
  // can work.
  const std::map<std::string, std::string> world{
      {"article", R"({"id": 3} {"id": 6} {"id": 20} {"id": 30, "loca_key": "ROPE"} {"id": 31, "loca_key": "SAIL"})"},
      {"region_v2", R"({"id": 1, "type_id": "Regular"} {"id": 4, "type_id": "Journey"})"},
      {"offer_region_probability", R"({"player_region_id": 1, "probability_region_id": [1]})"},
      {"Location", R"({"id": 1})"},
      {"destination", R"({"id": 1, "region_id": 1, "article_id": 3} {"id": 2, "region_id": 4, "article_id": 20})"},
      {"event", R"({"id": 1})"},
      {"rarity", R"({"id": 1, "name": "Common"})"},
      {"era", R"({"id": 1} {"id": 2})"},
      {"train", R"({"id": 1, "max_level": 3, "region": 1, "rarity_id": "Common", "era_id": 1})"},
      {"train_set", R"({"locomotive_id": 1})"},
      {"train_upgrade", R"({"train_level": 1, "train_region": 1, "train_rarity": "Common", "train_parts": [1]}
                           {"train_level": 2, "train_region": 1, "train_rarity": "Common", "train_parts": [1], "gold": 30}
                           {"train_level": 3, "train_region": 1, "train_rarity": "Common", "train_parts": [2], "gold": 90})"},
      {"container", R"({"id": 1, "train_rarity_chance": [100, 0, 0, 0]}
                       {"id": 2, "train_part_rarity_chance": [1], "train_part_rarity_amount": [1], "train_part_rarity_max_sum_amount": 9})"},
      {"offer_container", R"({"id": 1, "price_article_id": 3, "containers": [1]})"},
      {"offer_special_pack", R"({"id": 1, "rewards": ["5x 3"]})"},
      {"offer_special", R"({"id": 1, "offer_special_pack": [1]})"},
      {"event_shop", R"({"event_id": 1, "slot": 1, "rewards": ["5x 3"]})"},
      {"unlocked_content", R"({"id": 7})"},
      {"product", R"({"article_id": 30, "article_ids": [3], "article_amounts": [1]}
                     {"article_id": 31, "article_ids": [3, 30], "article_amounts": [1, 1]})"},
      {"milestone", R"({"id": 1, "max_progress": 10})"},
      {"milestone_reward", R"({"milestone_id": 1, "milestone_count": 5})"},
      {"city_building", R"({"id": 1, "unlock_level": [1, 2]})"},
      {"city_building_unlock", R"({"player_level": 1, "buildings_ids_unlocked": [[1, 1]]}
                                  {"player_level": 2, "buildings_ids_unlocked": [[1, 2]]})"},
      {"city_building_price", R"({"building_id": 1, "offer": 1, "price_article_ids": [3], "price_article_amounts": [50]}
                                 {"building_id": 1, "offer": 2, "price_article_ids": [3], "price_article_amounts": [60]})"},
      {"warehouse_level", R"({"level": 2, "upgrade_article_ids": [3], "upgrade_article_amounts": [120]}
                             {"level": 3, "upgrade_article_ids": [3], "upgrade_article_amounts": [450]})"},
  };
  // Rows stand side by side above for reading, but the program wants one per line. Any space
  // between } and { becomes a line break, so :2: in a complaint means the second row of that
  // table.
  const auto write = [&](const std::string& table, const std::string& rows) {
    return _folder.Write("data/" + table + ".jsonl", std::regex_replace(rows, std::regex(R"(\}\s+\{)"), "}\n{"));
  };
  // The unspoiled world must pass first; otherwise a complaint below could come from the world and
  // not from the change.
  for (const auto& [table, rows] : world) write(table, rows);
  ASSERT_EQ(Make(), "");
  const std::vector<std::array<std::string, 4>> cases{
      {"offer_container", R"("price_article_id": 3)", R"("price_article_id": 20)",
       ":1: price_article_id: nothing gives"},
      {"offer_container", R"("containers": [1])", R"("containers": [])", ":1: it sells no container"},
      {"offer_special", "[1]", "[]", ":1: it sells no pack"},
      {"offer_special_pack", R"(["5x 3"])", "[]", ":1: it sells nothing"},
      {"event_shop", R"(, "rewards": ["5x 3"])", "", ":1: it sells nothing"},
      {"train", R"("max_level": 3)", R"("max_level": 4)", ":1: train_upgrade has no level 4"},
      {"train", R"("era_id": 1)", R"("era_id": 1, "event_id": 1)", ":1: only a train"},
      {"train", R"("era_id": 1)", R"("era_id": 1, "reward": 1)", ":1: it needs a container for it alone"},
      {"train_set", "1", "0", ":1: train_set has no wagons"},
      {"train_upgrade", R"([1], "gold": 30)", R"([1], "gold": 300)", ":3: it costs 90"},
      {"train_upgrade", R"("train_parts": [1]})", R"("gold": 1})", ":1: a train that is dismantled"},
      {"container", "[100, 0, 0, 0]", "[0, 0, 0, 0]", ":1: its trains need a chance"},
      {"container", "[100, 0, 0, 0]", "[50, 50, 0, 0]", ":1: its chances are not for the rarities"},
      {"container", "[100, 0, 0, 0]", R"([100, 0, 0, 0], "train_era": [2])", ":1: it shows"},
      {"container", R"("train_part_rarity_chance": [1], )", "", ":2: its train parts need"},
      {"city_building", "[1, 2]", R"([1, 2], "unlocked_by": 7)", ":1: either unlock_level or unlocked_by"},
      {"city_building", "[1, 2]", "[1]", ":1: city_building_price needs"},
      {"city_building", "[1, 2]", "[1, 3]", ":1: city_building_unlock needs a row for player level 3"},
      {"city_building_unlock", "[[1, 2]]", "[]", ":2: city_building opens 2 of"},
      {"city_building_price", "[60]", "[40]", ":2: it costs 40"},
      {"milestone_reward", "5", "50", ":1: its track ends at 10"},
      {"product", "[3]", "[31]", ":1: nobody can make the first one: ROPE, of SAIL, of ROPE"},
      {"warehouse_level", "[120]", "[1200]", ":2: it costs 450"},
  };
  for (const auto& [table, before, after, problem] : cases) {
    // A copy, so the world itself stays whole.
    std::string rows = world.at(table);
    // Replaces the first match only, so the text to find must be unique enough to hit the intended
    // row. If it is not there at all, find gives npos and replace throws std::out_of_range, which
    // fails the test.
    write(table, rows.replace(rows.find(before), before.size(), after));
    EXPECT_THAT(Make(), HasSubstr(problem)) << table << " " << after;
    // Puts the good rows back, so that each case differs from the world in one place.
    write(table, world.at(table));
  }
}

/// What rules expect of the data that a reference alone does not show.
TEST_F(GameDataTest, TheGameStartsWithWholeData) {
  const auto definitions = Definitions::Open("1", GAME_DATA_FILE);

  // The ids must run 1, 2, 3 without a gap, in the order the rows are given out. The counter
  // starts again for each table.
  std::int32_t next = 1;
  for (const auto& building : definitions->Get<CityBuildingDefinition>()) EXPECT_EQ(building->Id, next++);
  next = 1;
  for (const auto& rank : definitions->Get<CompanyRankDefinition>()) EXPECT_EQ(rank->Id, next++);
  next = 1;
  for (const auto& level : definitions->Get<PlayerLevelDefinition>()) {
    EXPECT_EQ(level->Level, next++);
    // Works in both directions: level 1 must have no reward, and every later level must have one.
    EXPECT_EQ(level->Reward().IsEmpty(), level->Level == 1);
  }
  for (const auto& level : definitions->Get<WarehouseLevelDefinition>()) {
    EXPECT_EQ(level->UpgradePrice().empty(), level->Level == 1);
  }
  // The map numbers the ordinary regions by their ordering.
  std::int32_t number = 1;
  // Other kinds of region are passed over without using up a number, so they may stand between the
  // regular ones.
  for (const auto& region : definitions->Get<RegionDefinition>()) {
    if (region->RegionType == RegionType::Regular) {
      EXPECT_EQ(region->Ordering, number++);
    }
  }

  // Asking for the articles also parses both lists of every product, so a malformed list shows up
  // here as an exception.
  for (const auto& product : definitions->Get<ProductDefinition>()) {
    EXPECT_FALSE(product->Articles().empty());
    EXPECT_GT(product->CraftTime, 0);
  }
}

TEST_F(GameDataTest, EveryTextKeyHasItsText) {
  // The path is relative, so the test has to run from the folder that holds content.
  std::string texts = engine::ReadTextFile("content/resources/Localization/EN/game.json");
  sqlite3* database = nullptr;
  // Opening read-only makes a missing database an error; SQLite does not create an empty one then,
  // in which there would be nothing to check.
  ASSERT_EQ(sqlite3_open_v2(GAME_DATA_FILE, &database, SQLITE_OPEN_READONLY, nullptr), SQLITE_OK);
  // It captures nothing because sqlite3_exec takes a plain function pointer; the texts travel
  // through the void pointer instead. SQLite hands over NULL columns as null pointers, which count
  // as no keys here, and one column may hold several keys separated by semicolons.
  const auto check = [](void* all, int, char** values, char**) {
    for (const std::string& key : StringExtensions::ParseStrings(values[0] == nullptr ? "" : values[0], ';')) {
      // Searches the raw text without parsing it, so the spacing in game.json must match exactly.
      // The closing quote and comma keep a key from matching a longer one that begins the same
      // way.
      const bool isThere = static_cast<std::string*>(all)->find("{\"Key\": \"" + key + "\",") != std::string::npos;
      EXPECT_TRUE(isThere) << key << " has no text in content/resources/Localization/EN/game.json";
    }
    // Anything but zero would stop the query, and the missing keys after the first would go
    // unreported.
    return 0;
  };
  for (const DefinitionTable& table : DefinitionTable::All()) {
    for (const DefinitionColumn& column : table.Columns) {
      // Columns are picked by their name, so a new one with loca_ anywhere in it is checked
      // without a change here.
      if (column.Name.find("loca_") == std::string::npos) continue;
      const std::string query = "SELECT \"" + column.Name + "\" FROM \"" + table.Name + "\"";
      EXPECT_EQ(sqlite3_exec(database, query.c_str(), check, &texts, nullptr), SQLITE_OK);
    }
  }
  sqlite3_close(database);
}

}  // namespace
