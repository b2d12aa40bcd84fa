#pragma once
#include "app/presentation/Manager.h"
#include "ui/framework/game/markers/MarkerArgs.h"

class MarkerBehaviour;
class MarkerManagerBehaviour;
namespace engine {
class Transform;
}

/// Where world objects get their markers. While the interface's scene is not there they get none.
class MarkerManager : public Manager {
 public:
  using Manager::Manager;

  engine::Ref<MarkerManagerBehaviour> ActiveBehaviour;
  void RegisterBehaviour(MarkerManagerBehaviour& behaviour);

  /// `CreateMarker<JobMarkerBehaviour>(GetTransform(), {job, engine::Bind<&Location::OnClick>(this)})`. A transform has
  /// one marker: asked again, that one gets the new arguments, and is the result when it is a T.
  template <class T>
  engine::Ref<T> CreateMarker(engine::Transform& forTransform, const MarkerArgs& args = {}) {
    const auto isOfKind = [](const MarkerBehaviour* marker) { return dynamic_cast<const T*>(marker) != nullptr; };
    return dynamic_cast<T*>(Create(forTransform, args, isOfKind, typeid(T)));
  }
  /// A plain one that shows this sprite.
  engine::Ref<MarkerBehaviour> CreateMarker(engine::Transform& forTransform, const std::string& path);
  void DestroyMarker(const engine::Transform& forTransform);

  bool Exists() const { return static_cast<bool>(ActiveBehaviour); }
  bool IsActive() const;
  /// Shows or hides all markers.
  void SetActive(bool value);

 private:
  MarkerBehaviour* Create(engine::Transform& forTransform, const MarkerArgs& args,
                          bool (*isOfKind)(const MarkerBehaviour*), const std::type_info& kind);
};
