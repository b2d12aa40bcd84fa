#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"

class ContainerChanceElementBehaviour;

/// The chances of the containers that come with packs; its template says which those are.
class ChanceInfoTemporaryPopupBehaviour : public GamePopupBehaviour {
 public:
  struct ContainerProperties {
    std::int32_t ContainerId = 0;
    engine::Ref<ContainerChanceElementBehaviour> ContainerChance;
    engine::Ref<engine::SceneObject> PropertiesRoot;
  };

  std::vector<ContainerProperties> Containers;

  void OnOpenPopup(const PopupArgs& args) override;

  BOOST_DESCRIBE_CLASS(ChanceInfoTemporaryPopupBehaviour, (GamePopupBehaviour), (Containers), (), ())
};
BOOST_DESCRIBE_STRUCT(ChanceInfoTemporaryPopupBehaviour::ContainerProperties, (),
                      (ContainerId, ContainerChance, PropertiesRoot))
