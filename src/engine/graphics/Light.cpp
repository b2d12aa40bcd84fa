/*
 * Enabled lights wait in a list held by the engine, in the order they came; when the front one is
 * disabled, the next becomes Main.
 */
#include "engine/graphics/Light.h"

#include "engine/frame/Engine.h"

namespace engine {
namespace {

struct Lights {
  std::vector<Light*> Active;
};

std::vector<Light*>& Active() { return Engine::Get().Service<Lights>().Active; }

}  // namespace

Ref<Light> Light::Main() { return Active().empty() ? nullptr : Active().front(); }
void Light::OnEnable() { Active().push_back(this); }
void Light::OnDisable() { std::erase(Active(), this); }

}  // namespace engine
