/*
 * Shows one list of scene objects and hides another at night, and swaps them by day, following
 * NightMapBehaviour.
 */
#pragma once
#include "world/trains/NightMapBehaviour.h"

/// Switches objects with the night.
class NightObjectBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToEnable;   ///< shown only at night
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToDisable;  ///< shown only by day

  void Awake() override {
    // Done before subscribing, because OnStateChanged tells only of changes and the night may
    // already have begun when this object wakes.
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
