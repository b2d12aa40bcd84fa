#pragma once
#include "app/screens/ShopCategoryOrder.h"
#include "engine/core/Shared.h"
#include "engine/ui/Slider.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"
#include "ui/shop/ShopCategory.h"

struct SpecialOffer;

class Shop2019CategoryButtonBehaviour : public TabButtonBehaviour<ShopCategoryOrder> {
 public:
  /// Names the tab's badge.
  ShopCategory tabCategory = ShopCategory::Container;

  /// The tab that is selected counts as visited.
  void SetSelection(bool selected);

  BOOST_DESCRIBE_CLASS(Shop2019CategoryButtonBehaviour, (TabButtonBehaviour<ShopCategoryOrder>), (tabCategory), (), ())
};

/// The shop: a row of tabs over one area of cards. ScreenNavigatorManager::NavigateToShop opens it.
class ShopPopup2019Behaviour : public GamePopupBehaviour {
 public:
  std::vector<engine::Ref<Shop2019CategoryButtonBehaviour>> CategoryButtons;
  engine::Ref<engine::ScrollBar> ContentScrollbar;

  void Init(ShopCategoryOrder initialCategory, engine::Delegate<> onClose);
  void OnClose() override;

  /// In place of a hidden tab, that of the trains.
  void SelectCategory(ShopCategoryOrder category);
  /// That of the trains when none is selected.
  ShopCategoryOrder GetSelectedCategory() const;
  /// Among the cards of the selected tab; may be none.
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const;

  const engine::Delegate<>& OnCloseAction() const { return _onClose; }
  void SetOnCloseAction(engine::Delegate<> onClose) { _onClose = std::move(onClose); }

  /// Hides the shop without closing it, while another popup works for it. The action that it returns shows it again
  /// on that tab, with new cards.
  [[nodiscard]] engine::Delegate<> StepAside(ShopCategoryOrder category);
  /// Steps aside while the roulette shows and sells a pack with a container.
  void ShowOnTurntable(const Shared<SpecialOffer>& offer);

 private:
  void InitCategoryButtons();
  void OnCategoryButtonClicked(ShopCategoryOrder category);
  void FollowOffers();
  void OnOfferEnded();
  void ComeBack(ShopCategoryOrder category, std::int32_t visit);
  engine::Ref<Shop2019CategoryButtonBehaviour> SelectedButton() const;

  engine::Delegate<> _onClose;
  /// Counts the openings: a way back that was given out before the last one leads nowhere.
  std::int32_t _visit = 0;

  BOOST_DESCRIBE_CLASS(ShopPopup2019Behaviour, (GamePopupBehaviour), (CategoryButtons, ContentScrollbar), (), ())
};
