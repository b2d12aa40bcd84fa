/*
 * Compares reading a large JSON text into typed records with merely parsing it into a tree of
 * values, at most 1.5 times as slow. The text is written once from invented trains with nested
 * routes and loads, and both measures read that same text.
 */
#include <boost/json.hpp>

#include "Compare.h"
#include "engine/time/DateTime.h"
#include "reflect/Json.h"

namespace {

struct Article {
  std::int32_t ArticleId = 0;
  std::int32_t Amount = 0;
};
// The description names its members by hand: one that is added to a struct but not here is missing
// from the description. The same holds for the two structs below.
BOOST_DESCRIBE_STRUCT(Article, (), (ArticleId, Amount))

struct Route {
  std::string RouteType;
  std::int32_t DefinitionId = 0;
  DateTime DepartureTime;
  DateTime ArrivalTime;
};
BOOST_DESCRIBE_STRUCT(Route, (), (RouteType, DefinitionId, DepartureTime, ArrivalTime))

struct Train {
  std::int32_t InstanceId = 0;
  std::int32_t DefinitionId = 0;
  std::int32_t Level = 0;
  bool IsNew = false;
  std::string Name;
  float Speed = 0;
  Route Trip;
  std::vector<Article> Load;
};
BOOST_DESCRIBE_STRUCT(Train, (), (InstanceId, DefinitionId, Level, IsNew, Name, Speed, Trip, Load))

/// 10 MB of a player's state.
const std::string& Document() {
  static const std::string text = [] {
    std::vector<Train> trains;
    // 36,000 trains at about 280 bytes each make the 10 MB. Train 45, for example, has level 15,
    // is new and has speed 0.25 * 5 = 1.25.
    for (int i = 0; i < 36'000; ++i) {
      trains.push_back(
          {i,
           i % 97,
           i % 30,
           i % 5 == 0,
           "Locomotive number " + std::to_string(i),
           0.25f * float(i % 40),
           {"destination", i % 300, DateTime::FromUnixSeconds(1.7e9 + i), DateTime::FromUnixSeconds(1.8e9)},
           {{1, i}, {34, 20}, {107, i / 2}}});
    }
    return reflect::WriteJson(trains);
  }();
  return text;
}

void MeasureRecords(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(reflect::FromJson<std::vector<Train>>(Document()));
  // The size of the text in millions of bytes, not a speed.
  state.counters["MB"] = static_cast<double>(Document().size()) / 1e6;
}

void MeasureParse(benchmark::State& state) {
  const std::string& text = Document();
  for (auto _ : state) benchmark::DoNotOptimize(boost::json::parse(text));
}

const Comparison json("10 MB of JSON into records, against parsing alone", MeasureRecords, MeasureParse, 1.5);

}  // namespace
