/*
 * Turns slot events into named animation states and, for some of them, into a place in front of or
 * behind the sibling objects. The order and finished variants share the base's fade-in and reset
 * states and add their own. State names are described fields with defaults, so they can differ
 * from object to object.
 */
#pragma once
#include "utils/layout/LayoutElements.h"

/// In a state with the lock tag a slot keeps what it shows: that clip's last event rewrites it.
class ProductSlotAnimHandler : public ElementAnimationHandler {
 public:
  engine::Ref<engine::Transform> DefaultTransform;
  std::string TagLockVisual = "Lock";
  std::string AnimFadeIn = "FadeIn";
  std::string AnimReset = "Reset";

  void Reset() { Play(AnimReset); }
  // Also false while the animator is inactive or disabled; that test comes first, so the tag is
  // compared only on a running animator.
  bool CanUpdate() const { return DefaultAnimator->IsActiveAndEnabled() && !CompareCurrentTag(TagLockVisual); }

 protected:
  void PlayInFront(const std::string& state);
  void PlayBehind(const std::string& state);

  BOOST_DESCRIBE_CLASS(ProductSlotAnimHandler, (ElementAnimationHandler),
                       (DefaultTransform, TagLockVisual, AnimFadeIn, AnimReset), (), ())
};

class OrderSlotAnimHandler : public ProductSlotAnimHandler {
 public:
  std::string AnimFadeOut = "FadeOut";
  std::string AnimCancelled = "Cancel";
  std::string AnimFill = "Fill";

  void FadeIn() { PlayInFront(AnimFadeIn); }
  // Alone among these four it leaves the sibling order as it is.
  void FadeOut() { Play(AnimFadeOut); }
  void PlayCancelledAnim() { PlayBehind(AnimCancelled); }
  void PlayFillingAnim() { PlayInFront(AnimFill); }

  BOOST_DESCRIBE_CLASS(OrderSlotAnimHandler, (ProductSlotAnimHandler), (AnimFadeOut, AnimCancelled, AnimFill), (), ())
};

class FinishedSlotAnimHandler : public ProductSlotAnimHandler {
 public:
  std::string AnimCollected = "Collect";
  std::string AnimWarehouseFull = "WarehouseFull";

  // Uses the base's fade-in state instead of one of its own.
  void PlayReceivedAnim() { PlayInFront(AnimFadeIn); }
  void PlayCollectAnim() { PlayBehind(AnimCollected); }
  void PlayWarehouseFullAnim() { PlayInFront(AnimWarehouseFull); }

  BOOST_DESCRIBE_CLASS(FinishedSlotAnimHandler, (ProductSlotAnimHandler), (AnimCollected, AnimWarehouseFull), (), ())
};
