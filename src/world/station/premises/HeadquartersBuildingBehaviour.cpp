/*
 * Shows the visual of the company's rank, keeps a marker up while there is news, and opens the
 * player's profile on a tap. Start sets visual and marker from the current data and then registers
 * for changes: a claimed rank updates both, a change of value or avatars only the marker.
 */
#include "world/station/premises/HeadquartersBuildingBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/PopupManager.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "world/camera/CinematicPoint.h"

void HeadquartersBuildingBehaviour::Start() {
  ShowRank(Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->Company->Rank, false);
  EvaluateMarker();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnRankClaimed>();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnValueChanged>();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnAvatarsChanged>();
}

void HeadquartersBuildingBehaviour::BuildingClickAction() {
  // IsInteractionPossible lets every tap through, so the feature is checked here.
  if (Context()->CityManager->IsBuildingPanelBlocking() || !HasReachedFeature(FeatureId)) return;
  Context()->PopupManager->Open<ProfilePopupBehaviour>()->Init(Context()->GetModel<IPlayerModel>()->GetPlayer());
}

void HeadquartersBuildingBehaviour::ShowRank(std::int32_t rank, bool waitForCamera) {
  const auto definition = Context()->Definitions().Find<CompanyRankDefinition>(rank);
  // Visual is lowered by one for Play, so 3 becomes 2. A rank without a definition leaves the look
  // as it was.
  if (definition && CinematicPoint) CinematicPoint->Play(definition->Visual - 1, waitForCamera);
}

void HeadquartersBuildingBehaviour::EvaluateMarker() {
  const bool hasNews =
      Context()->GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim ||
      Context()->PlayerPresenter->AnyRecentlyUnlockedAvatars();
  // News alone is not enough: until the feature is reached, the other branch removes the marker.
  if (hasNews && HasReachedFeature(FeatureId)) {
    Context()->MarkerManager->CreateMarker<HeadquartersMarkerBehaviour>(*MarkerLocation, {MarkerAction()});
  } else {
    Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  }
}

void HeadquartersBuildingBehaviour::OnRankClaimed(const PlayerModel::OnCompanyRankClaimed& event) {
  // A claim waits for the camera, unlike the first display in Start.
  ShowRank(event.Rank, true);
  EvaluateMarker();
}
