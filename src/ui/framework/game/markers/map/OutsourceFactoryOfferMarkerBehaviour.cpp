/*
 * Shows a destination from its definition and opens the stored offer when tapped. Init must come
 * first, as the tap hands on whatever offer was kept.
 */
#include "ui/framework/game/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/DestinationDefinition.h"
#include "ui/shop/packs/PackButtonModules.h"

void OutsourceFactoryOfferMarkerBehaviour::Init(Shared<SpecialOffer> offer,
                                                const Row<DestinationDefinition>& destination) {
  _offer = std::move(offer);
  DestinationArticle->Sprite = GetArticleSprite(destination->ArticleId);
  DestinationName->Value = LocalizationProvider::Translate(destination->LocaKey);
}

// Replaces the base click handling, so _clickAction plays no part and the pointer isn't examined.
void OutsourceFactoryOfferMarkerBehaviour::OnPointerClick(engine::PointerEventData&) {
  SpecialOfferOpenInEmulatorModuleBehaviour::OpenInEmulator(_offer);
}
