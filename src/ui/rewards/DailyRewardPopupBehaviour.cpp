/*
 * Lays out the daily rewards as a row of cells and claims today's when the popup closes. Init
 * leaves the claim in _rewardClaimAction; a watched video replaces it with a doubled one, and
 * OnClose takes it out and runs it. An empty action therefore tells a video that ends late that
 * the popup has already closed. Update closes the popup once the server time passes the end of the
 * day.
 */
#include "ui/rewards/DailyRewardPopupBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "app/settings/RateBoxManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/rewards/DailyRewardModel.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "utils/scene/ObjectPool.h"

void DailyRewardDayBehaviour::Init(const RewardVO& rewardVo, ClaimState state, const std::string& title) {
  constexpr std::array stateNames{"Unclaimed", "Ready", "Claimed"};
  // Cells come from a pool, so a count still running from earlier use could write over the new
  // amount.
  _counting.Kill();
  _initialRewardVo = rewardVo;
  // The enum value is the index: Ready is 1 and selects "Ready". The names must keep the order of
  // ClaimState.
  MainStateMachine->SetState(stateNames.at(static_cast<std::size_t>(state)));
  SetGraphic();

  const engine::Color shade =
      state == ClaimState::Claimed ? engine::Color{0.5f, 0.5f, 0.5f, 1} : engine::Color{1, 1, 1, 1};
  ArticleAmount->Color = shade;
  ArticleImage->Color = shade;
  Title->Color = state == ClaimState::Ready ? TextTodayColor : TextColor;
  Title->Value = title;
  if (const auto animator = GetComponent<engine::Animator>()) animator->SetEnabled(state == ClaimState::Ready);
}

void DailyRewardDayBehaviour::SetGraphic() {
  // One cell shows one picture, so an article wins over a container when the reward has both. A
  // reward with neither is logged, and the cell keeps the picture it had.
  if (const std::optional<ItemVO> article = _initialRewardVo.First(ItemType::Article))
    return ArticleItemBehaviour::Init(*article);
  if (const std::optional<ItemVO> container = _initialRewardVo.First(ItemType::Container)) {
    const auto type = Context()->Definitions().Get<ContainerDefinition>(container->Value)->ContainerTypeId();
    return SetValues(Context()->AssetManager->GetSprite(type->SpriteId), "");
  }
  std::string items;
  for (const ItemVO& item : _initialRewardVo) items += (items.empty() ? "" : ", ") + item.ToString();
  Log::Error("Could not set graphic for reward: " + items);
}

void DailyRewardDayBehaviour::MakeItDouble() {
  // The count starts from the plain amount, so it must be read before the reward is doubled. With
  // 50 it is given 50, and the stored reward then holds 100.
  _counting = CountToDouble(ArticleAmount, _initialRewardVo.First(ItemType::Article).value_or(ItemVO()).Amount);
  _initialRewardVo = _initialRewardVo.Multiply(2);
}

void DailyRewardPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  const Shared<DailyRewardSessionData> session = Context()->GetModel<IDailyRewardModel>()->GetData().SessionData;
  Init(session ? *session : DailyRewardSessionData());
}

void DailyRewardPopupBehaviour::Init(const DailyRewardSessionData& session) {
  using State = DailyRewardDayBehaviour::ClaimState;
  ObjectPool::ReturnChildrenInstancesToPool(*DaysParent, DayPrefab);
  // Dropped before the cells are reused, so it cannot point at a cell that now shows another day.
  _todayBehaviour = nullptr;
  std::int32_t day = 0;
  for (const RewardVO& reward : session.Rewards) {
    DailyRewardDayBehaviour& cell = ObjectPool::RetrieveInstanceFromPool(*DaysParent, DayPrefab);
    // Days count from 0 and titles from 1. With session.Day at 2, the cells 0 and 1 are claimed
    // and numbered 1 and 2, cell 2 is today's, and the later ones are unclaimed.
    if (day == session.Day) {
      cell.Init(reward, State::Ready, LocalizationProvider::Translate("GUI230"));
      _todayBehaviour = &cell;
    } else {
      cell.Init(reward, day < session.Day ? State::Claimed : State::Unclaimed,
                fmt::format("{} {}", LocalizationProvider::Translate("GUI342"), day + 1));
    }
    ++day;
  }

  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::DailyRewardClaim,
                          DateTime::MinValue(), engine::Bind<&DailyRewardPopupBehaviour::OnVideoRewardClaimed>(this));
  // Offered only if today's reward contains an article, the one item whose amount MakeItDouble
  // counts up.
  VideoRewardButton->SetActive(_todayBehaviour && _todayBehaviour->GetReward().HasItems(ItemType::Article));
  _rewardClaimAction = nullptr;
  if (_todayBehaviour)
    _rewardClaimAction = [this] {
      // The day may have ended while the popup was open.
      if (!Context()->GetModel<IDailyRewardModel>()->GetData().IsExpired(Context()->ServerTime()))
        Claim(ClaimDailyRewardInput{}, _todayBehaviour->GetReward());
    };
}

void DailyRewardPopupBehaviour::OnVideoRewardClaimed(DateTime pressedAt) {
  // The cell was not doubled on this path, so the reward is multiplied here for the animation. The
  // time of the press decides whether the day still counted, not the time at which the video
  // ended.
  if (!_rewardClaimAction) {
    // The day has ended, and the popup with it, while the video played.
    if (!Context()->GetModel<IDailyRewardModel>()->GetData().IsExpired(pressedAt))
      Claim(ClaimDailyRewardWithVideoInput{.VideoStartedAt = pressedAt}, _todayBehaviour->GetReward().Multiply(2));
    return;
  }
  // Hidden first, so the same reward is not doubled a second time.
  VideoRewardButton->SetActive(false);
  _todayBehaviour->MakeItDouble();
  // Replaces the plain claim without checking for the end of the day again: the command carries
  // the time of the press. GetReward now returns the doubled reward.
  _rewardClaimAction = [this, pressedAt] {
    Claim(ClaimDailyRewardWithVideoInput{.VideoStartedAt = pressedAt}, _todayBehaviour->GetReward());
  };
}

void DailyRewardPopupBehaviour::Claim(const CommandInput& input, const RewardVO& shown) const {
  // The command decides what is granted; the reward passed beside it only feeds the animation,
  // which is skipped if the command fails or there is no article.
  if (!Context()->ProcessCommand(input)) return;
  if (const std::optional<ItemVO> article = shown.First(ItemType::Article)) {
    Context()->ArticleAnimatorManager->AnimateCollect(article->ToArticle(), _todayBehaviour->GetTransform().Position());
  }
}

void DailyRewardPopupBehaviour::OnClose() {
  // Emptied before it runs, so that OnVideoRewardClaimed can see that the popup has closed. The
  // claim comes before the rating box.
  std::exchange(_rewardClaimAction, nullptr)();
  Context()->RateBoxManager->CheckAndTryToOpenRateBox();
}

void DailyRewardPopupBehaviour::Update() {
  // Closing for this reason claims nothing by the plain action, which checks the day again, while
  // a claim doubled by a video still goes through.
  if (Context()->GetModel<IDailyRewardModel>()->GetData().IsExpired(Context()->ServerTime())) OnClosePopup();
}
