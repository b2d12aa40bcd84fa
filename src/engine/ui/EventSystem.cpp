/*
 * Keeps the event systems that are switched on, runs the latest in the Input stage, and finds what
 * lies under a screen point. When a system disconnects, the one switched on before it takes over.
 * In Process a system updates its enabled modules, picks one and lets only that one handle the
 * input. Raycasters are shared by all systems.
 */
#include "engine/ui/EventSystem.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerInputModule.h"

namespace engine {
namespace {

struct EventSystems {
  EventSystems() {
    Engine::Get().OnStage(FrameStage::Input, [this] {
      if (!Active.empty()) Active.back()->Process();
    });
  }
  std::vector<EventSystem*> Active;
  std::vector<Ref<IRaycaster>> Raycasters;
};

EventSystems& TheSystems() { return Engine::Get().Service<EventSystems>(); }

}  // namespace

Ref<EventSystem> EventSystem::Current() {
  const EventSystems& systems = TheSystems();
  return systems.Active.empty() ? nullptr : systems.Active.back();
}

void EventSystem::AddRaycaster(const Ref<IRaycaster>& raycaster) { TheSystems().Raycasters.push_back(raycaster); }

void EventSystem::Connect() { TheSystems().Active.push_back(this); }

void EventSystem::Disconnect() {
  // The module is let go here, so that it is activated anew if the system comes back.
  if (_module) _module->DeactivateModule();
  _module = nullptr;
  std::erase(TheSystems().Active, this);
}

void EventSystem::Select(const Ref<SceneObject>& object) {
  // A handler that selects something while it hears of a change is ignored; otherwise the calls
  // would nest and the order of messages would break.
  if (_isSelecting || object == _selected) return;
  _isSelecting = true;
  EventData data;
  const Ref<SceneObject> old = _selected;
  Send<&IDeselectHandler::OnDeselect>(old, data);
  // Clearing the selection does not lose it: after A, none, B the last selected is still A.
  if (old) _lastSelected = old;
  _selected = object;
  Send<&ISelectHandler::OnSelect>(object, data);
  _isSelecting = false;
}

std::vector<RaycastResult> EventSystem::RaycastAll(Vector2 screen) const {
  std::vector<RaycastResult> hits;
  for (const Ref<Graphic>& graphic : GraphicsAt(screen)) hits.push_back({.Object = &graphic->Object()});
  const std::size_t world = hits.size();
  std::vector<Ref<IRaycaster>>& raycasters = TheSystems().Raycasters;
  // Raycasters are never signed off; those that have ended are dropped here, before the calls.
  std::erase_if(raycasters, [](const Ref<IRaycaster>& raycaster) { return !raycaster; });
  for (const Ref<IRaycaster>& raycaster : raycasters) raycaster->Raycast(screen, hits);
  // Only the part after the interface's hits is sorted, as those come in order already and stay in
  // front. Equal distances keep the order of the raycasters.
  std::stable_sort(
      hits.begin() + static_cast<std::ptrdiff_t>(world), hits.end(),
      [](const RaycastResult& left, const RaycastResult& right) { return left.Distance < right.Distance; });
  return hits;
}

void EventSystem::Process() {
  std::vector<PointerInputModule*> modules;
  for (Component* component : Object().Components()) {
    auto* module = dynamic_cast<PointerInputModule*>(component);
    if (module != nullptr && module->IsActiveAndEnabled()) modules.push_back(module);
  }
  for (PointerInputModule* module : modules) module->UpdateModule();
  // The module at work stays unless one asks to take over; the first supported one to ask wins, in
  // the order of the components. With none at work, the first supported one is taken without
  // asking.
  Ref<PointerInputModule> next = _module && _module->IsActiveAndEnabled() ? _module : nullptr;
  for (PointerInputModule* module : modules) {
    if (!module->IsModuleSupported()) continue;
    if (!next || module->ShouldActivateModule()) {
      next = module;
      break;
    }
  }
  // The old module ends before the new one begins. One that was switched off is let go even if
  // none follows it.
  if (next != _module) {
    if (_module) _module->DeactivateModule();
    _module = next;
    if (_module) _module->ActivateModule();
  }
  if (_module) _module->Process();
}

}  // namespace engine
