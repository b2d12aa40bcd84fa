#pragma once
#include <limits>

#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Only the target takes presses; without one, nothing does. A popup that stays over the target is the player's first,
/// and a step that they cannot do ends the lesson.
class TutorialActionInteractionFilter : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject InteractableObject;
  bool ProceedAfterInteraction = true;

  void Activate() override;
  void Deactivate() override;
  void OnDisable() override { Deactivate(); }

 private:
  static constexpr double Never = std::numeric_limits<double>::infinity();

  void Hold();
  void FilterTo(const engine::Ref<engine::SceneObject>& object);
  void OnPressed();
  /// Whoever looks at something else within reach has not tried in vain.
  bool IsForThisStep() const;
  bool HasPopupToAnswer();
  bool IsStuck() const;

  engine::Ref<engine::SceneObject> _target;
  bool _isFiltering = false;
  engine::Ref<engine::SceneObject> _filtered;  ///< the action's own object while there is no target
  int _presses = 0;
  double _lastPress = 0;
  double _pressedInVain = Never;  ///< since when a press has shown no effect
  double _lastSeen = 0;
  double _lastUncovered = 0;

  BOOST_DESCRIBE_CLASS(TutorialActionInteractionFilter, (TutorialActionBehaviourBase),
                       (InteractableObject, ProceedAfterInteraction), (), ())
};
