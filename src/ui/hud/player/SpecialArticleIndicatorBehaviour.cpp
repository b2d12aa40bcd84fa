/*
 * Shows how much the player has of one article and keeps the text current while enabled. Enabling
 * writes the number at once or leaves the old one standing; later warehouse changes and article
 * flights count from the shown number to the new amount. Both paths end in UpdateUI, which stores
 * what it shows, so _currentArticleValue follows the screen and not the model.
 */
#include "ui/hud/player/SpecialArticleIndicatorBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/dispatchers/DispatcherModel.h"

void SpecialArticleIndicatorBehaviour::OnEnable() {
  // Needed besides the Kill in InitializeCurrentValue, which returns before reaching it when an
  // old number is kept.
  _tweener.Kill();
  InitializeCurrentValue(!WaitForArticleAnimation);
  RegisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleChanged>();
  RegisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted>();
  if (!ButtonComponent) return;
  ButtonComponent->OnClick.Set(engine::Bind<&SpecialArticleIndicatorBehaviour::OnPanelButtonClicked>(this));
  ButtonComponent->SetEnabled(OpenShopOnClick != ShopCategoryOrder::None);  // else it would light up for nothing
}

void SpecialArticleIndicatorBehaviour::OnDisable() {
  UnregisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleChanged>();
  UnregisterEvent<&SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted>();
}

bool SpecialArticleIndicatorBehaviour::InitializeCurrentValue(bool force) {
  if (!force && _currentArticleValue) return false;
  _tweener.Kill();
  UpdateUI(GetArticleAmount());
  return true;
}

void SpecialArticleIndicatorBehaviour::RefreshArticleAmount() {
  _tweener.Kill();
  if (InitializeCurrentValue(false)) return;
  // Each step is stored as the current value, so a count broken off goes on from the screen: at 30
  // on the way from 10 to 50, a new amount of 60 counts from 30 to 60.
  const auto show = [this](std::int32_t shown) { UpdateUI(shown); };
  _tweener = engine::TweenNumber(*this, *_currentArticleValue, GetArticleAmount(), AnimationDuration, show).Start();
}

void SpecialArticleIndicatorBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& change) {
  if (change.ArticleId == ArticleType) RefreshArticleAmount();
}

void SpecialArticleIndicatorBehaviour::OnArticleAnimationStarted(
    const ArticleAnimatorBehaviour::OnArticleAnimationStarted& flight) {
  if (flight.Article.Id == ArticleType) RefreshArticleAmount();
}

void SpecialArticleIndicatorBehaviour::OnPanelButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(OpenShopOnClick);
}

std::int32_t SpecialArticleIndicatorBehaviour::GetArticleAmount() const {
  // This article stands for the train slots, which the dispatcher model knows for a given time;
  // the warehouse is not asked.
  if (ArticleType == SpecialArticles::ShipPilotVisual) {
    return Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime());
  }
  return Context()->GetModel<IWarehouseModel>()->GetAmount(ArticleType);
}

void SpecialArticleIndicatorBehaviour::UpdateUI(std::int32_t amount) {
  _currentArticleValue = amount;
  std::string text = std::to_string(amount);
  if (ShowCurrencyName) {
    text +=
        " " + LocalizationProvider::Translate(Context()->Definitions().Get<ArticleDefinition>(ArticleType)->LocaKey);
  }
  TextComponent->Value = text;
}
