#pragma once
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/VisualsHandler.h"
#include "ui/shop/ShopCategory.h"
#include "ui/shop/sections/ShopCategoryHeaderBehaviour.h"
#include "utils/interface/Gradients.h"
#include "utils/scene/PooledElements.h"

/// One section of the scrolling shop: a row of cards, made anew whenever it comes into view.
class ShopCategoryBehaviour : public VornethBehavior<PresentationContext>,
                              public IVirtualLayoutElement<Row<ShopCategoryDefinition>>,
                              public IVirtualLayoutDynamicElement<Row<ShopCategoryDefinition>>,
                              public IPoolable {
 public:
  const Row<ShopCategoryDefinition>& Category() const { return _category; }
  void Init(const Row<ShopCategoryDefinition>& category) final;
  bool IsHandled(const Row<ShopCategoryDefinition>& category) const final;
  /// Asked of a copy that is never shown.
  engine::Vector2 GetSize(const Row<ShopCategoryDefinition>& category) final;
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override { _cards.ReturnAll(); }

 protected:
  virtual ShopCategory Handled() const = 0;
  /// Adds its cards and tells analytics of them.
  virtual void Fill() = 0;
  /// Of the cards that it would show now.
  virtual std::vector<engine::Vector2> CardSizes() const = 0;

  template <class T>
  T& AddCard(const engine::Ref<T>& prefab) {
    return _cards.Take(&_sizeFitter->LayoutTransform(), prefab);
  }

  engine::Ref<ShopCategoryHeaderBehaviour> _header;  ///< may be none

 private:
  /// An empty section still has room for its header.
  static constexpr float LeastWidth = 420;

  engine::Ref<VerticalGradient> _backgroundGradient;  ///< may be none
  engine::Ref<LayoutSizeFitter> _sizeFitter;          ///< of the section itself, which holds the cards
  Row<ShopCategoryDefinition> _category;
  PooledElements _cards;

  BOOST_DESCRIBE_CLASS(ShopCategoryBehaviour, (), (), (_header), (_backgroundGradient, _sizeFitter))
};
