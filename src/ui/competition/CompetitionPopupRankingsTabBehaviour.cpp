/*
 * Shows a competition's leaderboard, with the real entries first and placeholders filling up the
 * remaining places. Show builds the page, asks for standings and registers the events that Hide
 * unregisters. Answers arrive as events and end in Refresh, while Update decides when to ask
 * again. _initialUpdate links these steps: it is false until a request has gone out for this
 * competition, and keeps the loading panel up until then. A tap on a rank opens a bubble that
 * leads to the player's profile.
 */
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"

#include "app/cloud/CloudServicesManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/frame/Time.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/lists/ShownCount.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "utils/time/UpdateState.h"

using namespace GameSettingConst;

namespace {

constexpr std::int32_t RankRowHeight = 100;
constexpr std::int32_t OwnRowInView = 4;  ///< counted from the top of the view

}  // namespace

void CompetitionPopupRankingsTabBehaviour::Init(const Shared<CompetitionData>& competition) {
  // Another competition starts over with its first request, while the same one passed again keeps
  // _initialUpdate.
  if (std::exchange(_competitionData, competition) != competition) _initialUpdate = false;
  _updateInterval =
      Context()->Definitions().GetGameSettingFloatOrDefault(MODULE_EVENTS, LEADER_BOARD_REFRESH_INTERVAL, 30);
  AllocatePlaceholderProgressData();
}

void CompetitionPopupRankingsTabBehaviour::AllocatePlaceholderProgressData() {
  const std::int32_t places = _competitionData ? ShownCount(_competitionData->SessionData->MaxAttendees) : 0;
  // Only the number of places counts here. Placeholders are reused for another competition of
  // equal size, which is why Show writes their EventId anew.
  if (std::ssize(_placeholderProgressData) == places) return;
  _placeholderProgressData.clear();
  // Positions count from 1 and indexes from 0, so index 3 holds position 4. Refresh relies on
  // this: after three real entries it goes on with index 3, which is place 4.
  for (std::int32_t position = 1; position <= places; ++position)
    _placeholderProgressData.push_back(MakeShared<ProgressData>(ProgressData{.Position = position}));
}

void CompetitionPopupRankingsTabBehaviour::SetPlaceholderInstanceData() const {
  for (const Shared<ProgressData>& placeholder : _placeholderProgressData)
    placeholder->EventId = _competitionData->Id();
}

void CompetitionPopupRankingsTabBehaviour::InitLayout() {
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<Rows>(*Parent, RankElementPrefab, LayoutAnimatorOptions{.CullTolerance = 1});
}

void CompetitionPopupRankingsTabBehaviour::Show() {
  if (!_competitionData) return;
  // This comes before Refresh, because each row looks its competition up by the EventId of its
  // entry.
  SetPlaceholderInstanceData();
  SetLoadingPanel();
  InitLayout();
  RemainingTimePanel->Init(_competitionData);
  Prizes->Init(_competitionData);

  // Cleared on each opening, so that the first ranking to list the player scrolls to them again.
  _isPlayerListed = false;
  ShowRow(1);
  Refresh();
  InitProfile();
  InitialLeaderBoardRequest();
  RegisterEvent<&CompetitionPopupRankingsTabBehaviour::OnLeaderBoardUpdated>();
  RegisterEvent<&CompetitionPopupRankingsTabBehaviour::OnRankClicked>();
  RegisterEvent<&CompetitionPopupRankingsTabBehaviour::OnPlayerChanged>();
}

void CompetitionPopupRankingsTabBehaviour::Hide() {
  UnregisterEvent<&CompetitionPopupRankingsTabBehaviour::OnLeaderBoardUpdated>();
  UnregisterEvent<&CompetitionPopupRankingsTabBehaviour::OnRankClicked>();
  UnregisterEvent<&CompetitionPopupRankingsTabBehaviour::OnPlayerChanged>();
}

bool CompetitionPopupRankingsTabBehaviour::HasContent() const {
  return _competitionData && _competitionData->Availability.IsRunning(Context()->ServerTime());
}

void CompetitionPopupRankingsTabBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate() || !_competitionData) return;
  // While the player has not joined, the request is dropped without setting _initialUpdate, so
  // this tries again on each low priority tick until they have.
  if (!_initialUpdate) return RequestLeaderBoardUpdate();  // the player may be entered while this is shown
  if (Context()->GetModel<ICompetitionModel>()->IsWaitingForResponse() || _competitionData->HasFinalData) return;
  // The final standings are asked for at once; when that fails, at the usual pace.
  const Availability& times = _competitionData->Availability;
  // True when the end lies between AskedAt and now. With an end at 12:00, AskedAt at 11:59 and a
  // clock at 12:01, the request does not wait for the interval.
  const bool hasJustEnded = times.HasEnded(Context()->ServerTime()) && !times.HasEnded(_competitionData->AskedAt);
  if (hasJustEnded || engine::Time::Now() >= _lastUpdateTime + _updateInterval) RequestLeaderBoardUpdate();
}

void CompetitionPopupRankingsTabBehaviour::InitialLeaderBoardRequest() {
  if (_competitionData && !_initialUpdate) RequestLeaderBoardUpdate();
}

void CompetitionPopupRankingsTabBehaviour::RequestLeaderBoardUpdate() {
  const engine::Ref<ICompetitionModel> competitions = Context()->GetModel<ICompetitionModel>();
  if (!competitions->HasPlayerJoinedCompetition(_competitionData->Id())) return;
  competitions->RequestLeaderBoardUpdate(_competitionData->Id());
  _lastUpdateTime = engine::Time::Now();
  _initialUpdate = true;
  // Otherwise it is OnLeaderBoardUpdated that looks at the panel again.
  if (_competitionData->HasFinalData) SetLoadingPanel();  // no answer will come
}

void CompetitionPopupRankingsTabBehaviour::OnLeaderBoardUpdated(const CompetitionEvents::OnLeaderBoardUpdatedEvent&) {
  Refresh();
  SetLoadingPanel();
}

void CompetitionPopupRankingsTabBehaviour::OnPlayerChanged(const PlayerModel::IPlayerEvent&) { Refresh(); }

void CompetitionPopupRankingsTabBehaviour::Refresh() {
  ProgressList entries = Context()->GetModel<ICompetitionModel>()->GetActualPlayerProgressList(_competitionData->Id());
  const std::string& playerId = Context()->GetModel<IPlayerModel>()->Id();
  // PlayerId is a number and the model's id a string, so they are compared as text.
  const auto own =
      std::ranges::find(entries, playerId, [](const auto& entry) { return std::to_string(entry->PlayerId); });
  // Until the first answer the player stands there alone. Later on, they have scrolled where they want to be.
  const bool hasRank = own != entries.end() && entries.size() > 1;
  // hasRank is tested first, so the flag is set only by a ranking that really scrolls. ScrollTo
  // takes the Shared by value, since own points into entries, which are moved away below.
  if (hasRank && !std::exchange(_isPlayerListed, true)) StartRoutine(ScrollTo(*own));

  while (entries.size() < _placeholderProgressData.size()) entries.push_back(_placeholderProgressData[entries.size()]);
  _layoutAnimator->SetInstances(std::move(entries));
}

engine::Routine CompetitionPopupRankingsTabBehaviour::ScrollTo(Shared<ProgressData> entry) {
  co_await engine::NextFrame();
  co_await engine::NextFrame();
  ShowRow(entry->Position);
}

void CompetitionPopupRankingsTabBehaviour::ShowRow(std::int32_t position) const {
  engine::Vector3 place = Parent->LocalPosition();
  // Position 10 gives (10 - 4) * 100 = 600, which leaves six rows above the view and makes row 10
  // the fourth one in it.
  place.y = static_cast<float>((position - OwnRowInView) * RankRowHeight);
  Parent->SetLocalPosition(place);
}

void CompetitionPopupRankingsTabBehaviour::SetLoadingPanel() const {
  // The panel goes only when a request has been sent and the player belongs to a group.
  LoadingPanel->SetActive(!_initialUpdate ||
                          !Context()->GetModel<ICompetitionModel>()->HasPlayerEnrolledToGroup(_competitionData->Id()));
}

void CompetitionPopupRankingsTabBehaviour::InitProfile() {
  // Half a row's share of the scroll range from 0 to 1: 50 attendees give 0.5 / 50 = 0.01. The max
  // prevents a division by zero when there are no attendees.
  _maxScrollDelta = 0.5f / static_cast<float>(std::max(1, _competitionData->SessionData->MaxAttendees));
  HideProfile();
  const auto onScrolling = engine::Bind<&CompetitionPopupRankingsTabBehaviour::OnLayoutScrolling>(this);
  // Show comes here each time, so the handler is taken off first, or every opening would add it
  // once more.
  ScrollRect->OnValueChanged.Remove(onScrolling);
  ScrollRect->OnValueChanged.Add(onScrolling);
  HideProfileButton->OnClick.Set(engine::Bind<&CompetitionPopupRankingsTabBehaviour::HideProfile>(this));
}

void CompetitionPopupRankingsTabBehaviour::OnLayoutScrolling(engine::Vector2 position) const {
  if (std::abs(position.y - _lastScrollPosition) > _maxScrollDelta) HideProfile();
}

void CompetitionPopupRankingsTabBehaviour::OnRankClicked(const OnPlayerRankClicked& event) {
  // Kept so that OnLayoutScrolling can tell a real scroll from a slight shift. The old bubble is
  // hidden before the checks, so a tap that fails them leaves none open.
  _lastScrollPosition = ScrollRect->NormalizedPosition(engine::Vertical);
  HideProfile();
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(FeatureId);
  if (!feature || Context()->GetModel<IPlayerModel>()->Level() < feature->PlayerLevel) return;
  if (!event.Data || event.Data->PlayerId == 0) return;

  ProfileBubble->Object().SetActive(true);
  ProfileBubble->SetPosition(event.Target->Position() + OffsetFromTarget);
  // The button holds its own Shared to the entry, so it opens the player that was tapped even if a
  // refresh has since given the row to another.
  ProfileButton->OnClick.Set([this, entry = event.Data] {
    HideProfile();
    OnProfileClicked(*entry);
  });
}

void CompetitionPopupRankingsTabBehaviour::OnProfileClicked(const ProgressData& entry) {
  const auto showProfile = [](const std::optional<PlayerData>& player) {
    if (player) return Context()->PopupManager->Open<ProfilePopupBehaviour>()->Init(*player);
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("-Player data not available-"));
  };
  const engine::Ref<IPlayerModel> own = Context()->GetModel<IPlayerModel>();
  const std::string playerId = std::to_string(entry.PlayerId);
  // The player's own data is at hand in the model, so the cloud is not asked.
  if (playerId == own->Id()) return showProfile(own->GetPlayer());
  if (entry.FirebaseUid.empty()) return showProfile(std::nullopt);  // the cloud would not answer at all
  Context()
      ->CloudServicesManager()
      .GetPlayerDataAsync(playerId, entry.FirebaseUid,
                          engine::Delegate<const std::optional<PlayerData>&>(showProfile).OwnedBy(this))
      .Forget();
}
