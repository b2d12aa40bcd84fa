/*
 * Keeps a component's hooks in step with two switches: its own enabled flag and whether its object
 * is active. Refresh compares them with the flags of what has already run, enters the component in
 * the engine's lists or takes it out, and calls the hooks through Run. Registration ties a class
 * to its field list, which scenes and copies look up by name or through the class.
 */
#include "engine/scene/Component.h"

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "reflect/Catalogue.h"

namespace engine {
namespace {

reflect::Catalogue<ComponentClass>& ComponentClasses() {
  static reflect::Catalogue<ComponentClass> classes;
  return classes;
}

}  // namespace

void RegisterComponent(ComponentClass& componentClass, const reflect::Type& type) {
  // Type is set only once the catalogue has taken the class; ObjectCopier reads a null Type as not
  // registered.
  if (!ComponentClasses().Add(type.Name, componentClass)) return;
  componentClass.Type = &type;
  reflect::Register(type);
}

const ComponentClass* FindComponentClass(std::string_view name) { return ComponentClasses().Find(name); }

Transform& Component::GetTransform() const { return _object->GetTransform(); }

std::string Component::Describe() const {
  return reflect::NameOf(typeid(*this)) + (_object == nullptr ? "" : " on " + _object->Path());
}

std::string Describe(const Lived& something) {
  if (const auto* component = dynamic_cast<const Component*>(&something)) return component->Describe();
  if (const auto* object = dynamic_cast<const SceneObject*>(&something)) return object->Path();
  if (const auto* transform = dynamic_cast<const Transform*>(&something)) return transform->Object().Path();
  return reflect::NameOf(typeid(something));
}

void Component::SetEnabled(bool enabled) {
  if (enabled == _enabled) return;
  _enabled = enabled;
  Refresh();
}

bool Component::IsActiveAndEnabled() const { return _enabled && _object != nullptr && _object->IsActive(); }

void Component::Run(const char* name, void (Component::*hook)()) {
  Guard([&] { return Describe() + " " + name; }, [&] { (this->*hook)(); });
}

void Component::Refresh() {
  // Awake depends on the object alone, so a component that is switched off wakes too. The flag is
  // set before the hook, so a Refresh from inside Awake cannot run it twice.
  if (_object->IsActive() && !_awake && !_ended) {
    _awake = true;
    Run("Awake", &Component::Awake);
  }
  // Worked out after Awake, since that hook may have switched the component off.
  const bool on = IsActiveAndEnabled() && !_ended;
  if (on == _on) return;
  // Set before the hooks: when OnEnable calls SetEnabled(false), the inner Refresh sees a change
  // and runs OnDisable.
  _on = on;
  Engine& engine = Engine::Get();
  if (on) {
    if (!_started) engine._starting.push_back(this);
    if (_class->Updates) engine._updates.emplace(_order, this);
    if (_class->LateUpdates) engine._lateUpdates.emplace(_order, this);
    Run("Connect", &Component::Connect);
    Run("OnEnable", &Component::OnEnable);
  } else {
    engine._updates.erase(_order);
    engine._lateUpdates.erase(_order);
    Run("OnDisable", &Component::OnDisable);
    Run("Disconnect", &Component::Disconnect);
  }
}

RoutineHandle Component::StartRoutine(Routine routine) {
  if (!_object->IsActive()) {
    Logger::Write(LogType::Error, Describe() + ": a routine cannot start on an inactive object");
    return {};
  }
  return Engine::Get().StartRoutine(*this, std::move(routine));
}

void Component::StopAllRoutines() { Engine::Get().StopRoutines(*this); }

}  // namespace engine
