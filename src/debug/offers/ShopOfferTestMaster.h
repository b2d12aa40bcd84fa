#pragma once
#include "app/presentation/PresentationContext.h"
#include "debug/offers/ShopOfferSettingItem.h"
#include "debug/scenes/TestSceneButtonBehaviour.h"
#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

/// Shows the card of any special offer of the game data, from the templates of either shop, and lets a copy of its
/// pack be edited.
class ShopOfferTestMaster : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Transform> OfferParent;
  engine::Ref<engine::SceneObject> ErrorPrefab;
  engine::Ref<engine::Text> PrefabPathText;
  engine::Ref<engine::Transform> OfferListButtonParent;
  engine::Ref<engine::Transform> OfferPackListButtonParent;
  engine::Ref<TestSceneButtonBehaviour> GenericListButtonPrefab;
  engine::Ref<ShopOfferSettingItem> SettingItemPrefab;
  engine::Ref<engine::Transform> SettingItemParent;
  std::string PathToA = Shop2019CategoryBehaviour::Folder;
  std::string PathToB = SpecialOfferPackBehaviour::Folder;
  engine::Ref<engine::Toggle> ABToggle;
  engine::Ref<engine::SceneObject> ToggleOff;
  engine::Ref<engine::SceneObject> ToggleOn;

  const std::string& PathToAsset() const { return *ABToggle->IsOn ? PathToB : PathToA; }
  void Start() override;
  void SearchList(std::string text);
  /// Edits show at the next reload.
  void PupulateSettingsList();
  void ReloadAsset();

 private:
  engine::Routine FillList();
  void SelectButton(std::size_t offerIndex, std::size_t packIndex);
  std::vector<Row<OfferSpecialPackDefinition>> PackDefinitions() const;
  void InstantiatePackButtons();
  void SetPackToInstance(std::size_t packIndex);
  void OnABChanged(bool isOn);
  void ShowError(const std::string& text);

  std::vector<Row<OfferSpecialDefinition>> _shopOfferDefinitions;
  engine::Ref<ISpecialOffer> _currentInstance;
  // The last offer whose card could be built.
  Shared<ShopSpecialOfferGroupData> _group;
  std::size_t _offerIndex = 0;
  std::size_t _packIndex = 0;
  /// What the settings edit. Cards get copies of it, since a row keeps what it has unpacked from its texts.
  Shared<OfferSpecialPackDefinition> _draft;
  std::int32_t _draftId = 0;  ///< of the pack that it stands in for

  BOOST_DESCRIBE_CLASS(ShopOfferTestMaster, (),
                       (OfferParent, ErrorPrefab, PrefabPathText, OfferListButtonParent, OfferPackListButtonParent,
                        GenericListButtonPrefab, SettingItemPrefab, SettingItemParent, PathToA, PathToB, ABToggle,
                        ToggleOff, ToggleOn, SearchList, PupulateSettingsList, ReloadAsset),
                       (), ())
};
