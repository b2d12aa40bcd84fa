#pragma once
#include "model/definitions/DefinitionBase.h"

enum class UnlockedContentType : std::int32_t {
  None,
  Train,
  Destination,
  CityBuilding,
  Factory,
  JobLocation,
  Milestone,
  ShipContractSlot,
  Avatar
};
BOOST_DESCRIBE_ENUM(UnlockedContentType, None, Train, Destination, CityBuilding, Factory, JobLocation, Milestone,
                    ShipContractSlot, Avatar)

/// Something that rewards or progress can unlock; other rows name it in their unlock columns.
struct UnlockedContentDefinition : DefinitionBase {
  static constexpr std::string_view Table = "unlocked_content";

  std::int32_t Id = 0;
  std::string LocaKey;
  UnlockedContentType ContentType = UnlockedContentType::None;
  std::int32_t ContentId = 0;  ///< a row of the content type's table

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(UnlockedContentDefinition, (), (Id, LocaKey, ContentType, ContentId))
