#pragma once
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"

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
