#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"

void ShopPriceElementBehaviour::Init(const OfferContainerDefinition& offer) {
  ShopOfferUtils::RefreshPriceText(PriceText, offer, *Context());
  ShopOfferUtils::RefreshPriceArticleIcon(PriceArticleImage, offer, *Context());
}
