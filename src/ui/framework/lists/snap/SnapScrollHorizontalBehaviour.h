#pragma once
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "ui/framework/lists/snap/SnapStripBehaviour.h"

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
