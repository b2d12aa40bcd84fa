/*
 * Fills a roulette card for an article with its picture, amount and click handler, and picks the
 * look by the article's id.
 */
#include "ui/hud/containers/TrainRouletteArticlesElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/states/StateMachineComponent.h"

namespace {

// The names have to match the states set up in the card's state machine. Articles without a case,
// whatever they are, look "Common".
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

void TrainRouletteArticlesElementBehaviour::Init(ArticleVO article, engine::Delegate<> onClick) {
  // Cards come from a pool and are used again, so each Init has to set the handler, picture,
  // amount and state anew.
  MainButton->OnClick.Set(std::move(onClick));
  ArticleImageText.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
  RarityTypeStateMachine->SetState(CardStateOf(article.Id));
}
