/*
 * Declares the card for a gold offer: Init fills the widgets from a row, and a tap starts the
 * payment for that row.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

struct OfferGoldDefinition;

/// A pack of gold for gems.
class ShopGoldElementBehaviour : public Shop2019ElementBehaviour {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> PriceText;
  engine::Ref<engine::Text> GoldCountLabel;
  engine::Ref<engine::Image> OfferImage;
  engine::Ref<engine::Button> BuyButton;

  void Init(const Row<OfferGoldDefinition>& offer);
  bool HasId(std::int32_t id) const override;

 private:
  void OnBuyButtonClicked();
  // Static, because it runs after the payment and must not depend on a living card; it gets all it
  // needs as arguments.
  static void OnPaymentConfirmationSuccess(std::int32_t offerId, std::int32_t gold);

  // Set by Init; HasId and the tap handler read it.
  Row<OfferGoldDefinition> _offer;

  BOOST_DESCRIBE_CLASS(ShopGoldElementBehaviour, (Shop2019ElementBehaviour),
                       (TitleText, PriceText, GoldCountLabel, OfferImage, BuyButton), (), ())
};
