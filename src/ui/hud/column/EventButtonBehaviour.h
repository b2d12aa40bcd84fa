#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/hud/column/HudButtonBehaviour.h"

class ArticleAnimatorTargetBehaviour;
class NotificationBehaviour;
struct EventData;

class EventButtonBehaviour : public HudButtonBehaviour {
 public:
  engine::Ref<ArticleAnimatorTargetBehaviour> ArticleAnimatorTarget;  ///< may be none
  engine::Ref<engine::Image> EventImage;
  engine::Ref<engine::Text> Timer;
  engine::Ref<NotificationBehaviour> Notification;

  /// An event that has ended is shown only to those who took part.
  void Init(Shared<EventData> event);

  void Update() override;

 private:
  void OnClicked() override;
  void Refresh();

  Shared<EventData> _event;

  BOOST_DESCRIBE_CLASS(EventButtonBehaviour, (HudButtonBehaviour),
                       (ArticleAnimatorTarget, EventImage, Timer, Notification), (), ())
};
