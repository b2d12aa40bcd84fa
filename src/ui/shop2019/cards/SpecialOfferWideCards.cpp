/*
 * Implements three wide cards for special offers, each building on the one before. The base Init
 * fills the common parts and calls virtual steps for icons, which the last class replaces. The
 * middle class adds a subtitle and sends packs with a container to the turntable instead of the
 * popup. Small elements come from a pool that the base Init empties first, so derived classes must
 * call it before they add their own.
 */
#include "ui/shop2019/cards/SpecialOfferWideCards.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/cards/SpecialOfferCards.h"

void SpecialOfferWideElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  // Clears the overlay that a tap on a container pack turns on, in case the card is filled again.
  ShowProcessingOverlay(false, true);
  RefreshAvailability();
  OfferDisplay::Tint(ColorableImages, pack.UiBackgroundColor());
  const TrainTraits traits = GetPowerRegionAndEra(pack.Reward());
  // The name has room for one figure: the power, or the region when the power is 0. Power 120 with
  // region 2 gives 120; power 0 with region 2 gives 2.
  const std::int32_t figure = traits.Power != 0 ? traits.Power : traits.Region;
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(pack.NameLocaKey, figure), pack.Id, *Context());

  const RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(pack.Reward());
  // Gives back the elements of an earlier Init; without this a second one would add its icons to
  // the old ones.
  _elements.ReturnAll();
  CreateBigIconsFromItems(reward);
  // CapacityText is filled only when small icons are off. A power of 0 writes a single blank over
  // any older text.
  if (CreateRewardIconsToggle) {
    CreateRewardIcons(reward, traits);
  } else if (CapacityText) {
    CapacityText->Value = traits.Power == 0 ? " " : LocalizationProvider::Translate("GUI899", traits.Power);
  }

  BadgePrefab->Init(*offer);
  OfferDisplay::ShowPicture(TrainImage, pack.UiOfferImage, *Context());
  MainBuyButton->OnClick.Set(engine::Bind<&SpecialOfferWideElementBehaviour::OnBuyButtonClicked>(this));
  Update();
}

void SpecialOfferWideElementBehaviour::Update() {
  // Updates may come before Init has set an offer.
  if (!_specialOffer) return;
  OfferDisplay::ShowTimeLeft(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt, *Context());
  // The count shown changes only with purchases, while the time left is written on every update.
  if (_specialOffer->PurchaseCount() != _shownPurchaseCount) RefreshAvailability();
}

bool SpecialOfferWideElementBehaviour::HasId(std::int32_t id) const { return _specialOffer->DefinitionId() == id; }

void SpecialOfferWideElementBehaviour::RefreshAvailability() {
  _shownPurchaseCount = _specialOffer->PurchaseCount();
  ShowSoldOutOverlay(!_specialOffer->IsAvailable());
  AvailableCountText->Value = OfferDisplay::Availability(*_specialOffer);
}

// Virtual, so the binding made in the base Init reaches the override of a derived card.
void SpecialOfferWideElementBehaviour::OnBuyButtonClicked() {
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(_specialOffer);
}

void SpecialOfferWideSingleContainerElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  SpecialOfferWideElementBehaviour::Init(offer);
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  const auto container = GetFirstContainer(*offer, *Context());
  TextArguments arguments;
  // Only a "lucky" container passes a figure to the subtitle: the length of its train list, so 5
  // entries give 5. Other packs translate the text without arguments.
  if (container && container->ContainerTypeId()->VisualType == "lucky") {
    arguments.emplace_back(static_cast<std::int32_t>(container->SpecificTrains().size()));
  }
  OfferDisplay::SetText(SubtitleText, LocalizationProvider::Translate(pack.DescriptionLocaKey, arguments));
  OfferDisplay::Tint(ColorableTexts, pack.UiTextColor());
}

void SpecialOfferWideSingleContainerElementBehaviour::OnBuyButtonClicked() {
  // Without a container the base handler takes over, with its own expiry check and the popup.
  if (!GetFirstContainer(*_specialOffer, *Context())) return SpecialOfferWideElementBehaviour::OnBuyButtonClicked();
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  ShowProcessingOverlay(true, true);  // until the shop comes back, with new cards
  ShowOnTurntable(_specialOffer, *Context());
}

// The order matters: the base Init empties the pool, so the rarity and power items can only be
// added after it.
void SpecialOfferWideElementGuanoBehaviour::Init(const Shared<SpecialOffer>& offer) {
  SpecialOfferWideSingleContainerElementBehaviour::Init(offer);
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  CreateRarityAndPowerItems(pack.Reward());
  // Replaces the title set by the base Init, this time without the power or region figure.
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(pack.NameLocaKey), pack.Id, *Context());
}

// Containers of one kind share a single big icon that gets their count; other items get none here.
void SpecialOfferWideElementGuanoBehaviour::CreateBigIconsFromItems(const RewardVO& reward) {
  for (const auto& [item, count] : GroupItemsByKind(reward)) {
    if (item.Id == ItemType::Container)
      _elements.Take(BigIconElementsRoot, BigContainerElementPrefab).Init(item, count);
  }
}

// Called only when small icons are switched on, whereas the rarity and power items are made in
// either case.
void SpecialOfferWideElementGuanoBehaviour::CreateRewardIcons(const RewardVO& reward, const TrainTraits&) {
  CreateArticleElements(reward, OfferPackElementsVerticalRoot);
}

void SpecialOfferWideElementGuanoBehaviour::CreateRarityAndPowerItems(const RewardVO& reward) {
  for (const auto& kind : GroupItemsByKind(reward)) {
    if (kind.Item.Id != ItemType::Container) continue;
    const auto container = Context()->Definitions().Get<ContainerDefinition>(kind.Item.Value);
    const std::vector<std::int32_t>& trains = container->SpecificTrains();
    // Looks for two neighbours that differ; finding none means the list repeats a single train. So
    // 7, 7, 7 is shown and 7, 7, 9 is skipped, as no one rarity would speak for it. The empty test
    // keeps front() below valid.
    if (trains.empty() || std::ranges::adjacent_find(trains, std::not_equal_to()) != trains.end()) continue;

    _elements.Take(OfferPackElementsRoot, RarityElementPrefab).Init(trains.front());
    _elements.Take(OfferPackElementsRoot, ContentSeparator);
    _elements.Take(OfferPackElementsRoot, CapacityElementPrefab)
        .Init(*Context()->Definitions().Get<TrainDefinition>(trains.front()), container->Power);
  }
}
