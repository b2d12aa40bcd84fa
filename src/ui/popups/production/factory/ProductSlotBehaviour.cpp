/*
 * Binds a slot to one container at a time and draws the order that the container holds.
 */
#include "ui/popups/production/factory/ProductSlotBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/production/factory/ProductOrderContainer.h"

void ProductSlotBehaviour::Follow(const Shared<ProductOrderContainer>& container, engine::Button& button) {
  const auto listener = engine::Bind<&ProductSlotBehaviour::ProductOrderContainerValueChanged>(this);
  // The listener leaves the old container before it joins the new one; otherwise a reused slot
  // would go on answering its former place.
  if (_container) _container->OnValueChanged.Remove(listener);
  _container = container;
  _container->OnValueChanged.Add(listener);
  // Reads _container at the time of the click, so the slot reports to the container it follows
  // then.
  button.OnClick.Set([this] { _container->OnInteraction(*this); });
}

void ProductSlotBehaviour::ShowProduct(const std::string& stateWithOrder) {
  const Shared<ProductOrder> order = Order();
  ArticleIcon->Sprite = order ? Context()->AssetManager->GetArticleSprite(order->Product) : nullptr;
  // An amount of 3 reads "3x"; without an order the icon and text are cleared and StateEmpty wins
  // over the state passed in.
  ArticleAmountText->Value = order ? fmt::format("{}x", order->Product.Amount) : "";
  MainStateMachine->SetState(order ? stateWithOrder : StateEmpty);
}
