/*
 * Runs the calendar tab: it draws a door for each day, puts a sticker on the claimable one and
 * takes the player from peeling to claiming. Show fills the grid and sets a flag, the next Update
 * places the sticker, the peeled sticker opens the claim bubble, and both of its choices end in
 * OnClaim. The doors are pooled, so _days and _claimableDay hold them only from Show to Hide. The
 * event subscription spans the longer time from PostInit to Close.
 */
#include "ui/popups/events/tabs/EventPopupCalendarTabBehaviour.h"

#include <algorithm>

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CalendarPresentationDefinition.h"
#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "utils/time/UpdateState.h"

void EventPopupCalendarTabBehaviour::PostInit() {
  // An event may have no calendar, which is why Show and HasContent test the result.
  _calendarData = Context()->GetModel<ICalendarModel>()->GetCalendar(_eventData->Definition->CalendarId);
  RegisterEvent<&EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected>();
}

void EventPopupCalendarTabBehaviour::Show() {
  // Show also runs on an open tab, after a day change or a failed claim, so the old doors have to
  // go back first.
  Hide();
  HideClaim();
  if (!_calendarData) return;
  const CalendarPresentationDefinition& look = *_calendarData->PresentationDefinition;
  CalendarDescriptionText->Value = LocalizationProvider::Translate(look.DescriptionLocaKey);

  auto days = Context()->Definitions().Get<CalendarDayDefinition>(
      [&](const CalendarDayDefinition& day) { return day.CalendarId == _calendarData->CalendarId(); });
  // Doors are taken from the pool in this order, so it decides how they follow each other in the
  // grid.
  std::ranges::stable_sort(days, {}, [](const Row<CalendarDayDefinition>& day) { return day->Day; });
  const auto background = Context()->AssetManager->GetSprite(look.BackgroundSpriteId);
  const auto cover = Context()->AssetManager->GetSprite(look.CoverSpriteId);
  for (const Row<CalendarDayDefinition>& day : days) {
    auto& element = ObjectPool::RetrieveInstanceFromPool(*CalendarElementParent, CalendarDayPrefab);
    _days[day->Day] = &element;
    element.Init(day, _calendarData->GetCalendarDayState(day->Day, Context()->ServerTime()), background, cover);
    // The last unclaimed day wins: if days 3 and 5 are both open, the sticker goes on 5.
    if (element.DayState == CalendarDayState::Unclaimed) _claimableDay = &element;
  }
  _claimButtonDirty = static_cast<bool>(_claimableDay);
}

void EventPopupCalendarTabBehaviour::Hide() {
  // They are no longer active when another tab has taken over.
  ObjectPool::ReturnAllChildrenInstancesToPool(*CalendarElementParent, CalendarDayPrefab);
  // Doors in the pool may soon stand for other days, so no reference to them is kept.
  _days.clear();
  _claimableDay = nullptr;
}

void EventPopupCalendarTabBehaviour::Close() {
  UnregisterEvent<&EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected>();
}

void EventPopupCalendarTabBehaviour::Update() {
  // A hidden tab has no doors in _days, so HasNewDay is false and this check cannot bring the tab
  // back.
  if (UpdateState::LowPriorityPrimeUpdate() && HasNewDay()) Show();
  // The flag is cleared as it is read, so the sticker is placed once per Show. Otherwise it would
  // be back on the door in the next frame after peeling.
  if (std::exchange(_claimButtonDirty, false) && _claimableDay) UpdateSticker();
}

bool EventPopupCalendarTabBehaviour::HasNewDay() const {
  return std::ranges::any_of(_days, [&](const auto& day) {
    // One door is enough: if it was drawn as Locked and the calendar now says Unclaimed, the whole
    // grid is drawn anew.
    return day.second->DayState != _calendarData->GetCalendarDayState(day.first, Context()->ServerTime());
  });
}

void EventPopupCalendarTabBehaviour::UpdateSticker() {
  Sticker->Object().SetActive(true);
  Sticker->Init(Context()->AssetManager->GetSprite(_calendarData->PresentationDefinition->StickerSpriteId),
                std::to_string(_claimableDay->Day()),
                engine::Bind<&EventPopupCalendarTabBehaviour::UpdateClaimBubble>(this));
  // The doors have just been added, so the grid must be laid out before a door's position is read
  // for the sticker.
  engine::RebuildLayout(*CalendarElementParent);
  Sticker->GetTransform().SetLocalPosition(_claimableDay->GetTransform().LocalPosition());
  Sticker->Object().SetAsLastSibling();
}

void EventPopupCalendarTabBehaviour::UpdateClaimBubble() {
  // The peel animation can end after Hide has taken the doors away, and then there is nothing to
  // claim.
  if (!_claimableDay) return;
  Sticker->Object().SetActive(false);
  ClaimBubble->Object().SetActive(true);
  // Captures the day's number rather than the door, which may be back in the pool by the time the
  // player chooses. OnClaim looks the door up again.
  const auto claim = [this, day = _claimableDay->Day()](bool isDouble) {
    return engine::Delegate<DateTime>([this, day, isDouble](DateTime) { OnClaim(day, isDouble); }).OwnedBy(this);
  };
  // Cell size plus spacing is the step from one door to the next: cells 100 wide with a gap of 10
  // give 110.
  ClaimBubble->InitClaimableForCalendar(
      _claimableDay->GetTransform().LocalPosition(), *CalendarGrid->CellSize + *CalendarGrid->Spacing,
      _claimableDay->Definition()->Reward().HasItems(ItemType::Article), claim(false), claim(true));
  ClaimBubble->Object().SetAsLastSibling();
}

void EventPopupCalendarTabBehaviour::HideClaim() const {
  ClaimBubble->Object().SetActive(false);
  Sticker->Object().SetActive(false);
}

void EventPopupCalendarTabBehaviour::OnClaim(std::int32_t day, bool isDouble) {
  // A choice that comes in after Hide finds no door and is dropped; at() below would throw for a
  // missing day.
  if (!_days.contains(day)) return;
  // A container closes the popup, and its doors are gone, before the command is through.
  const RewardVO reward = EventUtils::Scaled(_days.at(day)->Definition()->Reward(), *Context());
  const engine::Vector3 door = _days.at(day)->GetTransform().Position();
  const CollectCalendarDayCommandInput input{_calendarData->CalendarId(), day};
  // Both commands carry the same calendar and day, and the video one wraps the plain input.
  const bool isCollected = isDouble ? Context()->ProcessCommand(CollectCalendarDayViaVideoCommandInput{input})
                                    : Context()->ProcessCommand(input);
  if (!isCollected) return Show();  // the day has passed while the bubble was open
  AnimateArticleCollection(door, reward, isDouble);
}

void EventPopupCalendarTabBehaviour::AnimateArticleCollection(engine::Vector3 position, const RewardVO& reward,
                                                              bool isDouble) {
  // The reward arrives undoubled, so the factor is applied here: 50 of an article are animated as
  // 100 after a video.
  for (const ArticleVO& article : EventUtils::Articles(reward))
    Context()->ArticleAnimatorManager->AnimateCollect(article * (isDouble ? 2 : 1), position);
}

void EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected(
    const CalendarModel::OnEventCalendarDayCollected& event) {
  // Only the calendar is compared, not the day, so any day collected from it hides both the
  // sticker and the bubble.
  if (event.CalendarId == _eventData->Definition->CalendarId) HideClaim();
}
