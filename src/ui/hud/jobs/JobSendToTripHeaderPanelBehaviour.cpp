/*
 * Fills a trip's header from its job and lets the button flip the card between two states.
 */
#include "ui/hud/jobs/JobSendToTripHeaderPanelBehaviour.h"

#include "model/definitions/JobTypeDefinition.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"

void JobSendToTripHeaderPanelBehaviour::Init(const Shared<JobData>& job) {
  // A repeatable job gets no button, even when its type has a line.
  ToggleStatesButton->Object().SetActive(job->JobType->HasLine && !job->JobType->Repeatable);
  ToggleStatesButton->OnClick.Set(engine::Bind<&JobSendToTripHeaderPanelBehaviour::ToggleStates>(this));
  // A card left on its description may be given another job, so each Init goes back.
  MainStateMachine->SetState(StateDefault);
  TripTimeText->Value = FormatExtensions::FormatTime(job->TravelTime());
}

void JobSendToTripHeaderPanelBehaviour::ToggleStates() {
  MainStateMachine->SetState(MainStateMachine->IsStateActive(StateDefault) ? StateStoryDescription : StateDefault);
}
