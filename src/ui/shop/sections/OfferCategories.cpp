/*
 * Fills the shop sections that sell ordinary offers. A section lists its offers in CreateOffers;
 * InitOffers sorts them, makes a card for each and remembers the cards by offer id. Each Fill then
 * reports the opening of the section, using the unsorted list where it sends ids or references.
 * CardSizes measures the templates without making cards, and relies on the same choice of template
 * by position. The daily section also refills itself when its offer ends or a new one arrives.
 */
#include "ui/shop/sections/OfferCategories.h"

#include "app/managers/NotificationManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/player/AbTestModel.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/sections/ShopOffers.h"

namespace {

/// Of the rows that are on sale now, for this player's side of their A/B test.
template <class Offer, class Definition>
std::vector<Shared<IOffer>> OffersOnSale(PresentationContext& context, engine::Color color) {
  std::vector<Shared<IOffer>> offers;
  for (const Row<Definition>& row : context.Definitions().Get<Definition>()) {
    // A row without a test category is meant for everyone, and the test model is not asked.
    // Otherwise the player's version in that test has to equal the row's.
    const bool isMeant = row->AbTestCategory.empty() ||
                         context.GetModel<IAbTestModel>()->GetVersion(row->AbTestCategory) == row->AbTestVersion;
    if (isMeant && row->IsValid(context.ServerTime())) offers.push_back(MakeShared<Offer>(context, row, color));
  }
  return offers;
}

}  // namespace

OfferCategoryBehaviour::Offers OfferCategoryBehaviour::InitOffers() {
  const Offers offers = CreateOffers();
  Offers sorted = offers;
  // Only the copy is sorted, so the list returned keeps its order for tracking. Equal priorities
  // keep their order too: offers with priorities 1, 5 and 5 are shown as second, third, first.
  std::ranges::stable_sort(sorted, std::greater(), [](const Shared<IOffer>& offer) { return offer->Priority(); });
  // Entries from an earlier fill would lead GetOffer to cards that no longer show those offers.
  _offers.clear();
  for (std::size_t index = 0; index < sorted.size(); ++index) {
    // The index is the place after sorting, so the large card, if used, goes to the offer of
    // highest priority.
    ShopOfferBehaviour& card = AddCard(PrefabAt(index));
    card.Init(sorted[index]);
    _offers[sorted[index]->Id()] = &card;
  }
  return offers;
}

std::vector<engine::Vector2> OfferCategoryBehaviour::CardSizes() const {
  // The size depends on the position alone, so the offers need no sorting here: three of them give
  // one large and two small sizes if the first is large.
  std::vector<engine::Vector2> sizes(CreateOffers().size());
  for (std::size_t index = 0; index < sizes.size(); ++index) sizes[index] = SizeOfCard(*PrefabAt(index));
  return sizes;
}

std::vector<std::int32_t> OfferCategoryBehaviour::IdsOf(const Offers& offers) {
  std::vector<std::int32_t> ids;
  for (const Shared<IOffer>& offer : offers) ids.push_back(offer->Id());
  return ids;
}

engine::Ref<engine::SceneObject> OfferCategoryBehaviour::GetOffer(std::int32_t offerId) const {
  const auto found = _offers.find(offerId);
  return found != _offers.end() ? &found->second->GetReferencableObject() : nullptr;
}

OfferCategoryBehaviour::Offers ContainerCategoryBehaviour::CreateOffers() const {
  Offers offers;
  for (const auto& row : Context()->GetModel<IShopModel>()->GetMostSuitableContainersPerOffer()) {
    offers.push_back(MakeShared<ContainerOffer>(*Context(), row, _offerColor));
  }
  return offers;
}

void ContainerCategoryBehaviour::Fill() {
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainers(IdsOf(InitOffers())));
}

OfferCategoryBehaviour::Offers DailyCategoryBehaviour::CreateOffers() const {
  Offers offers;
  // The slots may be missing, which gives an empty section and not an error.
  if (const auto& slots = Context()->GetModel<IShopModel>()->GetDailyOffer()->OfferItems) {
    for (const auto& slot : *slots) offers.push_back(MakeShared<DailyOffer>(*Context(), slot, _offerColor));
  }
  return offers;
}

void DailyCategoryBehaviour::Fill() {
  // Registered before the refresh, so that an offer the refresh brings is not missed.
  RegisterEvent<&DailyCategoryBehaviour::OnDailyOfferReceived>();
  ShopStock::RefreshDailyOffer(*Context());
  const DateTime end = Context()->GetModel<IShopModel>()->GetDailyOffer()->ExpireAt;
  if (_header) _header->Init(Category(), end);
  // The end is still ahead here, so this call sets the timer. For an end that has passed, the
  // section waits for the event instead.
  if (end > Context()->ServerTime()) OnExpiry();
  // The offer and its badge count as seen only if at least one card was shown.
  if (!InitOffers().empty()) {
    ShopStock::MarkDailyOfferSeen(*Context());
    Context()->NotificationManager->MarkAsSeen(NotificationConstants::DailyOfferItems);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDailyOffer());
}

/// The scheduler's clock is not the server's: called early, it waits for the rest.
void DailyCategoryBehaviour::OnExpiry() {
  const TimeSpan left = Context()->GetModel<IShopModel>()->GetDailyOffer()->ExpireAt - Context()->ServerTime();
  // With 10 seconds left it schedules itself for 10; if half a second remains when it is called,
  // it waits that half second more. The end is read from the model each time, so a newer offer
  // with a later end prolongs the wait.
  if (left > TimeSpan::Zero()) return ScheduleOnce<&DailyCategoryBehaviour::OnExpiry>(left);
  Refill();
}

void DailyCategoryBehaviour::Refill() {
  // The old width has to be taken before Init replaces the cards. An unchanged width spares the
  // popup a new layout.
  const float width = SizeOfCard(*this).x;
  Init(Category());
  if (SizeOfCard(*this).x != width) Context()->PopupManager->Get<ShopPopupBehaviour>()->RefitSections();
}

void DailyCategoryBehaviour::OnReturnToPool() {
  UnregisterEvent<&DailyCategoryBehaviour::OnDailyOfferReceived>();
  // Together with the line above this keeps a pooled section from being refilled; the base class
  // cleans up after that.
  Unschedule<&DailyCategoryBehaviour::OnExpiry>();
  OfferCategoryBehaviour::OnReturnToPool();
}

OfferCategoryBehaviour::Offers GemCategoryBehaviour::CreateOffers() const {
  return OffersOnSale<GemOffer, OfferGemDefinition>(*Context(), _offerColor);
}

void GemCategoryBehaviour::Fill() {
  ShopOpenEvent::References references;
  // The cards of the offers are made here, before the wall is added, which puts the wall last.
  // Each price must have a reference id.
  for (const Shared<IOffer>& offer : InitOffers()) references.push_back(offer->Price().ReferenceId.value().ToText());
  if (ShopStock::HasOfferWall(*Context())) AddCard(_offerWall).Init();
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGemOffer(references));
}

std::vector<engine::Vector2> GemCategoryBehaviour::CardSizes() const {
  std::vector<engine::Vector2> sizes = OfferCategoryBehaviour::CardSizes();
  // Added last and under the same condition as in Fill, so that sizes and cards correspond one to
  // one.
  if (ShopStock::HasOfferWall(*Context())) sizes.push_back(SizeOfCard(*_offerWall));
  return sizes;
}

OfferCategoryBehaviour::Offers GoldCategoryBehaviour::CreateOffers() const {
  return OffersOnSale<GoldOffer, OfferGoldDefinition>(*Context(), _offerColor);
}

void GoldCategoryBehaviour::Fill() {
  // InitOffers runs first as the innermost argument, so the cards exist before the event is sent.
  // The ids follow the order of the definitions and not that of the cards.
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateGoldOffer(IdsOf(InitOffers())));
}
