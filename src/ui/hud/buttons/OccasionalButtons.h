#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/hud/PanelBehaviourBase.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"

// Buttons that are there only now and then. Each hides a panel below it, and so goes on looking.

/// Shown while there is an unread message.
class MessageBoardButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> MainPanel;

  void SetGameFeatureActive(bool isActive) { _isGameFeatureActive = isActive; }

  void Start() override;
  void Update() override;

 private:
  void CheckAndSetActive();
  void OnClicked();

  bool _isGameFeatureActive = true;

  BOOST_DESCRIBE_CLASS(MessageBoardButtonBehaviour, (), (MainPanel, SetGameFeatureActive), (), ())
};

/// Shown on the map of a region that has quests to show.
class QuestLogButtonPanelBehavior : public PanelBehaviourBase {
 public:
  engine::Ref<engine::Button> QuestLogButton;
  engine::Ref<engine::SceneObject> Content;

  void Awake() override;
  void Update() override;

 private:
  void CheckAndSetActive();
  void OnClicked();

  BOOST_DESCRIBE_CLASS(QuestLogButtonPanelBehavior, (PanelBehaviourBase), (QuestLogButton, Content), (), ())
};

/// Counts down to the end of the next special offer.
class SpecialOfferButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> MainPanel;
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Text> CountDownText;

  void Start() override;
  void Update() override;

 private:
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) { RefreshCountDown(); }
  void RefreshCountDown();
  void OnMainButtonClicked();

  bool _onlyDispatcherOffers = false;

  BOOST_DESCRIBE_CLASS(SpecialOfferButtonBehaviour, (), (MainPanel, MainButton, CountDownText), (), ())
};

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

  BOOST_DESCRIBE_CLASS(DemographicSurveyButtonBehaviour, (), (Button, MainPanel), (), ())
};
