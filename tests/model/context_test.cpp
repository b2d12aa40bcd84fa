/*
 * Checks how the model context comes to life: each model gets its section of the player's data or
 * starts without one, event types can be found by name, and OnInitialized is raised only after a
 * load that worked. Most tests use the context of a GameWorld; two build their own, so that they
 * can inject the bus, listen and load step by step.
 */
#include <gmock/gmock.h>

#include "model/RegisterModel.h"
#include "model/city/PopulationModel.h"
#include "model/core/ModelTable.h"
#include "model/definitions/Definitions.h"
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
  // Asking by interface must give the very object that asking by class gives, not a second model.
  EXPECT_TRUE(world.Context.GetReadOnly<IWarehouseModel>() == world.Get<WarehouseModel>().get());
  // Every registered model needs a section type under its data name, or its data could not be
  // read.
  for (const ModelEntry& entry : AllModels()) EXPECT_NE(InitialData::SectionType(entry.DataName), nullptr);

  InitialData data;
  // An unknown section is only reported by false, while a known one of the wrong JSON shape
  // throws.
  EXPECT_FALSE(data.Add("weather", reflect::ParseJson("{}")));
  EXPECT_THROW(data.Add("game", reflect::ParseJson("[]")), reflect::JsonError);
}

TEST(GameModelContext, NamesItsEvents) {
  RegisterModel();
  const EventType* dispatched = EventCatalogue::Find("OnTrainDispatchedEvent");
  ASSERT_NE(dispatched, nullptr);
  // IsA follows the interfaces an event is built on: this one is a train event, but not a changed
  // event.
  EXPECT_TRUE(dispatched->IsA(*EventCatalogue::Find("TrainModel::ITrainEvent")));
  EXPECT_FALSE(dispatched->IsA(*EventCatalogue::Find("ITrainChangedEvent")));
}

TEST(GameModelContext, IsNothingWithoutData) {
  LogCapture log;
  EventAggregator bus;
  GameModelContext context;
  context.Inject(bus);
  // Missing data is no exception: loading returns false, logs the reason and leaves no models to
  // be found.
  EXPECT_FALSE(context.LoadPlayerData(nullptr));
  EXPECT_THAT(log.Faults(), Contains("Error constructing Model Managers: playerData is null"));
  EXPECT_FALSE(context.GetReadOnly<IGameModel>());
}

TEST(GameModelContext, IsAnnouncedOnceEveryModelHasFoundTheOthers) {
  GameWorld host(std::string(Rows) + R"(
    INSERT INTO city_loop_building (id) VALUES (1);
    INSERT INTO city_loop_population_income (building_level, income_per_hour) VALUES (1, 10);)");
  // The host lends its bus, services and data file. A context of its own is needed because the
  // listener has to be registered before the player's data is loaded.
  GameModelContext context;
  context.Inject(host.Events);
  context.SetServices(&host);
  context.LoadDefinitionDatabase("1", host.Folder.Path() / "data.sqlite");
  std::vector<std::int32_t> incomes;
  host.Events.Register<GameModelContext::OnInitialized>(
      [&](const auto&) { incomes.push_back(context.Get<PopulationModel>()->IncreasePerHour()); });
  // A failed load must stay silent, and the same context can still be loaded afterwards.
  EXPECT_FALSE(context.LoadPlayerData(nullptr));
  EXPECT_TRUE(incomes.empty());

  InitialData data;
  data.Add("city_loop",
           reflect::ParseJson(R"({"Buildings": [{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1}]})"));
  EXPECT_TRUE(context.LoadPlayerData(&data));
  // The income is read inside the handler, so it shows the state at the moment of the
  // announcement. One building at 10 an hour gives 10, and a single element means a single
  // announcement.
  EXPECT_EQ(incomes, std::vector{10}) << "the people are built before their city, and count it afterwards";
  // Both models work on one shared data object, so a change by either is seen by the other.
  EXPECT_EQ(context.Get<PopulationModel>()->Data, context.Get<CityLoopModel>()->Data);
}

TEST(GameModelContext, ASettingThatARuleNeedsIsNamedWhenItIsMissing) {
  GameWorld world(Rows);
  try {
    world.Context.Definitions().GetGameSettingDefinition("depot", "depot_storage_max");
    FAIL() << "there is no such setting";
  } catch (const std::exception& error) {
    // The text has to name the module first and then the setting.
    EXPECT_THAT(error.what(), testing::ContainsRegex("depot.*depot_storage_max"));
  }
}

}  // namespace
