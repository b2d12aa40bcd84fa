#pragma once

#include <string>

#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class ArticleAnimatorTargetBehaviour;
class NotificationBehaviour;
class PresentationContext;
struct EventData;

struct ScreenPanelEvents {
  /// A button of the column has appeared or gone; comes with the next frame.
  struct OnHudButtonStateChanged : IEvent {};
};

/// Base of the buttons in the column. Each looks for itself whether it is to be shown.
class HudButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void SetBackgroundColor(engine::Color color) { _background->Color = color; }

  void Awake() override;

 protected:
  virtual void OnClicked() = 0;
  /// Tells the column when that is a change.
  void SetShown(engine::SceneObject& object, bool isShown);

 private:
  engine::Ref<engine::Image> _background;

  BOOST_DESCRIBE_CLASS(HudButtonBehaviour, (), (), (), (_background))
};

/// Hides only its panel, and so comes back by itself.
class PrestigeButtonBehaviour : public HudButtonBehaviour {
 public:
  engine::Ref<engine::SceneObject> Panel;
  engine::Ref<engine::Image> Icon;
  engine::Ref<engine::Text> Timer;
  engine::Ref<engine::LayoutElement> LayoutElement;
  std::string PrestigeType = "last_level";

  void Start() override { Refresh(); }
  void Update() override;

 private:
  void OnClicked() override;
  void Refresh();

  BOOST_DESCRIBE_CLASS(PrestigeButtonBehaviour, (HudButtonBehaviour), (Panel, Icon, Timer, LayoutElement, PrestigeType),
                       (), ())
};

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

class CompetitionButtonBehaviour : public HudButtonBehaviour {
 public:
  engine::Ref<engine::Text> Timer;

  void OnEnable() override { Refresh(); }
  void Update() override;

 private:
  void OnClicked() override;
  void Refresh();

  BOOST_DESCRIBE_CLASS(CompetitionButtonBehaviour, (HudButtonBehaviour), (Timer), (), ())
};

class AchievementButtonBehaviour : public HudButtonBehaviour {
  void OnClicked() override;

  BOOST_DESCRIBE_CLASS(AchievementButtonBehaviour, (HudButtonBehaviour), (), (), ())
};
