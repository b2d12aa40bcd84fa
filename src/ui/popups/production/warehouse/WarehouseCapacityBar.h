/*
 * A capacity bar as a plain struct: a popup or panel holds it as a field and passes it the
 * context. Its methods are const because they change the widgets it refers to and not the
 * references.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

class PresentationContext;

/// How full the warehouse is, with the way to its upgrade.
struct WarehouseCapacityBar {
  engine::Ref<engine::Text> CapacityActualText, CapacityMaxText;
  engine::Ref<engine::Slider> CapacitySlider;
  engine::Ref<engine::Image> CapacitySliderFill;
  engine::Ref<engine::Button> UpgradeButton;
  engine::Color FreeCapacityProgressBarColor{0, 1, 0, 1};
  engine::Color FullCapacityProgressBarColor{1, 0, 0, 1};

  void Init(PresentationContext& context) const;
  // Init already includes this; call it alone for later changes, as it leaves the click handler in
  // place.
  void RefreshDynamicContent(const PresentationContext& context) const;

 private:
  void HandleUpgradeButton(const PresentationContext& context) const;
  static void OnUpgradeButtonClicked(PresentationContext& context);
};
BOOST_DESCRIBE_STRUCT(WarehouseCapacityBar, (),
                      (CapacityActualText, CapacityMaxText, CapacitySlider, CapacitySliderFill, UpgradeButton,
                       FreeCapacityProgressBarColor, FullCapacityProgressBarColor))
