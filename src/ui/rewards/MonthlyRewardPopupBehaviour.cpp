/*
 * Shows the month's rewards as a scrolling row of cells, and asks a player who missed a day
 * whether to go on or begin again. Refresh copies the model's data into the popup, and the texts,
 * the cell states and the scroll position are derived from that copy, so it has to run before
 * SnapToPosition. Model events and a timer lead back to Refresh. The reset popup turns the answer
 * into a command and remembers the track it was given for.
 */
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/InterfaceTweens.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

// The handle serves as the identity of a track: Ask compares it with the one remembered at the
// last decision.
Shared<MonthlyRewardSessionData> CurrentTrack(const PresentationContext& context) {
  return context.GetModel<IMonthlyRewardsModel>()->GetMonthlyRewardData().SessionData;
}

}  // namespace

void MonthlyRewardPopupBehaviour::Awake() {
  GamePopupBehaviour::Awake();
  // Registered once in Awake, not on each opening, so the events can also arrive while the popup
  // is hidden. That is why both handlers test IsActiveAndEnabled.
  RegisterEvent<&MonthlyRewardPopupBehaviour::OnMonthlyRewardsChanged>();
  RegisterEvent<&MonthlyRewardPopupBehaviour::OnMonthlyRewardClaimed>();
}

void MonthlyRewardPopupBehaviour::Init() {
  Refresh();
  // Needs the fresh copy from Refresh; asked earlier, it would judge the data of the previous
  // opening.
  if (_monthlyRewardsData.ShouldResetProgress()) MonthlyRewardResetPopupBehaviour::Ask();
  SnapToPosition();
}

void MonthlyRewardPopupBehaviour::Refresh() {
  _monthlyRewardsData = Context()->GetModel<IMonthlyRewardsModel>()->GetMonthlyRewardData();
  InitVisuals();
  InitRewards();
  // The day opens after its first instant.
  if (!_monthlyRewardsData.IsAvailable(Context()->ServerTime()))
    ScheduleOnce<&MonthlyRewardPopupBehaviour::Refresh>(_monthlyRewardsData.NextAvailableReward().AddSeconds(1));
}

void MonthlyRewardPopupBehaviour::InitVisuals() const {
  ProgressText->Value =
      fmt::format("{}/{} {}", _monthlyRewardsData.CurrentDayProgress(), _monthlyRewardsData.GetAllDaysInMonth(),
                  LocalizationProvider::Translate("GUI1058"));
  ShowTimeLeft();
}

void MonthlyRewardPopupBehaviour::Update() {
  // The time left is written on low-priority updates only, which saves formatting text on the
  // others.
  if (UpdateState::LowPriorityPrimeUpdate()) ShowTimeLeft();
}

void MonthlyRewardPopupBehaviour::ShowTimeLeft() const {
  // Held at zero, so a popup left open past the month's end shows no negative time.
  ExpirationTimeText->Value =
      FormatExtensions::FormatTime(std::max(_monthlyRewardsData.GetTimeUntilEndOfMonth(Context()->ServerTime()), {}));
}

void MonthlyRewardPopupBehaviour::InitRewards() {
  const std::vector<RewardVO>& rewards = _monthlyRewardsData.Reward();
  // Cells are kept between refreshes and only the difference goes through the pool: going from 31
  // rewards to 28 returns three cells from the end.
  while (_rewardCells.size() > rewards.size()) {
    ObjectPool::ReturnInstanceToPool(_rewardCells.back(), RewardCellPrefab);
    _rewardCells.pop_back();
  }
  while (_rewardCells.size() < rewards.size()) {
    _rewardCells.push_back(&ObjectPool::RetrieveInstanceFromPool(*ScrollContentParent, RewardCellPrefab));
  }
  // Old cells are filled again too, since one claim changes the state of several days.
  for (std::int32_t day = 0; day < std::ssize(rewards); ++day)
    _rewardCells[day]->Init({day, rewards[day], GetStateBasedOnDay(day)});
}

// Progress counts finished days and is also the index of the current one. With progress 4 and
// today unclaimed, days 0 to 3 are claimed, day 4 is claimable if its reward is waiting and
// otherwise locked, and the rest are locked. Once today is claimed, day 4 is claimed too, day 5 is
// upcoming and the days from 6 on are locked.
MonthlyRewardItemState MonthlyRewardPopupBehaviour::GetStateBasedOnDay(std::int32_t day) const {
  using enum MonthlyRewardItemState;
  const std::int32_t today = _monthlyRewardsData.CurrentDayProgress();
  if (day < today) return Claimed;
  if (_monthlyRewardsData.IsTodayClaimed) return day == today ? Claimed : day == today + 1 ? Upcoming : Locked;
  return day == today && _monthlyRewardsData.IsRewardWaiting(Context()->ServerTime()) ? Claimable : Locked;
}

void MonthlyRewardPopupBehaviour::SnapToPosition() {
  // The player's own scrolling and an earlier tween are stopped first, or they would pull the
  // content against the new movement.
  ScrollRect->StopMovement();
  engine::KillTweens(*Content);
  const engine::Vector2 target{GetCurrentProgressPosition(), Content->AnchoredPosition().y};
  engine::TweenAnchoredPosition(*Content, target, AnimationDuration).Start();
}

float MonthlyRewardPopupBehaviour::GetCurrentProgressPosition() const {
  if (_rewardCells.empty()) return 0;
  // The positions and widths read below depend on the layout, which may be out of date for cells
  // just added.
  engine::RebuildLayouts();
  // Progress can reach the number of cells when the month is done: 30 of 30 becomes index 29, the
  // last cell.
  const auto day =
      std::clamp<std::ptrdiff_t>(_monthlyRewardsData.CurrentDayProgress(), 0, std::ssize(_rewardCells) - 1);
  // Today comes to the middle of the window, as far as the ends of the row allow.
  const float window = Viewport->LocalRect().Width;
  const float distance = _rewardCells[day]->GetTransform().LocalPosition().x - window / 2;
  // Negative because the content moves left to show later days. With a window of 600 and content
  // of 2000, a cell at 900 gives 900 - 300 = 600, hence -600; a cell at 50 gives -250, held at 0.
  // The inner max keeps the upper bound from falling below 0 when the content is narrower than the
  // window.
  return -std::clamp(distance, 0.f, std::max(0.f, Content->LocalRect().Width - window));
}

void MonthlyRewardPopupBehaviour::OnMonthlyRewardsChanged(const MonthlyRewardsModel::OnMonthlyRewardsChanged&) {
  if (!IsActiveAndEnabled()) return;
  Refresh();
  SnapToPosition();
}

// Unlike a change of the data, a claim does not scroll: the row stays where the player has it.
void MonthlyRewardPopupBehaviour::OnMonthlyRewardClaimed(const MonthlyRewardsModel::OnMonthlyRewardClaimed&) {
  if (IsActiveAndEnabled()) Refresh();
}

void MonthlyRewardResetPopupBehaviour::Ask() {
  PopupManager& popups = *Context()->PopupManager;
  // The popup is fetched without being opened, just to read the track it remembers.
  if (popups.Get<MonthlyRewardResetPopupBehaviour>()->_decidedTrack != CurrentTrack(*Context()))
    popups.Open<MonthlyRewardResetPopupBehaviour>()->Init();
}

void MonthlyRewardResetPopupBehaviour::Init() {
  // Takes back the lock that an earlier OnDeclined left on the button.
  DeclineButton->Interactable = true;
  DeclineButton->OnClick.Set(engine::Bind<&MonthlyRewardResetPopupBehaviour::OnDeclined>(this));
  // The leading colons name the class; without them the member of the same name would be found.
  VideoRewardButtonBehaviour->Init(::VideoRewardButtonBehaviour::Type::ClaimDouble,
                                   VideoRewardType::MonthlyRewardContinue, DateTime::MinValue(),
                                   engine::Bind<&MonthlyRewardResetPopupBehaviour::OnVideoRewardClaimed>(this));
  const std::int32_t day = Context()->GetModel<IMonthlyRewardsModel>()->GetCurrentDay();
  // The text gets the day before the current one, never below 0: day 5 gives 4, day 0 gives 0.
  InfoText->Value = LocalizationProvider::Translate(InfoTextLocaKey, std::max(day - 1, 0));
}

void MonthlyRewardResetPopupBehaviour::Decide(const CommandInput& decision) {
  Context()->ProcessCommand(decision);
  // Read after the command, so what is remembered is the track in force once the command has run.
  _decidedTrack = CurrentTrack(*Context());
}

void MonthlyRewardResetPopupBehaviour::OnDeclined() {
  Decide(ResetMonthlyRewardInput{});
  // The popup stays until the track begins anew; a video would be watched for nothing.
  DeclineButton->Interactable = false;
  VideoRewardButtonBehaviour->SetActive(false);
}

void MonthlyRewardResetPopupBehaviour::OnVideoRewardClaimed(DateTime) {
  // The time is not used here. This path closes the popup itself, while a decline leaves that to
  // the change event.
  Decide(ContinueMonthlyRewardInput{});
  OnClosePopup();
}
