/*
 * Lists the ship contract slots of a running event by urgency, or shows the inactive panel while
 * the list has not started. PostInit looks up the list definition, Show picks one of the states,
 * and SortedSlots orders the slots with the comparer at one server time. Until the list opens
 * Update watches the clock, then runs PostInit and Show again. Ship events between Show and Hide
 * also lead to a new Show, so the order follows them.
 */
#include "ui/popups/events/tabs/EventPopupShipContractsTabBehaviour.h"

#include <algorithm>

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "utils/time/UpdateState.h"

std::weak_ordering EventPopupShipContractsTabBehaviour::ShipContractComparer::Compare(
    const ShipContractSlotDefinition& left, const ShipContractSlotDefinition& right) const {
  const Shared<ShipContractSlotData> leftShip = _model.TryGet(left.ShipContractId());
  const Shared<ShipContractSlotData> rightShip = _model.TryGet(right.ShipContractId());
  if (!leftShip && !rightShip) return CompareDefinitions(left, right);
  // Exactly one side has data when this returns, as the line before took the case of none; the
  // slot with data goes first.
  if (!leftShip || !rightShip) return leftShip ? std::weak_ordering::less : std::weak_ordering::greater;

  // False sorts before true, so arrived ships lead, by the time they have left, and those at sea
  // follow by arrival: arrived with 2 hours left, arrived with 5, then at sea with 10 minutes to
  // go.
  const auto urgency = [this](const ShipContractSlotData& ship) {
    const bool isAtSea = !ship.Arrived(_now);
    return std::pair(isAtSea, isAtSea ? ship.ArrivalInTime(_now) : ship.RemainingTime(_now));
  };
  return urgency(*leftShip) <=> urgency(*rightShip);
}

std::weak_ordering EventPopupShipContractsTabBehaviour::ShipContractComparer::CompareDefinitions(
    const ShipContractSlotDefinition& left, const ShipContractSlotDefinition& right) {
  const std::weak_ordering byPrice = ComparePrices(left.Price(), right.Price());
  // The slot number breaks ties, so equal prices keep a fixed order.
  return byPrice != 0 ? byPrice : left.Slot <=> right.Slot;
}

std::weak_ordering EventPopupShipContractsTabBehaviour::ShipContractComparer::ComparePrices(ArticleVO left,
                                                                                            ArticleVO right) {
  // Maps a price to one number: a video is -1, free is 0 and the rest their amount, which gives
  // the order video, free, 50, 200, whatever the articles of the last two are.
  const auto cost = [](ArticleVO price) {
    if (price.Id == SpecialArticles::VideoReward) return -1;
    return price.Id == SpecialArticles::Free ? 0 : price.Amount;
  };
  return cost(left) <=> cost(right);
}

void EventPopupShipContractsTabBehaviour::Awake() {
  LayoutAnimator =
      std::make_unique<decltype(LayoutAnimator)::element_type>(*ContractParent, ContractPrefab, WithoutCulling);
}

void EventPopupShipContractsTabBehaviour::PostInit() {
  _needsUpdate = false;
  const std::int32_t listId = _eventData->Definition->ShipContractListId;
  _contractListDefinition = listId > 0 ? Context()->Definitions().Find<ShipContractListDefinition>(listId) : nullptr;
  if (!HasContent()) return;
  const std::string& icon = _contractListDefinition->PresentationData()->HudSpriteId;
  if (!icon.empty()) ButtonIcon = Context()->AssetManager->GetSprite(icon);
}

bool EventPopupShipContractsTabBehaviour::HasContent() const {
  return _contractListDefinition && _eventData->Availability().HasStarted(Context()->ServerTime());
}

std::string EventPopupShipContractsTabBehaviour::GetHeaderText() const {
  const std::string key = _contractListDefinition ? _contractListDefinition->PresentationData()->TitleLocaKey : "";
  return LocalizationProvider::Translate(key.empty() ? "GUI567" : key);
}

void EventPopupShipContractsTabBehaviour::Show() {
  RegisterEvent<&EventPopupShipContractsTabBehaviour::OnShipContractEvent>();
  const DateTime now = Context()->ServerTime();
  const bool isRunning = _contractListDefinition && _eventData->Availability().IsRunning(now);
  // Set just for a running event whose list opens later; the panel then takes the place of the
  // slots, and Update has something to wait for.
  _needsUpdate = isRunning && _contractListDefinition->StartDate > now;
  InactivePanel->Object().SetActive(_needsUpdate);
  if (_needsUpdate) InactivePanel->Init(_contractListDefinition);
  if (!isRunning || _needsUpdate) return LayoutAnimator->RemoveAllInstances();
  LayoutAnimator->SetInstances(SortedSlots());
}

// Needs a list definition; Show gets here with isRunning true, which includes that test.
std::vector<ShipContractId> EventPopupShipContractsTabBehaviour::SortedSlots() const {
  auto slots = Context()->Definitions().Get<ShipContractSlotDefinition>(
      [&](const ShipContractSlotDefinition& slot) { return slot.ContractListId == _contractListDefinition->Id; });
  std::ranges::stable_sort(slots,
                           ShipContractComparer(*Context()->GetModel<IShipContractModel>(), Context()->ServerTime()));
  std::vector<ShipContractId> ids;
  for (const Row<ShipContractSlotDefinition>& slot : slots) ids.push_back(slot->ShipContractId());
  return ids;
}

void EventPopupShipContractsTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupShipContractsTabBehaviour::OnShipContractEvent>();
}

void EventPopupShipContractsTabBehaviour::Update() {
  if (!_needsUpdate || !UpdateState::LowPriorityPrimeUpdate()) return;
  if (_contractListDefinition->StartDate > Context()->ServerTime()) return;
  PostInit();
  Show();
}
