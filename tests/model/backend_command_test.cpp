/*
 * Takes backend commands from JSON text to a changed model. Commands are added to a
 * ContextBackendCommands under a name. The push helper parses the text, asks Find for an entry
 * that fits both name and data, and passes that entry to Execute. The command then receives a
 * filled data record and changes the Harbour given as context. The records are described for
 * reflection so that JSON can be read into them.
 */
#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "engine/core/Shared.h"
#include "model/core/BackendCommand.h"
#include "reflect/Json.h"
#include "support/LogCapture.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct JobRecord {
  std::string Id;
  BOOST_DESCRIBE_CLASS(JobRecord, (), (Id), (), ())
};
struct Harbour {
  std::vector<Shared<JobRecord>> Jobs;
  std::vector<std::string> Boards;
};

struct NewJobData {
  Shared<JobRecord> Job;
  BOOST_DESCRIBE_CLASS(NewJobData, (), (Job), (), ())
};
class NewJobCommand : public BackendCommandBase<Harbour, NewJobData> {
  void Execute(const NewJobData& data) override { Context().Jobs.push_back(data.Job); }
};
// Inherits the data type along with the base class, which is what makes its registration clash.
class OtherJobCommand : public NewJobCommand {};

struct BoardData {
  std::string Category;
  BOOST_DESCRIBE_CLASS(BoardData, (), (Category), (), ())
};
class BoardCommand : public BackendCommandBase<Harbour, BoardData> {
  void Execute(const BoardData& data) override { Context().Boards.push_back("board " + data.Category); }
};
struct ProgressData {
  std::string LeaderBoardId;
  BOOST_DESCRIBE_CLASS(ProgressData, (), (LeaderBoardId), (), ())
};
class ProgressCommand : public BackendCommandBase<Harbour, ProgressData> {
  void Execute(const ProgressData& data) override { Context().Boards.push_back("progress " + data.LeaderBoardId); }
};

TEST(BackendCommands, ReadTheirRecordAndChangeTheModels) {
  const LogCapture log;
  Harbour harbour;
  ContextBackendCommands<Harbour> commands(harbour);
  const auto push = [&](std::string_view name, std::string_view text) {
    const boost::json::value data = reflect::ParseJson(text);
    const BackendCommandRegistry::Entry* entry = commands.Find(name, data);
    if (entry != nullptr) commands.Execute(*entry, data);
    return entry != nullptr;
  };
  commands.Add<NewJobCommand>({.CommandName = "Map:NewJob"});
  commands.Add<OtherJobCommand>({.CommandName = "Map:Other"});
  EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("Data type already registered with command")));

  EXPECT_TRUE(push("Map:NewJob", R"({"Job":{"Id":"j1"}})"));
  // The refused registration leaves no entry, so the name is unknown and j2 does not reach the
  // model.
  EXPECT_FALSE(push("Map:Other", R"({"Job":{"Id":"j2"}})"));
  // A number cannot be read as the text Id. Reading fails before the command runs, so the job
  // count stays at one.
  EXPECT_THROW(push("Map:NewJob", R"({"Job":{"Id":3}})"), reflect::JsonError);
  ASSERT_EQ(harbour.Jobs.size(), 1u);
  EXPECT_EQ(harbour.Jobs[0]->Id, "j1");

  // Two kinds of data under one name.
  commands.Add<BoardCommand>({.CommandName = "LeaderBoard:UpdatePlayerProgress", .DataMember = "Category"});
  commands.Add<ProgressCommand>({.CommandName = "LeaderBoard:UpdatePlayerProgress"});
  // The entry with a DataMember is chosen when the data has that member. Without Category the
  // other entry is used, although it was added later.
  push("LeaderBoard:UpdatePlayerProgress", R"({"LeaderBoardId":"7"})");
  push("LeaderBoard:UpdatePlayerProgress", R"({"Category":"team"})");
  EXPECT_THAT(harbour.Boards, ElementsAre("progress 7", "board team"));
}

}  // namespace
