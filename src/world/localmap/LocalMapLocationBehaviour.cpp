/*
 * Keeps one map location in step with the game model and leads the player from a tap to the right
 * popup. Init looks up the current trip target and rebuilds the marker; model events call it
 * again, and Update does so when the target closes. A click on the marker or on the object ends in
 * OnLocationClicked, which checks access and asks the navigator to go there. OpenLocation then
 * picks the popup, and a job may first pass through skin selection and a story. These steps share
 * _tripTarget, which is null when nothing open is here.
 */
#include "world/localmap/LocalMapLocationBehaviour.h"

#include <fmt/format.h>

#include "app/effects/MarkerManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/destinations/LocationModel.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/markers/DebugMarkerBehaviour.h"
#include "ui/framework/game/markers/map/DestinationMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JourneyMarkerBehaviour.h"
#include "ui/framework/game/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/input/IgnoreInteraction.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/city/LocationSkinSelectionPopupBehaviour.h"
#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToFactoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToJourneyPopupBehaviour.h"

void LocalMapLocationBehaviour::Start() {
  RegisterEvent<&LocalMapLocationBehaviour::OnJobAdded>();
  RegisterEvent<&LocalMapLocationBehaviour::OnJobRemoved>();
  RegisterEvent<&LocalMapLocationBehaviour::OnJobRewardCollected>();
  RegisterEvent<&LocalMapLocationBehaviour::OnContentUnlocked>();
}

// Watches for the target closing through the passing of time, which none of the registered events
// reports. Init then drops the closed target, so the following frames return at the first check.
void LocalMapLocationBehaviour::Update() {
  if (!_tripTarget || IsOpen(*_tripTarget)) return;
  PopupManager& popups = *Context()->PopupManager;
  // Must come before Init, which replaces _tripTarget and with it the answer of Destination().
  if (Destination() && popups.IsVisible<SendToDestinationPopup2019Behaviour>())
    popups.Close<SendToDestinationPopup2019Behaviour>();
  Init();
}

bool LocalMapLocationBehaviour::IsOpen(const ITripTarget& target) const {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByRegionId(target.RegionId());
  // A region without an event has no end, so visibility alone decides there.
  return target.IsVisible(Context()->GameModel()) &&
         (!event || !event->Availability().HasExpired(Context()->ServerTime()));
}

void LocalMapLocationBehaviour::OnDestroy() {
  // The check allows for the context being gone by the time this object is destroyed.
  if (Context()) Context()->MarkerManager->DestroyMarker(MarkerTransform());
}

// Null both when there is no target and when the target is of another kind, so callers can test
// the result without looking at _tripTarget first.
Shared<JobData> LocalMapLocationBehaviour::Job() const {
  return std::dynamic_pointer_cast<JobData>(_tripTarget.GetPointer());
}

Shared<DestinationData> LocalMapLocationBehaviour::Destination() const {
  return std::dynamic_pointer_cast<DestinationData>(_tripTarget.GetPointer());
}

void LocalMapLocationBehaviour::Init() {
  // The old marker goes first, because the new target may need another kind of marker or none at
  // all.
  Context()->MarkerManager->DestroyMarker(MarkerTransform());
  _tripTarget = Context()->GetModel<ILocationModel>()->GetInterfaceByLocationId(LocationId);
  // A closed target is treated as no target, which lets a shop offer take its place.
  if (_tripTarget && !IsOpen(*_tripTarget)) _tripTarget = nullptr;
  SetDebugMarker(Context()->IsDebug() && !_tripTarget);
  if (_tripTarget) {
    CreateTargetMarker();
  } else {
    CreateShopOfferMarker();
  }
}

// Anything that is not a job is handled as a destination.
void LocalMapLocationBehaviour::CreateTargetMarker() {
  Log::Debug(fmt::format("destinationInterface is {}; for Location: {}",
                         Job() ? Job()->ToString() : _tripTarget->LocaKey(), LocationId));
  MarkerManager& markers = *Context()->MarkerManager;
  const auto onClick = engine::Bind<&LocalMapLocationBehaviour::OnLocationClicked>(this);
  const Shared<JobData> job = Job();
  if (!job) {
    const auto marker = markers.CreateMarker<DestinationMarkerBehaviour>(MarkerTransform(), {Destination(), onClick});
    if (marker) marker->SetKeepOnScreen(KeepMarkerOnScreen);
    return;
  }
  // A locked job gets no marker but stays in _tripTarget, so no shop offer appears in its place.
  // Once an unlock it depends on arrives, OnContentUnlocked runs Init again and the marker can be
  // made.
  if (!IsUnlocked(*job)) return;
  if (job->JobType->PopupType == JobTypeDefinition::JourneyPopup) {
    markers.CreateMarker<JourneyMarkerBehaviour>(MarkerTransform(), {job, onClick});
  } else {
    markers.CreateMarker<JobMarkerBehaviour>(MarkerTransform(), {job, onClick});
  }
}

void LocalMapLocationBehaviour::CreateShopOfferMarker() {
  std::int32_t destinationId = 0;
  // The call also fills in destinationId, which is used below only when an offer was found.
  const Shared<SpecialOffer> offer = Context()->GetModel<IShopModel>()->FindOfferForLocation(LocationId, destinationId);
  if (!offer) return;
  const auto marker = Context()->MarkerManager->CreateMarker<OutsourceFactoryOfferMarkerBehaviour>(MarkerTransform());
  if (!marker) return;
  marker->Init(offer, Context()->Definitions().Get<DestinationDefinition>(destinationId));
  marker->SetKeepOnScreen(KeepMarkerOnScreen);
}

// Creates the marker the first time it is needed and afterwards only switches its parent on and
// off. The parent is a separate child object, so destroying the marker at MarkerTransform() does
// not concern this one.
void LocalMapLocationBehaviour::SetDebugMarker(bool shown) {
  if (shown && !_debugMarkerParent) {
    _debugMarkerParent = &engine::SceneObject::New("DebugMarkerParent_" + std::to_string(LocationId), &Object());
    Context()->MarkerManager->CreateMarker<DebugMarkerBehaviour>(_debugMarkerParent->GetTransform(),
                                                                 {"Location id: " + std::to_string(LocationId)});
  }
  if (_debugMarkerParent) _debugMarkerParent->SetActive(shown);
}

void LocalMapLocationBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // The object under the pointer when the press began, which need not be the one under it at
  // release.
  const engine::Ref<engine::SceneObject>& pressed = pointer.PressRaycast.Object;
  if (pressed && pressed->GetComponent<IgnoreInteraction>()) return;
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnLocationClicked();
}

// Shared by the marker's click and the tap on the object. _clickInteractionEnabled is set by the
// region's interaction mask, so a masked location ignores both ways in.
void LocalMapLocationBehaviour::OnLocationClicked() {
  if (!_tripTarget || !_clickInteractionEnabled) return;
  // Comes before the time check, so a player whose level is too low gets the notice even while the
  // target is still waiting for its unlock time.
  if (Job() && !IsJobLocationAvailable(*Job())) return;
  if (_tripTarget->UnlockTime() > Context()->ServerTime()) return;
  Context()->ScreenNavigatorManager->NavigateToLocation(_tripTarget->LocationId(),
                                                        {.OpenLocation = true, .ZoomIn = true});
}

bool LocalMapLocationBehaviour::IsUnlocked(const JobData& job) const {
  return Context()->GetModel<IUnlockedContentModel>()->AreUnlocked(job.JobLocation->UnlockedBy());
}

// Both the job's and the location's level must be reached. With RequiredLevel 8 and LevelFrom 10,
// a player at level 9 sees the text with 10 and gets false; at level 10 the answer is that of
// IsUnlocked, which shows no text when it is false.
bool LocalMapLocationBehaviour::IsJobLocationAvailable(const JobData& job) const {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  if (level >= job.RequiredLevel() && level >= job.JobLocation->LevelFrom) return IsUnlocked(job);
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", job.JobLocation->LevelFrom), 2);
  return false;
}

void LocalMapLocationBehaviour::OpenLocation() {
  // Checked again because this method is public and the target may have changed since the tap.
  if (!_tripTarget || !_clickInteractionEnabled) return;
  if (Job()) return OpenJobLocation(Job());
  Context()->PopupManager->Open<SendToDestinationPopup2019Behaviour>()->Init(Destination());
}

// Goes through up to three stages: choosing a skin, reading the story, sending a train. Each
// popup's callback carries the job on to the next stage.
void LocalMapLocationBehaviour::OpenJobLocation(const Shared<JobData>& job) {
  if (Context()->GetModel<IPlayerModel>()->Level() < job->RequiredLevel()) return;
  const auto location = Context()->Definitions().Find<LocationDefinition>(LocationId);
  if (location && !location->AvailableSkins().empty() &&
      Context()->GetModel<ILocationModel>()->GetLocationSkinId(LocationId) == 0) {
    return Context()->PopupManager->Open<LocationSkinSelectionPopupBehaviour>()->Init(
        location, engine::Delegate<>([this, job] { OpenJobLocation(job); }).OwnedBy(this));
  }
  const std::vector<std::string> story = StoryKeys(*job);
  if (story.empty()) return OpenSendToJobPopup(job);
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init(
      {.LocaKeys = story,
       .ContractorId = job->JobLocation->ContractorId,
       .HeaderColor = job->JobType->BackgroundColor(),
       .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
       .OnClose = engine::Delegate<>([this, job] { OnStoryRead(job); }).OwnedBy(this),
       .DesaturateBackground = true});
}

// An empty result makes OpenJobLocation skip the story popup. That is the case for job types
// without a line and for stories already read.
std::vector<std::string> LocalMapLocationBehaviour::StoryKeys(const JobData& job) const {
  PlayerPrefsManager& prefs = *Context()->PlayerPrefsManager;
  if (!job.JobType->HasLine || prefs.HasJobStoryRead(job)) return {};
  const JobSessionData& session = *job.Session();
  std::vector<std::string> keys;
  const DateTime lastReward = prefs.GetJobRewardCollectedTimeOnLocation(job.JobLocationId());
  // Adds the sequence text only at the first level of a later sequence, and only when the last
  // reward here is less than 30 days old. With JobLevel 1, Sequence 2 and a reward 12 days ago,
  // the sequence text comes first and the line's description second; after 40 days only the
  // description is left.
  if (session.JobLevel == 1 && session.Sequence > 0 && Context()->ServerTime() - lastReward < TimeSpan::FromDays(30)) {
    keys.push_back(job.JobLocation->SequenceLocaKey);
  }
  // Not every level has a line definition, so the lookup may find none.
  if (const auto line = Context()->Definitions().GetJobLineDefinition(job.JobLocationId(), session.JobLevel)) {
    keys.push_back(line->DescriptionLocaKey);
  }
  std::erase(keys, "");
  return keys;
}

// Runs when the story popup closes, so a story still open has not been recorded as read.
void LocalMapLocationBehaviour::OnStoryRead(const Shared<JobData>& job) {
  Context()->PlayerPrefsManager->SetJobOpenedAndRead(*job);
  OpenSendToJobPopup(job);
}

// A kind that is neither factory nor journey gets the ordinary job popup, just as
// CreateTargetMarker falls back to the ordinary job marker.
void LocalMapLocationBehaviour::OpenSendToJobPopup(const Shared<JobData>& job) {
  const std::string& kind = job->JobType->PopupType;
  if (kind == JobTypeDefinition::FactoryPopup) {
    Context()->PopupManager->Open<SendToFactoryPopupBehaviour>()->Init(job);
  } else if (kind == JobTypeDefinition::JourneyPopup) {
    Context()->PopupManager->Open<SendToJourneyPopupBehaviour>()->Init(job);
  } else {
    Context()->PopupManager->Open<SendToJobPopup2019Behaviour>()->Init(job);
  }
}

void LocalMapLocationBehaviour::OnJobAdded(const JobModel::OnJobAddedEvent& event) {
  if (event.Job->LocationId() == LocationId) Init();
}

void LocalMapLocationBehaviour::OnJobRemoved(const JobModel::OnJobRemovedEvent& event) {
  if (event.Job->LocationId() == LocationId) Init();
}

void LocalMapLocationBehaviour::OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event) {
  // A location with a job refreshes only for that very job object, since shared pointers compare
  // by address. One without a job refreshes at every collected reward.
  if (!Job() || Job() == event.Job) Init();
}

void LocalMapLocationBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (DependsOn(event.UnlockId)) Init();
}

// A job can depend on several unlocks, a destination on one. With neither here, every unlock
// counts, because there is no target to tell which one matters.
bool LocalMapLocationBehaviour::DependsOn(std::int32_t unlockId) const {
  if (Job()) return std::ranges::count(Job()->JobLocation->UnlockedBy(), unlockId) > 0;
  return !Destination() || Destination()->Definition->UnlockedBy == unlockId;
}
