#pragma once
#include "model/goals/UnlockedContentModel.h"
#include "model/shop/SpecialOffer.h"
#include "ui/shop/offers/OfferPopupBehaviour.h"

struct MilestoneData;

/// Sells the progress that is still missing on an event's track.
class EPOfferPopupBehaviour : public OfferPopupBehaviour {
 public:
  engine::Ref<engine::Text> RemainingProgress;
  engine::Ref<engine::Image> Background;

  void Init(const Shared<SpecialOffer>& offer, const Shared<MilestoneData>& milestone);

  BOOST_DESCRIBE_CLASS(EPOfferPopupBehaviour, (OfferPopupBehaviour), (RemainingProgress, Background), (), ())
};
