/*
 * Builds the camera's model and a chain of controllers over it, and runs them in each late update:
 * player input first, then following, decays, limits and tilts. The controllers pass pan, zoom and
 * speeds on through the one shared model, so their order in the chain matters. Other code can
 * start or end following, zoom to a limit, or hand the camera to a custom transform; these orders
 * switch controllers or set speeds, and the movement comes in later updates. Awake, Model or
 * GetController builds the chain, whichever comes first.
 */
#include "world/camera/CameraBehaviour.h"

#include "app/screens/ScreenManager.h"
#include "engine/graphics/RenderSettings.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/gestures/InputGestures.h"
#include "world/camera/CameraConstraintSolvers.h"
#include "world/camera/CameraControllerFollow.h"
#include "world/camera/CameraInputControllers.h"
#include "world/camera/CameraTilts.h"
#include "world/camera/LockedPanCameraBehaviour.h"

using namespace GameSettingConst;

void CameraBehaviour::Awake() { EnsureChain(); }

void CameraBehaviour::EnsureChain() {
  if (_cameraModel) return;
  _cameraCustomTransform = std::make_unique<CameraCustomTransform>(GetTransform());
  _cameraModel = std::make_unique<CameraModel>(GetTransform(), *_cameraCustomTransform);
  _cameraModel->CameraCollider = ColliderObject;
  _cameraModel->AdditionalColliders = AdditionalColliders;
  FitToWindow();
  _cameraModel->LateUpdateModel();

  using std::make_unique;
  // The limit solvers keep a reference to ZoomParameters, so what FitToWindow changes later
  // reaches them without a rebuild.
  const CameraRig rig{Context(), *GetComponent<InputGestures>(), *Camera(), *_cameraModel};
  _controllers.push_back(make_unique<CameraControllerPan>(rig));
  _controllers.push_back(make_unique<CameraControllerRotation>(rig, RotationParameters));
  _controllers.push_back(make_unique<CameraControllerZoom>(rig, ZoomParameters));
  // Off until StartFollowing: active without an object, it would call StopFollowing in every
  // frame.
  _controllers.push_back(make_unique<CameraControllerFollow>(rig));
  _controllers.back()->Deactivate();
  _controllers.push_back(make_unique<CameraControllerPositionDecay>(rig));
  _controllers.push_back(make_unique<CameraControllerZoomDecay>(rig));
  _controllers.push_back(make_unique<CameraControllerColliderConstraintSolver>(rig, ZoomParameters));
  _controllers.push_back(make_unique<CameraControllerPositionConstraintSolver>(rig, PanParameters, ZoomParameters));
  _controllers.push_back(make_unique<CameraControllerZoomConstraintSolver>(rig, ZoomParameters));
  _controllers.push_back(make_unique<CameraControllerZoomTilt>(rig, ZoomParameters));
  _controllers.push_back(make_unique<CameraControllerGyroTilt>(rig, GyroTiltParameters));
}

void CameraBehaviour::FitToWindow() {
  const float ratio = ReferenceCameraWidthHeight.x / ReferenceCameraWidthHeight.y / Camera()->Aspect();
  if (!AspectRatioCorrection || ratio == _aspectRatio) return;
  const float before = std::exchange(_aspectRatio, ratio);
  // The limits already contain the former ratio, so only the change is applied. With a 2:1
  // reference, a window of 1.6 gives ratio 1.25 and a limit of 40 becomes 50; back at 2.0 the
  // change is 0.8 and it is 40 again.
  const float change = ratio / before;
  ZoomParameters.MinHardCameraY *= change;
  ZoomParameters.MaxHardCameraY *= change;
  _cameraModel->ZoomDistance *= change;
  // Ratios below 1 count as 1 here, so a wide window brings the limits nearer but leaves Far
  // alone.
  Camera()->Far *= std::max(ratio, 1.0f) / std::max(before, 1.0f);  // or it would leave the land behind
}

CameraModel& CameraBehaviour::Model() {
  EnsureChain();
  return *_cameraModel;
}

void CameraBehaviour::LateUpdate() {
  FitToWindow();
  // The follow controller may call StopFollowing from inside this loop, so that method must not
  // add or remove controllers.
  for (const std::unique_ptr<CameraController>& controller : _controllers) controller->LateUpdateController();
  _cameraCustomTransform->UpdateWeight();
  _cameraModel->LateUpdateModel();
  // With LockPan the pan controller is inactive and reports no gesture, so following goes on.
  if (IsFollowing() && GetController<CameraControllerPan>()->IsInputGestureActive()) StopFollowing();
  UpdateShadowDistance();
}

void CameraBehaviour::UpdateShadowDistance() const {
  const float zoom =
      ZoomParameters.CalculateCoefficientFromHardY(_cameraModel->ZoomDistance - ZoomParameters.SoftCameraYSize);
  // The curve rises fast at first: zoom 0.5 gives 0.75, so distances of 200 and 1000 give 800.
  engine::RenderSettings::Get().ShadowDistance =
      engine::Lerp(CloseToTerrain.Distance, FarFromTerrain.Distance, ShadowCurve(zoom));
}

void CameraBehaviour::StartFollowing(engine::Ref<engine::Transform> followObject, const CameraFollowOptions& options) {
  const auto follow = GetController<CameraControllerFollow>();
  follow->Activate();
  follow->StartFollowing(std::move(followObject), options.AutoDisableIfObjectLeavesScreen, options.ScreenPosition);
  // This only sets a speed; the zoom decay has to be active to turn it into movement.
  if (options.ForceFullZoomIn) ZoomIn();
  GetController<CameraControllerPan>()->Active = !options.LockPan;
}

void CameraBehaviour::StopFollowing() {
  GetController<CameraControllerFollow>()->Deactivate();
  // Gives the pan back after LockPan and after EnableCustomTransform alike.
  GetController<CameraControllerPan>()->Activate();
  PopupManager& popups = *Context()->PopupManager;
  if (popups.HasActiveBehaviour() && popups.IsVisible<TrainRidePopupBehaviour>())
    popups.Close<TrainRidePopupBehaviour>();
}

void CameraBehaviour::StopFollowing(const engine::Transform& followObject) {
  // The controller keeps its last object after it is deactivated, so the object alone does not
  // prove that it is still followed.
  if (IsFollowing() && GetController<CameraControllerFollow>()->FollowObject() == &followObject) StopFollowing();
}

bool CameraBehaviour::IsFollowing() { return GetController<CameraControllerFollow>()->Active; }

void CameraBehaviour::StartFollowTrainRide(engine::Ref<engine::Transform> trainTransform,
                                           const Shared<TrainData>& trainData, const CameraFollowOptions& options) {
  StartFollowing(std::move(trainTransform), options);
  if (!CanOpenTrainRidePopup()) return;
  Context()->PopupManager->Open<TrainRidePopupBehaviour>()->Init(trainData);
}

bool CameraBehaviour::CanOpenTrainRidePopup() const {
  // A setting that is absent counts as 0 and keeps the popup shut; the following itself has
  // started by then.
  return Context()->Definitions().GetGameSettingIntOrDefault(MODULE_TRAIN_RIDE, TRAIN_RIDE_POPUP_ENABLED, 0) == 1 &&
         Context()->ScreenManager->ActiveScreen() == ScreenEnum::LocalMap;
}

void CameraBehaviour::EnableCustomTransform(engine::Ref<engine::Transform> customTransform, bool panAllowed) {
  if (panAllowed) {
    GetController<CameraControllerPan>()->Deactivate();  // a drag there is not for this camera
    Object().GetOrAddComponent<LockedPanCameraBehaviour>().SetActive(std::move(customTransform));
    SetEnabled(false);
    return;
  }
  // Speed left over from a drag or zoom would otherwise keep moving the view while the transform
  // holds it.
  SetDecaysActive(false);
  StartFollowing(customTransform);
  _cameraCustomTransform->Enable(std::move(customTransform), false);
}

void CameraBehaviour::DisableCustomTransform() {
  StopFollowing();
  _cameraCustomTransform->Disable();
  if (const auto lockedPan = LockedPan()) {
    lockedPan->SetActive(nullptr);
    _cameraCustomTransform->EaseBack();
  }
  SetDecaysActive(true);
  // The position solver adds to this speed in each frame, and with the decay off it would be
  // released as one jolt. The zoom solver assigns its speed, so nothing piles up there.
  _cameraModel->PanPositionSpeed = {0, 0, 0};  // the edges have pushed while nothing moved it
  SetEnabled(true);
}

void CameraBehaviour::GoOnFromHere() {
  if (LockedPan()) Model().InitTransformation();
}

engine::Ref<LockedPanCameraBehaviour> CameraBehaviour::LockedPan() const {
  const auto lockedPan = GetComponent<LockedPanCameraBehaviour>();
  // The component stays on the object after its first use, so only its enabled state tells whether
  // it holds the camera.
  return lockedPan && lockedPan->IsEnabled() ? lockedPan : nullptr;
}

void CameraBehaviour::SetDecaysActive(bool active) {
  GetController<CameraControllerPositionDecay>()->Active = active;
  GetController<CameraControllerZoomDecay>()->Active = active;
}

void CameraBehaviour::ZoomIn() { GetController<CameraControllerZoom>()->ZoomToLimit(true); }
void CameraBehaviour::ZoomOut() { GetController<CameraControllerZoom>()->ZoomToLimit(false); }
