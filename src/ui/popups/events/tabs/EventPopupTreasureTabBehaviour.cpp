/*
 * Runs the event tab that sells a voucher and opens the market belonging to it. PostInit resolves
 * the definitions from the event's voucher id, and _voucherDef stays empty when the event has
 * none. Show sets up the button and starts listening for two model events, and Hide stops that.
 * The one button has two roles: it leads to the player's market while that is open, and buys the
 * voucher otherwise. When the voucher arrives, the button is set up again and the market opens at
 * once.
 */
#include "ui/popups/events/tabs/EventPopupTreasureTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/MarketDefinition.h"
#include "model/definitions/VoucherDefinition.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonStrategies.h"
#include "ui/popups/containers/MarketPopupBehaviour.h"
#include "ui/popups/events/EventUtils.h"

void EventPopupTreasureTabBehaviour::PostInit() {
  // Cleared before the early return, or HasContent would still answer for an earlier event's
  // voucher.
  _voucherDef = nullptr;
  const std::int32_t voucherId = _eventData->Definition->VoucherId;
  if (voucherId < 1) return;

  const Definitions& definitions = Context()->Definitions();
  _voucherDef = definitions.Get<VoucherDefinition>(voucherId);
  // The same id finds the voucher and the market, so the two tables must agree on it.
  _marketDefinition = definitions.Get<MarketDefinition>(voucherId);
  _contractorId = definitions.Get<PresentationDefinition>(_voucherDef->PresentationDataId)->ContractorId;
  _skeleton->Init(definitions.Get<ContractorDefinition>(_contractorId)->Skeleton, "", 0, {0, 0});
  if (_chestImage) _chestImage->Sprite = Context()->AssetManager->GetSprite(_marketDefinition->EventSpriteId);
}

void EventPopupTreasureTabBehaviour::Show() {
  if (!_voucherDef) return;
  InitButton();
  RegisterEvent<&EventPopupTreasureTabBehaviour::OnVoucherReceived>();
  RegisterEvent<&EventPopupTreasureTabBehaviour::OnMarketSoldOut>();
}

void EventPopupTreasureTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupTreasureTabBehaviour::OnVoucherReceived>();
  UnregisterEvent<&EventPopupTreasureTabBehaviour::OnMarketSoldOut>();
}

std::string EventPopupTreasureTabBehaviour::OwnMarketId() const {
  const Shared<VoucherData> voucher = Context()->GetModel<IVoucherModel>()->Get(_voucherDef->Id);
  return voucher ? voucher->MarketId : "";
}

// An empty id, an unknown market, a sold-out one and an expired one all give null, so callers need
// a single test.
Shared<MarketData> EventPopupTreasureTabBehaviour::FindOpenMarket(const std::string& marketId) const {
  const Shared<MarketData> market = marketId.empty() ? nullptr : Context()->GetModel<IMarketModel>()->GetById(marketId);
  return market && !market->IsSoldOut() && !market->HasExpired(Context()->ServerTime()) ? market : nullptr;
}

void EventPopupTreasureTabBehaviour::InitButton() {
  if (const Shared<MarketData> market = FindOpenMarket(OwnMarketId())) {
    // Captures the id instead of the market: OpenMarket looks it up again on the click, and does
    // nothing if the market has expired since.
    _purchaseButton->Init(engine::Delegate<>([this, id = market->Id()] { OpenMarket(id); }));
    _purchaseButton->SetStyle(ButtonStyle::NeutralLarge);
    return _purchaseButton->SetContent(LocalizationProvider::Translate("GUI992"));
  }
  // Passed as a function, so the answer can be asked for again while a purchase is awaited, not
  // fixed at setup.
  const auto isForSale = [id = _voucherDef->Id] { return !Context()->GetModel<IVoucherModel>()->IsAwaited(id); };
  _purchaseButton->Init(MakeShared<BuyWithArticlesStrategy>(*Context(), _voucherDef->Price(), isForSale),
                        [id = _voucherDef->Id] { Context()->ProcessCommand(PurchaseVoucherInput{id}); });
}

bool EventPopupTreasureTabBehaviour::OpenMarket(const std::string& marketId) {
  const Shared<MarketData> market = FindOpenMarket(marketId);
  if (!market) return false;
  Context()->PopupManager->Open<MarketPopupBehaviour>()->Init(
      {.Market = market,
       .HeaderLocaKey = _marketDefinition->WindowTitleLocaKey,
       .DescriptionLocaKey = _marketDefinition->WindowDescriptionLocaKey,
       .Sprite = Context()->AssetManager->GetContractorSprite(_contractorId),
       .OnTurntableClose = engine::Bind<&EventPopupTreasureTabBehaviour::ReopenTreasureTab>(this)});
  return true;
}

void EventPopupTreasureTabBehaviour::ReopenTreasureTab() const {
  EventUtils::Reopen(_eventData, Identifier(), *Context());
}

void EventPopupTreasureTabBehaviour::OnVoucherReceived(const VoucherModel::OnVoucherReceived& event) {
  // Vouchers of other events are reported here too.
  if (event.VoucherId != _voucherDef->Id) return;
  // Done before the popup opens, so the tab underneath already has its button in the market role.
  InitButton();
  OpenMarket(OwnMarketId());
}
