/*
 * Makes the world camera follow a train as a tutorial cinematic, and announces the start and end
 * of it by events. The routine waits for a train, may set its arrival time, then attaches the
 * camera; deactivation undoes the following.
 */
#include "ui/tutorial/actions/TutorialActionTrainRide.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/AIWorldTrain.h"
#include "world/trains/WorldTrainsBehaviour.h"

engine::Routine TutorialActionTrainRide::Ride() {
  engine::Ref<AIWorldTrain> train;
  // Both the train and its pivot are used below, so it looks again each frame until both exist.
  while (!train || !train->MainPivot()) {
    co_await engine::NextFrame();
    train = WorldTrainsBehaviour::Instance->GetLastTrainOnTrip();
  }
  if (ArriveToDestinationInSec > 0)
    train->TrainInstance()->GetComponent<AITrainBehaviour>()->ArriveToStopPoint(ArriveToDestinationInSec);

  const engine::Ref<CameraBehaviour> camera = Context()->ScreenNavigatorManager->WorldCamera();
  // Ends before the started event; an arrival time set above stays in force.
  if (!camera) {
    const char* screen = boost::describe::enum_to_string(Context()->ScreenManager->ActiveScreen(), "?");
    Log::Error(fmt::format("CameraBehaviour is null. Active screen: {}", screen), "TutorialActionTrainRide");
    co_return;
  }
  camera->StartFollowTrainRide(&train->MainPivot()->GetTransform(), train->TrainData(),
                               {.ForceFullZoomIn = ZoomEnabled, .LockPan = true});
  TriggerEvent(OnCinematicStartedEvent{});
}

void TutorialActionTrainRide::Deactivate() {
  // Sent even if Ride never got as far as its started event, so listeners must accept an end
  // alone.
  TriggerEvent(OnCinematicEndedEvent{});
  const engine::Ref<CameraBehaviour> camera = Context()->ScreenNavigatorManager->WorldCamera();
  if (camera && !LetTrainRideContinueAfter) camera->StopFollowing();
}
