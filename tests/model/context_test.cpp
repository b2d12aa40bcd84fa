#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "model/core/GameModelContext.h"
#include "model/core/ModelTable.h"
#include "model/player/GameModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "reflect/Json.h"
#include "support/LogCapture.h"

namespace {

using testing::ElementsAre;

TEST(GameModelContext, BuildsEveryModelFromItsSectionOrFromNothing) {
  LogCapture log;
  EventAggregator bus;
  GameModelContext context;
  context.Inject(bus);
  int initialized = 0;
  bus.Register<GameModelContext::OnInitialized>([&](const GameModelContext::OnInitialized&) {
    EXPECT_TRUE(context.Get<WarehouseModel>());
    ++initialized;
  });

  EXPECT_FALSE(context.LoadPlayerData(nullptr));
  EXPECT_THAT(log.Faults(), ElementsAre("Error constructing Model Managers: playerData is null"));
  EXPECT_FALSE(context.GetReadOnly<IGameModel>());
  EXPECT_EQ(initialized, 0);

  InitialData data;
  EXPECT_TRUE(data.Add("game", reflect::ParseJson(R"({"Env": "harbour"})")));
  EXPECT_FALSE(data.Add("weather", reflect::ParseJson("{}")));
  EXPECT_THROW(data.Add("game", reflect::ParseJson("[]")), reflect::JsonError);
  EXPECT_TRUE(context.LoadPlayerData(&data));
  EXPECT_EQ(initialized, 1);
  EXPECT_EQ(context.GetReadOnly<IGameModel>()->Environment(), "harbour");
  EXPECT_TRUE(context.GetReadOnly<IGameModel>() == context.Get<GameModel>().get());
  for (const ModelEntry& entry : AllModels()) EXPECT_NE(InitialData::SectionType(entry.DataName), nullptr);
}

}  // namespace
