#include "ui/popups/events/tabs/EventPopupShipContractsTabBehaviour.h"

#include <algorithm>

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void ShipContractsAvailableInBehaviour::Init(Row<ShipContractListDefinition> list) {
  _contractListDefinition = std::move(list);
  const std::string title = LocalizationProvider::Translate(_contractListDefinition->PresentationData()->TitleLocaKey);
  AvailableInLabel->Value = LocalizationProvider::Translate("GUI861", title);
  UpdateTime();
}

void ShipContractsAvailableInBehaviour::Update() {
  if (_contractListDefinition && UpdateState::LowPriorityPrimeUpdate()) UpdateTime();
}

void ShipContractsAvailableInBehaviour::UpdateTime() const {
  const TimeSpan left = _contractListDefinition->StartDate - Context()->ServerTime();
  if (left.TotalSeconds() >= 1) AvailableInTimeText->Value = FormatExtensions::FormatTime(left);
}

auto EventPopupShipContractsTabBehaviour::ShipContractComparer::RankOf(const ShipContractSlotDefinition& slot) const
    -> Rank {
  if (const Shared<ShipContractSlotData> owned = _model.TryGet(slot.ShipContractId())) {
    if (owned->Arrived(_now)) return {Kind::Arrived, owned->RemainingTime(_now), 0, slot.Slot};
    return {Kind::AtSea, owned->ArrivalInTime(_now), 0, slot.Slot};
  }
  const ArticleVO price = slot.Price();
  if (price.Id == SpecialArticles::VideoReward) return {Kind::ForVideo, TimeSpan(), 0, slot.Slot};
  if (price.Id == SpecialArticles::Free || price.IsEmpty()) return {Kind::ForFree, TimeSpan(), 0, slot.Slot};
  return {Kind::ForPrice, TimeSpan(), price.Amount, slot.Slot};
}

void EventPopupShipContractsTabBehaviour::Awake() {
  LayoutAnimator = std::make_unique<decltype(LayoutAnimator)::element_type>(*ContractParent, ContractPrefab, true, -1);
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
  _needsUpdate = isRunning && _contractListDefinition->StartDate > now;
  InactivePanel->Object().SetActive(_needsUpdate);
  if (_needsUpdate) InactivePanel->Init(_contractListDefinition);
  if (!isRunning || _needsUpdate) return LayoutAnimator->RemoveAllInstances();
  LayoutAnimator->SetInstances(SortedSlots(), true);
}

std::vector<ShipContractId> EventPopupShipContractsTabBehaviour::SortedSlots() const {
  auto slots = Context()->Definitions().Get<ShipContractSlotDefinition>(
      [&](const ShipContractSlotDefinition& slot) { return slot.ContractListId == _contractListDefinition->Id; });
  std::ranges::sort(slots, ShipContractComparer(*Context()->GetModel<IShipContractModel>(), Context()->ServerTime()));
  std::vector<ShipContractId> ids;
  for (const Row<ShipContractSlotDefinition>& slot : slots) ids.push_back(slot->ShipContractId());
  return ids;
}

void EventPopupShipContractsTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupShipContractsTabBehaviour::OnShipContractEvent>();
}

void EventPopupShipContractsTabBehaviour::Update() {
  if (!_needsUpdate || !UpdateState::LowPriorityPrimeUpdate()) return;
  if (_contractListDefinition->StartDate < Context()->ServerTime()) PostInit();
}
