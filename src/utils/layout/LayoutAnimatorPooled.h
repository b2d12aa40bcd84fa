#pragma once
#include <algorithm>
#include <deque>
#include <functional>
#include <vector>

#include "utils/layout/ItemText.h"
#include "utils/layout/LayoutElements.h"

struct LayoutAnimatorOptions {
  /// The list takes no taps while something in it moves.
  bool StopAtAnimations = true;
  /// How far out of view items are still shown; below 0 all are.
  float CullTolerance = 0;
};
inline constexpr LayoutAnimatorOptions WithoutCulling{.CullTolerance = -1};

/// What an animated list does whatever its items are; see LayoutAnimatorPooled.
class LayoutAnimatorBase : public engine::Lived {
 public:
  LayoutAnimatorBase(const LayoutAnimatorBase&) = delete;
  LayoutAnimatorBase& operator=(const LayoutAnimatorBase&) = delete;

  engine::Ref<LayoutAnimatorInteractionBehaviour> InteractionBehaviour;
  engine::Ref<engine::RectTransform> Viewport;
  engine::Ref<engine::Transform> VirtualLayoutParent;
  engine::Ref<engine::Transform> VisualParent;

  /// Called by the interaction component.
  void Update();
  /// Nothing is queued, listed or still fading out.
  bool IsEmpty() const;
  bool IsAnyAnimationActive() const;

 protected:
  /// Finds the template's main component in a copy.
  using FindMain = engine::Ref<engine::Component> (*)(engine::SceneObject& copy);

  LayoutAnimatorBase(engine::Transform& virtualLayoutParent, engine::SceneObject& prefab, FindMain findMain,
                     LayoutAnimatorOptions options);

  // Elements and items are counted alike: in the order in which they were added.
  virtual void ShowItem(engine::Component& visual, std::size_t index) = 0;
  void AddElement(bool playFadeIn);
  void MoveElementToEnd(std::size_t index);
  void RemoveElement(std::size_t index);
  void RemoveAllElements();
  engine::Ref<engine::Component> AssignedVisual(std::size_t index) const;
  static void LogError(const std::string& message);

  std::deque<std::function<void()>> _commandQueue;
  bool _dataRefreshRequired = false;

 private:
  struct VisualInstance {
    engine::Ref<engine::Component> MainComponent;
    engine::Ref<ILayoutElementHandler> StateHandler;
    engine::Ref<LayoutAnimatorVisualElementBehaviour> ElementBehaviour;
    bool IsAssigned = false;

    bool IsActive() const { return MainComponent && MainComponent->Object().IsActiveSelf(); }
    void Hide() const { MainComponent->Object().SetActive(false); }
  };

  struct Element {
    engine::Ref<engine::RectTransform> Virtual;
    VisualInstance* Visual = nullptr;
    bool FadesIn = false;  ///< until the first update that looks at it
  };

  void HideFadedOrphans();
  void AssignAndCull();
  void Assign(std::size_t index, bool fadesIn);
  VisualInstance& FreeVisual();

  engine::Ref<engine::SceneObject> _prefab;
  FindMain _findMain;
  float _cullTolerance;
  std::deque<VisualInstance> _visualInstances;  ///< only grows, so addresses stay
  std::vector<Element> _elements;
};

/// A list whose elements glide to their places and fade in and out. Each item has an invisible element in the layout
/// group; those in view are shown by copies of the template, which are used again for other items.
///
///   _trains = std::make_unique<LayoutAnimatorPooled<TrainRow, TrainToTripVo>>(*Content, RowPrefab);
///   _trains->SetInstances(trains);
///
/// Items are told apart by ==. Changes are queued: they count at the end of the next update and show in the one after.
template <class TComponent, class TData>
class LayoutAnimatorPooled : public LayoutAnimatorBase {
 public:
  /// The layout parent carries the layout group and is a child of the viewport.
  LayoutAnimatorPooled(engine::Transform& virtualLayoutParent, const engine::Ref<TComponent>& prefab,
                       LayoutAnimatorOptions options = {})
      : LayoutAnimatorBase(
            virtualLayoutParent, prefab->Object(),
            [](engine::SceneObject& copy) -> engine::Ref<engine::Component> { return copy.GetComponent<TComponent>(); },
            options) {}

  /// One that is listed moves to the end.
  void AddInstance(TData item) {
    _commandQueue.push_back([this, item = std::move(item)] { Add(item, true); });
  }

  void SetInstances(std::vector<TData> items, bool playFadeInAnimation = true) {
    _commandQueue.push_back([this, items = std::move(items), playFadeInAnimation] {
      for (const TData& listed : std::vector(_items)) {
        if (std::find(items.begin(), items.end(), listed) == items.end()) Remove(listed);
      }
      for (const TData& item : items) Add(item, playFadeInAnimation);
      _dataRefreshRequired = true;
    });
  }

  void RemoveInstance(TData item) {
    _commandQueue.push_back([this, item = std::move(item)] { Remove(item); });
  }

  /// Nothing fades out.
  void RemoveAllInstances() {
    _commandQueue.push_back([this] {
      RemoveAllElements();
      _items.clear();
    });
  }

  /// In the order in which they came, which need not be that of the list.
  const std::vector<TData>& Items() const { return _items; }
  bool Contains(const TData& item) const { return IndexOf(item) < _items.size(); }

  /// None while it is out of view.
  engine::Ref<TComponent> VisualOf(const TData& item) const {
    return Contains(item) ? static_cast<TComponent*>(AssignedVisual(IndexOf(item)).get()) : nullptr;
  }

 private:
  std::size_t IndexOf(const TData& item) const {
    return static_cast<std::size_t>(std::find(_items.begin(), _items.end(), item) - _items.begin());
  }

  void Add(const TData& item, bool playFadeIn) {
    if (IsNullItem(item)) return LogError("Reference data is null");
    if (const std::size_t index = IndexOf(item); index < _items.size()) {
      _items[index] = item;  // equal items may differ in what they show
      return MoveElementToEnd(index);
    }
    _items.push_back(item);
    AddElement(playFadeIn);
  }

  void Remove(const TData& item) {
    const std::size_t index = IndexOf(item);
    if (index == _items.size()) {
      if (!IsNullItem(item)) LogError("Instance does not exists with the given data=" + ItemText(item));
      return;
    }
    _items.erase(_items.begin() + static_cast<std::ptrdiff_t>(index));
    RemoveElement(index);
  }

  void ShowItem(engine::Component& visual, std::size_t index) override {
    static_cast<TComponent&>(visual).Init(_items[index]);
  }

  std::vector<TData> _items;
};
