#pragma once
#include <boost/describe.hpp>
#include <cstdint>

class PresentationContext;

/// Something that the steps of a lesson have the player do from beginning to end.
struct TutorialErrand {
  enum class Kind {
    FetchCargo,       ///< from the location `TargetId`
    ServeJob,         ///< any one, with a single train, at a place that has no look yet
    OrderProduct,     ///< the first one of the factory `TargetId`
    FindIngredients,  ///< of that product, when only they are missing
    UpgradeBuilding,  ///< any one in the city
    TakePeople,       ///< on a journey, which only those of the growing city make
  };
  Kind What = Kind::FetchCargo;
  std::int32_t TargetId = 0;

  /// Whether stock, slots, trains and tasks allow it now.
  bool IsPossible(const PresentationContext& context) const;
};
BOOST_DESCRIBE_ENUM(TutorialErrand::Kind, FetchCargo, ServeJob, OrderProduct, FindIngredients, UpgradeBuilding,
                    TakePeople)
BOOST_DESCRIBE_STRUCT(TutorialErrand, (), (What, TargetId))
