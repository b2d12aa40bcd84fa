/*
 * Marks a spot in the scene with an Id, and names a list type for such spots.
 */
#pragma once
#include <vector>

#include "engine/scene/Component.h"

/// The place of a parcel.
class PointBehaviour : public engine::Component {
 public:
  std::int32_t Id = 0;
  BOOST_DESCRIBE_CLASS(PointBehaviour, (), (Id), (), ())
};
using StationPoints = std::vector<engine::Ref<PointBehaviour>>;
