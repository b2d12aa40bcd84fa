/*
 * Sells a market slot through the roulette and schedules the popup to close when the market
 * expires.
 */
#include "ui/popups/containers/strategies/TrainRouletteMarkerOfferPopupStrategy.h"

#include "model/shop/MarketModel.h"
#include "ui/popups/containers/MarketOffer.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"

void TrainRouletteMarkerOfferPopupStrategy::ShowOffer() {
  ShowForSale(_offer->Reward(), _offer->Price(), _offer->AvailabilityCount(), _offer->PurchasedCount());
  // A slot without a market gets the earliest possible date instead of an open end.
  Context.Scheduler()->ScheduleOnce(engine::Bind<&TrainRouletteMarkerOfferPopupStrategy::CloseRoulette>(this),
                                    _offer->Market ? _offer->Market->ExpiresAt() : DateTime::MinValue());
}

bool TrainRouletteMarkerOfferPopupStrategy::Purchase(int) {
  return MarketOffer::Purchase(Context, *_offer, Context.ServerTime());
}

void TrainRouletteMarkerOfferPopupStrategy::CloseRoulette() { _popup->OnClosePopup(); }

// The scheduled call is bound to this strategy, so it must be withdrawn before the strategy goes
// away.
void TrainRouletteMarkerOfferPopupStrategy::Dispose() {
  Context.Scheduler()->Unschedule(engine::Bind<&TrainRouletteMarkerOfferPopupStrategy::CloseRoulette>(this));
}
