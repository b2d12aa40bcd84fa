/*
 * Makes one dot per slide under its own object and marks one by colour and size. Init replaces
 * earlier dots, so it may be called again with another count.
 */
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"

void SlideIndicatorBehaviour::Init(int slideCount) {
  DestroyDots();
  for (int slide = 0; slide < slideCount; ++slide) {
    _slideIndicators.push_back(engine::Instantiate(*IndicatorPrefab, &Object()).GetComponent<engine::Graphic>());
  }
  SelectIndicator(0);
}

void SlideIndicatorBehaviour::SelectIndicator(int index) const {
  for (int slide = 0; const engine::Ref<engine::Graphic>& dot : _slideIndicators) {
    // Compares before counting on, so the first dot is 0. An index outside the row leaves all dots
    // unmarked.
    const bool isSelected = slide++ == index;
    dot->Color = isSelected ? IndicatorSelectedColor : IndicatorDeselectedColor;
    dot->GetTransform().SetLocalScale(engine::Vector3(isSelected ? 1.1f : 1));
  }
}

void SlideIndicatorBehaviour::DestroyDots() {
  // The exchange empties the list first, so no reference to a destroyed dot stays behind.
  for (const engine::Ref<engine::Graphic>& dot : std::exchange(_slideIndicators, {})) {
    if (dot) dot->Object().Destroy();
  }
}
