#pragma once
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"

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
