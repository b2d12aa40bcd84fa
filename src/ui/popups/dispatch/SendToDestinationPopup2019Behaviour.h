#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

class DestinationData;

/// How many times its power a train loads at a destination; hidden when that is once.
class DestinationConversionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const DestinationData& destination);

 private:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> ArticleCountText;
  BOOST_DESCRIBE_CLASS(DestinationConversionBehaviour, (), (), (), (ArticleImage, ArticleCountText))
};

class TimeToDestinationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const DestinationData& destination);

 private:
  engine::Ref<engine::Text> TimeToDestination;
  BOOST_DESCRIBE_CLASS(TimeToDestinationBehaviour, (), (), (), (TimeToDestination))
};

/// Sends trains to fetch a destination's article. Open it, then Init.
class SendToDestinationPopup2019Behaviour : public SendToTripPopupBehaviour {
 public:
  void Init(Shared<DestinationData> destination);
  void Update() override;

 private:
  void Refresh() override;

  engine::Ref<DestinationConversionBehaviour> DestinationConversion;
  engine::Ref<TimeToDestinationBehaviour> TimeToDestination;
  engine::Ref<engine::Text> LocationTitleText;
  engine::Ref<engine::Image> LocationImage;
  Shared<DestinationData> _initialDestinationData;
  bool _isLimitReached = false;
  BOOST_DESCRIBE_CLASS(SendToDestinationPopup2019Behaviour, (SendToTripPopupBehaviour), (), (),
                       (DestinationConversion, TimeToDestination, LocationTitleText, LocationImage))
};
