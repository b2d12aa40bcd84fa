#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "model/values/RewardVO.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "utils/scene/PooledElements.h"

class PresentationContext;
class StateMachineComponent;

/// An article with its amount, or the number and name of other items.
class ShopRewardAmountsElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> TypeStateMachine;
  std::string ItemState = "Item";
  std::string GoldState = "Gold";
  std::string GemState = "Gem";
  std::string OtherArticleState = "OtherArticle";
  engine::Ref<engine::Text> ItemCountText;
  engine::Ref<engine::Text> ItemNameText;
  ImageTextPair ArticleImageText;

  void Init(ArticleVO article);
  void Init(const ItemVO& item, std::int32_t count);

  BOOST_DESCRIBE_CLASS(ShopRewardAmountsElementBehaviour, (),
                       (TypeStateMachine, ItemState, GoldState, GemState, OtherArticleState, ItemCountText,
                        ItemNameText, ArticleImageText),
                       (), ())
};

/// A line for each kind of item.
class ShopRewardAmountsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<ShopRewardAmountsElementBehaviour> AmountsElementPrefab;
  engine::Ref<engine::Transform> AmountElementsRoot;

  void Init(const RewardVO& reward);

 private:
  PooledElements _elements;

  BOOST_DESCRIBE_CLASS(ShopRewardAmountsPanelBehaviour, (), (AmountsElementPrefab, AmountElementsRoot), (), ())
};

/// Shows the train of a container that has one, in place of the lines.
class ShopRewardAmountsPanelTrainBehaviour : public ShopRewardAmountsPanelBehaviour {
 public:
  using ShopRewardAmountsPanelBehaviour::Init;

  std::vector<engine::Ref<engine::SceneObject>> ToHide;
  std::vector<engine::Ref<engine::SceneObject>> ToShow;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Text> CapacityText;

  void Init(const ItemVO& item);
  /// The train on the turntable, or the container's chances.
  void OnInfoButtonOpenContainer(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopRewardAmountsPanelTrainBehaviour, (ShopRewardAmountsPanelBehaviour),
                       (ToHide, ToShow, TrainImage, CapacityText), (), ())
};
