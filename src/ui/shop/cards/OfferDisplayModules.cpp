/*
 * Fills the separate parts of an offer card, each from one side of the offer. Each Init first
 * hands the offer to the OfferModuleBehaviour base and then sets its own widgets. Where a widget
 * is optional or does not suit the offer, the result of CardParts::Show decides whether it is
 * written to at all.
 */
#include "ui/shop/cards/OfferDisplayModules.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/OfferContents.h"

void OfferAvailabilityModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  const std::int32_t count = offer->AvailableCount();
  if (CardParts::Show(_availabilityText, count > 0)) {
    _availabilityText->Value = LocalizationProvider::Translate("GUI430") + " " + std::to_string(count) + "x";
  }
  // With 3 left the text ends in 3x and there is no overlay, with 0 there is only the overlay, and
  // a negative count shows neither.
  CardParts::Show(_soldOutOverlay, count == 0);
}

void OfferExpirationModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  const DateTime end = offer->AvailableTo();
  // An end at either extreme of DateTime counts as no end, so there is nothing to count down to.
  if (CardParts::Show(_countdown, end != DateTime::MinValue() && end != DateTime::MaxValue())) {
    _countdown->Init(end, LocalizationProvider::Translate("GUI344"));
  }
}

void OfferLevelFromModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  _levelFromText->Value = LocalizationProvider::Translate("GUI078", offer->LevelFrom());
  // If the offer asks for level 10, the overlay is on at level 9 and off at 10.
  _overlay->SetActive(Context()->GetModel<IPlayerModel>()->Level() < offer->LevelFrom());
}

void OfferNameModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  CardParts::SetName(_nameText, LocalizationProvider::Translate(offer->NameLocaKey()), offer->Id());
}

void OfferNotificationModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  if (_notification) _notification->Init(_notificationStyle, _notificationIdentifier, offer->Id());
}

void OfferRewardModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  _rewards->Init(offer->Reward());
}

void OfferTrainModuleBehaviour::Init(const Shared<IOffer>& offer) {
  OfferModuleBehaviour::Init(offer);
  const RewardVO reward = offer->Reward();
  const Row<ContainerDefinition> container = OfferContents::GetFirstContainer(reward, *Context());
  const bool hasOnlyTrains = container && container->IsTrainOnlyContainer();
  // Any article in the reward rules the region out, even if all the trains share one. The
  // container is tested first, so a reward without one is not dereferenced.
  const bool hasRegion =
      container && !reward.HasItems(ItemType::Article) && container->HasRegionTrains() && container->AreSameRegion();

  CardParts::Show(_uniqueTrainText, hasOnlyTrains && container->HasUniqueTrain());
  if (CardParts::Show(_regionBadge, hasRegion)) _regionBadge->Init(*container);
  if (CardParts::Show(_capacityBadge, hasOnlyTrains && container->Power > 0)) _capacityBadge->Init(*container);
  // The lines below read the container, so they are reached only if there is one.
  if (!CardParts::Show(_nameText, static_cast<bool>(container))) return;

  TextArguments arguments;
  // The trains share one region here, so the first stands for all. Without a shared region the
  // name is translated with no argument.
  if (hasRegion) arguments.push_back(container->TrainRegions().front());
  CardParts::SetName(_nameText, LocalizationProvider::Translate(offer->NameLocaKey(), arguments), offer->Id());
}
