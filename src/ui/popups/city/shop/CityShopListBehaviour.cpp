/*
 * Finds the button of a card by its id, and clears the old cards before List makes new ones.
 */
#include "ui/popups/city/shop/CityShopListBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "ui/popups/city/shop/CityShopElementBehaviour.h"

engine::Ref<engine::SceneObject> CityShopListBehaviour::FindButton(const engine::Transform& parent, std::int32_t id) {
  for (const auto& element : parent.Object().GetComponentsInChildren<CityShopElementBehaviour>()) {
    // Ids start again at 0 with each List, so an old card that was still found could answer for a
    // new one.
    if (element->HasId(id)) return &element->ElementButton->Object();
  }
  return {};
}

void CityShopListBehaviour::ClearShopElements() {
  for (engine::SceneObject* card : ElementsParent->Object().Children()) {
    card->SetActive(false);  // it stays until the end of the frame, and must not be found
    card->Destroy();
  }
  // List shows the text again if there are no items.
  EmptyCategoryText->Object().SetActive(false);
}

void CityShopListBehaviour::MarkShopAsVisited() {
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::HAS_VISITED_CITY_BUILDIINGS_SHOP, true);
}
