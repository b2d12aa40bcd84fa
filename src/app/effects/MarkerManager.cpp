/*
 * Passes requests for markers on to the registered behaviour. Creating, destroying and showing
 * first check that there is one and otherwise do nothing, so creation then yields an empty
 * reference. Both ways to create a marker go through Create.
 */
#include "app/effects/MarkerManager.h"

#include "ui/framework/animation/Fader.h"
#include "ui/framework/game/markers/MarkerManagerBehaviour.h"

void MarkerManager::RegisterBehaviour(MarkerManagerBehaviour& behaviour) { ActiveBehaviour = &behaviour; }

engine::Ref<MarkerBehaviour> MarkerManager::CreateMarker(engine::Transform& forTransform, const std::string& path) {
  return CreateMarker<MarkerBehaviour>(forTransform, {path});
}

// The template hands over its type test as a plain function pointer, so this body can stay out of
// the header. The caller casts the result, which gives null for a marker of another kind.
MarkerBehaviour* MarkerManager::Create(engine::Transform& forTransform, const MarkerArgs& args,
                                       bool (*isOfKind)(const MarkerBehaviour*), const std::type_info& kind) {
  return Exists() ? &ActiveBehaviour->CreateMarker(forTransform, args, isOfKind, kind) : nullptr;
}

void MarkerManager::DestroyMarker(const engine::Transform& forTransform) {
  if (Exists()) ActiveBehaviour->DestroyMarker(forTransform);
}

bool MarkerManager::IsActive() const { return Fader::IsShown(ActiveBehaviour->Object()); }

void MarkerManager::SetActive(bool value) {
  if (Exists()) Fader::SetShown(ActiveBehaviour->Object(), value);
}
