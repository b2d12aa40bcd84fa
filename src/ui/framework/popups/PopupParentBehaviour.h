#pragma once
#include <typeindex>

#include "ui/framework/popups/PopupBehaviour.h"

class PopupManager;

/// The layer of the popups: the order of its children is their order on the screen. It makes each popup when it is
/// first asked for and keeps it.
class PopupParentBehaviour : public engine::Component {
 public:
  /// Those of the scene, then those that were made, in that order.
  std::vector<engine::Ref<PopupBehaviour>> PopupControllers;

  void Awake() override;

  /// By exact class. Throws when there is no template for it.
  engine::Ref<PopupBehaviour> GetPopupOfType(std::type_index type);
  /// None as long as nobody has asked for it.
  engine::Ref<PopupBehaviour> FindInstance(std::type_index type) const;

 private:
  engine::Ref<PopupBehaviour> FindPrefab(std::type_index type) const;
  engine::Ref<PopupBehaviour> InstantiateFromPrefab(const engine::Ref<PopupBehaviour>& prefab);

  std::vector<engine::Ref<PopupBehaviour>> _popupPrefabs;
  /// Holds one file for each popup, named after its class.
  std::string _resourcesPath = "DynamicPrefabs/UI/Popups";

  BOOST_DESCRIBE_CLASS(PopupParentBehaviour, (), (), (), (_popupPrefabs, _resourcesPath))
};

/// Links the manager with the popup layer, whichever of the two comes first.
class PopupManagerProvider {
 public:
  static void RegisterPopupManager(PopupManager& manager);
  static void RegisterBehaviour(PopupParentBehaviour& behaviour);

  static inline engine::Ref<PopupManager> ActiveManager;
  static inline engine::Ref<PopupParentBehaviour> ActiveBehaviour;
};
