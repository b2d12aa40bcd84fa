/*
 * Decides when the game opens a level-up, gift, tracking or offer popup by itself. A request first
 * waits for a running tutorial, then in PopupQueueBehaviour, and much can change meanwhile. The
 * level-up, gift and offer actions therefore check their condition again when their turn comes.
 * Offers are tracked in _unseenOffers, which is filled at the start and by new offers, and emptied
 * when a shop opens.
 */
#include "ui/framework/game/screens/UiScreensBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/startup/GameApplication.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/TrackingAuthorizationModel.h"
#include "model/rewards/GiftModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/questionnaires/TrackingAuthorizationPopup.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/PlayerLevelUpPopupBehaviour.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

using namespace GameSettingConst;

// Registered before Start, whose level check may raise the first of these events.
void UiScreensBehaviour::Awake() {
  RegisterEvent<&UiScreensBehaviour::OnPlayerNeedsLevelUp>();
  RegisterEvent<&UiScreensBehaviour::OnSpecialOfferReceived>();
  RegisterEvent<&UiScreensBehaviour::OnPopupOpened>();
}

void UiScreensBehaviour::Start() {
  ScreensBaseBehaviour::Start();
  // Whatever is on offer at the start counts as unseen, as no shop has been opened yet.
  _unseenOffers = ShopStock::SpecialGroups(*Context());
  Context()->GetModel<IPlayerModel>()->CheckAndTriggerPlayerLevelUp();
  StartRoutine(OpenStartPopups());
}

// Waits for the end of loading frame by frame, then for the delay from the definitions, or two
// seconds if they give none.
engine::Routine UiScreensBehaviour::OpenStartPopups() {
  const float delay = Context()->Definitions().GetGameSettingFloatOrDefault(MODULE_UI, POPUP_DELAY_ON_GAME_START, 2);
  // Counted from the end of the start, so that a first lesson has begun by then.
  while (GetStartStatus() != StartStatus::Loaded) co_await engine::NextFrame();
  co_await engine::Seconds(delay);
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::CheckAndShowStartPopups>(this));
}

// Runs the action at once if no tutorial is active or the active one is determined; otherwise the
// tutorial's finished event runs it.
void UiScreensBehaviour::ExecuteOrRegisterToTutorial(const engine::Delegate<>& action) {
  const engine::Ref<TutorialSequenceBehaviour> sequence = TutorialSequenceBehaviour::ActiveInstance;
  if (sequence && !sequence->IsDetermined) return sequence->RegisterOnFinishedEvent(action);
  action();
}

void UiScreensBehaviour::OnPlayerNeedsLevelUp(const PlayerModel::OnPlayerNeedLevelUpEvent&) {
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::OpenLevelUpPopup>(this));
}

void UiScreensBehaviour::OpenLevelUpPopup() {
  PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::OpenLevelUpPopupInternal>(this));
}

void UiScreensBehaviour::OpenLevelUpPopupInternal() {
  // Experience that came while the popup was open has asked for it again, for the level that is now behind.
  if (IsLevelUpDue()) Context()->PopupManager->Open<PlayerLevelUpPopupBehaviour>();
}

// Due when the experience reaches the threshold of the current level, that level being below the
// highest. With a threshold of 500, 499 is too little and 500 is enough; at level 30 of 30 no
// amount counts. Without a MAX_LEVEL setting there is in effect no limit.
bool UiScreensBehaviour::IsLevelUpDue() {
  const PlayerData& player = Context()->GetModel<IPlayerModel>()->GetPlayer();
  const std::int32_t highest = Context()->Definitions().GetGameSettingIntOrDefault(
      MODULE_PLAYER, MAX_LEVEL, std::numeric_limits<std::int32_t>::max());
  const std::int32_t xp = Context()->GetModel<IWarehouseModel>()->GetAmount(SpecialArticles::Xp);
  return player.SessionData->PlayerLevel < highest && xp >= player.CurrentLevelDefinition->Xp;
}

// Queues the gift first, then the tracking question, then the offer.
void UiScreensBehaviour::CheckAndShowStartPopups() {
  if (!Context()->GetModel<IGiftModel>()->GetGifts().empty())
    PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::CheckAndShowGiftPopup>(this));
  if (Context()->GetModel<ITrackingAuthorizationModel>()->ShouldOpen(Context()->ServerTime())) {
    PopupQueueBehaviour::Enqueue([] { Context()->PopupManager->Open<TrackingAuthorizationPopup>(); });
  }
  CheckAndShowSpecialOfferShopPopup();
}

// Shows one gift a turn. With three gifts it opens the first and queues itself again; the next
// turn reads the list afresh and does nothing if it is empty by then.
void UiScreensBehaviour::CheckAndShowGiftPopup() {
  const std::vector<Shared<GiftSessionData>>& gifts = Context()->GetModel<IGiftModel>()->GetGifts();
  if (gifts.empty()) return;
  Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(*gifts.front());
  if (gifts.size() > 1) PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::CheckAndShowGiftPopup>(this));
}

// An offer counts only if it is both unseen and still on sale, so ended ones need not be removed
// from the list. With A and B unseen, a shop selling B and C gives true, one selling only C gives
// false.
bool UiScreensBehaviour::HasUnseenOffer() const {
  return std::ranges::any_of(ShopStock::SpecialGroups(*Context()),
                             [this](const auto& offer) { return std::ranges::count(_unseenOffers, offer) > 0; });
}

// Either shop popup empties the whole list, however it was opened, so an offer popup that is still
// waiting will find nothing to show.
void UiScreensBehaviour::OnPopupOpened(const OnPopupOpenedEvent& event) {
  const PopupBehaviour* popup = event.Popup.get();
  if (dynamic_cast<const ShopPopup2019Behaviour*>(popup) || dynamic_cast<const ShopPopupBehaviour*>(popup))
    _unseenOffers.clear();
}

void UiScreensBehaviour::OnSpecialOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent& event) {
  if (!ShopStock::IsSpecialGroup(*event.SpecialOffer)) return;
  // Noted before any waiting, so that a visit to the shop during the tutorial can clear it again.
  _unseenOffers.push_back(event.SpecialOffer);
  ExecuteOrRegisterToTutorial(engine::Bind<&UiScreensBehaviour::ShowNewSpecialOffer>(this));
}

// Clearing the stored flag lets the next start of the game show offers once more.
void UiScreensBehaviour::ShowNewSpecialOffer() {
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::SPECIAL_OFFER_SEEN_AFTER_STARTUP, false);
  ShowSpecialOfferShopPopup();
}

// The flag is kept in the player's preferences: once set, later starts stay quiet until a new
// offer clears it.
void UiScreensBehaviour::CheckAndShowSpecialOfferShopPopup() {
  if (!HasUnseenOffer()) return;
  if (Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::SPECIAL_OFFER_SEEN_AFTER_STARTUP)) return;
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::SPECIAL_OFFER_SEEN_AFTER_STARTUP, true);
  ShowSpecialOfferShopPopup();
}

void UiScreensBehaviour::ShowSpecialOfferShopPopup() {
  if (Context()->GetModel<IPlayerFeature>()->HasFeature(Feature::NoSpecialOfferPopups)) return;
  PopupQueueBehaviour::Enqueue(engine::Bind<&UiScreensBehaviour::ShowSpecialOfferShopPopupInternal>(this));
}

void UiScreensBehaviour::ShowSpecialOfferShopPopupInternal() {
  // While it waited, the offers may have ended, or the player has been to the shop.
  if (!HasUnseenOffer()) return;
  // What the player has earned comes before what the shop would like to sell.
  if (IsLevelUpDue()) {
    // Queued again before the level-up opens, so the offer is put off and not lost; on its next
    // turn all the checks run again.
    ShowSpecialOfferShopPopup();
    return OpenLevelUpPopupInternal();
  }
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::SpecialOffer);
}
