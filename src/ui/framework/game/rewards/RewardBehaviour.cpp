/*
 * Builds one pooled element for each item of a reward and gives them back on Clear. Show picks
 * prefab and parent by item type and records both item and element in _shown, which Clear and
 * AnimateArticles work from. AnimateArticles therefore has to run before Clear.
 */
#include "ui/framework/game/rewards/RewardBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "utils/scene/ObjectPool.h"

void RewardBehaviour::Init(RewardVO reward) {
  // Returns the elements of the previous reward first, or they would stay beside the new ones.
  Clear();
  for (const ItemVO& item : reward) {
    if (item.Id != ItemType::Container || _displayContainer) Show(item);
  }
}

void RewardBehaviour::Show(const ItemVO& item) {
  // The first entry for a type wins. A type without an entry takes the default prefab and parent;
  // an entry without a parent still uses its own prefab.
  const auto category =
      std::ranges::find(_itemCategoryVisualizationData, item.Id, &ItemCategoryVisualizationData::ItemType);
  const bool hasCategory = category != _itemCategoryVisualizationData.end();
  const engine::Ref<ItemElementBehaviour> prefab = hasCategory ? category->ItemPrefab : _defaultItemPrefab;
  engine::Transform& parent = hasCategory && category->Parent ? *category->Parent : *_defaultElementsParent;

  ItemElementBehaviour& element = ObjectPool::RetrieveInstanceFromPool(parent, prefab);
  _shown.push_back({item, &element, prefab});
  element.Init(item);
}

void RewardBehaviour::Clear() {
  // _shown is emptied before the first element goes back, so it never lists one already returned.
  // The prefab was stored with the element because the pool asks for both.
  for (const Shown& shown : std::exchange(_shown, {})) ObjectPool::ReturnInstanceToPool(shown.Element, shown.Prefab);
}

void RewardBehaviour::AnimateArticles() const {
  ArticleAnimatorManager& flights = *Context()->ArticleAnimatorManager;
  for (const Shown& shown : _shown) {
    if (shown.Item.Id != ItemType::Article) continue;
    if (shown.Element) {
      flights.AnimateCollect(shown.Item.ToArticle(), shown.Element->GetTransform().Position());
    } else {
      flights.AnimateCollect(shown.Item.ToArticle(), 0);
    }
  }
}
