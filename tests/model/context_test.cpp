#include <gmock/gmock.h>

#include "model/core/ModelEvents.h"
#include "model/core/ModelTable.h"
#include "model/player/GameModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::Contains;

constexpr const char* Rows = R"(
  INSERT INTO player_level (level) VALUES (1);
  INSERT INTO warehouse_level (level) VALUES (1);
)";

TEST(GameModelContext, BuildsEveryModelFromItsSectionOrFromNothing) {
  GameWorld world(Rows, R"({"game": {"Env": "harbour"}, "warehouse": {"Level": 1}})");
  EXPECT_EQ(world.Context.GetReadOnly<IGameModel>()->Environment(), "harbour");
  EXPECT_TRUE(world.Context.GetReadOnly<IWarehouseModel>() == world.Get<WarehouseModel>().get());
  for (const ModelEntry& entry : AllModels()) EXPECT_NE(InitialData::SectionType(entry.DataName), nullptr);

  InitialData data;
  EXPECT_FALSE(data.Add("weather", reflect::ParseJson("{}")));
  EXPECT_THROW(data.Add("game", reflect::ParseJson("[]")), reflect::JsonError);
}

TEST(GameModelContext, NamesItsEvents) {
  RegisterModelEvents();
  const EventType* dispatched = EventCatalogue::Find("OnTrainDispatchedEvent");
  ASSERT_NE(dispatched, nullptr);
  EXPECT_TRUE(dispatched->IsA(*EventCatalogue::Find("TrainModel::ITrainEvent")));
  EXPECT_FALSE(dispatched->IsA(*EventCatalogue::Find("ITrainChangedEvent")));
}

TEST(GameModelContext, IsNothingWithoutData) {
  LogCapture log;
  EventAggregator bus;
  GameModelContext context;
  context.Inject(bus);
  EXPECT_FALSE(context.LoadPlayerData(nullptr));
  EXPECT_THAT(log.Faults(), Contains("Error constructing Model Managers: playerData is null"));
  EXPECT_FALSE(context.GetReadOnly<IGameModel>());
}

}  // namespace
