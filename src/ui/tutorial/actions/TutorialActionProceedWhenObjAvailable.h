/*
 * Declares a tutorial step that waits until a referenced object exists.
 */
#pragma once
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

class TutorialActionProceedWhenObjAvailable : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject ObjectReference;

  void Activate() override;
  /* Answers for the present moment only, so Activate asks it repeatedly. */
  bool IsAvailable() const;

 private:
  BOOST_DESCRIBE_CLASS(TutorialActionProceedWhenObjAvailable, (TutorialActionBehaviourBase), (ObjectReference), (), ())
};
