/*
 * Holds the session data of the hourly city, the wrappers that join it to the game data, and the
 * model with its read-only interface. A session object keeps what changes, such as level, parcel
 * or bought count, while the definition rows keep the fixed values; the wrappers combine both on
 * each call instead of storing results. CityLoopModel takes the general handling of buildings and
 * upgrade tasks from CityModelOf and adds parcels, waves, shop offers and income. Except for
 * IsActive, callers should ask only while the city is active, because several getters read Data
 * directly.
 */
#pragma once
#include "model/city/CityBuildings.h"
#include "model/definitions/CityLoopBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingOfferDefinition.h"
#include "model/definitions/CityLoopParcelDefinition.h"
#include "model/player/PlayerModel.h"

struct CityLoopBuildingVisualUpgradeDefinition;

// A count and the moment at which it held. PopulationModel works out later counts from these two,
// so they have to be replaced together.
struct PopulationSessionData {
  std::int32_t LastCalculatedCount = 0;
  DateTime LastCalculatedAt;
};
// Lists the members by name for code that walks over them through Boost.Describe. A new field has
// to be added here as well, or such code does not see it.
BOOST_DESCRIBE_STRUCT(PopulationSessionData, (), (LastCalculatedCount, LastCalculatedAt))

struct CityLoopShopOfferSessionData {
  // Ties the entry to its offer in the game data; AddOffer searches by it.
  std::int32_t OfferId = 0;
  std::int32_t BoughtCount = 0;
};
BOOST_DESCRIBE_STRUCT(CityLoopShopOfferSessionData, (), (OfferId, BoughtCount))

struct CityLoopBuildingSessionData {
  // Names this one building, whereas several buildings can share a DefinitionId.
  std::int32_t InstanceId = 0;
  std::int32_t DefinitionId = 0;
  // A building that has not been given a parcel number counts as being in the inventory.
  std::int32_t ParcelNumber = InInventory;
  std::int32_t Rotation = 0;  ///< in degrees
  std::int32_t Level = 1;
  Shared<CityBuildingUpgradeTask> UpgradeTask;
};
BOOST_DESCRIBE_STRUCT(CityLoopBuildingSessionData, (),
                      (InstanceId, DefinitionId, ParcelNumber, Rotation, Level, UpgradeTask))

struct CityLoopSessionData {
  PopulationSessionData Population;
  std::vector<std::int32_t> Parcels;  ///< owned, in the order in which they were bought
  // These objects are shared with the offers in _shopOffers, so a higher BoughtCount lowers
  // AvailableCount there at once.
  std::vector<Shared<CityLoopShopOfferSessionData>> ShopOffers;
  std::vector<Shared<CityLoopBuildingSessionData>> Buildings;
  // This and the next time reach the shared task handling through ReplacementTimes.
  DateTime UpgradeTaskNextReplaceAt;
  DateTime UpgradeTaskNextVideoReplaceAt;
};
BOOST_DESCRIBE_STRUCT(CityLoopSessionData, (),
                      (Population, Parcels, ShopOffers, Buildings, UpgradeTaskNextReplaceAt,
                       UpgradeTaskNextVideoReplaceAt))

class CityLoopBuildingData final : public BuildingOf<CityLoopBuildingSessionData> {
 public:
  // The context is kept by reference and has to outlive the building.
  CityLoopBuildingData(Shared<CityLoopBuildingSessionData> session, Row<CityLoopBuildingDefinition> definition,
                       const IGameModelContext& context)
      : BuildingOf(std::move(session)), Definition(std::move(definition)), _context(context) {}
  // Read from the session each time, so the step up in CompleteUpgradeTask shows here, and in the
  // income, without any refresh.
  std::int32_t Level() const { return Session->Level; }
  /// At its highest level none comes any more.
  bool IsAwaitingTask() const override { return AwaitsTask && Level() < Definition->MaxLevel; }
  /// People an hour, once it stands in the city.
  std::int32_t PopulationIncome() const;
  /// None when the game data has no look for this level.
  Row<CityLoopBuildingVisualUpgradeDefinition> GetVisualUpgradeDefinition() const;
  const Row<CityLoopBuildingDefinition> Definition;

 private:
  const IGameModelContext& _context;
};

/// A building in the shop, with what the player has bought of it.
struct CityLoopShopOfferData {
  Shared<CityLoopShopOfferSessionData> Session;
  Row<CityLoopBuildingOfferDefinition> OfferDefinition;
  Row<CityLoopBuildingDefinition> BuildingDefinition;

  std::int32_t OfferId() const { return Session->OfferId; }
  std::int32_t RegionId() const { return OfferDefinition->RegionId; }
  std::int32_t UnlockLevel() const { return OfferDefinition->PlayerUnlockLevel; }
  // Also the level by which the shop looks up the income of the building on offer.
  std::int32_t InitialBuildingLevel() const { return OfferDefinition->InitialLevel; }
  // With 3 on offer and 1 bought, 2 are left. At 0 or below the offer drops out of the region's
  // list, though GetOfferById still finds it.
  std::int32_t AvailableCount() const { return OfferDefinition->AvailabilityCount - Session->BoughtCount; }
  const std::vector<ArticleVO>& Price() const { return OfferDefinition->PriceArticles(); }
  /// People an hour.
  std::int32_t PopulationIncome(const ::Definitions& definitions) const;
};

// What other code may ask of the city without being able to change it. Parcels, ParcelsForSale and
// GetCityBuildings hand out references to live lists, so copy them before anything that may change
// the city while you go through them.
class ICityLoopModel : public IReadOnlyModel {
 public:
  using BuildingList = std::vector<Shared<CityLoopBuildingData>>;

  /// Whether the player's city grows by the hour. Without it nothing else here is used.
  virtual bool IsActive() const = 0;
  virtual DateTime GetNextVideoReplaceAt() const = 0;
  // Can be empty, so test it before use.
  virtual Shared<CityLoopBuildingData> GetBuildingByInstanceId(std::int32_t instanceId) const = 0;
  virtual BuildingList GetBuildingsInInventory() const = 0;
  virtual std::vector<Shared<CityLoopShopOfferData>> GetBuildingsShopOffersForRegion(std::int32_t regionId) const = 0;
  // Null when no offer has this id, which includes an offer whose building is unknown, as AddOffer
  // leaves that out.
  virtual Shared<CityLoopShopOfferData> GetOfferById(std::int32_t offerId) const = 0;
  virtual bool HasParcel(std::int32_t parcelNumber) const = 0;
  virtual const std::vector<std::int32_t>& Parcels() const = 0;
  virtual std::int32_t CurrentParcelWave() const = 0;
  virtual const std::vector<Row<CityLoopParcelDefinition>>& ParcelsForSale() const = 0;
  // Gives -1 when nothing stands on the parcel.
  virtual std::int32_t GetBuildingInstanceIdByParcelNumber(std::int32_t parcelNumber) const = 0;
  /// The first owned parcel without a building; false and -1 when there is none.
  virtual bool TryGetEmptyParcel(std::int32_t& parcelNumber) const = 0;
  virtual const BuildingList& GetCityBuildings() const = 0;
  virtual std::string GetPrefabAddressablesPath(const CityLoopBuildingDefinition& definition,
                                                std::int32_t level) const = 0;
  virtual bool IsVisualLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const = 0;
  virtual bool CanReplaceUpgradeTask(DateTime serverTime) const = 0;
  virtual TimeSpan RemainingTimeToNextUpgradeTaskReplacement(DateTime serverTime) const = 0;
};

/// The city whose buildings bring people every hour. Parcels are bought in waves.
class CityLoopModel final : public CityModelOf<CityLoopSessionData, CityLoopBuildingData>, public ICityLoopModel {
 public:
  // Both are handed out in the next frame.
  struct OnParcelPurchasedEvent : IEvent {
    std::int32_t ParcelId = 0;
  };
  struct OnParcelWaveChangedEvent : IEvent {
    // The new wave. The event follows a purchase only when the wave differs from the one before.
    std::int32_t CurrentParcelWave = 0;
  };

  void Init() override;
  /// A building of an unknown kind is logged and left out.
  void AddBuilding(const Shared<CityLoopBuildingSessionData>& session);
  void PurchaseParcel(std::int32_t parcelNumber);
  void CompleteUpgradeTask(CityLoopBuildingData& building) override;
  // Has PopulationModel read the income again, with server time as the moment from which the new
  // rate counts.
  void OnCityChanged() override;
  std::int32_t GetPopulationIncomePerHour() const;

  // The session data doubles as the switch: a player without this city has none.
  bool IsActive() const override { return static_cast<bool>(Data); }
  DateTime GetNextVideoReplaceAt() const override { return NextVideoReplaceAt(); }
  Shared<CityLoopBuildingData> GetBuildingByInstanceId(std::int32_t id) const override { return FindBuilding(id); }
  ICityLoopModel::BuildingList GetBuildingsInInventory() const override { return FindBuildingsInInventory(); }
  std::vector<Shared<CityLoopShopOfferData>> GetBuildingsShopOffersForRegion(std::int32_t regionId) const override;
  Shared<CityLoopShopOfferData> GetOfferById(std::int32_t offerId) const override;
  bool HasParcel(std::int32_t parcelNumber) const override;
  // Reads Data without a test, unlike HasParcel, so the city has to be active.
  const std::vector<std::int32_t>& Parcels() const override { return Data->Parcels; }
  std::int32_t CurrentParcelWave() const override { return _currentParcelWave; }
  // The list is replaced as a whole by UpdateParcelsForSale, which ends any iterator into it.
  const std::vector<Row<CityLoopParcelDefinition>>& ParcelsForSale() const override { return _parcelsForSale; }
  std::int32_t GetBuildingInstanceIdByParcelNumber(std::int32_t parcel) const override {
    return FindBuildingOnParcel(parcel);
  }
  bool TryGetEmptyParcel(std::int32_t& parcelNumber) const override;
  const ICityLoopModel::BuildingList& GetCityBuildings() const override { return Buildings(); }
  std::string GetPrefabAddressablesPath(const CityLoopBuildingDefinition& definition,
                                        std::int32_t level) const override;
  bool IsVisualLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const override;
  bool CanReplaceUpgradeTask(DateTime serverTime) const override { return CanReplaceTaskAt(serverTime); }
  TimeSpan RemainingTimeToNextUpgradeTaskReplacement(DateTime serverTime) const override {
    return RemainingTimeToReplaceTask(serverTime);
  }

 private:
  // Tells the shared task handling which two times apply to this city.
  TaskReplacementTimes ReplacementTimes() const override {
    return {Data->UpgradeTaskNextReplaceAt, Data->UpgradeTaskNextVideoReplaceAt};
  }
  /// None when its kind is unknown.
  Shared<CityLoopBuildingData> TryWrap(const Shared<CityLoopBuildingSessionData>& session) const;
  void AddOffer(const Row<CityLoopBuildingOfferDefinition>& offer);
  // Derives the wave from Data->Parcels without storing it; the callers set _currentParcelWave.
  std::int32_t CalculateParcelWave() const;
  void UpdateParcelsForSale();
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent& event);
  std::int32_t GetVisualLevel(const CityLoopBuildingDefinition& definition, std::int32_t level) const;

  std::vector<Shared<CityLoopShopOfferData>> _shopOffers;
  std::vector<Row<CityLoopParcelDefinition>> _parcelsForSale;
  // Stays 0 until Init. A city without parcels starts in wave 1.
  std::int32_t _currentParcelWave = 0;
};
