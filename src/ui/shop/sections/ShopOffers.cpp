/*
 * Holds the parts of the shop offers that need game state: prices, rewards, stock and what happens
 * once a purchase is confirmed. Each purchase first runs a command or a stock call and goes on to
 * animation or navigation only if that succeeds. GoldOffer then raises OnPurchased itself, whereas
 * DailyOffer raises it when the purchase event for its slot arrives.
 */
#include "ui/shop/sections/ShopOffers.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/ShopStock.h"

namespace {

constexpr float FlightDelay = 0.5f;

}  // namespace

PriceVO ContainerOffer::Price() const {
  // The free price keeps the row's price article and sets only the amount to 0, so the currency is
  // still known.
  return ShopOfferUtils::IsFreeInTutorial(*_row, _context) ? ArticleVO{_row->PriceArticleId, 0} : _row->Price();
}

RewardVO ContainerOffer::Reward() const {
  std::vector<ItemVO> items;
  // One item of amount 1 for each listed id; an id listed twice gives two items.
  for (const std::int32_t id : _row->Containers()) items.push_back({ItemType::Container, id, 1});
  return RewardVO(std::move(items));
}

DateTime ContainerOffer::AvailableFrom() const {
  return _context.GetModel<IShopModel>()->GetOfferContainerAvailableFrom(*_row);
}

std::string ContainerOffer::SpriteId() const {
  // The last container supplies the sprite, and back() on an empty list would be undefined
  // behaviour.
  if (_row->Containers().empty()) return {};
  return _context.Definitions().Get<ContainerDefinition>(_row->Containers().back())->ContainerTypeId()->SpriteId;
}

void ContainerOffer::OnPurchaseConfirmed(DateTime) {
  // A refused command shows a message and leaves the player in the shop; the roulette opens only
  // after the command went through.
  if (!_context.ProcessCommand(BuyContainerInput{.OfferId = _row->Id, .Amount = 1})) {
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI179"));
  }
  _context.ScreenNavigatorManager->NavigateToTrainRoulette(ShopPopupBehaviour::StepAside(ShopCategory::Container));
}

void ContainerOffer::OnShowRoulette() {
  _context.ScreenNavigatorManager->NavigateToTrainRoulette(_row,
                                                           ShopPopupBehaviour::StepAside(ShopCategory::Container));
}

// Reading slot in the base initialiser is sound although it is moved further down: the base is
// constructed before the members, so the pointer is still full at that point.
DailyOffer::DailyOffer(PresentationContext& context, Shared<ShopDailyOfferItemSessionData> slot, std::int32_t levelFrom,
                       engine::Color color)
    : OfferOfRow(context, context.Definitions().Get<DailyOfferDefinition>(slot->DefinitionId), color),
      _slot(std::move(slot)),
      _levelFrom(levelFrom) {
  context.EventAggregator()->Register(engine::Bind<&DailyOffer::OnDailyOfferPurchased>(this));
}

std::int32_t DailyOffer::AvailableCount() const {
  // -1 means no limit and must bypass the subtraction, or it would be clamped to 0 and look sold
  // out. Otherwise a limit of 3 with 1 bought leaves 2, and with 4 bought leaves 0, not -1.
  return _row->AvailabilityCount == -1 ? -1 : std::max(0, _row->AvailabilityCount - _slot->PurchaseCount);
}

void DailyOffer::OnPurchaseConfirmed(DateTime) {
  if (!ShopStock::BuyDailySlot(_context, _slot, 1)) return;
  // Only the first article of the reward flies; a reward without articles is collected with no
  // animation.
  if (const std::optional<ItemVO> article = _slot->Reward.First(ItemType::Article)) {
    _context.ArticleAnimatorManager->AnimateCollect(article->ToArticle(), FlightDelay);
  }
}

void DailyOffer::OnShowRoulette() {
  _context.ScreenNavigatorManager->NavigateToTrainRoulette(_slot, ShopPopupBehaviour::StepAside());
}

void DailyOffer::OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event) {
  // The event tells of a purchase in some slot, so each offer compares slot numbers and reacts to
  // its own.
  if (event.Slot == _slot->Slot) OnPurchased.Call();
}

RewardVO GoldOffer::Reward() const {
  return RewardVO(
      ItemVO::FromArticle({SpecialArticles::Gold, _context.GetModel<IShopModel>()->CalculateGoldFromOffer(*_row)}));
}

void GoldOffer::OnPurchaseConfirmed(DateTime) {
  if (!_context.ProcessCommand(BuyGoldInput{.OfferId = _row->Id})) return;
  // Index 0 exists because Reward always builds exactly one item, the gold.
  _context.ArticleAnimatorManager->AnimateCollect(Reward()[0].ToArticle(), FlightDelay);
  OnPurchased.Call();
}
