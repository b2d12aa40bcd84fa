/*
 * Makes a location or building stand out by fading shared materials to grey while its renderers
 * wear coloured copies. Highlight requests sort renderers between a highlighted and a leaving list
 * and set saturation targets, and Update moves the materials towards them. Once no fade is left,
 * the leaving renderers get their original materials back.
 */
#include "world/materials/SharedMaterialManagerBehaviour.h"

#include <fmt/format.h>

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenManager.h"
#include "engine/frame/Time.h"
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

void SharedMaterialManagerBehaviour::Update() {
  constexpr float Seconds = 0.25f;
  // A full change from 0 to 1 takes a quarter of a second: a frame of 0.05 seconds moves 0.2.
  // Unscaled time keeps the fades independent of the game's speed.
  if (!_fades.empty()) MoveFades(engine::Time::UnscaledFrameTime() / Seconds);
}

void SharedMaterialManagerBehaviour::OnDestroy() {
  ClearHighlights();
  // A step of 1 completes any fade between 0 and 1 at once, since no further update will come, and
  // so lets the originals go back to their renderers.
  MoveFades(1);
}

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
  // With nothing to stand out, the world keeps its colours.
  if (renderers.empty()) return;
  // The renderers go first: the copies must be on them, and their originals in the list, before
  // SetCachedSaturation fades those originals.
  for (const Ref<engine::Renderer>& renderer : renderers) SetHighlighted(renderer, isHighlighted);
  SetCachedSaturation(isHighlighted ? Saturation::Desaturated : Saturation::Saturated);
}

// Moves a renderer between the two lists, and does nothing when it is already in the one it should
// go to. Only a first highlight makes a copy.
void SharedMaterialManagerBehaviour::SetHighlighted(const Ref<engine::Renderer>& renderer, bool isHighlighted) {
  const Ref<engine::Material> material = renderer->SharedMaterial();
  std::vector<Highlight>& from = isHighlighted ? _leaving : _originalMaterialsToRenderers;
  std::vector<Highlight>& to = isHighlighted ? _originalMaterialsToRenderers : _leaving;
  if (!material || std::ranges::count(to, renderer, &Highlight::Renderer) > 0) return;
  const auto known = std::ranges::find(from, renderer, &Highlight::Renderer);
  // The renderer still wears its copy here, so the entry is reused; a new one would record that
  // copy as the original.
  if (known != from.end()) {
    to.push_back(std::move(*known));
    from.erase(known);
  } else if (isHighlighted) {
    to.push_back({renderer, material, material->Copy()});
    renderer->SetSharedMaterial(to.back().Copy.get());
  } else {
    return;
  }
  if (isHighlighted) {
    // The copy may have been taken from a material that is already grey, so it has to fade up.
    FadeTo(*to.back().Copy, 1);
  } else {
    // One that is not global would stay grey once it is forgotten here.
    SetMaterialSaturation({to.back().Original}, Saturation::Saturated);
  }
}

// Gives the renderers of next the same standing as those of last, for when one takes the other's
// place. If last is on its way out, next joins the leaving list and gets its originals back along
// with it.
void SharedMaterialManagerBehaviour::HandHighlightOn(const engine::Transform& last, const engine::Transform& next) {
  const auto isLast = [&](const Highlight& highlight) {
    return highlight.Renderer && highlight.Renderer->Object().IsChildOf(last.Object());
  };
  for (std::vector<Highlight>* highlights : {&_originalMaterialsToRenderers, &_leaving}) {
    if (std::ranges::none_of(*highlights, isLast)) continue;
    for (const auto& renderer : next.Object().GetComponentsInChildren<engine::Renderer>()) {
      const Ref<engine::Material> material = renderer->SharedMaterial();
      if (!material || !material->HasProperty(SaturationProperty)) continue;
      highlights->push_back({renderer, material, material->Copy()});
      // Set at once rather than faded, so that the new object does not appear grey first.
      highlights->back().Copy->SetFloat(SaturationProperty, 1);
      renderer->SetSharedMaterial(highlights->back().Copy.get());
    }
    return;
  }
}

void SharedMaterialManagerBehaviour::ClearHighlights() {
  Materials materials = GlobalMaterials;
  for (Highlight& highlight : std::exchange(_originalMaterialsToRenderers, {})) {
    // Noted before the entry is moved away, because originals need not be among the global
    // materials.
    Tarlen::AddIfUnique(materials, highlight.Original);
    _leaving.push_back(std::move(highlight));
  }
  // Runs after the move, so that the copies now in the leaving list fade along with their
  // originals.
  SetMaterialSaturation(materials, Saturation::Saturated);
}

void SharedMaterialManagerBehaviour::SetGlobalSaturation(Saturation value) {
  Materials materials = GlobalMaterials;
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  if (const Ref<engine::Transform> station = map->GetTransformOfStationBuildingInActiveRegion()) {
    // The station's materials need not be global, so they are added. One met twice does no harm:
    // the second pass finds the fade running and sets the same target.
    for (const auto& renderer : station->Object().GetComponentsInChildren<engine::Renderer>()) {
      materials.push_back(renderer->SharedMaterial());
    }
  }
  SetMaterialSaturation(materials, value);
}

void SharedMaterialManagerBehaviour::SetCachedSaturation(Saturation value) {
  Materials materials = GlobalMaterials;
  // Highlighted originals are included because other renderers may share them and should change
  // with the world.
  for (const Highlight& highlight : _originalMaterialsToRenderers) Tarlen::AddIfUnique(materials, highlight.Original);
  SetMaterialSaturation(materials, value);
}

// Turns a wish for grey or colour into a target for each material, remembering the saturation that
// it had at rest. Empty entries and materials without the property are passed over.
void SharedMaterialManagerBehaviour::SetMaterialSaturation(const Materials& materials, Saturation value) {
  for (const Ref<engine::Material>& material : materials) {
    if (!material || !material->HasProperty(SaturationProperty)) continue;
    std::optional<float>& stored = _storedSaturation.Find(*material);
    const bool isFading = std::ranges::count(_fades, material, &Fade::Material) > 0;
    // A value in mid-fade is not the material's own. One resting at 0.8 stores 0.8 and goes to 0;
    // called back at 0.3, it still returns to 0.8. One never seen above 0 returns to 1.
    if (const float current = material->GetFloat(SaturationProperty); current > 0 && !isFading) stored = current;
    const float target = value == Saturation::Saturated ? stored.value_or(1) : 0;
    FadeTo(*material, target);
    // Copies on their way out aim for the same value as their original, so that the later exchange
    // does not show.
    for (const Highlight& highlight : _leaving) {
      if (highlight.Original == material) FadeTo(*highlight.Copy, target);
    }
  }
}

// Keeps one fade for each material: a new target replaces the old one, and the change goes on from
// the present value.
void SharedMaterialManagerBehaviour::FadeTo(engine::Material& material, float saturation) {
  if (!material.HasProperty(SaturationProperty)) return;
  const auto known = std::ranges::find(_fades, engine::Ref(&material), &Fade::Material);
  if (known == _fades.end()) {
    _fades.push_back({&material, saturation});
  } else {
    known->Saturation = saturation;
  }
}

// Moves each fade by at most the given step, and hands the originals back when none is left.
void SharedMaterialManagerBehaviour::MoveFades(float most) {
  std::erase_if(_fades, [most](const Fade& fade) {
    // The material is gone, so its fade must not hold up the others.
    if (!fade.Material) return true;
    const float current = fade.Material->GetFloat(SaturationProperty);
    // The clamp lands exactly on a target within reach, which makes the equality below a sound
    // end: from 0.9 towards 1 with a step of 0.2 gives 1, not 1.1.
    const float next = std::clamp(fade.Saturation, current - most, current + most);
    fade.Material->SetFloat(SaturationProperty, next);
    return next == fade.Saturation;
  });
  // Leaving renderers wait for every fade, including those of other materials.
  if (!_fades.empty()) return;
  for (const Highlight& highlight : std::exchange(_leaving, {})) {
    // It may have got another look meanwhile.
    const bool isKept = highlight.Renderer && highlight.Renderer->SharedMaterial().get() == highlight.Copy.get();
    if (isKept) highlight.Renderer->SetSharedMaterial(highlight.Original);
  }
}

// The first match wins. Null tells the caller that there is none, and MultiMaterialConfig then
// keeps its own material.
Ref<engine::Material> SharedMaterialManagerBehaviour::FindGlobalMaterial(const std::string& materialName) const {
  const auto found =
      std::ranges::find_if(GlobalMaterials, [&](const auto& item) { return item->Name == materialName; });
  return found == GlobalMaterials.end() ? nullptr : *found;
}

const ISharedMaterials::TreeMeshes& SharedMaterialManagerBehaviour::GetTreeMeshDictionary() {
  // Filled on the first call and kept, so later changes to TreeMeshes do not reach a filled
  // dictionary. Of two meshes with the same name the first stays.
  if (_treeMeshDictionary.empty()) {
    for (const Ref<engine::Mesh>& mesh : TreeMeshes) _treeMeshDictionary.try_emplace(mesh->Name, mesh);
  }
  return _treeMeshDictionary;
}
