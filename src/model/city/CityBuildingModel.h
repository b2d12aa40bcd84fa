/*
 * Declares the saved state of a city, the building object laid over each saved record, and the
 * model that works on both. Readers go through ICityBuildingModel, whose methods mostly forward to
 * the shared code in CityModelOf, while changes are made on CityBuildingModel itself. The session
 * structs are described for reflection; flags such as IsNew live only in the building object and
 * are not part of the saved record.
 */
#pragma once
#include "model/city/CityBuildings.h"
#include "model/core/IPlayerMemory.h"
#include "model/definitions/CityBuildingDefinition.h"

struct CityBuildingShopSessionData {
  std::int32_t DefinitionId = 0;
  // Also picks the next price, which is the offer numbered one higher. A kind without an entry
  // counts as 0.
  std::int32_t BoughtCount = 0;
};
BOOST_DESCRIBE_STRUCT(CityBuildingShopSessionData, (), (DefinitionId, BoughtCount))

struct CityBuildingSessionData {
  std::int32_t InstanceId = 0;
  std::int32_t DefinitionId = 0;
  std::int32_t ParcelNumber = InInventory;
  std::int32_t Rotation = 0;         ///< in degrees
  std::int32_t PopulationCount = 0;  ///< decides the level
  // Null while the building has no task, be it fully grown or waiting for the next one.
  Shared<CityBuildingUpgradeTask> UpgradeTask;
};
BOOST_DESCRIBE_STRUCT(CityBuildingSessionData, (),
                      (InstanceId, DefinitionId, ParcelNumber, Rotation, PopulationCount, UpgradeTask))

struct CityBuildingsSessionData {
  std::vector<CityBuildingShopSessionData> Shops;
  // The model's building objects hold these same records, so both lists have to be extended
  // together, as AddBuilding does.
  std::vector<Shared<CityBuildingSessionData>> Buildings;
  DateTime NextVideoReplaceAt;
  // The model hands out references to this and the video time, and writes the new waiting times
  // through them.
  DateTime NextReplaceAt;
};
BOOST_DESCRIBE_STRUCT(CityBuildingsSessionData, (), (Shops, Buildings, NextVideoReplaceAt, NextReplaceAt))

class CityBuildingData final : public BuildingOf<CityBuildingSessionData> {
 public:
  CityBuildingData(Shared<CityBuildingSessionData> session, Row<CityBuildingDefinition> definition,
                   std::int32_t fullPopulation)
      : BuildingOf(std::move(session)), Definition(std::move(definition)), FullPopulation(fullPopulation) {}

  /// No more tasks come for it.
  bool IsFullyGrown() const { return Session->PopulationCount >= FullPopulation; }
  // Completing a task sets AwaitsTask, but after the last one nothing follows. With a full
  // population of 500, a step from 480 to 500 ends the wait, and the building can be stored again.
  bool IsAwaitingTask() const override { return AwaitsTask && !IsFullyGrown(); }

  const Row<CityBuildingDefinition> Definition;  ///< empty for an unknown kind
  // The largest 32-bit value when the kind is unknown, so that such a building does not pass for
  // fully grown and keeps its saved task.
  const std::int32_t FullPopulation;             ///< of its kind's last level
};

/// A building as the shop offers it now.
struct CityBuildingShopOffer {
  std::int32_t BuildingDefinitionId = 0;
  std::int32_t UnlockLevel = 0;  ///< 0 for special buildings
  // Copied out of the price's population article; 0 for special buildings and for prices without
  // one.
  std::int32_t PopulationRequirement = 0;
  std::vector<ArticleVO> Price;
  // The number of the kind's prices less the purchases made, so it covers later, differently
  // priced purchases too.
  std::int32_t AvailableCount = 0;
};

class ICityBuildingModel : public IReadOnlyModel {
 public:
  using BuildingList = std::vector<Shared<CityBuildingData>>;

  // Refers to the model's live list; adding a building can invalidate iterators into it. The
  // inventory list below is a fresh copy that shares the building objects.
  virtual const BuildingList& GetCityBuildings() const = 0;
  virtual BuildingList GetCityBuildingsInInventory() const = 0;
  // Empty for an unknown id, so check before use.
  virtual Shared<CityBuildingData> GetBuildingByInstanceId(std::int32_t buildingInstanceId) const = 0;
  // Gives -1 for a free parcel and 0 for one held for a building on its way; neither is a building
  // to look up.
  virtual std::int32_t GetBuildingInstanceIdByParcelNumber(std::int32_t parcelNumber) const = 0;
  virtual std::string GetPrefabAddressablesPath(const CityBuildingDefinition& definition,
                                                std::int32_t populationCount) const = 0;
  virtual bool IsLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const = 0;
  /// Special buildings first, then those of the player's level: what can be bought now comes first.
  virtual std::vector<CityBuildingShopOffer> CalculateBuildingShopOffers(std::int32_t playerLevel) const = 0;
  // The time must have passed: at the very moment itself the answer is still false, although the
  // remaining time is already zero.
  virtual bool CanReplaceUpgradeTask(DateTime serverTime) const = 0;
  virtual TimeSpan RemainingTimeToNextUpgradeTaskReplacement(DateTime serverTime) const = 0;
  virtual DateTime GetNextVideoReplaceAt() const = 0;
  virtual std::int32_t CountNewCityBuildingsInInventory() const = 0;
  /// The offers that the player's level and population open.
  virtual std::int32_t CountCityBuildingsShopOffers() const = 0;
  /// The same for the badge: none while the player has been to the shop since the last level-up.
  std::int32_t CountCityBuildingsShopOffers(const IPlayerMemory& memory) const {
    return memory.HasVisitedCityShop() ? 0 : CountCityBuildingsShopOffers();
  }
};

/// The city beside the station: buildings on parcels or in the inventory, that grow with the population they hold.
class CityBuildingModel final : public CityModelOf<CityBuildingsSessionData, CityBuildingData>,
                                public ICityBuildingModel {
 public:
  void Init() override;
  /// Its population comes with it.
  void AddBuilding(const Shared<CityBuildingSessionData>& session);
  void CompleteUpgradeTask(CityBuildingData& building) override;
  void IncrementBoughtCount(std::int32_t buildingDefinitionId);
  std::int32_t GetOwnedCityBuildingCount(std::int32_t definitionId) const;

  // Both bases declare a BuildingList, so the plain name would be ambiguous here.
  const ICityBuildingModel::BuildingList& GetCityBuildings() const override { return Buildings(); }
  ICityBuildingModel::BuildingList GetCityBuildingsInInventory() const override { return FindBuildingsInInventory(); }
  Shared<CityBuildingData> GetBuildingByInstanceId(std::int32_t id) const override { return FindBuilding(id); }
  std::int32_t GetBuildingInstanceIdByParcelNumber(std::int32_t parcel) const override {
    return FindBuildingOnParcel(parcel);
  }
  std::string GetPrefabAddressablesPath(const CityBuildingDefinition& definition,
                                        std::int32_t populationCount) const override;
  bool IsLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const override;
  std::vector<CityBuildingShopOffer> CalculateBuildingShopOffers(std::int32_t playerLevel) const override;
  bool CanReplaceUpgradeTask(DateTime serverTime) const override { return CanReplaceTaskAt(serverTime); }
  TimeSpan RemainingTimeToNextUpgradeTaskReplacement(DateTime serverTime) const override {
    return RemainingTimeToReplaceTask(serverTime);
  }
  DateTime GetNextVideoReplaceAt() const override { return NextVideoReplaceAt(); }
  std::int32_t CountNewCityBuildingsInInventory() const override;
  // Hides the overload that takes the player's memory, so that one has to be called through
  // ICityBuildingModel.
  std::int32_t CountCityBuildingsShopOffers() const override;

 private:
  Shared<CityBuildingData> Wrap(const Shared<CityBuildingSessionData>& session) const;
  // The order must match the fields of TaskReplacementTimes, free first and video second; both
  // have the same type, so a swap would compile.
  TaskReplacementTimes ReplacementTimes() const override { return {Data->NextReplaceAt, Data->NextVideoReplaceAt}; }
  std::int32_t LevelOf(const CityBuildingDefinition& definition, std::int32_t population) const;
  std::int32_t GetBoughtCount(std::int32_t buildingDefinitionId) const;
  std::vector<CityBuildingShopOffer> CalculateSpecialBuildingShopOffers() const;
  std::vector<CityBuildingShopOffer> CalculateUnlockedBuildingShopOffers(std::int32_t playerLevel) const;
};
