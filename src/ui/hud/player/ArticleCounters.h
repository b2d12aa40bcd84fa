#pragma once

#include <optional>

#include "app/managers/ScreenNavigatorManager.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"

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
  void Show(std::int32_t amount);

  std::int32_t _articleId;
  ShopCategoryOrder _shelf;
  std::optional<std::int32_t> _currentAmount;
  engine::TweenHandle _tween;

  BOOST_DESCRIBE_CLASS(CurrencyPanelBehaviour, (), (ValueText, PanelButton), (), ())
};

class GoldPanelBehaviour : public CurrencyPanelBehaviour {
 public:
  GoldPanelBehaviour() : CurrencyPanelBehaviour(SpecialArticles::Gold, ShopCategoryOrder::Gold) {}

  BOOST_DESCRIBE_CLASS(GoldPanelBehaviour, (CurrencyPanelBehaviour), (), (), ())
};

class GemsPanelBehaviour : public CurrencyPanelBehaviour {
 public:
  GemsPanelBehaviour() : CurrencyPanelBehaviour(SpecialArticles::Gems, ShopCategoryOrder::Gems) {}

  BOOST_DESCRIBE_CLASS(GemsPanelBehaviour, (CurrencyPanelBehaviour), (), (), ())
};

/// The amount of any special article, for popups and panels.
class SpecialArticleIndicatorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TextComponent;
  engine::Ref<engine::Button> ButtonComponent;  ///< may be none
  SpecialArticles::Id ArticleType = SpecialArticles::Gems;
  bool ShowCurrencyName = false;
  ShopCategoryOrder OpenShopOnClick = ShopCategoryOrder::None;
  float AnimationDuration = 1;
  /// Switched on again, it keeps its old number until the article changes or flies.
  bool WaitForArticleAnimation = false;

  /// Shows the amount at once, unless one is shown and it is not forced; says whether it did.
  bool InitializeCurrentValue(bool force);
  /// Counts to the amount.
  void RefreshArticleAmount();

  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual void OnArticleChanged(const WarehouseModel::OnArticleChanged& change);

 private:
  void OnArticleAnimationStarted(const ArticleAnimatorBehaviour::OnArticleAnimationStarted& flight);
  void OnPanelButtonClicked();
  std::int32_t GetArticleAmount() const;
  void Show(std::int32_t amount);

  std::optional<std::int32_t> _currentArticleValue;
  engine::TweenHandle _tweener;

  BOOST_DESCRIBE_CLASS(SpecialArticleIndicatorBehaviour, (),
                       (TextComponent, ButtonComponent, ArticleType, ShowCurrencyName, OpenShopOnClick,
                        AnimationDuration, WaitForArticleAnimation),
                       (), ())
};
