#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/IScheduled.h"

/// Counts down to the end, and is only shown until then. New templates take ScheduledActivityPanelBehaviour.
class EventPopupRemainingTimePanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CountDownText;

  /// May be none.
  void Init(Shared<const IScheduled> scheduled);
  void Update() override;

 private:
  Shared<const IScheduled> _scheduledData;

  BOOST_DESCRIBE_CLASS(EventPopupRemainingTimePanelBehaviour, (), (CountDownText), (), ())
};
