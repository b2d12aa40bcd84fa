#pragma once
#include "model/city/CityLoopModel.h"

class IPopulationModel : public IReadOnlyModel {
 public:
  /// The most people that the city holds.
  virtual std::int32_t MaxCount() const = 0;
  virtual std::int32_t IncreasePerHour() const = 0;
  virtual std::int32_t GetCurrent(DateTime time) const = 0;
  virtual DateTime MaxReachTime() const = 0;
};

/// The people of the city that grows by the hour: a count at a time, and how fast it rises from there. In use only
/// while that city is active.
class PopulationModel final : public ModelOf<CityLoopSessionData>, public IPopulationModel {
 public:
  struct OnPopulationIncreaseChanged : IEvent {};

  void Init() override {}
  void PostInit() override;
  /// After every change of the city: the old rate counts up to now, the new one from now on.
  void CalculatePopulationIncrease(DateTime time);
  /// Nothing when there are not so many.
  void UsePopulation(std::int32_t amount, DateTime time);
  /// The server's count holds. Those who were used after it are gone all the same.
  void UpdateData(const PopulationSessionData& population);

  std::int32_t MaxCount() const override { return _increasePerHour * _maxHours; }
  std::int32_t IncreasePerHour() const override { return _increasePerHour; }
  std::int32_t GetCurrent(DateTime time) const override;
  DateTime MaxReachTime() const override;

 private:
  struct Use {
    std::int32_t Amount;
    DateTime Time;
  };

  std::vector<Use> _uses;  ///< that the server may not have counted yet
  std::int32_t _increasePerHour = 0;
  std::int32_t _maxHours = 0;  ///< how many hours of income the city can hold
};
