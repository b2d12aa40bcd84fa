/*
 * Runs the city that brings in people by the hour: it wraps the session data in building and offer
 * objects, works out which parcels can be bought and adds up the income. Init does this once and
 * leaves the first sale list until the other models exist; AddBuilding and PurchaseParcel then
 * change the session data and the derived lists together. The wave follows from the owned parcels,
 * and the sale list from the wave and the player's level, so the wave has to be brought up to date
 * first.
 */
#include "model/city/CityLoopModel.h"

#include "model/city/PopulationModel.h"
#include "model/definitions/CityLoopBuildingVisualUpgradeDefinition.h"
#include "model/definitions/CityLoopPopulationIncomeDefinition.h"
#include "model/definitions/Definitions.h"
#include "utils/maths/Wrapping.h"

namespace {

// Id names the building here and not the row, so a match needs the level as well. Empty when no
// row has both.
Row<CityLoopBuildingVisualUpgradeDefinition> FindVisualUpgrade(const Definitions& definitions, std::int32_t buildingId,
                                                               std::int32_t level) {
  return definitions.Find<CityLoopBuildingVisualUpgradeDefinition>(
      [&](const auto& row) { return row.Id == buildingId && row.Level == level; });
}

}  // namespace

std::int32_t CityLoopShopOfferData::PopulationIncome(const ::Definitions& definitions) const {
  return definitions.Get<CityLoopPopulationIncomeDefinition>(InitialBuildingLevel())->PopulationIncomePerHour;
}

// The income row is looked up by level alone, so two buildings of different kinds at the same
// level bring the same number of people.
std::int32_t CityLoopBuildingData::PopulationIncome() const {
  return _context.Definitions().Get<CityLoopPopulationIncomeDefinition>(Level())->PopulationIncomePerHour;
}

Row<CityLoopBuildingVisualUpgradeDefinition> CityLoopBuildingData::GetVisualUpgradeDefinition() const {
  return FindVisualUpgrade(_context.Definitions(), Definition->Id, Level());
}

void CityLoopModel::Init() {
  // Data is null without this city, and all that follows reads it. No event handler is registered
  // then either.
  if (!IsActive()) return;
  Log::Debug("New City Loop is enabled");
  _currentParcelWave = CalculateParcelWave();
  // These sessions are in Data already, so only the wrapper is stored. One of an unknown kind
  // stays in Data without a wrapper.
  for (const auto& session : Data->Buildings) {
    if (const auto building = TryWrap(session)) _buildings.push_back(building);
  }
  for (const auto& offer : Context().Definitions().Get<CityLoopBuildingOfferDefinition>()) AddOffer(offer);
  // What is for sale is worked out once all models are there.
  Context().EventAggregator()->RegisterOnce<GameModelContext::OnInitialized>(
      engine::Delegate<const GameModelContext::OnInitialized&>([this](const auto&) {
        UpdateParcelsForSale();
      }).OwnedBy(this));
  Context().EventAggregator()->Register(engine::Bind<&CityLoopModel::OnPlayerLevelUp>(this));
}

Shared<CityLoopBuildingData> CityLoopModel::TryWrap(const Shared<CityLoopBuildingSessionData>& session) const {
  const auto definition = Context().Definitions().Find<CityLoopBuildingDefinition>(session->DefinitionId);
  if (definition) return MakeShared<CityLoopBuildingData>(session, definition, Context());
  Log::Error("Failed to find building with id:" + std::to_string(session->DefinitionId));
  return nullptr;
}

void CityLoopModel::AddBuilding(const Shared<CityLoopBuildingSessionData>& session) {
  // Ends the wait for this parcel, so that GetPopulationIncomePerHour does not add the awaited
  // income on top of the building's own.
  _awaitingParcels.erase(session->ParcelNumber);
  const Shared<CityLoopBuildingData> building = TryWrap(session);
  if (!building) return;
  building->IsNew = true;
  _buildings.push_back(building);
  Data->Buildings.push_back(session);
  UpdateParcelsForSale();
  // Goes out last, when the wrapper, the session and the sale list are in place for whoever
  // handles it.
  Context().Trigger(CityModelEvents::OnCityBuildingAddedEvent{.BuildingInstanceId = session->InstanceId});
}

void CityLoopModel::AddOffer(const Row<CityLoopBuildingOfferDefinition>& offer) {
  const auto building = Context().Definitions().Find<CityLoopBuildingDefinition>(offer->BuildingId);
  if (!building) return Log::Error("Failed to find building with id:" + std::to_string(offer->BuildingId));
  auto session = std::ranges::find_if(Data->ShopOffers, [&](const auto& item) { return item->OfferId == offer->Id; });
  // An offer without a session gets one with nothing bought. The insertion can move the vector's
  // storage, so the iterator is taken from its result.
  if (session == Data->ShopOffers.end()) {
    session = Data->ShopOffers.insert(
        session, MakeShared<CityLoopShopOfferSessionData>(CityLoopShopOfferSessionData{.OfferId = offer->Id}));
  }
  _shopOffers.push_back(MakeShared<CityLoopShopOfferData>(CityLoopShopOfferData{*session, offer, building}));
}

std::vector<Shared<CityLoopShopOfferData>> CityLoopModel::GetBuildingsShopOffersForRegion(std::int32_t regionId) const {
  std::vector<Shared<CityLoopShopOfferData>> offers;
  std::ranges::copy_if(_shopOffers, std::back_inserter(offers), [&](const auto& offer) {
    return offer->OfferDefinition->RegionId == regionId && offer->AvailableCount() > 0;
  });
  return offers;
}

Shared<CityLoopShopOfferData> CityLoopModel::GetOfferById(std::int32_t offerId) const {
  const auto found =
      std::ranges::find_if(_shopOffers, [&](const auto& offer) { return offer->Session->OfferId == offerId; });
  return found == _shopOffers.end() ? nullptr : *found;
}

bool CityLoopModel::HasParcel(std::int32_t parcelNumber) const {
  return IsActive() && std::ranges::find(Data->Parcels, parcelNumber) != Data->Parcels.end();
}

bool CityLoopModel::TryGetEmptyParcel(std::int32_t& parcelNumber) const {
  // FindBuildingOnParcel answers -1 for a parcel with nothing on it.
  const auto free =
      std::ranges::find_if(Data->Parcels, [&](std::int32_t parcel) { return FindBuildingOnParcel(parcel) == -1; });
  parcelNumber = free == Data->Parcels.end() ? -1 : *free;
  return free != Data->Parcels.end();
}

// The highest owned number tells how far the player has come. When exactly as many parcels are
// owned as the next number requires, the wave of that next parcel counts already: with 1 to 4
// owned and parcel 5 in wave 2 requiring 4, the answer is 2. With 1, 2 and 4 owned the count is
// only 3, so the wave of parcel 4 holds.
std::int32_t CityLoopModel::CalculateParcelWave() const {
  if (Data->Parcels.empty()) return 1;
  const std::int32_t highest = std::ranges::max(Data->Parcels);
  const auto next = Context().Definitions().Find<CityLoopParcelDefinition>(WrappingAdd(highest, 1));
  if (next && next->RequiredParcelsCount == static_cast<std::int32_t>(Data->Parcels.size())) return next->Wave;
  return Context().Definitions().Get<CityLoopParcelDefinition>(highest)->Wave;
}

// Parcels of earlier waves stay in the list until they are bought, since the test is for a wave up
// to the current one.
void CityLoopModel::UpdateParcelsForSale() {
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  _parcelsForSale = Context().Definitions().Get<CityLoopParcelDefinition>([&](const CityLoopParcelDefinition& parcel) {
    return !HasParcel(parcel.Id) && parcel.Wave <= _currentParcelWave && parcel.LevelFrom <= level;
  });
  std::ranges::stable_sort(_parcelsForSale, {}, [](const auto& parcel) { return parcel->Id; });
}

void CityLoopModel::OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateParcelsForSale(); }

// Takes the parcel as paid for and not yet owned: neither is checked here, and a second entry of
// the same number would raise the count that CalculateParcelWave compares.
void CityLoopModel::PurchaseParcel(std::int32_t parcelNumber) {
  Data->Parcels.push_back(parcelNumber);
  // The parcel is in Data by now, so the new wave takes it into account. The sale list is filtered
  // by this wave and has to be rebuilt after it.
  const std::int32_t oldWave = std::exchange(_currentParcelWave, CalculateParcelWave());
  UpdateParcelsForSale();
  Context().EventAggregator()->TriggerAsync(OnParcelPurchasedEvent{.ParcelId = parcelNumber});
  if (_currentParcelWave != oldWave) {
    Context().EventAggregator()->TriggerAsync(OnParcelWaveChangedEvent{.CurrentParcelWave = _currentParcelWave});
  }
}

// A level without a row of its own gets look 1.
std::int32_t CityLoopModel::GetVisualLevel(const CityLoopBuildingDefinition& definition, std::int32_t level) const {
  const auto upgrade = FindVisualUpgrade(Context().Definitions(), definition.Id, level);
  return upgrade ? upgrade->Visual : 1;
}

std::string CityLoopModel::GetPrefabAddressablesPath(const CityLoopBuildingDefinition& definition,
                                                     std::int32_t level) const {
  return GetBuildingAssetPath(definition.AssetName, definition.HasVisualUpgrades, GetVisualLevel(definition, level));
}

// Compares looks, not levels: with look 1 at level 4 and look 2 at level 5, a building at level 4
// gives true. If level 6 also has look 2, level 5 gives false. An unknown building gives false
// too.
bool CityLoopModel::IsVisualLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const {
  const Shared<CityLoopBuildingData> building = FindBuilding(buildingInstanceId);
  if (!building || !building->Definition->HasVisualUpgrades) return false;
  return GetVisualLevel(*building->Definition, building->Level()) <
         GetVisualLevel(*building->Definition, WrappingAdd(building->Level(), 1));
}

void CityLoopModel::CompleteUpgradeTask(CityLoopBuildingData& building) {
  // Has to be asked before the level goes up, or it would compare the two levels after this one.
  // The level rises in either case; the answer only picks the event.
  const bool showsIt = IsVisualLevelUpAfterNextUpgrade(building.InstanceId());
  ++building.Session->Level;
  RemoveUpgradeTask(building);
  if (showsIt) {
    Context().Trigger(CityModelEvents::OnCityBuildingLeveledUpEvent{.BuildingInstanceId = building.InstanceId()});
  } else {
    Context().Trigger(CityModelEvents::OnCityBuildingUpgradedEvent{.BuildingInstanceId = building.InstanceId()});
  }
}

void CityLoopModel::OnCityChanged() {
  Context().Get<PopulationModel>()->CalculatePopulationIncrease(Context().ServerTime());
}

// A parcel whose building is still awaited adds its income already, so the sum stays ahead of the
// buildings that have arrived.
std::int32_t CityLoopModel::GetPopulationIncomePerHour() const {
  std::int32_t income = 0;
  for (const auto& building : _buildings) {
    if (building->IsBuilt()) income += building->PopulationIncome();
  }
  for (const auto& [parcel, awaited] : _awaitingParcels) income += awaited;
  return income;
}
