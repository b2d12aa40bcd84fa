/*
 * Moves what a list shows after invisible places that a layout group arranges, and starts the
 * fades of elements that come and go. AddVirtualElement makes such a place, and once Init has tied
 * a visual to it, the visual's Update follows it frame by frame. The interaction behaviour is
 * shared: while it reports an animation, the visuals hold still and its canvas group takes no
 * input. GetOrAddHandler finds the handler that is told when an element is added or removed.
 */
#include "utils/layout/LayoutElements.h"

#include "engine/frame/Time.h"
#include "framework/logging/Log.h"

void LayoutAnimatorInteractionBehaviour::Awake() { _canvasGroup = &Object().GetOrAddComponent<engine::CanvasGroup>(); }

void LayoutAnimatorInteractionBehaviour::Update() {
  // Runs first, so that an animation it starts already blocks input in this frame.
  _updateAction();
  _canvasGroup->Interactable = !IsAnimating();
}

void LayoutAnimatorVisualElementBehaviour::Init(engine::Ref<engine::RectTransform> virtualElement,
                                                engine::Ref<LayoutAnimatorInteractionBehaviour> interaction) {
  _virtualTransform = std::move(virtualElement);
  _interactionBehaviour = std::move(interaction);
}

void LayoutAnimatorVisualElementBehaviour::Update() {
  if (!_virtualTransform || !_virtualTransform->Object().IsActive()) return;
  if (_interactionBehaviour && _interactionBehaviour->IsAnimating()) return;

  const engine::Vector3 target = _virtualTransform->Position();
  // During a drag the visual sits exactly on its place, since gliding would lag behind the
  // pointer.
  if (_interactionBehaviour && _interactionBehaviour->IsInteracting) return GetTransform().SetPosition(target);

  const engine::Vector3 current = GetTransform().Position();
  const engine::Vector3 way = target - current;
  if (glm::dot(way, way) < Threshold) return;
  // With Speed 10 and a frame of 0.02 s, a visual 100 units away moves 20. The clamp makes frames
  // over 0.1 s land on the target instead of beyond it.
  GetTransform().SetPosition(current + way * engine::Clamp01(engine::Time::FrameTime() * Speed));
}

bool ElementAnimationHandler::IsAnimating() const {
  return DefaultAnimator && DefaultAnimator->IsActiveAndEnabled() && !CompareCurrentTag(TagIdle);
}

void DefaultLayoutElementAnimator::Awake() {
  if (!DefaultAnimator) DefaultAnimator = GetComponent<engine::Animator>();
}

void DefaultLayoutElementAnimator::OnEnable() {
  if (DefaultAnimator) DefaultAnimator->Play(StateReset);
}

void DefaultLayoutElementAnimator::OnAddedToLayoutGroup() {
  if (DefaultAnimator) return DefaultAnimator->Play(StateFadeIn);
  Object().SetActive(true);
}

void DefaultLayoutElementAnimator::OnRemovedFromLayoutGroup() {
  if (DefaultAnimator) return DefaultAnimator->Play(StateFadeOut);
  Object().SetActive(false);
}

bool DefaultLayoutElementAnimator::IsReusable() const {
  // Without an animator, the active flag is the only sign that the element was removed.
  return DefaultAnimator ? !IsAnimating() : !Object().IsActive();
}

bool DefaultLayoutElementAnimator::IsAnimating() const {
  return DefaultAnimator && DefaultAnimator->IsActiveAndEnabled() && !CompareCurrentTag(TagIdle);
}

void DefaultLayoutElementAnimator::PlayCustom(const std::string& state) {
  if (DefaultAnimator) return DefaultAnimator->Play(state);
  Log::Error("Can not play custom animation '" + state + "'. Object has no animator component: '" + Object().Name +
             "'");
}

engine::RectTransform& AddVirtualElement(engine::Transform& layout, const engine::SceneObject& prefab) {
  auto& rect = engine::RectTransform::Require(engine::SceneObject::New("Virtual " + prefab.Name, &layout.Object()));
  if (const engine::RectTransform* shape = prefab.GetTransform().AsRect()) {
    rect.SetPivot(shape->Pivot());
    rect.SetSizeDelta(shape->SizeDelta());
  }
  return rect;
}

engine::RectTransform& AddVisualParent(const engine::Transform& layout) {
  // The layout must have a parent; as its sibling, the new object is not arranged by the layout's
  // group.
  const engine::Ref<engine::SceneObject> viewport = layout.Object().Parent();
  return engine::RectTransform::Require(engine::SceneObject::New("VisualParent", &*viewport));
}

engine::Ref<ILayoutElementHandler> GetOrAddHandler(engine::Component& element) {
  if (auto* own = dynamic_cast<ILayoutElementHandler*>(&element)) return own;
  if (const auto beside = element.GetComponent<ILayoutElementHandler>()) return beside;
  // Added only when the first two searches fail, so a later call finds this one beside the
  // element.
  return &element.Object().AddComponent<DefaultLayoutElementAnimator>();
}
