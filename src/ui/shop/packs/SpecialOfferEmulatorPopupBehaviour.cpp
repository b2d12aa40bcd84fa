/*
 * Fills a popup with the card of a single offer. What the popup showed before is destroyed first,
 * then the title and the group's timer are set, and last the card is made from the prefab that the
 * group's ShopElement names.
 */
#include "ui/shop/packs/SpecialOfferEmulatorPopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "ui/shop/packs/PackButtonModules.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"

void SpecialOfferEmulatorPopupBehaviour::Init(const Shared<SpecialOffer>& offer) {
  TransformExtensions::DestroyChildren(*OfferParent);
  Title->Value = LocalizationProvider::Translate(offer->Definition->NameLocaKey);
  Timer->Init(std::shared_ptr<const IScheduled>(offer->GroupData->shared_from_this()));
  const std::string& element = offer->GroupData->Definition->ShopElement;
  const auto prefab = SpecialOfferPackBehaviour::LoadPrefab(element);
  // By now the old card is gone and the title and timer are set, so a missing prefab leaves the
  // popup open without a card.
  if (!prefab) return Log::Error("Failed to instantiate " + element, "SpecialOfferEmulatorPopupBehaviour");

  SpecialOfferPackBehaviour& card = GameObjectUtils::InstantiatePrefab(*OfferParent, prefab);
  card.Init(offer);
  // Comes after Init, and needs a template that carries this module.
  card.GetComponent<SpecialOfferEmulationModuleBehaviour>()->SetEmulationActive(*OfferParent, true);
}
