#pragma once
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"
#include "ui/shop/sections/ShopCategoryHeaderBehaviour.h"
#include "utils/interface/Gradients.h"
#include "utils/scene/PooledElements.h"

/// A group of special offers: its packs side by side, under a header with the time left.
class SpecialOfferBehaviour : public VornethBehavior<PresentationContext>, public IPoolable {
 public:
  virtual void Init(const ShopSpecialOfferGroupData& group, const Row<ShopCategoryDefinition>& category,
                    const engine::Ref<SpecialOfferPackBehaviour>& packPrefab);
  /// Asked of the template.
  virtual engine::Vector2 GetSizeRect(const ShopSpecialOfferGroupData& group,
                                      const SpecialOfferPackBehaviour& packPrefab) const;
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override { _packs.ReturnAll(); }

 private:
  void InitHeader(const ShopSpecialOfferGroupData& group, const Row<ShopCategoryDefinition>& category);
  /// A group of one pack goes by the name of that pack.
  bool TrySetCustomHeader(const ShopSpecialOfferGroupData& group, const Row<ShopCategoryDefinition>& category);

  engine::Ref<ShopCategoryHeaderBehaviour> _header;
  engine::Ref<VerticalGradient> _backgroundGradient;
  engine::Ref<engine::RectTransform> _packsParent;
  engine::Ref<LayoutSizeFitter> _sizeFitter;
  PooledElements _packs;

  BOOST_DESCRIBE_CLASS(SpecialOfferBehaviour, (), (), (), (_header, _backgroundGradient, _packsParent, _sizeFitter))
};

/// Its packs are stages, in a frame of their own.
class StagedSpecialOfferBehaviour : public SpecialOfferBehaviour {
 public:
  void Init(const ShopSpecialOfferGroupData& group, const Row<ShopCategoryDefinition>& category,
            const engine::Ref<SpecialOfferPackBehaviour>& packPrefab) override;
  engine::Vector2 GetSizeRect(const ShopSpecialOfferGroupData& group,
                              const SpecialOfferPackBehaviour& packPrefab) const override;

 private:
  engine::Ref<SimpleLayoutSizeFitter> _mainBodySizeFitter;

  BOOST_DESCRIBE_CLASS(StagedSpecialOfferBehaviour, (SpecialOfferBehaviour), (), (), (_mainBodySizeFitter))
};
