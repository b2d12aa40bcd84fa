/*
 * Registers the questionnaire components in groups, first the demographic survey, then the
 * deletion of an account, then the tracking consent, and last the survey's event.
 */
#include "ui/questionnaires/RegisterQuestionnaires.h"

#include "graph/runtime/OstrelController.h"
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountQnBehaviour.h"
#include "ui/questionnaires/DeleteOptionToggle.h"
#include "ui/questionnaires/DemographicQnBehaviour.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"
#include "ui/questionnaires/TrackingAuthorizationPopup.h"

void RegisterQuestionnaires() {
  // The two style strategies belong here because the gender part refers to one through their base.
  // That base is abstract and cannot be created, so it is not listed.
  engine::RegisterComponents<DemographicSurveyPopupBehaviour, DemographicQnBehaviour, ProcessingConditionsBehaviour,
                             GenderSelectionBehaviour, AgeSelectionBehaviour, GameSourceSelectionBehaviour,
                             ThreeOptionsSwapSpritesStyleStrategy, ThreeOptionsSwitchObjectsStyleStrategy>();
  engine::RegisterComponents<DeleteAccountPopupBehaviour, DeleteOptionToggle, DeleteAccountQnBehaviour,
                             DeleteInfoBehaviour, WhyDeleteOptionsBehaviour, DeleteConfirmationBehaviour,
                             CountdownDeleteBehaviour>();
  engine::RegisterComponents<TrackingAuthorizationPopup>();
  EventCatalogue::Register<DemographicSurveyPopupBehaviour::OnDemographicSurveyClosed>();
}
