#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

class BuyButtonPrefabBehaviour;
struct OfferGemDefinition;

/// A pack of gems. It has no price in articles, and the game takes no money: its button is off.
class ShopGemsElementBehaviour : public Shop2019ElementBehaviour {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> GemCountLabel;
  engine::Ref<engine::Image> OfferImage;
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;

  void Init(const Row<OfferGemDefinition>& offer);
  bool HasId(std::int32_t id) const override;

 private:
  Row<OfferGemDefinition> _offer;

  BOOST_DESCRIBE_CLASS(ShopGemsElementBehaviour, (Shop2019ElementBehaviour),
                       (TitleText, GemCountLabel, OfferImage, BuyButton), (), ())
};
