/*
 * Plays 33 daily visits in several time zones and checks that no local day gives the same kind of
 * reward twice. Visitor owns the game table and the counts: Come sets the clock and restarts the
 * game, TakeAll asks the models what is on offer, and Take claims it and counts it under the local
 * date. The zone has to be set before the visitor is made and must outlast it, as the dates are
 * local ones.
 */
#include <gmock/gmock.h>

#include "model/definitions/CalendarDayDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventsModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"
#include "support/TimeZone.h"

namespace {

using testing::Each;
using testing::IsEmpty;
using testing::Pair;
using testing::SizeIs;

constexpr std::int32_t Advent = 1;
constexpr unsigned Month = 30;

/// Somebody who comes on each day and stays for a while, over midnight if it is late.
class Visitor {
 public:
  explicit Visitor(DateTime firstDay) : _day(firstDay) {}

  void Come(double hour) {
    // Steps to the next local date instead of adding 24 hours, since a day on which the clocks
    // change has 23 or 25.
    _table.Now = std::exchange(_day, _day.LocalDate(1)).AddHours(hour);
    _table.Restart();
    // Four looks, seven minutes apart: a visit at 23.9 looks at 23:54, 0:01, 0:08 and 0:15, so it
    // claims on two dates.
    for (int look = 0; look < 4; ++look) {
      _table.Ask("Game:Heartbeat", "{}");
      _table.Send();
      TakeAll();
      _table.Now = _table.Now.AddMinutes(7);
    }
  }

  /// By the beginning of the day on which they came.
  using Claims = std::map<std::string, int>;
  Claims Daily, Monthly, Doors;
  int Missed = 0;

 private:
  void TakeAll() {
    const std::string today = _table.Now.LocalDate().ToText();
    if (_table.Get<DailyRewardModel>()->GetData().IsValid(_table.Now)) Take(Daily[today], ClaimDailyRewardInput{});
    const MonthlyRewardsData month = _table.Get<MonthlyRewardsModel>()->GetMonthlyRewardData();
    Missed += month.ShouldResetProgress();
    if (month.IsAvailable(_table.Now)) Take(Monthly[today], ClaimMonthlyRewardInput{});
    for (const auto& door : _table.Models->Definitions().Get<CalendarDayDefinition>()) {
      const auto state = _table.Get<CalendarModel>()->GetDayState(Advent, door->Day, _table.Now);
      Missed += state == CalendarDayState::Missed;
      if (state == CalendarDayState::Unclaimed) Take(Doors[today], CollectCalendarDayCommandInput{Advent, door->Day});
    }
  }

  void Take(int& count, const auto& input) {
    EXPECT_TRUE(_table.Do(input)) << _table.Now.ToText();
    _table.Send();
    ++count;
  }

  Table _table{R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}})"};
  DateTime _day;
};

TEST(Days, WhoComesOnEachFindsEachRewardOnce) {
  // Summer time starts on the last Sunday of March and ends on that of October, the third day of
  // both lives below. On 31 March 2030, 22.9 hours after midnight is 23:54.
  constexpr const char* Berlin = "CET-1CEST,M3.5.0,M10.5.0/3";
  const struct {
    const char* Zone;
    DateTime Noon;              ///< of the first day, on which a festival and a month begin
    std::vector<double> Hours;  ///< at which they come, one day after the other
  } lives[]{
      {"UTC", {2030, 2, 1, 12}, {20}},
      {"PST8", {2030, 2, 1, 20}, {23.9}},
      {"PST8", {2030, 2, 1, 20}, {15, 22, 9, 0.1, 19, 23.8, 12}},
      {"<+14>-14", {2030, 2, 1, 22}, {21, 8, 23.9, 1, 14}},
      {Berlin, {2030, 3, 29, 11}, {23.9, 0.05, 22.9}},
      {Berlin, {2030, 10, 25, 10}, {23.2, 0.05, 12}},
  };
  for (const auto& [zoneName, noon, hours] : lives) {
    SCOPED_TRACE(fmt::format("{} {} {}", zoneName, noon.ToText(), hours.front()));
    const TimeZone zone(zoneName);
    const LogCapture log;
    Visitor visitor(noon.LocalDate());
    const auto comeOn = [&](unsigned day) { visitor.Come(hours[day % hours.size()]); };
    for (unsigned day = 0; day < 7; ++day) comeOn(day);
    EXPECT_EQ(visitor.Missed, 0);
    EXPECT_GE(visitor.Doors.size(), 7u);
    EXPECT_THAT(visitor.Doors, Each(Pair(testing::_, 1)));
    visitor.Missed = 0;
    for (unsigned day = 7; day < Month + 3; ++day) comeOn(day);
    EXPECT_GE(visitor.Monthly.size(), Month + 3) << "the next month has begun";
    EXPECT_THAT(visitor.Monthly, Each(Pair(testing::_, 1)));
    // Exact, where the bound for the monthly rewards allows more: staying over midnight must not
    // yield more daily rewards than there were visits.
    EXPECT_THAT(visitor.Daily, SizeIs(Month + 3));
    EXPECT_THAT(visitor.Daily, Each(Pair(testing::_, 1)));
    EXPECT_THAT(log.Faults(), IsEmpty());
  }
}

}  // namespace
