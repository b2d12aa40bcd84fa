/*
 * Fills one cell of the monthly calendar and turns presses on it into claim commands. Init stores
 * the day, wires the buttons and then derives the look from the stored day, so the state is never
 * set apart from the data. The plain claim and the claim after a video both end in ClaimReward,
 * which checks the state, sends a missed day to the reset popup, and animates the articles once
 * the command has been accepted.
 */
#include "ui/rewards/MonthlyRewardCellBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"

void MonthlyRewardCellBehaviour::Init(const RewardWrapper& wrapper) {
  // Stored first, because UpdateState and the click handlers read the day from here and not from
  // the parameter.
  _currentReward = wrapper;
  MainButton->OnClick.Set(engine::Bind<&MonthlyRewardCellBehaviour::OnCellClicked>(this));
  ClaimButton->OnClick.Set(engine::Bind<&MonthlyRewardCellBehaviour::OnClaimClicked>(this));
  // Passed as a function rather than a value, so that the session data can be read again later and
  // not just at the time of Init.
  const auto track = [] { return Context()->GetModel<IMonthlyRewardsModel>()->GetMonthlyRewardData().SessionData; };
  const auto claim = IfUnchanged(track, [this](DateTime pressedAt) { OnVideoRewardClaimed(pressedAt); });
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::MonthlyRewardContinue,
                          DateTime::MinValue(), engine::Delegate<DateTime>(claim).OwnedBy(this));
  UpdateState();
  // A doubled claim is offered only if the reward holds an article; a reward of containers alone
  // goes without the button.
  if (!wrapper.Reward.HasItems(ItemType::Article)) VideoRewardButton->SetActive(false);
  AvailableTextCountdown->Init(Context()->GetModel<IMonthlyRewardsModel>()->GetMonthlyRewardData().ExpireAt());
  CurrentDayText->UpperCase = true;
  // Days count from 0 in the data and from 1 on screen, so day 0 is shown as 1.
  CurrentDayText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI342"), wrapper.Day + 1);
  RewardIcon->SetEnabled(!wrapper.Reward.IsEmpty());
  // Cleared first, since a cell is reused: without this an empty reward would keep the amount of
  // the day shown before.
  AmountText->Value = "";
  // Just the first item is pictured, even if the reward holds more.
  if (!wrapper.Reward.IsEmpty()) SetVisuals(wrapper.Reward[0]);
}

void MonthlyRewardCellBehaviour::UpdateState() {
  // Indexed by the enum's value, so the order must be that of MonthlyRewardItemState: Claimable is
  // 2 and picks the third name. A value past the end makes at() throw.
  const std::array names{&StateLocked, &StateUpcoming, &StateClaimable, &StateClaimed};
  MainStateMachine->SetState(*names.at(static_cast<std::size_t>(_currentReward.State)));
  GetTransform().SetLocalScale(
      engine::Vector3(_currentReward.State == MonthlyRewardItemState::Claimable ? 1.07f : 1.f));
}

void MonthlyRewardCellBehaviour::SetVisuals(const ItemVO& item) {
  const bool isContainer = item.Id == ItemType::Container;
  const bool isGold = item.ToArticle().Id == SpecialArticles::Gold;
  RewardIcon->Sprite = ItemExtensions::GetVisuals(item, *Context()).Sprite;
  // A container is shown as one piece whatever its Amount says; other items show their Amount.
  AmountText->Value = std::to_string(isContainer ? 1 : item.Amount);
  VisualiserStateMachine->SetState(isContainer ? StateContainer : isGold ? StateGold : StateOther);
}

void MonthlyRewardCellBehaviour::OnCellClicked() const {
  const bool isClaimed = _currentReward.State == MonthlyRewardItemState::Claimed;
  // Only claimed and locked days answer with a text. An upcoming or claimable day stays silent.
  if (!isClaimed && _currentReward.State != MonthlyRewardItemState::Locked) return;
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(isClaimed ? "GUI182" : "GUI166"), 2);
}

void MonthlyRewardCellBehaviour::OnClaimClicked() { ClaimReward(ClaimMonthlyRewardInput{}, 1); }

void MonthlyRewardCellBehaviour::OnVideoRewardClaimed(DateTime pressedAt) {
  ClaimReward(ClaimMonthlyRewardWithVideoInput{pressedAt}, 2);
}

// The factor is not part of the command; it only scales the animation. A reward of 50 with factor
// 2 sends 100 flying.
void MonthlyRewardCellBehaviour::ClaimReward(const CommandInput& input, std::int32_t factor) {
  if (_currentReward.State != MonthlyRewardItemState::Claimable) return;
  // After a missed day the player has to decide first how the month goes on.
  if (Context()->GetModel<IMonthlyRewardsModel>()->GetMonthlyRewardData().IsTodayRewardExpired(
          Context()->ServerTime())) {
    return MonthlyRewardResetPopupBehaviour::Ask();
  }
  // Read before the command, while the button still stands where the player pressed it.
  const engine::Vector3 from = ClaimButton->GetTransform().Position();
  const RewardVO reward = _currentReward.Reward;  // the cell is filled anew
  if (!Context()->ProcessCommand(input)) return;
  // Judged by the first item, the one the cell pictures; a container, for example, is claimed
  // without an animation.
  if (reward.IsEmpty() || reward[0].Id != ItemType::Article) return;
  Context()->ArticleAnimatorManager->AnimateCollect((reward[0] * factor).ToArticle(), from);
}
