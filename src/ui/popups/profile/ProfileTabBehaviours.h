/*
 * Declares the info, rank and competition tabs of a profile. Each is given its data or the
 * local-player flag through Init before it is shown, and HasContent answers from what Init stored.
 * The rank and competition tabs have content just for the local player, the info tab for a player
 * whose session data is set.
 */
#pragma once

#include <memory>
#include <vector>

#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/CompanyRankElements.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "utils/layout/LayoutAnimatorPooled.h"

/// Avatar, name, level and company.
class ProfileInfoTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::Image> PlayerAvatarImage;
  engine::Ref<engine::Text> PlayerNameText;
  engine::Ref<engine::Text> PlayerLevelText;
  engine::Ref<engine::Button> EditButton;
  engine::Ref<CompanyRankElementBehaviour> CompanyRank;
  engine::Ref<engine::Text> CompanyRankLabel;
  engine::Ref<engine::Text> CompanyRankText;
  engine::Ref<engine::Text> CompanyValueText;

  using PopupTab::Init;
  void Init(const PlayerData& player, bool isLocalPlayer);
  void Show() override;
  void Hide() override;
  void Close() override;
  // False until Init has stored session data, which Show dereferences.
  bool HasContent() const override { return static_cast<bool>(_player); }
  // A flag rather than a count: 1 when any avatar was unlocked recently, otherwise 0.
  int EvaluateNotification() const override;

 private:
  void UpdatePlayerData() const;
  void UpdateCompanyData(const CompanySessionData& company) const;
  // Redraws name, level and avatar together, as one method fills them all.
  void OnPlayerAvatarChanged(const PlayerModel::OnPlayerAvatarChanged&) { UpdatePlayerData(); }
  void OnPlayerNameChanged(const PlayerModel::OnPlayerChangeNameEvent&) { UpdatePlayerData(); }
  // Registered from Init to Close, so the notification keeps up while the tab is hidden.
  void OnAvatarEvent(const PlayerPresenter::IAvatarEvent&) { DispatchNotification(); }
  void OnEditClicked();

  Shared<PlayerSessionData> _player;
  // Decides whether the edit button shows and whether Show listens for changes.
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileInfoTabBehaviour, (PopupTab),
                       (PlayerAvatarImage, PlayerNameText, PlayerLevelText, EditButton, CompanyRank, CompanyRankLabel,
                        CompanyRankText, CompanyValueText),
                       (), ())
};

/// The company's rank, and the statistics that make up its value.
class ProfileRankTabBehaviour : public PopupTab {
 public:
  engine::Ref<CompanyRankProgressElementBehaviour> RankProgressElement;
  engine::Ref<engine::RectTransform> StatsParent;
  engine::Ref<CompanyStatElementBehaviour> StatPrefab;

  using PopupTab::Init;
  void Init(const PlayerData& player, bool isLocalPlayer);
  void Show() override;
  void Close() override;
  bool HasContent() const override { return _isLocalPlayer; }
  // Reads the local player's claim status from the model, whatever player Init was given.
  int EvaluateNotification() const override;

  /// With a zero for each kind that is missing; the highest first.
  static std::vector<CompanyStatSessionData> GetStatData(std::vector<CompanyStatSessionData> stats);

 private:
  void OnCompanyRankRewardClaimed(const PlayerModel::OnCompanyRankClaimed& event);
  void OnCompanyValueChanged(const PlayerModel::OnCompanyValueChanged&) { DispatchNotification(); }

  // Created by the first Show and reused by later ones.
  std::unique_ptr<LayoutAnimatorPooled<CompanyStatElementBehaviour, CompanyStatSessionData>> _layoutAnimator;
  Shared<PlayerSessionData> _player;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileRankTabBehaviour, (PopupTab), (RankProgressElement, StatsParent, StatPrefab), (), ())
};

/// What the player has won in competitions.
class ProfileCompetitionTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::RectTransform> ShowcaseParent;
  engine::Ref<PlacementShowcaseElementBehaviour> ShowcasePrefab;
  // The total takes one of these places, so 4 leaves room for three kinds.
  int EntriesToShowcase = 4;  ///< 0: all
  engine::Ref<engine::Text> ValuePointsText;
  engine::Ref<engine::RectTransform> StatsParent;
  engine::Ref<CompanyPlacementElementBehaviour> StatPrefab;

  using PopupTab::Init;
  // No player is needed, because the results come from the placements model.
  void Init(bool isLocalPlayer) { _isLocalPlayer = isLocalPlayer; }
  void Show() override;
  // Another's profile has nothing here: Show reads the placements without naming a player.
  bool HasContent() const override { return _isLocalPlayer; }

  /// The total, then every kind by its id.
  static std::vector<CompetitionPlacementEntry> GetStatData(std::vector<CompetitionPlacementEntry> entries);

 private:
  // Expects rows from GetStatData, which are never empty, because it reads the first one.
  void InitShowcase(const std::vector<CompetitionPlacementEntry>& rows) const;

  std::unique_ptr<LayoutAnimatorPooled<CompanyPlacementElementBehaviour, CompetitionPlacementEntry>> _layoutAnimator;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileCompetitionTabBehaviour, (PopupTab),
                       (ShowcaseParent, ShowcasePrefab, EntriesToShowcase, ValuePointsText, StatsParent, StatPrefab),
                       (), ())
};
