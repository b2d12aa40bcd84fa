/*
 * Shows one page at a time, for an owned train or for a kind the player lacks, and offers upgrade,
 * dismantling and preview. NavigationBehaviour holds the current page, and its change event leads
 * to RefreshPage, which picks the matching InitInternal. Upgrade and dismantling send their
 * command first and report through _onChange once it is accepted. Update waits for the dismantle
 * animation before it moves on, and otherwise keeps the page in step with the train's whereabouts.
 */
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"

#include "app/audio/SoundManager.h"
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainCommands.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainCapacityPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainHeaderBehaviour.h"
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"
#include "ui/popups/depot/DepotTrainNotOwnedPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainPreviewPanelBehaviour.h"

void DepotTrainInfoPopup2019Behaviour::Awake() {
  GamePopupBehaviour::Awake();
  // Bound once: the handlers ask for the current page when they run, so turning pages needs no new
  // binding.
  NavigationBehaviour->OnChange.Set(engine::Bind<&DepotTrainInfoPopup2019Behaviour::RefreshPage>(this));
  PreviewPanel->SetPreviewButtonListener(
      engine::Bind<&DepotTrainInfoPopup2019Behaviour::OnPreviewTrainButtonClicked>(this));
}

void DepotTrainInfoPopup2019Behaviour::InitWithInstances(const TrainList& trains, engine::Delegate<> onChange) {
  _onChange = std::move(onChange);
  NavigationBehaviour->InitWithInstances(trains, 0, 0);
}

void DepotTrainInfoPopup2019Behaviour::InitWithDefinition(const TrainDefinition& definition,
                                                          engine::Delegate<> onChange) {
  _onChange = std::move(onChange);
  // There is no owned train to take a power from, so the kind's base power goes into the id.
  const std::int32_t power = Context()->GetModel<ITrainModel>()->StatCalculator().GetBasePower(definition);
  NavigationBehaviour->InitWithCompositeId({definition.Id, definition.Rarity, power, false});
}

void DepotTrainInfoPopup2019Behaviour::RefreshPage() {
  UpgradeDismantleAnimator->Play("Empty");
  // An owned train has precedence over a bare kind. With neither, the id is 0 and the page stays
  // as it is.
  if (const Shared<TrainData> train = NavigationBehaviour->CurrentTrain()) return InitInternal(train);
  if (const std::int32_t kind = NavigationBehaviour->CompositeTrainId().DefinitionId; kind != 0)
    InitInternal(*Context()->Definitions().Get<TrainDefinition>(kind));
}

void DepotTrainInfoPopup2019Behaviour::InitInternal(const Shared<TrainData>& train) {
  // Remembers the state this page is drawn for, which FollowTrain compares with the present one.
  _isAtHome = train->IsDispatchable(Context()->ServerTime());
  OwnershipStateMachine->SetState(OwnedState);
  HeaderElement->Init(*train->Definition, train);
  CapacityPanel->Init(*train, engine::Bind<&DepotTrainInfoPopup2019Behaviour::OnUpgradeTrainClicked>(this));
  PreviewPanel->Init(*train, engine::Bind<&DepotTrainInfoPopup2019Behaviour::OnDismantleTrain>(this));
}

void DepotTrainInfoPopup2019Behaviour::InitInternal(const TrainDefinition& definition) {
  OwnershipStateMachine->SetState(NotOwnedState);
  HeaderElement->Init(definition, nullptr);
  NotOwnedPanel->Init(definition, engine::Bind<&DepotTrainInfoPopup2019Behaviour::OnPreviewTrainButtonClicked>(this));
}

void DepotTrainInfoPopup2019Behaviour::OnUpgradeTrainClicked() {
  const Shared<TrainData> train = NavigationBehaviour->CurrentTrain();
  if (Context()->GetModel<ITrainModel>()->IsUpgradeable(*train)) {
    // A refused upgrade ends here, with no sound, no refresh and no report.
    if (!Context()->ProcessCommand(UpgradeTrainInput{train->Session->InstanceId})) return;
    Context()->SoundManager->PlayAudioClip(GenericAudioClip::train_upgrade);
    RefreshPage();
    _onChange();
    // Must follow RefreshPage, which sets the animator to "Empty" and would cut this animation
    // off.
    UpgradeDismantleAnimator->Play(UpgradeAnimationName);
  } else if (train->InstanceLevel() < train->Definition->MaxLevel) {
    // Reached by a tap on the grey button; a train at its highest level gets no message.
    Context()->NotificationManager->ShowFloatingText(LocalizationProvider::Translate("GUI405"), 2);
  }
}

void DepotTrainInfoPopup2019Behaviour::OnDismantleTrain() {
  const Shared<TrainData> train = NavigationBehaviour->CurrentTrain();
  if (Context()->GetModel<ITrainModel>()->CanBeDismantled(*train) != ITrainModel::DismantleErrorState::None) {
    return Log::Warning(fmt::format("Can not disassemble: {}", train->Session->InstanceId));
  }
  // Holds the very train that the question is about, as the current page may be another one by the
  // time of the answer.
  const auto dismantle = engine::Delegate<>([this, train] { OnDismantleTrainConfirmed(train); }).OwnedBy(this);
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(
      ConfirmationPopupProperties{LocalizationProvider::Translate("GUI141"), dismantle});
}

void DepotTrainInfoPopup2019Behaviour::OnDismantleTrainConfirmed(const Shared<TrainData>& train) {
  // A confirmation for a train that is no longer on the page is dropped without a command.
  if (train != NavigationBehaviour->CurrentTrain()) return;
  // The state may also have changed while the question was open, so a refusal draws the page
  // afresh.
  if (!Context()->ProcessCommand(DismantleTrainInput{train->Session->InstanceId})) return RefreshPage();
  // Locked at once, so that a second tap cannot ask about a train that is already gone.
  DismantleButton->Interactable = false;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::train_disassemble);
  NavigationBehaviour->RemoveTrain(train);
  _onChange();
  UpgradeDismantleAnimator->Play(DismantleAnimationName);
  // The train has left the navigation by now, but the shared pointer keeps its data readable for
  // working out the parts.
  for (const ArticleVO& parts : Context()->GetModel<ITrainModel>()->StatCalculator().GetArticlesFromDismantle(*train)) {
    Context()->ArticleAnimatorManager->AnimateCollect(parts);
  }
}

void DepotTrainInfoPopup2019Behaviour::Update() {
  if (IsClosing()) return;
  // The page still shows a train that is gone.
  HandleInteractivity(!IsDismantling());
  if (!IsDismantling()) return FollowTrain();
  // The normalized time reaches 1 when the animation has played through; at 0.6, say, the popup
  // goes on waiting.
  if (UpgradeDismantleAnimator->NormalizedTime() < 1) return;
  // The dismantled train was taken out before the animation began, so 0 means that it was the
  // last.
  if (NavigationBehaviour->Count() == 0) return OnClosePopup();
  NavigationBehaviour->ChangePage(0);
}

void DepotTrainInfoPopup2019Behaviour::FollowTrain() {
  const Shared<TrainData> train = NavigationBehaviour->CurrentTrain();
  // RefreshPage stores the new state, so a departure or a return brings one refresh, not one at
  // each update.
  if (train && train->IsDispatchable(Context()->ServerTime()) != _isAtHome) RefreshPage();
}

void DepotTrainInfoPopup2019Behaviour::OnPreviewTrainButtonClicked() {
  ScreenNavigatorManager& navigator = *Context()->ScreenNavigatorManager;
  // Serves the preview buttons of both panels, since the composite id is there for owned trains
  // and missing kinds alike. The way back names the depot list first and this popup second.
  navigator.NavigateToTrainView(NavigationBehaviour->CompositeTrainId(),
                                navigator.WayBackTo({Context()->PopupManager->Get<DepotPopup2019Behaviour>(), this}));
}
