/*
 * Shows one kind of ticket with its stock, its maximum and the time to the next one, and lets the
 * player use a ticket or buy one. Init looks up the definitions, wires the buttons and draws the
 * first state; after that Update redraws at low priority. Both commands go through TrySend, which
 * sets _isAwaitingAnswer and so locks the buttons until OnTicketAdded clears it. While the flag is
 * set, Update refreshes just the countdown.
 */
#include "ui/popups/harbour/CallShipElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TicketDefinition.h"
#include "model/ships/TicketCommands.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/time/UpdateState.h"

namespace {

// The price in the dialog and the one checked after a refused purchase both come from here, so
// they are rounded alike.
ArticleVO PriceOfTicket(const ArticleDefinition& ticket) {
  return {SpecialArticles::Gems, ticket.GemPrice.TimesRoundedUp(1)};
}

}  // namespace

// The article must have a ticket definition, since UpdateData and both commands read from it.
// _isAwaitingAnswer is not reset here, so a panel set up again during a pending command keeps its
// buttons locked.
void CallShipElementBehaviour::Init(std::int32_t articleId) {
  _ticketModel = Context()->GetModel<ITicketModel>();
  _articleDefinition = Context()->Definitions().Get<ArticleDefinition>(articleId);
  _ticketDefinition = Context()->Definitions().Find<TicketDefinition>(
      [articleId](const TicketDefinition& ticket) { return ticket.ArticleId == articleId; });

  const auto purchase = engine::Bind<&CallShipElementBehaviour::OnPurchaseClicked>(this);
  PurchaseButton->InitBuyWithCustomText(ButtonBgImage, LocalizationProvider::Translate(ButtonTextLoca), purchase);
  ArticleButton->OnClick.Set(purchase);
  CallShipButton->OnClick.Set(engine::Bind<&CallShipElementBehaviour::OnCallClicked>(this));
  TicketButtonText->Value = LocalizationProvider::Translate("GUI1010", 1);
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(articleId);
  ButtonImage->Sprite = *ArticleImage->Sprite;
  UpdateData();
}

void CallShipElementBehaviour::Update() {
  if (!_articleDefinition || !UpdateState::LowPriorityPrimeUpdate()) return;
  // A ticket comes by itself, and a used one holds up the next for a while.
  if (_isAwaitingAnswer) return UpdateNextTicketText();
  UpdateData();
}

void CallShipElementBehaviour::UpdateData() {
  const DateTime now = Context()->ServerTime();
  const std::int32_t count = _ticketModel->GetCount(_articleDefinition->Id, now);
  // One of the two buttons shows at a time: with 0 tickets the purchase, with 1 or more the call.
  PurchaseButton->Object().SetActive(count < 1);
  PurchaseButton->SetEnabled(!_isAwaitingAnswer);
  CallShipButton->Object().SetActive(count > 0);
  CallShipButton->Interactable = !_isAwaitingAnswer && _ticketModel->CanUse(_articleDefinition->Id, now);
  const std::string owned = count == 0 ? RichTextUtils::Colorize("0", NoTicketsColor) : std::to_string(count);
  TicketAmount->Value = fmt::format("{} / {}", owned, _ticketDefinition->MaxCount);
  UpdateNextTicketText();
}

void CallShipElementBehaviour::UpdateNextTicketText() {
  const std::optional<TimeSpan> next = _ticketModel->NextIn(_articleDefinition->Id, Context()->ServerTime());
  NextTicketText->Value = next ? FormatExtensions::FormatTime(*next) : LocalizationProvider::Translate("GUI978");
}

void CallShipElementBehaviour::OnTicketAdded(const TicketModel::OnTicketAdded&) {
  // Cleared before UpdateData, which reads it to unlock the buttons. Start registers this event
  // independently of Init, hence the check for a definition.
  _isAwaitingAnswer = false;
  if (_articleDefinition) UpdateData();
}

void CallShipElementBehaviour::OnPurchaseClicked() {
  // TrySend locks the two main buttons, but ArticleButton shares this handler and stays clickable,
  // so the flag has to be tested.
  if (_isAwaitingAnswer) return;
  Context()->PopupManager->Open<ConfirmArticlesPopupBehaviour>()->Show(
      "GUI979", "", "", {{_articleDefinition->Id, 1}}, PriceOfTicket(*_articleDefinition),
      engine::Bind<&CallShipElementBehaviour::OnPurchaseConfirmed>(this), {}, true);
}

void CallShipElementBehaviour::OnPurchaseConfirmed() {
  if (TrySend(PurchaseTicketData{_ticketDefinition->Category})) return;
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const ArticleVO price = PriceOfTicket(*_articleDefinition);
  // A refused purchase leads to the shop when gems are short, as with 30 owned and a price of 50.
  // With 60 owned the refusal had another cause, and nothing more is shown.
  if (warehouse->HasEnough(price)) return;
  Context()->PopupManager->Open<ConfirmArticlesPopupBehaviour>()->ShowGoToShop(
      warehouse->GetMissing(price), [] { Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Gems); },
      "GUI037");
}

void CallShipElementBehaviour::OnCallClicked() { TrySend(UseTicketData{_ticketDefinition->Category, 1}); }

bool CallShipElementBehaviour::TrySend(const CommandInput& input) {
  if (!Context()->ProcessCommand(input)) return false;
  _isAwaitingAnswer = true;
  // Set here because Update skips UpdateData while the flag is up.
  CallShipButton->Interactable = false;
  PurchaseButton->SetEnabled(false);
  return true;
}
