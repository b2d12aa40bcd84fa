#include "model/definitions/Definitions.h"

#include "model/definitions/GameDataFile.h"
#include "model/definitions/TrainDefinition.h"
#include "support/LogCapture.h"

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

template <class T>
std::vector<std::int32_t> Ids(const std::vector<Row<T>>& rows) {
  std::vector<std::int32_t> ids;
  for (const Row<T>& row : rows) ids.push_back(row->Id);
  return ids;
}

class DefinitionsTest : public testing::Test {
 protected:
  std::shared_ptr<const Definitions> Open(const std::string& sql) {
    _files.push_back(std::make_unique<GameDataFile>(sql));
    return Definitions::Open("12", _files.back()->Path());
  }

  LogCapture _log;

 private:
  std::vector<std::unique_ptr<GameDataFile>> _files;
};

constexpr const char* Trains = R"(
  CREATE TABLE train (id INTEGER, loca_key TEXT, Max_Level INTEGER, rarity_id INTEGER, reward INTEGER, unknown TEXT);
  INSERT INTO train VALUES (5, 'TRAIN_HERON', 10, 2, 1, 'x'), (3, 'TRAIN_TERN', 8, 9, NULL, NULL), (4, NULL, 1, 1, 0, '');
)";

TEST_F(DefinitionsTest, GivesRowsByKeyAndByFilterInStoredOrder) {
  const auto definitions = Open(Trains);
  const Row<TrainDefinition> heron = definitions->Get<TrainDefinition>(5);
  EXPECT_EQ(heron->LocaKey, "TRAIN_HERON");
  EXPECT_EQ(heron->Rarity, Rarity::Rare);
  EXPECT_TRUE(heron->IsReward());
  EXPECT_EQ(heron, definitions->Get<TrainDefinition>(5));
  EXPECT_FALSE(definitions->Find<TrainDefinition>(9));
  EXPECT_THAT(
      [&] { definitions->Get<TrainDefinition>(9); },
      ThrowsMessage<DefinitionNotFoundException>("Definition 'Definitions.TrainDefinition' with key=9 not found!"));

  EXPECT_THAT(Ids(definitions->Get<TrainDefinition>()), ElementsAre(5, 3, 4));
  const auto isPlain = [](const TrainDefinition& train) { return !train.IsReward(); };
  EXPECT_THAT(Ids(definitions->Get<TrainDefinition>(isPlain)), ElementsAre(3, 4));
  EXPECT_EQ(definitions->Find<TrainDefinition>(isPlain)->Id, 3);
}

TEST_F(DefinitionsTest, ReadsColumnsByExactName) {
  const auto definitions = Open(Trains);
  EXPECT_EQ(definitions->Get<TrainDefinition>(5)->MaxLevel, 0) << "Max_Level is not max_level";
  EXPECT_EQ(static_cast<int>(definitions->Get<TrainDefinition>(3)->Rarity), 9);
  EXPECT_EQ(definitions->Get<TrainDefinition>(4)->LocaKey, "");
}

TEST_F(DefinitionsTest, ARowOutlivesTheStoreThatWasReplaced) {
  auto definitions = Open(Trains);
  const Row<TrainDefinition> heron = definitions->Get<TrainDefinition>(5);
  definitions = Open("CREATE TABLE train (id INTEGER)");
  EXPECT_FALSE(definitions->Find<TrainDefinition>(5));
  EXPECT_EQ(heron->LocaKey, "TRAIN_HERON");
}

TEST_F(DefinitionsTest, RefusesAKeyThatIsThereTwice) {
  const auto definitions = Open("CREATE TABLE train (id INTEGER); INSERT INTO train VALUES (1), (2), (1)");
  for (int attempt = 0; attempt < 2; ++attempt) {
    EXPECT_THAT([&] { definitions->Find<TrainDefinition>(2); },
                ThrowsMessage<DuplicateDefinitionException>(HasSubstr("TrainDefinition' with key=1 ")));
  }
  EXPECT_EQ(definitions->Get<TrainDefinition>().size(), 3u);
}

TEST_F(DefinitionsTest, SaysWhatIsWrongWithTheFile) {
  TempFolder folder;
  const auto text = folder.Write("data.sqlite", "<html>Sorry, we are down for maintenance. Please come back later.");
  for (const std::filesystem::path& file : {text, folder.Path() / "absent.sqlite"}) {
    EXPECT_THAT([&] { Definitions::Open("1", file); }, ThrowsMessage<std::runtime_error>(HasSubstr(file.string())));
  }
  const auto definitions = Open("CREATE TABLE wagon (id INTEGER)");
  EXPECT_THAT([&] { definitions->Get<TrainDefinition>(1); },
              ThrowsMessage<std::runtime_error>(AllOf(HasSubstr("data.sqlite"), HasSubstr("table train"))));
}

}  // namespace
