#pragma once

#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Only the target takes presses; without one, nothing does.
class TutorialActionInteractionFilter : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject InteractableObject;
  bool ProceedAfterInteraction = true;

  void Activate() override;
  void Deactivate() override;

 private:
  engine::Ref<engine::SceneObject> _target;

  BOOST_DESCRIBE_CLASS(TutorialActionInteractionFilter, (TutorialActionBehaviourBase),
                       (InteractableObject, ProceedAfterInteraction), (), ())
};
