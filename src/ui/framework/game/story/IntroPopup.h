#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"

namespace Ostrel {
class OstrelController;
}

/// The introduction, step by step. At its end the player's first train is presented as if it came out of a container.
class IntroPopup : public GamePopupBehaviour {
 public:
  static constexpr double RemoveContainerAfter = 0.1;

  std::int32_t FakeContainerId = 1000;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

  void OnTurntableClosed();

 private:
  void PlayActiveStep();
  void OnClickContinue();
  void TryClose();
  void RemoveContainer();

  std::size_t _stepCount = 7;
  std::vector<engine::Ref<engine::Button>> _continueButtons;
  std::vector<engine::Ref<Ostrel::OstrelController>> _controllers;  ///< one for each step
  engine::Ref<engine::SceneObject> _pictures;  ///< each stays below the next, which fades in over it
  float _closeAfterSeconds = 0;                ///< from the start of the last step
  std::size_t _activeStepIndex = 0;

  BOOST_DESCRIBE_CLASS(IntroPopup, (GamePopupBehaviour), (FakeContainerId, OnTurntableClosed), (),
                       (_stepCount, _continueButtons, _controllers, _pictures, _closeAfterSeconds))
};
