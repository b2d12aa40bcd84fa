/*
 * Fills the command processor with the game's commands: three are added directly, the others
 * through one function per subject. They run in the opposite direction to the pushed ones,
 * changing the models here first. The CommandOutput an accepted command returns then decides
 * whether the server learns of it.
 */
#include "model/core/ModelCommands.h"

#include "model/city/CityBuildingCommands.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/destinations/LocationModel.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/events/EventCommands.h"
#include "model/events/MilestoneModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/player/GameModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TrackingAuthorizationModel.h"
#include "model/player/TutorialModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/GiftModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/TicketCommands.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/VoucherModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/whistles/WhistleCommands.h"

// The processor is the one over GameModelContext, so each class added must be a command over that
// context. Pushed commands go into BackendCommands instead.
void RegisterModelCommands(Commands& commands) {
  commands.Add<HeartbeatDummyCommand>({.CommandName = "Game:Heartbeat"});
  // Of the three added directly, this one alone sets SendImmediately; the other two keep the
  // attribute's default.
  commands.Add<GameSleepCommand>({.CommandName = "Game:Sleep", .SendImmediately = true});
  commands.Add<GameWakeUpCommand>({.CommandName = "Game:WakeUp"});
  // Warehouse, factories, trains and dispatchers have a call here but none in
  // RegisterModelBackendCommands. A subject changed from both sides, such as jobs, needs a call in
  // each list.
  RegisterWarehouseCommands(commands);
  RegisterFactoryCommands(commands);
  RegisterShipCommands(commands);
  RegisterShipContractCommands(commands);
  RegisterTicketCommands(commands);
  RegisterPlayerCommands(commands);
  RegisterTrainCommands(commands);
  RegisterDispatcherCommands(commands);
  RegisterWhistleCommands(commands);
  RegisterJobCommands(commands);
  RegisterLocationCommands(commands);
  RegisterCityCommands(commands);
  RegisterTaskListCommands(commands);
  RegisterContractListCommands(commands);
  RegisterAchievementCommands(commands);
  // Covers the player's own actions in a competition. What the server pushes about one is
  // registered by RegisterCompetitionBackendCommands.
  RegisterCompetitionCommands(commands);
  RegisterPrestigeCommands(commands);
  // Guilds have no call of their own in this list, though they have one among the pushed commands;
  // the same goes for placements.
  RegisterCommunityCommands(commands);
  RegisterEventCommands(commands);
  RegisterMilestoneCommands(commands);
  RegisterRegionCommands(commands);
  RegisterPlayerFeatureCommands(commands);
  RegisterRateBoxCommands(commands);
  RegisterTrackingAuthorizationCommands(commands);
  RegisterTutorialCommands(commands);
  RegisterShopCommands(commands);
  RegisterContainerCommands(commands);
  RegisterMarketCommands(commands);
  RegisterVoucherCommands(commands);
  RegisterDailyRewardCommands(commands);
  RegisterMonthlyRewardCommands(commands);
  RegisterGiftCommands(commands);
  RegisterOfferWallCommands(commands);
  RegisterCalendarCommands(commands);
  // A new subject needs both its header above and its call in this function. A forgotten call
  // still compiles, and its commands are then simply absent from the processor.
  RegisterMessageBoardCommands(commands);
}
