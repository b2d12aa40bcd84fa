#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class ScheduledActivityBehaviour;
struct EventData;

/// Says once that an event is over, and leads to what is left to collect.
class EventEndPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Image> BannerImage;
  engine::Ref<engine::Button> InfoButton;
  engine::Ref<ScheduledActivityBehaviour> Timer;  ///< how long the rewards still wait

  void Init(const Shared<EventData>& event);

  BOOST_DESCRIBE_CLASS(EventEndPopupBehaviour, (GamePopupBehaviour), (BannerImage, InfoButton, Timer), (), ())
};
