#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"

/// Hides the listed objects for as long as its own is shown.
class InvertObjectActivityBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> InvertObjects;

  void OnEnable() override { SetOthersActive(false); }
  void OnDisable() override { SetOthersActive(true); }

 private:
  void SetOthersActive(bool active) const;

  BOOST_DESCRIBE_CLASS(InvertObjectActivityBehaviour, (), (InvertObjects), (), ())
};

/// A button that shows its state by colour and by sprite at once.
class MixedTransitionButton : public engine::Button {
 protected:
  void ShowState(engine::ControlState state, bool atOnce) override;

  BOOST_DESCRIBE_CLASS(MixedTransitionButton, (engine::Button), (), (), ())
};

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

/// Draws nothing and catches the touches on its rectangle.
class SimpleGraphic : public engine::Graphic {
 public:
  void Populate(engine::MeshBuilder&) override {}

  BOOST_DESCRIBE_CLASS(SimpleGraphic, (engine::Graphic), (), (), ())
};

/// Covers the whole canvas when it is switched on, wherever it hangs.
class StretchToScreenBehaviour : public engine::Component {
 public:
  static void Prepare(engine::SceneObject& object) { engine::RectTransform::Require(object); }
  void OnEnable() override;

  BOOST_DESCRIBE_CLASS(StretchToScreenBehaviour, (), (), (), ())
};

/// As wide as the text beside it.
class WidthByTextBehaviour : public engine::Component {
 public:
  void Update() override;

  BOOST_DESCRIBE_CLASS(WidthByTextBehaviour, (), (), (), ())
};
