#pragma once
#include "engine/core/Listeners.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

/// Makes the scroll view beside it a strip of equal units that comes to rest on one of them.
class SnapStripBehaviour : public engine::Component, public engine::IBeginDragHandler, public engine::IEndDragHandler {
 public:
  int UnitCount = 5;
  /// With the index of the unit, when it is another than the last time.
  engine::Listeners<int> OnSnapPositionChanged;
  engine::Listeners<> OnDragStarted;

  /// Whether the player can drag it.
  void SetScrollRectActive(bool active) { Scroll().SetEnabled(active); }
  bool IsScrollRectActive() const { return Scroll().IsActiveAndEnabled(); }
  /// The next arrival is reported wherever it is.
  void InvalidateCallbackState() { _prevTargetIndex = -1; }
  int TargetIndex() const { return _targetIndex; }

 protected:
  static constexpr float LongestStep = 0.1f;
  static constexpr float FlingEndSpeed = 20;

  engine::ScrollView& Scroll() const { return *GetComponent<engine::ScrollView>(); }
  float Position(engine::Axis axis = engine::Horizontal) const { return Scroll().Content->AnchoredPosition()[axis]; }
  void SetPosition(float position, engine::Axis axis = engine::Horizontal) const;
  int ClampToUnits(int index) const { return std::max(0, std::min(index, UnitCount - 1)); }
  /// Covers that share of the way, or reports the target when it is within the threshold.
  void EaseTo(float position, float threshold, float share, engine::Axis axis = engine::Horizontal);
  void Report();
  void BeginDrag();
  void MeasureDrag();

  int _targetIndex = 0;
  int _prevTargetIndex = 0;
  float _lastDragPosition = 0;
  float _lastDragSpeed = 0;  ///< above 0: towards the higher units

  BOOST_DESCRIBE_CLASS(SnapStripBehaviour, (), (UnitCount), (), ())
};

/// An endless strip: its units are the items three times in a row, and it jumps by one copy whenever it leaves the
/// middle one. It spins up, brakes to a point a little beside an item, and glides onto it.
class RouletteInfiniteScrollBehaviour : public SnapStripBehaviour {
 public:
  enum class State { Dragging, FreeSpin, ScrollToIndex, InfiniteScrolling, StopRequested, Stopping };

  float UnitWidth = 350;  ///< with the spacing
  float Offset = 0;       ///< before the first unit
  float SnapEasingSpeed = 5;
  /// The distance that counts as arrived, and the speed that counts as stopped.
  float Threshold = 0.5f;
  float InfiniteScrollSpeed = 100;
  float Acceleration = 2;
  float FreeSpinDeceleration = 0.1f;
  float BreakingSoftness = 0.5f;  ///< from 0 to 0.9: how much harder than needed it brakes

  void Update() override;
  void OnBeginDrag(engine::PointerEventData&) override;
  void OnEndDrag(engine::PointerEventData&) override;

  /// To the nearest copy of the item. A stop that was asked for is called off.
  void ScrollToTargetIndex(int index);
  void StartInfiniteScrolling();
  void StopInfiniteScrollingAtTargetIndex(int index, engine::Delegate<> onScrollStopped);
  /// Jumps to the target; the next frame ends the stop.
  void SnapToCurrentTarget();
  float BlockWidth() const { return UnitWidth * static_cast<float>(ItemCount()); }

 private:
  int ItemCount() const { return std::max(1, UnitCount / 3); }
  float PositionOf(int unit) const { return -UnitWidth * static_cast<float>(unit) - Offset; }
  /// Ahead, within one copy.
  float DistanceToStop() const;
  int NearestItem() const;
  void HeadFor(int item);
  void Glide(float seconds);
  void Spin(float seconds);
  float Brake(float seconds) const;
  void UpdateState();

  State _state = State::ScrollToIndex;
  int _scrollTargetIndex = 0;  ///< a unit, where _targetIndex is an item
  float _scrollSpeed = 0;
  float _stopScrollAt = 0;
  float _lastDistanceToStop = 0;
  engine::Delegate<> _onScrollStopped;

  BOOST_DESCRIBE_CLASS(RouletteInfiniteScrollBehaviour, (SnapStripBehaviour),
                       (UnitWidth, Offset, SnapEasingSpeed, Threshold, InfiniteScrollSpeed, Acceleration,
                        FreeSpinDeceleration, BreakingSoftness),
                       (), ())
};

/// A strip with two ends that coasts after a drag and brings a unit to the middle of its window.
class SnapScrollHorizontalBehaviour : public SnapStripBehaviour {
 public:
  enum class State { Dragging, FreeSpin, ScrollToIndex };

  SnapScrollHorizontalBehaviour() { InvalidateCallbackState(); }

  float UnitWidth = 350;                                           ///< without the spacing
  engine::Ref<engine::HorizontalLayoutGroup> ElementsLayoutGroup;  ///< may be none
  float SnapEasingSpeed = 5;
  float PositionThreshold = 0.5f;
  float FreeSpinDeceleration = 0.1f;
  int CustomSnapPosition = 0;  ///< to the right of the middle

  void Update() override;
  void OnBeginDrag(engine::PointerEventData&) override;
  void OnEndDrag(engine::PointerEventData&) override;

  /// The action runs in the next frame, as the strip sets off.
  void ScrollToTargetIndex(int index, engine::Delegate<> onScrollStopped = {});
  float Spacing() const { return ElementsLayoutGroup ? *ElementsLayoutGroup->Spacing : 0; }

 private:
  static constexpr float ShortestStep = 0.01f;

  float PositionOf(int unit) const;
  int NearestUnit() const {
    return ClampToUnits(engine::RoundToInt((PositionOf(0) - Position()) / (UnitWidth + Spacing())));
  }
  void Coast(float seconds);

  State _state = State::ScrollToIndex;
  float _scrollSpeed = 0;
  engine::Delegate<> _onScrollStopped;

  BOOST_DESCRIBE_CLASS(SnapScrollHorizontalBehaviour, (SnapStripBehaviour),
                       (UnitWidth, ElementsLayoutGroup, SnapEasingSpeed, PositionThreshold, FreeSpinDeceleration,
                        CustomSnapPosition),
                       (), ())
};

/// A strip in any direction that eases to its target whenever it is not dragged.
class SnapToScroll : public SnapStripBehaviour {
 public:
  float UnitSize = 350;  ///< with the spacing
  float Offset = 0;
  float EasingSpeed = 10;
  float Threshold = 0.1f;
  engine::SlideDirection ScrollDirection = engine::SlideDirection::LeftToRight;

  void Update() override;
  void OnBeginDrag(engine::PointerEventData&) override { _isDragging = true; }
  void OnEndDrag(engine::PointerEventData&) override;
  void SetTargetIndex(int index) { _targetIndex = ClampToUnits(index); }

 private:
  engine::Axis Along() const;
  /// How the content's position changes from one unit to the next.
  float Step() const;

  bool _isDragging = false;

  BOOST_DESCRIBE_CLASS(SnapToScroll, (SnapStripBehaviour), (UnitSize, Offset, EasingSpeed, Threshold, ScrollDirection),
                       (), ())
};
