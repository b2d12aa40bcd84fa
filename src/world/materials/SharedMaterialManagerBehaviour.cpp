#include "world/materials/SharedMaterialManagerBehaviour.h"

#include <fmt/format.h>

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenManager.h"
#include "framework/logging/Log.h"
#include "world/city/IBuildingsManager.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/painter/CollectionExtensions.h"

using engine::Ref;

namespace {
constexpr std::string_view SaturationProperty = "_Saturation";
}

void SharedMaterialManagerBehaviour::Start() { Context()->SharedMaterialManager->RegisterBehaviour(this); }

void SharedMaterialManagerBehaviour::HighlightLocation(std::int32_t locationId, bool isHighlighted) {
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  if (const auto location = map->GetLocationByLocationIdInActiveRegion(locationId)) {
    HighlightHierarchy(&location->GetLocationHighlight(), isHighlighted);
  } else {
    Log::Error(fmt::format("Location {} is not in active region {}", locationId, map->ActiveRegionId()));
  }
}

void SharedMaterialManagerBehaviour::HighlightCityBuilding(std::int32_t buildingId, bool isHighlighted) {
  if (const auto building = Context()->CityManager->BuildingsManagerBehaviour->GetCityBuildingTransform(buildingId)) {
    HighlightHierarchy(building.get(), isHighlighted);
  } else {
    Log::Error(fmt::format("Building {} is not on player station", buildingId));
  }
}

void SharedMaterialManagerBehaviour::HighlightHierarchy(const engine::Transform* hierarchy, bool isHighlighted) {
  if (!hierarchy) return Log::Error("HighlightHierarchy function has been called with NULL object as argument.");
  const auto renderers = hierarchy->Object().GetComponentsInChildren<engine::Renderer>();
  if (renderers.empty()) return;
  for (const Ref<engine::Renderer>& renderer : renderers) SetHighlighted(renderer, isHighlighted);
  SetCachedSaturation(isHighlighted ? Saturation::Desaturated : Saturation::Saturated);
}

void SharedMaterialManagerBehaviour::SetHighlighted(const Ref<engine::Renderer>& renderer, bool isHighlighted) {
  const Ref<engine::Material> material = renderer->SharedMaterial();
  const auto known = std::ranges::find(_originalMaterialsToRenderers, renderer, &Highlight::Renderer);
  if (!material || isHighlighted == (known != _originalMaterialsToRenderers.end())) return;
  if (isHighlighted) {
    std::unique_ptr<engine::Material> copy = material->Copy();
    if (copy->HasProperty(SaturationProperty)) copy->SetFloat(SaturationProperty, 1);
    renderer->SetSharedMaterial(copy.get());
    _originalMaterialsToRenderers.push_back({renderer, material, std::move(copy)});
  } else {
    // One that is not global would stay grey once it is forgotten here.
    SetMaterialSaturation({known->Original}, Saturation::Saturated);
    renderer->SetSharedMaterial(known->Original);
    _originalMaterialsToRenderers.erase(known);
  }
}

bool SharedMaterialManagerBehaviour::IsHighlighted(const engine::Transform& hierarchy) const {
  return std::ranges::any_of(hierarchy.Object().GetComponentsInChildren<engine::Renderer>(), [&](const auto& renderer) {
    return std::ranges::count(_originalMaterialsToRenderers, renderer, &Highlight::Renderer) > 0;
  });
}

void SharedMaterialManagerBehaviour::ClearHighlights() {
  SetCachedSaturation(Saturation::Saturated);
  for (const Highlight& highlight : _originalMaterialsToRenderers) {
    if (highlight.Renderer) highlight.Renderer->SetSharedMaterial(highlight.Original);
  }
  _originalMaterialsToRenderers.clear();
}

void SharedMaterialManagerBehaviour::SetGlobalSaturation(Saturation value) {
  Materials materials = GlobalMaterials;
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  if (const Ref<engine::Transform> station = map->GetTransformOfStationBuildingInActiveRegion()) {
    for (const auto& renderer : station->Object().GetComponentsInChildren<engine::Renderer>()) {
      materials.push_back(renderer->SharedMaterial());
    }
  }
  SetMaterialSaturation(materials, value);
}

void SharedMaterialManagerBehaviour::SetCachedSaturation(Saturation value) {
  Materials materials = GlobalMaterials;
  for (const Highlight& highlight : _originalMaterialsToRenderers) Tarlen::AddIfUnique(materials, highlight.Original);
  SetMaterialSaturation(materials, value);
}

void SharedMaterialManagerBehaviour::SetMaterialSaturation(const Materials& materials, Saturation value) {
  for (const Ref<engine::Material>& material : materials) {
    if (!material || !material->HasProperty(SaturationProperty)) continue;
    std::optional<float>& stored = _storedSaturation.Find(*material);
    if (const float current = material->GetFloat(SaturationProperty); current > 0) stored = current;
    material->SetFloat(SaturationProperty, value == Saturation::Saturated ? stored.value_or(1) : 0);
  }
}

Ref<engine::Material> SharedMaterialManagerBehaviour::FindGlobalMaterial(const std::string& materialName) const {
  const auto found =
      std::ranges::find_if(GlobalMaterials, [&](const auto& item) { return item->Name == materialName; });
  return found == GlobalMaterials.end() ? nullptr : *found;
}

const ISharedMaterials::TreeMeshes& SharedMaterialManagerBehaviour::GetTreeMeshDictionary() {
  if (_treeMeshDictionary.empty()) {
    for (const Ref<engine::Mesh>& mesh : TreeMeshes) _treeMeshDictionary.try_emplace(mesh->Name, mesh);
  }
  return _treeMeshDictionary;
}
