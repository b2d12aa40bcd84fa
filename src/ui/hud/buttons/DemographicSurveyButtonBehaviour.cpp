/*
 * Offers a survey on a panel that Start shows if the feature's conditions hold and the cooldown
 * since the last closing has passed. A click opens the popup, which reports completion through a
 * callback and closing through an event. Both hide the panel and leave a mark in the player's
 * preferences, which CheckGameFeature and HasRested read at the next Start.
 */
#include "ui/hud/buttons/DemographicSurveyButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/rewards/MessageBoardModel.h"

using namespace GameSettingConst;

void DemographicSurveyButtonBehaviour::Start() {
  Button->OnClick.Set(engine::Bind<&DemographicSurveyButtonBehaviour::OnClicked>(this));
  MainPanel->SetActive(CheckGameFeature() && HasRested());
  RegisterEvent<&DemographicSurveyButtonBehaviour::OnLevelUp>();
  RegisterEvent<&DemographicSurveyButtonBehaviour::OnDemographicSurveyClosed>();
}

void DemographicSurveyButtonBehaviour::OnClicked() {
  Context()->PopupManager->Open<DemographicSurveyPopupBehaviour>()->Init(
      _questionnaireId, engine::Bind<&DemographicSurveyButtonBehaviour::OnCompleted>(this));
}

// Completing is final: with this flag set CheckGameFeature stays false, whatever the cooldown
// says.
void DemographicSurveyButtonBehaviour::OnCompleted() {
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::COMPLETED_DEMOGRAPHIC_SURVEY, true);
  MainPanel->SetActive(false);
}

void DemographicSurveyButtonBehaviour::OnDemographicSurveyClosed(
    const DemographicSurveyPopupBehaviour::OnDemographicSurveyClosed&) {
  // Stored in UTC because HasRested compares it with UtcNow; local time would shift the cooldown
  // by the offset of the zone.
  Context()->PlayerPrefsManager->SetString(PlayerPrefsManager::LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY,
                                           DateTime::UtcNow().ToText());
  MainPanel->SetActive(false);
}

bool DemographicSurveyButtonBehaviour::CheckGameFeature() const {
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(_featureId);
  // The feature is tested first, as the rest reads from it. Even one unread message holds the
  // survey back.
  return feature && feature->Enabled && Context()->GetModel<IPlayerModel>()->Level() >= feature->PlayerLevel &&
         Context()->GetModel<IMessageBoardModel>()->CountUnreadMessages() == 0 &&
         !Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::COMPLETED_DEMOGRAPHIC_SURVEY);
}

bool DemographicSurveyButtonBehaviour::HasRested() const {
  const Row<GameSettingDefinition> setting =
      Context()->Definitions().GetSetting(MODULE_DEMOGRAPHIC_SURVEY, DEMOGRAPHIC_SURVEY_COOLDOWN);
  // Without the setting there is no cooldown, and any moment after the last closing will do.
  const std::int32_t cooldown = setting == GameSettingDefinition::Empty ? 0 : setting->TryGetInt();
  const std::string stored =
      Context()->PlayerPrefsManager->GetString(PlayerPrefsManager::LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY);
  DateTime lastSeen;
  // Text that does not parse, as when no closing has been stored yet, counts as rested.
  if (!DateTime::FromText(stored, lastSeen)) return true;
  // With a cooldown of 3600 and a closing at 12:00:00, the survey is still held back at exactly
  // 13:00:00 and free right after.
  return DateTime::UtcNow() > lastSeen + TimeSpan::FromSeconds(cooldown);
}
