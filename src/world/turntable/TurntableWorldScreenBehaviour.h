/*
 * Makes the loaded turntable reachable from other code through the screen manager, and passes the
 * choice of a train on to it.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenBaseBehaviour.h"
#include "app/screens/ScreenManager.h"
#include "world/turntable/TurntablePrefabBehaviour.h"

class TurntableWorldScreenBehaviour : public ScreenBaseBehaviour {
 public:
  engine::Ref<TurntablePrefabBehaviour> Turntable;

  /// That of the loaded world, shown or not.
  static TurntablePrefabBehaviour& Stage() {
    // The screen has to be known to the manager, and its Turntable set, before this is called.
    return *Context()->ScreenManager->GetSpecificScreen<TurntableWorldScreenBehaviour>()->Turntable;
  }

  void SwitchToTrain(const TrainDefinition& train) { Turntable->SwitchToTrain(train); }

  BOOST_DESCRIBE_CLASS(TurntableWorldScreenBehaviour, (ScreenBaseBehaviour), (Turntable), (), ())
};
