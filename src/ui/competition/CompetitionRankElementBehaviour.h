#pragma once
#include <string>
#include <vector>

#include "engine/tweens/Tween.h"
#include "engine/ui/ScrollView.h"
#include "model/competitions/CompetitionModel.h"
#include "ui/competition/LeaderBoardRow.h"
#include "ui/framework/texts/ImageTextPair.h"

struct OnPlayerRankClicked : IEvent {
  engine::Ref<engine::RectTransform> Target;  ///< the name that was tapped
  Shared<ProgressData> Data;
};

/// A player in a competition. The score counts up when it has grown.
class CompetitionRankElementBehaviour : public LeaderBoardRow {
 public:
  engine::Ref<engine::Text> PlayerRank;
  engine::Ref<engine::Image> AvatarImage;
  engine::Ref<engine::Image> RankImage;
  ImageTextPair PlayerScore;
  ImageTextPair ArticleReward;
  std::vector<engine::Ref<engine::Image>> ItemRewards;
  engine::Ref<engine::Button> NameButton;
  engine::Ref<engine::Text> ClaimButtonText;
  /// By position, so the first one is never used.
  std::vector<std::string> RankSpriteIds;

  void Init(const Shared<ProgressData>& entry) override;
  bool IsAnimating() const override { return _countUp.IsRunning(); }

 private:
  bool IsOwn() const;
  void AnimateScore(const ProgressData& entry);
  void SetPlayerInfo() const;
  void SetReward(const RewardVO& reward) const;
  void SetStates(const Shared<CompetitionData>& competition, const RewardVO& reward) const;
  void OnNameClick();

  Shared<ProgressData> _entry;
  std::int32_t _previousId = 0;
  float _previousProgress = 0;
  engine::TweenHandle _countUp;

  BOOST_DESCRIBE_CLASS(CompetitionRankElementBehaviour, (LeaderBoardRow),
                       (PlayerRank, AvatarImage, RankImage, PlayerScore, ArticleReward, ItemRewards, NameButton,
                        ClaimButtonText, RankSpriteIds),
                       (), ())
};

/// A row glides when the ranking changes, but sticks to its place while the list scrolls.
class CompetitionRankElementAnimator : public LayoutAnimatorVisualElementBehaviour {
 public:
  void Start() override;
  void Update() override;
  void OnDestroy() override;

 private:
  void OnScroll(engine::Vector2 position);

  engine::Ref<engine::ScrollView> _parentScrollRect;

  BOOST_DESCRIBE_CLASS(CompetitionRankElementAnimator, (LayoutAnimatorVisualElementBehaviour), (), (), ())
};
