/*
 * Fills the event catalogue for the models in one pass. The context's initialisation event is
 * entered directly, and each subject then adds its own events through its register function. A new
 * subject therefore needs both its include and its call here, or this pass leaves its events out.
 */
#include "model/core/ModelEvents.h"

#include "model/city/CityModelEvents.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/core/GameModelContext.h"
#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/factories/FactoryModel.h"
#include "model/events/EventsModel.h"
#include "model/goals/AchievementModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/RewardEvents.h"
#include "model/ships/ShipModel.h"
#include "model/shop/ShopEvents.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "model/whistles/WhistleModel.h"

void RegisterModelEvents() {
  // The event is declared by GameModelContext itself, so it is registered here and not through a
  // subject's function. RegisterModelCore enters the same event.
  EventCatalogue::Register<GameModelContext::OnInitialized>();
  RegisterWarehouseEvents();
  RegisterFactoryEvents();
  RegisterShipEvents();
  RegisterPlayerEvents();
  RegisterTrainEvents();
  RegisterDispatcherEvents();
  RegisterWhistleEvents();
  RegisterJobEvents();
  RegisterDestinationEvents();
  RegisterShopEvents();
  RegisterRewardEvents();
  RegisterCityEvents();
  RegisterGoalEvents();
  RegisterCompetitionEvents();
  RegisterLiveEventEvents();
  RegisterCommunityEvents();
  RegisterRegionEvents();
}
