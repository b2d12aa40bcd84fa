/*
 * Declares the rank widgets of the profile, shared text helpers and two notification badges. The
 * progress element holds the emblem element as a part and feeds it the rank id; its work splits
 * into reward and bar, both private and reached through Init. The badges store nothing of their
 * own and recompute their number on the events they handle.
 */
#pragma once
#include <string>

#include "app/presentation/PlayerPresenter.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/badges/NotificationCountBehaviourBase.h"

class ArticleItemBehaviour;
class StateMachineComponent;
struct CompanyRankDefinition;

namespace CompanyRankTexts {
/// "Rank 2 / 6"
std::string Label(std::int32_t rank, const IPlayerModel& player);
/// "Station II"
std::string Name(const CompanyRankDefinition& rank);
}  // namespace CompanyRankTexts

/// The emblem of a rank with its grade.
class CompanyRankElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> RankImage;
  engine::Ref<engine::Image> GradeImage;

  // The rank id must have a definition, as the row is used without a check; test a doubtful id
  // with Find first.
  void Init(std::int32_t rankId) const;

  BOOST_DESCRIBE_CLASS(CompanyRankElementBehaviour, (), (RankImage, GradeImage), (), ())
};

/// The way to the next rank, and the one button that claims it.
class CompanyRankProgressElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<CompanyRankElementBehaviour> CurrentRankElement;
  engine::Ref<engine::Slider> RankProgressSlider;
  engine::Ref<engine::Text> RankProgressText;
  engine::Ref<engine::Text> RankLabel;
  engine::Ref<engine::Text> RankNameText;
  engine::Ref<engine::Button> ClaimButton;
  engine::Ref<ArticleItemBehaviour> ClaimReward;
  engine::Ref<StateMachineComponent> ClaimStateMachine;
  // These are passed to ClaimStateMachine as they are, so they must match the state names it
  // knows.
  std::string StateDefault = "Default";
  std::string StateCanClaim = "CanClaim";
  std::string StateNotEnoughValue = "NotEnoughValue";
  std::string StateMaxRank = "MaxRank";

  // The flag decides whether claiming is offered; label, emblem and bar are set for other players
  // too.
  void Init(const CompanySessionData& company, bool isLocalPlayer);

 private:
  // Not const, unlike InitProgressBar, because it binds a click handler to this object.
  void InitReward(const CompanyRankDefinition& rank, CompanyRankClaimStatus status);
  void InitProgressBar(const CompanySessionData& company, const CompanyRankDefinition& rank,
                       CompanyRankClaimStatus status) const;
  void OnClaimClicked();

  bool _isLocalPlayer = false;

  // A field missing from this list is invisible to Boost.Describe, so add new public fields here
  // too.
  BOOST_DESCRIBE_CLASS(CompanyRankProgressElementBehaviour, (),
                       (CurrentRankElement, RankProgressSlider, RankProgressText, RankLabel, RankNameText, ClaimButton,
                        ClaimReward, ClaimStateMachine, StateDefault, StateCanClaim, StateNotEnoughValue, StateMaxRank),
                       (), ())
};

/// Shown while the next rank can be claimed.
class CompanyRankNotificationBadgeBehaviour : public NotificationCountBehaviourBase {
 public:
  void EvaluateBehaviour() override;

 private:
  void OnRegisterEvents() override;
  void OnUnregisterEvents() override;
  // Both a changed value and a claim can alter the claim status, hence two events lead to one
  // evaluation.
  void OnCompanyValueChanged(const PlayerModel::OnCompanyValueChanged&) { EvaluateBehaviour(); }
  void OnCompanyRankClaimed(const PlayerModel::OnCompanyRankClaimed&) { EvaluateBehaviour(); }

  BOOST_DESCRIBE_CLASS(CompanyRankNotificationBadgeBehaviour, (NotificationCountBehaviourBase), (), (), ())
};

/// Shown until the player has seen a new avatar.
class PlayerAvatarNotificationBadgeBehaviour : public NotificationCountBehaviourBase {
 public:
  void EvaluateBehaviour() override;

 private:
  void OnRegisterEvents() override;
  void OnUnregisterEvents() override;
  void OnAvatarEvent(const PlayerPresenter::IAvatarEvent&) { EvaluateBehaviour(); }

  BOOST_DESCRIBE_CLASS(PlayerAvatarNotificationBadgeBehaviour, (NotificationCountBehaviourBase), (), (), ())
};
