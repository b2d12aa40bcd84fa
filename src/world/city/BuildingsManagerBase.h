/*
 * Holds what the city managers share: parcels, the objects of the buildings and the previews. A
 * subclass supplies the building data, the asset keys and the rules for the state of parcels, and
 * this class decides when to load, swap, animate and release. Init has to run first, because it
 * fills the parcel list that nearly all the work depends on and registers for the model's events.
 */
#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/tasks/LatestRequest.h"
#include "model/player/PlayerModel.h"
#include "world/city/CityBuildingBehaviour.h"
#include "world/city/IBuildingsManager.h"

class ICityParcel;
class PointBehaviour;

/// Builds a city from its model and plays each change of it. Models of buildings arrive late and in any order.
class BuildingsManagerBase : public VornethBehavior<PresentationContext>, public IBuildingsManager {
 public:
  // Chooses what a model does once it has arrived, and whether its parcel counts as built before
  // the animation ends.
  enum class PlayAnimationOnBuilding : std::int32_t { None, Built, Upgraded, LeveledUp };

  engine::Ref<engine::Transform> CityCameraTransform;
  engine::Ref<CityBuildingBehaviour> CityBuildingPlaceholderPrefab;
  engine::Ref<CityBuildingAnimationsBehaviour> CityBuildingAnimationsPrefab;
  engine::Ref<ICityParcel> CityParcelPrefab;
  engine::Ref<engine::Transform> BuildingsContainer;

  /// In the order of their points.
  std::vector<engine::Ref<ICityParcel>> CityBuildingParcels;

  /// Builds the whole city anew on these points.
  virtual void Init(const std::vector<engine::Ref<PointBehaviour>>& points);
  // Destroys the parcels only; Init calls it before it lays out new ones.
  void Dispose();

  engine::Ref<engine::Transform> CityCamera() const override { return CityCameraTransform; }
  engine::Ref<engine::Transform> GetParcelTransform(std::int32_t parcelNumber) const override;
  engine::Ref<CityBuildingBehaviour> GetCityBuildingBehaviourByInstanceId(std::int32_t instanceId) const override;
  engine::Ref<engine::Transform> GetCityBuildingTransform(std::int32_t instanceId) const override;
  bool IsCityBuildingBehaviourPlayingAnyAnimation(std::int32_t instanceId) const override;
  void HighlightEmptyParcels() override;
  void CreateGhostCityBuilding(std::int32_t definitionId, std::int32_t size, std::int32_t parcelNumber,
                               std::int32_t rotation) override;
  void DestroyGhostCityBuilding() override;
  void KeepGhostCityBuilding(std::int32_t parcelNumber) override;
  void SetBuildingStateOnParcel(std::int32_t parcelNumber, bool isBuilding) override;

 protected:
  // Asked once in each Init, so all parcels of a city share one prefab until the next Init.
  virtual engine::Ref<ICityParcel> ChooseParcelPrefab() const { return CityParcelPrefab; }
  // Must already include a building when the event about it arrives, because handlers search this
  // list by instance id.
  virtual std::vector<Shared<IBuildingData>> GetBuildings() const = 0;
  // An empty key means that there is no model to load. The key has to match GetGhostAssetKey for
  // the same look, since Build compares the two as text.
  virtual std::string GetAssetKey(std::int32_t instanceId) const = 0;
  /// Empty for an unknown kind.
  virtual std::string GetGhostAssetKey(std::int32_t definitionId, std::int32_t size) const = 0;
  // Called at the end of Init, when the parcels exist.
  virtual void UpdateCityBuildingParcelsState() = 0;
  virtual void OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent&);

 private:
  // The key is kept with the object so that Build can tell whether the preview shows the right
  // model.
  struct Ghost {
    engine::Ref<CityBuildingBehaviour> Building;
    std::string AssetKey;
  };

  engine::Ref<ICityParcel> FindParcel(std::int32_t parcelNumber) const;
  Shared<IBuildingData> FindBuilding(std::int32_t instanceId) const;
  // The flag decides between a placeholder at once and one only when no model comes.
  void InitCityBuilding(const Shared<IBuildingData>& data, PlayAnimationOnBuilding animation, bool usePlaceholderFirst);
  void InitPlaceholderCityBuilding(const Shared<IBuildingData>& data);
  void OnBuildingInstantiated(const Shared<IBuildingData>& data, PlayAnimationOnBuilding animation,
                              engine::SceneObject& object);
  /// From now on it is the building's one object.
  void Adopt(const Shared<IBuildingData>& data, CityBuildingBehaviour& building);
  void AddBuildingAnimator(const Shared<IBuildingData>& data, CityBuildingBehaviour& building);
  void ReleaseExistingCityBuilding(std::int32_t instanceId);
  void OnGhostInstantiated(engine::SceneObject& object, const std::string& key, std::int32_t rotation);
  void ReleaseGhost();

  // Shared by the two events after which a building appears on a parcel.
  void Build(std::int32_t instanceId);
  void OnCityBuildingAdded(const CityModelEvents::OnCityBuildingAddedEvent& event) { Build(event.BuildingInstanceId); }
  void OnBuildingMovedFromInventory(const CityModelEvents::OnCityBuildingMovedFromInventoryEvent& event) {
    Build(event.BuildingInstanceId);
  }
  void OnBuildingLeveledUp(const CityModelEvents::OnCityBuildingLeveledUpEvent& event);
  void OnBuildingUpgraded(const CityModelEvents::OnCityBuildingUpgradedEvent& event);
  void OnBuildingChangedPositionRotation(const CityModelEvents::OnCityBuildingChangedPositionRotationEvent& event);
  void OnBuildingMovedToInventory(const CityModelEvents::OnCityBuildingMovedToInventoryEvent& event);
  void OnBuildingExpectedToInventory(const CityModelEvents::OnCityBuildingExpectedToInventoryEvent&);
  void OnAnimationFinished(const CityBuildingAnimations::IFinishedEvent& event);
  /// It has grown up turned as it lies.
  void OnCreateAnimationFinished(const CityBuildingAnimations::CreateAnimationFinishedEvent& event);
  void OnToStashAnimationFinished(const CityBuildingAnimations::ToStashAnimationFinishedEvent& event);

  // By instance id, with at most one object for each building. A placeholder is entered just as a
  // model is.
  std::unordered_map<std::int32_t, engine::Ref<CityBuildingBehaviour>> _cityBuildings;
  /// By building: only the model of its latest request is wanted.
  std::unordered_map<std::int32_t, engine::LatestRequest> _requests;
  // The preview being placed now; Building is null when there is none.
  Ghost _ghostCityBuilding;
  // Previews whose parcel has been settled while the model has yet to report the building. Build
  // takes the entry out.
  std::unordered_map<std::int32_t, Ghost> _keptGhosts;  ///< by parcel
  // Grows whenever a preview is destroyed or kept. A load remembers the value it started with and
  // is dropped if the two differ on arrival.
  int _ghostsCancelled = 0;

  BOOST_DESCRIBE_CLASS(BuildingsManagerBase, (),
                       (CityCameraTransform, CityBuildingPlaceholderPrefab, CityBuildingAnimationsPrefab,
                        CityParcelPrefab, BuildingsContainer),
                       (), ())
};
