#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Stands alone in the scene between two applications: ends the old one, then loads the first scene again.
class RestartGameBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;
  void Start() override;
  BOOST_DESCRIBE_CLASS(RestartGameBehaviour, (), (), (), ())
};
