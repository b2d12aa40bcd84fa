/*
 * Shows a factory's orders as slots in two rows, one for waiting orders and one for finished
 * products. Each place in a row is a container whose order is exchanged as production goes on, and
 * a slot follows one container and reacts to the change from old to new order. The visible result
 * comes from animation handlers that start named animator states. Clip events call back into the
 * slot, which then reads the container again, so what is shown at the end of a clip depends on
 * what the container holds by then. A slot counts as reusable only while its handler isn't
 * animating.
 */
#pragma once
#include <span>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryData.h"
#include "utils/layout/LayoutDataContainer.h"
#include "utils/layout/LayoutElements.h"

class PresentationContext;
// Declared ahead because the container's delegate passes a slot, while the slot in turn holds its
// container.
class ProductSlotBehaviour;
class StateMachineComponent;

/// A place in one of a factory's two rows. It stays while orders come and go.
class ProductOrderContainer : public LayoutDataContainer<Shared<ProductOrder>> {
 public:
  using Interaction = engine::Delegate<ProductSlotBehaviour&>;

  ProductOrderContainer(Interaction onInteraction, std::int32_t factoryId)
      : OnInteraction(std::move(onInteraction)), FactoryId(factoryId) {}

  // Gets the slot rather than the order, so the receiver can reach both the order and the
  // container, and can animate that very slot.
  Interaction OnInteraction;
  std::int32_t FactoryId;
};

/// In a state with the lock tag a slot keeps what it shows: that clip's last event rewrites it.
class ProductSlotAnimHandler : public ElementAnimationHandler {
 public:
  engine::Ref<engine::Transform> DefaultTransform;
  // Must equal the tag on the animator's states. With another text CanUpdate no longer sees the
  // lock and a running clip can be overwritten.
  std::string TagLockVisual = "Lock";

  void Reset() { Play("Reset"); }
  // Both conditions count: the animator has to be running, and its present state must not carry
  // the lock tag. On false the caller has to leave the visuals to the clip.
  bool CanUpdate() const { return DefaultAnimator->IsActiveAndEnabled() && !CompareCurrentTag(TagLockVisual); }

 protected:
  void PlayInFront(const std::string& state);
  void PlayBehind(const std::string& state);

  BOOST_DESCRIBE_CLASS(ProductSlotAnimHandler, (ElementAnimationHandler), (DefaultTransform, TagLockVisual), (), ())
};

// The texts are names of animator states, so a state that is renamed in the animator must be
// renamed here too.
class OrderSlotAnimHandler : public ProductSlotAnimHandler {
 public:
  void FadeIn() { PlayInFront("FadeIn"); }
  void FadeOut() { Play("FadeOut"); }
  void PlayCancelledAnim() { PlayBehind("Cancel"); }
  void PlayFillingAnim() { PlayInFront("Fill"); }

  BOOST_DESCRIBE_CLASS(OrderSlotAnimHandler, (ProductSlotAnimHandler), (), (), ())
};

class FinishedSlotAnimHandler : public ProductSlotAnimHandler {
 public:
  void PlayReceivedAnim() { PlayInFront("FadeIn"); }
  void PlayCollectAnim() { PlayBehind("Collect"); }
  void PlayWarehouseFullAnim() { PlayInFront("WarehouseFull"); }

  BOOST_DESCRIBE_CLASS(FinishedSlotAnimHandler, (ProductSlotAnimHandler), (), (), ())
};

/// Shows the order of a container, and answers its changes with an animation.
class ProductSlotBehaviour : public VornethBehavior<PresentationContext>,
                             public ILayoutElementInitiator<Shared<ProductOrderContainer>>,
                             public ILayoutElementHandler {
 public:
  const Shared<ProductOrderContainer>& Container() const { return _container; }
  // Null both for a slot without a container and for one whose container is empty, so callers need
  // a single check. The returned pointer is a copy and keeps the order alive after the container
  // is emptied.
  Shared<ProductOrder> Order() const { return _container ? _container->Value : nullptr; }
  // A slot in the middle of a clip is held back, otherwise the rest of that clip would play over
  // another container's order.
  bool IsReusable() const override { return !IsAnimating(); }

 protected:
  void Follow(const Shared<ProductOrderContainer>& container, engine::Button& button);
  // The state for a slot with an order differs between the two kinds of slot, so it is passed in.
  // StateEmpty is common to both.
  void ShowProduct(const std::string& stateWithOrder);
  // Gets both orders so that an override can tell the cases apart: null to an order is an arrival,
  // an order to null is a departure.
  virtual void ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                                 const Shared<ProductOrder>& newOrder) = 0;

  engine::Ref<engine::Image> ArticleIcon;
  engine::Ref<engine::Text> ArticleAmountText;
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateEmpty = "Empty";

 private:
  Shared<ProductOrderContainer> _container;

  // The container is left out of the description because it is handed over at run time, unlike the
  // references and state names listed here.
  BOOST_DESCRIBE_CLASS(ProductSlotBehaviour, (), (), (ArticleIcon, ArticleAmountText, MainStateMachine, StateEmpty), ())
};

/// An order that waits behind the furnace.
class OrderSlotBehaviour : public ProductSlotBehaviour {
 public:
  void Init(const Shared<ProductOrderContainer>& container) override;
  void RefreshUI();
  /// Images beyond the ingredients repeat the last one.
  void SetIngredientIcons(std::span<const ArticleVO> ingredients);
  // The popup starts this while the container still holds the order and empties the container
  // right after.
  void AnimateCancel();

  // For the events of its clips.
  void OnCancelAnimFinished() { RefreshUI(); }
  void OnNewProductAssigned() { AnimHandler.PlayFillingAnim(); }
  void AnimateFallIntoForge() { AnimHandler.FadeOut(); }

  void OnEnable() override;
  // Waiting orders fade in and out with their place in the row, whereas finished slots are merely
  // reset.
  void OnAddedToLayoutGroup() override { AnimHandler.FadeIn(); }
  void OnRemovedFromLayoutGroup() override { AnimHandler.FadeOut(); }
  bool IsAnimating() const override { return AnimHandler.IsAnimating(); }

 private:
  void ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                         const Shared<ProductOrder>& newOrder) override;

  std::vector<engine::Ref<engine::Image>> IngredientIcons;
  std::string StateFull = "Full";
  engine::Ref<engine::Button> CancelButton;
  OrderSlotAnimHandler AnimHandler;

  bool _cancelling = false;

  // The three clip event methods are listed because reflection finds members by name from this
  // description. One that is left out can't be found that way.
  BOOST_DESCRIBE_CLASS(OrderSlotBehaviour, (ProductSlotBehaviour),
                       (OnCancelAnimFinished, OnNewProductAssigned, AnimateFallIntoForge), (),
                       (IngredientIcons, StateFull, CancelButton, AnimHandler))
};

/// A product that can be collected.
class FinishedSlotBehaviour : public ProductSlotBehaviour {
 public:
  void Init(const Shared<ProductOrderContainer>& container) override;
  // Runs on enabling and again at the end of the collect clip, and reads the container each time.
  // If another order has moved in meanwhile, that one is shown.
  void InitUi() { ShowProduct(StateCollectible); }
  void AnimateCollect() { AnimHandler.PlayCollectAnim(); }
  // Leaves the order where it is, so the player can try again once there is room.
  void AnimateWarehouseFull() { AnimHandler.PlayWarehouseFullAnim(); }

  // For the events of its clips.
  void OnCollectAnimationFinished() { InitUi(); }
  void AnimateFillWithArticle() { AnimHandler.PlayReceivedAnim(); }

  void OnEnable() override { InitUi(); }
  // Adding and removing both go back to the reset state, so a slot doesn't bring the pose of an
  // earlier clip to its next use.
  void OnAddedToLayoutGroup() override { AnimHandler.Reset(); }
  void OnRemovedFromLayoutGroup() override { AnimHandler.Reset(); }
  bool IsAnimating() const override { return AnimHandler.IsAnimating(); }

 private:
  void ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                         const Shared<ProductOrder>& newOrder) override;

  std::string StateCollectible = "Collectible";
  engine::Ref<engine::Button> CollectButton;
  FinishedSlotAnimHandler AnimHandler;

  BOOST_DESCRIBE_CLASS(FinishedSlotBehaviour, (ProductSlotBehaviour),
                       (OnCollectAnimationFinished, AnimateFillWithArticle), (),
                       (StateCollectible, CollectButton, AnimHandler))
};
