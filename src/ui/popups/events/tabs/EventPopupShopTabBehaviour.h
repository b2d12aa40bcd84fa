/*
 * Declares the shop tab, whose list of items is filled by PostInit and read again when a level-up
 * or a purchase may have changed it.
 */
#pragma once
#include "model/definitions/EventShopItemDefinition.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/events/EventPopupTab.h"

class EventPopupShopTabElementBehaviour;

/// What the event sells to a player of this level.
class EventPopupShopTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::RectTransform> ShopElementParent;
  engine::Ref<EventPopupShopTabElementBehaviour> ShopElementPrefab;

  const char* Identifier() const override { return EventPopupTabs::Shop; }
  void Show() override;
  void Hide() override;
  bool HasContent() const override;

 protected:
  void PostInit() override;

 private:
  // The level is an argument of the item lookup, so a new level can bring other items.
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { PostInit(); }
  void OnShopPurchase(const EventEvents::OnEventShopPurchaseEvent&) { PostInit(); }

  std::vector<Row<EventShopItemDefinition>> _shopItems;

  BOOST_DESCRIBE_CLASS(EventPopupShopTabBehaviour, (EventPopupTab), (ShopElementParent, ShopElementPrefab), (), ())
};
