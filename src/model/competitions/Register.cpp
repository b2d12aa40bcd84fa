/*
 * Enters the event types of competitions and placements in the EventCatalogue; a further event of
 * either subject belongs in this list.
 */
#include "framework/events/IEvent.h"
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"

void RegisterModelCompetitions() {
  EventCatalogue::Register<
      CompetitionEvents::OnCompetitionRewardClaimedEvent, CompetitionEvents::OnLeaderBoardUpdatedEvent,
      CompetitionEvents::OnPlayerJoinedCompetitionEvent, PlacementsModel::OnCompetitionPlacementChanged>();
}
