/*
 * Sells an item of an event shop through the roulette, with the end of the event as the expiry
 * given to the base class. Purchase looks the event up again, because it may be gone by then.
 */
#include "ui/popups/containers/strategies/TrainRouletteEventOfferPopupStrategy.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"

namespace {

// An unknown event yields the latest possible date, so it sets no practical end.
DateTime EndOf(std::int32_t eventId, const PresentationContext& context) {
  const Shared<EventData> event = context.GetModel<IEventsModel>()->Get(eventId);
  return event ? event->Availability().ExpiresAt : DateTime::MaxValue();
}

}  // namespace

// The base class is initialised before the members, so EventId is read before the offer is moved.
TrainRouletteEventOfferPopupStrategy::TrainRouletteEventOfferPopupStrategy(PresentationContext& context,
                                                                           Row<EventShopItemDefinition> offer,
                                                                           Shared<EventShopData> data)
    : TrainRoulettePopupStrategy(context, EndOf(offer->EventId, context)),
      _offer(std::move(offer)),
      _data(std::move(data)) {}

void TrainRouletteEventOfferPopupStrategy::ShowOffer() {
  ShowForSale(_offer->Reward(), _offer->PriceArticle(), _offer->AvailabilityCount, _data->Count);
}

bool TrainRouletteEventOfferPopupStrategy::Purchase(int) {
  const Shared<EventData> event = Context.GetModel<IEventsModel>()->Get(_offer->EventId);
  if (!event) return false;
  // Both the event and the item must have started. If the event began at 10:00 and the item is
  // available from 12:00, a purchase at 11:00 shows the text and is refused.
  if (!event->Availability().HasStarted(Context.ServerTime()) || Context.ServerTime() < _offer->AvailableFrom) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI773"));
    return false;
  }
  return Context.ProcessCommand(EventShopPurchaseCommandInput(*event, _offer->Slot));
}
