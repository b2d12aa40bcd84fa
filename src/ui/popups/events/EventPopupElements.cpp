/*
 * Holds three small parts of the event popup: a countdown, a help button and a currency counter.
 * Each is set up through Init and then works by itself: the countdown through Update, the button
 * through its click handler, and the counter through warehouse events that it hears between
 * leaving the pool and returning to it.
 */
#include "ui/popups/events/EventPopupElements.h"

#include <stdexcept>

#include "app/managers/AssetManager.h"
#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void EventPopupRemainingTimePanelBehaviour::Init(const IScheduled* scheduled) {
  // The times are copied, so the scheduled object need not outlive this call, but later changes to
  // it are not seen until the next Init.
  _scheduledData = scheduled != nullptr ? std::optional(scheduled->Availability()) : std::nullopt;
  // Update can hide the panel but does not show it, so one that is not yet playable here needs
  // another Init to appear.
  Object().SetActive(_scheduledData && _scheduledData->IsPlayable(Context()->ServerTime()));
}

void EventPopupRemainingTimePanelBehaviour::Update() {
  if (!_scheduledData || !UpdateState::LowPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  if (_scheduledData->HasEnded(now)) return Object().SetActive(false);
  CountDownText->Value = FormatExtensions::FormatTime(_scheduledData->GetTimeUntilEnds(now));
}

void EventPopupGlobalInfoButtonBehaviour::Start() {
  // A button that nobody initialised gets the template's text; the flag keeps this from replacing
  // an event's text set earlier.
  if (!_initialised) Init(nullptr);
}

void EventPopupGlobalInfoButtonBehaviour::Init(const PresentationDefinition* presentation) {
  const std::string own = presentation != nullptr ? HelpKeyOf(*presentation) : "";
  // Title and body are copied into the handler, so changing the fields later has no effect on the
  // click until Init runs again.
  MainButton->OnClick.Set([title = TitleLoca, body = own.empty() ? BodyLoca : own] {
    Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(title, body);
  });
  _initialised = true;
}

std::string EventPopupGlobalInfoButtonBehaviour::HelpKeyOf(const PresentationDefinition& presentation) const {
  switch (FromDefinition) {
    case DefinitionLoca::DoNotUse: return {};
    case DefinitionLoca::EventInfoLocaKey: return presentation.HelpInfoLocaKey;
    case DefinitionLoca::EventPassLocaKey: return presentation.HelpEventPassLocaKey;
    case DefinitionLoca::GlobalTeamsLocaKey: return presentation.HelpGlobalTeamsLocaKey;
    case DefinitionLoca::GlobalContributionLocaKey: return presentation.HelpGlobalContributionLocaKey;
    case DefinitionLoca::ShopLocaKey: return presentation.HelpShopLocaKey;
  }
  throw std::out_of_range("FromDefinition");
}

void EventPopupArticleCounterPanelBehaviour::Init(std::int32_t articleId) {
  Init(ArticleVO{articleId, Context()->GetModel<IWarehouseModel>()->GetAmount(articleId)});
}

void EventPopupArticleCounterPanelBehaviour::Init(ArticleVO article) {
  // The id is kept so that OnArticleChanged can tell its own article from others. A counter given
  // 3 pieces of article 5 shows 3 until an event for article 5 makes it read the warehouse.
  _targetArticleId = article.Id;
  AnimatorTarget->SetArticleTarget(article.Id);
  Article.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void EventPopupArticleCounterPanelBehaviour::OnRetrieveFromPool() {
  RegisterEvent<&EventPopupArticleCounterPanelBehaviour::OnArticleChanged>();
}

// Undoes the registration made on retrieval, so a counter waiting in the pool does not react to
// stock changes.
void EventPopupArticleCounterPanelBehaviour::OnReturnToPool() {
  UnregisterEvent<&EventPopupArticleCounterPanelBehaviour::OnArticleChanged>();
}

void EventPopupArticleCounterPanelBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& event) {
  if (event.ArticleId == _targetArticleId) Init(_targetArticleId);
}
