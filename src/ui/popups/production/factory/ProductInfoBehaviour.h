/*
 * Declares the panel that shows a selected product and its ingredients. The panel takes the
 * product and a deselect callback through Init, and refers to a parent transform and a prefab for
 * the ingredient elements.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ProductDefinition.h"

class PresentationContext;
class RequiredArticleElementBehaviour;

/// An ingredient: the stock over the need.
class ProductInfoArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ArticleVO& ingredient);
  void SetAmount(const ArticleVO& ingredient);

 private:
  engine::Ref<engine::Text> ArticleText;
  engine::Ref<RequiredArticleElementBehaviour> ArticleButton;
  // Opaque red by default; it is a described member, so reflection can reach it.
  engine::Color MissingColor{1, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(ProductInfoArticleBehaviour, (), (), (), (ArticleText, ArticleButton, MissingColor))
};

/// What goes into the selected product.
class ProductInfoBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Without a product it hides.
  void Init(const Row<ProductDefinition>& product, engine::Delegate<> onDeselect);
  void OnDeselect();
  // Returns a reference to the member, so the result changes when the member is reassigned and
  // ends with this object; copy the row to keep it.
  const Row<ProductDefinition>& Product() const { return _product; }

 private:
  engine::Ref<engine::Text> ProductName, YouOwnText;
  engine::Ref<engine::Transform> ArticlesParent;
  engine::Ref<ProductInfoArticleBehaviour> ArticlePrefab;
  engine::Ref<engine::Button> CloseButton;

  Row<ProductDefinition> _product;
  engine::Delegate<> _onDeselect;

  // Covers the widget references only; the current product and callback are runtime state and stay
  // out of reflection.
  BOOST_DESCRIBE_CLASS(ProductInfoBehaviour, (), (), (),
                       (ProductName, YouOwnText, ArticlesParent, ArticlePrefab, CloseButton))
};
