/*
 * Shows a finished order and hands its arrival, collect and full-warehouse effects to one
 * animation handler. InitUi is the common way to the collectible state: Init calls it when the
 * handler can update, OnEnable calls it on showing, and the end of the collect clip calls it
 * again.
 */
#pragma once
#include "engine/ui/Button.h"
#include "model/factories/FactoryData.h"
#include "ui/popups/production/factory/ProductSlotAnimHandler.h"
#include "ui/popups/production/factory/ProductSlotBehaviour.h"

/// A product that can be collected.
class FinishedSlotBehaviour : public ProductSlotBehaviour {
 public:
  void Init(const Shared<ProductOrderContainer>& container) override;
  void InitUi() { ShowProduct(StateCollectible); }
  void AnimateCollect() { AnimHandler.PlayCollectAnim(); }
  void AnimateWarehouseFull() { AnimHandler.PlayWarehouseFullAnim(); }

  // For the events of its clips.
  void OnCollectAnimationFinished() { InitUi(); }
  void AnimateFillWithArticle() { AnimHandler.PlayReceivedAnim(); }

  void OnEnable() override { InitUi(); }
  // Entering and leaving the row both reset the handler, since a pooled slot may be used again for
  // another container.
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
