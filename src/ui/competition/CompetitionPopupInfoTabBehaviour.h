/*
 * Declares the info page of a competition popup. The public references are its parts on screen,
 * while the competition comes in through Init, which has to precede Show because Show reads it
 * without a check.
 */
#pragma once
#include "model/competitions/CompetitionModel.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/framework/texts/ImageTextPair.h"

class ScheduledActivityPanelBehaviour;

/// What a competition is about, with the time until it starts or, from then on, the player's score.
class CompetitionPopupInfoTabBehaviour : public PopupTab {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;
  engine::Ref<engine::Text> EventStartsInTime;
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::SceneObject> ScoreContent;
  ImageTextPair Score;

  using PopupTab::Init;
  // Only stores the competition; nothing on screen changes until Show.
  void Init(const Shared<CompetitionData>& competition) { _competitionData = competition; }
  void Show() override;
  void Update() override;

 private:
  void UpdateStart() const;

  Shared<CompetitionData> _competitionData;

  BOOST_DESCRIBE_CLASS(CompetitionPopupInfoTabBehaviour, (PopupTab),
                       (RemainingTimePanel, EventStartsInTime, TitleText, DescriptionText, ScoreContent, Score), (), ())
};
