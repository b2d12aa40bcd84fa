#pragma once
#include "engine/events/SceneEvent.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Slider.h"

namespace engine {

/// Moves its content behind a window. Switched off, nobody can drag it; code still scrolls.
///
/// Positions run from 0 to 1: 0 0 shows the bottom left of the content, 1 1 its top right. Pulled past its end an
/// elastic one goes beyond them.
class ScrollView : public Component,
                   public IInitializePotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
 public:
  enum class Movement { Unrestricted, Elastic, Clamped };

  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  Ref<RectTransform> Content;
  /// None: its own rectangle.
  Ref<RectTransform> Viewport;
  Ref<ScrollBar> HorizontalBar;
  Ref<ScrollBar> VerticalBar;
  bool Horizontal = true;
  bool Vertical = true;
  Movement MovementType = Movement::Elastic;
  float Elasticity = 0.1f;  ///< seconds that it takes to spring back, about
  bool Inertia = true;
  float DecelerationRate = 0.135f;  ///< of the speed that is left after a second
  float ScrollSensitivity = 20;     ///< units for one step of the wheel
  /// With the new position, after it moved by whatever means.
  SceneEvent<Vector2> OnValueChanged;

  /// In units a second.
  Vector2 Velocity{0, 0};

  Vector2 NormalizedPosition();
  void SetNormalizedPosition(Vector2 position);
  float NormalizedPosition(Axis axis) { return NormalizedPosition()[axis]; }
  void SetNormalizedPosition(Axis axis, float position);
  void StopMovement() { Velocity = {0, 0}; }

  void OnInitializePotentialDrag(PointerEventData& pointer) override;
  void OnBeginDrag(PointerEventData& pointer) override;
  void OnDrag(PointerEventData& pointer) override;
  void OnEndDrag(PointerEventData& pointer) override;
  void OnScroll(PointerEventData& pointer) override;

  void Connect() override;
  void Disconnect() override;
  void LateUpdate() override;

 private:
  /// Window and content in the window's space.
  struct Boxes {
    Area View;
    Area Content;
  };

  RectTransform& View() const { return Viewport ? *Viewport : *GetTransform().AsRect(); }
  Boxes Measure() const;
  bool Scrolls(Axis axis) const { return axis == engine::Horizontal ? Horizontal : Vertical; }
  /// How far the content has to move back so that it fills the window again.
  Vector2 Overshoot(const Boxes& boxes) const;
  void MoveContent(Vector2 change);
  void MoveByItself(float seconds);
  void Tell();
  void FollowHorizontalBar(float value) { SetNormalizedPosition(engine::Horizontal, value); }
  void FollowVerticalBar(float value) { SetNormalizedPosition(engine::Vertical, value); }
  std::optional<Vector2> PlaceOf(const PointerEventData& pointer) const;

  bool _isDragging = false;
  Vector2 _pointerStart{0, 0};
  Vector2 _contentStart{0, 0};
  Vector2 _lastPlace{0, 0};
  std::optional<Boxes> _told;

  BOOST_DESCRIBE_CLASS(ScrollView, (),
                       (Content, Viewport, HorizontalBar, VerticalBar, Horizontal, Vertical, MovementType, Elasticity,
                        Inertia, DecelerationRate, ScrollSensitivity, OnValueChanged),
                       (), ())
};
BOOST_DESCRIBE_ENUM(ScrollView::Movement, Unrestricted, Elastic, Clamped)

}  // namespace engine
