/*
 * Offers the player a questionnaire through a button, and hides MainPanel again when the
 * questionnaire is completed or its popup closes. The two outcomes arrive by different ways:
 * OnCompleted answers a completed questionnaire, while OnDemographicSurveyClosed takes the event
 * of the closed popup.
 */
#pragma once
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"

class PresentationContext;

/// Asks until the survey is answered; after each look at it, it rests for a while.
class DemographicSurveyButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> Button;
  engine::Ref<engine::SceneObject> MainPanel;

  void OnCompleted();
  void OnDemographicSurveyClosed(const DemographicSurveyPopupBehaviour::OnDemographicSurveyClosed&);

  void Start() override;

 private:
  static constexpr std::int32_t _questionnaireId = 900;
  static constexpr std::int32_t _featureId = 23;

  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { MainPanel->SetActive(CheckGameFeature()); }
  void OnClicked();
  bool CheckGameFeature() const;
  bool HasRested() const;

  // The macro takes pointers to the members named here, so a renamed Button or MainPanel must be
  // renamed in this list too.
  BOOST_DESCRIBE_CLASS(DemographicSurveyButtonBehaviour, (), (Button, MainPanel), (), ())
};
