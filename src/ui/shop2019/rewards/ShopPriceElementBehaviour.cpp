#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/framework/dialogs/GenericInfoPopupBehaviour.h"

void ShopPriceElementBehaviour::Init(const OfferContainerDefinition& offer) {
  ShopOfferUtils::RefreshPriceText(PriceText, offer, *Context());
  ShopOfferUtils::RefreshPriceArticleIcon(PriceArticleImage, offer, *Context());
}
