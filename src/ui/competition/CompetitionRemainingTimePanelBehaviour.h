#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/IScheduled.h"

/// Counts down to an end, and says so when it has come.
class CompetitionRemainingTimePanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CountDownText;

  /// Hidden when there is none, or it has not started.
  void Init(Shared<const IScheduled> schedule);
  void Update() override;

 private:
  Shared<const IScheduled> _scheduledData;

  BOOST_DESCRIBE_CLASS(CompetitionRemainingTimePanelBehaviour, (), (CountDownText), (), ())
};
