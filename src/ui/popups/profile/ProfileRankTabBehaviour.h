/*
 * Declares the rank tab and the order of its rows. Init must come before Show, which dereferences
 * the company that Init chose; Close ends the event registrations that Init began.
 */
#pragma once
#include <memory>
#include <vector>

#include "model/player/PlayerModel.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/CompanyRankElements.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "utils/layout/LayoutAnimatorPooled.h"

/// The highest first.
struct CompanyStatComparer {
  bool operator()(const CompanyStatSessionData& left, const CompanyStatSessionData& right) const {
    // Strictly greater, as sorting needs: two equal values compare false both ways, and a stable
    // sort then leaves them in their order.
    return left.Progress > right.Progress;
  }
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
  // The tab has content just on the local player's own profile.
  bool HasContent() const override { return _isLocalPlayer; }
  int EvaluateNotification() const override;

  /// With a zero for each kind that is missing; the highest first.
  static std::vector<CompanyStatSessionData> GetStatData(std::vector<CompanyStatSessionData> stats);

 private:
  using Rows = LayoutAnimatorPooled<CompanyStatElementBehaviour, CompanyStatSessionData>;

  void InitStats(const CompanySessionData& company);
  void OnCompanyRankRewardClaimed(const PlayerModel::OnCompanyRankClaimed& event);
  void OnCompanyValueChanged(const PlayerModel::OnCompanyValueChanged& event);

  // Empty until the tab is first shown.
  std::unique_ptr<Rows> _layoutAnimator;
  // The shown player's company, or the local player's when that one has none.
  Shared<CompanySessionData> _companyData;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileRankTabBehaviour, (PopupTab), (RankProgressElement, StatsParent, StatPrefab), (), ())
};
