#pragma once
#include <span>

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/widgets/ImageTextPair.h"

class BuyButtonPrefabBehaviour;
class PresentationContext;
class StateMachineComponent;

// What the building shops of both cities are made of.

/// One article of a price, in another colour when the player has too little.
class CityShopPriceArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  virtual void Init(const ArticleVO& article);

 protected:
  void Show(const engine::Ref<engine::Sprite>& icon, std::int32_t amount, bool isEnough);

  ImageTextPair ImageAndText;
  engine::Color NotEnoughArticlesColor{1, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(CityShopPriceArticleBehaviour, (), (), (ImageAndText, NotEnoughArticlesColor), ())
};

/// The card of a building that can be bought or placed. It is made for one building and not used again.
class CityShopElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> BuildingPicture;
  engine::Ref<engine::Text> TitleText, PopulationCountText;
  engine::Ref<engine::SceneObject> NewLabel, PricePanel;
  engine::Ref<StateMachineComponent> BuyPlaceStateMachine;
  std::string BuyState = "Buy";
  std::string PlaceState = "Place";
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  engine::Ref<engine::Transform> PriceArticlesParent;
  /// What the tutorial points at.
  engine::Ref<engine::Button> ElementButton;

  /// The id is its place in the list, from 0.
  bool HasId(std::int32_t id) const { return _id == id; }

 protected:
  void InitCommonElements(std::int32_t id, const std::string& state);
  void InitTitle(const std::string& locaKey, std::int32_t definitionId);
  /// New: unlocked by the player's level, and not seen since it was reached.
  void InitNewLabel(std::int32_t unlockLevel);
  /// Population is a condition and is not paid. Says whether there is anything to pay.
  bool InitPriceArticles(std::span<const ArticleVO> price, const engine::Ref<CityShopPriceArticleBehaviour>& prefab);
  /// It takes gems for what is missing, where they can stand in, and asks before `onBuy` then.
  void InitBuyButton(const std::vector<ArticleVO>& price, bool isUnlocked, const char* captionKey,
                     const char* disabledKey, engine::Delegate<> onBuy);
  void InitPlaceButton(engine::Delegate<> onPlace);

 private:
  std::int32_t _id = 0;

  BOOST_DESCRIBE_CLASS(CityShopElementBehaviour, (),
                       (BuildingPicture, TitleText, PopulationCountText, NewLabel, PricePanel, BuyPlaceStateMachine,
                        BuyState, PlaceState, BuyButton, PriceArticlesParent),
                       (), ())
};

/// A row of cards.
class CityShopListBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// The button of the shown card with this id below the parent; may be none.
  static engine::Ref<engine::SceneObject> FindButton(const engine::Transform& parent, std::int32_t id);
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const {
    return FindButton(*ElementsParent, id);
  }
  void ClearShopElements();

 protected:
  /// A card for each item, in place of the earlier ones.
  template <class Element, class Item, class Action>
  void List(const std::vector<Item>& items, const engine::Ref<Element>& prefab, const Action& onButton) {
    ClearShopElements();
    std::int32_t id = 0;
    for (const Item& item : items) engine::Instantiate(prefab, &ElementsParent->Object()).Init(id++, item, onButton);
    Scroll->SetNormalizedPosition({0, 0});
    EmptyCategoryText->Object().SetActive(items.empty());
  }
  /// After the cards, which are the last to be marked as new.
  void MarkShopAsVisited();

  engine::Ref<engine::ScrollView> Scroll;
  engine::Ref<engine::Transform> ElementsParent;
  engine::Ref<engine::Text> EmptyCategoryText;

  BOOST_DESCRIBE_CLASS(CityShopListBehaviour, (), (), (Scroll, ElementsParent, EmptyCategoryText), ())
};
