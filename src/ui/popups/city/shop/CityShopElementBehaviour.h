#pragma once
#include <span>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"

class BuyButtonPrefabBehaviour;
class CityShopPriceArticleBehaviour;
class PresentationContext;
class StateMachineComponent;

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

  void InitCommonElements(std::int32_t id);
  void InitTitle(const std::string& locaKey, std::int32_t definitionId);
  /// New: unlocked by the player's level, and not seen since it was reached.
  void InitNewLabel(std::int32_t unlockLevel);
  /// Population is a condition and is not paid. Says whether there is anything to pay.
  bool InitPricePanel(std::span<const ArticleVO> price, const engine::Ref<CityShopPriceArticleBehaviour>& prefab);
  /// It takes gems for what is missing, where they can stand in, and asks before `onBuy` then.
  void InitBuyButton(const std::vector<ArticleVO>& price, bool isUnlocked, const char* captionKey,
                     const char* disabledKey, engine::Delegate<> onBuy);
  void InitPlaceButton(engine::Delegate<> onPlace);

 protected:
  /// Asked before the player is; it says itself what is in the way.
  virtual bool CheckRoom() const { return true; }

 private:
  std::int32_t _id = 0;

  BOOST_DESCRIBE_CLASS(CityShopElementBehaviour, (),
                       (BuildingPicture, TitleText, PopulationCountText, NewLabel, PricePanel, BuyPlaceStateMachine,
                        BuyState, PlaceState, BuyButton, PriceArticlesParent),
                       (), ())
};
