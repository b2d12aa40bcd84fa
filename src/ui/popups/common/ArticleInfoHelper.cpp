/*
 * Chooses up to two shortcut buttons for an article by its type or id, and binds each to a jump to
 * a place, a factory, the job list or the dock. InitArticleShortcutButtons hides both buttons
 * first; the Init helpers then show one through Show, or leave it hidden when they find no target.
 * Whether the hint appears is read back from the first button, so that check has to come last.
 * IsDestinationLocked uses the same search by region that gold uses here.
 */
#include "ui/popups/common/ArticleInfoHelper.h"

#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

using namespace GameSettingConst;

namespace ArticleInfoHelper {
namespace {

// A closed target is still shown with its text, but the button cannot be pressed.
void Show(const Shortcut& shortcut, const std::string& text, bool isOpen, engine::Delegate<> action) {
  shortcut.Label->Value = text;
  shortcut.Button->Interactable = isOpen;
  shortcut.Button->OnClick.Set(std::move(action));
  shortcut.Button->Object().SetActive(true);
}

// An unvisited region locks its destinations whatever else holds. In a visited region only a
// destination with a custom unlock can still be locked.
bool IsLocked(const DestinationDefinition& destination, const PresentationContext& context) {
  if (!context.GetModel<IRegionModel>()->IsVisited(destination.RegionId)) return true;
  return destination.HasCustomUnlock() &&
         !context.GetModel<IUnlockedContentModel>()->IsUnlocked(destination.UnlockedBy);
}

/// That of the player's region; while it is locked, that of the region before.
Row<DestinationDefinition> GetDestinationDef(const ArticleDefinition& article, const PresentationContext& context) {
  const Definitions& definitions = context.Definitions();
  const auto findIn = [&](const RegionDefinition& region) {
    return definitions.Find<DestinationDefinition>(
        [&](const DestinationDefinition& row) { return row.ArticleId == article.Id && row.RegionId == region.Id; });
  };
  // For a player in the region with ordering 3, an open destination there is the answer. If it is
  // locked, the region with ordering 2 is searched instead, and its destination is returned
  // without a look at its own lock.
  const Row<RegionDefinition> current = context.GetModel<IPlayerModel>()->Region();
  const Row<DestinationDefinition> destination = findIn(*current);
  if (!destination || !IsLocked(*destination, context)) return destination;
  const auto previous = definitions.Find<RegionDefinition>(
      [&](const RegionDefinition& row) { return row.Ordering == current->Ordering - 1; });
  // With no region before this one, the locked destination is the answer. If that region exists
  // but has no destination for the article, the answer is none.
  return previous ? findIn(*previous) : destination;
}

void InitDestination(const Row<DestinationDefinition>& destination, const Shortcut& shortcut,
                     PresentationContext& context) {
  if (!destination) return;
  // The location id is copied into the action, while the context is held by reference and must
  // outlive the button's binding.
  Show(shortcut, LocalizationProvider::Translate(destination->LocaKey), !IsLocked(*destination, context),
       [&context, location = destination->LocationId] {
         context.ScreenNavigatorManager->NavigateToLocation(location, {.OpenLocation = true, .ZoomIn = true});
       });
}

// Ignores the player's region: it takes a destination of the article whose region has a
// definition. The result tells whether one was found, and a locked one counts too, so the caller
// then adds no substitute.
bool TryAddDestination(std::int32_t articleId, const Shortcut& shortcut, PresentationContext& context) {
  const Definitions& definitions = context.Definitions();
  const auto destination = definitions.Find<DestinationDefinition>([&](const DestinationDefinition& row) {
    return row.ArticleId == articleId && definitions.Find<RegionDefinition>(row.RegionId);
  });
  InitDestination(destination, shortcut, context);
  return static_cast<bool>(destination);
}

void InitFactory(const Row<FactoryDefinition>& factory, const Shortcut& shortcut, PresentationContext& context) {
  if (!factory) return;
  const Shared<EventData> event = context.GetModel<IEventsModel>()->GetByFactoryId(factory->Id);
  // The factory of an event that has run out gets no button, which leaves room for the article's
  // hint. A factory without an event passes this check.
  if (event && context.ServerTime() > event->SessionData->ExpiresAt) return;
  Show(shortcut, LocalizationProvider::Translate(factory->LocaKey), true,
       [&context, factory] { context.ScreenNavigatorManager->NavigateToFactory(*factory, true); });
}

void InitJobListRedirectForAirportEvent(const Shortcut& shortcut, PresentationContext& context) {
  Show(shortcut, LocalizationProvider::Translate("GUI984"), true, [&context] {
    // The open popups are closed first, so that the job list is not closed along with them.
    context.PopupManager->CloseAll();
    context.PopupManager->Open<JobListPopupBehaviour>()->Init();
  });
}

void InitShipTrade(const Shortcut& shortcut, PresentationContext& context) {
  // Without the setting the minimum is 0. With a minimum of 12, a player at level 11 sees the text
  // with the 12 in it on a disabled button, and one at level 12 gets the active button.
  const std::int32_t minLevel =
      context.Definitions().GetGameSettingIntOrDefault(MODULE_SHIP_LOOP, SHIP_LOOP_MIN_LEVEL, 0);
  const bool isOpen = context.GetModel<IPlayerModel>()->Level() >= minLevel;
  Show(shortcut,
       isOpen ? LocalizationProvider::Translate("GUI975") : LocalizationProvider::Translate("GUI078", minLevel), isOpen,
       [&context] { context.ScreenNavigatorManager->NavigateToDock(); });
}

}  // namespace

void InitArticleShortcutButtons(const ArticleDefinition& article, const Shortcut& first, const Shortcut& second,
                                engine::Text& otherText, PresentationContext& context) {
  // The code below only ever shows buttons, so one left over from an earlier article has to be
  // hidden here.
  first.Button->Object().SetActive(false);
  second.Button->Object().SetActive(false);
  if (article.Type == ArticleType::RawMaterial) {
    if (!TryAddDestination(article.Id, first, context)) InitJobListRedirectForAirportEvent(first, context);
  } else if (article.Type == ArticleType::Product) {
    // The first button stands for the factory and the second for a destination. Either can be
    // missing without moving the other.
    InitFactory(context.Definitions().GetFactoryByProduct(article.Id), first, context);
    TryAddDestination(article.Id, second, context);
  } else if (article.Id == SpecialArticles::Gold) {
    InitDestination(GetDestinationDef(article, context), first, context);
  } else if (SpecialArticlesHelper::IsCityCurrency(article.Id)) {
    InitShipTrade(first, context);
  }
  // Only the first button counts: a product with a destination but no usable factory shows its
  // hint beside the second button.
  const bool showsHint = !article.HintLocaKey.empty() && !first.Button->Object().IsActiveSelf();
  otherText.Object().SetActive(showsHint);
  if (showsHint) otherText.Value = LocalizationProvider::Translate(article.HintLocaKey);
}

bool IsDestinationLocked(const ArticleDefinition& article, const PresentationContext& context) {
  const Row<DestinationDefinition> destination = GetDestinationDef(article, context);
  return destination && IsLocked(*destination, context);
}

}  // namespace ArticleInfoHelper
