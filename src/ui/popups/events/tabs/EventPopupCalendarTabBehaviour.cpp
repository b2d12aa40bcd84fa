#include "ui/popups/events/tabs/EventPopupCalendarTabBehaviour.h"

#include <algorithm>

#include "app/managers/ArticleAnimatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/graphics/Material.h"
#include "model/definitions/CalendarPresentationDefinition.h"
#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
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
  UnregisterEvent<&CalendarDayElementBehaviour::OnEventCalendarDayCollected>();
}

void CalendarDayElementBehaviour::UpdateState() const {
  DayText->Value = std::to_string(Day());
  CoverImage->Material = DayState == CalendarDayState::Missed ? GrayscaleMaterial : nullptr;
  switch (DayState) {
    case CalendarDayState::None: return;
    case CalendarDayState::Locked: return StateMachine->CheckAndSetState(LockedState);
    case CalendarDayState::Missed: return StateMachine->CheckAndSetState(MissedState);
    case CalendarDayState::Unclaimed: UpdateReward(); return StateMachine->CheckAndSetState(UnclaimedState);
    case CalendarDayState::Claimed: UpdateReward(); return StateMachine->CheckAndSetState(ClaimedState);
  }
}

void CalendarDayElementBehaviour::UpdateReward() const {
  const RewardVO reward = EventUtils::Scaled(_definition->Reward(), *Context());
  if (!reward.IsEmpty()) ArticleItem->Init(reward[0]);
}

void CalendarDayElementBehaviour::OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event) {
  if (event.CalendarId != _definition->CalendarId || event.Day != Day()) return;
  DayState = Context()->GetModel<ICalendarModel>()->GetDayState(event.CalendarId, event.Day, Context()->ServerTime());
  UpdateState();
}

void CalendarDayElementBehaviour::OnDayButtonClicked() const {
  const auto tell = [](const char* key) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(key), 2);
  };
  if (DayState == CalendarDayState::Locked) tell("GUI526");
  if (DayState == CalendarDayState::Claimed) tell("GUI524");
  if (DayState == CalendarDayState::Missed) tell("GUI525");
}

void CalendarDayStickerBehaviour::Init(const engine::Ref<engine::Sprite>& sprite, const std::string& text,
                                       engine::Delegate<> onAnimationFinished) {
  _onAnimationFinished = std::move(onAnimationFinished);
  StickerImage->Sprite = sprite;
  DayText->Value = text;
  PeelButton->OnClick.Set(engine::Bind<&CalendarDayStickerBehaviour::OnPeelButtonClicked>(this));
}

void CalendarDayStickerBehaviour::OnPeelButtonClicked() {
  PeelButton->OnClick.Set(nullptr);
  AnimatorExtensions::PlayAnimationState(*Animator, AnimationStateName, _onAnimationFinished);
}

void EventPopupCalendarTabBehaviour::PostInit() {
  _calendarData = Context()->GetModel<ICalendarModel>()->GetCalendar(_eventData->Definition->CalendarId);
  RegisterEvent<&EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected>();
}

void EventPopupCalendarTabBehaviour::Show() {
  Hide();
  HideClaim();
  if (!_calendarData) return;
  const CalendarPresentationDefinition& look = *_calendarData->PresentationDefinition;
  CalendarDescriptionText->Value = LocalizationProvider::Translate(look.DescriptionLocaKey);

  auto days = Context()->Definitions().Get<CalendarDayDefinition>(
      [&](const CalendarDayDefinition& day) { return day.CalendarId == _calendarData->CalendarId(); });
  std::ranges::stable_sort(days, {}, [](const Row<CalendarDayDefinition>& day) { return day->Day; });
  const auto background = Context()->AssetManager->GetSprite(look.BackgroundSpriteId);
  const auto cover = Context()->AssetManager->GetSprite(look.CoverSpriteId);
  for (const Row<CalendarDayDefinition>& day : days) {
    auto& element = ObjectPool::RetrieveInstanceFromPool(*CalendarElementParent, CalendarDayPrefab);
    _days[day->Day] = &element;
    element.Init(day, _calendarData->GetCalendarDayState(day->Day, Context()->ServerTime()), background, cover);
    if (element.DayState == CalendarDayState::Unclaimed) _claimableDay = &element;
  }
  _claimButtonDirty = static_cast<bool>(_claimableDay);
}

void EventPopupCalendarTabBehaviour::Hide() {
  // They are no longer active when another tab has taken over.
  for (const auto& day : CalendarElementParent->Object().GetComponentsInChildren<CalendarDayElementBehaviour>(true))
    ObjectPool::ReturnInstanceToPool(day, CalendarDayPrefab);
  _days.clear();
  _claimableDay = nullptr;
}

void EventPopupCalendarTabBehaviour::Close() {
  UnregisterEvent<&EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected>();
}

void EventPopupCalendarTabBehaviour::Update() {
  if (std::exchange(_claimButtonDirty, false) && _claimableDay) UpdateSticker();
}

void EventPopupCalendarTabBehaviour::UpdateSticker() {
  Sticker->Object().SetActive(true);
  Sticker->Init(Context()->AssetManager->GetSprite(_calendarData->PresentationDefinition->StickerSpriteId),
                std::to_string(_claimableDay->Day()),
                engine::Bind<&EventPopupCalendarTabBehaviour::UpdateClaimBubble>(this));
  engine::RebuildLayout(*CalendarElementParent);
  Sticker->GetTransform().SetLocalPosition(_claimableDay->GetTransform().LocalPosition());
  Sticker->Object().SetAsLastSibling();
}

void EventPopupCalendarTabBehaviour::UpdateClaimBubble() {
  if (!_claimableDay) return;
  Sticker->Object().SetActive(false);
  ClaimBubble->Object().SetActive(true);
  const auto claim = [this, day = _claimableDay->Day()](bool isDouble) {
    return engine::Delegate<DateTime>([this, day, isDouble](DateTime) { OnClaim(day, isDouble); }).OwnedBy(this);
  };
  ClaimBubble->InitClaimableForCalendar(_claimableDay->GetTransform().LocalPosition(),
                                        *CalendarGrid->CellSize + *CalendarGrid->Spacing, true, claim(false),
                                        claim(true));
  ClaimBubble->Object().SetAsLastSibling();
}

void EventPopupCalendarTabBehaviour::HideClaim() const {
  ClaimBubble->Object().SetActive(false);
  Sticker->Object().SetActive(false);
}

void EventPopupCalendarTabBehaviour::OnClaim(std::int32_t day, bool isDouble) {
  if (!_days.contains(day)) return;
  const engine::Ref<CalendarDayElementBehaviour> element = _days.at(day);
  const bool wasClaimed = element->DayState == CalendarDayState::Claimed;
  const CollectCalendarDayCommandInput input{_calendarData->CalendarId(), day};
  if (isDouble) {
    Context()->ProcessCommand(CollectCalendarDayViaVideoCommandInput{input});
  } else {
    Context()->ProcessCommand(input);
  }
  // The day may have passed while the bubble was open.
  if (wasClaimed || element->DayState != CalendarDayState::Claimed) return Show();
  for (const ArticleVO& article : EventUtils::Articles(element->Definition()->Reward()))
    Context()->ArticleAnimatorManager->AnimateCollect(article * (isDouble ? 2 : 1), element->GetTransform().Position());
}

void EventPopupCalendarTabBehaviour::OnEventCalendarDayCollected(
    const CalendarModel::OnEventCalendarDayCollected& event) {
  if (event.CalendarId == _eventData->Definition->CalendarId) HideClaim();
}
