/*
 * Declares the card for the next permanent dispatcher slots. Init and the change event registered
 * by the base class both end in Refresh, which fills the whole card anew. That also stores the two
 * prices, which the click handlers hand to Upgrade together with their button.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/ArticleVO.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/dispatchers/DispatcherCardBehaviour.h"

class BuyButtonPrefabBehaviour;
class StateMachineComponent;

/// The next level of the permanent dispatcher, for gems or for another article; each price has its player level.
class Shop2019DispatcherPermanentElementBehaviour : public DispatcherCardBehaviour {
 public:
  // The temporary and the event dispatcher cards both answer to 1, so this id keeps the permanent
  // card apart from them.
  static constexpr std::int32_t ShopElementId = 0;

  engine::Ref<engine::Text> CurrentDispatchersCount;
  engine::Ref<BuyButtonPrefabBehaviour> BuyWithGemsButton;
  engine::Ref<BuyButtonPrefabBehaviour> BuyWithArticlesButton;
  engine::Ref<engine::Text> UnlockAtLevelForGemsText;
  engine::Ref<engine::Text> UnlockAtLevelForMaterialsText;
  engine::Ref<engine::SceneObject> NotificationBubble;  ///< may be none
  engine::Ref<StateMachineComponent> StateMachine;
  // These four names cover each pairing of gems open or closed with article open or closed. They
  // are handed to StateMachine, so they have to match its states.
  std::string GemON_ArticleON = "GemMaterialON";
  std::string GemON_ArticleOFF = "GemONMaterialOFF";
  std::string GemOFF_ArticleON = "GemOFFMaterialON";
  std::string GemOFF_ArticleOFF = "GemMaterialOFF";
  // Also used when the next offer does not have exactly two prices.
  std::string MaxReached = "MaxDispatchers";

  /// Whether the next level is so far off, or absent, that the card comes last.
  static bool HasLowPriority(const PresentationContext& context);

  // Takes no offer, since Refresh asks the model for the current one each time.
  void Init() { Refresh(); }
  bool HasId(std::int32_t id) const override { return id == ShopElementId; }

 private:
  void Refresh() override;
  // The prices are told apart by article id, so their order in the definition does not matter.
  void ShowPrices(const OfferPermanentDispatcherDefinition& next);
  /// Says whether the player has reached it.
  static bool ShowUnlockLevel(BuyButtonPrefabBehaviour& button, engine::Text& caption, std::int32_t level);
  // Refresh also calls it with false when nothing is for sale, so that an old bubble goes away.
  void InitNotificationBubble(bool hasOpenPrice);
  void OnBuyWithGemsButtonClicked() { Upgrade(gemPrice, BuyWithGemsButton); }
  void OnBuyWithArticlesButtonClicked() { Upgrade(articlePrice, BuyWithArticlesButton); }
  void Upgrade(ArticleVO price, const engine::Ref<BuyButtonPrefabBehaviour>& button);

  // ShowPrices sets each price before it binds the matching button, so a click pays what that
  // button was given.
  ArticleVO gemPrice;
  ArticleVO articlePrice;

  BOOST_DESCRIBE_CLASS(Shop2019DispatcherPermanentElementBehaviour, (DispatcherCardBehaviour),
                       (CurrentDispatchersCount, BuyWithGemsButton, BuyWithArticlesButton, UnlockAtLevelForGemsText,
                        UnlockAtLevelForMaterialsText, NotificationBubble, StateMachine, GemON_ArticleON,
                        GemON_ArticleOFF, GemOFF_ArticleON, GemOFF_ArticleOFF, MaxReached),
                       (), ())
};
