/*
 * Shows how full the warehouse is and opens the upgrade popup that fits the current mode. Init
 * draws the bar and wires its button. The bar listens to no events itself, so its owner has to
 * call RefreshDynamicContent when stock or level changes.
 */
#include "ui/popups/production/warehouse/WarehouseCapacityBar.h"

#include "app/screens/PopupManager.h"
#include "model/city/CityLoopModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/production/warehouse/CityLoopUpgradeWarehousePopupBehaviour.h"
#include "ui/popups/production/warehouse/UpgradeWarehousePopupBehaviour.h"

void WarehouseCapacityBar::Init(PresentationContext& context) const {
  RefreshDynamicContent(context);
  // Holds the context by reference, so the context must outlive this handler; the bar itself is
  // not captured.
  UpgradeButton->OnClick.Set([&context] { OnUpgradeButtonClicked(context); });
}

void WarehouseCapacityBar::OnUpgradeButtonClicked(PresentationContext& context) {
  // Asked at the click and not in Init, so a change of mode in between is respected.
  if (context.GetModel<ICityLoopModel>()->IsActive()) {
    context.PopupManager->Open<CityLoopUpgradeWarehousePopupBehaviour>();
  } else {
    context.PopupManager->Open<UpgradeWarehousePopupBehaviour>();
  }
}

void WarehouseCapacityBar::HandleUpgradeButton(const PresentationContext& context) const {
  // Off at the top level, where no next definition exists.
  UpgradeButton->Interactable = static_cast<bool>(context.GetModel<IWarehouseModel>()->GetNextLevelDefinition());
}

void WarehouseCapacityBar::RefreshDynamicContent(const PresentationContext& context) const {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  // Reaching or exceeding the capacity counts as full: 45 of 60 gives 0.75, while 70 of 60 stays
  // at 1. An empty warehouse of capacity 0 also counts as full, which avoids a division by zero.
  const bool isFull = warehouse->Occupancy() >= warehouse->Capacity();
  CapacityActualText->Value = std::to_string(warehouse->Occupancy());
  CapacityMaxText->Value = fmt::format("/ {}", warehouse->Capacity());
  CapacitySlider->Value =
      isFull ? 1.0f : static_cast<float>(warehouse->Occupancy()) / static_cast<float>(warehouse->Capacity());
  HandleUpgradeButton(context);
  CapacityActualText->Color = isFull ? FullCapacityProgressBarColor : engine::Color{1, 1, 1, 1};
  CapacitySliderFill->Color = isFull ? FullCapacityProgressBarColor : FreeCapacityProgressBarColor;
}
