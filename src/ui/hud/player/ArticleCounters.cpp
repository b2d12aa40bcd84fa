/*
 * Keeps article amounts on screen in step with the models, counting from the number shown to the
 * new one. The two behaviours work alike: an event about their article leads to a refresh, which
 * stops the running tween and starts another, and each step of the tween goes through Show. Show
 * stores the number as well as writing it, and the next count begins at that stored number. The
 * first amount is written at once, as there is nothing to count from.
 */
#include "ui/hud/player/ArticleCounters.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/hud/HudNavigation.h"

void CurrencyPanelBehaviour::Awake() {
  Refresh();
  RegisterEvent<&CurrencyPanelBehaviour::OnArticleChanged>();
  PanelButton->OnClick.Set(engine::Bind<&CurrencyPanelBehaviour::OnButtonClicked>(this));
}

void CurrencyPanelBehaviour::Refresh() {
  const std::int32_t amount = Context()->GetModel<IWarehouseModel>()->GetAmount(_articleId);
  _tween.Kill();
  if (!_currentAmount) return Show(amount);
  // Starts from what is on screen: if 100 is counting to 200 and the amount becomes 300 at 150,
  // the new tween runs from 150 to 300.
  _tween = engine::TweenNumber(*this, *_currentAmount, amount, 1, [this](std::int32_t shown) { Show(shown); }).Start();
}

void CurrencyPanelBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& change) {
  if (change.ArticleId == _articleId) Refresh();
}

void CurrencyPanelBehaviour::OnButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(_shelf, HudNavigation::ReturnHere(*Context()));
}

void CurrencyPanelBehaviour::Show(std::int32_t amount) {
  _currentAmount = amount;
  ValueText->Value = std::to_string(amount);
}

void SpecialArticleIndicatorBehaviour::OnEnable() {
  // InitializeCurrentValue kills the tween only when it writes a number; when the old one is kept,
  // this line is what stops a leftover count.
  _tweener.Kill();
  InitializeCurrentValue(!WaitForArticleAnimation);
  RegisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleChanged>();
  RegisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted>();
  if (ButtonComponent) {
    ButtonComponent->OnClick.Set(engine::Bind<&SpecialArticleIndicatorBehaviour::OnPanelButtonClicked>(this));
  }
}

void SpecialArticleIndicatorBehaviour::OnDisable() {
  UnregisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleChanged>();
  UnregisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted>();
}

bool SpecialArticleIndicatorBehaviour::InitializeCurrentValue(bool force) {
  if (!force && _currentArticleValue) return false;
  _tweener.Kill();
  Show(GetArticleAmount());
  return true;
}

void SpecialArticleIndicatorBehaviour::RefreshArticleAmount() {
  _tweener.Kill();
  // There was no number yet: the amount now stands there and needs no count.
  if (InitializeCurrentValue(false)) return;
  const auto show = [this](std::int32_t shown) { Show(shown); };
  _tweener = engine::TweenNumber(*this, *_currentArticleValue, GetArticleAmount(), AnimationDuration, show).Start();
}

// Virtual, and registered through a member pointer, so the event reaches the override of a derived
// class.
void SpecialArticleIndicatorBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& change) {
  if (change.ArticleId == ArticleType) RefreshArticleAmount();
}

void SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted(
    const ArticleAnimatorBehaviour::OnArticleAnimationStarted& flight) {
  if (flight.Article.Id == ArticleType) RefreshArticleAmount();
}

void SpecialArticleIndicatorBehaviour::OnPanelButtonClicked() {
  if (OpenShopOnClick == ShopCategoryOrder::None) return;
  Context()->ScreenNavigatorManager->NavigateToShop(OpenShopOnClick, HudNavigation::ReturnHere(*Context()));
}

std::int32_t SpecialArticleIndicatorBehaviour::GetArticleAmount() const {
  // This number is not read from the warehouse: it is the count of train slots at the server's
  // present time.
  if (ArticleType == SpecialArticles::ShipPilotVisual) {
    return Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime());
  }
  return Context()->GetModel<IWarehouseModel>()->GetAmount(ArticleType);
}

void SpecialArticleIndicatorBehaviour::Show(std::int32_t amount) {
  _currentArticleValue = amount;
  std::string text = std::to_string(amount);
  if (ShowCurrencyName) {
    text +=
        " " + LocalizationProvider::Translate(Context()->Definitions().Get<ArticleDefinition>(ArticleType)->LocaKey);
  }
  TextComponent->Value = text;
}
