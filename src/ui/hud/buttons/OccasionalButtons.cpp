/*
 * Runs the HUD buttons that appear only under certain conditions: messages, quests, special offers
 * and a survey. The first three poll their models on low-priority updates and set a panel active
 * or not, so what is seen can lag behind the model. The survey button is driven by events instead,
 * and keeps its memory in the player prefs: whether it was completed and when it was last closed.
 * Clicks lead to a popup or to the shop.
 */
#include "ui/hud/buttons/OccasionalButtons.h"

#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "ui/hud/HudNavigation.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void MessageBoardButtonBehaviour::Start() {
  Object().GetComponentInChildren<engine::Button>(true)->OnClick.Set(
      engine::Bind<&MessageBoardButtonBehaviour::OnClicked>(this));
  CheckAndSetActive();
}

void MessageBoardButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) CheckAndSetActive();
}

void MessageBoardButtonBehaviour::CheckAndSetActive() {
  // The switch is tested first, so with the feature off the messages aren't counted.
  MainPanel->SetActive(_isGameFeatureActive && Context()->GetModel<IMessageBoardModel>()->CountUnreadMessages() > 0);
}

void MessageBoardButtonBehaviour::OnClicked() { Context()->PopupManager->Open<MessageBoardPopupBehaviour>(); }

void QuestLogButtonPanelBehavior::Awake() {
  QuestLogButton->OnClick.Set(engine::Bind<&QuestLogButtonPanelBehavior::OnClicked>(this));
  CheckAndSetActive();
}

void QuestLogButtonPanelBehavior::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) CheckAndSetActive();
}

void QuestLogButtonPanelBehavior::CheckAndSetActive() {
  // No value means that no region is shown; region then stays null and the panel is hidden.
  const std::optional<std::int32_t> regionId = HudNavigation::ShownRegionId(*Context());
  const Shared<RegionProgressionData> region =
      regionId ? Context()->GetModel<IRegionModel>()->GetRegionById(*regionId) : nullptr;
  // The order matters: the region and its definition are tested for null before IsVisible is read.
  Content->SetActive(region && region->Definition && region->Definition->IsVisible);
}

void QuestLogButtonPanelBehavior::OnClicked() {
  CheckAndSetActive();  // it stays for some frames on the map of a region without quests
  // Reads the flag that CheckAndSetActive has just set, so a click on an outdated button ends
  // here.
  if (!Content->IsActiveSelf()) return;
  // Asked again because the id is needed for Init, and the optional may be dereferenced only when
  // it has a value.
  if (const std::optional<std::int32_t> regionId = HudNavigation::ShownRegionId(*Context()))
    Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(*regionId);
}

void SpecialOfferButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&SpecialOfferButtonBehaviour::OnMainButtonClicked>(this));
  RegisterEvent<&SpecialOfferButtonBehaviour::OnOfferReceived>();
  RefreshCountDown();
}

void SpecialOfferButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshCountDown();
}

// Goes once through the available groups to settle three things: whether the button shows, where
// its click leads and which end comes first. Both flags start at their neutral value, so without
// groups the button is hidden.
void SpecialOfferButtonBehaviour::RefreshCountDown() {
  using namespace SpecialOfferShopElement;
  // Taken once, so that the choice of groups and the time left refer to the same moment.
  const DateTime now = Context()->ServerTime();
  bool isVisible = false;
  // The largest value, so the first group's end replaces it in the min below.
  DateTime firstEnd = DateTime::MaxValue();
  _onlyDispatcherOffers = true;
  for (const auto& group : Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(now)) {
    const std::string& element = group->Definition->ShopElement;
    // One group outside these two is enough to show the button; a factory group or an event pass
    // alone isn't.
    isVisible |= element != SPECIAL_OFFER_FACTORY && element != SPECIAL_OFFER_EVENTPASS;
    // A single group of another kind makes this false for good. A factory group beside a temporary
    // dispatcher leaves it true, so the click leads to the dispatchers.
    _onlyDispatcherOffers &= element == SPECIAL_OFFER_FACTORY || element == TEMPORARY_DISPATCHER;
    firstEnd = std::min(firstEnd, group->Availability().ExpiresAt);
  }
  MainPanel->SetActive(isVisible);
  // Written just when visible, which means at least one group has replaced the MaxValue.
  if (isVisible) CountDownText->Value = FormatExtensions::FormatTime(firstEnd - now);
}

void SpecialOfferButtonBehaviour::OnMainButtonClicked() {
  // Uses the flag of the last refresh and doesn't look at the offers again.
  Context()->ScreenNavigatorManager->NavigateToShop(
      _onlyDispatcherOffers ? ShopCategoryOrder::Dispatcher : ShopCategoryOrder::SpecialOffer, {});
}

void DemographicSurveyButtonBehaviour::Start() {
  Button->OnClick.Set(engine::Bind<&DemographicSurveyButtonBehaviour::OnClicked>(this));
  // Showing the panel at the start takes both tests; HasRested isn't asked when the first one
  // fails.
  MainPanel->SetActive(CheckGameFeature() && HasRested());
  RegisterEvent<&DemographicSurveyButtonBehaviour::OnLevelUp>();
  RegisterEvent<&DemographicSurveyButtonBehaviour::OnDemographicSurveyClosed>();
}

void DemographicSurveyButtonBehaviour::OnClicked() {
  // The popup reports a completed survey through this callback, while its closing comes as an
  // event registered in Start.
  Context()->PopupManager->Open<DemographicSurveyPopupBehaviour>()->Init(
      _questionnaireId, engine::Bind<&DemographicSurveyButtonBehaviour::OnCompleted>(this));
}

void DemographicSurveyButtonBehaviour::OnCompleted() {
  // Stored in the prefs, where CheckGameFeature reads it; from then on that test fails.
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::COMPLETED_DEMOGRAPHIC_SURVEY, true);
  MainPanel->SetActive(false);
}

void DemographicSurveyButtonBehaviour::OnDemographicSurveyClosed(
    const DemographicSurveyPopupBehaviour::OnDemographicSurveyClosed&) {
  // Stored as text that HasRested parses again, so both must keep to the same format and to UTC.
  Context()->PlayerPrefsManager->SetString(PlayerPrefsManager::LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY,
                                           DateTime::UtcNow().ToText());
  MainPanel->SetActive(false);
}

// True when the feature exists and is enabled, the level is reached, no message is unread and the
// survey isn't completed. A missing definition gives false before anything is read from it. With a
// PlayerLevel of 10, level 9 fails and level 10 passes.
bool DemographicSurveyButtonBehaviour::CheckGameFeature() const {
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(_featureId);
  return feature && feature->Enabled && Context()->GetModel<IPlayerModel>()->Level() >= feature->PlayerLevel &&
         Context()->GetModel<IMessageBoardModel>()->CountUnreadMessages() == 0 &&
         !Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::COMPLETED_DEMOGRAPHIC_SURVEY);
}

bool DemographicSurveyButtonBehaviour::HasRested() const {
  const std::string stored =
      Context()->PlayerPrefsManager->GetString(PlayerPrefsManager::LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY);
  DateTime lastSeen;
  // Text that can't be parsed counts as never seen, so there is nothing to wait for.
  if (!DateTime::FromText(stored, lastSeen)) return true;
  const std::int32_t cooldown = Context()->Definitions().GetGameSettingIntOrDefault(
      GameSettingConst::MODULE_DEMOGRAPHIC_SURVEY, GameSettingConst::DEMOGRAPHIC_SURVEY_COOLDOWN, 0);
  // Strictly later: closed at 12:00:00 with a cooldown of 3600 seconds, it is still false at
  // 13:00:00 and true just after. If the setting is missing, the cooldown is 0.
  return DateTime::UtcNow() > lastSeen + TimeSpan::FromSeconds(cooldown);
}
