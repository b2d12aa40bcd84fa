/*
 * Draws one calendar door from a day definition and a state, and keeps it current while in use.
 * Init stores both, draws the door and subscribes to the collected event. When that event names
 * this day, the state is read anew from the calendar model and the door is redrawn. The
 * subscription ends when the door returns to the pool.
 */
#include "ui/popups/events/tabs/CalendarDayElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "engine/graphics/Material.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/events/EventUtils.h"

void CalendarDayElementBehaviour::Init(Row<CalendarDayDefinition> definition, CalendarDayState state,
                                       const engine::Ref<engine::Sprite>& background,
                                       const engine::Ref<engine::Sprite>& cover) {
  _definition = std::move(definition);
  DayState = state;
  BackgroundImage->Sprite = background;
  CoverImage->Sprite = cover;
  UpdateState();
  DayButton->OnClick.Set(engine::Bind<&CalendarDayElementBehaviour::OnDayButtonClicked>(this));
  RegisterEvent<&CalendarDayElementBehaviour::OnEventCalendarDayCollected>();
}

void CalendarDayElementBehaviour::OnReturnToPool() {
  // Without this, a pooled door would go on reacting to events for the day it last stood for.
  UnregisterEvent<&CalendarDayElementBehaviour::OnEventCalendarDayCollected>();
}

void CalendarDayElementBehaviour::UpdateState() const {
  DayText->Value = std::to_string(Day());
  // Set on every pass, because a reused door may have been a missed one before and would otherwise
  // stay grey.
  CoverImage->Material = DayState == CalendarDayState::Missed ? GrayscaleMaterial : nullptr;
  switch (DayState) {
    // The state machine is left as it was.
    case CalendarDayState::None: return;
    case CalendarDayState::Locked: return StateMachine->CheckAndSetState(LockedState);
    case CalendarDayState::Missed: return StateMachine->CheckAndSetState(MissedState);
    // The reward is filled in for unclaimed and claimed doors only; locked and missed ones skip
    // it.
    case CalendarDayState::Unclaimed: UpdateReward(); return StateMachine->CheckAndSetState(UnclaimedState);
    case CalendarDayState::Claimed: UpdateReward(); return StateMachine->CheckAndSetState(ClaimedState);
  }
}

void CalendarDayElementBehaviour::UpdateReward() const {
  const RewardVO reward = EventUtils::Scaled(_definition->Reward(), *Context());
  // The door shows just the first item, and an empty reward leaves the article item untouched.
  if (!reward.IsEmpty()) ArticleItem->Init(reward[0]);
}

void CalendarDayElementBehaviour::OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event) {
  // Every subscribed door hears of each collected day, so those of another day or calendar drop
  // out here.
  if (event.CalendarId != _definition->CalendarId || event.Day != Day()) return;
  DayState = Context()->GetModel<ICalendarModel>()->GetDayState(event.CalendarId, event.Day, Context()->ServerTime());
  UpdateState();
}

void CalendarDayElementBehaviour::OnDayButtonClicked() const {
  const auto tell = [](const char* key) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(key), 2);
  };
  // An unclaimed door says nothing, since claiming goes through the tab's sticker and bubble.
  if (DayState == CalendarDayState::Locked) tell("GUI526");
  if (DayState == CalendarDayState::Claimed) tell("GUI524");
  if (DayState == CalendarDayState::Missed) tell("GUI525");
}
