/*
 * Registers what the competition popup is built from, grouped by the part it belongs to. The
 * component types go to the engine, and the event goes to the event catalogue.
 */
#include "ui/competition/RegisterCompetitionPopup.h"

#include "engine/graphics/Material.h"
#include "ui/competition/CompetitionPopupBehaviour.h"
#include "ui/competition/CompetitionPopupInfoTabBehaviour.h"
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"
#include "ui/competition/CompetitionPopupTaskListTabBehaviour.h"
#include "ui/competition/CompetitionRankElementBehaviour.h"
#include "ui/competition/CompetitionRemainingTimePanelBehaviour.h"
#include "ui/competition/CompetitionTaskListElementBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"

void RegisterCompetitionPopup() {
  // The frame of the popup: the popup itself, its info tab and the panel with the remaining time.
  engine::RegisterComponents<CompetitionPopupBehaviour, CompetitionPopupInfoTabBehaviour,
                             CompetitionRemainingTimePanelBehaviour>();
  // The rankings tab goes with its rows and their animator.
  engine::RegisterComponents<CompetitionPopupRankingsTabBehaviour, CompetitionRankElementBehaviour,
                             CompetitionRankElementAnimator>();
  engine::RegisterComponents<CompetitionPopupTaskListTabBehaviour, CompetitionTaskListElementBehaviour>();
  EventCatalogue::Register<OnPlayerRankClicked>();
}
