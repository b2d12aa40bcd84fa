#include "engine/core/Ref.h"

#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

/// ": Title of TrainPanelBehaviour on Canvas/Trains"; empty when no component lists this reference.
std::string PlaceOf(const void* reference) {
  Engine* engine = Engine::Find();
  if (reference == nullptr || engine == nullptr || !engine->Queue().IsMainThread()) return {};
  for (const Ref<Component>& component : engine->GetScenes().FindComponents<Component>(true)) {
    const ComponentClass& known = component->Class();
    if (known.Type == nullptr) continue;
    for (const reflect::Field& field : known.Type->Fields) {
      if (field.Address(known.Self(component.get())) != reference) continue;
      return ": " + std::string(field.Name) + " of " + component->Describe();
    }
  }
  return {};
}

}  // namespace

NullReference::NullReference(const std::string& type, const std::string& place)
    : std::runtime_error("Reference to " + type + " is empty or gone" + place) {}

void ThrowNullReference(const std::type_info& type, const void* reference) {
  throw NullReference(reflect::NameOf(type), PlaceOf(reference));
}

Lived::Lived() : _life(std::make_shared<char>(), this) {}
Lived::~Lived() = default;
std::weak_ptr<void> Lived::GetLife() const { return _life; }

Life::Life() = default;
Life::Life(std::weak_ptr<void> life) : _life(std::move(life)) {}
Life::Life(const Lived* lived) {
  if (lived != nullptr) _life = lived->GetLife();
}
Life::Life(const Life& other) = default;
Life::Life(Life&& other) noexcept = default;
Life& Life::operator=(const Life& other) = default;
Life& Life::operator=(Life&& other) noexcept = default;
Life::~Life() = default;
const Lived* Life::Owner() const { return static_cast<const Lived*>(_life.lock().get()); }

}  // namespace engine
