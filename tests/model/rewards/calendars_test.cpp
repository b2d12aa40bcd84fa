/*
 * Opens the days of a calendar at chosen instants and checks states, payments and what is saved. A
 * day's state comes from the calendar's dates, the clock and the days that the player has claimed.
 * Collecting pays into the warehouse and turns the day to Claimed.
 */
#include <gtest/gtest.h>

#include "model/rewards/CalendarModel.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// Against a clock that starts at noon on 1 January, calendar 1 is in its second day, calendar 2
// begins a day later, and calendar 3 is over.
const std::string Rows = std::string(TrainRows) + R"(
  UPDATE region_v2 SET gold_amount_coefficient = 2;
  INSERT INTO calendar_presentation_data (id) VALUES (1);
  INSERT INTO calendar (id, presentation_data_id, start_date, end_date) VALUES
    (1, 1, '2029-12-31 12:00:00', '2030-01-03 12:00:00'), (2, 1, '2030-01-02 12:00:00', '2030-01-09 12:00:00'),
    (3, 1, '2029-12-01 12:00:00', '2029-12-03 12:00:00');
  INSERT INTO calendar_day (calendar_id, day, rewards) VALUES
    (1, 1, '{"Items": [{"Id": 8, "Value": 3, "Amount": 10}]}'),
    (1, 2, '{"Items": [{"Id": 8, "Value": 3, "Amount": 1}]}'), (1, 3, '{"Items": []}'), (2, 1, '{"Items": []}');
)";

TEST(Calendars, OpenADayAtATime) {
  GameWorld world(
      Rows, R"({"warehouse": {"Level": 1}, "calendars": {"Calendars": [{"CalendarId": 3, "Days": [{"Day": 2}]}]}})");
  const auto calendars = world.Get<CalendarModel>();
  // Asks for days 1 to 3 whether or not the calendar has rows for them.
  const auto states = [&](std::int32_t calendar) {
    std::vector<CalendarDayState> found;
    for (std::int32_t day = 1; day <= 3; ++day) found.push_back(calendars->GetDayState(calendar, day, world.Now));
    return found;
  };
  using enum CalendarDayState;
  using States = std::vector<CalendarDayState>;
  // Day 2 opens 24 hours after the start, at this very instant, and so counts already. Day 3 needs
  // another 24 hours.
  EXPECT_EQ(states(1), (States{Unclaimed, Unclaimed, Locked})) << "both at their common instant";
  EXPECT_EQ(calendars->GetUnclaimedDays(1), 2);
  // Calendar 3 has ended. Day 2 is in the player's data, and the days that are not are lost.
  EXPECT_EQ(states(3), (States{Missed, Claimed, Missed})) << "kept by the player";

  EventRecorder<CalendarModel::OnEventCalendarDayCollected> collected(world);
  EXPECT_TRUE(world.Process(CollectCalendarDayCommandInput{.CalendarId = 1, .Day = 1}));
  EXPECT_FALSE(world.Process(CollectCalendarDayCommandInput{.CalendarId = 1, .Day = 1}));
  EXPECT_TRUE(world.Process(CollectCalendarDayViaVideoCommandInput{{.CalendarId = 1, .Day = 2}}));
  // Day 1 pays 10 times 2 for the region, which is 20. Day 2 pays 1 times 2 for the video times 2
  // for the region, which is 4.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 24) << "10 and twice 1, in a region that doubles gold";
  // Day 3 is still locked, and calendar 1 has no day 4. Neither refusal adds an event.
  EXPECT_FALSE(world.Process(CollectCalendarDayCommandInput{.CalendarId = 1, .Day = 3}));
  EXPECT_FALSE(world.Process(CollectCalendarDayCommandInput{.CalendarId = 1, .Day = 4}));
  EXPECT_EQ(collected.Events.size(), 2u);
  EXPECT_FALSE(calendars->HasUnclaimedDay(1));

  world.Now = DateTime(2030, 1, 2, 13);
  EXPECT_EQ(states(2), (States{None, None, None})) << "it began after the start";
  // The claimed day has to survive a restart.
  GameWorld next(Rows, R"({"calendars": )" + world.Saved("calendars") + "}");
  EXPECT_EQ(next.Get<CalendarModel>()->GetDayState(1, 1, world.Now), Claimed);
}

}  // namespace
