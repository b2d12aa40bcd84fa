#include "ui/popups/depot/MassDismantleButtonBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/presentation/TryProcessCommand.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/dialogs/ConfirmArticlesPopupBehaviour.h"

void MassDismantleButtonBehaviour::OnEnable() {
  MainButton->OnClick.Set(engine::Bind<&MassDismantleButtonBehaviour::OnMassDismantleButtonClicked>(this));
  RegisterEvent<&MassDismantleButtonBehaviour::OnPopupClosed>();
  RefreshState();
}

void MassDismantleButtonBehaviour::OnDisable() { UnregisterEvent<&MassDismantleButtonBehaviour::OnPopupClosed>(); }

void MassDismantleButtonBehaviour::RefreshState() {
  const std::size_t count = Context()->GetModel<ITrainModel>()->GetAllTrainsToDismantle().size();
  TrainsCount->Value = fmt::format("{}x", count);
  MainButton->Interactable = count > 0;
}

void MassDismantleButtonBehaviour::OnMassDismantleButtonClicked() {
  Context()->PopupManager->Open<ConfirmArticlesPopupBehaviour>()->Show(
      "GUI008", "GUI165", "GUI016", Context()->GetModel<ITrainModel>()->PredictArticlesFromMassDismantle(),
      engine::Bind<&MassDismantleButtonBehaviour::OnMassDismantleConfirmed>(this));
}

void MassDismantleButtonBehaviour::OnMassDismantleConfirmed() {
  const auto model = Context()->GetModel<ITrainModel>();
  const TrainList trains = model->GetAllTrainsToDismantle();
  DismantleTrainsInput input;
  for (const Shared<TrainData>& train : trains) input.TrainIds.push_back(train->Session->InstanceId);

  if (!trains.empty() && TryProcessCommand(*Context(), input)) {
    for (const Shared<TrainData>& train : trains) {
      for (const ArticleVO& parts : model->StatCalculator().GetArticlesFromDismantle(*train)) {
        Context()->ArticleAnimatorManager->AnimateCollect(parts);
      }
    }
  }
  RefreshState();
  _onMassDismantle();
}
