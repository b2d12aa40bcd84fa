#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/core/Listeners.h"

namespace engine {

/// One method call that a scene file binds: {"Target": "#panel", "Method": "OpenTab", "Arguments": ["3"]}.
struct SceneCall {
  Ref<Lived> Target;  ///< a component, or an object: then its first component that lists the method
  std::string Method;
  std::vector<std::string> Arguments;  ///< none: what the event brings, as far as the method takes it
};
BOOST_DESCRIBE_STRUCT(SceneCall, (), (Target, Method, Arguments))

/// A call whose target is gone does nothing; any other failure is logged.
void Run(const SceneCall& call, std::span<const reflect::Value> brought);

/// Something that happens to a scene object: a click, a changed value. As a field of a component it is a list of calls
/// in the scene file. Those stay; code adds listeners beside them and may replace its own all at once.
///
///   Button->OnClick.Set(engine::Bind<&TrainPanel::Close>(this));
template <class... Arguments>
class SceneEvent : public Listeners<Arguments...> {
 public:
  std::vector<SceneCall> Calls;

  void Invoke(Arguments... arguments) {
    if (!Calls.empty()) {
      const std::vector<reflect::Value> brought{reflect::Value::Of<std::remove_cvref_t<Arguments>>(arguments)...};
      const std::vector<SceneCall> calls = Calls;
      for (const SceneCall& call : calls) Run(call, brought);
    }
    this->Call(arguments...);
  }
};

}  // namespace engine

template <class... Arguments>
struct reflect::Form<engine::SceneEvent<Arguments...>> {
  using Event = engine::SceneEvent<Arguments...>;

  static void Fill(Type& type) {
    type.Kind = Kind::List;
    type.List.Element = &TypeOf<engine::SceneCall>;
    type.List.Size = [](const void* event) { return static_cast<const Event*>(event)->Calls.size(); };
    type.List.Clear = [](void* event) { static_cast<Event*>(event)->Calls.clear(); };
    type.List.Add = [](void* event, FunctionRef<void(void*)> fill) {
      fill(&static_cast<Event*>(event)->Calls.emplace_back());
    };
    type.List.Each = [](const void* event, FunctionRef<void(const void*)> visit) {
      for (const engine::SceneCall& call : static_cast<const Event*>(event)->Calls) visit(&call);
    };
  }
};
