/*
 * Declares the price display of a shop offer, a text with an article image beside it, which one
 * Init overload fills from a container definition and the other from a special pack definition.
 */
#pragma once
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct OfferContainerDefinition;
struct OfferSpecialPackDefinition;

class ShopPriceElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> PriceText;
  engine::Ref<engine::Image> PriceArticleImage;

  void Init(const OfferContainerDefinition& offer);
  /// Hidden for a pack without a price in articles.
  void Init(const OfferSpecialPackDefinition& pack);

  BOOST_DESCRIBE_CLASS(ShopPriceElementBehaviour, (), (PriceText, PriceArticleImage), (), ())
};
