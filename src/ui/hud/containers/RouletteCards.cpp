/*
 * Fills the two kinds of roulette card, one for a train and one for an amount of an article. The
 * train card remembers its rarity and its owned and collected flags, because Clear and SetColor
 * read them after Init has set them. Hide starts an animation through the card's graph, and Clear
 * stops that graph and restores the front, so that a card can be used again.
 */
#include "ui/hud/containers/RouletteCards.h"

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/animation/OstrelExtensions.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"
#include "utils/colors/ColorExtensions.h"

namespace {

// Names a state of the article card's state machine, so the strings must match its states. An id
// without a case of its own looks Common.
const char* CardStateOf(std::int32_t articleId) {
  switch (articleId) {
    case SpecialArticles::Gems: return "Gem";
    case SpecialArticles::Gold: return "Gold";
    case SpecialArticles::RareTrainPart: return "Rare";
    case SpecialArticles::EpicTrainPart: return "Epic";
    case SpecialArticles::LegendaryTrainPart: return "Legendary";
    default: return "Common";
  }
}

}  // namespace

void TrainRouletteTrainElementBehaviour::Init(const ItemVO& reward, bool isCollected, engine::Delegate<> onClick,
                                              std::int32_t guaranteedCapacity) {
  // Any other item leaves the card as it was, with its earlier content and click action.
  if (reward.Id != ItemType::Train) return;
  const PresentationContext& context = *Context();
  const TrainDefinition& train = *context.Definitions().Get<TrainDefinition>(reward.Value);
  _rarity = TrainLooks::RarityOf(train, context);
  _isOwned = context.GetModel<ITrainModel>()->Contains(train.Id);
  _isCollected = isCollected;
  _ostrel->SetListener("OnFrontInfoHidden", engine::Bind<&TrainRouletteTrainElementBehaviour::OnFrontInfoHidden>(this));
  // Has to follow the fields above, since the colours depend on them. Pooled cards may still carry
  // the state of their last use.
  Clear();

  // A guarantee of 250 shows 250; 0 means there is none, and the power is looked up for the train.
  _capacityLabel->Value =
      std::to_string(guaranteedCapacity != 0 ? guaranteedCapacity : TrainLooks::PowerAt(train, 1, context));
  _previewImage->Sprite = context.AssetManager->GetTrainSprite(train);
  _eraImage->Sprite = TrainLooks::EraSprite(train, context);
  _nameLabel->Value = TrainLooks::NameOf(train, context);
  _mainButton->OnClick.Set(std::move(onClick));
  _shineImage->Object().SetActive(train.Rarity == Rarity::Legendary);
  _ownedImage->Object().SetActive(_isOwned);
  // An owned train is not shown as locked, whatever IsLocked says.
  _lockedPanel->SetActive(!_isOwned && TrainLooks::IsLocked(train, context));
  _collectedPanel->SetActive(isCollected);
}

void TrainRouletteTrainElementBehaviour::Clear() {
  // Stopped first, so that a running animation cannot overwrite the scale and panels set below.
  _ostrel->Graph()->Stop();
  _ostrel->GetTarget()->SetLocalScale(engine::Vector3(1));
  _hiddenPanel->SetActive(false);
  _infoPanel->SetActive(true);
  SetColor(_isOwned || _isCollected);
}

void TrainRouletteTrainElementBehaviour::SetColor(bool isDarkened) {
  const float amount = isDarkened ? DarkeningAmount : 0;
  _backgroundImage->Color = ColorExtensions::Darken(_rarity->UiBackgroundColor(), amount);
  _bottomPanelImage->Color = ColorExtensions::Darken(_rarity->UiLighterColor(), amount);
}

void TrainRouletteTrainElementBehaviour::Hide(float delay) {
  _ostrel->Graph()->Stop();
  // The variables go in before the event, so that the graph finds them when it starts to hide the
  // card.
  OstrelExtensions::SetVariable(*_ostrel, "delay", delay);
  OstrelExtensions::SetVariable(*_ostrel, "was_checkmark_active", _isOwned);
  _ostrel->SendEvent("Hide");
}

void TrainRouletteArticlesElementBehaviour::Init(ArticleVO article, engine::Delegate<> onClick) {
  MainButton->OnClick.Set(std::move(onClick));
  ArticleImageText.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
  RarityTypeStateMachine->SetState(CardStateOf(article.Id));
}
