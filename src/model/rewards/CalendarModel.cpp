/*
 * Works out which days of a reward calendar can be collected, and carries out the collecting. Init
 * has to run first, because it fills the map that the queries read, from the saved sessions and
 * from the definitions that are live at that moment. A command finds the day's reward, asks the
 * model for the day's state, grants the reward and then records the day in the session, where the
 * next query finds it as claimed. The plain and the video command share this path.
 */
#include "model/rewards/CalendarModel.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/core/CommandOutput.h"
#include "model/definitions/CalendarDayDefinition.h"
#include "model/definitions/CalendarDefinition.h"
#include "model/definitions/CalendarPresentationDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ShopModel.h"

namespace {

/// From one midnight to another, also where the clocks change.
DateTime AddDays(DateTime start, std::int32_t days) { return start + (start.LocalDate(days) - start.LocalDate()); }

}  // namespace

// Defined here because the header only forward-declares CalendarDefinition.
DateTime CalendarData::StartDate() const { return Definition->StartDate; }

CalendarDayState CalendarData::GetCalendarDayState(std::int32_t day, DateTime serverTime) const {
  // Comes before the date checks, so that a collected day stays Claimed after it is over instead
  // of turning into Missed.
  if (std::ranges::find(Days(), day, &CalendarDaySessionData::Day) != Days().end()) return CalendarDayState::Claimed;
  // Days count from 1, so day 1 opens at the start date itself. With a start at midnight on 1
  // March, day 3 is Locked before midnight on 3 March, Unclaimed through midnight on 4 March, and
  // Missed after that.
  if (AddDays(StartDate(), day - 1) > serverTime) return CalendarDayState::Locked;
  return AddDays(StartDate(), day) < serverTime ? CalendarDayState::Missed : CalendarDayState::Unclaimed;
}

void CalendarModel::Init() {
  if (!Data) Data = MakeShared<CalendarsSessionData>();
  const ::Definitions& definitions = Context().Definitions();
  // Saved calendars are added whatever their dates, and before the definitions are scanned, so
  // that the scan can recognise and skip them.
  for (const Shared<CalendarSessionData>& session : Data->Calendars) {
    AddCalendar(session, definitions.Get<CalendarDefinition>(session->CalendarId));
  }
  const DateTime now = Context().ServerTime();
  for (const Row<CalendarDefinition>& row : definitions.Get<CalendarDefinition>()) {
    // Both ends of the period are inclusive. The lookup keeps a calendar from getting a second,
    // empty session that would forget its collected days.
    if (_calendars.contains(row->Id) || row->StartDate > now || now > row->EndDate) continue;
    Data->Calendars.push_back(MakeShared<CalendarSessionData>(CalendarSessionData{.CalendarId = row->Id}));
    // Hands over the very session that was just stored, so that days claimed through the map also
    // land in Data.
    AddCalendar(Data->Calendars.back(), row);
  }
}

void CalendarModel::AddCalendar(const Shared<CalendarSessionData>& session, const Row<CalendarDefinition>& definition) {
  const auto presentation = Context().Definitions().Get<CalendarPresentationDefinition>(definition->PresentationData);
  _calendars[session->CalendarId] = MakeShared<CalendarData>(CalendarData{session, definition, presentation});
}

// Checks neither the state nor whether the day is already recorded, so callers ask GetDayState
// first. An unknown calendar is ignored.
void CalendarModel::CollectCalendarDay(std::int32_t calendarId, std::int32_t day) {
  if (const Shared<CalendarData> calendar = GetCalendar(calendarId)) calendar->ClaimDay(day);
}

std::optional<DateTime> CalendarModel::GetCalendarStartDate(std::int32_t calendarId) const {
  const Shared<CalendarData> calendar = GetCalendar(calendarId);
  return calendar ? std::optional(calendar->StartDate()) : std::nullopt;
}

CalendarDayState CalendarModel::GetDayState(std::int32_t calendarId, std::int32_t day, DateTime serverTime) const {
  const Shared<CalendarData> calendar = GetCalendar(calendarId);
  return calendar ? calendar->GetCalendarDayState(day, serverTime) : CalendarDayState::None;
}

Shared<CalendarData> CalendarModel::GetCalendar(std::int32_t calendarId) const {
  const auto found = _calendars.find(calendarId);
  return found == _calendars.end() ? nullptr : found->second;
}

std::int32_t CalendarModel::GetUnclaimedDays(std::int32_t calendarId) const {
  const DateTime now = Context().ServerTime();
  // Counts definition rows, so a day without a row does not count even when its dates fit. One
  // reading of the time serves all rows, and an unknown calendar gives 0.
  const auto days = Context().Definitions().Get<CalendarDayDefinition>([&](const CalendarDayDefinition& row) {
    return row.CalendarId == calendarId && GetDayState(calendarId, row.Day, now) == CalendarDayState::Unclaimed;
  });
  return static_cast<std::int32_t>(days.size());
}

class CollectCalendarDayCommand : public CommandBase<GameModelContext, CollectCalendarDayCommandInput> {
 public:
  // Null means that the claim was refused; each such return comes before the first change to the
  // player or the calendar.
  static const CommandOutput* ProcessCollectCalendarDay(GameModelContext& context, std::int32_t calendarId,
                                                        std::int32_t day, VideoReward isVideoReward) {
    if (calendarId < 1) {
      Log::Error(fmt::format("Definition now found for calendar={}", calendarId));
      return nullptr;
    }
    const auto definition = context.Definitions().Find<CalendarDayDefinition>(
        [&](const CalendarDayDefinition& row) { return row.CalendarId == calendarId && row.Day == day; });
    if (!definition) {
      Log::Error(fmt::format("Definition now found for calendar={} day={}", calendarId, day));
      return nullptr;
    }
    const auto calendars = context.Get<CalendarModel>();
    // Turns away locked, missed and already claimed days, and also an unknown calendar, whose
    // state is None. This is what keeps a day from being granted twice.
    if (calendars->GetDayState(calendarId, day, context.ServerTime()) != CalendarDayState::Unclaimed) return nullptr;

    const RewardVO reward = context.Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(definition->Reward());
    GameModelExtensions::AddReward(context, reward, isVideoReward);
    calendars->CollectCalendarDay(calendarId, day);
    // Raised after the day is recorded, so a listener that asks for its state finds it Claimed.
    context.Trigger(CalendarModel::OnEventCalendarDayCollected{.CalendarId = calendarId, .Day = day});
    return CommandOutput::Server();
  }

 private:
  const CommandOutput* Execute(const CollectCalendarDayCommandInput& input) override {
    return ProcessCollectCalendarDay(Context(), input.CalendarId, input.Day, NoVideo);
  }
};

// Differs from the plain command only in the video flag. Both record into the same session, so a
// day collected by one is closed to the other.
class CollectCalendarDayViaVideoCommand : public CommandBase<GameModelContext, CollectCalendarDayViaVideoCommandInput> {
  const CommandOutput* Execute(const CollectCalendarDayViaVideoCommandInput& input) override {
    return CollectCalendarDayCommand::ProcessCollectCalendarDay(Context(), input.CalendarId, input.Day, WithVideo);
  }
};

void RegisterCalendarCommands(Commands& commands) {
  commands.Add<CollectCalendarDayCommand>({.CommandName = "Calendar:Collect"});
  commands.Add<CollectCalendarDayViaVideoCommand>({.CommandName = "Calendar:CollectWithVideoReward"});
}
