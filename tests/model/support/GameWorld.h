#pragma once
#include <boost/json.hpp>

#include "model/RegisterModel.h"
#include "model/core/GameModelContext.h"
#include "model/leaderboards/ILeaderBoardSource.h"
#include "reflect/Json.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

/// Keeps what is asked for until the test answers.
class TestBoards final : public ILeaderBoardSource {
 public:
  bool IsReady() const override { return true; }
  engine::Task<Shared<LeaderboardData>> Load(std::string category, std::string leaderBoardId,
                                             std::int32_t bracket) override {
    Requests.push_back(category + "/" + leaderBoardId + "/" + std::to_string(bracket));
    return _answers.emplace_back().GetTask();
  }
  /// Answers the last request with a board, or with nothing: then it has failed.
  void Answer(const std::string& board = {}) {
    const engine::TaskSource<Shared<LeaderboardData>> answer = _answers.back();
    answer.SetResult(board.empty() ? nullptr : MakeShared<LeaderboardData>(reflect::FromJson<LeaderboardData>(board)));
  }

  std::vector<std::string> Requests;  ///< "category/id/bracket"

 private:
  std::vector<engine::TaskSource<Shared<LeaderboardData>>> _answers;
};

/// The models as the game runs them, over real game data and a clock that the test sets:
///
///   GameWorld world("INSERT INTO article (id, type_id) VALUES (3, 1), (100, 2);", R"({"warehouse": {"Level": 1}})");
///   world.Process(SellArticleInput{.ArticleId = 100, .Amount = 4});
///
/// All tables exist; the rows are the test's own, but for the one setting without which no game begins.
class GameWorld : public IGameServices {
 public:
  explicit GameWorld(const std::string& rows, const std::string& playerData = "{}");
  /// Over the game data that players get.
  struct RealData {};
  GameWorld(RealData, const std::string& playerData);

  /// Runs a player command; whether it was accepted.
  template <class Input>
  bool Process(const Input& input) {
    return Context.CommandProcessor().Process(input) != nullptr;
  }
  /// Applies a command as the server pushes it.
  void Push(const std::string& commandName, const std::string& data);
  /// A section of the player's state as it would be loaded the next time.
  std::string Saved(const std::string& dataName) const;
  /// All sections, by name.
  boost::json::object State() const;
  /// Hands events queued for the next frame out.
  void NextFrame() { Events.DispatchAsyncEvents(); }
  template <class TModel>
  engine::Ref<TModel> Get() const {
    return Context.Get<TModel>();
  }

  DateTime ServerTime() const override { return Now; }
  std::string DeviceId() const override { return "test-device"; }
  engine::Ref<ILeaderBoardSource> LeaderBoards() const override { return _boards.get(); }
  TestBoards& Boards() const { return *_boards; }

  TempFolder Folder;
  LogCapture Log;
  DateTime Now{2030, 1, 1, 12};
  EventAggregator Events;
  GameModelContext Context;
  BackendCommands Pushes{Context};

 private:
  void Load(const std::filesystem::path& gameData, const std::string& playerData);

  std::unique_ptr<TestBoards> _boards = std::make_unique<TestBoards>();
};

/// Writes each event of a type down as it comes:
///   EventRecorder<WarehouseModel::OnArticleChanged> changes(world);
///   EXPECT_EQ(changes.Events.back().Amount, 5);
template <Event E>
class EventRecorder : public engine::Lived {
 public:
  explicit EventRecorder(GameWorld& world) { world.Events.Register(engine::Bind<&EventRecorder::OnEvent>(this)); }
  void OnEvent(const E& event) { Events.push_back(event); }
  std::vector<E> Events;
};
