/*
 * Shows a spinner after a countdown and turns it in steps. Both show calls only arm the countdown,
 * so the panel appears in an Update, and Hide cancels a pending one.
 */
#include "ui/framework/popups/LoadingPanelBehaviour.h"

void LoadingPanelBehaviour::Hide() {
  _showLoadingPanelAfterTime.reset();
  Content->SetActive(false);
}

void LoadingPanelBehaviour::Update() {
  const float elapsed = engine::Time::FrameTime();
  if (_showLoadingPanelAfterTime && (*_showLoadingPanelAfterTime -= elapsed) <= 0) {
    _showLoadingPanelAfterTime.reset();
    Content->SetActive(true);
  }
  if (!Content->IsActive() || (_time -= elapsed) > 0) return;

  // Added, not reset, to keep the overshoot: from -0.02 the next step is due in 0.08 seconds.
  _time += TimePerOneRotationAngle;
  _angle += RotationAngle;
  if (_angle > 360) _angle -= 360;
  AnimatedRect->SetLocalEulerAngles({0, 0, _angle});
}
