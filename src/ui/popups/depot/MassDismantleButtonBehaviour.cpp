/*
 * Keeps a button and its counter in step with the trains that can be dismantled in bulk, and
 * dismantles them after a confirmation. A click takes the list from the model and hands it through
 * the popup to OnMassDismantleConfirmed, which sends the command, animates the parts gained and
 * refreshes the button.
 */
#include "ui/popups/depot/MassDismantleButtonBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"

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
  const auto model = Context()->GetModel<ITrainModel>();
  // The closure holds its own copy of the list, so the trains dismantled are those found at the
  // click, even if the model changes while the popup is open.
  const auto dismantle = [this, trains = model->GetAllTrainsToDismantle()] { OnMassDismantleConfirmed(trains); };
  Context()->PopupManager->Open<ConfirmArticlesPopupBehaviour>()->Show("GUI008", "GUI165", "GUI016",
                                                                       model->PredictArticlesFromMassDismantle(),
                                                                       engine::Delegate<>(dismantle).OwnedBy(this));
}

void MassDismantleButtonBehaviour::OnMassDismantleConfirmed(const TrainList& trains) {
  DismantleTrainsInput input;
  for (const Shared<TrainData>& train : trains) input.TrainIds.push_back(train->Session->InstanceId);

  // An empty list sends no command and a refused command animates nothing, but the refresh and the
  // callback at the end run in either case.
  if (!trains.empty() && Context()->ProcessCommand(input)) {
    const TrainStatCalculator& calculator = Context()->GetModel<ITrainModel>()->StatCalculator();
    for (const Shared<TrainData>& train : trains) {
      for (const ArticleVO& parts : calculator.GetArticlesFromDismantle(*train)) {
        Context()->ArticleAnimatorManager->AnimateCollect(parts);
      }
    }
  }
  RefreshState();
  _onMassDismantle();
}
