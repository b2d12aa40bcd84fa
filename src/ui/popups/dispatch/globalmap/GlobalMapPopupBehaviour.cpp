/*
 * Fills the map popup when it opens: the base popup's own opening comes first, then the train
 * counter, then a pooled card for each region the model returns. Nothing here listens for changes,
 * so counter and cards show the state at the moment of opening.
 */
#include "ui/popups/dispatch/globalmap/GlobalMapPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/TutorialManager.h"
#include "app/settings/SettingsManager.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/RegionDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/regions/RegionModel.h"
#include "model/trains/TrainModel.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"
#include "utils/scene/ObjectPool.h"

void GlobalMapPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RefreshTrainsCount();
  RefreshGlobalMapCards();
  ScrollRect->Vertical = !Context()->TutorialManager->IsTutorialActive();
}

void GlobalMapPopupBehaviour::RefreshTrainsCount() {
  // The counter is optional; without a text assigned nothing is asked of the models.
  if (!TrainsCountText) return;
  TrainsCountText->Value = fmt::format("{}/{}", Context()->GetModel<ITrainModel>()->GetActiveTrainCount(),
                                       Context()->GetModel<IDispatcherModel>()->GetTrainSlots(Context()->ServerTime()));
}

void GlobalMapPopupBehaviour::RefreshGlobalMapCards() {
  const engine::Ref<IRegionModel> regions = Context()->GetModel<IRegionModel>();
  // AnyLevel has to be caught here: it is the largest 32-bit integer, and the + 1 below would
  // overflow it.
  const bool listsAll =
      Context()->SettingsManager->LockedRegionVisitMode() || GlobalMapUtils::MaxLevel() == GlobalMapUtils::AnyLevel;
  // Cards from an earlier opening go back first, or the new ones would pile up beside them.
  ObjectPool::ReturnChildrenInstancesToPool(*CardsParent, GlobalMapCardBehaviourPrefab);
  // With a highest level of 50 the limit passed is 51.
  for (const Row<RegionDefinition>& region : regions->GetAvailableRegions(
           {.MaxLevel = listsAll ? GlobalMapUtils::AnyLevel : GlobalMapUtils::MaxLevel() + 1})) {
    ObjectPool::RetrieveInstanceFromPool(*CardsParent, GlobalMapCardBehaviourPrefab)
        .Init(region, regions->GetRegionById(region->Id));
  }
}
