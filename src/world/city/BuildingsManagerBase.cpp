/*
 * Turns the building data of a city into objects on parcels and keeps the two in step as model
 * events arrive. Init lays out the parcels and requests a model for each building; a model arrives
 * through a callback, which gives it back if a newer request or a missing parcel has made it
 * stale. Adopt makes an object the building's entry in _cityBuildings, whether it began as
 * placeholder, loaded model or preview. Previews have their own path: one is live, and others wait
 * by parcel until Build claims them.
 */
#include "world/city/BuildingsManagerBase.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/world/Collider.h"
#include "model/city/CityBuildings.h"
#include "utils/scene/GameObjectUtils.h"
#include "world/city/CityParcels.h"
#include "world/station/PointBehaviour.h"

namespace {

// Building data holds its rotation as whole degrees about the y axis, so 90 is a quarter turn.
engine::Quaternion Turned(std::int32_t degrees) { return engine::FromEuler({0, degrees, 0}); }

}  // namespace

void BuildingsManagerBase::Init(const std::vector<engine::Ref<PointBehaviour>>& points) {
  Context()->CityManager->RegisterBuildingsManagerBehaviour(this);
  Dispose();
  const engine::Ref<ICityParcel> prefab = ChooseParcelPrefab();
  for (const auto& point : points) {
    ICityParcel& parcel = GameObjectUtils::InstantiatePrefab(*BuildingsContainer, prefab);
    parcel.GetTransform().SetPosition(point->GetTransform().Position());
    parcel.Init(point->Id);
    CityBuildingParcels.emplace_back(&parcel);
  }
  // The parcels must exist by now, because InitCityBuilding gives up on a building whose parcel it
  // cannot find. The placeholder fills the parcel at once, and the model later replaces it without
  // an animation.
  for (const auto& building : GetBuildings()) InitCityBuilding(building, PlayAnimationOnBuilding::None, true);
  // Runs after the placeholders have marked their parcels as built, so the subclass has the last
  // word on the state of each parcel.
  UpdateCityBuildingParcelsState();

  RegisterEvent<&BuildingsManagerBase::OnCityBuildingAdded>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingLeveledUp>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingUpgraded>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingChangedPositionRotation>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingMovedToInventory>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingMovedFromInventory>();
  RegisterEvent<&BuildingsManagerBase::OnBuildingExpectedToInventory>();
  // First of all, since the badge of the city counts what the shop has not shown yet.
  Context()->EventAggregator()->Register(engine::Bind<&BuildingsManagerBase::OnPlayerLeveledUp>(this), -1);
  RegisterEvent<&BuildingsManagerBase::OnAnimationFinished>();
  RegisterEvent<&BuildingsManagerBase::OnCreateAnimationFinished>();
  RegisterEvent<&BuildingsManagerBase::OnToStashAnimationFinished>();
}

// The list is emptied before the first parcel is destroyed. Code that looks for a parcel meanwhile
// finds none, and a model that arrives while the list is empty is released instead of placed.
void BuildingsManagerBase::Dispose() {
  for (const auto& parcel : std::exchange(CityBuildingParcels, {})) parcel->Object().Destroy();
}

engine::Ref<engine::Transform> BuildingsManagerBase::GetParcelTransform(std::int32_t parcelNumber) const {
  const auto parcel = FindParcel(parcelNumber);
  return parcel ? &parcel->GetTransform() : nullptr;
}

engine::Ref<CityBuildingBehaviour> BuildingsManagerBase::GetCityBuildingBehaviourByInstanceId(
    std::int32_t instanceId) const {
  const auto found = _cityBuildings.find(instanceId);
  return found == _cityBuildings.end() ? nullptr : found->second;
}

engine::Ref<engine::Transform> BuildingsManagerBase::GetCityBuildingTransform(std::int32_t instanceId) const {
  const auto building = GetCityBuildingBehaviourByInstanceId(instanceId);
  return building ? &building->GetTransform() : nullptr;
}

// An unknown building counts as not playing.
bool BuildingsManagerBase::IsCityBuildingBehaviourPlayingAnyAnimation(std::int32_t instanceId) const {
  const auto building = GetCityBuildingBehaviourByInstanceId(instanceId);
  return building && building->IsPlayingAnyAnimation();
}

void BuildingsManagerBase::HighlightEmptyParcels() {
  for (const auto& parcel : CityBuildingParcels) {
    if (parcel->IsEmpty()) Context()->SharedMaterialManager->HighlightHierarchy(&parcel->GetTransform(), true);
  }
}

// Only starts the load. The preview shown so far stays until the new one arrives, and it also
// stays when the parcel is occupied or the key is empty, since both end the call early.
void BuildingsManagerBase::CreateGhostCityBuilding(std::int32_t definitionId, std::int32_t size,
                                                   std::int32_t parcelNumber, std::int32_t rotation) {
  const auto parcel = FindParcel(parcelNumber);
  if (!parcel || !parcel->IsEmpty()) return;
  const std::string key = GetGhostAssetKey(definitionId, size);
  if (key.empty()) return;
  Context()->AssetManager->InstantiateAddressableAsset(
      key, &parcel->Object(), [this, key, rotation, cancelled = _ghostsCancelled](engine::SceneObject& object) {
        // The count was copied when the load began. If it was 3 then and a cancel has made it 4
        // since, the object comes too late and goes straight back.
        if (cancelled == _ghostsCancelled) return OnGhostInstantiated(object, key, rotation);
        Context()->AssetManager->ReleaseAddressableInstance(&object);
      });
}

void BuildingsManagerBase::DestroyGhostCityBuilding() {
  // Raised even when no preview is shown, because one may still be loading.
  ++_ghostsCancelled;
  ReleaseGhost();
}

// Sets the live preview aside until Build asks for the parcel. It must hang below this very
// parcel; if it stands elsewhere or has not arrived, it is dropped along with any load still under
// way.
void BuildingsManagerBase::KeepGhostCityBuilding(std::int32_t parcelNumber) {
  const auto parcel = FindParcel(parcelNumber);
  const engine::Ref<CityBuildingBehaviour> ghost = _ghostCityBuilding.Building;
  if (!parcel || !ghost || ghost->Object().Parent() != &parcel->Object()) return DestroyGhostCityBuilding();
  // A preview still loading would otherwise arrive later and become the live one, although the
  // choice has been made.
  ++_ghostsCancelled;
  Context()->SharedMaterialManager->HighlightHierarchy(&ghost->GetTransform(), false);
  parcel->SetBuilding(true);
  // The exchange leaves the live slot empty, so ReleaseGhost and the next preview cannot touch the
  // kept object.
  _keptGhosts[parcelNumber] = std::exchange(_ghostCityBuilding, {});
}

void BuildingsManagerBase::SetBuildingStateOnParcel(std::int32_t parcelNumber, bool isBuilding) {
  if (const auto parcel = FindParcel(parcelNumber)) parcel->SetBuilding(isBuilding);
}

// The event is bound through a pointer to this virtual method, so an override is what gets called.
// An override has to call this version too, or the shop keeps its visited flag after a level-up.
void BuildingsManagerBase::OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent&) {
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::HAS_VISITED_CITY_BUILDIINGS_SHOP, false);
}

// Parcel numbers are ids and not positions in the list, hence the search. The result is null when
// no parcel has the number, and callers use that to tell that a building has no place in the city.
engine::Ref<ICityParcel> BuildingsManagerBase::FindParcel(std::int32_t parcelNumber) const {
  for (const auto& parcel : CityBuildingParcels) {
    if (parcel && parcel->ParcelId() == parcelNumber) return parcel;
  }
  return {};
}

Shared<IBuildingData> BuildingsManagerBase::FindBuilding(std::int32_t instanceId) const {
  for (const auto& building : GetBuildings()) {
    if (building->InstanceId() == instanceId) return building;
  }
  return {};
}

void BuildingsManagerBase::InitCityBuilding(const Shared<IBuildingData>& data, PlayAnimationOnBuilding animation,
                                            bool usePlaceholderFirst) {
  const auto parcel = data ? FindParcel(data->ParcelNumber()) : nullptr;
  if (!parcel) return;
  if (usePlaceholderFirst) InitPlaceholderCityBuilding(data);
  const std::string key = GetAssetKey(data->InstanceId());
  // Without a key nothing is loaded, and a placeholder set down just above remains as the
  // building.
  if (key.empty()) return;

  // Both conditions are checked on arrival, not now. Begin makes earlier requests for the same
  // building stale, so after two quick level-ups the first model is given back even if it arrives
  // last. The parcel is looked up again because the building may have gone to the inventory
  // meanwhile.
  const auto isWanted = [this, data, isLatest = _requests[data->InstanceId()].Begin()] {
    return isLatest() && FindParcel(data->ParcelNumber());
  };
  Context()->AssetManager->InstantiateAddressableAsset(
      key, &parcel->Object(),
      [=, this](engine::SceneObject& object) {
        if (isWanted()) return OnBuildingInstantiated(data, animation, object);
        Context()->AssetManager->ReleaseAddressableInstance(&object);
      },
      [=, this] {
        // This callback brings no object. If the placeholder was set down first, nothing remains
        // to be done; otherwise it now takes the building's place, provided that the request is
        // still the latest.
        if (!usePlaceholderFirst && isWanted()) InitPlaceholderCityBuilding(data);
      });
}

// The parcel is used without a test, since both places that call this have just made sure that it
// exists.
void BuildingsManagerBase::InitPlaceholderCityBuilding(const Shared<IBuildingData>& data) {
  const auto parcel = FindParcel(data->ParcelNumber());
  Adopt(data, engine::Instantiate(CityBuildingPlaceholderPrefab, &parcel->Object()));
  parcel->SetBuilding(true);
}

// Reached only after isWanted has held, which is why the parcel is not tested here. Its number is
// read from the data again, so it is the present one and not that of the request.
void BuildingsManagerBase::OnBuildingInstantiated(const Shared<IBuildingData>& data, PlayAnimationOnBuilding animation,
                                                  engine::SceneObject& object) {
  // It may have been moved while its model loaded.
  const auto parcel = FindParcel(data->ParcelNumber());
  object.SetParent(&parcel->Object(), false);
  CityBuildingBehaviour& building = *object.GetComponent<CityBuildingBehaviour>();
  Adopt(data, building);

  // The ground first: on a screen that is not shown an animation ends at once.
  parcel->SetBuilding(animation == PlayAnimationOnBuilding::None || animation == PlayAnimationOnBuilding::Built);
  // For Built and None the parcel is already marked as built here. For the other two it is
  // unmarked, and OnAnimationFinished marks it again when the animation ends.
  if (animation == PlayAnimationOnBuilding::Built) building.PlayCreated();
  if (animation == PlayAnimationOnBuilding::Upgraded) building.PlayUpgraded();
  if (animation == PlayAnimationOnBuilding::LeveledUp) building.PlayLeveledUp();
}

// The order matters. The highlight is handed on while the previous object is still registered,
// then that object is released, and only then is the new one entered. Entered earlier, the new
// object would be the one that ReleaseExistingCityBuilding finds and gives back.
void BuildingsManagerBase::Adopt(const Shared<IBuildingData>& data, CityBuildingBehaviour& building) {
  AddBuildingAnimator(data, building);
  if (const auto last = GetCityBuildingTransform(data->InstanceId()))
    Context()->SharedMaterialManager->HandHighlightOn(*last, building.GetTransform());
  ReleaseExistingCityBuilding(data->InstanceId());
  _cityBuildings[data->InstanceId()] = &building;
}

void BuildingsManagerBase::AddBuildingAnimator(const Shared<IBuildingData>& data, CityBuildingBehaviour& building) {
  // Listed before the rig is added, because the rig becomes a child of the building as well and
  // must not be moved below its own root. A building with parts A and B ends up as building, rig,
  // AnimatedRoot, and A and B beneath that.
  const std::vector<engine::SceneObject*> parts = building.Object().Children();
  CityBuildingAnimationsBehaviour& rig = engine::Instantiate(CityBuildingAnimationsPrefab, &building.Object());
  for (engine::SceneObject* part : parts) part->SetParent(&rig.AnimatedRoot->Object());
  // The turn goes on the building itself and leaves the rig's own transform alone. It overwrites
  // whatever rotation the object had, which Build has to allow for.
  building.GetTransform().SetLocalRotation(Turned(data->Rotation()));
  building.Init(data, &rig);
}

// The object is looked up before its entry is erased, as the entry is the way to it. Without an
// entry nothing is released.
void BuildingsManagerBase::ReleaseExistingCityBuilding(std::int32_t instanceId) {
  const auto building = GetCityBuildingBehaviourByInstanceId(instanceId);
  _cityBuildings.erase(instanceId);
  if (building) Context()->AssetManager->ReleaseAddressableInstance(&building->Object());
}

void BuildingsManagerBase::OnGhostInstantiated(engine::SceneObject& object, const std::string& key,
                                               std::int32_t rotation) {
  const engine::Ref<CityBuildingBehaviour> building = object.GetComponent<CityBuildingBehaviour>();
  building->Init(nullptr, nullptr);
  // The highlight moves across while the old preview still exists. The new one is stored only
  // after ReleaseGhost, which would otherwise release it at once.
  if (const auto& last = _ghostCityBuilding.Building)
    Context()->SharedMaterialManager->HandHighlightOn(last->GetTransform(), building->GetTransform());
  ReleaseGhost();
  _ghostCityBuilding = {building, key};
  // Stays off for as long as this is a preview; Build switches it on when the object becomes the
  // building.
  object.GetComponent<engine::Collider>()->SetEnabled(false);
  object.GetTransform().SetLocalRotation(Turned(rotation));
  Context()->SharedMaterialManager->HighlightHierarchy(&object.GetTransform(), true);
  Log::Debug("Preview ghost building created.");
}

void BuildingsManagerBase::ReleaseGhost() {
  if (!_ghostCityBuilding.Building) return;
  // Empties the live slot in the same step. Kept previews are not reached from here, since they
  // sit in _keptGhosts.
  engine::SceneObject& ghost = std::exchange(_ghostCityBuilding, {}).Building->Object();
  Context()->SharedMaterialManager->HighlightHierarchy(&ghost.GetTransform(), false);
  Context()->AssetManager->ReleaseAddressableInstance(&ghost);
  Log::Debug("Preview ghost building destroyed.");
}

// Puts a building on its parcel, whether bought or taken from the inventory. It uses the preview
// kept for that parcel, or else the live one if it stands there, or else loads a model with a
// placeholder first. An unknown id without a preview ends in InitCityBuilding, which returns on
// null data.
void BuildingsManagerBase::Build(std::int32_t instanceId) {
  const Shared<IBuildingData> data = FindBuilding(instanceId);
  const std::int32_t parcelNumber = data ? data->ParcelNumber() : InInventory;
  // What was bought comes late: by then the player may be placing another one, whose preview stays.
  if (!_keptGhosts.contains(parcelNumber)) KeepGhostCityBuilding(parcelNumber);
  // The index operator adds an empty entry if nothing was kept. The erase below removes it in
  // either case, so that contains remains a true test the next time.
  const Ghost ghost = std::exchange(_keptGhosts[parcelNumber], {});
  _keptGhosts.erase(parcelNumber);
  if (!ghost.Building) return InitCityBuilding(data, PlayAnimationOnBuilding::Built, true);

  // The preview becomes the building.
  engine::Transform& place = ghost.Building->GetTransform();
  // Read before Adopt, which sets the rotation to that of the data.
  const engine::Quaternion shown = place.LocalRotation();
  // A model requested earlier for this building would otherwise arrive later and replace the
  // preview.
  _requests[instanceId].Cancel();
  Adopt(data, *ghost.Building);
  ghost.Building->GetComponent<engine::Collider>()->SetEnabled(true);
  // The dot product of two unit quaternions is the cosine of half the angle between them, and its
  // sign means nothing, hence abs. From 0 to 90 degrees gives cos 45, about 0.71, so the building
  // is put back as the preview lay and turns from there. Equal rotations give 1 and skip this; the
  // limit lies near 16 degrees.
  if (std::abs(glm::dot(shown, place.LocalRotation())) < 0.99f) {
    place.SetLocalRotation(shown);
    ghost.Building->PlayRotateMove(place.Position(), Turned(data->Rotation()));
  }
  // With equal keys the preview already is the right model and nothing is loaded. Otherwise it
  // stands in until the right one arrives, so no placeholder is needed.
  if (ghost.AssetKey == GetAssetKey(instanceId)) return ghost.Building->PlaySettled();
  InitCityBuilding(data, PlayAnimationOnBuilding::LeveledUp, false);
}

// No placeholder, so the old model stays in view until the new one takes over.
void BuildingsManagerBase::OnBuildingLeveledUp(const CityModelEvents::OnCityBuildingLeveledUpEvent& event) {
  InitCityBuilding(FindBuilding(event.BuildingInstanceId), PlayAnimationOnBuilding::LeveledUp, false);
}

// Keeps the present model and only plays the animation, unlike a level-up, which loads a model
// again.
void BuildingsManagerBase::OnBuildingUpgraded(const CityModelEvents::OnCityBuildingUpgradedEvent& event) {
  if (const auto building = GetCityBuildingBehaviourByInstanceId(event.BuildingInstanceId)) building->PlayUpgraded();
}

void BuildingsManagerBase::OnBuildingChangedPositionRotation(
    const CityModelEvents::OnCityBuildingChangedPositionRotationEvent& event) {
  const auto building = GetCityBuildingBehaviourByInstanceId(event.BuildingInstanceId);
  if (!building) return;
  // The event carries the parcel that was left, while the data already names the new one. The new
  // parcel is not marked here; that happens in OnAnimationFinished once the move has ended.
  SetBuildingStateOnParcel(event.PreviousParcelNumber, false);
  const auto parcel = FindParcel(building->CityBuildingData->ParcelNumber());
  if (!parcel) return;
  building->Object().SetParent(&parcel->Object());
  building->PlayRotateMove(parcel->GetTransform().Position(), Turned(building->CityBuildingData->Rotation()));
}

void BuildingsManagerBase::OnBuildingMovedToInventory(
    const CityModelEvents::OnCityBuildingMovedToInventoryEvent& event) {
  const auto building = GetCityBuildingBehaviourByInstanceId(event.BuildingInstanceId);
  if (!building) return;
  SetBuildingStateOnParcel(event.PreviousParcelNumber, false);
  Context()->SharedMaterialManager->HighlightHierarchy(&building->GetTransform(), false);
  // The object stays registered while it plays, and OnToStashAnimationFinished releases it at the
  // end.
  building->PlayToStash();
}

void BuildingsManagerBase::OnBuildingExpectedToInventory(
    const CityModelEvents::OnCityBuildingExpectedToInventoryEvent&) {
  if (Context()->CityManager->IsCityShopPopupVisible()) return;
  Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::No);
  Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Inventory, -1);
}

// Listens to the base of the finish events, so the end of a move or a level-up comes here too and
// marks the parcel that was left unmarked for it.
void BuildingsManagerBase::OnAnimationFinished(const CityBuildingAnimations::IFinishedEvent& event) {
  // A building in the inventory has no parcel to mark.
  if (event.Building) SetBuildingStateOnParcel(event.Building->CityBuildingData->ParcelNumber(), true);
}

// Also follows PlaySettled, since that animation announces the same event.
void BuildingsManagerBase::OnCreateAnimationFinished(
    const CityBuildingAnimations::CreateAnimationFinishedEvent& event) {
  if (event.Building)
    event.Building->GetTransform().SetLocalRotation(Turned(event.Building->CityBuildingData->Rotation()));
}

void BuildingsManagerBase::OnToStashAnimationFinished(
    const CityBuildingAnimations::ToStashAnimationFinishedEvent& event) {
  ReleaseExistingCityBuilding(event.Building->CityBuildingData->InstanceId());
}
