#pragma once
#include "app/screens/ScreenBaseBehaviour.h"

/// The panels that lie over one screen. Popups can hide them.
class UIScreenBehaviour : public ScreenBaseBehaviour {
 public:
  std::vector<engine::Ref<engine::SceneObject>> ScreenPanels;

  virtual void SetScreenPanelsActive(bool value);
  /// By the panels' own switches.
  bool IsActiveAny() const;

  BOOST_DESCRIBE_CLASS(UIScreenBehaviour, (ScreenBaseBehaviour), (ScreenPanels), (), ())
};
