/*
 * Base for slots that show an order held by a container. Subclasses bind through Follow and draw
 * through ShowProduct, and they must implement the handler that receives the old and the new
 * order. The order is read through the container and not stored here, so a slot cannot hold on to
 * an outdated one.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryData.h"
#include "ui/popups/production/factory/ProductOrderContainer.h"
#include "utils/layout/LayoutElements.h"

class PresentationContext;
class StateMachineComponent;

/// Shows the order of a container, and answers its changes with an animation.
class ProductSlotBehaviour : public VornethBehavior<PresentationContext>,
                             public ILayoutElementInitiator<Shared<ProductOrderContainer>>,
                             public ILayoutElementHandler {
 public:
  const Shared<ProductOrderContainer>& Container() const { return _container; }
  // Null both before the first Follow and while the container holds no order.
  Shared<ProductOrder> Order() const { return _container ? _container->Value : nullptr; }
  // Refuses reuse during an animation, so that it is not cut short by other content.
  bool IsReusable() const override { return !IsAnimating(); }

 protected:
  // The container must not be null, as it is dereferenced at once.
  void Follow(const Shared<ProductOrderContainer>& container, engine::Button& button);
  void ShowProduct(const std::string& stateWithOrder);
  virtual void ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                                 const Shared<ProductOrder>& newOrder) = 0;

  engine::Ref<engine::Image> ArticleIcon;
  engine::Ref<engine::Text> ArticleAmountText;
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateEmpty = "Empty";

 private:
  // Private so that only Follow can swap it, which keeps the listener and the container in step.
  Shared<ProductOrderContainer> _container;

  BOOST_DESCRIBE_CLASS(ProductSlotBehaviour, (), (), (ArticleIcon, ArticleAmountText, MainStateMachine, StateEmpty), ())
};
