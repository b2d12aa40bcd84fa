#pragma once
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class UIRoundedHoleImage;

/// Points at a place of the screen, or shows a drag again and again.
class TutorialHandBehavior : public VornethBehavior<PresentationContext> {
 public:
  /// The side from which it points.
  enum class HandDirection { Top, Bottom, Left, Right };

  engine::Ref<engine::RectTransform> HandHolder;
  engine::Ref<engine::Image> AdditionalImage;
  /// All around lies in the dark: around a part of the interface, or around the place that it points at.
  engine::Ref<UIRoundedHoleImage> Light;
  engine::Ref<engine::SceneObject> Spotlight;

  void PointHandOnPosition(engine::Vector3 position, HandDirection direction, bool flipX, bool flipY);
  /// A pass that is under way goes on.
  void DragHandOnPosition(engine::Vector3 start, engine::Vector3 end);
  /// None hides it.
  void SetAdditionalSprite(const engine::Ref<engine::Sprite>& sprite, engine::Vector2 size,
                           engine::Vector2 offset) const;
  /// The part of the interface that is to be pressed; none for something in the world.
  void LightUp(const engine::Ref<engine::RectTransform>& part);
  void HideHand();
  void Update() override;

 private:
  static float AngleOf(HandDirection direction);
  void StartDraggingAnimation();

  bool _isDragging = false;
  float _time = 0;  ///< of the pass, from 0 to 1
  engine::Vector3 _startPosition{0, 0, 0};
  engine::Vector3 _endPosition{0, 0, 0};

  BOOST_DESCRIBE_CLASS(TutorialHandBehavior, (), (HandHolder, AdditionalImage, Light, Spotlight), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialHandBehavior::HandDirection, Top, Bottom, Left, Right)
