/*
 * Fills three tabs of a profile: player data, company rank and competition results. The info and
 * rank tabs get a player from Init, which also registers the events that renew their notification
 * until Close; Show then reads the stored session data into the widgets. The competition tab takes
 * its results from the placements model on each Show. Both lists are padded with the missing kinds
 * before they are sorted.
 */
#include "ui/popups/profile/ProfileTabBehaviours.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/CompanyStatDefinition.h"
#include "model/definitions/CompetitionPlacementDefinition.h"
#include "ui/social/ProfileEditPopupBehaviour.h"
#include "utils/scene/ObjectPool.h"

void ProfileInfoTabBehaviour::Init(const PlayerData& player, bool isLocalPlayer) {
  _player = player.SessionData;
  _isLocalPlayer = isLocalPlayer;
  RegisterEvent<&ProfileInfoTabBehaviour::OnAvatarEvent>();
  DispatchNotification();
}

void ProfileInfoTabBehaviour::Show() {
  UpdatePlayerData();
  UpdateCompanyData(_player->Company);
  EditButton->Object().SetActive(_isLocalPlayer);
  EditButton->OnClick.Set(engine::Bind<&ProfileInfoTabBehaviour::OnEditClicked>(this));
  // Name and avatar events concern the local player, so another's profile does not listen for
  // them.
  if (!_isLocalPlayer) return;
  RegisterEvent<&ProfileInfoTabBehaviour::OnPlayerNameChanged>();
  RegisterEvent<&ProfileInfoTabBehaviour::OnPlayerAvatarChanged>();
}

// Runs for another's profile as well, where Show registered neither event, so unregistering has to
// accept that.
void ProfileInfoTabBehaviour::Hide() {
  UnregisterEvent<&ProfileInfoTabBehaviour::OnPlayerNameChanged>();
  UnregisterEvent<&ProfileInfoTabBehaviour::OnPlayerAvatarChanged>();
}

void ProfileInfoTabBehaviour::Close() { UnregisterEvent<&ProfileInfoTabBehaviour::OnAvatarEvent>(); }

int ProfileInfoTabBehaviour::EvaluateNotification() const {
  return Context()->PlayerPresenter->AnyRecentlyUnlockedAvatars() ? 1 : 0;
}

void ProfileInfoTabBehaviour::UpdatePlayerData() const {
  // An unknown avatar id leaves the image as it was.
  if (const auto avatar = Context()->Definitions().Find<AvatarDefinition>(_player->AvatarId))
    PlayerAvatarImage->Sprite = Context()->AssetManager->GetSprite(avatar->SpriteName);
  // Players can change their names, so a name is shown as plain text and not read as markup.
  PlayerNameText->Markup = false;
  PlayerNameText->Value = _player->PlayerName;
  PlayerLevelText->Value = std::to_string(_player->PlayerLevel);
}

void ProfileInfoTabBehaviour::UpdateCompanyData(const CompanySessionData& company) const {
  CompanyValueText->Value = std::to_string(company.Value);
  const Row<CompanyRankDefinition> rank = Context()->Definitions().Find<CompanyRankDefinition>(company.Rank);
  // The value is already written by now; without a definition for the rank, the rank widgets keep
  // what they had.
  if (!rank) return;
  CompanyRank->Init(company.Rank);
  CompanyRankLabel->Value = CompanyRankTexts::Label(company.Rank, *Context()->GetModel<IPlayerModel>());
  CompanyRankText->Value = CompanyRankTexts::Name(*rank);
}

void ProfileInfoTabBehaviour::OnEditClicked() { Context()->PopupManager->Open<ProfileEditPopupBehaviour>(); }

void ProfileRankTabBehaviour::Init(const PlayerData& player, bool isLocalPlayer) {
  _player = player.SessionData;
  _isLocalPlayer = isLocalPlayer;
  RegisterEvent<&ProfileRankTabBehaviour::OnCompanyRankRewardClaimed>();
  RegisterEvent<&ProfileRankTabBehaviour::OnCompanyValueChanged>();
  DispatchNotification();
}

void ProfileRankTabBehaviour::Show() {
  RankProgressElement->Init(_player->Company, _isLocalPlayer);
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<decltype(_layoutAnimator)::element_type>(*StatsParent, StatPrefab, true, 1);
  _layoutAnimator->SetInstances(GetStatData(_player->Company.Stats), true);
}

void ProfileRankTabBehaviour::Close() {
  UnregisterEvent<&ProfileRankTabBehaviour::OnCompanyRankRewardClaimed>();
  UnregisterEvent<&ProfileRankTabBehaviour::OnCompanyValueChanged>();
}

int ProfileRankTabBehaviour::EvaluateNotification() const {
  return Context()->GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim ? 1 : 0;
}

// With progress of 3 for kind A, 7 for C and no entry for B, B is appended as zero and the rows
// come out as C, A, B. Equal progress keeps its order, so existing entries at zero stay ahead of
// appended ones.
std::vector<CompanyStatSessionData> ProfileRankTabBehaviour::GetStatData(std::vector<CompanyStatSessionData> stats) {
  for (const Row<CompanyStatDefinition>& kind : Context()->Definitions().Get<CompanyStatDefinition>()) {
    if (std::ranges::count(stats, kind->StatType, &CompanyStatSessionData::Type) == 0)
      stats.push_back({.Type = kind->StatType});
  }
  std::ranges::stable_sort(stats, std::greater(), &CompanyStatSessionData::Progress);
  return stats;
}

void ProfileRankTabBehaviour::OnCompanyRankRewardClaimed(const PlayerModel::OnCompanyRankClaimed& event) {
  DispatchNotification();
  // A claim can arrive while the tab is hidden, as the event stays registered until Close.
  if (!IsVisible()) return;
  RankProgressElement->Init(_player->Company, _isLocalPlayer);
  for (const ItemVO& item : event.Reward) {
    if (item.Id == ItemType::Article) Context()->ArticleAnimatorManager->AnimateCollect(item.ToArticle(), 0.5f);
  }
}

void ProfileCompetitionTabBehaviour::Show() {
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<decltype(_layoutAnimator)::element_type>(*StatsParent, StatPrefab, true, 1);
  // One result serves both the list and the showcase, so their order and totals agree.
  const auto rows = GetStatData(Context()->GetModel<IPlacementsModel>()->GetCompetitionPlacements());
  _layoutAnimator->SetInstances(rows, true);
  InitShowcase(rows);
}

// Adds up the entries of the defined kinds and appends an empty entry for each kind without one.
// Progress of 5 for kind 1 and 4 for kind 3, with nothing for kind 2, gives a total of 9 and four
// rows.
std::vector<CompetitionPlacementEntry> ProfileCompetitionTabBehaviour::GetStatData(
    std::vector<CompetitionPlacementEntry> entries) {
  CompetitionPlacementEntry total{.DefinitionId = CompetitionPlacementEntry::CUMULATIVE_PLACEMENT_ID};
  std::erase(entries, total);  // the server may keep one too
  for (const auto& kind : Context()->Definitions().Get<CompetitionPlacementDefinition>()) {
    // Looked up anew for each kind, because push_back can invalidate iterators.
    const auto reached = std::ranges::find(entries, kind->Id, &CompetitionPlacementEntry::DefinitionId);
    if (reached == entries.end()) {
      entries.push_back({.DefinitionId = kind->Id});
    } else {
      total.Progress += reached->Progress;
      total.Count += reached->Count;
    }
  }
  entries.push_back(total);
  // The total comes first as long as its id is below that of every kind, which InitShowcase relies
  // on for its front row.
  std::ranges::stable_sort(entries, {}, &CompetitionPlacementEntry::DefinitionId);
  return entries;
}

void ProfileCompetitionTabBehaviour::InitShowcase(const std::vector<CompetitionPlacementEntry>& rows) const {
  // Elements from an earlier showing go back first, or they would pile up.
  ObjectPool::ReturnChildrenInstancesToPool(*ShowcaseParent, ShowcasePrefab);
  ValuePointsText->Value = std::to_string(rows.front().Progress);
  int shown = 0;
  for (const CompetitionPlacementEntry& row : rows) {
    ObjectPool::RetrieveInstanceFromPool(*ShowcaseParent, ShowcasePrefab).Init(row);
    // Counted before the test, so 4 stops after the fourth row, while 0 is never met and shows all
    // rows.
    if (++shown == EntriesToShowcase) break;
  }
}
