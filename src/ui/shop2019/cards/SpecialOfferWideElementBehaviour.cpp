/*
 * Fills a wide shop card from one special offer and keeps its countdown and stock current. Init
 * stores the offer and builds the title, icons, badge and picture; Update then works from the
 * stored offer, showing the time left at each call and the stock again once the purchase count has
 * moved. Derived cards vary the icons and the tap by overriding the virtual methods that Init
 * calls or binds.
 */
#include "ui/shop2019/cards/SpecialOfferWideElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

void SpecialOfferWideElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  // This must come first: PackDefinition and RefreshAvailability read the stored offer.
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = PackDefinition();
  ShowProcessingOverlay(false);
  RefreshAvailability();
  UpdateImageColors(pack.UiBackgroundColor());
  const TrainTraits traits = GetPowerRegionAndEra(pack.Reward());
  // The title shows the power if there is one, else the region: power 120 with region 3 gives 120,
  // power 0 with region 3 gives 3.
  const std::int32_t figure = traits.Power != 0 ? traits.Power : traits.Region;
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(pack.NameLocaKey, figure), pack.Id, *Context());

  const RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(pack.Reward());
  // Clears the icons of an earlier Init, so a derived card may add its own only after this point.
  _elements.ReturnAll();
  CreateBigIconsFromItems(reward);
  if (CreateRewardIconsToggle) {
    CreateRewardIcons(reward, traits);
  } else {
    CreateRewardText(traits.Power);
  }

  BadgePrefab->Init(*offer);
  if (PriceElement) PriceElement->Init(pack);
  OfferDisplay::ShowPicture(TrainImage, pack.UiOfferImage, *Context());
  // OnBuyButtonClicked is virtual, so the binding reaches the override of a derived card.
  MainBuyButton->OnClick.Set(engine::Bind<&SpecialOfferWideElementBehaviour::OnBuyButtonClicked>(this));
  Update();
}

void SpecialOfferWideElementBehaviour::CreateRewardText(std::int32_t power) {
  OfferDisplay::SetText(CapacityText, power == 0 ? " " : LocalizationProvider::Translate("GUI899", power));
}

const OfferSpecialPackDefinition& SpecialOfferWideElementBehaviour::PackDefinition() const {
  return *_specialOffer->Definition;
}

bool SpecialOfferWideElementBehaviour::IsOfferActive() const { return _specialOffer->IsAvailable(); }

void SpecialOfferWideElementBehaviour::Update() {
  // There is nothing to show until Init has stored an offer.
  if (!_specialOffer) return;
  OfferDisplay::ShowTimeLeft(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt, *Context());
  // RefreshAvailability stores the new count, so the overlay and the text are redone once per
  // change, not at each call.
  if (_specialOffer->PurchaseCount() != _shownPurchaseCount) RefreshAvailability();
}

bool SpecialOfferWideElementBehaviour::HasId(std::int32_t id) const { return _specialOffer->DefinitionId() == id; }

void SpecialOfferWideElementBehaviour::RefreshAvailability() {
  _shownPurchaseCount = _specialOffer->PurchaseCount();
  ShowSoldOutOverlay(!IsOfferActive());
  AvailableCountText->Value = OfferDisplay::Availability(*_specialOffer);
}

void SpecialOfferWideElementBehaviour::OnBuyButtonClicked() {
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(_specialOffer);
}
