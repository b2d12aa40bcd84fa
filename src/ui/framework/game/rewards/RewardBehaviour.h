#pragma once
#include <vector>

#include "model/values/RewardVO.h"
#include "ui/framework/game/rewards/ItemElements.h"

/// Shows a reward as one element for each of its items.
class RewardBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct ItemCategoryVisualizationData {
    ::ItemType ItemType = ::ItemType::None;
    engine::Ref<engine::Transform> Parent;  ///< none: the default one
    engine::Ref<ItemElementBehaviour> ItemPrefab;

    BOOST_DESCRIBE_CLASS(ItemCategoryVisualizationData, (), (ItemType, Parent, ItemPrefab), (), ())
  };

  void Init(RewardVO reward);
  void Clear();
  /// Lets its articles fly from their elements to their counters.
  void AnimateArticles() const;

 private:
  struct Shown {
    ItemVO Item;
    engine::Ref<ItemElementBehaviour> Element;
    engine::Ref<ItemElementBehaviour> Prefab;
  };

  void Show(const ItemVO& item);

  bool _displayContainer = false;
  engine::Ref<engine::Transform> _defaultElementsParent;
  engine::Ref<ItemElementBehaviour> _defaultItemPrefab;
  std::vector<ItemCategoryVisualizationData> _itemCategoryVisualizationData;

  std::vector<Shown> _shown;

  BOOST_DESCRIBE_CLASS(RewardBehaviour, (), (AnimateArticles), (),
                       (_displayContainer, _defaultElementsParent, _defaultItemPrefab, _itemCategoryVisualizationData))
};
