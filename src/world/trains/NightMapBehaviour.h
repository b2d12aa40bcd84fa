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
