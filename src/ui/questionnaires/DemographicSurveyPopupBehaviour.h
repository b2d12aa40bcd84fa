#pragma once
#include "backend/facade/VornethEndpoints.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class DemographicQnBehaviour;

/// Reports the age and the gender that the player tells.
class DemographicSurveyPopupBehaviour : public GamePopupBehaviour {
 public:
  /// Comes with the next frame, answered or not.
  struct OnDemographicSurveyClosed : IEvent {};

  std::string PrivacyPolicyUrlKey = VornethEndpoints::Privacy;
  std::string EulaUrlKey = VornethEndpoints::Eula;

  void Init(std::int32_t questionnaireId, engine::Delegate<> onCompleted);
  void OnClose() override { TriggerEventAsync(OnDemographicSurveyClosed{}); }

 private:
  void OnConfirmFinishCallback();

  engine::Ref<DemographicQnBehaviour> _questionnaire;
  std::int32_t _questionnaireId = 0;
  engine::Delegate<> _onCompleted;

  BOOST_DESCRIBE_CLASS(DemographicSurveyPopupBehaviour, (GamePopupBehaviour), (PrivacyPolicyUrlKey, EulaUrlKey), (),
                       (_questionnaire))
};
