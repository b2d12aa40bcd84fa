#include "model/shop/ShopEvents.h"

#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopModel.h"
#include "model/shop/VoucherModel.h"

void RegisterShopEvents() {
  EventCatalogue::Register<ShopModel::OnDailyOfferReceivedEvent, ShopModel::OnDailyOfferPurchasedEvent,
                           ShopModel::OnSpecialOfferReceivedEvent, ShopModel::OnSpecialOfferPurchasedEvent,
                           ShopModel::OnShopCategoryVisitedEvent>();
  EventCatalogue::Register<ContainerModel::OnContainerReceived, ContainerModel::OnContainerChanged,
                           ContainerModel::OnContainerRemoved, ContainerModel::OnContainerExpected,
                           ContainerModel::OnContainersClaimed>();
  EventCatalogue::Register<MarketModel::OnMarketChanged, MarketModel::OnMarketOfferPurchased,
                           MarketModel::OnMarketSoldOut, VoucherModel::OnVoucherReceived>();
}
