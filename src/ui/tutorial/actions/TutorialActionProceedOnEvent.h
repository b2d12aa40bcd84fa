/*
 * Declares a tutorial step that waits for one kind of event.
 */
#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "utils/scene/ReferencableTypes.h"

class TutorialActionProceedOnEvent : public TutorialActionBehaviourBase {
 public:
  /* Required: without it, activation logs an error and registers no handler. */
  ReferencableEvent EventType;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionProceedOnEvent, (TutorialActionBehaviourBase), (EventType), (), ())
};
