#pragma once
#include "ui/shop/cards/EventDispatcherOfferBehaviour.h"
#include "ui/shop/cards/PermanentDispatcherOfferBehaviour.h"
#include "ui/shop/cards/TemporaryDispatcherOfferBehaviour.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"

/// The permanent dispatcher, then those on special offer, then those for hire.
class DispatcherCategoryBehaviour : public ShopCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Dispatcher; }
  void Fill() override;
  std::vector<engine::Vector2> CardSizes() const override;
  /// Gives the references of the packs shown.
  std::vector<std::string> InitSpecial();
  /// Gives the ids of their hire offers.
  std::vector<std::int32_t> InitTemporary();
  static void DispatchEvents(const std::vector<std::int32_t>& hireIds, const std::vector<std::string>& references);

  engine::Ref<PermanentDispatcherOfferBehaviour> _permanent;  ///< a fixed child
  engine::Ref<TemporaryDispatcherOfferBehaviour> _temporary;
  engine::Ref<EventDispatcherOfferBehaviour> _event;
  engine::Ref<SpecialOfferPackBehaviour> _special;

  BOOST_DESCRIBE_CLASS(DispatcherCategoryBehaviour, (ShopCategoryBehaviour), (), (),
                       (_permanent, _temporary, _event, _special))
};
