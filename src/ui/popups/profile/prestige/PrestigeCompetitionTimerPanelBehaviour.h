#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/competitions/CompetitionModel.h"

/// Counts down to the start of a competition, then to its end. New templates take ScheduledActivityPanelBehaviour.
class PrestigeCompetitionTimerPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CountDownText;
  engine::Ref<engine::SceneObject> NotStartedYetIndicator;

  /// Hidden when there is none.
  void Init(Shared<CompetitionData> competition);
  void Update() override;

 private:
  std::string TimeText(DateTime now) const;

  Shared<CompetitionData> _scheduledData;

  BOOST_DESCRIBE_CLASS(PrestigeCompetitionTimerPanelBehaviour, (), (CountDownText, NotStartedYetIndicator), (), ())
};
