/*
 * Hands out one instance for each popup class. A request looks among the existing instances, then
 * among the listed prefabs, then loads a file named after the class; a new instance joins the
 * list, so the next request gets the same one. The provider remembers the latest manager and the
 * latest layer, and links them as soon as both are there.
 */
#include "ui/framework/popups/PopupParentBehaviour.h"

#include <boost/core/demangle.hpp>

#include "app/screens/PopupManager.h"
#include "reflect/Catalogue.h"

namespace {

engine::Ref<PopupBehaviour> FirstOfClass(const std::vector<engine::Ref<PopupBehaviour>>& popups, std::type_index type) {
  for (const engine::Ref<PopupBehaviour>& popup : popups) {
    // A derived popup does not answer for its base class; empty entries are passed over.
    if (popup && popup->Class().Id == type) return popup;
  }
  return {};
}

std::string ClassName(std::type_index type) {
  return std::string(reflect::ShortNameOf(boost::core::demangle(type.name())));
}

}  // namespace

void PopupParentBehaviour::Awake() {
  // Filled before the registration, so that a manager asking for a popup right away finds those of
  // the scene.
  PopupControllers = Object().GetComponentsInChildren<PopupBehaviour>(true);
  PopupManagerProvider::RegisterBehaviour(*this);
}

engine::Ref<PopupBehaviour> PopupParentBehaviour::FindInstance(std::type_index type) const {
  return FirstOfClass(PopupControllers, type);
}

engine::Ref<PopupBehaviour> PopupParentBehaviour::GetPopupOfType(std::type_index type) {
  if (const engine::Ref<PopupBehaviour> instance = FindInstance(type)) return instance;
  if (const engine::Ref<PopupBehaviour> prefab = FindPrefab(type)) return InstantiateFromPrefab(prefab);
  throw std::runtime_error("No popup " + ClassName(type) + " was ever added to the scene or to " + _resourcesPath);
}

engine::Ref<PopupBehaviour> PopupParentBehaviour::FindPrefab(std::type_index type) const {
  if (const engine::Ref<PopupBehaviour> listed = FirstOfClass(_popupPrefabs, type)) return listed;
  const std::string path = _resourcesPath + "/" + ClassName(type);
  // The loaded popup passes the same class test: an empty result or a popup of another class
  // counts as none, and GetPopupOfType then throws.
  return FirstOfClass({engine::Engine::Get().GetResources().Load<PopupBehaviour>(path)}, type);
}

engine::Ref<PopupBehaviour> PopupParentBehaviour::InstantiateFromPrefab(const engine::Ref<PopupBehaviour>& prefab) {
  PopupBehaviour& instance = engine::Instantiate(prefab, &Object());
  PopupControllers.push_back(&instance);
  if (prefab->GetTransform().AsRect() == nullptr) Log::Error("Popup " + prefab->Object().Name + " has no rectangle");
  // Must be off before its first opening: OnOpenPopup takes an active popup for an open one and
  // would skip the animation.
  instance.Object().SetActive(false);
  return &instance;
}

void PopupManagerProvider::RegisterPopupManager(PopupManager& manager) {
  ActiveManager = &manager;
  if (ActiveBehaviour) manager.RegisterBehaviour(*ActiveBehaviour);
}

void PopupManagerProvider::RegisterBehaviour(PopupParentBehaviour& behaviour) {
  ActiveBehaviour = &behaviour;
  if (ActiveManager) ActiveManager->RegisterBehaviour(behaviour);
}
