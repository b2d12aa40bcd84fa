#pragma once
#include "engine/ui/ScrollView.h"

/// Makes the rectangle beside it as long as what its list holds, up to the length that the scene gives it.
class WindowByListBehaviour : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> List;
  float Least = 0;

  void Awake() override;
  void OnEnable() override { _age = 0; }
  void LateUpdate() override;

 private:
  float _most = 0;
  float _age = 0;  ///< in seconds, since it was opened

  BOOST_DESCRIBE_CLASS(WindowByListBehaviour, (), (List, Least), (), ())
};
