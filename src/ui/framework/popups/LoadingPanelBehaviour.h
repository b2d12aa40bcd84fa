#pragma once
#include <optional>

#include "engine/ui/RectTransform.h"

/// A spinner for the time in which a popup waits.
class LoadingPanelBehaviour : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> Content;
  engine::Ref<engine::RectTransform> AnimatedRect;
  float RotationAngle = 45;  ///< degrees a step
  float TimePerOneRotationAngle = 0.1f;

  void ShowNow() { _showLoadingPanelAfterTime = 0; }
  /// For waits that are mostly over before anybody notices.
  void ShowAfterDelay() { _showLoadingPanelAfterTime = _showLoadingPanelDelay; }
  void Hide();

  void Update() override;

 private:
  static constexpr float _showLoadingPanelDelay = 2;

  float _angle = 0;
  float _time = 0;  ///< until the next step
  std::optional<float> _showLoadingPanelAfterTime;

  BOOST_DESCRIBE_CLASS(LoadingPanelBehaviour, (),
                       (Content, AnimatedRect, RotationAngle, TimePerOneRotationAngle, ShowNow, ShowAfterDelay, Hide),
                       (), ())
};
