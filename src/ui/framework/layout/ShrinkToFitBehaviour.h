#pragma once
#include "engine/ui/LayoutGroups.h"

/// Beside a horizontal or vertical group, and listed after it: where its children need more room than there is, the
/// whole rectangle is scaled down about its pivot until they end where it would.
class ShrinkToFitBehaviour : public engine::Component, public engine::ILayoutElement, public engine::ILayoutController {
 public:
  engine::LayoutSize Measure(engine::Axis axis) override;
  int LayoutPriority() const override { return 1; }
  void Arrange(engine::Axis axis) override;
  bool ArrangesChildren() const override { return true; }
  bool AsksChildren() const override { return false; }
  void Connect() override { engine::JoinLayout(*this); }
  void Disconnect() override { engine::LeaveLayout(*this); }

 private:
  /// The one that is switched on.
  engine::LineLayoutGroup* Group() const;
  void ScaleTo(float share);

  engine::Vector3 _wholeScale{1};
  engine::Vector3 _givenScale{1};

  BOOST_DESCRIBE_CLASS(ShrinkToFitBehaviour, (), (), (), ())
};
