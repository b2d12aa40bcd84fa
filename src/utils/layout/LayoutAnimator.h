/*
 * Shows items as prefab copies that follow invisible places in a layout group. The first
 * AddInstance of an item makes its pair of place and copy; later calls only show or hide that pair
 * and tell the copy's handler. Pairs are never dropped, so their number grows with each new item.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "framework/logging/Log.h"
#include "utils/layout/ItemText.h"
#include "utils/layout/LayoutElements.h"
#include "utils/scene/GameObjectUtils.h"

/// An animated list for a few items. Each keeps its element for good, and changes show at once; what scrolls or shows
/// always other items takes LayoutAnimatorPooled.
template <class TComponent, class TData>
class LayoutAnimator {
 public:
  /// The layout parent carries the layout group.
  LayoutAnimator(engine::Transform& virtualLayoutParent, engine::Ref<TComponent> prefab)
      : _virtualLayoutParent(&virtualLayoutParent),
        _visualParent(&AddVisualParent(virtualLayoutParent)),
        _prefab(std::move(prefab)) {}

  /// One that is listed, shown or not, comes last.
  engine::Ref<TComponent> AddInstance(const TData& item) {
    if (IsNullItem(item)) {
      LogError("Reference data is null");
      return {};
    }
    // A known item gets its old copy back without another Init, so the copy keeps the data it was
    // first given.
    TransformVisualPair* pair = Find(item);
    // The pointer holds only until the next emplace_back, which may move the pairs.
    if (pair == nullptr) pair = &_pairs.emplace_back(item, Make(item)).second;
    pair->Show();
    return pair->Visual;
  }

  void RemoveInstance(const TData& item) {
    // Null is passed over in silence here, while AddInstance logs it.
    if (IsNullItem(item)) return;
    if (TransformVisualPair* pair = Find(item)) return pair->Hide();
    LogError("Instance does not exists with the given data=" + ItemText(item));
  }

  void RemoveAllInstances() {
    // Reaches pairs that are hidden already, too; their handlers are told again.
    for (auto& [item, pair] : _pairs) pair.Hide();
  }

 private:
  struct TransformVisualPair {
    engine::Ref<engine::RectTransform> Virtual;
    engine::Ref<TComponent> Visual;
    engine::Ref<ILayoutElementHandler> Handler;

    void Show() {
      Virtual->Object().SetActive(true);
      // Puts the place behind its siblings, which is what makes a repeated item come last.
      Virtual->Object().SetAsLastSibling();
      Handler->OnAddedToLayoutGroup();
    }
    void Hide() {
      // Only the place is switched off, so the others can close up; the copy itself is left to its
      // handler.
      Virtual->Object().SetActive(false);
      Handler->OnRemovedFromLayoutGroup();
    }
  };

  static void LogError(const std::string& message) { Log::Error(message, "LayoutAnimator"); }

  // Compares one by one with ==, so it slows with the number of items ever added.
  TransformVisualPair* Find(const TData& item) {
    const auto found = std::ranges::find(_pairs, item, [](const auto& pair) -> const TData& { return pair.first; });
    return found == _pairs.end() ? nullptr : &found->second;
  }

  TransformVisualPair Make(const TData& item) {
    TComponent& visual = GameObjectUtils::InstantiatePrefab(*_visualParent, _prefab);
    visual.Init(item);
    engine::RectTransform& place = AddVirtualElement(*_virtualLayoutParent, _prefab->Object());
    // Null where the pooled list passes its interaction component; this one has none.
    visual.Object().template GetOrAddComponent<LayoutAnimatorVisualElementBehaviour>().Init(&place, nullptr);
    return {&place, &visual, GetOrAddHandler(visual)};
  }

  engine::Ref<engine::Transform> _virtualLayoutParent;
  engine::Ref<engine::RectTransform> _visualParent;
  engine::Ref<TComponent> _prefab;
  std::vector<std::pair<TData, TransformVisualPair>> _pairs;
};
