/*
 * Keeps one ground in use and swaps it as events come and go. Init puts up the usual or the city
 * ground and then looks for an event, whose ground is loaded with a callback; OnStationInitiated
 * swaps it in, and CheckReturn brings the other back after the expiry. _event is the event held,
 * while _showsEvent tells whether its ground has really taken the place.
 */
#include "world/station/StationGeometrySwitcher.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityLoopModel.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/time/UpdateState.h"

engine::Ref<StationGraphicsBehaviour> StationGeometrySwitcher::Init(
    engine::Delegate<StationGraphicsBehaviour&> onChanged) {
  // Stored first, since InitDefaultGeometry calls it at once.
  _onChanged = std::move(onChanged);
  InitDefaultGeometry();
  InitEventGeometry();
  RegisterEvent<&StationGeometrySwitcher::OnEventActivated>();
  return StationGraphics;
}

void StationGeometrySwitcher::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) CheckReturn();
}

Shared<EventData> StationGeometrySwitcher::FindStationEvent() {
  const DateTime now = Context()->ServerTime();
  const EventList events = Context()->GetModel<IEventsModel>()->FindEvents([now](const EventData& event) {
    return !event.Definition->PlayerStation.empty() && event.Availability().IsValid(now);
  });
  return events.empty() ? nullptr : events.front();
}

void StationGeometrySwitcher::InitDefaultGeometry() {
  const bool isCityLoop = Context()->GetModel<ICityLoopModel>()->IsActive();
  // A ground that is already there stays, unless the city loop is active: then it gives way to the
  // city's.
  if (!StationGraphics || isCityLoop) {
    if (StationGraphics) StationGraphics->Object().Destroy();
    const auto geometry = engine::Engine::Get().GetResources().Load<StationGraphicsBehaviour>(
        isCityLoop ? CityLoopStationPath : DefaultStationPath);
    StationGraphics = &GameObjectUtils::InstantiatePrefab(*GeometryContainer, geometry);
  }
  _onChanged(*StationGraphics);
}

void StationGeometrySwitcher::InitEventGeometry() {
  // One event is held at a time; another that is activated meanwhile changes nothing.
  if (_event) return;
  _event = FindStationEvent();
  if (!_event) return;
  Context()->AssetManager->InstantiateAddressableAsset(
      std::string(GlobalConstants::StationAssetFolder) + _event->Definition->PlayerStation + ".prefab",
      &GeometryContainer->Object(),
      engine::Delegate<engine::SceneObject&>([this, event = _event](engine::SceneObject& geometry) {
        OnStationInitiated(event, geometry);
      }).OwnedBy(this));
  ScheduleOnce<&StationGeometrySwitcher::CheckReturn>(_event->Availability().ExpiresAt);
}

void StationGeometrySwitcher::OnStationInitiated(const Shared<EventData>& event, engine::SceneObject& geometry) {
  const auto graphics = geometry.GetComponent<StationGraphicsBehaviour>();
  if (!graphics) Log::Error("The event's station " + geometry.Name + " has no StationGraphicsBehaviour");
  CheckReturn();  // the event may have ended during the download
  // If CheckReturn has cleared _event, or another event is held by now, the late instance is
  // released and the current ground stays.
  if (!graphics || event != _event) return Context()->AssetManager->ReleaseAddressableInstance(&geometry);

  Context()->CityManager->CloseBuildingPanel();
  Context()->SharedMaterialManager->RecoverGlobalMaterials(geometry);
  StationGraphics->Object().Destroy();
  StationGraphics = graphics;
  _showsEvent = true;
  _onChanged(*StationGraphics);
}

void StationGeometrySwitcher::CheckReturn() {
  if (!_event || Context()->ServerTime() <= _event->SessionData->ExpiresAt) return;
  _event = nullptr;
  // While the event's ground was still loading, or had failed, the other ground was never
  // destroyed, so there is nothing to bring back.
  if (!std::exchange(_showsEvent, false)) return;
  Context()->CityManager->CloseBuildingPanel();
  // StationGraphics has to be empty before InitDefaultGeometry, which would otherwise keep the
  // event's ground or destroy it. The old instance is released last, after the callback has handed
  // out its replacement.
  engine::SceneObject& eventGeometry = std::exchange(StationGraphics, nullptr)->Object();
  InitDefaultGeometry();
  Context()->AssetManager->ReleaseAddressableInstance(&eventGeometry);
}
