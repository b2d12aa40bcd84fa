/*
 * Declares the reverse of the interaction filter: one target is blocked and the rest stays usable.
 * The group and its earlier state are kept between Activate and Deactivate.
 */
#pragma once
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

namespace engine {
class CanvasGroup;
}

/// The controls of the target are off.
class TutorialActionInvertedInteractionFilter : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject NonInteractableObject;

  void Activate() override;
  void Deactivate() override;

 private:
  engine::Ref<engine::CanvasGroup> _canvasGroup;
  bool _originalInteractionState = true;

  BOOST_DESCRIBE_CLASS(TutorialActionInvertedInteractionFilter, (TutorialActionBehaviourBase), (NonInteractableObject),
                       (), ())
};
