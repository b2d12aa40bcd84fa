#pragma once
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
  static float AngleOf(HandDirection direction);
  void StartDraggingAnimation();

  bool _isDragging = false;
  float _time = 0;  ///< of the pass, from 0 to 1
  engine::Vector3 _startPosition{0, 0, 0};
  engine::Vector3 _endPosition{0, 0, 0};

  BOOST_DESCRIBE_CLASS(TutorialHandBehavior, (), (HandHolder, AdditionalImage), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialHandBehavior::HandDirection, Top, Bottom, Left, Right)
