/*
 * Shows one currency and counts to each new amount, starting from the number now on screen. The
 * event handler lets only its own article through, and a tap opens the shop at the panel's shelf.
 */
#include "ui/hud/player/CurrencyPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"

void CurrencyPanelBehaviour::Awake() {
  Refresh();
  RegisterEvent<&CurrencyPanelBehaviour::OnArticleChanged>();
  PanelButton->OnClick.Set(engine::Bind<&CurrencyPanelBehaviour::OnButtonClicked>(this));
}

void CurrencyPanelBehaviour::Refresh() {
  const std::int32_t amount = Context()->GetModel<IWarehouseModel>()->GetAmount(_articleId);
  _tween.Kill();
  if (!_currentAmount) return UpdateUI(amount);
  _tween =
      engine::TweenNumber(*this, *_currentAmount, amount, 1, [this](std::int32_t shown) { UpdateUI(shown); }).Start();
}

void CurrencyPanelBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& change) {
  if (change.ArticleId == _articleId) Refresh();
}

void CurrencyPanelBehaviour::OnButtonClicked() { Context()->ScreenNavigatorManager->NavigateToShop(_shelf); }

void CurrencyPanelBehaviour::UpdateUI(std::int32_t amount) {
  // Kept at every step of a tween, so a count cut short at 150 goes on from 150.
  _currentAmount = amount;
  ValueText->Value = std::to_string(amount);
}
