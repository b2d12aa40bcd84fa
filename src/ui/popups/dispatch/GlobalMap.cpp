/*
 * Fills the map popup with pooled cards, one per region, and turns taps into travel. Opening the
 * popup returns the old cards and sets up new ones from the region model. A card works out its
 * lock first and then draws what depends on it: grey pictures, articles and the limited article.
 * While locked it keeps checking in Update and redraws once the lock goes. For an event's region
 * an extension takes over the header and wakes itself at the start and the end. As instances are
 * reused, Init has to overwrite what the last region left behind.
 */
#include "ui/popups/dispatch/GlobalMap.h"

#include "app/managers/AssetManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/SettingsManager.h"
#include "app/managers/TutorialManager.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

// Means no upper limit. It is also the fallback for a missing max_level, and no level requirement
// can then exceed it.
constexpr std::int32_t AnyLevel = std::numeric_limits<std::int32_t>::max();

PresentationContext& Presentation() { return *GamePopupBehaviour::Context(); }
std::int32_t MaxLevel() {
  return Presentation().Definitions().GetGameSettingIntOrDefault("player", "max_level", AnyLevel);
}
bool IsVisited(std::int32_t regionId) { return Presentation().GetModel<IRegionModel>()->IsVisited(regionId); }

void TravelTo(const Row<RegionDefinition>& region) {
  Presentation().ScreenNavigatorManager->NavigateToRegion(*region, ScreenInitParameters::UseTransition::Yes,
                                                          !IsVisited(region->Id));
}

bool AwaitsUnlock(const DestinationDefinition& destination) {
  return destination.HasCustomUnlock() &&
         !Presentation().GetModel<IUnlockedContentModel>()->IsUnlocked(destination.UnlockedBy);
}

// A missing progression counts as 0 %. The cast drops the fraction, so 0.999 shows as 99 %, not
// 100 %.
std::string ProgressText(const Shared<RegionProgressionData>& progression) {
  const float progress = progression ? progression->GetProgress() : 0;
  return LocalizationProvider::Translate("GUI469", fmt::format("{} %", static_cast<int>(progress * 100)));
}

}  // namespace

void GlobalMapArticleBehaviour::Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked) {
  _definition = definition;
  _regionId = regionId;
  _isLocked = isLocked;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(definition->Id);
  ArticleImage->Material = isLocked ? LockedMaterial : nullptr;
  // Normal takes the disabled tint, so a locked article looks disabled while its button still
  // reacts: OnClick needs that tap to lead to the region. Disabled itself stays unchanged, and a
  // later unlocked article gets white again.
  engine::StateColors colors = ArticleButton->Colors;
  colors.Normal = isLocked ? colors.Disabled : engine::Color{1, 1, 1, 1};
  ArticleButton->Colors = colors;
  GameObjectUtils::SetOnClickListener(ArticleButton, engine::Bind<&GlobalMapArticleBehaviour::OnClick>(this));
}

void GlobalMapArticleBehaviour::OnClick() {
  const Definitions& definitions = Context()->Definitions();
  // A locked article, or one in a region not visited yet, leads to the region as a whole.
  // Otherwise the tap goes to the exact location, found by article and region together because an
  // article alone does not say which region's destination is meant. Without a match nothing
  // happens.
  if (_isLocked || !IsVisited(_regionId)) return TravelTo(definitions.Get<RegionDefinition>(_regionId));
  const auto destination = definitions.Find<DestinationDefinition>(
      [&](const DestinationDefinition& row) { return row.ArticleId == _definition->Id && row.RegionId == _regionId; });
  if (destination) Context()->ScreenNavigatorManager->NavigateToLocation(destination->LocationId, false, false, true);
}

void GlobalMapLimitedArticleBehaviour::Init(const Row<ArticleDefinition>& definition, std::int32_t regionId,
                                            bool isLocked, bool isAvailable, float fillAmount) {
  // Has to come first: it sets the sprite copied below, and it clears the material of an unlocked
  // article, which would undo the grey of a destination that is used up.
  GlobalMapArticleBehaviour::Init(definition, regionId, isLocked);
  if (!isAvailable) ArticleImage->Material = LockedMaterial;
  ArticleImageFill->Sprite = *ArticleImage->Sprite;
  ArticleImageFill->FillAmount = fillAmount;
  // The fill shows only over an unlocked article that is used up. A locked one stays plain grey,
  // whatever its fill amount.
  ArticleImageFill->Object().SetActive(!isLocked && !isAvailable);
}

void GlobalMapCardEventExtensionBehaviour::Init(const RegionDefinition& region,
                                                Shared<RegionProgressionData> progression) {
  _progression = std::move(progression);
  _event = Context()->GetModel<IEventsModel>()->GetByRegionId(region.Id);
  // The card may have shown another kind of region before.
  const bool isEvent = _event && region.RegionType == RegionType::Event;
  for (engine::SceneObject* part : {Ribbon.get(), &SubtitleText->Object(), &Countdown->Object()})
    part->SetActive(isEvent);
  RegionHolder->SetActive(!isEvent);
  // UpdateHeader reads _event without a check, so it may start only when there is an event.
  if (isEvent) UpdateHeader();
}

void GlobalMapCardEventExtensionBehaviour::OnDisable() {
  Unschedule<&GlobalMapCardEventExtensionBehaviour::UpdateHeader>();
}

void GlobalMapCardEventExtensionBehaviour::UpdateHeader() {
  const DateTime now = Context()->ServerTime();
  const Availability times = _event->Availability();
  // The ended case leaves before anything is scheduled, which stops the chain of updates. The
  // countdown then runs to the expiry.
  if (times.HasEnded(now)) return SetHeader(LocalizationProvider::Translate("GUI1017"), EndedColor, times.ExpiresAt);
  if (times.HasStarted(now)) {
    SetHeader(ProgressText(_progression), DefaultColor, times.EndsAt);
  } else {
    SetHeader(LocalizationProvider::Translate("GUI773"), NotStartedColor, times.StartsAt);
  }
  // Sleeps until the next change of phase. An event that starts in 10 minutes and lasts 60 updates
  // after 10 minutes and again 60 minutes later. The single reading of the time keeps the text and
  // the delay in agreement.
  ScheduleOnce<&GlobalMapCardEventExtensionBehaviour::UpdateHeader>(
      (times.HasStarted(now) ? times.EndsAt : times.StartsAt) - now);
}

void GlobalMapCardEventExtensionBehaviour::SetHeader(const std::string& text, engine::Color color, DateTime until) {
  SubtitleText->Value = text;
  SubtitleText->Color = color;
  Countdown->Init(until, "");
  Countdown->SetColor(color);
}

void GlobalMapCardBehaviour::Init(Row<RegionDefinition> region, Shared<RegionProgressionData> progression) {
  // A null region leaves the card as it was, with its former content and listeners.
  if (!region) return Log::Error("regionDefinition is null", "GlobalMapCardBehaviour");
  _regionDefinition = region;
  _regionProgressionData = std::move(progression);
  _event = Context()->GetModel<IEventsModel>()->GetByRegionId(region->Id);
  CardSelectedImage->Object().SetActive(Context()->ScreenNavigatorManager->IsRegionActive(region->Id));
  // The lock depends on the region and event stored above, and UpdateElements depends on the lock,
  // so this order must stay. The result is ignored because a newly set region has to be drawn in
  // any case.
  UpdateLockedState();
  UpdateElements();

  const bool isEventRegion = region->RegionType == RegionType::Event;
  MapIcon->Sprite = Context()->AssetManager->GetRegionThumbnailSprite(region->PictureAssetName);
  LocalizationBehaviour::Handle(Title, region->LocaKey);
  // An event's region shows the number of the player's own region instead of its own.
  RegionNumberText->Value =
      std::to_string((isEventRegion ? Context()->GetModel<IPlayerModel>()->Region() : region)->Ordering);
  StoryJobImage->Sprite = Context()->AssetManager->GetContractorSprite(region->ContractorAssetName);
  RegionProgressionText->Value = ProgressText(_regionProgressionData);
  UnlockedButton->Object().SetActive(!_isLocked && !IsVisited(region->Id));
  GameObjectUtils::SetOnClickListener(MainButton, engine::Bind<&GlobalMapCardBehaviour::OnCardClicked>(this));
  GameObjectUtils::SetOnClickListener(UnlockedButton, engine::Bind<&GlobalMapCardBehaviour::Reveal>(this));
  if (EventExtensionBehaviour) EventExtensionBehaviour->Init(*region, _regionProgressionData);
}

void GlobalMapCardBehaviour::Update() {
  // The order of the tests saves work. An unlocked card stops at the first one and is not locked
  // again from here. A locked card is tested only in low-priority updates, which also keeps its
  // waiting time current, and its articles are rebuilt only when the lock has changed.
  if (_isLocked && UpdateState::LowPriorityPrimeUpdate() && UpdateLockedState()) UpdateElements();
}

std::string GlobalMapCardBehaviour::GetLockedText() const {
  const std::int32_t level = _regionDefinition->LevelRequirement;
  // The first reason that applies wins. With a max_level of 50, a requirement of 60 gives this
  // text to a player of level 10 too, while a requirement of 20 gives that player the next one,
  // with the 20 in it.
  if (MaxLevel() < level) return LocalizationProvider::Translate("GUI117");
  if (Context()->GetModel<IPlayerModel>()->Level() < level) return LocalizationProvider::Translate("GUI078", level);
  if (!_event || _regionDefinition->RegionType != RegionType::Event) return "";
  const TimeSpan untilStart = _event->SessionData->StartsAt - Context()->ServerTime();
  return untilStart > TimeSpan::Zero()
             ? LocalizationProvider::Translate("GUI207") + " " + FormatExtensions::FormatTime(untilStart)
             : "";
}

bool GlobalMapCardBehaviour::UpdateLockedState() {
  const std::string text = GetLockedText();
  const bool hasEventHeader = _regionDefinition->RegionType == RegionType::Event && EventExtensionBehaviour;
  LockedText->Value = text;
  LockedText->Object().SetActive(!text.empty() && !hasEventHeader);
  // The exchange stores the new state and returns the old one. A locked card whose text is now
  // empty compares true with false and reports a change; a waiting time that only counts down
  // reports none.
  return std::exchange(_isLocked, !text.empty()) != !text.empty();
}

void GlobalMapCardBehaviour::UpdateElements() {
  const bool hasEventHeader = _regionDefinition->RegionType == RegionType::Event && EventExtensionBehaviour;
  for (const engine::Ref<engine::Image>& image : GreyscaleImages)
    image->Material = _isLocked ? GreyscaleMaterial : nullptr;
  RegionNumberText->Color = _isLocked ? GreyscaleColorForFont : engine::Color{1, 1, 1, 1};
  RegionProgressionText->Object().SetActive(!_isLocked && _regionProgressionData && !hasEventHeader);
  UpdateMaterials();
  UpdateLimitedMaterial();
}

void GlobalMapCardBehaviour::UpdateMaterials() {
  const Definitions& definitions = Context()->Definitions();
  // The old articles go back before the lock is tested, so a card that is now locked keeps none
  // from its last region.
  ObjectPool::ReturnInstancesToPool(Articles->GetComponentsInChildren<GlobalMapArticleBehaviour>(true), ArticlePrefab);
  Articles->SetActive(!_isLocked);
  if (_isLocked) return;
  for (const Row<DestinationDefinition>& destination : definitions.Get<DestinationDefinition>()) {
    if (destination->RegionId != _regionDefinition->Id) continue;
    const Row<ArticleDefinition> article = definitions.Get<ArticleDefinition>(destination->ArticleId);
    if (article->Type != ArticleType::RawMaterial && article->Type != ArticleType::Product) continue;
    ObjectPool::RetrieveInstanceFromPool(Articles->GetTransform(), ArticlePrefab)
        .Init(article, destination->RegionId, AwaitsUnlock(*destination));
  }
}

void GlobalMapCardBehaviour::UpdateLimitedMaterial() {
  const Shared<DestinationData> destination =
      Context()->GetModel<IDestinationModel>()->GetLimitTrainDestinationByRegion(_regionDefinition->Id);
  LimitedArticles->SetActive(destination && !_isLocked);
  // Doubles as the null check: the part is active only when a destination was found, and the lines
  // below rely on that.
  if (!LimitedArticles->IsActiveSelf()) return;
  const DateTime now = Context()->ServerTime();
  LimitedArticle->Init(Context()->Definitions().Get<ArticleDefinition>(destination->ArticleId()), _regionDefinition->Id,
                       AwaitsUnlock(*destination->Definition), destination->GetTrainLimitCount(now) > 0,
                       destination->GetTrainLimitNormalizedProgress(now));
}

void GlobalMapCardBehaviour::OnCardClicked() {
  if (_regionDefinition->IsPlaceholder > 0) return;
  // In LockedRegionVisitMode a locked card is treated like an open one. Otherwise only regular
  // regions answer with a notice, and other types ignore the tap.
  if (_isLocked && !Context()->SettingsManager->LockedRegionVisitMode()) {
    if (_regionDefinition->RegionType != RegionType::Regular) return;
    return FloatingNotificationTextProvider::ShowText(
        LocalizationProvider::Translate("GUI078", _regionDefinition->LevelRequirement), 2);
  }
  // The check can itself navigate to the event, so travel must not follow when it returns true.
  if (!IsRegistrationRequired()) TravelTo(_regionDefinition);
}

// True tells the caller not to travel, which also covers a required event that is missing. When
// the player need not join, or the event has not started, false lets the tap go on to the region.
bool GlobalMapCardBehaviour::IsRegistrationRequired() {
  if (!_regionDefinition->EventRegistrationRequired) return false;
  if (!_event) {
    Log::Error(fmt::format("No event has ben assigned to GlobalMapCardBehaviour of region={}", _regionDefinition->Id),
               "GlobalMapCardBehaviour");
    return true;
  }
  if (!Context()->GetModel<IEventsModel>()->JoinRequired(_event->Id())) return false;
  if (!_event->Availability().HasStarted(Context()->ServerTime())) return false;
  Context()->ScreenNavigatorManager->NavigateToEvent(_event, "", Context()->ScreenNavigatorManager->WayBack());
  // This path bypasses TravelTo, so the visit is recorded here.
  Context()->GetModel<IRegionModel>()->VisitRegion(_regionDefinition->Id);
  return true;
}

void GlobalMapCardBehaviour::Reveal() {
  // The callback holds its own reference to the cover and does not use the card. Hiding the cover
  // does not mark the region as visited, so a later Init shows it again until the player has been
  // there.
  const engine::Ref<engine::SceneObject> cover = &UnlockedButton->Object();
  const engine::Ref<engine::Animator> animator = cover->GetComponent<engine::Animator>();
  if (!animator) return cover->SetActive(false);
  AnimatorExtensions::PlayAnimationState(*animator, "MapCardOpening", [cover] { cover->SetActive(false); });
}

void GlobalMapPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RefreshTrainsCount();
  RefreshGlobalMapCards();
  CardsParent->SetAnchoredPosition({0, 0});
  // Vertical scrolling is off during a tutorial, and the line before has put the cards back at
  // their start position.
  ScrollRect->Vertical = !Context()->TutorialManager->IsTutorialActive();
}

void GlobalMapPopupBehaviour::RefreshTrainsCount() {
  if (!TrainsCountText) return;
  TrainsCountText->Value = fmt::format("{}/{}", Context()->GetModel<ITrainModel>()->GetActiveTrainCount(),
                                       Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime()));
}

void GlobalMapPopupBehaviour::RefreshGlobalMapCards() {
  const engine::Ref<IRegionModel> regions = Context()->GetModel<IRegionModel>();
  // With a max_level of 50 the limit passed below is 51. Without that setting MaxLevel() is
  // already the largest 32-bit value and adding 1 would overflow, so this case must count as
  // listing all.
  const bool listsAll = Context()->SettingsManager->LockedRegionVisitMode() || MaxLevel() == AnyLevel;
  // Returning the old cards first lets them be reused and keeps a region from appearing twice
  // after the popup is reopened.
  ObjectPool::ReturnChildrenInstancesToPool(*CardsParent, GlobalMapCardBehaviourPrefab);
  for (const Row<RegionDefinition>& region :
       regions->GetAvailableRegions(false, listsAll ? AnyLevel : MaxLevel() + 1, false)) {
    ObjectPool::RetrieveInstanceFromPool(*CardsParent, GlobalMapCardBehaviourPrefab)
        .Init(region, regions->GetRegionById(region->Id));
  }
}
