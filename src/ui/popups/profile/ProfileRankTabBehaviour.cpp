/*
 * Shows a company's rank progress and its statistics in a popup tab. Init picks the company and
 * registers two events that stay registered until Close, so their handlers can run while the tab
 * is hidden and test for visibility before they redraw. Show fills the progress element and the
 * pooled rows.
 */
#include "ui/popups/profile/ProfileRankTabBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "model/definitions/CompanyStatDefinition.h"

void ProfileRankTabBehaviour::Init(const PlayerData& player, bool isLocalPlayer) {
  const Shared<CompanySessionData>& own = Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->Company;
  // A player without company data falls back to the local player's.
  _companyData = player.SessionData->Company ? player.SessionData->Company : own;
  _isLocalPlayer = isLocalPlayer;
  RegisterEvent<&ProfileRankTabBehaviour::OnCompanyRankRewardClaimed>();
  RegisterEvent<&ProfileRankTabBehaviour::OnCompanyValueChanged>();
  DispatchNotification();
}

void ProfileRankTabBehaviour::Show() {
  RankProgressElement->Init(*_companyData, _isLocalPlayer);
  InitStats(*_companyData);
}

void ProfileRankTabBehaviour::InitStats(const CompanySessionData& company) {
  // Made on the first showing and kept; later calls only hand it new data.
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<Rows>(*StatsParent, StatPrefab, LayoutAnimatorOptions{.CullTolerance = 1});
  _layoutAnimator->SetInstances(GetStatData(company.Stats));
}

void ProfileRankTabBehaviour::Close() {
  UnregisterEvent<&ProfileRankTabBehaviour::OnCompanyRankRewardClaimed>();
  UnregisterEvent<&ProfileRankTabBehaviour::OnCompanyValueChanged>();
}

int ProfileRankTabBehaviour::EvaluateNotification() const {
  return Context()->GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim ? 1 : 0;
}

// Takes a copy, so appending and sorting leave the company's own list alone. With progress of 3
// for kind A, 7 for C and no entry for B, B is appended and the result is C, A, B.
std::vector<CompanyStatSessionData> ProfileRankTabBehaviour::GetStatData(std::vector<CompanyStatSessionData> stats) {
  for (const Row<CompanyStatDefinition>& kind : Context()->Definitions().Get<CompanyStatDefinition>()) {
    if (std::ranges::count(stats, kind->StatType, &CompanyStatSessionData::Type) == 0)
      stats.push_back({.Type = kind->StatType});
  }
  std::ranges::stable_sort(stats, CompanyStatComparer());
  return stats;
}

void ProfileRankTabBehaviour::OnCompanyRankRewardClaimed(const PlayerModel::OnCompanyRankClaimed& event) {
  DispatchNotification();
  // The notification above is also wanted while hidden; the rest needs a visible tab.
  if (!IsVisible()) return;
  RankProgressElement->Init(*_companyData, _isLocalPlayer);
  for (const ItemVO& item : event.Reward) {
    if (item.Id == ItemType::Article) Context()->ArticleAnimatorManager->AnimateCollect(item.ToArticle(), 0.5f);
  }
}

/// The statistics that it is made up of have been told before.
void ProfileRankTabBehaviour::OnCompanyValueChanged(const PlayerModel::OnCompanyValueChanged&) {
  DispatchNotification();
  if (IsVisible()) Show();
}
