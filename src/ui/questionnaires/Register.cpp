/*
 * Makes the questionnaire components and the event of the closed survey known to the engine. The
 * list is alphabetical and covers the same sixteen components as RegisterQuestionnaires, so an
 * addition to one list has to be made in the other to keep them equal.
 */
#include "framework/events/IEvent.h"
#include "graph/runtime/OstrelController.h"
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountQnBehaviour.h"
#include "ui/questionnaires/DeleteOptionToggle.h"
#include "ui/questionnaires/DemographicQnBehaviour.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"
#include "ui/questionnaires/QnListOptionsStyles.h"
#include "ui/questionnaires/TrackingAuthorizationPopup.h"

void RegisterUiQuestionnaires() {
  engine::RegisterComponents<AgeSelectionBehaviour, CountdownDeleteBehaviour, DeleteAccountPopupBehaviour,
                             DeleteAccountQnBehaviour, DeleteConfirmationBehaviour, DeleteInfoBehaviour,
                             DeleteOptionToggle, DemographicQnBehaviour, DemographicSurveyPopupBehaviour,
                             GameSourceSelectionBehaviour, GenderSelectionBehaviour, ProcessingConditionsBehaviour,
                             ThreeOptionsSwapSpritesStyleStrategy, ThreeOptionsSwitchObjectsStyleStrategy,
                             TrackingAuthorizationPopup, WhyDeleteOptionsBehaviour>();
  // OnDemographicSurveyClosed is an event and not a component, so it goes to the catalogue
  // instead.
  EventCatalogue::Register<DemographicSurveyPopupBehaviour::OnDemographicSurveyClosed>();
}
