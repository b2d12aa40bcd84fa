/*
 * Fills one registry with the commands that the server may push, by calling each subject's
 * registering function in turn.
 */
#include "model/core/ModelBackendCommands.h"

#include "model/city/CityBuildingCommands.h"
#include "model/communities/CommunityModel.h"
#include "model/communities/GuildModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/player/PlayerCommands.h"
#include "model/player/RateBoxModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/GiftModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/TicketCommands.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/VoucherModel.h"
#include "model/whistles/WhistleCommands.h"

// Order counts where two commands share a wire name. If neither has a DataMember, Find returns the
// later one; if both have one, it returns the first whose member is in the data.
void RegisterModelBackendCommands(BackendCommands& commands) {
  RegisterPlayerBackendCommands(commands);
  RegisterShipBackendCommands(commands);
  RegisterShipContractBackendCommands(commands);
  RegisterTicketBackendCommands(commands);
  RegisterWhistleBackendCommands(commands);
  RegisterJobBackendCommands(commands);
  RegisterCityBackendCommands(commands);
  RegisterTaskListBackendCommands(commands);
  RegisterContractListBackendCommands(commands);
  RegisterAchievementBackendCommands(commands);
  RegisterCompetitionBackendCommands(commands);
  // Adds the command that passes a changed entry to PlacementsModel::SetProgress.
  RegisterPlacementBackendCommands(commands);
  RegisterGuildBackendCommands(commands);
  RegisterCommunityBackendCommands(commands);
  RegisterMilestoneBackendCommands(commands);
  RegisterRegionBackendCommands(commands);
  RegisterRateBoxBackendCommands(commands);
  RegisterShopBackendCommands(commands);
  RegisterContainerBackendCommands(commands);
  RegisterMarketBackendCommands(commands);
  RegisterVoucherBackendCommands(commands);
  RegisterMonthlyRewardBackendCommands(commands);
  // A command meant to replace another of the same name has to be registered after it. It also
  // needs a data record of its own, since TryAdd refuses a type that is already taken and the
  // earlier command would stay.
  RegisterGiftBackendCommands(commands);
}
