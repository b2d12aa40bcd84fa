#pragma once

#include "framework/application/VornethBehavior.h"
#include "ui/framework/widgets/ImageTextPair.h"
#include "ui/shop2019/rewards/PooledElements.h"

class PresentationContext;
class StateMachineComponent;
struct OfferSpecialPackDefinition;

/// One item of a reward; the template may leave out any field.
class ShopOfferRewardBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Text> Name;
  engine::Ref<engine::Text> Description;
  engine::Ref<engine::Text> Amount;
  bool UseNameIfAmountIsOne = false;

  void Init(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopOfferRewardBehaviour, (), (Image, Name, Description, Amount, UseNameIfAmountIsOne), (), ())
};

/// A field of a card: which template shows which item of a reward, and where.
struct ShopOfferRewardCustomizer {
  struct RewardVisualizer {
    engine::Ref<ShopOfferRewardBehaviour> Prefab;
    engine::Ref<engine::Transform> Parent;
  };
  struct TypeVisualiserPair {
    /// None: for every type without a pair.
    ItemType Type = ItemType::None;
    /// For the first item of the type, the second, and so on; the last serves all that follow.
    std::vector<RewardVisualizer> RewardVisualizers;
  };

  std::vector<TypeVisualiserPair> RewardTypes;
  PooledElements Elements;

  void Init(const RewardVO& reward);
  void CleanUp() { Elements.ReturnAll(); }
};
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer::RewardVisualizer, (), (Prefab, Parent))
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer::TypeVisualiserPair, (), (Type, RewardVisualizers))
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer, (), (RewardTypes))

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

class ShopRewardItemIconsElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Icon;

  void Init(const std::string& customIcon);
  void Init(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopRewardItemIconsElementBehaviour, (), (Icon), (), ())
};

/// An icon for each kind of item that is no article; for a pack of articles only, the pack's picture.
class ShopRewardItemIconsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<ShopRewardItemIconsElementBehaviour> ItemIconElementPrefab;
  engine::Ref<engine::Transform> Root1Item;
  engine::Ref<engine::Transform> Root2Items;
  engine::Ref<engine::Transform> Root3andMoreItems;
  engine::Ref<StateMachineComponent> IconsCountStateMachine;
  std::string State1Icon = "1_Icon";
  std::string State2Icons = "2_Icons";
  std::string State3AndMoreIcons = "3andMore_Icons";

  void Init(const OfferSpecialPackDefinition& pack);
  void Cleanup() { _elements.ReturnAll(); }

 private:
  /// Shows the root for so many icons.
  engine::Ref<engine::Transform> ShowRootFor(std::size_t count);

  PooledElements _elements;

  BOOST_DESCRIBE_CLASS(ShopRewardItemIconsPanelBehaviour, (),
                       (ItemIconElementPrefab, Root1Item, Root2Items, Root3andMoreItems, IconsCountStateMachine,
                        State1Icon, State2Icons, State3AndMoreIcons),
                       (), ())
};
