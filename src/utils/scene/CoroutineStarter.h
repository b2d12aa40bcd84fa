#pragma once
#include "engine/scene/Component.h"

/// Runs routines for plain objects: they outlive scene changes.
class CoroutineStarter : public engine::Component {
 public:
  /// Made at the first call.
  static CoroutineStarter& Instance();

  engine::RoutineHandle StartCoroutine(engine::Routine routine) { return StartRoutine(std::move(routine)); }
  void StopCoroutine(engine::RoutineHandle routine) { routine.Stop(); }

  void Awake() override;
};
