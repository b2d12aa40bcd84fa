/*
 * Presents one region as a card, with its lock state, progress and articles, and handles the taps
 * that open it. Init stores the region, its progression and its event, from which the lock state
 * is worked out and then the parts that depend on it are drawn. While the card is locked, Update
 * repeats the lock check and redraws on a change. Taps pass through checks for placeholders, locks
 * and event registration before any travel starts.
 */
#include "ui/popups/dispatch/globalmap/GlobalMapCardBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapArticleBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardEventExtensionBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void GlobalMapCardBehaviour::Init(Row<RegionDefinition> region, Shared<RegionProgressionData> progression) {
  // A null region leaves the card as it was, with its earlier contents.
  if (!region) return Log::Error("regionDefinition is null", "GlobalMapCardBehaviour");
  _regionDefinition = region;
  _regionProgressionData = std::move(progression);
  _event = Context()->GetModel<IEventsModel>()->GetByRegionId(region->Id);
  CardSelectedImage->Object().SetActive(Context()->ScreenNavigatorManager->IsRegionActive(region->Id));
  // Needs the region and event stored above. Its result is ignored here, because a card that is
  // set up again must redraw even if the lock state stays the same.
  UpdateLockedState();
  UpdateElements();

  const bool isEventRegion = region->RegionType == RegionType::Event;
  MapIcon->Sprite = Context()->AssetManager->GetRegionThumbnailSprite(region->PictureAssetName);
  LocalizationBehaviour::Handle(Title, region->LocaKey);
  // An event region shows the number of the player's own region in place of its own.
  RegionNumberText->Value =
      std::to_string((isEventRegion ? Context()->GetModel<IPlayerModel>()->Region() : region)->Ordering);
  StoryJobImage->Sprite = Context()->AssetManager->GetContractorSprite(region->ContractorAssetName);
  RegionProgressionText->Value = GlobalMapUtils::ProgressText(_regionProgressionData);
  // The cover lies over regions that are open to the player but not yet visited.
  UnlockedButton->Object().SetActive(!_isLocked && !GlobalMapUtils::IsVisited(region->Id));
  MainButton->OnClick.Set(engine::Bind<&GlobalMapCardBehaviour::OnCardClicked>(this));
  UnlockedButton->OnClick.Set(engine::Bind<&GlobalMapCardBehaviour::Reveal>(this));
  if (EventExtensionBehaviour) EventExtensionBehaviour->Init(*region, _regionProgressionData);
}

void GlobalMapCardBehaviour::Update() {
  // The order of the conditions matters: UpdateLockedState runs last and rewrites the text, so a
  // countdown goes on even while the lock state stays the same. Once unlocked, the card stops
  // checking until the next Init.
  if (_isLocked && UpdateState::LowPriorityPrimeUpdate() && UpdateLockedState()) UpdateElements();
}

// The first obstacle found wins. For a region that needs level 30, a maximum level of 25 gives
// GUI117; with a maximum of 40 and a player at level 12 it is GUI078 with 30. The event's start
// counts only after both level checks pass, and a wait of zero or less no longer locks.
std::optional<std::string> GlobalMapCardBehaviour::GetLockedText() const {
  const std::int32_t level = _regionDefinition->LevelRequirement;
  if (GlobalMapUtils::MaxLevel() < level) return LocalizationProvider::Translate("GUI117");
  if (Context()->GetModel<IPlayerModel>()->Level() < level) return LocalizationProvider::Translate("GUI078", level);
  if (!_event || _regionDefinition->RegionType != RegionType::Event) return std::nullopt;
  const TimeSpan untilStart = _event->SessionData->StartsAt - Context()->ServerTime();
  if (untilStart <= TimeSpan::Zero()) return std::nullopt;
  return LocalizationProvider::Translate("GUI207") + " " + FormatExtensions::FormatTime(untilStart);
}

bool GlobalMapCardBehaviour::HasEventHeader() const {
  return _regionDefinition->RegionType == RegionType::Event && EventExtensionBehaviour;
}

bool GlobalMapCardBehaviour::UpdateLockedState() {
  const std::optional<std::string> text = GetLockedText();
  LockedText->Value = text.value_or("");
  LockedText->Object().SetActive(text && !HasEventHeader());
  // `std::exchange` stores the new state and returns the old one, so going from locked to no text
  // compares true with false and reports a change.
  return std::exchange(_isLocked, text.has_value()) != text.has_value();
}

// Redraws what depends on `_isLocked`, so UpdateLockedState has to run before it. Null materials
// give the images back their normal look after an unlock.
void GlobalMapCardBehaviour::UpdateElements() {
  for (const engine::Ref<engine::Image>& image : GreyscaleImages)
    image->Material = _isLocked ? GreyscaleMaterial : nullptr;
  RegionNumberText->Color = _isLocked ? GreyscaleColorForFont : engine::Color{1, 1, 1, 1};
  RegionProgressionText->Object().SetActive(!_isLocked && _regionProgressionData && !HasEventHeader());
  UpdateMaterials();
  UpdateLimitedMaterial();
}

void GlobalMapCardBehaviour::UpdateMaterials() {
  const Definitions& definitions = Context()->Definitions();
  // Emptied before the lock check, so a card reused for a locked region keeps no articles of the
  // previous one, and a repeated call adds no duplicates.
  ObjectPool::ReturnAllChildrenInstancesToPool(Articles->GetTransform(), ArticlePrefab);
  Articles->SetActive(!_isLocked);
  if (_isLocked) return;
  for (const Row<DestinationDefinition>& destination : definitions.Get<DestinationDefinition>()) {
    if (destination->RegionId != _regionDefinition->Id) continue;
    const Row<ArticleDefinition> article = definitions.Get<ArticleDefinition>(destination->ArticleId);
    // Destinations that give other types of article get no icon here.
    if (article->Type != ArticleType::RawMaterial && article->Type != ArticleType::Product) continue;
    // A single destination can still await its unlock inside an open region; its icon is then
    // drawn as locked.
    ObjectPool::RetrieveInstanceFromPool(Articles->GetTransform(), ArticlePrefab)
        .Init(article, destination->RegionId, GlobalMapUtils::AwaitsUnlock(*destination));
  }
}

void GlobalMapCardBehaviour::UpdateLimitedMaterial() {
  const Shared<DestinationData> destination =
      Context()->GetModel<IDestinationModel>()->GetLimitTrainDestinationByRegion(_regionDefinition->Id);
  LimitedArticles->SetActive(destination && !_isLocked);
  // Past this line `destination` is not null, since the object was activated just for that case.
  if (!LimitedArticles->IsActiveSelf()) return;
  const DateTime now = Context()->ServerTime();
  // A remaining count above 0 makes the article available; at 0 the progress value sets how far
  // its picture is filled.
  LimitedArticle->Init(Context()->Definitions().Get<ArticleDefinition>(destination->ArticleId()), _regionDefinition->Id,
                       GlobalMapUtils::AwaitsUnlock(*destination->Definition), destination->GetTrainLimitCount(now) > 0,
                       destination->GetTrainLimitNormalizedProgress(now));
}

void GlobalMapCardBehaviour::OnCardClicked() {
  if (_regionDefinition->IsPlaceholder > 0) return;
  // The visit mode setting lets a tap pass the lock. Otherwise a locked regular region names the
  // level it needs, whichever level check locked it, and other types ignore the tap.
  if (_isLocked && !Context()->SettingsManager->LockedRegionVisitMode()) {
    if (_regionDefinition->RegionType != RegionType::Regular) return;
    return FloatingNotificationTextProvider::ShowText(
        LocalizationProvider::Translate("GUI078", _regionDefinition->LevelRequirement), 2);
  }
  if (!IsRegistrationRequired()) GlobalMapUtils::TravelTo(_regionDefinition);
}

// More than a query: true means the tap has been dealt with and OnCardClicked must not travel.
// That covers a missing event, which is logged, and a join that is still needed after the start,
// which opens the event. If no join is needed or the event has not started, the answer is false
// and travel goes ahead.
bool GlobalMapCardBehaviour::IsRegistrationRequired() {
  if (!_regionDefinition->EventRegistrationRequired) return false;
  if (!_event) {
    Log::Error(fmt::format("No event has ben assigned to GlobalMapCardBehaviour of region={}", _regionDefinition->Id),
               "GlobalMapCardBehaviour");
    return true;
  }
  if (!Context()->GetModel<IEventsModel>()->JoinRequired(_event->Id())) return false;
  if (!_event->Availability().HasStarted(Context()->ServerTime())) return false;
  Context()->ScreenNavigatorManager->NavigateToEvent(_event, "");
  Context()->GetModel<IRegionModel>()->VisitRegion(_regionDefinition->Id);
  return true;
}

// Does not wait for the opening animation; the tap is handled right after it starts, with the same
// checks as a tap on the card.
void GlobalMapCardBehaviour::RevealAndEnter() {
  Reveal();
  OnCardClicked();
}

// Lifts the cover without travelling, so a tap on the cover alone leaves the player on the map.
void GlobalMapCardBehaviour::Reveal() {
  const engine::Ref<engine::SceneObject> cover = &UnlockedButton->Object();
  const engine::Ref<engine::Animator> animator = cover->GetComponent<engine::Animator>();
  if (!animator) return cover->SetActive(false);
  // The callback holds the cover itself and not the card, and hides it when called. Without an
  // animator the cover is hidden at once.
  AnimatorExtensions::PlayAnimationState(*animator, "MapCardOpening", [cover] { cover->SetActive(false); });
}
