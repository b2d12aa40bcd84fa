#include "engine/events/SceneEvent.h"

#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

struct Receiver {
  const reflect::Type* Type = nullptr;
  void* Self = nullptr;
};

Receiver ReceiverOf(Component& component, const std::string& method) {
  const reflect::Type* type = component.Class().Type;
  if (type == nullptr || type->FindMethod(method) == nullptr) return {};
  return {type, component.Class().Self(&component)};
}

Receiver FindReceiver(Lived& target, const std::string& method) {
  if (auto* component = dynamic_cast<Component*>(&target)) return ReceiverOf(*component, method);
  auto* object = dynamic_cast<SceneObject*>(&target);
  if (object == nullptr) return {};
  const reflect::Type& own = reflect::TypeOf<SceneObject>();
  if (own.FindMethod(method) != nullptr) return {&own, object};
  for (Component* component : object->Components()) {
    if (const Receiver found = ReceiverOf(*component, method); found.Type != nullptr) return found;
  }
  return {};
}

}  // namespace

void Run(const SceneCall& call, std::span<const reflect::Value> brought) {
  const Ref<Lived> target = call.Target;
  if (!target) return;
  const std::string where = Describe(*target) + ", call of " + call.Method;
  Guard(where, [&] {
    const Receiver receiver = FindReceiver(*target, call.Method);
    if (receiver.Type == nullptr) throw std::invalid_argument("no such method is listed");
    if (call.Arguments.empty()) {
      const std::size_t taken = receiver.Type->FindMethod(call.Method)->Parameters.size();
      reflect::Call(*receiver.Type, receiver.Self, call.Method, brought.first(std::min(taken, brought.size())));
      return;
    }
    std::vector<reflect::Value> arguments;
    for (const std::string& text : call.Arguments) arguments.push_back(reflect::Value::Of(text));
    reflect::Call(*receiver.Type, receiver.Self, call.Method, arguments);
  });
}

}  // namespace engine
