/*
 * Fixes the exact output of the text and time helpers with tables of input and expected result:
 * parsing numbers and lists, changing case, filling patterns, rich text tags, time spans and dates
 * by culture. The rows are mostly edge cases, so a change in rounding, overflow, sign or empty
 * input shows up as one failing row. Only the culture test depends on the machine, as it needs
 * installed locales.
 */
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/text/StringExtensions.h"
#include "utils/text/TextPattern.h"
#include "utils/time/CultureForms.h"
#include "utils/time/TimeSpanExtensions.h"

namespace {

using testing::ElementsAre;

TEST(TryParseInt, TakesBlanksAndSignsOnly) {
  // Blanks around the number are allowed, but not between sign and digits. 2147483648 is one above
  // the largest 32-bit value and gives nothing, while the smallest value still parses.
  const std::vector<std::pair<std::string, std::optional<std::int32_t>>> cases{
      {" 12 ", 12},
      {"\t-7\n", -7},
      {"+7", 7},
      {"1,000", {}},
      {"4.2", {}},
      {"2147483648", {}},
      {"", {}},
      {" ", {}},
      {"+-7", {}},
      {"- 7", {}},
      {"-2147483648", INT32_MIN},
      {"12x", {}},
  };
  for (const auto& [text, number] : cases) EXPECT_EQ(FormatExtensions::TryParseInt(text), number) << text;
}

TEST(TryParseFloat, TakesPointAndExponent) {
  // Only a point is a decimal mark, and special forms such as nan, inf and hexadecimal are
  // refused.
  const std::vector<std::pair<std::string, std::optional<float>>> cases{
      {" 1.5e3 ", 1500.0f}, {"-.5", -0.5f}, {"1,5", {}}, {"1.5.2", {}}, {"nan", {}}, {"inf", {}}, {"0x10", {}},
  };
  for (const auto& [text, number] : cases) EXPECT_EQ(FormatExtensions::TryParseFloat(text), number) << text;
}

TEST(StringExtensions, UnderscoreCase) {
  // A capital followed by a small letter begins a new word, so JSONData splits before "Data" and
  // Level2Up after the 2. A capital after a digit without a small letter behind it stays with the
  // digit, as in 3D and 10F. Blanks and colons become underscores.
  const std::vector<std::pair<std::string, std::string>> cases{
      {"HelloWorld", "hello_world"},
      {"JSONData", "json_data"},
      {"trainId", "train_id"},
      {"Level2Up", "level_2_up"},
      {"Slot10Free", "slot_10_free"},
      {"GUI553", "gui_553"},
      {"My3DModel 2ndX10F", "my_3d_model_2nd_x_10f"},
      {"", ""},
      {"Train:DispatchToJob", "train_dispatch_to_job"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(StringExtensions::ToUnderscoreCase(text), expected);
}

TEST(StringExtensions, ParsesLists) {
  // Empty pieces count, also the one after the last separator, yet an empty text gives an empty
  // list and not one empty piece.
  EXPECT_THAT(StringExtensions::ParseStrings("a;;b;", ';'), ElementsAre("a", "", "b", ""));
  EXPECT_THAT(StringExtensions::ParseStrings("", ';'), ElementsAre());
  EXPECT_THAT(StringExtensions::ParseInts(" 7;-3", ';'), ElementsAre(7, -3));
  EXPECT_THAT(StringExtensions::ParseInts("", ';'), ElementsAre());
  // An empty piece is no number, so the whole list fails and the message quotes the source.
  EXPECT_THAT([] { StringExtensions::ParseInts("1;;2", ';'); },
              testing::ThrowsMessage<std::invalid_argument>("Parsing ints failed! Source: [1;;2]."));
}

TEST(StringExtensions, ExtractsTheFirstInteger) {
  // The 5 passed below is the answer when there is no number or it does not fit into 32 bits. A
  // minus counts only when it touches the digits, so "- 4" gives 4.
  const std::vector<std::pair<std::string, std::int32_t>> cases{
      {"abc", 5}, {"x+12y", 12}, {"now -20% off 3", -20}, {"99999999999", 5}, {"- 4", 4}, {"7", 7},
  };
  for (const auto& [text, number] : cases) EXPECT_EQ(StringExtensions::ExtractInteger(text, 5), number) << text;
}

TEST(FormatTime, ShowsTheTwoHighestUnits) {
  // The second unit is the one directly below the highest, even when it is zero: a day and five
  // minutes is "1d 0h". Fractions are cut off, not rounded, and in a negative span both parts
  // carry the sign.
  const std::vector<std::pair<TimeSpan, std::string>> cases{
      {TimeSpan::FromDays(1) + TimeSpan::FromMinutes(5), "1d 0h"},
      {TimeSpan::FromHours(2) + TimeSpan::FromSeconds(30), "2h 0m"},
      {TimeSpan::FromMinutes(5), "5m 0s"},
      {TimeSpan::FromSeconds(45.9), "45s"},
      {TimeSpan::Zero(), "0s"},
      {TimeSpan::FromSeconds(-90), "-1m -30s"},
  };
  for (const auto& [time, text] : cases) EXPECT_EQ(FormatExtensions::FormatTime(time), text);
}

TEST(FillPattern, LeavesWhatItDoesNotKnow) {
  // Only a plain index in braces that has an argument is replaced; anything else stays as written.
  // Doubled braces are no escape: the inner {0} is filled and the outer pair remains.
  const std::vector<std::pair<std::string, std::string>> cases{
      {"{0} of {1}, {0}!", "3 of coal, 3!"},
      {"{2} {x} {0 {-1} {0:P0} }{", "{2} {x} {0 {-1} {0:P0} }{"},
      {"{{0}}", "{3}"},
      {"{99999999999999999999}", "{99999999999999999999}"},
      {"", ""},
  };
  for (const auto& [pattern, text] : cases) EXPECT_EQ(FillPattern(pattern, {3, "coal"}), text);
  EXPECT_EQ(FillPattern("{0}", {}), "{0}");
  // Inserted text is not searched again, so an argument that reads "{1}" comes out unchanged.
  EXPECT_EQ(FillPattern("{0}{1}", {"{1}", 2.5}), "{1}2.5");
}

TEST(RichTextUtils, ColorsWithoutAlpha) {
  // Half of 255 is rounded up to 128, which is 80 in hexadecimal. The alpha of 0.2 does not appear
  // in the tag.
  EXPECT_EQ(RichTextUtils::Colorize("3", {1, 0.5f, 0, 0.2f}), "<color=#FF8000>3</color>");
}

TEST(TimeSpanExtensions, EachFormatDropsItsOwnParts) {
  // The texts stand for HighestTwo, HighestNonZero and HighestOnly. 86,700 seconds are one day and
  // five minutes: the first shows "1d 0h", the second drops the zero hours, and neither falls
  // through to the minutes.
  const std::vector<std::pair<double, std::string>> cases{{93'784, "1d 2h|1d 2h|1d"},
                                                          {86'700, "1d 0h|1d|1d"},
                                                          {300, "5m 0s|5m|5m"},
                                                          {0.9, "0s|0s|0s"},
                                                          {-90, "-1m -30s|-1m -30s|-1m"}};
  for (const auto& [seconds, texts] : cases) {
    const auto in = [time = TimeSpan::FromSeconds(seconds)](TimeSpanFormat format) {
      return TimeSpanExtensions::Format(time, format);
    };
    EXPECT_EQ(in(TimeSpanFormat::HighestTwo) + "|" + in(TimeSpanFormat::HighestNonZero) + "|" +
                  in(TimeSpanFormat::HighestOnly),
              texts);
  }
}

TEST(CultureForms, WithoutACultureTheyStandInOneFixedForm) {
  std::tm time{};
  // The tm structure counts years from 1900 and months from 0, so 127 and 2 mean March 2027.
  time.tm_year = 127;
  time.tm_mon = 2;
  time.tm_mday = 4;
  time.tm_hour = 17;
  time.tm_min = 5;
  // An unknown culture is treated like the C locale and gets the fixed form instead of an error.
  for (const char* culture : {"C", "POSIX", "C.UTF-8", "xx_NOWHERE"}) {
    EXPECT_EQ(CultureForms::ShortDate(time, culture), "2027-03-04") << culture;
    EXPECT_EQ(CultureForms::ShortTime(time, culture), "17:05") << culture;
  }
}

TEST(CultureForms, DatesAndTimesAreThoseOfThePlayersMachine) {
  std::tm time{};
  time.tm_year = 127;
  time.tm_mon = 2;
  time.tm_mday = 4;
  time.tm_hour = 17;
  time.tm_min = 5;
  const struct {
    const char* Culture;
    std::string Texts;
  } cases[]{
      {"en_US.UTF-8", "03/04/2027 5:05 PM"},
      {"en_GB.UTF-8", "04/03/27 17:05"},
      {"de_DE.UTF-8", "04.03.2027 17:05"},
      {"ja_JP.UTF-8", "2027年03月04日 17:05"},
      // The fonts lack its signs.
      {"ko_KR.UTF-8", "2027-03-04 17:05"},
  };
  int known = 0;
  for (const auto& [culture, texts] : cases) {
    // Only a probe for whether the locale is installed: newlocale returns null if not, and the row
    // is left out. The handle is freed at once because CultureForms is given the name.
    const locale_t found = ::newlocale(LC_TIME_MASK, culture, nullptr);
    if (found == nullptr) continue;
    ::freelocale(found);
    ++known;
    EXPECT_EQ(CultureForms::ShortDate(time, culture) + " " + CultureForms::ShortTime(time, culture), texts) << culture;
  }
  // Without this the test would count as passed on a machine where no row was compared.
  if (known == 0) GTEST_SKIP() << "this machine has none of these locales";
}

TEST(RichTextUtils, ALineWithoutAColourHasAPlainTag) {
  EXPECT_EQ(RichTextUtils::Strikethrough("90"), "<s>90</s>");
  // The colour follows the same rule as in Colorize, with rounding and without alpha.
  EXPECT_EQ(RichTextUtils::Underline("Terms", engine::Color{1, 0.5f, 0, 0.2f}), "<u color=#FF8000>Terms</u>");
}

}  // namespace
