/*
 * Runs a popup for one prestige season, from its opening to its automatic closing. Init stores the
 * data, has the base class set up the tabs through the overrides here, and then, except for the
 * last-level type, records that the ad hoc popup was seen. What the tabs receive depends on the
 * season type and on the number of milestone ids: one line, or a free and a premium one. The
 * last-level type alone looks for a competition, and its info tab gets no presentation data.
 */
#include "ui/popups/profile/PrestigePopupBehaviour.h"

#include "app/badges/NotificationManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/events/MilestoneModel.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/profile/prestige/PrestigeInfoButtonBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeInfoTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupCompetitionTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupRewardsTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePremiumPassTabBehaviour.h"
#include "utils/time/UpdateState.h"

void PrestigePopupBehaviour::Init(Shared<PrestigeData> prestige) {
  // Comes first, as the tab overrides and IsLastLevel dereference the data without a check.
  _prestige = std::move(prestige);
  if (IsLastLevel()) TriggerEvent(PrestigeModel::OnPrestigePopupInit{});
  InitVisuals(*_prestige->Definition->PresentationData());
  RemainingTimePanel->Init(_prestige);
  TabbedPopup::Init();
  for (const auto& button : Object().GetComponentsInChildren<PrestigeInfoButtonBehaviour>(true))
    button->Init(_prestige);
  // The flag is written after the tabs are set up because GetDefaultTab reads it; written earlier,
  // an ad hoc season would not open on its info tab the first time.
  if (!IsLastLevel()) SetAdhocToSeen();
}

void PrestigePopupBehaviour::SetAdhocToSeen() {
  PlayerPrefsManager& preferences = *Context()->PlayerPrefsManager;
  if (!preferences.GetBool(PlayerPrefsManager::ADHOC_PRESTIGE_SEEN))
    preferences.SetBool(PlayerPrefsManager::ADHOC_PRESTIGE_SEEN, true);
}

void PrestigePopupBehaviour::SelectTab(const std::string& tabId) {
  // The leaderboard has a countdown of its own.
  RemainingTimePanel->Object().SetActive(_prestige->Availability.IsPlayable(Context()->ServerTime()) &&
                                         tabId != PrestigeTabs::Competition);
  TabbedPopup::SelectTab(tabId);
}

void PrestigePopupBehaviour::LateUpdate() {
  PresentedPopup::LateUpdate();
  // The closing test keeps the message from being shown again in later frames, and the data test
  // covers frames before Init.
  if (!_prestige || IsClosing() || !UpdateState::HighPriorityPrimeUpdate()) return;
  if (!_prestige->Availability.HasEnded(Context()->ServerTime())) return;
  Context()->NotificationManager->ShowFloatingText(LocalizationProvider::Translate("GUI918"), 2);
  OnClosePopup();
}

void PrestigePopupBehaviour::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    if (auto* const info = dynamic_cast<PrestigeInfoTabBehaviour*>(tab.get())) InitInfo(*info);
    if (auto* const board = dynamic_cast<PrestigePopupCompetitionTabBehaviour*>(tab.get())) InitCompetition(*board);
    if (auto* const rewards = dynamic_cast<PrestigePopupRewardsTabBehaviour*>(tab.get())) InitRewards(*rewards);
    if (auto* const pass = dynamic_cast<PrestigePremiumPassTabBehaviour*>(tab.get())) InitPremiumPass(*pass);
  }
}

void PrestigePopupBehaviour::InitInfo(PrestigeInfoTabBehaviour& tab) const {
  tab.TabId = PrestigeTabs::Info;
  tab.Init(IsLastLevel() ? nullptr : _prestige->Definition->PresentationData());
}

void PrestigePopupBehaviour::InitCompetition(PrestigePopupCompetitionTabBehaviour& tab) const {
  tab.TabId = PrestigeTabs::Competition;
  const Shared<CompetitionData> competition = FindCompetition();
  // For other season types a null competition is normal, so just the last-level type logs it; the
  // tab gets its Init either way.
  if (IsLastLevel() && !competition)
    Log::Error("Could not find active competition for prestige id=" + std::to_string(_prestige->DefinitionId()));
  tab.Init(competition);
}

void PrestigePopupBehaviour::InitRewards(PrestigePopupRewardsTabBehaviour& tab) const {
  tab.TabId = PrestigeTabs::Rewards;
  const auto milestones = Context()->GetModel<IMilestoneModel>();
  // One milestone id means a single reward line; with none or several this tab gets null.
  tab.Init(MilestoneIds().size() == 1 ? milestones->GetMilestoneById(MilestoneIds()[0]) : nullptr, _prestige);
}

void PrestigePopupBehaviour::InitPremiumPass(PrestigePremiumPassTabBehaviour& tab) const {
  tab.TabId = PrestigeTabs::RewardsWithPass;
  Shared<MilestoneData> premium, free;
  if (MilestoneIds().size() >= 2) {
    // UnlockedById sorts the lines: 0 goes to free, 7 to premium. With two lines of the same sort
    // the later one replaces the earlier. Fewer than two ids leave both null.
    for (const Shared<MilestoneData>& line : Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(MilestoneIds()))
      (line->Definition->UnlockedById < 1 ? free : premium) = line;
  }
  tab.Init(premium, free, _prestige);
}

std::string PrestigePopupBehaviour::GetDefaultTab() const {
  if (FindCompetition()) return PrestigeTabs::Competition;
  if (_prestige->PrestigeType() == PrestigeTypes::AD_HOC &&
      !Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::ADHOC_PRESTIGE_SEEN))
    return PrestigeTabs::Info;
  // No id or one leads to the plain rewards tab, two or more to the tab with the pass, the same
  // limit InitPremiumPass uses.
  return MilestoneIds().size() < 2 ? PrestigeTabs::Rewards : PrestigeTabs::RewardsWithPass;
}

std::string PrestigePopupBehaviour::GetHeaderLocaKey() const {
  return _prestige->Definition->PresentationData()->WindowTitleLoca;
}

Shared<CompetitionData> PrestigePopupBehaviour::FindCompetition() const {
  if (!IsLastLevel()) return nullptr;
  return Context()->GetModel<ICompetitionModel>()->FindActualCompetition(CompetitionType::Prestige);
}
