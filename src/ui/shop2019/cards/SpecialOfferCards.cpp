/*
 * Implements two cards for special offer packs and the helpers they share. The generic card fills
 * whichever widgets its template has, and a tap leads to the turntable for a pack with a
 * container, or else to a popup. The other card sells the pack directly and polls in Update for
 * changes in purchase count and buyability. Both keep the offer given to Init and read it in all
 * later steps, so Init must run before HasId or a tap.
 */
#include "ui/shop2019/cards/SpecialOfferCards.h"

#include <fmt/ranges.h>

#include "app/managers/AssetManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

namespace {

/// "24 hours", "2 days".
std::string HireTimeInWords(std::int32_t seconds) {
  constexpr std::int32_t Hour = 3600;
  // The limit is 25 hours so that a full day still reads as hours: 86400 seconds give 24, while
  // 172800 give 2 days. Division drops the remainder.
  if (seconds < 25 * Hour) return fmt::format("{} {}", seconds / Hour, LocalizationProvider::Translate("GUI644"));
  return fmt::format("{} {}", seconds / (24 * Hour), LocalizationProvider::Translate("GUI643"));
}

}  // namespace

// Only the first container of the reward counts. The item's Value is the id of the container
// definition.
Row<ContainerDefinition> GetFirstContainer(const SpecialOffer& offer, const PresentationContext& context) {
  const std::optional<ItemVO> item = offer.Definition->Reward().First(ItemType::Container);
  return item ? context.Definitions().Get<ContainerDefinition>(item->Value) : Row<ContainerDefinition>();
}

// Uses the shop popup without a check, so it must exist when this is called.
void ShowOnTurntable(const Shared<SpecialOffer>& offer, PresentationContext& context) {
  SpecialOfferPurchase::TrackActivation(*offer, context);
  context.ScreenNavigatorManager->NavigateToTrainRoulette(
      offer, context.PopupManager->Get<ShopPopup2019Behaviour>()->StepAside(ShopCategoryOrder::SpecialOffer));
}

void GenericSpecialOfferElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  const auto container = GetFirstContainer(*offer, *Context());
  TextArguments arguments;
  // A pack without a container passes 0, so the placeholder still gets a value.
  if (DisplayPowerNumber) arguments.emplace_back(container ? container->Power : 0);
  NameText->Value = LocalizationProvider::Translate(pack.NameLocaKey, arguments) +
                    (Context()->IsDebug() ? std::to_string(pack.Id) : "");
  OfferDisplay::SetText(DescriptionText, LocalizationProvider::Translate(pack.DescriptionLocaKey));
  if (BadgePanel) BadgePanel->Init(*offer);
  if (OfferImage && !pack.UiOfferImage.empty())
    OfferImage->Sprite = Context()->AssetManager->GetSprite(pack.UiOfferImage);
  OfferDisplay::Tint(BackgroundColorGraphics, pack.UiBackgroundColor());
  UpdateRewards();
  // The button gets its handler before UpdateConstraints decides whether it can be pressed.
  if (ShowOfferButton) {
    ShowOfferButton->Init(engine::Bind<&GenericSpecialOfferElementBehaviour::OnShowOfferButtonClicked>(this));
  }
  UpdateConstraints();
  if (container) UpdateVehicleVisuals(*container);
}

bool GenericSpecialOfferElementBehaviour::HasId(std::int32_t id) const { return _specialOffer->DefinitionId() == id; }

// Also handed to SpecialOfferPopup as a callback, so it reads the offer anew and can run many
// times after Init.
void GenericSpecialOfferElementBehaviour::UpdateConstraints() {
  if (SoldOutOverlay) SoldOutOverlay->SetActive(!_specialOffer->IsAvailable());
  if (ShowOfferButton) ShowOfferButton->SetInteractable(_specialOffer->IsAvailable());
  if (!OfferConstraints) return;
  // A negative count is shown as a text instead of a number: -1 gives the translation of "GUI543",
  // 3 gives "3".
  const std::int32_t count = _specialOffer->AvailableCount();
  OfferConstraints->Init(_specialOffer->GroupData->Availability().ExpiresAt,
                         count < 0 ? LocalizationProvider::Translate("GUI543") : std::to_string(count));
}

void GenericSpecialOfferElementBehaviour::UpdateRewards() {
  // The amounts shown are those scaled for the player's region, not the plain ones of the
  // definition.
  RewardVO reward =
      Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(_specialOffer->Definition->Reward());
  // Containers are dropped from the list unless the template asks for them. Items may be none,
  // hence the test before it is dereferenced.
  if (!DisplayContainerReward && reward.Items) {
    std::erase_if(*reward.Items, [](const ItemVO& item) { return item.Id == ItemType::Container; });
  }
  Rewards.Init(reward);
}

// A container that names specific trains is shown by the first of them, with rarity, name and
// capacity. One that names none shows at most a region and its power.
void GenericSpecialOfferElementBehaviour::UpdateVehicleVisuals(const ContainerDefinition& container) {
  using Texts = LocalizationProvider;
  if (VehicleRegion && container.HasRegionTrains()) VehicleRegion->Init(container.TrainRegions().front());
  // Must stay ahead of the lookup below, which takes the front of the train list. A power of 0
  // means there is nothing to show.
  if (!container.HasSpecificTrains()) {
    if (VehicleCapacity && container.Power != 0) VehicleCapacity->Init(container.Power);
    return;
  }

  const auto train = Context()->Definitions().Get<TrainDefinition>(container.SpecificTrains().front());
  const auto rarity = Context()->Definitions().Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity));
  if (VehicleRarity) VehicleRarity->Init(train->Id);
  OfferDisplay::SetText(VehicleRarityLabel, Texts::Translate(rarity->LocaKey) + " " + Texts::Translate("GUI249"));
  OfferDisplay::SetText(VehicleName, Texts::Translate(train->LocaKey));
  if (!VehicleCapacity) return;
  // The container's power alone; otherwise the train is passed along with it.
  if (ShowOnlyMinimalVehicleCapacity) return VehicleCapacity->Init(container.Power);
  VehicleCapacity->Init(*train, container.Power);
}

void GenericSpecialOfferElementBehaviour::OnShowOfferButtonClicked() {
  // The offer may have run out since the card was filled, so expiry is tested before either way to
  // buy opens.
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  if (GetFirstContainer(*_specialOffer, *Context())) return ShowOnTurntable(_specialOffer, *Context());
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(
      _specialOffer, engine::Bind<&GenericSpecialOfferElementBehaviour::UpdateConstraints>(this));
}

void Shop2019SpecialOfferPackElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  OfferDisplay::SetTitle(TitleText, LocalizationProvider::Translate(pack.NameLocaKey), pack.Id, *Context());
  OfferDisplay::Tint(BackgroundImages, pack.UiBackgroundColor());
  if (ShopRewardItemIconsPanel) ShopRewardItemIconsPanel->Init(pack);
  const RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(pack.Reward());
  if (ShopRewardAmountsPanel) ShopRewardAmountsPanel->Init(reward);
  // A pack of nothing but temporary dispatchers hides the chance info; one other kind of item is
  // enough to show it.
  ChanceInfoButton->Object().SetActive(reward.HasItemsExcept(ItemType::TemporaryDispatcher));
  ChanceInfoButton->OnClick.Set([] { Context()->PopupManager->Open<ChanceInfoTemporaryPopupBehaviour>(); });
  BadgePrefab->Init(*offer);
  UpdateAvailableCount();
  // Shows the time at once instead of waiting for the next update. UpdateAvailableCount has run
  // before, so the comparison in Update starts from current values.
  Update();
}

void Shop2019SpecialOfferPackElementBehaviour::Update() {
  // Updates may come before Init has set an offer.
  if (!_specialOffer) return;
  OfferDisplay::ShowTimeLeftOrExpired(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt,
                                      *Context());
  // Refreshes the count, overlay and button only on a change. CanBuy is compared as well, since
  // its answer can change without a purchase of this pack.
  if (_specialOffer->PurchaseCount() != _shownPurchaseCount ||
      SpecialOfferPurchase::CanBuy(*_specialOffer, *Context()) != _shownAsBuyable) {
    UpdateAvailableCount();
  }
}

bool Shop2019SpecialOfferPackElementBehaviour::HasId(std::int32_t id) const {
  return _specialOffer->DefinitionId() == id;
}

// Records the values it shows, which Update compares with the offer. Without this the card would
// be rebuilt on each update after a change.
void Shop2019SpecialOfferPackElementBehaviour::UpdateAvailableCount() {
  _shownPurchaseCount = _specialOffer->PurchaseCount();
  _shownAsBuyable = SpecialOfferPurchase::CanBuy(*_specialOffer, *Context());
  OfferDisplay::SetText(AvailableCountText, OfferDisplay::Availability(*_specialOffer));
  SoldOutOverlay->SetActive(!_specialOffer->IsAvailable());
  SpecialOfferPurchase::InitButton(*BuyButton, *_specialOffer, *Context(),
                                   engine::Bind<&Shop2019SpecialOfferPackElementBehaviour::OnBuyButtonClicked>(this));
}

void Shop2019SpecialOfferPackElementBehaviour::OnBuyButtonClicked() {
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  const std::string warning = ActiveDispatchersWarning();
  // No dispatcher of the pack is active, so there is nothing to ask and the purchase starts
  // directly. Otherwise Buy runs from the confirmation popup.
  if (warning.empty()) return Buy();
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(
      ConfirmationPopupProperties{warning, engine::Bind<&Shop2019SpecialOfferPackElementBehaviour::Buy>(this)});
}

// Sorts the pack's dispatchers into active and inactive and builds one sentence for each group.
// With A active and B and C not, the first names "A" and the second "B, C", with two line breaks
// between them.
std::string Shop2019SpecialOfferPackElementBehaviour::ActiveDispatchersWarning() const {
  std::vector<std::string> active;
  std::vector<std::string> inactive;
  std::int32_t seconds = 0;
  for (const ItemVO& item : _specialOffer->Definition->Reward()) {
    if (item.Id != ItemType::TemporaryDispatcher) continue;
    // For a dispatcher, Amount is the hire time in seconds and Value is its id. Both sentences
    // share one time, that of the last dispatcher read.
    seconds = item.Amount;
    const auto dispatcher = Context()->Definitions().Get<TemporaryDispatcherDefinition>(item.Value);
    const bool isActive = Context()->GetModel<IDispatcherModel>()->IsTemporaryDispatcherActive(item.Value);
    (isActive ? active : inactive).push_back(LocalizationProvider::Translate(dispatcher->NameLocaKey));
  }
  // Inactive dispatchers alone need no warning; they are mentioned only beside an active one.
  if (active.empty()) return {};

  // The names are the first argument of the translation, the hire time the second.
  const auto sentence = [&](const char* key, const std::vector<std::string>& names) {
    return LocalizationProvider::Translate(key, fmt::format("{}", fmt::join(names, ", ")), HireTimeInWords(seconds));
  };
  return sentence("GUI641", active) + (inactive.empty() ? "" : "<br><br>" + sentence("GUI642", inactive));
}

void Shop2019SpecialOfferPackElementBehaviour::Buy() {
  // The callback holds the shared offer and not the card, so the reward can be animated even if
  // the card is gone by then.
  SpecialOfferPurchase::Buy(_specialOffer, *Context(),
                            [offer = _specialOffer] { SpecialOfferPurchase::AnimateReward(*offer, *Context()); });
}
