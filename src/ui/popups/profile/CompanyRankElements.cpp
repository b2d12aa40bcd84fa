/*
 * Fills the widgets for a company's rank and runs the badges for claimable ranks and new avatars.
 * Init of the progress element looks up the rank, then sets emblem, reward and bar in turn from
 * the same definition. A click on the claim button just sends a command; the rank badge re-reads
 * the player model when value or claim events arrive.
 */
#include "ui/popups/profile/CompanyRankElements.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/player/PlayerCommands.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/Score.h"

std::string CompanyRankTexts::Label(std::int32_t rank, const IPlayerModel& player) {
  return fmt::format("{} {} / {}", LocalizationProvider::Translate("GUI778"), rank, player.GetMaxCompanyRank());
}

std::string CompanyRankTexts::Name(const CompanyRankDefinition& rank) {
  return LocalizationProvider::Translate(rank.LocaKey) + " " + LocalizationProvider::Translate(rank.GradeLocaKey);
}

void CompanyRankElementBehaviour::Init(std::int32_t rankId) const {
  const Row<CompanyRankDefinition> rank = Context()->Definitions().Get<CompanyRankDefinition>(rankId);
  RankImage->Sprite = Context()->AssetManager->GetSprite(rank->SpriteName);
  GradeImage->Sprite = Context()->AssetManager->GetSprite(rank->GradeSpriteName);
}

void CompanyRankProgressElementBehaviour::Init(const CompanySessionData& company, bool isLocalPlayer) {
  // Stored before InitReward, which reads it to tell the player's own company from another.
  _isLocalPlayer = isLocalPlayer;
  const engine::Ref<IPlayerModel> player = Context()->GetModel<IPlayerModel>();
  // The label needs just the number, so it is set even when the rank has no definition; the rest
  // needs the row.
  RankLabel->Value = CompanyRankTexts::Label(company.Rank, *player);
  const Row<CompanyRankDefinition> rank = Context()->Definitions().Find<CompanyRankDefinition>(company.Rank);
  if (!rank) return;
  CurrentRankElement->Init(company.Rank);
  InitReward(*rank, player->GetCompanyRankStatus());
  InitProgressBar(company, *rank, player->GetCompanyRankStatus());
}

void CompanyRankProgressElementBehaviour::InitReward(const CompanyRankDefinition& rank, CompanyRankClaimStatus status) {
  // The status belongs to the local player, so it must not enable the button on another player's
  // company.
  const bool canClaim = _isLocalPlayer && status == CompanyRankClaimStatus::CanClaim;
  ClaimButton->Interactable = canClaim;
  ClaimButton->OnClick.Set(engine::Bind<&CompanyRankProgressElementBehaviour::OnClaimClicked>(this));
  // Both early returns skip the reward item; another player's company takes the default state
  // before the maximum rank is even considered.
  if (!_isLocalPlayer) return ClaimStateMachine->CheckAndSetState(StateDefault);
  if (status == CompanyRankClaimStatus::MaxRank) return ClaimStateMachine->CheckAndSetState(StateMaxRank);

  // The item shows just the first article of a reward, and the emptiness test guards that index.
  ClaimReward->Object().SetActive(!rank.Reward().IsEmpty());
  if (!rank.Reward().IsEmpty()) ClaimReward->Init(rank.Reward()[0]);
  ClaimStateMachine->CheckAndSetState(canClaim ? StateCanClaim : StateNotEnoughValue);
}

void CompanyRankProgressElementBehaviour::InitProgressBar(const CompanySessionData& company,
                                                          const CompanyRankDefinition& rank,
                                                          CompanyRankClaimStatus status) const {
  RankNameText->Value = CompanyRankTexts::Name(rank);
  if (status == CompanyRankClaimStatus::MaxRank) {
    RankProgressText->Value = std::to_string(company.Value);
    RankProgressSlider->Value = 1;
    return;
  }
  // Below the maximum rank the following id is expected to exist, since the row is used unchecked.
  const std::int32_t next = Context()->Definitions().Get<CompanyRankDefinition>(company.Rank + 1)->ValueRequirement;
  RankProgressText->Value = fmt::format("{} / {}", company.Value, next);
  // The bar measures progress within the current rank while the text shows totals. With
  // requirements 100 and 300 and a value of 150 the text reads "150 / 300" and the bar gets the
  // share of 50 in 200. The floor of 1 keeps the divisor positive when both requirements are
  // equal.
  RankProgressSlider->Value =
      Score::Share(company.Value - rank.ValueRequirement, std::max(1, next - rank.ValueRequirement));
}

void CompanyRankProgressElementBehaviour::OnClaimClicked() { Context()->ProcessCommand(ClaimCompanyRankInput{}); }

void CompanyRankNotificationBadgeBehaviour::EvaluateBehaviour() {
  SetNumber(Context()->GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim ? 1 : 0);
}

void CompanyRankNotificationBadgeBehaviour::OnRegisterEvents() {
  RegisterEvent<&CompanyRankNotificationBadgeBehaviour::OnCompanyValueChanged>();
  RegisterEvent<&CompanyRankNotificationBadgeBehaviour::OnCompanyRankClaimed>();
}

void CompanyRankNotificationBadgeBehaviour::OnUnregisterEvents() {
  UnregisterEvent<&CompanyRankNotificationBadgeBehaviour::OnCompanyValueChanged>();
  UnregisterEvent<&CompanyRankNotificationBadgeBehaviour::OnCompanyRankClaimed>();
}

void PlayerAvatarNotificationBadgeBehaviour::EvaluateBehaviour() {
  // Asks the presenter again at each evaluation, so the badge goes out once no recently unlocked
  // avatar is left.
  SetNumber(Context()->PlayerPresenter->AnyRecentlyUnlockedAvatars() ? 1 : 0);
}

void PlayerAvatarNotificationBadgeBehaviour::OnRegisterEvents() {
  RegisterEvent<&PlayerAvatarNotificationBadgeBehaviour::OnAvatarEvent>();
}

void PlayerAvatarNotificationBadgeBehaviour::OnUnregisterEvents() {
  UnregisterEvent<&PlayerAvatarNotificationBadgeBehaviour::OnAvatarEvent>();
}
