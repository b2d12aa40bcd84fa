/*
 * Declares the trophy tab, which has content just for the local player, because its placements
 * come from the placements model and not from the profile shown. Entries are ordered by definition
 * id, and that id is also their identity, so list, showcase and animator agree on which entry is
 * which.
 */
#pragma once
#include <memory>
#include <vector>

#include "engine/ui/Text.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "utils/layout/LayoutAnimatorPooled.h"

/// By their kind, which puts the total first.
struct CompetitionPlacementComparer {
  bool operator()(const CompetitionPlacementEntry& left, const CompetitionPlacementEntry& right) const {
    return left.DefinitionId < right.DefinitionId;
  }
};

/// What the player has won in competitions.
class ProfileCompetitionTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::RectTransform> ShowcaseParent;
  engine::Ref<PlacementShowcaseElementBehaviour> ShowcasePrefab;
  int EntriesToShowcase = 4;  ///< 0: all
  engine::Ref<engine::Text> ValuePointsText;
  engine::Ref<engine::RectTransform> StatsParent;
  engine::Ref<CompanyPlacementElementBehaviour> StatPrefab;

  using PopupTab::Init;
  // The flag feeds HasContent alone; the placements are fetched on Show.
  void Init(bool isLocalPlayer) { _isLocalPlayer = isLocalPlayer; }
  void Show() override;
  void Hide() override;
  bool HasContent() const override { return _isLocalPlayer; }

  /// The total, then every kind by its id.
  static std::vector<CompetitionPlacementEntry> GetStatData(std::vector<CompetitionPlacementEntry> entries);

 private:
  using Rows = LayoutAnimatorPooled<CompanyPlacementElementBehaviour, CompetitionPlacementEntry>;

  void InitStats(const std::vector<CompetitionPlacementEntry>& rows);
  void InitShowcase(const std::vector<CompetitionPlacementEntry>& rows) const;
  // Rebuilds rows and showcase together, as one changed placement also changes the total.
  void OnPlacementChanged(const PlacementsModel::OnCompetitionPlacementChanged&) { Show(); }

  // Null until the first Show, then reused until the tab is destroyed.
  std::unique_ptr<Rows> _layoutAnimator;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileCompetitionTabBehaviour, (PopupTab),
                       (ShowcaseParent, ShowcasePrefab, EntriesToShowcase, ValuePointsText, StatsParent, StatPrefab),
                       (), ())
};
