/*
 * Runs a list whose invisible places sit in a layout group while reused copies of a template show
 * those in view. An update hides copies that have finished fading, matches copies to places,
 * refreshes data if asked and runs the queued commands last, so their changes show in the next
 * update. A copy can be taken again once it is neither assigned nor active; one that is unassigned
 * but active is still fading out.
 */
#include "utils/layout/LayoutAnimatorPooled.h"

#include "engine/ui/ScrollView.h"
#include "framework/logging/Log.h"
#include "utils/layout/RectVisibilityTester.h"
#include "utils/scene/GameObjectUtils.h"

using engine::RectTransform;
using engine::Ref;
using engine::SceneObject;

namespace {

// Uses one found by the parent search before adding its own, to the scroll view's object if there
// is one, else to the layout's.
Ref<LayoutAnimatorInteractionBehaviour> FindInteraction(SceneObject& layout) {
  if (const auto found = layout.GetComponentInParent<LayoutAnimatorInteractionBehaviour>()) return found;
  const Ref<engine::ScrollView> scroll = layout.GetComponentInParent<engine::ScrollView>();
  return &(scroll ? scroll->Object() : layout).AddComponent<LayoutAnimatorInteractionBehaviour>();
}

}  // namespace

LayoutAnimatorBase::LayoutAnimatorBase(engine::Transform& virtualLayoutParent, SceneObject& prefab, FindMain findMain,
                                       LayoutAnimatorOptions options)
    : InteractionBehaviour(FindInteraction(virtualLayoutParent.Object())),
      VirtualLayoutParent(&virtualLayoutParent),
      _prefab(&prefab),
      _findMain(findMain),
      _cullTolerance(options.CullTolerance) {
  Viewport = &RectTransform::Require(*Ref(virtualLayoutParent.Object().Parent()));
  VisualParent = &AddVisualParent(virtualLayoutParent);

  InteractionBehaviour->SetUpdateAction(engine::Bind<&LayoutAnimatorBase::Update>(this));
  if (!options.StopAtAnimations) return;
  // The Ref is tested first, so a list that is gone counts as not animating.
  InteractionBehaviour->SetAnimationCheckFunction([self = Ref(this)] { return self && self->IsAnyAnimationActive(); });
}

void LayoutAnimatorBase::Update() {
  VisualParent->SetLocalScale(VirtualLayoutParent->LocalScale());
  HideFadedOrphans();
  AssignAndCull();

  // SetInstances raises this flag from the queue below, so the refresh comes an update later, when
  // new elements in view have their copies.
  if (std::exchange(_dataRefreshRequired, false)) {
    for (std::size_t index = 0; index < _elements.size(); ++index) {
      const VisualInstance* visual = _elements[index].Visual;
      if (visual != nullptr && visual->IsActive()) ShowItem(*visual->MainComponent, index);
    }
  }

  while (!_commandQueue.empty()) {
    // Taken off the queue before it runs, so a command may queue another, which still runs in this
    // loop.
    const std::function<void()> command = std::move(_commandQueue.front());
    _commandQueue.pop_front();
    command();
  }
}

bool LayoutAnimatorBase::IsEmpty() const {
  return _commandQueue.empty() && _elements.empty() &&
         std::ranges::none_of(_visualInstances, &VisualInstance::IsActive);
}

bool LayoutAnimatorBase::IsAnyAnimationActive() const {
  return std::ranges::any_of(_visualInstances, [](const VisualInstance& visual) {
    return visual.StateHandler && visual.StateHandler->IsAnimating();
  });
}

void LayoutAnimatorBase::HideFadedOrphans() {
  for (const VisualInstance& visual : _visualInstances) {
    // Its element is gone, so nothing else would switch it off; hidden, it is free for FreeVisual.
    if (!visual.IsAssigned && visual.IsActive() && visual.StateHandler->IsReusable()) visual.Hide();
  }
}

void LayoutAnimatorBase::AssignAndCull() {
  const RectVisibilityTester tester(*Viewport, *VirtualLayoutParent, _cullTolerance);
  for (std::size_t index = 0; index < _elements.size(); ++index) {
    Element& element = _elements[index];
    const bool isVisible = _cullTolerance < 0 || tester.IsRectVisible(*element.Virtual);
    // Cleared even when out of view: an element scrolled into view later appears without a fade.
    const bool fadesIn = std::exchange(element.FadesIn, false);
    if (isVisible && element.Visual == nullptr) Assign(index, fadesIn);
    // A copy that is still busy keeps its element and is looked at again in the next update.
    if (!isVisible && element.Visual != nullptr && element.Visual->StateHandler->IsReusable()) {
      element.Visual->Hide();
      // Both sides of the link go together; a copy left marked as assigned would never be used
      // again.
      std::exchange(element.Visual, nullptr)->IsAssigned = false;
    }
  }
}

void LayoutAnimatorBase::Assign(std::size_t index, bool fadesIn) {
  Element& element = _elements[index];
  VisualInstance& visual = FreeVisual();
  visual.IsAssigned = true;
  element.Visual = &visual;

  visual.ElementBehaviour->Init(element.Virtual, InteractionBehaviour);
  // Filled and placed before it is switched on, so that a reused copy does not flash its former
  // item or glide from its former place.
  ShowItem(*visual.MainComponent, index);
  visual.MainComponent->GetTransform().SetPosition(element.Virtual->Position());
  visual.MainComponent->Object().SetActive(true);
  if (fadesIn) visual.StateHandler->OnAddedToLayoutGroup();
}

LayoutAnimatorBase::VisualInstance& LayoutAnimatorBase::FreeVisual() {
  for (VisualInstance& visual : _visualInstances) {
    // Passes over copies that are still fading out and those whose component no longer exists.
    if (!visual.IsAssigned && visual.MainComponent && !visual.IsActive()) return visual;
  }

  SceneObject& copy = GameObjectUtils::CopyWithScaleOne(*_prefab, VisualParent->Object());
  const Ref<engine::Component> main = _findMain(copy);
  return _visualInstances.emplace_back(
      VisualInstance{main, GetOrAddHandler(*main), &copy.GetOrAddComponent<LayoutAnimatorVisualElementBehaviour>()});
}

void LayoutAnimatorBase::AddElement(bool playFadeIn) {
  _elements.push_back({.Virtual = &AddVirtualElement(*VirtualLayoutParent, *_prefab), .FadesIn = playFadeIn});
}

// Only the layout order changes; _elements keeps its own, so indices still match the items.
void LayoutAnimatorBase::MoveElementToEnd(std::size_t index) { _elements[index].Virtual->Object().SetAsLastSibling(); }

void LayoutAnimatorBase::RemoveElement(std::size_t index) {
  // A copy, since after the erase a reference would mean the next element or none.
  const Element element = _elements[index];
  _elements.erase(_elements.begin() + static_cast<std::ptrdiff_t>(index));
  element.Virtual->Object().Destroy();
  if (element.Visual == nullptr) return;
  // Not hidden yet: the handler may fade it out first, and HideFadedOrphans finishes the job.
  element.Visual->IsAssigned = false;
  element.Visual->StateHandler->OnRemovedFromLayoutGroup();
}

void LayoutAnimatorBase::RemoveAllElements() {
  while (!_elements.empty()) RemoveElement(_elements.size() - 1);
  // Also cuts short the fades that RemoveElement or earlier removals began.
  for (const VisualInstance& visual : _visualInstances) {
    if (visual.IsActive()) visual.Hide();
  }
}

Ref<engine::Component> LayoutAnimatorBase::AssignedVisual(std::size_t index) const {
  return _elements[index].Visual != nullptr ? _elements[index].Visual->MainComponent : nullptr;
}

void LayoutAnimatorBase::LogError(const std::string& message) { Log::Error(message, "LayoutAnimatorPooled"); }
