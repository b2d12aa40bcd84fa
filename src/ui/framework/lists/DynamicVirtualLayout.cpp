/*
 * Keeps one empty pivot per element in the content and lends pooled visuals to those pivots that
 * show in the viewport. Update places the pivots, takes visuals back, hands them out and moves
 * them onto their pivots; LateUpdate repeats the last step. Adding, removing or resizing a pivot
 * clears _arePivotsPlaced, and PlacePivots then rebuilds the layout before positions are read.
 * Pivots of removed elements wait in a queue to be used again.
 */
#include "ui/framework/lists/DynamicVirtualLayout.h"

#include "utils/layout/RectVisibilityTester.h"

using engine::RectTransform;
using engine::SceneObject;
using engine::Vector2;

namespace {

/// Says whether the pivot's size has changed.
bool FitPivot(RectTransform& pivot, const engine::Component& visual) {
  const RectTransform* shape = visual.GetTransform().AsRect();
  if (shape == nullptr) return false;
  const Vector2 difference = shape->Size() - pivot.Size();
  // The squared length is compared, so a difference under 0.00001 units does not count as a change
  // and causes no rebuild.
  if (glm::dot(difference, difference) < 1e-10f) return false;
  pivot.SetSize(shape->Size());
  return true;
}

}  // namespace

void LayoutEventDispatcher::Update() {
  if (_layout) _layout->Update();
}

// A scroll view that coasts moves its content after the updates.
void LayoutEventDispatcher::LateUpdate() {
  if (_layout) _layout->PlaceVisuals();
}

void DynamicVirtualLayoutBase::AttachTo(SceneObject& parent) {
  // While there is a dispatcher, a further call adds none, whichever parent it names.
  if (_dispatcher) return;
  _dispatcher = &parent.AddComponent<LayoutEventDispatcher>();
  _dispatcher->Init(*this);
}

void DynamicVirtualLayoutBase::Update() {
  PlacePivots();
  const RectVisibilityTester tester(*_viewport, *_content, 0);
  // First those that leave, so that their visuals serve those that come. Listeners may change the list meanwhile.
  for (std::size_t index = 0; index < _elements.size(); ++index) {
    if (_elements[index].Visual && !tester.IsRectVisible(*_elements[index].Pivot)) ReleaseVisual(_elements[index]);
  }

  bool isResized = false;
  // A listener that adds or removes an element clears _arePivotsPlaced, which ends the loop: the
  // other positions are out of date, and the next update goes on from fresh ones.
  for (std::size_t index = 0; index < _elements.size() && _arePivotsPlaced; ++index) {
    if (_elements[index].Visual || !tester.IsRectVisible(*_elements[index].Pivot)) continue;
    AssignVisual(index);
    // Filling the visual may have shortened the list, and an item without a template gets no
    // visual, so both are checked before the element is used.
    if (index >= _elements.size() || !_elements[index].Visual) continue;
    isResized |= FitPivot(*_elements[index].Pivot, *_elements[index].Visual);
    OnVisibleElementsChanged.Call();
  }

  if (isResized) {
    // A pivot that grew or shrank shifts those behind it, so the layout is rebuilt below before
    // the visuals are placed.
    RecalculateSize();
    _arePivotsPlaced = false;
  }
  PlacePivots();
  PlaceVisuals();
}

void DynamicVirtualLayoutBase::PlaceVisuals() const {
  for (const LayoutElementData& element : _elements) {
    if (!element.Visual) continue;
    engine::Transform& visual = element.Visual->GetTransform();
    const Vector2 pivot = visual.AsRect() != nullptr ? visual.AsRect()->Pivot() : Vector2(0.5f);
    // Leads from the pivot point of the empty rectangle to that of the visual: 0 against 0.5 at a
    // width of 200 gives 100.
    const Vector2 offset = (pivot - element.Pivot->Pivot()) * element.Pivot->Size();
    const engine::Vector3 place = element.Pivot->PointToWorld({offset, 0});
    if (glm::distance(place, visual.Position()) > 0.001f) visual.SetPosition(place);
  }
}

// New pivots all lie on one spot until the layout group has seen them.
void DynamicVirtualLayoutBase::PlacePivots() {
  // While the content is inactive the flag stays false, so the rebuild is made up for later.
  if (_arePivotsPlaced || !_content->Object().IsActive()) return;
  _sizeFitter->ForceRebuild();
  _arePivotsPlaced = true;
}

void DynamicVirtualLayoutBase::MakeElement(std::size_t index, Vector2 size) {
  engine::Ref<RectTransform> pivot;
  if (_unusedPivots.empty()) {
    pivot = &RectTransform::Require(SceneObject::New("Pivot", &_content->Object()));
  } else {
    pivot = _unusedPivots.front();
    _unusedPivots.pop_front();
    pivot->Object().SetParent(&_content->Object(), false);
  }
  // Keeps the children in the order of _elements: the new pivot takes the place of the one it goes
  // before. This has to come before the insertion, while _elements[index] is still that one.
  if (index < _elements.size()) pivot->Object().SetSiblingIndex(_elements[index].Pivot->Object().SiblingIndex());
  pivot->SetSize(size);
  _elements.insert(_elements.begin() + static_cast<std::ptrdiff_t>(index), {.Pivot = pivot});
  _arePivotsPlaced = false;
}

void DynamicVirtualLayoutBase::InsertElement(std::size_t index, Vector2 size) {
  Vector2 position = ScrollPosition();
  // Looked up before MakeElement shifts the indices. An index up to that of the first visible
  // element means that the new one would push the view along.
  const auto firstShown = std::ranges::find_if(_elements, [](const auto& element) { return bool(element.Visual); });
  const bool isBeforeView =
      firstShown != _elements.end() && index <= static_cast<std::size_t>(firstShown - _elements.begin());

  MakeElement(index, size);
  RecalculateSize();
  if (!_retainScroll || !isBeforeView) return;

  const engine::Axis axis = _sizeFitter->GetAxis();
  const float shift = size[axis] + _sizeFitter->GetSpacing();
  // A height of 100 with a spacing of 10 moves the content up by 110; a horizontal list moves to
  // the left instead, hence the minus.
  position[axis] += axis == engine::Vertical ? shift : -shift;
  _content->SetAnchoredPosition(position);
  PlacePivots();
}

void DynamicVirtualLayoutBase::RemoveElement(std::size_t index) {
  // A copy, because the element is erased first: ReleaseVisual calls listeners, and they must find
  // the list without it.
  LayoutElementData element = _elements[index];
  _elements.erase(_elements.begin() + static_cast<std::ptrdiff_t>(index));
  ReleasePivot(*element.Pivot);
  ReleaseVisual(element);
  RecalculateSize();
}

void DynamicVirtualLayoutBase::RemoveAllElements() {
  // The exchange empties _elements before the first listener is called.
  for (LayoutElementData& element : std::exchange(_elements, {})) {
    ReleasePivot(*element.Pivot);
    ReleaseVisual(element);
  }
  RecalculateSize();
}

void DynamicVirtualLayoutBase::ReleasePivot(RectTransform& pivot) {
  // Spare pivots need a parent outside the content, where the layout group would still make room
  // for them. It is made on first need if none was given.
  if (!_unusedPivotsParent) {
    _unusedPivotsParent = &RectTransform::Require(SceneObject::New("UnusedPivots", &_viewport->Object()));
    _unusedPivotsParent->SetSizeDelta({0, 0});
  }
  pivot.Object().SetParent(&_unusedPivotsParent->Object(), false);
  _unusedPivots.push_back(&pivot);
  _arePivotsPlaced = false;
}

void DynamicVirtualLayoutBase::ReleaseVisual(LayoutElementData& element) {
  if (!element.Visual) return;
  // Visual is cleared before the listeners are called, so they see the element as out of view.
  ObjectPool::ReturnInstanceToPool(std::exchange(element.Visual, nullptr), element.Prefab);
  OnVisibleElementsChanged.Call();
}

engine::Rect DynamicVirtualLayoutBase::ElementRect(std::size_t index, bool useMargins) {
  PlacePivots();
  const RectTransform& pivot = *_elements[index].Pivot;
  // The anchored position marks the pivot point, so its share of the size is taken off: y -50 with
  // height 100 and pivot 0.5 gives a lower edge at -100.
  const Vector2 corner = pivot.AnchoredPosition() - pivot.Size() * pivot.Pivot();
  engine::Rect rect{corner.x, corner.y, pivot.Width(), pivot.Height()};
  if (!useMargins) return rect;

  const engine::Axis axis = _sizeFitter->GetAxis();
  const engine::Padding padding = _sizeFitter->Padding();
  const float half = _sizeFitter->GetSpacing() / 2;
  const float leading = index == 0 ? padding.Before(axis) : half;
  const float trailing = index + 1 == _elements.size() ? padding.Total(axis) - padding.Before(axis) : half;
  if (axis == engine::Horizontal) return {rect.X - leading, rect.Y, rect.Width + leading + trailing, rect.Height};
  // The list runs downwards: what leads lies above.
  return {rect.X, rect.Y - trailing, rect.Width, rect.Height + leading + trailing};
}

void DynamicVirtualLayoutBase::ScrollToElement(std::size_t index) {
  const engine::Rect rect = ElementRect(index, true);
  const Vector2 position = ScrollPosition();
  const bool isVertical = _sizeFitter->GetAxis() == engine::Vertical;
  // An element that begins 300 below the content's top has its upper edge at -300, so the content
  // moves up by 300.
  _content->SetAnchoredPosition(isVertical ? Vector2(position.x, -rect.YMax()) : Vector2(-rect.X, position.y));
}
