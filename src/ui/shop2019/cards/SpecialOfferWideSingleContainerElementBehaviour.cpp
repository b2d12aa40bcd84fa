/*
 * Adds a subtitle and text colours to the wide card, and sends a tap to the turntable instead of
 * the popup when the pack holds a container. Both Init and the tap look the container up anew from
 * the pack's reward, so no copy of it is kept here.
 */
#include "ui/shop2019/cards/SpecialOfferWideSingleContainerElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"

void SpecialOfferWideSingleContainerElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  SpecialOfferWideElementBehaviour::Init(offer);
  const OfferSpecialPackDefinition& pack = PackDefinition();
  const auto container = GetFirstContainer();
  TextArguments arguments;
  // Only a lucky container supplies a number for the subtitle, the count of its listed trains:
  // five entries give 5. Otherwise the text is translated with no arguments.
  if (container && container->ContainerTypeId()->IsLucky()) {
    arguments.emplace_back(static_cast<std::int32_t>(container->SpecificTrains().size()));
  }
  OfferDisplay::SetText(SubtitleText, LocalizationProvider::Translate(pack.DescriptionLocaKey, arguments));
  OfferDisplay::Tint(ColorableTexts, pack.UiTextColor());
}

void SpecialOfferWideSingleContainerElementBehaviour::OnBuyButtonClicked() {
  // A pack without a container has nothing for the turntable, so the base class opens its popup.
  if (!GetFirstContainer()) return SpecialOfferWideElementBehaviour::OnBuyButtonClicked();
  // Checked before the overlay goes up, so that an expired offer does not leave the card covered.
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  ShowProcessingOverlay(true);  // until the shop comes back, with new cards
  Context()->PopupManager->Get<ShopPopup2019Behaviour>()->ShowOnTurntable(_specialOffer);
}

Row<ContainerDefinition> SpecialOfferWideSingleContainerElementBehaviour::GetFirstContainer() const {
  return OfferContents::GetFirstContainer(PackDefinition().Reward(), *Context());
}
