#include "ui/framework/game/markers/MarkerManagerBehaviour.h"

#include <algorithm>
#include <array>

#include "app/effects/MarkerManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "utils/scene/GameObjectUtils.h"
#include "world/camera/CameraBehaviour.h"

using namespace GameSettingConst;

namespace {

/// Whether a pointer there would touch it.
bool IsAt(const MarkerBehaviour& marker, engine::Vector2 screen) {
  const engine::Camera* camera = engine::PointerCameraOf(marker);
  return std::ranges::any_of(marker.Object().GetComponentsInChildren<engine::Graphic>(), [&](const auto& graphic) {
    return graphic->TakesTouches && engine::Contains(graphic->GetRect(), screen, camera);
  });
}

bool IsWaiting(const MarkerBehaviour& marker) { return marker.KeepOnScreen() && !marker.IsTargetVisibleOnScreen; }

/// Room for a sign with its arrow.
constexpr float WaitingDistance = 120;
/// The way of an anchor over which its sign makes room: shorter, and the sign would leap; longer, and it would hide
/// others.
constexpr float WayToMakeRoom = 60;

/// The edge of an area, from the middle of its top on, clockwise. It rounds the card of the fleet in the last corner.
std::array<engine::Vector2, 7> EdgeOf(const engine::Area& area) {
  const auto& [min, max] = area;
  const engine::Vector2 top{(min.x + max.x) / 2, max.y};
  return {top, max, {max.x, min.y}, min, {min.x, max.y - 40}, {min.x + 58, max.y}, top};
}

float LengthOfEdge(const engine::Area& area) {
  const auto edge = EdgeOf(area);
  float length = 0;
  for (std::size_t i = 1; i < edge.size(); ++i) length += glm::distance(edge[i - 1], edge[i]);
  return length;
}

/// To the point of the edge that is nearest.
float AlongEdge(const engine::Area& area, engine::Vector2 place) {
  const auto edge = EdgeOf(area);
  float nearest = engine::Area::Far, found = 0, along = 0;
  for (std::size_t i = 1; i < edge.size(); ++i) {
    const engine::Vector2 side = edge[i] - edge[i - 1];
    const float length = glm::length(side);
    const float way = std::clamp(glm::dot(place - edge[i - 1], side) / length, 0.0f, length);
    const float distance = glm::distance(place, edge[i - 1] + side * (way / length));
    if (distance < nearest) nearest = distance, found = along + way;
    along += length;
  }
  return found;
}

engine::Vector2 PlaceOnEdge(const engine::Area& area, float along) {
  const auto edge = EdgeOf(area);
  for (std::size_t i = 1; i < edge.size(); ++i) {
    const float length = glm::distance(edge[i - 1], edge[i]);
    if (along < length) return glm::mix(edge[i - 1], edge[i], along / length);
    along -= length;
  }
  return edge.back();
}

}  // namespace

void MarkerManagerBehaviour::Awake() {
  Context()->MarkerManager->RegisterBehaviour(*this);
  LoadMarkerPrefabs();
  GetScaleGameSetting();
  engine::EventSystem::AddRaycaster(this);
  // Behind every LateUpdate: by then the cameras have moved.
  engine::Engine::Get().OnStage(engine::FrameStage::LateUpdate,
                                engine::Bind<&MarkerManagerBehaviour::PlaceMarkers>(this));
}

void MarkerManagerBehaviour::Raycast(engine::Vector2 screen, std::vector<engine::RaycastResult>& hits) {
  if (!IsActiveAndEnabled() || !Fader::IsShown(Object()) || MainGraphicRaycaster->IsEnabled()) return;
  const GameStandaloneInputModule& input = Context()->InputManager->ActiveBehaviour->InputModule();
  for (const Entry& entry : _mapMarkerInstances) {
    if (!entry.Anchor || !entry.Marker || !IsAt(*entry.Marker, screen)) continue;
    engine::SceneObject& marked = entry.Anchor->Object();
    if (input.IsObjectInteractable(&marked)) hits.push_back({.Object = &marked});
  }
}

void MarkerManagerBehaviour::LoadMarkerPrefabs() {
  _markerPrefabs = AssetManager::LoadPrefabGroup<MarkerBehaviour>("UI/Markers");
  // Every marker is a MarkerBehaviour: who asks for just that means the plain one.
  std::stable_partition(_markerPrefabs.begin(), _markerPrefabs.end(), [](const engine::Ref<MarkerBehaviour>& prefab) {
    return prefab->Class().Id == typeid(MarkerBehaviour);
  });
}

void MarkerManagerBehaviour::GetScaleGameSetting() {
  const float scale = Context()->Definitions().GetGameSettingFloatOrDefault(MODULE_UI, MARKER_SCALE, NAN);
  if (std::isnan(scale)) return Log::Error("marker_scale is missing from game_settings definitions");
  _markerScaleGlobal = scale;
}

MarkerBehaviour& MarkerManagerBehaviour::CreateMarker(engine::Transform& forTransform, const MarkerArgs& args,
                                                      KindTest isOfKind, const std::type_info& kind) {
  for (const Entry& entry : _mapMarkerInstances) {
    if (entry.Anchor != &forTransform || !entry.Marker) continue;
    MarkerBehaviour& existing = *entry.Marker;
    existing.Init(args);
    return existing;
  }
  const auto prefab = std::ranges::find_if(_markerPrefabs, [&](const auto& each) { return isOfKind(each.get()); });
  if (prefab == _markerPrefabs.end()) throw std::runtime_error("No marker template of " + reflect::NameOf(kind));

  MarkerBehaviour& marker = GameObjectUtils::InstantiatePrefab(GetTransform(), *prefab);
  _mapMarkerInstances.push_back({&forTransform, &marker});
  _shouldSortMarkers = true;
  marker.Init(args);
  return marker;
}

void MarkerManagerBehaviour::DestroyMarker(const engine::Transform& forTransform) {
  std::erase_if(_mapMarkerInstances, [&](const Entry& entry) {
    if (entry.Anchor != &forTransform) return false;
    if (entry.Marker) entry.Marker->Object().Destroy();
    return true;
  });
}

void MarkerManagerBehaviour::HandleAlpha(engine::SceneObject& marker, float alphaValue) {
  engine::Ref<engine::CanvasGroup> group = marker.GetComponent<engine::CanvasGroup>();
  if (!group) {
    group = &marker.AddComponent<engine::CanvasGroup>();
    group->BlocksTouches = false;
    group->Interactable = false;
  }
  group->Alpha = alphaValue;
}

void MarkerManagerBehaviour::PlaceMarkers() {
  if (!IsActiveAndEnabled()) return;
  UpdateRaycasterToInteractionFilter();
  UpdateCamera();
  std::erase_if(_mapMarkerInstances, [](const Entry& entry) {
    if (!entry.Anchor && entry.Marker) entry.Marker->Object().Destroy();
    return !entry.Anchor || !entry.Marker;
  });
  _isRiding = Context()->PopupManager->IsVisible<TrainRidePopupBehaviour>();
  // By index: a marker that is switched on or off may make or end others.
  for (std::size_t i = 0; i < _mapMarkerInstances.size(); ++i) {
    const Entry& entry = _mapMarkerInstances[i];
    UpdateMarker(*entry.Anchor, *entry.Marker);
  }
  PlaceWaiting();
  if (std::exchange(_shouldSortMarkers, false)) SortMarkers();
}

void MarkerManagerBehaviour::UpdateRaycasterToInteractionFilter() {
  MainGraphicRaycaster->SetEnabled(!Context()->InputManager->IsInteractionFilterActive());
}

void MarkerManagerBehaviour::UpdateCamera() {
  if (const engine::Ref<engine::Camera> main = engine::Camera::Main()) _activeCamera = main;
  // A camera that was there and is off has been put aside by a popup that covers the world.
  if (_activeCamera || _mapMarkerInstances.empty() || std::exchange(_errorPropagated, true)) return;
  Log::Error("There should be at least one Camera with the 'MainCamera' for Markers to work properly",
             "MarkerManagerBehaviour");
}

void MarkerManagerBehaviour::UpdateMarker(const engine::Transform& anchor, MarkerBehaviour& marker) {
  const auto show = [&marker](bool isShown) {
    if (marker.Object().IsActiveSelf() != isShown) marker.Object().SetActive(isShown);
  };
  if (!anchor.Object().IsActive()) return show(false);
  if (!HasCamera()) return show(true);

  const engine::Vector3 projected = GetMarkerScreenPos(anchor);
  const engine::Vector2 target(projected);
  const engine::Area area = MarkerConstraint->LocalRect();
  const bool wasWaiting = IsWaiting(marker);
  marker.IsTargetVisibleOnScreen = area.Contains(target);
  if (IsWaiting(marker) != wasWaiting) _shouldSortMarkers = true;
  // None floats before the train that the player rides with.
  if (_isRiding && IsWaiting(marker)) return show(false);
  show(true);

  const engine::Vector2 place = marker.KeepOnScreen() ? glm::max(area.Min, glm::min(target, area.Max)) : target;
  const engine::Vector2 offset = place - target;

  marker.UpdateScreenDirectionImage(-glm::degrees(std::atan2(offset.x, offset.y)));
  marker.ToggleFloatingState(!marker.IsTargetVisibleOnScreen);
  const float distance = projected.z + 0.001f * glm::dot(offset, offset);
  const engine::Vector3 scale(MarkerScaleCurve.Evaluate(ScaleValue(distance)) * _markerScaleGlobal);

  // While the camera rests, so does the layer's canvas.
  if (marker.GetTransform().LocalScale() != scale) marker.GetTransform().SetLocalScale(scale);
  if (place == target) return Place(marker, place);
  _waiting.push_back({&marker, place, -offset, AlongEdge(area, place)});
}

void MarkerManagerBehaviour::PlaceWaiting() {
  const engine::Area area = MarkerConstraint->LocalRect();
  const float length = LengthOfEdge(area);
  // Little while its anchor is hardly out of view: so nobody leaps when one begins to wait.
  const auto weight = [](const Waiting& sign) { return std::min(glm::length(sign.Way) / WayToMakeRoom, 1.0f); };
  for (const Waiting& sign : _waiting) {
    float along = sign.AlongEdge;
    for (const Waiting& other : _waiting) {
      const float gap = std::abs(std::remainder(sign.AlongEdge - other.AlongEdge, length));
      if (gap >= WaitingDistance) continue;
      // They make way for each other in the order of their anchors, clockwise.
      const engine::Vector2 out = glm::normalize(sign.Way + other.Way);
      const float ahead = glm::dot(sign.Place + sign.Way - other.Place - other.Way, {out.y, -out.x});
      along += (WaitingDistance - gap) / 2 * std::clamp(ahead / WayToMakeRoom, -1.0f, 1.0f) * weight(other);
    }
    const engine::Vector2 place = PlaceOnEdge(area, std::fmod(along + length, length));
    Place(*sign.Marker, glm::mix(sign.Place, place, weight(sign)));
  }
  _waiting.clear();
}

void MarkerManagerBehaviour::Place(MarkerBehaviour& marker, engine::Vector2 place) {
  engine::Transform& transform = marker.GetTransform();
  if (glm::distance(engine::Vector2(transform.LocalPosition()), place) > 0.01f) transform.SetLocalPosition({place, 0});
}

engine::Vector3 MarkerManagerBehaviour::GetMarkerScreenPos(const engine::Transform& anchor) const {
  // What lies behind the camera would come out on the opposite side, so it is moved to just before the lens.
  constexpr float NearestDepth = 1;
  const engine::Transform& eye = _activeCamera->GetTransform();
  const float depth = glm::dot(anchor.Position() - eye.Position(), eye.Forward());
  const engine::Vector3 seen = anchor.Position() + eye.Forward() * std::max(NearestDepth - depth, 0.0f);
  const engine::Vector2 pixel(_activeCamera->WorldToScreen(seen));
  return {engine::Vector2(GetTransform().PointToLocal({pixel, 0})), depth};
}

float MarkerManagerBehaviour::ScaleValue(float value) const {
  const engine::Ref<CameraBehaviour> rig = _activeCamera->Object().GetComponentInParent<CameraBehaviour>();
  if (!rig) return 0;
  const float nearest = rig->ZoomParameters.MinHardCameraY;
  const float range = rig->ZoomParameters.MaxHardCameraYAspectMatched() - nearest;
  return range > 0 ? engine::Clamp01((value - nearest) / range) : 0;
}

void MarkerManagerBehaviour::SortMarkers() {
  std::vector<Entry> lowestFirst = _mapMarkerInstances;
  // Those that wait lie below: they hide no sign of a place that can be seen.
  std::ranges::stable_sort(lowestFirst, {}, [](const Entry& entry) {
    return std::pair(IsWaiting(*entry.Marker), entry.Marker->GetTransform().Position().y);
  });
  for (const Entry& entry : lowestFirst) entry.Marker->Object().SetAsFirstSibling();
}
