/*
 * Runs the plots on which factories stand. An ordinary parcel derives its state from the player's
 * factories, the next factory to acquire and the player's level, and its click handler acts on
 * that state. An event parcel is filled when a running event lists its factory and emptied by its
 * own update after the event expires. Both share the steps that load the building, attach its
 * animation and place its marker, and these steps need FactoryData to be set first.
 */
#include "world/station/FactoryParcels.h"

#include <fmt/format.h>

#include "app/effects/MarkerManager.h"
#include "app/presentation/CityManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/factories/FactoryCommands.h"
#include "model/factories/FactoryModel.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/markers/station/FactoryHandMarker.h"
#include "ui/framework/game/markers/station/FactoryMarkerBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"
#include "utils/time/UpdateState.h"
#include "world/station/AnimatedBuildings.h"

std::string GetFactoryAssetKey(const FactoryDefinition& factory) {
  // The preloader and the parcels both take the key from here, so what is fetched ahead is what is
  // later shown.
  return "Factories/" + factory.AssetName + ".prefab";
}

void FactoryParcelBase::Clear() {
  // The marker is removed by its parent, so this also takes away the hand marker, which
  // FactoryMarker does not hold.
  Context()->MarkerManager->DestroyMarker(*MarkerParent);
  FactoryMarker = nullptr;
}

void FactoryParcelBase::OnBuildingInstantiated(engine::SceneObject& building) {
  ParcelBehaviour::OnBuildingInstantiated(building);
  // Init refreshes at once and dereferences the data, so FactoryData must still be set when the
  // building arrives.
  FactoryAnimationHandler = &building.AddComponent<AnimatedFactoryBehaviour>().Init(FactoryData);
}

void FactoryParcelBase::ShowFactory() {
  GroundTerrain->SetActive(false);
  InitBuilding(GetFactoryAssetKey(*FactoryData->Definition));
}

void FactoryParcelBase::ShowFactoryMarker() {
  // A tap on the marker goes through OnParcelClick, so it meets the same checks as a tap on the
  // parcel.
  FactoryMarker = Context()->MarkerManager->CreateMarker<FactoryMarkerBehaviour>(
      *MarkerParent, {FactoryData->Id(), engine::Bind<&ParcelBehaviour::OnParcelClick>(this)});
}

void FactoryParcelBase::OpenFactory() {
  Context()->PopupManager->Open<FactoryPopupBehaviour>()->Init(FactoryData->Id());
}

void FactoryParcelBehaviour::Init(std::int32_t factoryDefinitionId) {
  FactoryDefinitionId = factoryDefinitionId;
  ReInit();
}

void FactoryParcelBehaviour::ReInit() {
  // The old marker goes first, since the new state may need another kind or none.
  Clear();
  FactoryData = Context()->GetModel<IFactoryModel>()->GetFactoryByDefId(FactoryDefinitionId);
  FactoryDefinition = Context()->Definitions().Find<::FactoryDefinition>(FactoryDefinitionId);
  if (!FactoryData || !FactoryDefinition) return InitUnowned();

  Log::Debug(fmt::format("Init existing factory! id={}", FactoryDefinitionId));
  ParcelState = State::Occupied;
  // One that stands is not loaded again: it would turn into a construction site at each level-up.
  if (!FactoryAnimationHandler) ShowFactory();
  ShowFactoryMarker();
}

void FactoryParcelBehaviour::InitUnowned() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  const std::int32_t requiredLevel = FactoryDefinition ? FactoryDefinition->LevelRequirement : 0;
  Log::Debug(
      fmt::format("Init factory! id={}, playerLevel={}, requiredLevel={}", FactoryDefinitionId, level, requiredLevel));

  const auto next = Context()->GetModel<IFactoryModel>()->GetNextFactory();
  const bool isNext = next && next->Id == FactoryDefinitionId;
  // If the next factory needs level 12, its parcel is Locked at level 11 and Unlocked at 12.
  // Parcels of later factories stay Hidden whatever the level.
  ParcelState = !isNext ? State::Hidden : level < requiredLevel ? State::Locked : State::Unlocked;
  if (ParcelState == State::Unlocked) {
    Context()->MarkerManager->CreateMarker<FactoryHandMarker>(*MarkerParent,
                                                              {engine::Bind<&ParcelBehaviour::OnParcelClick>(this)});
  }
  MakeInstance(isNext ? "construction" : "");
  // Only the next factory's parcel gives up its plain ground for the construction site.
  GroundTerrain->SetActive(!isNext);
}

void FactoryParcelBehaviour::OnParcelClick() {
  if (Context()->CityManager->IsBuildingPanelBlocking()) return;
  switch (ParcelState) {
    case State::Occupied: return OpenFactory();
    // ParcelState is not changed here; ReInit works it out again when the manager hears that a
    // factory was acquired.
    case State::Unlocked: Context()->ProcessCommand(AcquireFactoryInput{.FactoryId = FactoryDefinitionId}); return;
    // Locked implies a definition: without one the required level is 0, which no level from 0 up
    // falls below.
    case State::Locked:
      return FloatingNotificationTextProvider::ShowText(
          LocalizationProvider::Translate("GUI078", FactoryDefinition->LevelRequirement), 2);
    case State::Hidden: return;
  }
}

void EventFactoryParcelBehaviour::Init(std::span<const std::int32_t> factoryIds, std::int32_t factoryIndex) {
  FactoryIndex = factoryIndex;
  // An index outside the list asks for factory 0; the parcel then stays empty unless a running
  // event and a factory are found for that id.
  InitFactory(IsListed(factoryIds) ? factoryIds[FactoryIndex] : 0);
  RegisterEvent<&EventFactoryParcelBehaviour::OnEventActivated>();
}

void EventFactoryParcelBehaviour::InitFactory(std::int32_t factoryId) {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByFactoryId(factoryId);
  const Shared<::FactoryData> factory = Context()->GetModel<IFactoryModel>()->GetFactory(factoryId);
  // The parcel is touched only after all three checks, so a failed attempt leaves what it shows in
  // place.
  if (!event || !event->Availability().IsRunning(Context()->ServerTime()) || !factory) return;
  Clear();
  // _eventData and FactoryData are set and cleared together; the expiry check relies on this, as
  // Update tests only FactoryData.
  _eventData = event;
  FactoryData = factory;
  ShowFactory();
  ShowFactoryMarker();
}

void EventFactoryParcelBehaviour::Update() {
  if (FactoryData && UpdateState::LowPriorityPrimeUpdate()) CheckFactoryDestroy();
}

void EventFactoryParcelBehaviour::OnParcelClick() {
  if (FactoryData && !Context()->CityManager->IsBuildingPanelBlocking()) OpenFactory();
}

void EventFactoryParcelBehaviour::CheckFactoryDestroy() {
  // The last moment still counts: with ExpiresAt at 1000 the factory stands at 1000 and goes at
  // the first check after it.
  if (Context()->ServerTime() <= _eventData->SessionData->ExpiresAt) return;
  // With FactoryData null, Update stops checking and clicks are ignored, until a later activation
  // fills the parcel again.
  FactoryData = nullptr;
  _eventData = nullptr;
  GroundTerrain->SetActive(true);
  ReleaseExistingBuilding();
  Clear();
}

void EventFactoryParcelBehaviour::OnEventActivated(const EventEvents::OnEventActivatedEvent& event) {
  const Shared<EventData> activated = Context()->GetModel<IEventsModel>()->Get(event.EventId);
  if (!activated) return;
  const std::vector<std::int32_t>& factoryIds = activated->Definition->ContentFactoryIds();
  // An event that does not list this parcel's index leaves it as it is.
  if (IsListed(factoryIds)) InitFactory(factoryIds[FactoryIndex]);
}
