#pragma once

#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Points at a place of the screen, or shows a drag again and again.
class TutorialHandBehavior : public VornethBehavior<PresentationContext> {
 public:
  /// The side from which it points.
  enum class HandDirection { Top, Bottom, Left, Right };

  engine::Ref<engine::RectTransform> HandHolder;
  engine::Ref<engine::Image> AdditionalImage;

  void PointHandOnPosition(engine::Vector3 position, HandDirection direction, bool flipX, bool flipY);
  /// A pass that is under way goes on.
  void DragHandOnPosition(engine::Vector3 start, engine::Vector3 end);
  /// None hides it.
  void SetAdditionalSprite(const engine::Ref<engine::Sprite>& sprite, engine::Vector2 size,
                           engine::Vector2 offset) const;
  void HideHand();
  void Update() override;

 private:
  void StartDraggingAnimation();

  bool _isDragging = false;
  float _time = 0;  ///< of the pass, from 0 to 1
  engine::Vector3 _startPosition{0, 0, 0};
  engine::Vector3 _endPosition{0, 0, 0};

  BOOST_DESCRIBE_CLASS(TutorialHandBehavior, (), (HandHolder, AdditionalImage), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialHandBehavior::HandDirection, Top, Bottom, Left, Right)

/// A frame that follows a rectangle of the interface.
class TutorialClickableMaskBehavior : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> Button;

  /// Without a rectangle it is a point in the middle of the screen; without a callback it takes no clicks.
  void SetMask(const engine::Ref<engine::RectTransform>& area, engine::Delegate<> onClick = {});
  void HideMask();

 private:
  void SetMaskArea() const;
  engine::Routine Follow();

  engine::Ref<engine::RectTransform> _referenceSourceMaskedAreaTransform;

  BOOST_DESCRIBE_CLASS(TutorialClickableMaskBehavior, (), (Button), (), ())
};

/// A ring that runs empty by the server's clock, and hides then.
class TutorialTimerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> RadialLoadingImage;

  void StartTimer(float seconds);
  void StopTimer();
  float GetCurrentProgress(DateTime time) const;
  void Update() override;

 private:
  DateTime _startTime;
  float _duration = 0;

  BOOST_DESCRIBE_CLASS(TutorialTimerBehaviour, (), (RadialLoadingImage), (), ())
};
