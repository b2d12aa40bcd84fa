/*
 * Makes the competition popup, its tabs, rows and time panel known to the engine, and the click on
 * a player's rank known to the event catalogue. It only registers types and creates none of them.
 */
#include "framework/events/IEvent.h"
#include "ui/competition/CompetitionPopupBehaviour.h"
#include "ui/competition/CompetitionPopupInfoTabBehaviour.h"
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"
#include "ui/competition/CompetitionPopupTaskListTabBehaviour.h"
#include "ui/competition/CompetitionRankElementBehaviour.h"
#include "ui/competition/CompetitionRemainingTimePanelBehaviour.h"
#include "ui/competition/CompetitionTaskListElementBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"

void RegisterUiCompetition() {
  // A further component of this popup has to join this list to be registered with the others.
  engine::RegisterComponents<CompetitionPopupBehaviour, CompetitionPopupInfoTabBehaviour,
                             CompetitionPopupRankingsTabBehaviour, CompetitionPopupTaskListTabBehaviour,
                             CompetitionRankElementAnimator, CompetitionRankElementBehaviour,
                             CompetitionRemainingTimePanelBehaviour, CompetitionTaskListElementBehaviour>();
  EventCatalogue::Register<OnPlayerRankClicked>();
}
