/*
 * Declares the popup that sends trains to a destination, which it shares ownership of while it is
 * shown.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

class DestinationConversionBehaviour;
class DestinationData;
class TimeToDestinationBehaviour;

/// Sends trains to fetch a destination's article. Open it, then Init.
class SendToDestinationPopup2019Behaviour : public SendToTripPopupBehaviour {
 public:
  void Init(Shared<DestinationData> destination);
  void Update() override;

 private:
  void Refresh() override;

  // The leading colons name the global class, because the member has the same name and hides it
  // inside this class.
  engine::Ref<::DestinationConversionBehaviour> DestinationConversionBehaviour;
  engine::Ref<::TimeToDestinationBehaviour> TimeToDestinationBehaviour;
  engine::Ref<engine::Text> LocationTitleText;
  engine::Ref<engine::Image> LocationImage;
  Shared<DestinationData> _initialDestinationData;
  // Starts false, so Update does not touch the destination before Init has set it.
  bool _isLimitReached = false;
  BOOST_DESCRIBE_CLASS(SendToDestinationPopup2019Behaviour, (SendToTripPopupBehaviour), (), (),
                       (DestinationConversionBehaviour, TimeToDestinationBehaviour, LocationTitleText, LocationImage))
};
