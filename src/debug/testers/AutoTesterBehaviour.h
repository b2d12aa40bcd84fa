#pragma once
#include <atomic>

#include "engine/ui/PointerInputModule.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Taps at random until an error is logged or F5 is pressed, then logs which popups it has seen. It stands on the
/// object of the game's input module.
class AutoTesterBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static inline engine::Ref<AutoTesterBehaviour> Instance;

  bool AutoClickEnabled() const { return _isEnabled; }
  void SetAutoClickEnabled(bool isEnabled);
  void StopTesting();
  /// On the screen; every tenth pixel can come.
  static engine::Vector2 RandomPosition();

  void Awake() override;
  void Update() override;
  void OnDestroy() override;

 private:
  engine::PointerButtonState GenerateInput();
  void RecordPopups();

  bool _isEnabled = false;
  bool _virtualPressed = false;  ///< a press waits for its release
  engine::PointerEventData _pointer;
  std::vector<std::string> _popupStack;
  engine::Ref<engine::SceneObject> _tapMark;
  int _logListener = 0;
  /// Set on whichever thread logs, perhaps while the tester ends.
  std::shared_ptr<std::atomic<bool>> _hasSeenError = std::make_shared<std::atomic<bool>>(false);

  BOOST_DESCRIBE_CLASS(AutoTesterBehaviour, (), (SetAutoClickEnabled, StopTesting), (), ())
};
