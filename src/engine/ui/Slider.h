#pragma once
#include "engine/events/SceneEvent.h"
#include "engine/ui/Selectable.h"

namespace engine {

/// Where the largest value lies.
enum class SlideDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
BOOST_DESCRIBE_ENUM(SlideDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

/// What slider and scroll bar share: a handle that a pointer drags along the rectangle around it.
class SlideControl : public Selectable, public IInitializePotentialDragHandler, public IDragHandler {
 public:
  void Place();

  Property<Ref<RectTransform>, &SlideControl::Place> Handle{this};
  Property<SlideDirection, &SlideControl::Place> Direction{this, SlideDirection::LeftToRight};

  void Connect() override;
  void OnPointerDown(PointerEventData& pointer) override;
  void OnInitializePotentialDrag(PointerEventData& pointer) override;
  void OnDrag(PointerEventData& pointer) override;

 protected:
  Axis Along() const;
  /// Anchors a part of the control from one place to another, 0 to 1 of the way.
  void Stretch(const Ref<RectTransform>& part, float from, float to) const;
  virtual void PlaceParts() = 0;
  /// The share of the way that the handle's middle is to take, 0 to 1.
  virtual void MoveTo(float part) = 0;
  /// How much of the way the handle covers.
  virtual float HandleShare() const { return 0; }

 private:
  bool IsReversed() const;
  void Follow(const PointerEventData& pointer);

  float _grip = 0;  ///< from the handle's middle to the pointer
  BOOST_DESCRIBE_CLASS(SlideControl, (Selectable), (Handle, Direction), (), ())
};

class Slider : public SlideControl {
 public:
  /// Keeps the value between its limits and tells the listeners when it has changed.
  void Settle();

  Property<float, &Slider::Settle> Value{this, 0};
  Property<float, &Slider::Settle> MinValue{this, 0};
  Property<float, &Slider::Settle> MaxValue{this, 1};
  Property<bool, &Slider::Settle> WholeNumbers{this, false};
  /// Reaches from the start to the handle.
  Property<Ref<RectTransform>, &SlideControl::Place> Fill{this};
  SceneEvent<float> OnValueChanged;

  void SetValueWithoutNotify(float value);
  /// From 0 to 1.
  float NormalizedValue() const;

  void Connect() override;

 protected:
  void PlaceParts() override;
  void MoveTo(float part) override;

 private:
  float Limited(float value) const;

  float _told = 0;
  BOOST_DESCRIBE_CLASS(Slider, (SlideControl), (MinValue, MaxValue, WholeNumbers, Value, Fill, OnValueChanged), (), ())
};

/// Its handle is as long as the part in view.
class ScrollBar : public SlideControl {
 public:
  void Settle();

  /// From 0 to 1; tells the listeners when it changes.
  Property<float, &ScrollBar::Settle> Value{this, 0};
  Property<float, &SlideControl::Place> Size{this, 0.2f};
  SceneEvent<float> OnValueChanged;

  void SetValueWithoutNotify(float value);

 protected:
  void PlaceParts() override;
  void MoveTo(float part) override;
  float HandleShare() const override { return Clamp01(Size); }

 private:
  BOOST_DESCRIBE_CLASS(ScrollBar, (SlideControl), (Value, Size, OnValueChanged), (), ())
};

}  // namespace engine
