#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Only marks an object in test scenes.
class GatchaTesterBehaviour : public VornethBehavior<PresentationContext> {
  BOOST_DESCRIBE_CLASS(GatchaTesterBehaviour, (), (), (), ())
};
