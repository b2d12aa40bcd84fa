#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Delegate.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"
#include "model/events/EventData.h"

class ClaimRewardButtonBehaviour;
class VideoRewardButtonBehaviour;

/// Opens over the tapped reward: claim it, or double it with a video. Its buttons are its direct children.
class EventPassClaimBubbleBehaviour : public VornethBehavior<PresentationContext>, public engine::IDeselectHandler {
 public:
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<ClaimRewardButtonBehaviour> ClaimButton;

  /// The answer is the time of the video, or the smallest time.
  void Init(bool isDoubleClaim, engine::Delegate<DateTime> onRewardClaimed);
  void Hide() { Object().SetActive(false); }
  void OnDeselect(engine::EventData& data) override;

 private:
  engine::Delegate<DateTime> WrapButtonAction(engine::Delegate<DateTime> action);
  engine::Routine HideUnlessInside();

  BOOST_DESCRIBE_CLASS(EventPassClaimBubbleBehaviour, (), (VideoRewardButton, ClaimButton), (), ())
};
