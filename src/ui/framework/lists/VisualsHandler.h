#pragma once
#include <vector>

#include "engine/ui/RectTransform.h"
#include "framework/logging/Log.h"
#include "utils/layout/ItemText.h"
#include "utils/scene/ObjectPool.h"

/// The main component of a template in a DynamicVirtualLayout.
template <class T>
class IVirtualLayoutElement {
 public:
  virtual ~IVirtualLayoutElement() = default;
  virtual void Init(const T& data) = 0;
  /// Whether this template shows that item. It is asked of the template itself, which never wakes.
  virtual bool IsHandled(const T& data) const = 0;
};

/// For a template whose size depends on the item.
template <class T>
class IVirtualLayoutDynamicElement {
 public:
  virtual ~IVirtualLayoutDynamicElement() = default;
  virtual engine::Vector2 GetSize(const T& data) = 0;
};

/// Picks the template for an item, measures it and lends its copies.
template <class TComponent, class TData>
class VisualsHandler {
 public:
  void Init(engine::SceneObject& parent) {
    if (_dummyVisualsParent) return;
    _dummyVisualsParent = &engine::SceneObject::New("[DynamicVirtualLayout] DummyVisuals", &parent);
    _dummyVisualsParent->SetActive(false);
    engine::RectTransform& rect = engine::RectTransform::Require(*_dummyVisualsParent);
    _dummyVisuals.clear();
    for (const auto& prefab : _prefabs) _dummyVisuals.push_back(&ObjectPool::RetrieveInstanceFromPool(rect, prefab));
  }

  /// The first template that handles it; none, with an error in the log, when none does.
  engine::Ref<TComponent> GetPrefab(const TData& data) const { return FirstHandling(_prefabs, data); }

  TComponent& GetVisual(const engine::Ref<TComponent>& prefab) const {
    return ObjectPool::RetrieveInstanceFromPool(*_visualsParent, prefab);
  }

  engine::Vector2 GetSize(const TData& data) const {
    if (!_dummyVisualsParent) {
      Log::Error("Dummy visuals for getting element sizes weren't initialized. Did you forget to call Init?", Tag);
      return {0, 0};
    }
    const engine::Ref<TComponent> dummy = FirstHandling(_dummyVisuals, data);
    if (!dummy) return {0, 0};
    if (auto* dynamic = dynamic_cast<IVirtualLayoutDynamicElement<TData>*>(dummy.get())) return dynamic->GetSize(data);
    return engine::RectTransform::Require(dummy->Object()).Size();
  }

 private:
  static constexpr std::string_view Tag = "VisualsHandler";

  static engine::Ref<TComponent> FirstHandling(const std::vector<engine::Ref<TComponent>>& all, const TData& data) {
    for (const engine::Ref<TComponent>& candidate : all) {
      if (candidate->IsHandled(data)) return candidate;
    }
    Log::Error("No prefab that handles passed data available. Data: " + ItemText(data), Tag);
    return {};
  }

  engine::Ref<engine::RectTransform> _visualsParent;
  std::vector<engine::Ref<TComponent>> _prefabs;  ///< in order of preference
  std::vector<engine::Ref<TComponent>> _dummyVisuals;
  engine::Ref<engine::SceneObject> _dummyVisualsParent;

  BOOST_DESCRIBE_CLASS(VisualsHandler, (), (), (), (_visualsParent, _prefabs))
};
