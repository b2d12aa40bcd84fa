#pragma once
#include "engine/scene/Component.h"

class LocalMapLocationBehaviour;

/// For those who build a region: prepares the places of each location's upgrade effect.
class LocationUpgradeParticleGenerator : public engine::Component {
 public:
  std::string ParticlesNamePrefix = "LocationUpgradeParticles_";
  std::string PointNamePrefix = "LocationUpgradePoint_";
  std::int32_t GeneratedNumber = 4;

  /// For all locations below its parent.
  void Generate();
  void CreateChild(const LocalMapLocationBehaviour& location);

  BOOST_DESCRIBE_CLASS(LocationUpgradeParticleGenerator, (),
                       (ParticlesNamePrefix, PointNamePrefix, GeneratedNumber, Generate), (), ())
};
