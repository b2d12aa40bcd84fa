/*
 * Offers one upgrade at two prices, with a button, a level text and a stored price for each. Init
 * is the only public step and may be repeated, as happens after a dispatcher change. It renews the
 * stored prices whenever there is a level to sell, and the click handlers pass them on to Buy.
 */
#pragma once
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"

/// Sells the next level of the permanent dispatcher, for gems or for another article, each from its own player level.
class PermanentDispatcherOfferBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init();

 private:
  void InitPrices(const OfferPermanentDispatcherDefinition& next);
  static void InitBuyButton(BuyButtonBehaviour& button, ArticleVO price, engine::Text& caption,
                            std::int32_t unlockLevel, engine::Delegate<> onClick);
  void InitNotificationBubble(const OfferPermanentDispatcherDefinition& next);
  // The level itself counts: a player at 10 meets a requirement of 10.
  static bool MeetsLevelRequirement(std::int32_t level);
  void OnBuyForGemsClicked() { Buy(_gemPrice); }
  void OnBuyForArticlesClicked() { Buy(_articlePrice); }
  void Buy(ArticleVO price);
  void OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent& event);

  engine::Ref<engine::SceneObject> _notificationBubble;
  engine::Ref<engine::SceneObject> _buyButtonsPanel;
  // Shown exactly when _buyButtonsPanel is hidden.
  engine::Ref<engine::SceneObject> _maxCountPanel;
  engine::Ref<engine::Text> _unlockLevelForGemsText;
  engine::Ref<engine::Text> _unlockLevelForArticlesText;
  engine::Ref<BuyButtonBehaviour> _buyForGemsButton;
  engine::Ref<BuyButtonBehaviour> _buyForArticlesButton;
  // The click handlers take no arguments, so both prices are kept here. InitPrices sets each one
  // before it wires its button, and they are not among the described members below.
  ArticleVO _gemPrice;
  ArticleVO _articlePrice;

  BOOST_DESCRIBE_CLASS(PermanentDispatcherOfferBehaviour, (), (), (),
                       (_notificationBubble, _buyButtonsPanel, _maxCountPanel, _unlockLevelForGemsText,
                        _unlockLevelForArticlesText, _buyForGemsButton, _buyForArticlesButton))
};
