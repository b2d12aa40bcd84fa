/*
 * Shows the daily offer's slots with a timer and replaces them when the offer changes.
 * InitializeCategory subscribes to the arrival of an offer and builds the cards; while the tab is
 * initialized, Update also watches for a due refresh. Both paths end in Rebuild, which tears down
 * before it builds, so the subscription and the timer are not doubled. The offer itself is read
 * from the shop model each time.
 */
#include "ui/shop2019/categories/Shop2019DailyOfferCategoryBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/cards/DailyOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019DailyOfferElementBehaviour.h"
#include "utils/time/UpdateState.h"

void Shop2019RefreshDailyOfferTimeBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshLabel();
}

void Shop2019RefreshDailyOfferTimeBehaviour::RefreshLabel() {
  OfferDisplay::ShowTimeLeft(TimeLabel, Context()->GetModel<IShopModel>()->GetDailyOffer()->ExpireAt, *Context());
}

const Shared<ShopDailyOfferSessionData>& Shop2019DailyOfferCategoryBehaviour::Offer() {
  return Context()->GetModel<IShopModel>()->GetDailyOffer();
}

// No item list at all counts as empty; a list without entries doesn't, and gets a message instead
// of cards.
bool Shop2019DailyOfferCategoryBehaviour::IsEmpty() const { return !Offer()->OfferItems; }

void Shop2019DailyOfferCategoryBehaviour::InitializeCategory() {
  // Set before the early return below, so a tab without an offer still reacts to one that arrives
  // and still checks for a refresh.
  _isInitialized = true;
  RegisterEvent<&Shop2019DailyOfferCategoryBehaviour::OnDailyOfferReceived>();
  ClearShopElements();
  ShopStock::RefreshDailyOffer(*Context());
  if (IsEmpty()) return;

  if (Offer()->OfferItems->empty()) {
    EmptyCategoryText->Object().SetActive(true);
    EmptyCategoryText->Value =
        LocalizationProvider::Translate("GUI078", Context()->Definitions().GetOfferDailyUnlockLevels());
  } else {
    RefreshTimerElementInstance = &engine::Instantiate(*RefreshTimerElementPrefab, RefreshTimerParent.get());
    // Puts the timer ahead of the other children of its parent.
    RefreshTimerElementInstance->SetAsFirstSibling();
    InstantiateSlots();
    ShopStock::MarkDailyOfferSeen(*Context());
  }
  Context()->EventTracking().SendDailyOfferPresentedEvent();
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDailyOffer());
}

void Shop2019DailyOfferCategoryBehaviour::InstantiateSlots() {
  // Wide slots advance the index too, though they aren't given it: for narrow, wide, narrow the
  // narrow cards get 0 and 2.
  std::int32_t index = 0;
  for (const auto& slot : *Offer()->OfferItems) {
    if (Context()->Definitions().Get<DailyOfferDefinition>(slot->DefinitionId)->IsWide()) {
      InstantiateShopElement(DailyOfferWideShopElementPrefab)->Init(Offer(), slot);
    } else {
      InstantiateShopElement(DailyOfferShopElementPrefab)->Init(slot, index);
    }
    ++index;
  }
}

void Shop2019DailyOfferCategoryBehaviour::UninitializeCategory() {
  // Deselecting the tab and disabling the object can both lead here. The exchange lets only the
  // first call through, so the event is unregistered once for each registration.
  if (!std::exchange(_isInitialized, false)) return;
  if (Context()) UnregisterEvent<&Shop2019DailyOfferCategoryBehaviour::OnDailyOfferReceived>();
  // The field is emptied as the timer is destroyed, so that no reference to the old one is kept.
  if (const auto timer = std::exchange(RefreshTimerElementInstance, nullptr)) timer->Destroy();
  if (EmptyCategoryText) EmptyCategoryText->Object().SetActive(false);
}

void Shop2019DailyOfferCategoryBehaviour::Update() {
  if (_isInitialized && UpdateState::MediumPriorityPrimeUpdate() && ShopStock::NeedsDailyRefresh(*Context())) Rebuild();
}

void Shop2019DailyOfferCategoryBehaviour::Rebuild() {
  // Resets the flag, without which the next teardown would skip its work, and drops the old timer
  // before a new one is made.
  UninitializeCategory();
  InitializeCategory();
}
