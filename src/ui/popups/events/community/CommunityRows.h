/*
 * Declares the lines that community boards are built from: brackets of contributors, teams racing
 * to 100 percent and teams ranked in a contest. A line receives its `ProgressData` through `Init`,
 * fills its widgets and picks a look by state name. For teams `Init` is fixed in the base class,
 * which calls `ShowScore` for a known team and asks `StateOfOwnTeam` only about the player's own.
 * Lines are reused, so whatever `Init` leaves untouched still shows the former entry.
 */
#pragma once

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/communities/CommunityModel.h"
#include "ui/framework/widgets/ImageTextPair.h"
#include "utils/layout/LayoutElements.h"

// A declaration is enough here, as both types are only named through `Ref`, `Shared` or a
// reference.
class StateMachineComponent;
struct EventData;

/// A line of one of a community's boards. It comes and goes without an animation.
class CommunityRowBase : public VornethBehavior<PresentationContext>,
                         public ILayoutElementInitiator<Shared<ProgressData>>,
                         public ILayoutElementHandler {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  // States are chosen by name, so these strings have to match the states that `MainStateMachine`
  // knows.
  std::string StateDefault = "Default";
  std::string StateLocalPlayer = "LocalPlayer";
  std::string StateCollectable = "Collectable";
  engine::Ref<engine::Text> PlayerName;
  engine::Ref<engine::Button> ClaimButton;

  // The active flag doubles as the pool flag: `IsReusable` reads it, so a row that is deactivated
  // for another reason counts as free.
  void OnAddedToLayoutGroup() override { Object().SetActive(true); }
  void OnRemovedFromLayoutGroup() override { Object().SetActive(false); }
  bool IsReusable() const override { return !Object().IsActive(); }
  bool IsAnimating() const override { return false; }

 protected:
  // Dereferenced unchecked, so the context must already hold the model.
  static ICommunityModel& Communities() { return *Context()->GetModel<ICommunityModel>(); }
  /// None unless it is activated and has not expired.
  static Shared<EventData> ValidEventOf(const ProgressData& entry);

  /// The claim button shows the reward first; `Confirmation` is the event that the accepted command raises.
  template <class Confirmation, class Input>
  void SetClaim(const ProgressData& entry, Input input);

  // Lists the bases, then the public, protected and private members. A field missing here stays
  // invisible to code that walks the description.
  BOOST_DESCRIBE_CLASS(CommunityRowBase, (),
                       (MainStateMachine, StateDefault, StateLocalPlayer, StateCollectable, PlayerName, ClaimButton),
                       (), ())
};

class EventPopupCommunityContributionItemHolder : public engine::Component {
 public:
  ImageTextPair Item;

  void Set(const engine::Ref<engine::Sprite>& sprite, const std::string& text) const { Item.Set(sprite, text); }

  BOOST_DESCRIBE_CLASS(EventPopupCommunityContributionItemHolder, (), (Item), (), ())
};

/// A bracket of those who have brought in most, or the player.
class EventPopupCommunityContributionElementBehaviour : public CommunityRowBase {
 public:
  ImageTextPair ArticleRequirement;
  engine::Ref<engine::RectTransform> RewardsPanel;
  engine::Ref<EventPopupCommunityContributionItemHolder> RewardItemPrefab;

  void Init(const Shared<ProgressData>& entry) override;
  /// None when the game data has no bracket at this position.
  static std::optional<std::string> BracketName(std::int32_t communityId, std::int32_t position);

 private:
  void SetReward(const RewardVO& reward) const;
  // Answers with a reference, so the result must be a string that outlives the call, such as one
  // of the state fields.
  const std::string& StateOf(const ProgressData& entry) const;

  BOOST_DESCRIBE_CLASS(EventPopupCommunityContributionElementBehaviour, (CommunityRowBase),
                       (ArticleRequirement, RewardsPanel, RewardItemPrefab), (), ())
};

/// A team on a board, with the reward of its rank.
class CommunityTeamRowBase : public CommunityRowBase {
 public:
  // For a reward that was already claimed or that the final board denies; `ClaimDisabledText` then
  // gives the reason.
  std::string StateCollectDisabled = "CollectDisabled";
  engine::Ref<engine::Image> RankImage;
  engine::Ref<engine::Image> TeamScoreArticle;
  // Holds whatever `ShowScore` writes; on a contest board that is a plain score without a percent
  // sign.
  engine::Ref<engine::Text> TeamScorePercent;
  // At most one of this and `ItemRewardPanel` is active, and neither for an empty reward.
  ImageTextPair ArticleReward;
  engine::Ref<engine::SceneObject> ItemRewardPanel;
  engine::Ref<engine::Text> ClaimDisabledText;

  void Init(const Shared<ProgressData>& entry) final;

 protected:
  // Runs for other teams' rows too, before the reward and the state are set.
  virtual void ShowScore(const ProgressData& entry, const CommunityData& community) = 0;
  // Asked only for the player's own team while its event is valid. The reference must point to a
  // string that lives as long as the row.
  virtual const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                            const EventData& event) const = 0;

 private:
  void SetReward(const RewardVO& reward) const;

  BOOST_DESCRIBE_CLASS(CommunityTeamRowBase, (CommunityRowBase),
                       (StateCollectDisabled, RankImage, TeamScoreArticle, TeamScorePercent, ArticleReward,
                        ItemRewardPanel, ClaimDisabledText),
                       (), ())
};

/// In a community without rounds, where the teams race to 100 percent.
class EventPopupCommunityTeamElementBehaviour : public CommunityTeamRowBase {
 public:
  engine::Ref<engine::Image> TeamScoreMask;
  engine::Ref<engine::Text> ReachedInLabel;

 protected:
  void ShowScore(const ProgressData& entry, const CommunityData& community) override;
  const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                    const EventData& event) const override;

  BOOST_DESCRIBE_CLASS(EventPopupCommunityTeamElementBehaviour, (CommunityTeamRowBase), (TeamScoreMask, ReachedInLabel),
                       (), ())
};

/// On the board of one round, or on that of the winners.
class CommunityTeamRoundRankBehaviour : public CommunityTeamRowBase {
 public:
  // Compared with an entry's `SourceBoardType` to tell the boards apart; `Contest` also goes into
  // the claim command of a round.
  static constexpr const char* Contest = CommunityData::TEAM_CATEGORY;
  static constexpr const char* ContestWinner = CommunityData::TEAM_WINNER_CATEGORY;

  engine::Ref<engine::Text> BonusLabel;

 protected:
  void ShowScore(const ProgressData& entry, const CommunityData& community) override;
  const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                    const EventData& event) const override;

 private:
  void ExplainNoClaim(const ProgressData& entry, std::int32_t requiredProgress) const;
  // Judges by the clock and the entry alone; the board has the last word in `StateOfOwnTeam`.
  static bool CanCollectClient(const ProgressData& entry, const CommunityData& community, const EventData& event);

  BOOST_DESCRIBE_CLASS(CommunityTeamRoundRankBehaviour, (CommunityTeamRowBase), (BonusLabel), (), ())
};
