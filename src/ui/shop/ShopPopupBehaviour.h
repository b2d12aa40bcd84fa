#pragma once
#include "model/dispatchers/DispatcherModel.h"
#include "ui/framework/lists/DynamicVirtualLayout.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/shop/ShopCategoryButtonBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"

/// The shop of version 1: all sections side by side in one scroll view, and a button for each. Categories are named by
/// their TabId.
class ShopPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(std::int32_t category, engine::Delegate<> onClose);
  void SelectCategory(std::int32_t category);
  void ScrollTo(const Row<ShopCategoryDefinition>& category);
  /// Fills its section anew, if that is in view.
  void InitCategory(std::int32_t category);
  /// After a section has changed its width.
  void RefitSections() { _layoutAnimator.Sort(); }
  /// A card that is in view, or none.
  engine::Ref<engine::SceneObject> GetOffer(std::int32_t category, std::int32_t offerId) const;
  /// Makes way for the roulette without closing. The result brings it back and fills that section anew.
  static engine::Delegate<> StepAside(std::optional<ShopCategory> toRefill = {});

  void OnEnable() override { RegisterEvent<&ShopPopupBehaviour::OnDispatcherPurchased>(); }
  void OnDisable() override { UnregisterEvent<&ShopPopupBehaviour::OnDispatcherPurchased>(); }
  void LateUpdate() override;
  void OnClose() override;

 private:
  static std::vector<Row<ShopCategoryDefinition>> GetVisibleCategories();
  Row<ShopCategoryDefinition> Listed(std::int32_t category) const;
  void InitCategories();
  void SelectOpeningCategory() { SelectCategory(_openingCategory); }
  void FollowScrolling();
  void OnScroll(engine::Vector2 position);
  void Highlight(std::int32_t category);
  void OnDispatcherPurchased(const DispatcherPresentationEvents::OnDispatcherPurchased& event);

  engine::Ref<engine::Transform> _categoryButtonsParent;
  engine::Ref<ShopCategoryButtonBehaviour> _categoryButtonPrefab;
  float _categorySelectionPercentage = 0.5f;  ///< the section at this part of the view's width is highlighted
  DynamicVirtualLayout<ShopCategoryBehaviour, Row<ShopCategoryDefinition>> _layoutAnimator;
  std::vector<engine::Ref<ShopCategoryButtonBehaviour>> _categoryButtons;
  engine::Delegate<> _onClose;
  std::int32_t _openingCategory = 0;
  bool _isShopOpeningScroll = false;

  BOOST_DESCRIBE_CLASS(ShopPopupBehaviour, (GamePopupBehaviour), (), (),
                       (_categoryButtonsParent, _categoryButtonPrefab, _categorySelectionPercentage, _layoutAnimator))
};
