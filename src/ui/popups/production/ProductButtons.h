/*
 * Declares the widgets for choosing a product and seeing what it needs. A product button and the
 * info panel each remember their product and answer through delegates, so they need not know who
 * uses them. The info panel creates its ingredient widgets from ArticlePrefab. Init has to come
 * first, because it sets the product and the handlers that the clicks rely on.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ProductDefinition.h"

class PresentationContext;
class RequiredArticleElementBehaviour;
class StateMachineComponent;

/// A product that a factory offers: one tap selects it, a second orders it.
class ProductButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using Action = engine::Delegate<Row<ProductDefinition>>;

  // Starts afresh: the button becomes deselected, or locked if the player's level is too low,
  // whatever it showed before.
  void Init(const Row<ProductDefinition>& product, Action onSelect, Action onConfirm);
  void Select(bool isSelected);
  const Row<ProductDefinition>& Product() const { return _product; }

 private:
  engine::Ref<StateMachineComponent> MainStateMachine;
  // This name and the next two are passed to MainStateMachine, which must know them.
  std::string StateSelected = "Selected";
  std::string StateDeselected = "Deselected";
  std::string StateLocked = "Locked";
  engine::Ref<engine::Image> ArticleIcon;
  engine::Ref<engine::Text> ArticleAmountText, DurationText, LevelRequirementText;
  engine::Ref<engine::Button> SelectButton, ConfirmButton;

  Row<ProductDefinition> _product;

  BOOST_DESCRIBE_CLASS(ProductButtonBehaviour, (), (), (),
                       (MainStateMachine, StateSelected, StateDeselected, StateLocked, ArticleIcon, ArticleAmountText,
                        DurationText, LevelRequirementText, SelectButton, ConfirmButton))
};

/// An ingredient: the stock over the need.
class ProductInfoArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ArticleVO& ingredient);
  // Can be called alone to redraw the figures when the stock has changed; the article button stays
  // as Init set it.
  void SetAmount(const ArticleVO& ingredient);

 private:
  engine::Ref<engine::Text> ArticleText;
  engine::Ref<RequiredArticleElementBehaviour> ArticleButton;

  BOOST_DESCRIBE_CLASS(ProductInfoArticleBehaviour, (), (), (), (ArticleText, ArticleButton))
};

/// What goes into the selected product.
class ProductInfoBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Without a product it hides.
  void Init(const Row<ProductDefinition>& product, engine::Delegate<> onDeselect);
  void OnDeselect();
  const Row<ProductDefinition>& Product() const { return _product; }

 private:
  engine::Ref<engine::Text> ProductName, YouOwnText;
  engine::Ref<engine::Transform> ArticlesParent;
  engine::Ref<ProductInfoArticleBehaviour> ArticlePrefab;
  engine::Ref<engine::Button> CloseButton;

  Row<ProductDefinition> _product;
  // Called when OnDeselect closes the panel, not when Init hides it for lack of a product.
  engine::Delegate<> _onDeselect;

  BOOST_DESCRIBE_CLASS(ProductInfoBehaviour, (), (), (),
                       (ProductName, YouOwnText, ArticlesParent, ArticlePrefab, CloseButton))
};
