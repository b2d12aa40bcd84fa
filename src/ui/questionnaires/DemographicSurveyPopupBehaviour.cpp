/*
 * Connects the demographic questionnaire to the popup, the web pages and the tracking. Init hands
 * over the callbacks; when the last part confirms, the popup closes, the answers are sent under
 * the questionnaire's id and the caller is told.
 */
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"

#include "app/main/MainContext.h"
#include "backend/tracking/EventTracking.h"
#include "engine/device/Device.h"
#include "ui/questionnaires/DemographicQnBehaviour.h"

namespace {

engine::Delegate<> PageOpener(const std::string& urlKey) {
  // Copies the key and asks the backend for the address only on a press, not when the popup is set
  // up.
  return [urlKey] {
    engine::Engine::Get().GetDevice().OpenUrl(VornethBehavior<MainContext>::Context()->Backend->GetUrl(urlKey));
  };
}

const char* GetGender(GenderType gender) {
  // A gender that was never chosen is reported as "not_listed", so "undefined" does not reach the
  // tracking.
  return boost::describe::enum_to_string(gender == GenderType::undefined ? GenderType::not_listed : gender, "");
}

}  // namespace

void DemographicSurveyPopupBehaviour::Init(std::int32_t questionnaireId, engine::Delegate<> onCompleted) {
  _questionnaireId = questionnaireId;
  _onCompleted = std::move(onCompleted);
  _questionnaire->Init({
      .OpenTermsOfServiceCallback = PageOpener(EulaUrlKey),
      .OpenPrivacyPolicyCallback = PageOpener(PrivacyPolicyUrlKey),
      .ClosePopupCallback = engine::Bind<&GamePopupBehaviour::OnClosePopup>(this),
      .ConfirmFinishCallback = engine::Bind<&DemographicSurveyPopupBehaviour::OnConfirmFinishCallback>(this),
  });
}

void DemographicSurveyPopupBehaviour::OnConfirmFinishCallback() {
  OnClosePopup();
  // Read after the popup was told to close, so the questionnaire and its parameters must outlive
  // that call. OutputFrom is not among the answers sent.
  const DemographicQnParameters& answers = _questionnaire->Parameters();
  Context()->EventTracking().SendQuestionnaire(
      {_questionnaireId,
       {{"age", std::to_string(answers.OutputSelectedAge)}, {"gender", GetGender(answers.OutputSelectedGender)}}});
  _onCompleted();
}
