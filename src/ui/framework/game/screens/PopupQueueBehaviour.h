#pragma once
#include <deque>

#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Popups that the game opens by itself wait here until the player is busy with nothing else, and come one by one.
class PopupQueueBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// The same method of the same object waits only once.
  static void Enqueue(engine::Delegate<> action);

  void Awake() override { _this = this; }
  void Update() override;

  bool IsSafeToOpenPopup() const;

 private:
  static bool IsInLesson();
  /// Until the next popup opens, only popups take touches.
  void GuardWhatFollowsLesson(bool isNext);

  static inline engine::Ref<PopupQueueBehaviour> _this;
  std::deque<engine::Delegate<>> _popupQueue;
  bool _followsLesson = false;  ///< what waits now has waited for its end

  BOOST_DESCRIBE_CLASS(PopupQueueBehaviour, (), (), (), ())
};
