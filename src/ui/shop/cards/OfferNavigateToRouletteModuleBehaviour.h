#pragma once
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"

/// A single container is bought in the roulette: its card shows price and cool-down, and leads there.
class OfferNavigateToRouletteModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;
  void OnReturnToPool() override;

  void InitPrice();
  void InitCooldown();
  void UpdateButtonStyle();
  void SetTagStyle(const std::string& name);
  void ShowPrice(const engine::Ref<engine::Sprite>& sprite, const std::string& text);
  void HidePrice();
  void ShowCooldown(bool isCoolingDown);
  void OnNavigateButtonClicked();

  engine::Ref<CountdownBehaviour> _countdown;
  engine::Ref<engine::Text> _priceText;
  engine::Ref<engine::Image> _priceImage;
  engine::Ref<engine::Image> _priceBackground;  ///< the price tag; may be none
  engine::Ref<Stylesheet> _stylesheet;
  engine::Ref<engine::RectTransform> _buttonPanel;    ///< may be none
  engine::Ref<engine::RectTransform> _cooldownPanel;  ///< may be none
  engine::Ref<ButtonBehaviour> _navigateButton;

  BOOST_DESCRIBE_CLASS(OfferNavigateToRouletteModuleBehaviour, (), (), (),
                       (_countdown, _priceText, _priceImage, _priceBackground, _stylesheet, _buttonPanel,
                        _cooldownPanel, _navigateButton))
};
