#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "model/factories/FactoryProductsInfo.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/production/factory/FinishedSlotBehaviour.h"
#include "ui/popups/production/factory/OrderSlotBehaviour.h"
#include "ui/popups/production/factory/ProductOrderContainer.h"
#include "ui/popups/production/factory/ProductSlotBehaviour.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class FactoryNavigationElementBehaviour;
class IFactoryModel;
class ProductButtonBehaviour;
class ProductInCreation;
class ProductInfoBehaviour;
class VideoRewardButtonBehaviour;

/// One factory: its products, the orders that wait, the furnace, and what can be collected. It follows the production
/// by the clock, not by events.
class FactoryPopupBehaviour : public GamePopupBehaviour {
 public:
  using Placeholders = std::vector<Shared<ProductOrderContainer>>;

  void Init(std::int32_t factoryId);
  /// Without a factory it stays empty.
  void Init(Shared<::FactoryData> factory);
  const Shared<::FactoryData>& FactoryData() const { return _factory; }
  /// Its slot goes to the end of the row, and the others close up.
  static void ResetPlaceholderAsLast(Placeholders& placeholders, const Shared<ProductOrderContainer>& container);

  void Awake() override;
  void Update() override;

 private:
  static constexpr double SecondsBeforeTheFall = 1.6;

  template <class Slot>
  using SlotRow = std::unique_ptr<LayoutAnimatorPooled<Slot, Shared<ProductOrderContainer>>>;

  void ConstructLayoutGroups();
  void ClearUI();
  void ClearLayouts();
  void SetColors();
  void CreateSlots();
  void CreateProductButtons();
  void CreateProductButton(const Row<ProductDefinition>& product);
  void RefreshSlotsData(bool playFadeInAnimation);
  void RefreshVideoSpeedUpButton();
  void RefreshUnlockedContent();
  /// With the event that brought it.
  bool HasGone() const;
  void OnProductionBegun();

  void OnProductSelected(const Row<ProductDefinition>& product, ProductButtonBehaviour& button);
  void OnProductConfirmed(Row<ProductDefinition> product);
  void SelectProduct(const engine::Ref<ProductButtonBehaviour>& button);
  /// By the selected one, which may be scrolled, and within the window.
  void PlaceProductInfo() const;
  void TryAddToProduction(const Row<ProductDefinition>& product);
  void AddToProduction(const ProductDefinition& product, bool forGems);
  /// What was paid for may come after the popup has closed, or shows another factory.
  bool Shows(std::int32_t factoryId) const;
  void AnimateAddToProduction();
  /// The row shows the whole queue, with the order that is about to fall into the furnace.
  void UpdateOrderedSlotLayoutAnimatorWithQueuedProductData();
  engine::Routine AnimateFirstItemFallToFurnace();
  bool IsOrderFalling() const;

  void OnSpeedUpButtonClicked();
  void OnSpeedUpConfirmedByPlayer(const Shared<::FactoryData>& factory, const Shared<ProductOrder>& order);
  void OnSpeedUpRewardedVideoFinished(const Shared<::FactoryData>& factory, const Shared<ProductOrder>& order,
                                      DateTime videoStartedAt);
  void OnSpeedUpConfirmedByModel(const Shared<ProductOrder>& order);
  void OnUpgradeFactoryButtonClicked();
  void ExtendSlots(const Shared<::FactoryData>& factory);

  void OnCancelProductClicked(ProductSlotBehaviour& slot);
  void OnCancelConfirmedByPlayer(const Shared<::FactoryData>& factory, const Shared<ProductOrder>& order);
  void OnCancelConfirmedByModel(const Shared<ProductOrder>& order);
  void OnProductCollectClicked(ProductSlotBehaviour& slot);
  void OnProductCollectConfirmed(FinishedSlotBehaviour& slot);
  void Vacate(Placeholders& placeholders, Shared<ProductOrderContainer> container);

  engine::Ref<engine::Text> FactoryName, UnavailableText;
  engine::Ref<::ProductInCreation> ProductInCreation;
  engine::Ref<engine::SceneObject> ProductionParticleSystems;
  engine::Ref<ProductInfoBehaviour> ProductInfo;
  engine::Ref<engine::Button> UpgradeFactoryButton, SpeedUpButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<FactoryNavigationElementBehaviour> NavigationElement;
  engine::Ref<engine::Transform> ProductButtonsParent, OrderSlotsParent, FinishedSlotsParent;
  engine::Ref<ProductButtonBehaviour> ProductButtonUIPrefab;
  engine::Ref<FinishedSlotBehaviour> FinishedSlotUiPrefab;
  engine::Ref<OrderSlotBehaviour> OrderSlotUiPrefab;
  std::vector<engine::Ref<engine::Image>> ImagesToColorize;
  engine::Ref<engine::Image> Background, UnavailableOverlay;

  Shared<::FactoryData> _factory;
  engine::Ref<IFactoryModel> _factoryModel;
  FactoryProductsInfo _factoryProductsInfo;
  Placeholders _finishedSlotDataPlaceholders, _orderedSlotDataPlaceholders;
  SlotRow<FinishedSlotBehaviour> _finishedSlotsLayout;
  SlotRow<OrderSlotBehaviour> _orderedSlotsLayout;
  double _nextRefreshAllowed = 0;  ///< game time; until then a first order lies in the row, before it falls
  engine::RoutineHandle _fall;
  engine::Ref<ProductButtonBehaviour> _selectedProduct;

  BOOST_DESCRIBE_CLASS(FactoryPopupBehaviour, (GamePopupBehaviour), (), (),
                       (FactoryName, UnavailableText, ProductInCreation, ProductionParticleSystems, ProductInfo,
                        UpgradeFactoryButton, SpeedUpButton, VideoRewardButton, NavigationElement, ProductButtonsParent,
                        OrderSlotsParent, FinishedSlotsParent, ProductButtonUIPrefab, FinishedSlotUiPrefab,
                        OrderSlotUiPrefab, ImagesToColorize, Background, UnavailableOverlay))
};
