/*
 * Fills the popup of one live event and keeps it in step with the server's clock. Init stores the
 * event first, because the header, the counters and the tabs are all filled from _actualEventData.
 * BeginPhase notes the next moment at which the event starts, ends or expires; Update compares the
 * clock with it and either renews the pages or closes the popup. InitTab hands the event to a page
 * or empties that page, and GetDefaultTab picks a page by what the event offers at that time.
 */
#include "ui/popups/events/EventPopupBehaviour.h"

#include <algorithm>

#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/events/MilestoneModel.h"
#include "model/ships/ShipContractModel.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/game/info/ModularInfoButtonBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/events/EventPopupArticleCounterPanelBehaviour.h"
#include "ui/popups/events/EventPopupGlobalInfoButtonBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/tabs/EventPopupEventPassTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupGlobalRewardsTabBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

// Null data is logged and changes nothing: the previous event stays, and the new onClose is
// neither stored nor run.
void EventPopupBehaviour::Init(const Shared<EventData>& data, const std::string& initialTab,
                               engine::Delegate<> onClose) {
  if (!data)
    return Log::Error("'data' argument is null while trying to open EventPopupBehaviour", "EventPopupBehaviour");
  _actualEventData = data;
  FillValues();
  TabbedPopup::Init(initialTab.empty() ? std::nullopt : std::optional(initialTab));
  InitInfoButtons();
  EventStartsInTime->Value = "";
  _onClose = std::move(onClose);
}

void EventPopupBehaviour::FillValues() {
  const Row<PresentationDefinition> presentation = _actualEventData->CommonDefinition();
  HeaderLocaKey = presentation->WindowTitleLoca;
  Header->Value = LocalizationProvider::Translate(HeaderLocaKey);
  Background->Color = presentation->BackgroundColor();
  BackgroundImage->Set(*presentation);

  const auto contractor = Context()->Definitions().Find<ContractorDefinition>(presentation->ContractorId);
  // The contractor is optional: if its id finds no definition, the skeleton is hidden and not
  // initialised.
  ContractorSkeleton->Object().SetActive(static_cast<bool>(contractor));
  if (contractor) ContractorSkeleton->Init(*contractor);

  FillCounters();
  BeginPhase();
}

// Picks the nearest boundary still ahead. An event from 10:00 to 12:00 that expires at 13:00 gives
// 10:00 when asked at 09:00, 12:00 at 11:00 and 13:00 at 12:30.
void EventPopupBehaviour::BeginPhase() {
  const DateTime now = Context()->ServerTime();
  const Availability times = _actualEventData->Availability();
  _changesAt = !times.HasStarted(now) ? times.StartsAt : !times.HasEnded(now) ? times.EndsAt : times.ExpiresAt;
  RemainingTimePanel->Init(_actualEventData);
}

void EventPopupBehaviour::Renew() {
  BeginPhase();
  // The visible page is looked up before the tabs are initialised again, so that the player stays
  // on it. If none is visible, the default is chosen anew.
  const auto shown =
      std::ranges::find_if(Tabs, &PopupTab::IsVisible, [](const auto& tab) -> PopupTab& { return *tab; });
  TabbedPopup::Init(shown == Tabs.end() ? GetDefaultTab() : (*shown)->TabId);
}

void EventPopupBehaviour::FillCounters() {
  // The old counters go back first, otherwise a second filling would add to those of the last one.
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  auto currencies = Context()->Definitions().Get<ArticleDefinition>([&](const ArticleDefinition& article) {
    return article.EventId == _actualEventData->Id() && article.Type == ArticleType::Special;
  });
  // Sorting by id gives the counters a fixed order, whatever order the definitions come in.
  std::ranges::sort(currencies, {}, [](const Row<ArticleDefinition>& article) { return article->Id; });
  for (const Row<ArticleDefinition>& currency : currencies) {
    auto& counter = ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab);
    counter.Init(currency->Id);
    counter.SetActive(true);
  }
}

void EventPopupBehaviour::InitInfoButtons() const {
  const Row<PresentationDefinition> presentation = _actualEventData->CommonDefinition();
  for (const auto& button : Object().GetComponentsInChildren<EventPopupGlobalInfoButtonBehaviour>(true))
    button->Init(presentation.get());
  for (const auto& button : Object().GetComponentsInChildren<ModularInfoButtonBehaviour>(true))
    button->Init(*presentation);
}

void EventPopupBehaviour::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    // Tabs that are not event pages are passed over, as they have no event to receive.
    if (auto* eventTab = dynamic_cast<EventPopupTab*>(tab.get())) InitTab(*eventTab);
  }
}

void EventPopupBehaviour::InitTab(EventPopupTab& tab) {
  // The id is set again each time, because an earlier event may have cleared it below.
  tab.TabId = tab.Identifier();
  if (tab.TabId == EventPopupTabs::Rewards && !HasPlainRewards()) {
    // Without an id this page cannot match the main tab in GetDefaultTab, which then falls back to
    // Info. Forgetting the event keeps the last one's data from showing through.
    tab.TabId.clear();
    return tab.ForgetEvent();
  }
  // The rounds have taken the place of the single board of teams.
  if (tab.TabId == EventPopupTabs::GlobalCommunityBoard) return;

  // This runs the page's PostInit at once, before the return callbacks below are set.
  tab.Init(_actualEventData);
  if (auto* pass = dynamic_cast<EventPopupEventPassTabBehaviour*>(&tab))
    pass->SetReturnCallback(engine::Bind<&EventPopupBehaviour::ReopenRewardsWithPass>(this));
  if (auto* global = dynamic_cast<EventPopupGlobalRewardsTabBehaviour*>(&tab))
    global->SetReturnCallback(engine::Bind<&EventPopupBehaviour::ReopenGlobalRewards>(this));
}

// Milestones that can be locked belong to the page with the pass, so a single call that reports
// them rules out the plain page. So does an event that has not started or has no milestones.
bool EventPopupBehaviour::HasPlainRewards() const {
  const std::vector<std::int32_t>& milestones = _actualEventData->Milestones();
  return _actualEventData->Availability().HasStarted(Context()->ServerTime()) && !milestones.empty() &&
         !Context()->GetModel<IMilestoneModel>()->HasLockableMilestones(milestones);
}

std::string EventPopupBehaviour::GetDefaultTab() const {
  // The flag starts as false and is true after the first call, so that call gives Info and later
  // ones go on to the main tab. It is tested first, so it is set even when joining is required.
  if (!std::exchange(_firstOpen, true) || JoinRequired()) return EventPopupTabs::Info;
  const std::string main = GetMainTab();
  const bool hasContent = std::ranges::any_of(
      Tabs, [&](const engine::Ref<PopupTab>& tab) { return tab->TabId == main && tab->HasContent(); });
  return hasContent ? main : EventPopupTabs::Info;
}

// The first match wins: running contracts, then ship contracts if the active list is this event's,
// then rewards. An event with contract list 7 that starts tomorrow, with no ship list and no
// lockable milestones, gives Rewards; InitTab has cleared that id before the start, so the player
// sees Info.
const char* EventPopupBehaviour::GetMainTab() const {
  const DateTime now = Context()->ServerTime();
  const EventDefinition& event = *_actualEventData->Definition;
  if (event.ContractListId > 0 && _actualEventData->Availability().HasStarted(now)) return EventPopupTabs::Contracts;

  const auto ships = Context()->GetModel<IShipContractModel>()->GetActiveList(now);
  if (event.ShipContractListId > 0 && ships && ships->Id == event.ShipContractListId)
    return EventPopupTabs::ShipContract;

  const bool hasPass = Context()->GetModel<IMilestoneModel>()->HasLockableMilestones(event.MilestoneIds());
  return hasPass ? EventPopupTabs::RewardsWithPass : EventPopupTabs::Rewards;
}

void EventPopupBehaviour::SelectTab(const std::string& tabId) {
  // Sent before the base class switches pages, whichever page was open.
  Context()->EventTracking().SendShopClose();
  TabbedPopup::SelectTab(tabId);
}

void EventPopupBehaviour::Update() {
  if (!_actualEventData) return;
  const DateTime now = Context()->ServerTime();
  const Availability availability = _actualEventData->Availability();
  // The boundary is only looked at on low priority updates, and not while the popup is closing, so
  // that closing is not started twice.
  if (UpdateState::LowPriorityPrimeUpdate() && now >= _changesAt && !IsClosing()) {
    if (availability.HasExpired(now)) return OnClosePopup();
    Renew();
  }

  EventStartsInTime->Object().SetActive(!availability.HasStarted(now));
  EventStartsInTime->Value = LocalizationProvider::Translate("GUI207") + " " +
                             FormatExtensions::FormatTime(availability.GetTimeUntilStarts(now));
}

void EventPopupBehaviour::OnClose() {
  TabbedPopup::OnClose();
  // The action is taken out of the member before it runs. If it opens this popup again, the action
  // stored by that Init is not wiped afterwards.
  std::exchange(_onClose, {})();
  Context()->EventTracking().SendShopClose();
}

bool EventPopupBehaviour::JoinRequired() const { return EventUtils::JoinRequired(*_actualEventData, *Context()); }

void EventPopupBehaviour::ReopenRewardsWithPass() const {
  EventUtils::Reopen(_actualEventData, EventPopupTabs::RewardsWithPass, *Context());
}

void EventPopupBehaviour::ReopenGlobalRewards() const {
  EventUtils::Reopen(_actualEventData, EventPopupTabs::GlobalRewards, *Context());
}
