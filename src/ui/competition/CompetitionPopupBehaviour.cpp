/*
 * Runs the popup of one competition. Init stores the competition, reports the opening and chooses
 * the first tab; Update then joins the player once the competition has started and refreshes the
 * tabs once when it ends. A successful join runs Init again. Two flags hold this together:
 * _joiningInProcess allows one request at a time, and _competitionHasEnded makes the end count
 * once.
 */
#include "ui/competition/CompetitionPopupBehaviour.h"

#include "app/presentation/ServerRequest.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/GameSettingConst.h"
#include "ui/competition/CompetitionPopupInfoTabBehaviour.h"
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"
#include "ui/competition/CompetitionPopupTaskListTabBehaviour.h"
#include "utils/time/UpdateState.h"

using namespace GameSettingConst;

namespace {

template <class Tab>
void InitCompetitionTab(PopupTab& tab, const char* tabId, const Shared<CompetitionData>& competition) {
  Tab* const page = dynamic_cast<Tab*>(&tab);
  // Each tab is tried against all three page types, so a mismatch is normal and the order of Tabs
  // does not matter.
  if (page == nullptr) return;
  page->TabId = tabId;
  page->Init(competition);
}

}  // namespace

void CompetitionPopupBehaviour::Init(Shared<CompetitionData> competition) {
  _actualCompetition = std::move(competition);
  SendEventTracking();
  InitVisuals(*_actualCompetition->CommonDefinition);
  const DateTime now = Context()->ServerTime();
  // Remembered here so that Update does not refresh a popup opened after the end.
  _competitionHasEnded = _actualCompetition->Availability.HasEnded(now);
  const bool isPlaying = HasJoined() && _actualCompetition->Availability.HasStarted(now);
  TabbedPopup::Init(isPlaying ? GetDefaultTab() : CompetitionTabs::Info);
}

void CompetitionPopupBehaviour::OnEnable() { RegisterEvent<&CompetitionPopupBehaviour::OnPlayerJoined>(); }

void CompetitionPopupBehaviour::OnDisable() { UnregisterEvent<&CompetitionPopupBehaviour::OnPlayerJoined>(); }

void CompetitionPopupBehaviour::Update() {
  // Update may run before Init has supplied a competition.
  if (!_actualCompetition || IsClosing() || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  if (!_joiningInProcess && _actualCompetition->Availability.HasStarted(now) && !HasJoined()) SendJoinEventRequest();
  if (_competitionHasEnded || !_actualCompetition->Availability.HasEnded(now)) return;
  // Set first, so the next Update returns early.
  _competitionHasEnded = true;
  TabbedPopup::Init();
}

void CompetitionPopupBehaviour::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    InitCompetitionTab<CompetitionPopupInfoTabBehaviour>(*tab, CompetitionTabs::Info, _actualCompetition);
    InitCompetitionTab<CompetitionPopupRankingsTabBehaviour>(*tab, CompetitionTabs::Rankings, _actualCompetition);
    InitCompetitionTab<CompetitionPopupTaskListTabBehaviour>(*tab, CompetitionTabs::Tasks, _actualCompetition);
  }
}

std::string CompetitionPopupBehaviour::GetDefaultTab() const {
  // A task list counts only while the competition runs; afterwards the rankings open.
  const bool hasTasks = Context()->GetModel<ITaskListModel>()->FindTaskList(_actualCompetition->Id()) &&
                        !_actualCompetition->Availability.HasEnded(Context()->ServerTime());
  return hasTasks ? CompetitionTabs::Tasks : CompetitionTabs::Rankings;
}

bool CompetitionPopupBehaviour::HasJoined() const {
  return Context()->GetModel<ICompetitionModel>()->HasPlayerJoinedCompetition(_actualCompetition->Id());
}

void CompetitionPopupBehaviour::SendEventTracking() const {
  const DateTime now = Context()->ServerTime();
  const std::int32_t interval =
      Context()->Definitions().GetGameSettingIntOrDefault(MODULE_EVENTS, MINIEVENT_TRACKING_INTERVAL, 999);
  // The limit is in seconds and must be exceeded: with the default, 999 sends nothing and 1000
  // does. This also keeps the second Init after a join from reporting again.
  if ((now - _lastSentEventTrackingTime).TotalSeconds() <= interval) return;
  Context()->EventTracking().SendInitializeMinieventEvent({.EventId = _actualCompetition->Id()});
  _lastSentEventTrackingTime = now;
}

void CompetitionPopupBehaviour::SendJoinEventRequest() {
  // Raised before sending, so Update cannot send again while the answer is pending.
  _joiningInProcess = true;
  ServerRequest::Send(*Context(), StartCompetitionInput{_actualCompetition->Id()},
                      engine::Bind<&CompetitionPopupBehaviour::OnJoinAnswered>(this))
      .Forget();
}

void CompetitionPopupBehaviour::OnJoinAnswered(const CommandResponseData& answer) {
  _joiningInProcess = false;
  if (!answer.Success) {
    if (!IsClosing()) OnClosePopup();
    return Log::Error("SendJoinEventRequest failed: " + answer.Error.Message);
  }
  Log::Debug("SendJoinEventRequest success");
  // Applied even while closing, and before Init, whose HasJoined asks the model.
  ServerRequest::Apply(*Context(), answer);
  if (!IsClosing()) Init(_actualCompetition);
}

void CompetitionPopupBehaviour::OnPlayerJoined(const CompetitionEvents::OnPlayerJoinedCompetitionEvent&) {
  // The event can arrive before Init, when GetDefaultTab would have no competition to ask about.
  if (_actualCompetition && !IsClosing()) SelectTab(GetDefaultTab());
}
