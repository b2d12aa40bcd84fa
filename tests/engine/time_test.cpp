/*
 * Checks that points in time and spans survive the way from text to value and back, that sums stop
 * at the ends of the range, and that a local day is found from the clock of the machine. Expected
 * instants are written in UTC. Each zone case sets its own zone first, so the results do not
 * depend on where the tests run.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/time/DateTime.h"
#include "reflect/Json.h"
#include "support/TimeZone.h"

namespace {

TEST(DateTime, ReadsItsForms) {
  // A text without a zone is read as UTC, and an offset is subtracted: 01:00 at +02:30 is 22:30 on
  // the day before. Dates with slashes put the month first unless they begin with the year. Up to
  // seven decimals are kept.
  const std::vector<std::pair<std::string, std::string>> cases{
      {"2026-02-28T10:05:00Z", "2026-02-28T10:05:00Z"},
      {"2026-02-28 10:05:00.25", "2026-02-28T10:05:00.2500000Z"},
      {"2026-02-28", "2026-02-28T00:00:00Z"},
      {"2026-01-01T01:00:00+02:30", "2025-12-31T22:30:00Z"},
      {"0001-01-01T00:00:00", "0001-01-01T00:00:00Z"},
      {"2026-6-8 9:00:00", "2026-06-08T09:00:00Z"},
      {"2026-06-08 10:00:00 +00:00", "2026-06-08T10:00:00Z"},
      {" 06/08/2026 10:00:00 ", "2026-06-08T10:00:00Z"},
      {"6/8/2026 12:30 AM -0230", "2026-06-08T03:00:00Z"},
      {"2026/06/08", "2026-06-08T00:00:00Z"},
      {"Mon, 08 Jun 2026 21:00:00 GMT", "2026-06-08T21:00:00Z"},
      {"June 8, 2026 9:00 pm", "2026-06-08T21:00:00Z"},
      {"9999-12-31T23:59:59.9999999Z", "9999-12-31T23:59:59.9999999Z"},
  };
  for (const auto& [text, written] : cases) {
    DateTime instant;
    ASSERT_TRUE(DateTime::FromText(text, instant)) << text;
    EXPECT_EQ(instant.ToText(), written);
  }
  // The month comes first, so 28/02 is refused and not turned round. Years of two digits, an hour
  // without minutes and 13 o'clock PM are refused too.
  for (const std::string text : {"", "2026-02-30", "2026-2", "28/02/2026", "6/8/26", "2/2026/3", "20260208",
                                 "2026-02-28T", "2026-02-28T25:00:00", "2026-02-28T10:05:00X", "2026-02-28X",
                                 "2026-02-28 13:00 PM", "Jun Jun 2026", "2026-02-28 10"}) {
    DateTime instant;
    EXPECT_FALSE(DateTime::FromText(text, instant)) << text;
  }
}

TEST(DateTime, SumsStopAtNoneAndNever) {
  EXPECT_EQ(DateTime::MaxValue().AddSeconds(1), DateTime::MaxValue());
  EXPECT_EQ(DateTime::MinValue() - TimeSpan::MaxValue(), DateTime::MinValue());
  EXPECT_EQ(TimeSpan::MaxValue() + TimeSpan(1), TimeSpan::MaxValue());
}

TEST(DateTime, DaysAreThoseOfTheMachine) {
  // In these POSIX rules the offset counts westwards, so CET-1 is one hour ahead of UTC. The
  // numbers after the commas say when summer time begins and ends.
  constexpr const char* Berlin = "CET-1CEST,M3.5.0,M10.5.0/3";
  constexpr const char* Santiago = "CLT4CLST,M9.1.0/0,M4.1.0/0";
  constexpr const char* Havana = "CST5CDT,M3.2.0/0,M11.1.0/1";
  const struct {
    const char *Zone, *Now, *Day, *Next;
  } cases[]{
      {"UTC", "2030-01-01T12:00:00Z", "2030-01-01T00:00:00Z", "2030-01-02T00:00:00Z"},
      {"PST8", "2030-01-01T07:59:59Z", "2029-12-31T08:00:00Z", "2030-01-01T08:00:00Z"},
      {"<+14>-14", "2030-01-01T10:00:00Z", "2030-01-01T10:00:00Z", "2030-01-02T10:00:00Z"},
      {"<+0545>-5:45", "2030-01-01T00:00:00Z", "2029-12-31T18:15:00Z", "2030-01-01T18:15:00Z"},
      {Berlin, "2030-03-31T12:00:00Z", "2030-03-30T23:00:00Z", "2030-03-31T22:00:00Z"},
      {Berlin, "2030-10-27T12:00:00Z", "2030-10-26T22:00:00Z", "2030-10-27T23:00:00Z"},
      {Santiago, "2030-09-01T12:00:00Z", "2030-09-01T04:00:00Z", "2030-09-02T03:00:00Z"},  // begins at one o'clock
      {Havana, "2030-11-03T04:30:00Z", "2030-11-03T04:00:00Z", "2030-11-04T05:00:00Z"},    // has two midnights
      {Havana, "2030-11-03T05:30:00Z", "2030-11-03T04:00:00Z", "2030-11-04T05:00:00Z"},
  };
  // A local day need not last 24 hours. Berlin's day in March runs from 23:00 to 22:00 UTC, 23
  // hours, and the one in October has 25. Where midnight comes twice, the first one counts for
  // both Havana cases.
  for (const auto& [name, text, day, next] : cases) {
    SCOPED_TRACE(std::string(name) + " " + text);
    const TimeZone zone(name);
    DateTime now;
    ASSERT_TRUE(DateTime::FromText(text, now));
    EXPECT_EQ(now.LocalDate().ToText(), day);
    EXPECT_EQ(now.LocalDate(1).ToText(), next);
    // Stepping by calendar day and back must return to the same start, which adding 24 hours would
    // miss on days of 23 or 25.
    EXPECT_EQ(now.LocalDate(1).LocalDate(-1), now.LocalDate());
  }
}

struct Holder {
  TimeSpan Period;
};
// Makes Period known to the JSON reader, which finds members through this description.
BOOST_DESCRIBE_STRUCT(Holder, (), (Period))

TEST(TimeSpan, TextGoesBothWays) {
  // The last two are the ends of what 64 bits hold in steps of 100 ns; the negative end reaches
  // one step further.
  for (const std::string text :
       {"00:00:00", "-1.02:03:04.5000000", "23:59:59", "10675199.02:48:05.4775807", "-10675199.02:48:05.4775808"}) {
    TimeSpan span;
    ASSERT_TRUE(TimeSpan::FromText(text, span)) << text;
    EXPECT_EQ(span.ToText(), text);
  }
  for (const char* number : {"90", "90.5", "0.12", "-0.5", "12.34"}) {
    // Plain numbers in JSON are seconds, quoted or not. 0.12 has no exact binary form, so both
    // ways have to round as FromSeconds does.
    const TimeSpan span = TimeSpan::FromSeconds(std::stod(number));
    EXPECT_EQ(reflect::FromJson<Holder>(fmt::format(R"({{"Period": {}}})", number)).Period, span) << number;
    EXPECT_EQ(reflect::FromJson<Holder>(fmt::format(R"({{"Period": "{}"}})", number)).Period, span) << number;
  }
  // Hours stop at 23, as a whole day has its own place before the dot. Spans just past either end
  // are refused rather than cut to the limit.
  for (const std::string text : {"", "-", "1:2", "1.5x", "24:00:00", "1.2:00:00", "10675199.02:48:06",
                                 "-10675199.23:59:59", "99999999.00:00:00"}) {
    TimeSpan span;
    EXPECT_FALSE(TimeSpan::FromText(text, span)) << text;
  }
}

}  // namespace
