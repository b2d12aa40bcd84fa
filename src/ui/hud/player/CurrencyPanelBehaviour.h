/*
 * Declares a shared currency panel and its gold and gems versions, which differ only in the
 * article and the shop shelf they hand to the base. The base does the rest: it refreshes on Awake,
 * whenever it is enabled and on changes of its article, and stops its tween when disabled.
 */
#pragma once
#include <optional>

#include "app/screens/ShopCategoryOrder.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"

class PresentationContext;

/// A currency in the top bar: it counts to every new amount, and a tap leads to its shelf in the shop.
class CurrencyPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> ValueText;
  engine::Ref<engine::Button> PanelButton;

  void Refresh();

  void Awake() override;
  void OnEnable() override { Refresh(); }
  void OnDisable() override { _tween.Kill(); }

 protected:
  CurrencyPanelBehaviour(std::int32_t articleId, ShopCategoryOrder shelf) : _articleId(articleId), _shelf(shelf) {}

 private:
  void OnArticleChanged(const WarehouseModel::OnArticleChanged& change);
  void OnButtonClicked();
  void UpdateUI(std::int32_t amount);

  std::int32_t _articleId;
  ShopCategoryOrder _shelf;
  // Empty until the first number is written; after that the number on screen, even halfway through
  // a count.
  std::optional<std::int32_t> _currentAmount;
  engine::TweenHandle _tween;

  BOOST_DESCRIBE_CLASS(CurrencyPanelBehaviour, (), (ValueText, PanelButton), (), ())
};

class GoldPanelBehaviour : public CurrencyPanelBehaviour {
 public:
  GoldPanelBehaviour() : CurrencyPanelBehaviour(SpecialArticles::Gold, ShopCategoryOrder::Gold) {}

  // Names the base, so that its text and button are found through the derived type as well.
  BOOST_DESCRIBE_CLASS(GoldPanelBehaviour, (CurrencyPanelBehaviour), (), (), ())
};

class GemsPanelBehaviour : public CurrencyPanelBehaviour {
 public:
  GemsPanelBehaviour() : CurrencyPanelBehaviour(SpecialArticles::Gems, ShopCategoryOrder::Gems) {}

  BOOST_DESCRIBE_CLASS(GemsPanelBehaviour, (CurrencyPanelBehaviour), (), (), ())
};
