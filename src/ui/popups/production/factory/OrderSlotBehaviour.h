/*
 * Declares the slot of a waiting order, whose look comes from its container and whose motion comes
 * from its animation handler. Clip events call back into it: the end of the cancel clip redraws
 * the slot, which also ends the cancelling state.
 */
#pragma once
#include <span>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "model/factories/FactoryData.h"
#include "ui/popups/production/factory/ProductSlotAnimHandler.h"
#include "ui/popups/production/factory/ProductSlotBehaviour.h"

/// An order that waits behind the furnace.
class OrderSlotBehaviour : public ProductSlotBehaviour {
 public:
  void Init(const Shared<ProductOrderContainer>& container) override;
  void RefreshUI();
  /// Images beyond the ingredients repeat the last one.
  void SetIngredientIcons(std::span<const ArticleVO> ingredients);
  void AnimateCancel();

  // For the events of its clips.
  void OnCancelAnimFinished() { RefreshUI(); }
  void OnNewProductAssigned() { AnimHandler.PlayFillingAnim(); }
  void AnimateFallIntoForge() { AnimHandler.FadeOut(); }

  void OnEnable() override;
  // Unlike a finished slot, which resets, this one fades in and out with its place in the row.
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

  // True from AnimateCancel until the next RefreshUI; meanwhile an emptied container starts no
  // fade-out.
  bool _cancelling = false;

  BOOST_DESCRIBE_CLASS(OrderSlotBehaviour, (ProductSlotBehaviour),
                       (OnCancelAnimFinished, OnNewProductAssigned, AnimateFallIntoForge), (),
                       (IngredientIcons, StateFull, CancelButton, AnimHandler))
};
