#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;
namespace NestedPanels {
class BuyButtonStrategy;
}

/// A price button. Disabled it takes no taps, and a player who lacks gold or gems is led to the shop.
class BuyButtonPrefabBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> ButtonElement;
  ImageTextPair Price;
  engine::Ref<engine::Text> CustomLabel;
  engine::Ref<engine::Image> Background;
  engine::Ref<engine::Sprite> DefaultBackground;
  engine::Ref<engine::Sprite> DisabledBackground;
  engine::Ref<engine::Sprite> GemsBackground;
  engine::Ref<engine::Sprite> ClaimBackground;
  engine::Color DefaultPriceColor;
  engine::Color DisabledPriceColor;
  engine::Color NotEnoughPriceColor;
  engine::Ref<engine::Image> NotEnoughPaper;  ///< behind a price in that colour; may be left out

  void Update() override;

  BuyButtonPrefabBehaviour& InitBuyWithArticles(ArticleVO price, engine::Delegate<> onClick);
  BuyButtonPrefabBehaviour& InitBuyWithCustomText(const engine::Ref<engine::Sprite>& background,
                                                  const std::string& text, engine::Delegate<> onClick);
  BuyButtonPrefabBehaviour& InitBuyWithHardCurrency(engine::Delegate<> onClick, const std::string& priceText) {
    return InitBuyWithCustomText(GemsBackground, priceText, std::move(onClick));
  }
  BuyButtonPrefabBehaviour& InitBuyWithSoftCurrency(engine::Delegate<> onClick, const std::string& priceText) {
    return InitBuyWithCustomText(DefaultBackground, priceText, std::move(onClick));
  }
  /// Counts down, and enables itself by the time alone.
  BuyButtonPrefabBehaviour& InitClaim(engine::Delegate<> onClick, DateTime availableAt = DateTime::MinValue());

  /// Colours the price as one that the player cannot pay.
  void ShowPriceAsMissing() const;
  /// About the button, not about the component's switch.
  void SetEnabled(bool isEnabled);
  /// For a price in articles: the action runs whatever is missing.
  void SetIgnoreRedirectToShop(bool ignore);
  /// For a fixed caption: what stands there while it is disabled.
  void OverrideDisabledLabel(const std::string& text);

  void ShowPriceIn(engine::Color color) const;

 private:
  BuyButtonPrefabBehaviour& Install(std::shared_ptr<NestedPanels::BuyButtonStrategy> strategy);

  std::shared_ptr<NestedPanels::BuyButtonStrategy> _strategy;

  BOOST_DESCRIBE_CLASS(BuyButtonPrefabBehaviour, (),
                       (ButtonElement, Price, CustomLabel, Background, DefaultBackground, DisabledBackground,
                        GemsBackground, ClaimBackground, DefaultPriceColor, DisabledPriceColor, NotEnoughPriceColor,
                        NotEnoughPaper),
                       (), ())
};
