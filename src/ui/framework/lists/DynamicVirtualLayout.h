#pragma once
#include <algorithm>
#include <compare>
#include <deque>
#include <functional>
#include <optional>
#include <vector>

#include "engine/ui/ScrollView.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/VisualsHandler.h"

class LayoutEventDispatcher;

/// What a recycling list does whatever its items are; see DynamicVirtualLayout.
class DynamicVirtualLayoutBase : public engine::Lived {
 public:
  /// Once for every visual that is assigned or taken back.
  engine::Listeners<> OnVisibleElementsChanged;

  const engine::Ref<engine::ScrollView>& ScrollRect() const { return _scrollRect; }
  engine::Vector2 ScrollPosition() const { return _content->AnchoredPosition(); }
  engine::Vector2 ContentSize() const { return _content->Size(); }
  engine::Vector2 ViewportSize() const { return _viewport->Size(); }

  /// Called by the dispatcher.
  void Update();
  void PlaceVisuals() const;

 protected:
  struct LayoutElementData {
    engine::Ref<engine::RectTransform> Pivot;  ///< stands for it in the layout group
    engine::Ref<engine::Component> Visual;     ///< none while it is out of view
    engine::Ref<engine::Component> Prefab;     ///< what the visual goes back with
  };

  /// Gives the element at this place its Visual and Prefab, unless no template handles its item.
  virtual void AssignVisual(std::size_t index) = 0;

  void AttachTo(engine::SceneObject& parent);
  void AppendElement(engine::Vector2 size) { MakeElement(_elements.size(), size); }
  void InsertElement(std::size_t index, engine::Vector2 size);
  /// Their items must have left the list before: listeners look at it.
  void RemoveElement(std::size_t index);
  void RemoveAllElements();
  void RecalculateSize() const { _sizeFitter->RecalculateSize(); }
  engine::Rect ElementRect(std::size_t index, bool useMargins);
  void ScrollToElement(std::size_t index);

  std::vector<LayoutElementData> _elements;

 private:
  void MakeElement(std::size_t index, engine::Vector2 size);
  void ReleasePivot(engine::RectTransform& pivot);
  void ReleaseVisual(LayoutElementData& element);
  void PlacePivots();

  engine::Ref<engine::RectTransform> _content;
  engine::Ref<engine::RectTransform> _viewport;
  engine::Ref<engine::ScrollView> _scrollRect;
  engine::Ref<engine::RectTransform> _unusedPivotsParent;
  engine::Ref<LayoutSizeFitter> _sizeFitter;
  bool _retainScroll = false;  ///< what is in view stays there when an item is added before it

  engine::Ref<LayoutEventDispatcher> _dispatcher;
  std::deque<engine::Ref<engine::RectTransform>> _unusedPivots;
  bool _arePivotsPlaced = true;

  BOOST_DESCRIBE_CLASS(DynamicVirtualLayoutBase, (), (), (),
                       (_content, _viewport, _scrollRect, _unusedPivotsParent, _sizeFitter, _retainScroll))
};

/// Gives a layout its frames.
class LayoutEventDispatcher : public engine::Component {
 public:
  void Init(DynamicVirtualLayoutBase& layout) { _layout = &layout; }
  void Update() override;
  void LateUpdate() override;

 private:
  engine::Ref<DynamicVirtualLayoutBase> _layout;
};

/// A long sorted list without duplicates whose items differ in kind and size. Each has an empty rectangle in the scroll
/// view's content; only those in view have a visual. A popup holds it as a field that its template fills:
///
///   "_layoutAnimator": {"_content": "#Content", "_viewport": "#Viewport", "_scrollRect": "#List",
///                       "_sizeFitter": "#Content",
///                       "_visualsHandler": {"_visualsParent": "#Visuals", "_prefabs": ["templates/jobs/Row"]}}
template <class TComponent, class TData>
class DynamicVirtualLayout : public DynamicVirtualLayoutBase {
 public:
  /// Below 0: the first comes before the second.
  using Comparer = std::function<std::weak_ordering(const TData&, const TData&)>;
  using EqualityComparer = std::function<bool(const TData&, const TData&)>;

  /// Empties it. Without comparers the items' own < and == count. It is updated while the parent is active.
  void Init(engine::SceneObject& parent, Comparer comparer = {}, EqualityComparer equalityComparer = {}) {
    AttachTo(parent);
    _visualsHandler.Init(parent);
    _comparer = std::move(comparer);
    _equalityComparer = std::move(equalityComparer);
    Clear();
  }

  /// Behind those that compare equal; nothing when the same item is listed.
  void Add(const TData& item) {
    if (IndexOf(item)) return;
    const auto place = std::ranges::find_if(_data, [&](const TData& listed) { return IsBefore(item, listed); });
    const auto index = static_cast<std::size_t>(place - _data.begin());
    const engine::Vector2 size = _visualsHandler.GetSize(item);
    _data.insert(place, item);
    InsertElement(index, size);
  }

  void Add(const std::vector<TData>& items) {
    for (const TData& item : items) Add(item);
  }

  void Set(std::vector<TData> items) {
    Clear();
    for (TData& item : items) {
      if (!IndexOf(item)) _data.push_back(std::move(item));
    }
    std::ranges::stable_sort(_data, [&](const TData& left, const TData& right) { return IsBefore(left, right); });
    for (const TData& item : _data) AppendElement(_visualsHandler.GetSize(item));
    RecalculateSize();
  }

  void Remove(const TData& item) {
    const std::optional<std::size_t> index = IndexOf(item);
    if (!index) return;
    _data.erase(_data.begin() + static_cast<std::ptrdiff_t>(*index));
    RemoveElement(*index);
  }

  void Clear() {
    _data.clear();
    RemoveAllElements();
  }

  /// After what the comparer looks at has changed.
  void Sort() { Set(_data); }

  /// At once, so that it lies at the start of the viewport.
  void ScrollTo(const TData& item) {
    if (const auto index = IndexOf(item)) ScrollToElement(*index);
  }

  /// From the content's top left corner; the margins are half the spacing, or the padding at the list's ends.
  std::optional<engine::Rect> TryGetElementRect(const TData& item, bool useMargins) {
    const std::optional<std::size_t> index = IndexOf(item);
    return index ? std::optional(ElementRect(*index, useMargins)) : std::nullopt;
  }

  /// None while it is out of view.
  engine::Ref<TComponent> TryGetElementVisual(const TData& item) const {
    const std::optional<std::size_t> index = IndexOf(item);
    return index ? static_cast<TComponent*>(_elements[*index].Visual.get()) : nullptr;
  }

  std::vector<TData> VisibleElements() const {
    std::vector<TData> visible;
    for (std::size_t index = 0; index < _elements.size(); ++index) {
      if (_elements[index].Visual) visible.push_back(_data[index]);
    }
    return visible;
  }

  std::size_t Count() const { return _data.size(); }
  const TData& operator[](std::size_t index) const { return _data.at(index); }
  auto begin() const { return _data.begin(); }
  auto end() const { return _data.end(); }

 private:
  bool IsBefore(const TData& left, const TData& right) const {
    if (_comparer) return _comparer(left, right) < 0;
    if constexpr (std::totally_ordered<TData>) return left < right;
    return false;
  }

  bool IsSame(const TData& left, const TData& right) const {
    if (_equalityComparer) return _equalityComparer(left, right);
    if constexpr (std::equality_comparable<TData>) return left == right;
    return false;
  }

  std::optional<std::size_t> IndexOf(const TData& item) const {
    for (std::size_t index = 0; index < _data.size(); ++index) {
      if (IsSame(_data[index], item)) return index;
    }
    return std::nullopt;
  }

  void AssignVisual(std::size_t index) override {
    const TData item = _data[index];
    const engine::Ref<TComponent> prefab = _visualsHandler.GetPrefab(item);
    if (!prefab) return;
    TComponent& visual = _visualsHandler.GetVisual(prefab);
    _elements[index].Visual = &visual;
    _elements[index].Prefab = prefab;
    visual.Init(item);
  }

  VisualsHandler<TComponent, TData> _visualsHandler;
  std::vector<TData> _data;  ///< in the order of the elements
  Comparer _comparer;
  EqualityComparer _equalityComparer;

  BOOST_DESCRIBE_CLASS(DynamicVirtualLayout, (DynamicVirtualLayoutBase), (), (), (_visualsHandler))
};
