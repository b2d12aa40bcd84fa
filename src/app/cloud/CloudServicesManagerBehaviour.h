#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Lets the chat rooms hand over their messages, a few times a second.
class CloudServicesManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;
  BOOST_DESCRIBE_CLASS(CloudServicesManagerBehaviour, (), (), (), ())
};
