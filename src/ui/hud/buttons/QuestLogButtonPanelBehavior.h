#pragma once
#include "engine/ui/Button.h"
#include "ui/hud/PanelBehaviourBase.h"

struct OnScreenChangedEvent;

/// Shown on the map of a region that has quests to show.
class QuestLogButtonPanelBehavior : public PanelBehaviourBase {
 public:
  engine::Ref<engine::Button> QuestLogButton;
  engine::Ref<engine::SceneObject> Content;

  /// On the map of any region.
  static bool ShouldBeActive();

  void Awake() override;
  void Update() override;

 private:
  void CheckAndSetActive();
  /// It comes and goes with all else.
  void OnScreenChanged(const OnScreenChangedEvent&) { CheckAndSetActive(); }
  void OnClicked();

  BOOST_DESCRIBE_CLASS(QuestLogButtonPanelBehavior, (PanelBehaviourBase), (QuestLogButton, Content), (), ())
};
