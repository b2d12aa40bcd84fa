/*
 * Fills three shop cards for dispatchers and carries out their purchases. Each card rebuilds
 * itself in Refresh, which runs from Init and again when a dispatcher changes; the two with a time
 * limit also renew their times in Update. Prices go through ShopPayment before a command is sent,
 * while the video button hires from its own callback. Both ways end in Purchase, which tells by
 * the number of train slots whether a dispatcher has been added. The event card sends no command
 * itself and opens the popup of its special offer.
 */
#include "ui/shop2019/cards/DispatcherCards.h"

#include <fmt/format.h>

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/tweens/Tween.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/player/PlayerModel.h"
#include "model/shop/SpecialOffer.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/time/UpdateState.h"

namespace {

// A punch broken off halfway would leave the transform at an odd scale. Ending the running tweens
// and setting the scale back to 1 lets quick repeats start from the same size.
void Punch(engine::Transform& transform) {
  engine::KillTweens(transform);
  transform.SetLocalScale({1, 1, 1});
  engine::PunchScale(transform, {0.1f, 0.1f, 0.1f}, 0.5f, 1, 0);
}

void ShowPortrait(const std::vector<engine::Ref<engine::Image>>& images,
                  const TemporaryDispatcherDefinition& dispatcher, const PresentationContext& context) {
  for (const auto& image : images) image->Sprite = context.AssetManager->GetDispatcherSprite(dispatcher.AssetName);
}

}  // namespace

// Success is not read from the command: the slots are counted before and after it, so the model
// has to be up to date when ProcessCommand returns. Going from 3 to 4 plays the animation and
// returns true; staying at 3 returns false, and the caller decides what to show.
bool DispatcherCardBehaviour::Purchase(const CommandInput& input, const engine::Component& button) {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const std::int32_t slotsBefore = dispatchers->GetTrainSlots(Context()->ServerTime());
  Context()->ProcessCommand(input);
  if (dispatchers->GetTrainSlots(Context()->ServerTime()) <= slotsBefore) return false;

  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::ShipPilotVisual, 1},
                                                    button.GetTransform().Position());
  Punch(GetTransform());
  return true;
}

void Shop2019DispatcherPermanentElementBehaviour::Refresh() {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const auto next = dispatchers->GetNextDispatcherPermanent();
  const std::int32_t current = dispatchers->GetTrainSlotsPermanent();
  // SlotsCount is the total of the next level, not its gain: with 3 slots now and 4 then, the text
  // reads 3 with a coloured + 1. Without a next level the plain number is shown.
  CurrentDispatchersCount->Value =
      next ? fmt::format("{} <color=#7FFF19>+ {}", current, next->SlotsCount - current) : std::to_string(current);
  if (next && next->PriceArticles().size() == 2) return ShowPrices(*next);

  // A next level with another number of prices does not fit the two buttons. It is logged, and the
  // card then takes the same state as when no level is left.
  if (next) {
    Log::Error("Dispatcher definition contains more or less than 2 price articles! This is incompatible with shop UI!");
  }
  StateMachine->SetState(MaxReached);
  if (NotificationBubble) NotificationBubble->SetActive(false);
}

// Sorts the prices by article: gems go to one button and text, another article to the second pair.
// A price is open from its unlock level on, that level included. At level 10, with gems from 8 and
// the article from 12, only gemsOn is true and the state is GemON_ArticleOFF.
void Shop2019DispatcherPermanentElementBehaviour::ShowPrices(const OfferPermanentDispatcherDefinition& next) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  bool gemsOn = false;
  bool articleOn = false;
  for (std::size_t place = 0; place < next.PriceArticles().size(); ++place) {
    const ArticleVO price = next.PriceArticles()[place];
    // Paired with the prices by position; at() throws if there are fewer unlock levels than
    // prices.
    const std::int32_t unlockLevel = next.UnlockLevels().at(place);
    const bool inGems = price.Id == SpecialArticles::Gems;
    const auto button = inGems ? BuyWithGemsButton : BuyWithArticlesButton;
    button->InitBuyWithArticles(price, engine::Delegate<>([=, this] { Upgrade(price, button); }).OwnedBy(this))
        .SetEnabled(level >= unlockLevel);
    (inGems ? UnlockAtLevelForGemsText : UnlockAtLevelForMaterialsText)->Value =
        LocalizationProvider::Translate("GUI078", unlockLevel);
    (inGems ? gemsOn : articleOn) |= level >= unlockLevel;
  }
  StateMachine->SetState(gemsOn ? (articleOn ? GemON_ArticleON : GemON_ArticleOFF)
                                : (articleOn ? GemOFF_ArticleON : GemOFF_ArticleOFF));
  if (!NotificationBubble) return;
  // The bubble needs at least one open price, and stays off once the model counts this level as
  // visited.
  NotificationBubble->SetActive((gemsOn || articleOn) &&
                                !Context()->GetModel<IDispatcherModel>()->IsDispatcherPermanentVisitedInShop(level));
}

void Shop2019DispatcherPermanentElementBehaviour::Upgrade(ArticleVO price,
                                                          const engine::Ref<BuyButtonPrefabBehaviour>& button) {
  // Given to Pay as a callback and not called here, so that the command waits for the payment; the
  // button goes along as the start of the flight.
  const auto upgrade = [=, this] { Purchase(PermanentDispatcherUpgradeInput{price.Id}, *button); };
  ShopPayment::Pay(*Context(), price, engine::Delegate<>(upgrade).OwnedBy(this));
}

void Shop2019DispatcherTemporaryElementBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition,
                                                       std::optional<std::int32_t> unlockedByDispatcherId) {
  _temporaryDispatcherDefinition = definition;
  _unlockedByDispatcherId = unlockedByDispatcherId;
  _offers = Context()->Definitions().GetOfferTemporaryDispatcherDefinitions(definition->Id);
  OfferDisplay::SetTitle(DispatcherNameText, LocalizationProvider::Translate(definition->NameLocaKey), definition->Id,
                         *Context());
  ShowPortrait(DispatcherImage, *definition, *Context());
  Refresh();
}

void Shop2019DispatcherTemporaryElementBehaviour::Update() {
  // Update may come before Init, when there is no definition to read. Only the times and the lock
  // are renewed here; the offers stay as Init loaded them.
  if (_temporaryDispatcherDefinition && UpdateState::LowPriorityPrimeUpdate()) RefreshActivityText();
}

// The offers decide the kind of card. Two or more give a short and a long hire, from the first two
// in the list; a single one for a video gives the video button; anything else, an empty list
// included, is shown as an event's dispatcher, with no button set up.
void Shop2019DispatcherTemporaryElementBehaviour::Refresh() {
  if (_offers.size() >= 2) {
    DispatcherTypeStateMachine->CheckAndSetState(State_GemDispatcher);
    InitBuyButton(BuyShortButton, _offers[0]);
    InitBuyButton(BuyLongButton, _offers[1]);
  } else if (_offers.size() == 1 && _offers[0]->ArticleId == SpecialArticles::VideoReward) {
    DispatcherTypeStateMachine->CheckAndSetState(State_VideoAdDispatcher);
    InitVideoButton(_offers[0]);
  } else {
    DispatcherTypeStateMachine->CheckAndSetState(State_EventDispatcher);
  }
  // Comes after the buttons have been set up, so that the lock decides last whether they are
  // enabled.
  RefreshActivityText();
}

void Shop2019DispatcherTemporaryElementBehaviour::InitVideoButton(const HireOffer& offer) {
  const auto hire = [this, id = offer->Id](DateTime) { Hire(id, *VideoRewardButton); };
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::TemporaryDispatcher,
                          Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherVideoRewardAvailableTime(),
                          VideoRewardButtonBehaviour::Callback(hire).OwnedBy(this));
  VideoRewardDurationText->Value = DispatcherModel::GetFormattedTime(offer->Duration);
}

void Shop2019DispatcherTemporaryElementBehaviour::InitBuyButton(const engine::Ref<BuyButtonPrefabBehaviour>& button,
                                                                const HireOffer& offer) {
  const auto hire = engine::Delegate<>([this, button, id = offer->Id] { Hire(id, *button); }).OwnedBy(this);
  const ArticleVO price = offer->PriceArticle();
  button->InitBuyWithArticles(price, [price, hire] { ShopPayment::Pay(*Context(), price, hire); });
}

void Shop2019DispatcherTemporaryElementBehaviour::RefreshActivityText() {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const DateTime now = Context()->ServerTime();
  const DateTime expiry = dispatchers->GetTemporaryDispatcherExpireAt(_temporaryDispatcherDefinition->Id);
  // His own running hire comes before the lock. At 12:00, with an expiry of 13:00, he is active
  // whatever the other one does. With his own at 11:00 and the other's at 11:30 he is locked; with
  // the other's at 14:00, or with no other set, he is inactive and can be hired.
  const bool isActive = expiry > now;
  const bool isLocked = !isActive && _unlockedByDispatcherId &&
                        dispatchers->GetTemporaryDispatcherExpireAt(*_unlockedByDispatcherId) < now;

  TextsStateMachine->CheckAndSetState(isActive ? State_Active : isLocked ? State_Locked : State_Inactive);
  BuyShortButton->SetEnabled(!isLocked);
  BuyLongButton->SetEnabled(!isLocked);
  UpdateDurationTexts(isActive);
  OfferDisplay::ShowTimeLeft(ActiveTimeText, expiry, *Context());
  // Past this line the optional holds a value, since isLocked is true only with one.
  if (!isLocked) return;
  const auto other = Context()->Definitions().Get<TemporaryDispatcherDefinition>(*_unlockedByDispatcherId);
  DispatcherLockedText->Value =
      LocalizationProvider::Translate("GUI434", LocalizationProvider::Translate(other->NameLocaKey));
}

void Shop2019DispatcherTemporaryElementBehaviour::UpdateDurationTexts(bool isActive) {
  // The two texts take their times from the first and second offer, so a card with fewer has
  // nothing to fill in.
  if (_offers.size() < 2) return;
  const std::string prefix = isActive ? LocalizationProvider::Translate("GUI640") + " " : "";
  ShortDurationText->Value = prefix + DispatcherModel::GetFormattedTime(_offers[0]->Duration);
  LongDurationText->Value = prefix + DispatcherModel::GetFormattedTime(_offers[1]->Duration);
}

// Purchase has already punched the card when it returns true, so only the other case needs a sign
// here, on the time text.
void Shop2019DispatcherTemporaryElementBehaviour::Hire(std::int32_t offerId, const engine::Component& button) {
  // Without a new slot he was at work already, and stays longer.
  if (!Purchase(TemporaryDispatcherHireInput{offerId}, button)) Punch(ActiveTimeText->GetTransform());
}

void ShopDispatcherEventElementBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition) {
  _dispatcherDefinition = definition;
  OfferDisplay::SetTitle(DispatcherNameText, LocalizationProvider::Translate("GUI751"), definition->Id, *Context());
  ShowPortrait(DispatcherImage, *definition, *Context());
  EventPassButton->OnClick.Set(engine::Bind<&ShopDispatcherEventElementBehaviour::OnEventPassClicked>(this));
  Refresh();
}

void ShopDispatcherEventElementBehaviour::Update() {
  if (_dispatcherDefinition && UpdateState::LowPriorityPrimeUpdate()) RefreshTimes();
}

void ShopDispatcherEventElementBehaviour::Refresh() {
  // Looked up before RefreshTimes, which reads the stored offer for the second countdown.
  _specialOffer = FindOffer();
  RefreshTimes();
  if (_specialOffer) AvailableCountText->Value = OfferDisplay::Availability(*_specialOffer);
}

void ShopDispatcherEventElementBehaviour::RefreshTimes() {
  const DateTime expiry =
      Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherExpireAt(_dispatcherDefinition->Id);
  const bool isActive = expiry > Context()->ServerTime();
  StateMachine->CheckAndSetState(isActive ? ActiveStateName : InactiveStateName);
  EventPassButton->Interactable = !isActive;
  OfferDisplay::ShowTimeLeft(TimeLeftText, expiry, *Context());
  // Returns before GroupData is read when there is no offer; the dispatcher's own time above is
  // shown either way.
  if (SpecialOfferExtensions::IsNullOrEmpty(_specialOffer)) return;
  OfferDisplay::ShowTimeLeft(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt, *Context());
}

Shared<SpecialOffer> ShopDispatcherEventElementBehaviour::FindOffer() const {
  return ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::EventDispatcher, _dispatcherDefinition->Id, *Context());
}

void ShopDispatcherEventElementBehaviour::OnEventPassClicked() {
  // Asked for anew, because the stored offer dates from the last Refresh; without an offer the
  // click opens nothing.
  if (const Shared<SpecialOffer> offer = FindOffer()) Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer);
}
