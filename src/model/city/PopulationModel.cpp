#include "model/city/PopulationModel.h"

#include <cmath>

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"

using namespace GameSettingConst;

void PopulationModel::PostInit() {
  if (!Context().Get<CityLoopModel>()->IsActive()) return;
  _maxHours = Context().Definitions().GetGameSettingIntOrDefault(MODULE_CITY_LOOP, POPULATION_MAX_HOUR_COEFFICIENT, 1);
  CalculatePopulationIncrease(DateTime::MinValue());
}

void PopulationModel::CalculatePopulationIncrease(DateTime time) {
  if (_increasePerHour != 0) Data->Population = {.LastCalculatedCount = GetCurrent(time), .LastCalculatedAt = time};
  _increasePerHour = Context().Get<CityLoopModel>()->GetPopulationIncomePerHour();
  Context().Trigger(OnPopulationIncreaseChanged{});
}

void PopulationModel::UsePopulation(std::int32_t amount, DateTime time) {
  const std::int32_t current = GetCurrent(time);
  if (current < amount) return;
  Data->Population = {.LastCalculatedCount = current - amount, .LastCalculatedAt = time};
}

std::int32_t PopulationModel::GetCurrent(DateTime time) const {
  const std::int32_t count = Data->Population.LastCalculatedCount;
  const TimeSpan elapsed = time - Data->Population.LastCalculatedAt;
  if (elapsed <= TimeSpan::Zero() || count >= MaxCount()) return count;
  if (elapsed >= TimeSpan::FromHours(_maxHours)) return MaxCount();
  return std::min(MaxCount(), count + static_cast<std::int32_t>(std::floor(elapsed.TotalHours() * _increasePerHour)));
}

DateTime PopulationModel::MaxReachTime() const {
  const std::int32_t missing = MaxCount() - Data->Population.LastCalculatedCount;
  if (missing <= 0) return Data->Population.LastCalculatedAt;
  const float hours = static_cast<float>(missing) / static_cast<float>(_increasePerHour);
  return Data->Population.LastCalculatedAt.AddHours(hours);
}
