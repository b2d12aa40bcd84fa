/*
 * Draws a waiting order with the icons of its ingredients and animates its changes. Init and
 * OnEnable both lead to RefreshUI, which reads the order from the followed container. Changes of
 * that container then start the filling or fading effects, unless a cancel is already playing.
 */
#include "ui/popups/production/factory/OrderSlotBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ProductDefinition.h"
#include "ui/popups/production/factory/ProductOrderContainer.h"
#include "ui/popups/production/factory/ProductSlotAnimHandler.h"

void OrderSlotBehaviour::Init(const Shared<ProductOrderContainer>& container) {
  Follow(container, *CancelButton);
  if (AnimHandler.CanUpdate()) RefreshUI();
}

void OrderSlotBehaviour::OnEnable() {
  AnimHandler.Reset();
  RefreshUI();  // it may have got its container while it was hidden
}

void OrderSlotBehaviour::RefreshUI() {
  _cancelling = false;
  ShowProduct(StateFull);
  if (!Order()) return;
  const auto product = Context()->Definitions().GetProductDefinition(Order()->Product.Id, Container()->FactoryId);
  SetIngredientIcons(product ? std::span(product->Articles()) : std::span<const ArticleVO>());
}

void OrderSlotBehaviour::SetIngredientIcons(std::span<const ArticleVO> ingredients) {
  for (std::size_t index = 0; index < IngredientIcons.size(); ++index) {
    engine::Image& icon = *IngredientIcons[index];
    icon.SetEnabled(!ingredients.empty());
    // With two ingredients and three images the indexes are 0, 1, 1. The empty list is tested
    // first, because size() - 1 would wrap around there.
    icon.Sprite = ingredients.empty()
                      ? nullptr
                      : Context()->AssetManager->GetArticleSprite(ingredients[std::min(index, ingredients.size() - 1)]);
  }
}

void OrderSlotBehaviour::AnimateCancel() {
  // Has to be set before the container is emptied, or the fade-out would start over the cancel
  // clip. RefreshUI clears it.
  _cancelling = true;
  AnimHandler.PlayCancelledAnim();
}

void OrderSlotBehaviour::ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                                           const Shared<ProductOrder>& newOrder) {
  if (!oldOrder && newOrder) AnimHandler.PlayFillingAnim();
  if (oldOrder && !newOrder && !_cancelling) AnimHandler.FadeOut();
}
