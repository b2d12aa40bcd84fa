/*
 * Shows a special pack as a shop card and opens it on a click. Init stores the offer and fills the
 * card from its definition in one pass; the container in the reward, if there is one, also
 * supplies the power for the name and the region, capacity and rarity of the vehicle. Several
 * widgets are optional and are checked before use. A click leads to the turntable for a pack with
 * a container and otherwise to the popup, which is given UpdateConstraints to renew the card.
 */
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/ShowOfferButtonBehaviour.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

void GenericSpecialOfferElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  UpdateVisuals();
}

// Dereferences the stored offer, so Init must have run before this or a method that uses it.
const OfferSpecialPackDefinition& GenericSpecialOfferElementBehaviour::PackDefinition() const {
  return *_specialOffer->Definition;
}

Row<ContainerDefinition> GenericSpecialOfferElementBehaviour::GetContainerDefinition() const {
  return OfferContents::GetFirstContainer(PackDefinition().Reward(), *Context());
}

void GenericSpecialOfferElementBehaviour::UpdateVisuals() {
  const OfferSpecialPackDefinition& pack = PackDefinition();
  UpdateConstraints();
  UpdateName();
  OfferDisplay::SetText(DescriptionText, LocalizationProvider::Translate(pack.DescriptionLocaKey));
  if (BadgePanel) BadgePanel->Init(pack);
  // Without an image name the picture already on the card stays.
  if (!pack.UiOfferImage.empty()) OfferDisplay::ShowPicture(OfferImage, pack.UiOfferImage, *Context());
  OfferDisplay::Tint(BackgroundColorGraphics, pack.UiBackgroundColor());
  UpdateRewards();
  if (ShowOfferButton) {
    ShowOfferButton->Init(engine::Bind<&GenericSpecialOfferElementBehaviour::OnShowOfferButtonClicked>(this));
  }
  if (PriceElement) PriceElement->Init(pack);
  UpdateVehicleVisuals();
}

void GenericSpecialOfferElementBehaviour::UpdateName() {
  TextArguments arguments;
  // With DisplayPowerNumber set, an argument is added even without a container, then as 0, so that
  // the translation still gets its value.
  if (const auto container = GetContainerDefinition(); DisplayPowerNumber) {
    arguments.emplace_back(container ? container->Power : 0);
  }
  const std::string name = LocalizationProvider::Translate(PackDefinition().NameLocaKey, arguments);
  // In debug mode the id follows without a space: a pack named Pack with id 42 reads Pack42.
  NameText->Value = Context()->IsDebug() ? name + std::to_string(PackDefinition().Id) : name;
}

bool GenericSpecialOfferElementBehaviour::HasId(std::int32_t id) const { return _specialOffer->DefinitionId() == id; }

void GenericSpecialOfferElementBehaviour::UpdateConstraints() {
  if (SoldOutOverlay) SoldOutOverlay->SetActive(!_specialOffer->IsAvailable());
  if (ShowOfferButton) ShowOfferButton->SetInteractable(_specialOffer->IsAvailable());
  if (!OfferConstraints) return;
  // A negative count is not printed but replaced by a translated text; 0 and above appear as
  // numbers.
  const std::int32_t count = _specialOffer->AvailableCount();
  OfferConstraints->Init(_specialOffer->GroupData->Availability().ExpiresAt,
                         count < 0 ? LocalizationProvider::Translate("GUI543") : std::to_string(count));
}

void GenericSpecialOfferElementBehaviour::UpdateRewards() {
  RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(PackDefinition().Reward());
  // Items may be missing, hence the check; only containers are taken out, and the other goods stay
  // in the list.
  if (!DisplayContainerReward && reward.Items) {
    std::erase_if(*reward.Items, [](const ItemVO& item) { return item.Id == ItemType::Container; });
  }
  Rewards.Init(reward);
}

void GenericSpecialOfferElementBehaviour::UpdateVehicleVisuals() {
  using Texts = LocalizationProvider;
  const auto container = GetContainerDefinition();
  if (!container) return;
  if (VehicleRegion && container->HasRegionTrains()) VehicleRegion->Init(container->TrainRegions().front());
  const auto vehicle = GetVehicleDefinition(*container);
  // Comes before the return below, because a container without a specific train can still show its
  // power.
  UpdateVehicleCapacity(*container, vehicle);
  if (!vehicle) return;

  // The enum value of the rarity serves as the id of its definition.
  const auto rarity = Context()->Definitions().Get<RarityDefinition>(static_cast<std::int32_t>(vehicle->Rarity));
  if (VehicleRarity) VehicleRarity->Init(vehicle->Id);
  OfferDisplay::SetText(VehicleRarityLabel, Texts::Translate(rarity->LocaKey) + " " + Texts::Translate("GUI249"));
  OfferDisplay::SetText(VehicleName, Texts::Translate(vehicle->LocaKey));
}

Row<TrainDefinition> GenericSpecialOfferElementBehaviour::GetVehicleDefinition(const ContainerDefinition& container) {
  // Calling front() needs a list that is not empty; without specific trains the result is null,
  // which callers have to expect.
  if (!container.HasSpecificTrains()) return nullptr;
  return Context()->Definitions().Get<TrainDefinition>(container.SpecificTrains().front());
}

void GenericSpecialOfferElementBehaviour::UpdateVehicleCapacity(const ContainerDefinition& container,
                                                                const Row<TrainDefinition>& vehicle) {
  if (!VehicleCapacity) return;
  // A known vehicle is shown together with the power, unless only the minimum is wanted; then the
  // power stands alone, as it does for a container of power 120 without a vehicle. With no vehicle
  // and a power of 0 the widget is left as it is.
  if (vehicle && !ShowOnlyMinimalVehicleCapacity) {
    VehicleCapacity->Init(*vehicle, container.Power);
  } else if (vehicle || container.Power != 0) {
    VehicleCapacity->Init(container.Power);
  }
}

void GenericSpecialOfferElementBehaviour::OnShowOfferButtonClicked() {
  // Checked at the click, as the offer may have run out while the card was on show.
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  if (GetContainerDefinition())
    return Context()->PopupManager->Get<ShopPopup2019Behaviour>()->ShowOnTurntable(_specialOffer);
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(
      _specialOffer, engine::Bind<&GenericSpecialOfferElementBehaviour::UpdateConstraints>(this));
}
