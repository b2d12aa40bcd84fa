/*
 * Lets the player choose a look for a location from a row of pooled cells, one for each available
 * skin. A tap on a cell's main button only sends an event to the graph controller. Its select
 * button issues the command that changes the skin, then reports to the popup, which runs the
 * caller's callback and closes.
 */
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "graph/runtime/OstrelController.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/LocationSkinDefinition.h"
#include "model/destinations/LocationModel.h"
#include "utils/scene/ObjectPool.h"

void LocationSkinSelectorBehaviour::Init(std::int32_t skinId, std::int32_t locationId,
                                         engine::Delegate<> afterSkinSelected) {
  SelectSkinButton->OnClick.Clear();  // a cell from the pool must not choose for the location that it last showed
  const auto skin = Context()->Definitions().Find<LocationSkinDefinition>(skinId);
  if (!skin) return;
  BuildingSkinImage->Sprite = Context()->AssetManager->GetLocationSkinSprite(skin->SpriteId);
  SelectSkinButton->OnClick.Set([=] { ConfirmSkin(skinId, locationId, afterSkinSelected); });
}

void LocationSkinSelectorBehaviour::ConfirmSkin(std::int32_t skinId, std::int32_t locationId,
                                                const engine::Delegate<>& afterSkinSelected) {
  // The command is issued before the callback, so whatever the caller does next comes after the
  // choice.
  Context()->ProcessCommand(UpdateLocationSkinInput{locationId, skinId});
  afterSkinSelected();
}

void LocationSkinSelectionPopupBehaviour::Init(const Row<LocationDefinition>& location,
                                               engine::Delegate<> afterSkinSelected) {
  // Old cells go back before the location is checked, so a missing location leaves an empty row
  // and not the cells of the previous one.
  ObjectPool::ReturnChildrenInstancesToPool(*_skinSelectorsParent, _selectorPrefab);
  if (!location) return;
  // The cells are given OnSkinSelected and not this delegate, so that a choice also closes the
  // popup.
  _afterSkinSelected = std::move(afterSkinSelected);
  for (const std::int32_t skinId : location->AvailableSkins()) {
    auto& selector = ObjectPool::RetrieveInstanceFromPool(*_skinSelectorsParent, _selectorPrefab);
    selector.MainButton->OnClick.Set([this, &selector] { AnimatePanels(selector.GetTransform()); });
    selector.Init(skinId, location->Id, engine::Bind<&LocationSkinSelectionPopupBehaviour::OnSkinSelected>(this));
  }
}

void LocationSkinSelectionPopupBehaviour::AnimatePanels(engine::Transform& selectedCell) {
  OstrelController->SendEvent("OnSkinSelect", {{"currentCell", engine::Ref(&selectedCell)}});
}

void LocationSkinSelectionPopupBehaviour::OnSkinSelected() {
  // The field is emptied before the callback runs, so the popup no longer holds what the caller
  // captured.
  std::exchange(_afterSkinSelected, nullptr)();
  OnClosePopup();
}
