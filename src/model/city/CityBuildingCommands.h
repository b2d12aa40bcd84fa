/*
 * Plain payload structs for what a player can do with a city building or parcel: buy, place, turn,
 * store, upgrade, or swap an upgrade task. A few base structs hold the fields, and many actions
 * derive an empty struct from one of them, so that actions with equal fields still differ by type.
 * The describe macro beside a struct lists its bases and members for compile-time reflection; a
 * field left out of that list stays invisible to code that walks the description.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

// The two cities take the same actions; each has its own names on the wire.

struct CityBuildingInput {
  std::int32_t BuildingId = 0;
};
// The empty first list says that there are no bases; the second names the members in the order in
// which reflection yields them.
BOOST_DESCRIBE_STRUCT(CityBuildingInput, (), (BuildingId))

struct CityBuildingParcelInput {
  std::int32_t BuildingId = 0;
  std::int32_t Parcel = 0;
};
BOOST_DESCRIBE_STRUCT(CityBuildingParcelInput, (), (BuildingId, Parcel))

struct CityBuildingRotationInput {
  std::int32_t BuildingId = 0;
  std::int32_t Rotation = 0;
};
BOOST_DESCRIBE_STRUCT(CityBuildingRotationInput, (), (BuildingId, Rotation))

struct CityBuildingReplaceInput {
  std::int32_t BuildingId = 0;
  std::int32_t ArticleId = 0;  ///< gems, or a video that has been watched
};
BOOST_DESCRIBE_STRUCT(CityBuildingReplaceInput, (), (BuildingId, ArticleId))

struct CityBuildingPurchaseInput {
  // No instance exists before the purchase, so the kind is named instead, together with the parcel
  // meant for it.
  std::int32_t BuildingDefinitionId = 0;
  std::int32_t Parcel = 0;
};
BOOST_DESCRIBE_STRUCT(CityBuildingPurchaseInput, (), (BuildingDefinitionId, Parcel))
struct CityBuildingPurchaseForGemsInput : CityBuildingPurchaseInput {};
// The derived struct adds no field, so only its base is listed. Code that reads the description
// finds both fields only if it asks for inherited members or walks the bases.
BOOST_DESCRIBE_STRUCT(CityBuildingPurchaseForGemsInput, (CityBuildingPurchaseInput), ())

struct ChangeRotationCityBuildingInput : CityBuildingRotationInput {};
BOOST_DESCRIBE_STRUCT(ChangeRotationCityBuildingInput, (CityBuildingRotationInput), ())
struct MoveFromStashCityBuildingInput : CityBuildingParcelInput {};
BOOST_DESCRIBE_STRUCT(MoveFromStashCityBuildingInput, (CityBuildingParcelInput), ())
struct MoveToParcelCityBuildingInput : CityBuildingParcelInput {};
BOOST_DESCRIBE_STRUCT(MoveToParcelCityBuildingInput, (CityBuildingParcelInput), ())
struct MoveToStashCityBuildingInput : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(MoveToStashCityBuildingInput, (CityBuildingInput), ())
struct CityBuildingUpgradeInput : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(CityBuildingUpgradeInput, (CityBuildingInput), ())
struct CityBuildingUpgradeForGemsInput : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(CityBuildingUpgradeForGemsInput, (CityBuildingInput), ())
struct UpgradeTaskReplaceCityBuildingInput : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(UpgradeTaskReplaceCityBuildingInput, (CityBuildingInput), ())
struct UpgradeTaskReplaceInstantlyCityBuildingInput : CityBuildingReplaceInput {};
BOOST_DESCRIBE_STRUCT(UpgradeTaskReplaceInstantlyCityBuildingInput, (CityBuildingReplaceInput), ())
struct UpgradeTaskSpeedUpCityBuildingInput : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(UpgradeTaskSpeedUpCityBuildingInput, (CityBuildingInput), ())

// The city that grows by the hour.

struct CityLoopParcelInput {
  // The parcel comes first here, while CityBuildingParcelInput starts with the building. Both are
  // plain integers, so a mix-up compiles: {7, 3} is parcel 7 and building 3 here, but building 7
  // and parcel 3 there.
  std::int32_t Parcel = 0;
  std::int32_t BuildingId = 0;
};
BOOST_DESCRIBE_STRUCT(CityLoopParcelInput, (), (Parcel, BuildingId))

struct ChangeBuildingRotationData : CityBuildingRotationInput {};
BOOST_DESCRIBE_STRUCT(ChangeBuildingRotationData, (CityBuildingRotationInput), ())
struct MoveBuildingFromStashData : CityLoopParcelInput {};
BOOST_DESCRIBE_STRUCT(MoveBuildingFromStashData, (CityLoopParcelInput), ())
struct MoveBuildingToParcelData : CityLoopParcelInput {};
BOOST_DESCRIBE_STRUCT(MoveBuildingToParcelData, (CityLoopParcelInput), ())
struct MoveBuildingToStashData : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(MoveBuildingToStashData, (CityBuildingInput), ())
struct UpgradeBuildingData : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(UpgradeBuildingData, (CityBuildingInput), ())
struct UpgradeBuildingForGemsData : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(UpgradeBuildingForGemsData, (CityBuildingInput), ())
struct ReplaceUpgradeTaskData : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(ReplaceUpgradeTaskData, (CityBuildingInput), ())
struct ReplaceUpgradeTaskInstantlyData : CityBuildingReplaceInput {};
BOOST_DESCRIBE_STRUCT(ReplaceUpgradeTaskInstantlyData, (CityBuildingReplaceInput), ())
struct SpeedUpUpgradeTaskData : CityBuildingInput {};
BOOST_DESCRIBE_STRUCT(SpeedUpUpgradeTaskData, (CityBuildingInput), ())

struct ParcelPurchaseData {
  std::int32_t Parcel = 0;
};
BOOST_DESCRIBE_STRUCT(ParcelPurchaseData, (), (Parcel))
struct ParcelPurchaseForGemsData : ParcelPurchaseData {};
BOOST_DESCRIBE_STRUCT(ParcelPurchaseForGemsData, (ParcelPurchaseData), ())

struct PurchaseBuildingData {
  // An offer is named here, where CityBuildingPurchaseInput names a building definition, so the
  // two purchases cannot share a base.
  std::int32_t OfferId = 0;
  std::int32_t Parcel = 0;
};
BOOST_DESCRIBE_STRUCT(PurchaseBuildingData, (), (OfferId, Parcel))
struct PurchaseBuildingForGemsData : PurchaseBuildingData {};
BOOST_DESCRIBE_STRUCT(PurchaseBuildingForGemsData, (PurchaseBuildingData), ())
