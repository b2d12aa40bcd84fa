#pragma once
#include <functional>
#include <string>

#include "engine/animation/Animator.h"
#include "engine/core/Delegate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/RectTransform.h"

/// The main component of a list's element template.
template <class TData>
class ILayoutElementInitiator {
 public:
  virtual ~ILayoutElementInitiator() = default;
  virtual void Init(const TData& data) = 0;
};

/// How an element of an animated list comes and goes.
class ILayoutElementHandler {
 public:
  virtual ~ILayoutElementHandler() = default;
  virtual void OnAddedToLayoutGroup() = 0;
  virtual void OnRemovedFromLayoutGroup() = 0;
  /// It may be hidden or given another item now.
  virtual bool IsReusable() const = 0;
  virtual bool IsAnimating() const = 0;
};

/// Drives the animator of the list below it, and keeps input away while an element animates.
class LayoutAnimatorInteractionBehaviour : public engine::Component,
                                           public engine::IBeginDragHandler,
                                           public engine::IEndDragHandler {
 public:
  bool IsInteracting = false;

  void SetUpdateAction(engine::Delegate<> action) { _updateAction = std::move(action); }
  void SetAnimationCheckFunction(std::function<bool()> check) { _isAnimating = std::move(check); }
  bool IsAnimating() const { return _isAnimating && _isAnimating(); }

  void Awake() override;
  void Update() override;
  void OnDisable() override { IsInteracting = false; }
  void OnBeginDrag(engine::PointerEventData&) override { IsInteracting = true; }
  void OnEndDrag(engine::PointerEventData&) override { IsInteracting = false; }

 private:
  std::function<bool()> _isAnimating;
  engine::Delegate<> _updateAction;
  engine::Ref<engine::CanvasGroup> _canvasGroup;

  BOOST_DESCRIBE_CLASS(LayoutAnimatorInteractionBehaviour, (), (), (), ())
};

/// Glides after the invisible element that the layout group places.
class LayoutAnimatorVisualElementBehaviour : public engine::Component {
 public:
  float Speed = 10;     ///< share of the remaining way per second
  float Threshold = 1;  ///< squared distance below which it rests

  void Init(engine::Ref<engine::RectTransform> virtualElement,
            engine::Ref<LayoutAnimatorInteractionBehaviour> interaction);
  bool IsOrphan() const { return !_virtualTransform; }
  bool CompareVirtualTransform(const engine::RectTransform& rect) const { return _virtualTransform == &rect; }

  void Update() override;

 protected:
  engine::Ref<engine::RectTransform> _virtualTransform;
  engine::Ref<LayoutAnimatorInteractionBehaviour> _interactionBehaviour;

  BOOST_DESCRIBE_CLASS(LayoutAnimatorVisualElementBehaviour, (), (Speed, Threshold), (), ())
};

/// Base of elements' own animation handlers. Every state in which an element rests carries the idle tag.
class ElementAnimationHandler {
 public:
  virtual ~ElementAnimationHandler() = default;

  engine::Ref<engine::Animator> DefaultAnimator;
  std::string TagIdle = "Idle";

  virtual bool IsAnimating() const;
  virtual bool CompareCurrentTag(std::string_view tag) const { return DefaultAnimator->StateTag() == tag; }
  virtual void Play(const std::string& state) { DefaultAnimator->Play(state); }

  BOOST_DESCRIBE_CLASS(ElementAnimationHandler, (), (DefaultAnimator, TagIdle), (), ())
};

/// An empty place in a layout, as large as the template.
engine::RectTransform& AddVirtualElement(engine::Transform& layout, const engine::SceneObject& prefab);
/// A place for what a layout's elements show, beside the layout.
engine::RectTransform& AddVisualParent(const engine::Transform& layout);
/// How this element comes and goes: by itself, by a component beside it or in the default way.
engine::Ref<ILayoutElementHandler> GetOrAddHandler(engine::Component& element);

/// For elements without a handler of their own: fades with the animator beside it, or just shows and hides.
class DefaultLayoutElementAnimator : public engine::Component, public ILayoutElementHandler {
 public:
  engine::Ref<engine::Animator> DefaultAnimator;
  std::string TagIdle = "Idle";
  std::string StateFadeIn = "FadeIn";
  std::string StateFadeOut = "FadeOut";
  std::string StateReset = "Reset";

  void Awake() override;
  void OnEnable() override;

  void OnAddedToLayoutGroup() override;
  void OnRemovedFromLayoutGroup() override;
  bool IsReusable() const override;
  bool IsAnimating() const override;
  bool CompareCurrentTag(std::string_view tag) const { return DefaultAnimator && DefaultAnimator->StateTag() == tag; }
  void PlayCustom(const std::string& state);

  BOOST_DESCRIBE_CLASS(DefaultLayoutElementAnimator, (),
                       (DefaultAnimator, TagIdle, StateFadeIn, StateFadeOut, StateReset, PlayCustom), (), ())
};
