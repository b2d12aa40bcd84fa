/*
 * Keeps the people as a count at one moment plus an hourly rate, and works out the count at
 * another time from these. A use, or a change from one running rate to another, settles the count
 * first and goes on from there. Recent uses are remembered so that UpdateData can take them off a
 * server count that is older than they are.
 */
#include "model/city/PopulationModel.h"

#include <cmath>

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"

using namespace GameSettingConst;

namespace {
constexpr double LongestAnswer = 5;  // in minutes
}

void PopulationModel::PostInit() {
  if (!Context().Get<CityLoopModel>()->IsActive()) return;
  _maxHours = Context().Definitions().GetGameSettingIntOrDefault(MODULE_CITY_LOOP, POPULATION_MAX_HOUR_COEFFICIENT, 1);
  // The old rate is still 0, so this call only sets the rate and its time goes unused.
  CalculatePopulationIncrease(DateTime::MinValue());
}

void PopulationModel::CalculatePopulationIncrease(DateTime time) {
  const std::int32_t increase = Context().Get<CityLoopModel>()->GetPopulationIncomePerHour();
  // A building that arrives was counted when it was paid: the last part of a person is not lost with it.
  if (_increasePerHour != 0 && increase != _increasePerHour) {
    Data->Population = {.LastCalculatedCount = GetCurrent(time), .LastCalculatedAt = time};
  }
  _increasePerHour = increase;
  Context().Trigger(OnPopulationIncreaseChanged{});
}

void PopulationModel::UsePopulation(std::int32_t amount, DateTime time) {
  const std::int32_t current = GetCurrent(time);
  if (current < amount) return;
  Data->Population = {.LastCalculatedCount = current - amount, .LastCalculatedAt = time};
  std::erase_if(_uses, [&](const Use& use) { return use.Time < time.AddMinutes(-LongestAnswer); });
  _uses.push_back({amount, time});
}

void PopulationModel::UpdateData(const PopulationSessionData& population) {
  Data->Population = population;
  // UsePopulation records each use anew in _uses, so the list is emptied before the loop starts.
  for (const auto& [amount, time] : std::exchange(_uses, {})) {
    if (time > population.LastCalculatedAt) UsePopulation(amount, time);
  }
}

std::int32_t PopulationModel::GetCurrent(DateTime time) const {
  const std::int32_t count = Data->Population.LastCalculatedCount;
  const TimeSpan elapsed = time - Data->Population.LastCalculatedAt;
  // A count above the maximum is kept, so a fall in income takes nobody away.
  if (elapsed <= TimeSpan::Zero() || count >= MaxCount()) return count;
  if (elapsed >= TimeSpan::FromHours(_maxHours)) return MaxCount();
  // With 30 an hour, 100 people and 2.5 hours gone, this gives 100 + 75 = 175. A limit of 10 hours
  // would cap it at 300.
  return std::min(MaxCount(), count + static_cast<std::int32_t>(std::floor(elapsed.TotalHours() * _increasePerHour)));
}

DateTime PopulationModel::MaxReachTime() const {
  const std::int32_t missing = MaxCount() - Data->Population.LastCalculatedCount;
  // Without income the maximum is 0, so a count of 0 or more ends here, before the division by the
  // rate.
  if (missing <= 0) return Data->Population.LastCalculatedAt;
  const float hours = static_cast<float>(missing) / static_cast<float>(_increasePerHour);
  return Data->Population.LastCalculatedAt.AddHours(hours);
}
