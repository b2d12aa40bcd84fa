#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"

class ContainerChanceElementBehaviour;
namespace engine {
class ScrollView;
}

/// The chances of the containers that come with packs; its template says which those are.
class ChanceInfoTemporaryPopupBehaviour : public GamePopupBehaviour {
 public:
  struct ContainerProperties {
    std::int32_t ContainerId = 0;
    engine::Ref<ContainerChanceElementBehaviour> ContainerChance;
    engine::Ref<engine::SceneObject> PropertiesRoot;
  };

  std::vector<ContainerProperties> Containers;
  engine::Ref<engine::ScrollView> ScrollRect;

  void OnOpenPopup(const PopupArgs& args) override;

  BOOST_DESCRIBE_CLASS(ChanceInfoTemporaryPopupBehaviour, (GamePopupBehaviour), (Containers, ScrollRect), (), ())
};
BOOST_DESCRIBE_STRUCT(ChanceInfoTemporaryPopupBehaviour::ContainerProperties, (),
                      (ContainerId, ContainerChance, PropertiesRoot))
