/*
 * Draws one row of a competition's leaderboard and keeps it in place. Init can run again with
 * another entry: it compares the score with the last one, then writes the player, score, reward
 * and state and sets up claiming. The player's own row takes name and avatar from the player
 * model, and it alone can become collectable. The animator class puts the row at its virtual
 * transform at once when the list scrolls, and leaves other moves to the base Update.
 */
#include "ui/competition/CompetitionRankElementBehaviour.h"

#include <cmath>

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/Score.h"

namespace {

constexpr float CountUpSeconds = 1.5f;

}  // namespace

void CompetitionRankElementBehaviour::Init(const Shared<ProgressData>& entry) {
  _entry = entry;
  AnimateScore(*entry);
  SetPlayerInfo();

  // Without a competition the row still shows its entry, but with no article sprite and a default
  // reward.
  const Shared<CompetitionData> competition = Context()->GetModel<ICompetitionModel>()->FindCompetition(entry->EventId);
  if (!competition) Log::Error("Could not find event '" + entry->EventId + "'", "CompetitionRankElementBehaviour");
  PlayerScore.Set(competition ? Context()->AssetManager->GetArticleSprite(competition->ArticleIdToCollect()) : nullptr,
                  Score::Text(entry->Progress));
  const RewardVO reward = competition ? competition->GetRewardForRank(entry->Position) : RewardVO();
  SetReward(reward);
  SetStates(competition, reward);

  SetClaim(reward, PlaceText(entry->Position), ClaimCompetitionRewardInput{entry->EventId});
  NameButton->OnClick.Set(engine::Bind<&CompetitionRankElementBehaviour::OnNameClick>(this));
}

bool CompetitionRankElementBehaviour::IsOwn() const {
  return std::to_string(_entry->PlayerId) == Context()->GetModel<IPlayerModel>()->Id();
}

void CompetitionRankElementBehaviour::AnimateScore(const ProgressData& entry) {
  // Id and score are stored on each call, even when nothing is animated, so the next call compares
  // with this one. A row that passes to another player does not count up from the former player's
  // score.
  const bool isSamePlayer = std::exchange(_previousId, entry.PlayerId) == entry.PlayerId;
  const float before = std::exchange(_previousProgress, entry.Progress);
  // The same score again leaves a running count-up undisturbed.
  if (isSamePlayer && before == entry.Progress) return;
  // From here on the old tween has to go, or it would keep writing outdated numbers over the text
  // that Init sets.
  _countUp.Kill();
  // Only growth is animated: 120 to 150 counts up over 1.5 seconds, while 150 to 120 is shown at
  // once.
  if (!isSamePlayer || before > entry.Progress) return;
  _countUp = engine::TweenNumber(*this, before, entry.Progress, CountUpSeconds, [text = PlayerScore.Text](float score) {
               text->Value = Score::Text(std::ceil(score));
             }).Start();
}

void CompetitionRankElementBehaviour::SetPlayerInfo() const {
  AssetManager& assets = *Context()->AssetManager;
  const auto position = static_cast<std::size_t>(_entry->Position);
  // The list is indexed by position: with four ids, positions 1 to 3 have a medal and position 4
  // is past the end.
  const bool hasMedal = position < RankSpriteIds.size();
  RankImage->SetEnabled(hasMedal);
  RankImage->Sprite = hasMedal ? assets.GetSprite(RankSpriteIds[position]) : nullptr;
  PlayerRank->Value = std::to_string(_entry->Position) + ".";
  // The board may still have the name and the face that the player had before.
  const PlayerSessionData& player = *Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData;
  // Without markup a name appears as it was typed, and tags in it are not read as formatting.
  PlayerName->Markup = false;
  PlayerName->Value = IsOwn() ? player.PlayerName : _entry->PlayerName;

  const Row<AvatarDefinition> avatar =
      Context()->Definitions().Find<AvatarDefinition>(IsOwn() ? player.AvatarId : _entry->AvatarId);
  AvatarImage->Object().SetActive(static_cast<bool>(avatar));
  if (avatar) AvatarImage->Sprite = assets.GetSprite(avatar->SpriteName);
}

void CompetitionRankElementBehaviour::SetReward(const RewardVO& reward) const {
  const std::optional<ItemVO> article = reward.First(ItemType::Article);
  ArticleReward.SetActive(article.has_value());
  if (article)
    ArticleReward.Set(Context()->AssetManager->GetArticleSprite(article->Value), std::to_string(article->Amount));
  SetItemRewards(ItemRewards, reward);
}

void CompetitionRankElementBehaviour::SetStates(const Shared<CompetitionData>& competition,
                                                const RewardVO& reward) const {
  if (!IsOwn()) return MainStateMachine->SetState(StateDefault);
  // The reward test has to stay first. Init passes a default reward when the competition is null,
  // and the && then stops before reading it.
  const bool isCollectable = !reward.IsEmpty() && competition->HasFinalData &&
                             Context()->GetModel<ICompetitionModel>()->HasPlayerEnrolledToGroup(competition->Id());
  if (!isCollectable) return MainStateMachine->SetState(StateLocalPlayer);

  MainStateMachine->SetState(StateCollectable);
  // A claimed reward keeps the row in this state, but locks the button and changes its text.
  ClaimButton->Interactable = !_entry->RewardClaimed;
  ClaimButtonText->Value = LocalizationProvider::Translate(_entry->RewardClaimed ? "GUI880" : "GUI196");
}

void CompetitionRankElementBehaviour::OnNameClick() {
  // The rankings tab places its bubble at Target and takes the player for the profile from Data.
  TriggerEvent(OnPlayerRankClicked{.Target = &PlayerName->GetRect(), .Data = _entry});
}

void CompetitionRankElementAnimator::Start() {
  _parentScrollRect = Object().GetComponentInParent<engine::ScrollView>();
  if (_parentScrollRect)
    _parentScrollRect->OnValueChanged.Add(engine::Bind<&CompetitionRankElementAnimator::OnScroll>(this));
  if (_virtualTransform) GetTransform().AsRect()->SetSize(_virtualTransform->Size());
}

void CompetitionRankElementAnimator::Update() {
  // The base Update is left out while IsInteracting is set, so it cannot move the row during that
  // time.
  if (!_interactionBehaviour || !_interactionBehaviour->IsInteracting) LayoutAnimatorVisualElementBehaviour::Update();
}

void CompetitionRankElementAnimator::OnDestroy() {
  // The scroll view may outlive this row and would then call a destroyed object.
  if (_parentScrollRect)
    _parentScrollRect->OnValueChanged.Remove(engine::Bind<&CompetitionRankElementAnimator::OnScroll>(this));
}

void CompetitionRankElementAnimator::OnScroll(engine::Vector2) {
  // Set directly, because a glide would let the row lag behind the scrolling list.
  if (_virtualTransform) GetTransform().SetPosition(_virtualTransform->Position());
}
