#pragma once
#include <optional>

#include "app/screens/ShopCategoryOrder.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/hud/articles/ArticleAnimatorBehaviour.h"

class PresentationContext;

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
  void UpdateUI(std::int32_t amount);

  std::optional<std::int32_t> _currentArticleValue;
  engine::TweenHandle _tweener;

  BOOST_DESCRIBE_CLASS(SpecialArticleIndicatorBehaviour, (),
                       (TextComponent, ButtonComponent, ArticleType, ShowCurrencyName, OpenShopOnClick,
                        AnimationDuration, WaitForArticleAnimation),
                       (), ())
};
