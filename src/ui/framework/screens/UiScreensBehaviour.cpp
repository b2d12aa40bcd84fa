/*
 * Brings up popups that the player did not ask for, at the start of the game and when events
 * arrive. Start checks the player's level at once, and a routine looks for gifts and special
 * offers after a delay. Offers go through PopupQueueBehaviour and end in the shop, and a stored
 * mark keeps the same offer from returning at every start.
 */
#include "ui/framework/screens/UiScreensBehaviour.h"

#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/rewards/GiftModel.h"
#include "ui/framework/popups/PopupQueueBehaviour.h"

namespace {
// Kept in the player preferences, so it outlasts the session.
constexpr const char* OfferSeenKey = "SPECIAL_OFFER_SEEN_AFTER_STARTUP";
}

void UiScreensBehaviour::Awake() {
  // Listening begins in Awake, ahead of the level check in Start, so that an event raised by that
  // check is not missed.
  RegisterEvent<&UiScreensBehaviour::OnPlayerNeedsLevelUp>();
  RegisterEvent<&UiScreensBehaviour::OnSpecialOfferReceived>();
}

void UiScreensBehaviour::Start() {
  ScreensBaseBehaviour::Start();
  Context()->GetModel<IPlayerModel>()->CheckAndTriggerPlayerLevelUp();
  StartRoutine(OpenStartPopups());
}

engine::Routine UiScreensBehaviour::OpenStartPopups() {
  const float delay = Context()->Definitions().GetGameSettingFloatOrDefault("ui", "popup_delay_on_game_start", 2);
  // Two seconds, unless the game settings give another value.
  co_await engine::Seconds(delay);
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::CheckAndShowStartPopups>(this));
}

void UiScreensBehaviour::ExecuteOrRegisterToTutorial(const engine::Delegate<>& action) {
  // AWAITS(TutorialSequenceBehaviour): an ActiveInstance that is not IsDetermined runs it when it has finished.
  action();
}

void UiScreensBehaviour::OnPlayerNeedsLevelUp(const PlayerModel::OnPlayerNeedLevelUpEvent&) {
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::OpenLevelUpPopup>(this));
}

void UiScreensBehaviour::OpenLevelUpPopup() {
  PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::OpenLevelUpPopupInternal>(this));
}

void UiScreensBehaviour::OpenLevelUpPopupInternal() {
  // AWAITS(PlayerLevelUpPopupBehaviour): open it.
}

void UiScreensBehaviour::CheckAndShowStartPopups() {
  CheckAndShowGiftPopup();
  CheckAndShowSpecialOfferShopPopup();
}

void UiScreensBehaviour::CheckAndShowGiftPopup() {
  // Without gifts there is nothing to show, and the check for offers follows either way.
  if (Context()->GetModel<IGiftModel>()->GetGifts().empty()) return;
  // AWAITS(ClaimGiftPopupBehaviour): open it at once, with the first gift.
}

void UiScreensBehaviour::OnSpecialOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) {
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::ShowNewSpecialOffer>(this));
}

void UiScreensBehaviour::ShowNewSpecialOffer() {
  // Clearing the mark gives a new offer one more showing. It is shown now; the next start finds
  // the mark false, sets it and shows the offer again if it is still available; the start after
  // that stays quiet.
  Context()->PlayerPrefsManager->SetBool(OfferSeenKey, false);
  ShowSpecialOfferShopPopup();
}

void UiScreensBehaviour::CheckAndShowSpecialOfferShopPopup() {
  // Tested before the mark, so a start without offers leaves the mark as it is.
  if (Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(Context()->ServerTime()).empty()) return;
  if (Context()->PlayerPrefsManager->GetBool(OfferSeenKey)) return;
  // Set before the feature test in the next call, so a player whose offer popups are switched off
  // is marked as well.
  Context()->PlayerPrefsManager->SetBool(OfferSeenKey, true);
  ShowSpecialOfferShopPopup();
}

void UiScreensBehaviour::ShowSpecialOfferShopPopup() {
  // Both ways to the offer, the start check and the event, pass through here, so the feature
  // silences both.
  if (Context()->GetModel<IPlayerFeature>()->HasFeature("no_special_offer_popups")) return;
  // Only the call is queued; the screen and the way back are determined when it runs.
  PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::ShowSpecialOfferShopPopupInternal>(this));
}

void UiScreensBehaviour::ShowSpecialOfferShopPopupInternal() {
  ScreenNavigatorManager& navigator = *Context()->ScreenNavigatorManager;
  // From the turntable the shop gets a way back that does nothing; from any other screen it gets
  // the navigator's own.
  const bool isOnTurntable = Context()->ScreenManager->ActiveScreen() == ScreenEnum::Turntable;
  navigator.NavigateToShop(ShopCategoryOrder::SpecialOffer,
                           isOnTurntable ? engine::Delegate<>([] {}) : navigator.WayBack());
}
