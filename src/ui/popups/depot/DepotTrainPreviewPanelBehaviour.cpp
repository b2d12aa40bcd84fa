/*
 * Shows the picture of a train, what dismantling it yields, and whether it may be dismantled at
 * all. Init asks the train model for both the yield and the objection, rebuilds the item list from
 * the pool and sets the button to match. The tap action comes from the caller.
 */
#include "ui/popups/depot/DepotTrainPreviewPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/hud/containers/TrainLooks.h"
#include "utils/scene/ObjectPool.h"

namespace {

// An empty key means no objection. States without a case end there too, so a new reason has to be
// added here before the button respects it.
std::string ObjectionKey(ITrainModel::DismantleErrorState state) {
  switch (state) {
    case ITrainModel::DismantleErrorState::EventTrain: return "GUI799";
    case ITrainModel::DismantleErrorState::LastOfKind: return "GUI188";
    case ITrainModel::DismantleErrorState::TrainEnRoute: return "GUI187";
    default: return "";
  }
}

}  // namespace

void DepotTrainPreviewPanelBehaviour::Init(const TrainData& train, engine::Delegate<> onDismantle) {
  const auto trains = Context()->GetModel<ITrainModel>();
  BackgroundImage->Color = TrainLooks::RarityOf(*train.Definition, *Context())->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train.Definition);

  // Returned before the loop, or the yield of the previous train would stay in the list.
  ObjectPool::ReturnChildrenInstancesToPool(*DismantleRewardPartsParent, ArticleItemPrefab);
  for (const ArticleVO& parts : trains->StatCalculator().GetArticlesFromDismantle(train)) {
    ObjectPool::RetrieveInstanceFromPool(*DismantleRewardPartsParent, ArticleItemPrefab).Init(parts, ColorArticle);
  }

  const std::string objection = ObjectionKey(trains->CanBeDismantled(train));
  DismantleButton->Interactable = objection.empty();
  DismantleButton->OnClick.Set(std::move(onDismantle));
  DismantleObjectionText->Object().SetActive(!objection.empty());
  DismantleObjectionText->Value = objection.empty() ? "" : LocalizationProvider::Translate(objection);
  // Gets the untranslated key, and is also set when empty, so that an earlier reason does not
  // linger.
  DismantleObjectionFloatingText->FloatingTextLocaToShow = objection;
}
