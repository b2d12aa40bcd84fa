#pragma once
#include <vector>

#include "engine/ui/Graphic.h"

/// A dot for each page, that of the present one marked. The dots last until it is switched off.
class SlideIndicatorBehaviour : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> IndicatorPrefab;
  engine::Color IndicatorSelectedColor;
  engine::Color IndicatorDeselectedColor;

  /// Marks the first.
  void Init(int slideCount);
  void SelectIndicator(int index) const;

  void OnDisable() override { DestroyDots(); }

 private:
  void DestroyDots();

  std::vector<engine::Ref<engine::Graphic>> _slideIndicators;

  BOOST_DESCRIBE_CLASS(SlideIndicatorBehaviour, (), (IndicatorPrefab, IndicatorSelectedColor, IndicatorDeselectedColor),
                       (), ())
};
