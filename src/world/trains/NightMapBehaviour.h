#pragma once
#include "engine/core/Listeners.h"
#include "engine/scene/SceneObject.h"

/// It is night in the whole world while the one of these that was switched on last is still on.
class NightMapBehaviour : public engine::Component {
 public:
  static inline engine::Listeners<> OnStateChanged;

  static bool IsActive() { return _current && _current->IsActiveAndEnabled(); }
  void OnEnable() override {
    _current = this;
    OnStateChanged.Call();
  }
  void OnDisable() override { OnStateChanged.Call(); }

 private:
  static inline engine::Ref<NightMapBehaviour> _current;
  BOOST_DESCRIBE_CLASS(NightMapBehaviour, (), (), (), ())
};

/// Switches objects with the night.
class NightObjectBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToEnable;   ///< shown only at night
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToDisable;  ///< shown only by day

  void Awake() override {
    UpdateState();
    NightMapBehaviour::OnStateChanged.Add(engine::Bind<&NightObjectBehaviour::UpdateState>(this));
  }
  void UpdateState() {
    const bool isNight = NightMapBehaviour::IsActive();
    for (const auto& object : ObjectsToEnable) object->SetActive(isNight);
    for (const auto& object : ObjectsToDisable) object->SetActive(!isNight);
  }
  BOOST_DESCRIBE_CLASS(NightObjectBehaviour, (), (ObjectsToEnable, ObjectsToDisable), (), ())
};
