/*
 * Declares the popup that shows a container's chances and sells offers, and the row it uses for
 * train parts. The Init overloads choose the use: with an offer the popup has a price and a
 * button, with a bare container it has no button. The names of the states are plain strings handed
 * to two state machines, one for the button and one for trains or parts.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/shop2019/DropChances.h"
#include "utils/scene/PooledElements.h"

class StateMachineComponent;
struct OfferContainerDefinition;

/// The chance and the number of the train parts of one rarity.
class TrainPartBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> ChanceLabel;
  // Hidden when the count is 0.
  engine::Ref<engine::Text> CountLabel;

  void Init(std::int32_t rarityId, std::int32_t chance, std::int32_t count);

  BOOST_DESCRIBE_CLASS(TrainPartBehaviour, (), (ArticleImage, ChanceLabel, CountLabel), (), ())
};

/// What a container can give, and how likely. For an offer of the shop it also sells it.
class ShopDetailPopup2019Behaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> TitleText;
  // Written just while a free offer is waiting.
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> PriceText;
  engine::Ref<engine::Image> PriceArticleImage;
  // Hidden when the first container has no train parts.
  engine::Ref<engine::SceneObject> TrainPartsInfoPanel;
  // Hidden for a container that gives nothing but train parts.
  engine::Ref<engine::SceneObject> AllDropsInfoText;
  std::vector<engine::Ref<engine::Image>> BackgroundImages;
  engine::Ref<engine::Image> ContainerImage;
  engine::Ref<engine::Button> BuyButton;
  // Has the same handler as BuyButton; its state is meant for free offers.
  engine::Ref<engine::Button> CollectButton;
  /// For each rarity, Common first.
  std::vector<engine::Ref<engine::Text>> TrainProbability;
  // An offer starts in BuyState; a price of 0 turns that into CollectState or AvailableInState. A
  // container without an offer gets NoButtonState.
  engine::Ref<StateMachineComponent> CollectStateMachine;
  std::string BuyState = "Buy";
  std::string CollectState = "Collect";
  std::string AvailableInState = "AvailableIn";
  std::string NoButtonState = "NoButton";
  engine::Ref<StateMachineComponent> TrainPartsStateMachine;
  std::string TrainState = "Train";
  std::string PartsState = "Parts";
  // Taken from the pool twice for each rarity with a chance, once for each panel.
  engine::Ref<TrainPartBehaviour> TrainPartPrefab;
  /// Both get the same rows; the template shows one of them.
  engine::Ref<engine::Transform> TrainPartsPanel;
  engine::Ref<engine::Transform> TrainPartsLocomotivePanel;

  void Init(const Row<OfferContainerDefinition>& offer);
  /// Only the chances.
  void Init(const Row<ContainerDefinition>& container);
  // Lets a free offer change from waiting to collecting while the popup is open.
  void Update() override { RefreshRemainingTime(); }
  void OnClose() override;

 private:
  void ShowContainers(const DropChances::Containers& containers);
  void InitProbabilities(const DropChances::Containers& containers);
  void InitTypeStates(const ContainerDefinition& container);
  void GenerateTrainParts(const DropChances::Containers& containers);
  void RefreshRemainingTime();
  void OnBuyButtonClicked();
  // Static, so that the payment's callback works with the id alone and does not depend on this
  // popup.
  static void Buy(std::int32_t offerId);

  // Empty when the popup shows a bare container. OnBuyButtonClicked reads it unchecked and so must
  // not run then.
  Row<OfferContainerDefinition> _offer;
  PooledElements _partRows;

  BOOST_DESCRIBE_CLASS(ShopDetailPopup2019Behaviour, (GamePopupBehaviour),
                       (TitleText, RemainingTimeText, PriceText, PriceArticleImage, TrainPartsInfoPanel,
                        AllDropsInfoText, BackgroundImages, ContainerImage, BuyButton, CollectButton, TrainProbability,
                        CollectStateMachine, BuyState, CollectState, AvailableInState, NoButtonState,
                        TrainPartsStateMachine, TrainState, PartsState, TrainPartPrefab, TrainPartsPanel,
                        TrainPartsLocomotivePanel),
                       (), ())
};
