#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// What the player must reach before a building is sold. It shows only while it is not met.
class CityShopConditionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class ValueSource { Population, Level };

  void Init(std::int32_t requiredCount);
  bool IsAvailable(std::int32_t requiredCount) const;

 private:
  ValueSource Source = ValueSource::Population;
  engine::Ref<engine::Text> CountText;
  engine::Color NotEnoughColor{1, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(CityShopConditionBehaviour, (), (), (), (Source, CountText, NotEnoughColor))
};
BOOST_DESCRIBE_ENUM(CityShopConditionBehaviour::ValueSource, Population, Level)
