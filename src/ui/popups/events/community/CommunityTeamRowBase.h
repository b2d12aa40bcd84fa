/*
 * Declares the common part of the team rows. `Init` is final and keeps the order of steps, while
 * subclasses supply the score and the own team's state. The reward appears either as one article
 * with its amount or as item images.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/communities/CommunityData.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "ui/popups/events/community/CommunityRowBase.h"

struct EventData;

/// A team on a board, with the reward of its rank.
class CommunityTeamRowBase : public CommunityRowBase {
 public:
  std::string StateCollectDisabled = "CollectDisabled";
  engine::Ref<engine::Image> RankImage;
  engine::Ref<engine::Image> TeamScoreArticle;
  engine::Ref<engine::Text> TeamScorePercent;
  ImageTextPair ArticleReward;
  engine::Ref<engine::SceneObject> ItemRewardPanel;
  engine::Ref<engine::Text> ClaimDisabledText;

  void Init(const Shared<ProgressData>& entry) final;

 protected:
  virtual void ShowScore(const ProgressData& entry, const CommunityData& community) = 0;
  // Return one of the row's state strings, never a temporary, because `Init` reads the result
  // after the call.
  virtual const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                            const EventData& event) const = 0;

 private:
  // Shows only the first article when the reward has one; items are shown only when it has none.
  void SetReward(const RewardVO& reward) const;

  BOOST_DESCRIBE_CLASS(CommunityTeamRowBase, (CommunityRowBase),
                       (StateCollectDisabled, RankImage, TeamScoreArticle, TeamScorePercent, ArticleReward,
                        ItemRewardPanel, ClaimDisabledText),
                       (), ())
};
