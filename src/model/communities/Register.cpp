/*
 * Registers the event types of the community and guild models; a new event of either model belongs
 * in this list.
 */
#include "framework/events/IEvent.h"
#include "model/communities/CommunityModel.h"
#include "model/communities/GuildModel.h"

void RegisterModelCommunities() {
  EventCatalogue::Register<CommunityModel::OnCommunityRewardClaimedEvent,
                           CommunityModel::OnContributionRewardClaimedEvent,
                           CommunityModel::OnLeaderBoardInitialUpdateCompleted, GuildModel::GuildDataChangedEvent>();
}
