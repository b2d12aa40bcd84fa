/*
 * Registers the event types declared in the container, market, shop and voucher models, in one
 * call to the event catalogue.
 */
#include "framework/events/IEvent.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopModel.h"
#include "model/shop/VoucherModel.h"

void RegisterModelShop() {
  // Only types are passed, so no model has to exist yet. An event added to one of these models
  // needs its place in this list too.
  EventCatalogue::Register<ContainerModel::OnContainerChanged, ContainerModel::OnContainerExpected,
                           ContainerModel::OnContainerReceived, ContainerModel::OnContainerRemoved,
                           ContainerModel::OnContainersClaimed, MarketModel::OnMarketChanged,
                           MarketModel::OnMarketOfferPurchased, MarketModel::OnMarketSoldOut,
                           ShopModel::OnDailyOfferPurchasedEvent, ShopModel::OnDailyOfferReceivedEvent,
                           ShopModel::OnShopCategoryVisitedEvent, ShopModel::OnSpecialOfferPurchasedEvent,
                           ShopModel::OnSpecialOfferReceivedEvent, VoucherModel::OnVoucherReceived>();
}
