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
