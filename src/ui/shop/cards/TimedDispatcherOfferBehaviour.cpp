/*
 * Shows the common part of a dispatcher card and keeps it up to date. Show subscribes to
 * dispatcher changes and, for a dispatcher at work, schedules Refresh for the end of that work.
 * Refresh belongs to the derived card, which calls Show again from there.
 */
#include "ui/shop/cards/TimedDispatcherOfferBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void TimedDispatcherOfferBehaviour::Show(const Row<TemporaryDispatcherDefinition>& definition,
                                         const std::string& nameKey) {
  RegisterEvent<&TimedDispatcherOfferBehaviour::OnDispatcherChanged>();
  _definition = definition;
  CardParts::SetName(_nameText, LocalizationProvider::Translate(nameKey), definition->Id);
  _dispatcherImage->Sprite = Context()->AssetManager->GetDispatcherSprite(definition->AssetName);
  const DateTime end = Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherExpireAt(definition->Id);
  _countdown->Init(end, "");
  CardParts::Show(_activePanel, IsAtWork(definition->Id));
  // Without this the card would depend on a change event to drop the active panel when the time is
  // up.
  if (IsAtWork(definition->Id)) ScheduleOnce<&TimedDispatcherOfferBehaviour::Refresh>(end);
}

void TimedDispatcherOfferBehaviour::OnReturnToPool() {
  // A card in the pool must not go on refreshing for a dispatcher it no longer shows.
  Unschedule<&TimedDispatcherOfferBehaviour::Refresh>();
  UnregisterEvent<&TimedDispatcherOfferBehaviour::OnDispatcherChanged>();
}

bool TimedDispatcherOfferBehaviour::IsAtWork(std::int32_t dispatcherId) {
  return Context()->GetModel<IDispatcherModel>()->IsTemporaryDispatcherActive(dispatcherId);
}

void TimedDispatcherOfferBehaviour::PlayDispatcherPurchasedAnimation(std::int32_t dispatcherId) const {
  if (!IsAtWork(dispatcherId)) CardParts::FlyDispatcherFrom(*this, Dispatcher::Temporary);
}
