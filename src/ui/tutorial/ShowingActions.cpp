/*
 * Carries out the tutorial steps that show something: a highlight, a story dialog, a popup,
 * another screen or a train ride. Activate starts the effect through the managers of the context.
 * Highlights and train rides last beyond that call and are ended in Deactivate, while the others
 * just hand over their request. An enum value that no case handles throws.
 */
#include "ui/tutorial/ShowingActions.h"

#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/TutorialManager.h"
#include "engine/world/Camera.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "utils/maths/MathUtils.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/AIWorldTrain.h"
#include "world/trains/WorldTrainsBehaviour.h"

void TutorialActionHighlightObject::Activate() {
  const engine::Ref<engine::SceneObject> target = ObjectToHighlight.GetReferencedObject(*Context());
  // A missing target is logged with its sequence and step, and nothing is highlighted.
  if (!target) {
    const ReferencableGameObject& reference = ObjectToHighlight.CustomGameObject;
    return Log::Error(
        fmt::format("Tried to highlight {} ({}). In Sequence name: {} Step Index: {}. But target object was "
                    "not found. Maybe it does not exist yet.",
                    reference.SavedName(), reference.ReferenceGuid(), Sequence->Object().Name, Sequence->StepIndex()),
        "TutorialActionHighlightObject");
  }
  const engine::Ref<TutorialHandBehavior> hand = Context()->TutorialManager->GetTutorialHand();
  // Set on the shared hand before a gesture starts, replacing what an earlier step left there.
  hand->SetAdditionalSprite(AdditionalSprite, AdditionalSpriteSize, AdditionalSpriteOffset);
  switch (TypeOfHighlight) {
    case HighlightType::RectangularMask:
      return Context()->TutorialManager->GetTutorialMask()->SetMask(target->GetTransform().AsRect());
    case HighlightType::HandGesture:
      return RepeatWhileActive(
          [=, this] { hand->PointHandOnPosition(GetMarkerPosition(target), HandDirection, FlipX, FlipY); });
    case HighlightType::HandDragGesture:
      // The end object is looked up once, on activation; only its position is read again on each
      // repeat.
      return RepeatWhileActive([=, this, end = DragTargetObject.GetReferencedObject(*Context())] {
        hand->DragHandOnPosition(GetMarkerPosition(target), end->GetTransform().Position());
      });
  }
  throw std::out_of_range("TypeOfHighlight");
}

// Hides both the hand and the mask, whichever was used, so it need not look at the type of
// highlight.
void TutorialActionHighlightObject::Deactivate() {
  Context()->TutorialManager->GetTutorialHand()->HideHand();
  Context()->TutorialManager->GetTutorialMask()->HideMask();
}

// Gives the point for the hand in screen terms, whether the object belongs to the interface or to
// the world. Without an object or a main camera it is the centre of the screen.
engine::Vector3 TutorialActionHighlightObject::GetMarkerPosition(const engine::Ref<engine::SceneObject>& object) const {
  if (!object) return MathUtils::ScreenCenter();
  // HandOffset is in the object's own space, so it scales and turns with the object.
  const engine::Vector3 point = object->GetTransform().PointToWorld({HandOffset, 0});
  // An object with a rectangle is part of the interface, and its point is used without projection.
  if (object->GetTransform().AsRect() != nullptr) return point;
  const engine::Ref<engine::Camera> camera = engine::Camera::Main();
  // The depth from the projection is dropped and z set to 0.
  return camera ? engine::Vector3(engine::Vector2(camera->WorldToScreen(point)), 0) : MathUtils::ScreenCenter();
}

void TutorialActionShowStoryDialog::Activate() {
  const engine::Ref<engine::SceneObject> masked = MaskedArea.Value();
  // 0 means that no contractor is set. The id translated from the character is kept in the field,
  // so a later activation uses it directly.
  if (ContractorId == 0) ContractorId = TemporaryStoryPopupCharacterToContractorId::TranslateToId(StoryPopupCharacter);
  Context()->PopupManager->Open<StoryPopupBehaviour>({true})->Init({
      .LocaKeys = LocaCodes,
      .ContractorId = ContractorId,
      .Position = PositionType,
      .DesaturateBackground = DesaturateBackground,
      .MaskedAreaTransform = masked ? masked->GetTransform().AsRect() : nullptr,
      .DisplayContractor = DisplayContractor,
  });
}

void TutorialActionManagePopup::Activate() {
  PopupManager& popups = *Context()->PopupManager;
  // Handled before the popup type is looked at, as closing all of them needs none.
  if (Action == PopupAction::CloseAll) return popups.CloseAll();
  const engine::ComponentClass* popup = PopupType;
  // Stops here when the type names no known popup, since the cases below read its id.
  if (popup == nullptr) throw std::invalid_argument("No popup is called '" + PopupType.PopupType.ToText() + "'");
  switch (Action) {
    case PopupAction::Open: popups.Open(popup->Id); break;
    case PopupAction::Close: popups.Close(popup->Id); break;
    case PopupAction::CloseUntil: popups.CloseUntil(popup->Id); break;
    // CloseAll has returned already, so only a value outside the enum gets here.
    default: throw std::out_of_range("Action");
  }
}

void TutorialActionNavigateToScreen::Activate() {
  using enum NavigationAction;
  Log::Debug("Activated Navigate to Screen", TutorialSequenceBehaviour::LogTag);
  ScreenNavigatorManager& navigator = *Context()->ScreenNavigatorManager;
  const Definitions& definitions = Context()->Definitions();
  switch (Action) {
    case NavigateToPlayerStation: return navigator.NavigateToStation();
    case NavigateToRegion: return navigator.NavigateToRegion(*definitions.Get<RegionDefinition>(TargetId));
    // The three location cases differ only in the last two flags: the NoLock case turns off the
    // first of them, the NoZoom case the second.
    case NavigateToRegionLocation: return navigator.NavigateToLocation(TargetId, VirtualClickOnTarget, true, true);
    case NavigateToRegionLocationNoZoom:
      return navigator.NavigateToLocation(TargetId, VirtualClickOnTarget, true, false);
    case NavigateToRegionLocationNoLock:
      return navigator.NavigateToLocation(TargetId, VirtualClickOnTarget, false, true);
    case NavigateToFactory:
      // Get is given the id from TargetId, which therefore means a region, a location or a factory
      // depending on Action.
      return navigator.NavigateToFactory(*definitions.Get<FactoryDefinition>(TargetId), VirtualClickOnTarget);
    case NavigateToStationBuilding: return navigator.NavigateToStationBuilding();
    case NavigateToDock: return navigator.NavigateToDock();
    case NavigateToMainStationBuilding: return navigator.NavigateToMainStationBuilding();
  }
  throw std::out_of_range("Action");
}

// Waits for the latest train on a trip, may set its arrival, and then lets the camera follow it.
engine::Routine TutorialActionTrainRide::Ride() {
  engine::Ref<AIWorldTrain> train;
  // The train can exist before its pivot does, and the camera needs the pivot. As the reference
  // starts empty, at least one frame passes.
  while (!train || !train->MainPivot()) {
    co_await engine::NextFrame();
    // Asked again on each frame, so a train that sets off during the wait replaces an earlier one.
    train = WorldTrainsBehaviour::Instance->GetLastTrainOnTrip();
  }
  // With 0 or less, the train's arrival is left as it is.
  if (ArriveToDestinationInSec > 0)
    train->TrainInstance()->GetComponent<AITrainBehaviour>()->ArriveToStopPoint(ArriveToDestinationInSec);

  const engine::Ref<CameraBehaviour> camera = Context()->ScreenNavigatorManager->WorldCamera();
  // Some screens have no world camera; the ride then goes on without being followed, and the
  // started event is not sent.
  if (!camera) {
    const char* screen = boost::describe::enum_to_string(Context()->ScreenManager->ActiveScreen(), "?");
    Log::Error(fmt::format("CameraBehaviour is null. Active screen: {}", screen), "TutorialActionTrainRide");
    co_return;
  }
  camera->StartFollowTrainRide(&train->MainPivot()->GetTransform(), train->TrainData(), ZoomEnabled, true, false);
  // Sent only once the camera follows the train.
  TriggerEvent(OnCinematicStartedEvent{});
}

void TutorialActionTrainRide::Deactivate() {
  TriggerEvent(OnCinematicEndedEvent{});
  const engine::Ref<CameraBehaviour> camera = Context()->ScreenNavigatorManager->WorldCamera();
  // The camera is fetched again, as the screen may have changed since Ride. With
  // LetTrainRideContinueAfter it keeps following the train beyond this step.
  if (camera && !LetTrainRideContinueAfter) camera->StopFollowing();
}
