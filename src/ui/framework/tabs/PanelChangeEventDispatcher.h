#pragma once
#include "engine/ui/ScrollView.h"

/// Tells which page of a scroll view a drag has come to.
class PanelChangeEventDispatcher : public engine::Component, public engine::IDragHandler {
 public:
  engine::Ref<engine::ScrollView> MainScrollRect;  ///< none: the one beside it
  int NumberOfPanels = 5;
  engine::Delegate<int> OnPanelChanged;

  void Init(engine::Delegate<int> onPanelChanged) { OnPanelChanged = std::move(onPanelChanged); }
  int ActivePanel() const;

  void OnDrag(engine::PointerEventData& pointer) override;

 private:
  int _reportedPanel = 0;

  BOOST_DESCRIBE_CLASS(PanelChangeEventDispatcher, (), (MainScrollRect, NumberOfPanels), (), ())
};
