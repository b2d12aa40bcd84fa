/*
 * Leads the player through the introduction over the turntable screen, then presents the first
 * train. Opening hides the steps and pictures and plays step 0; each press on a continue button
 * ends the active step and plays the one after it. Reaching the last step starts a timer that
 * closes the popup. Closing moves on to the train roulette and announces a container made up for
 * that train, which a second timer removes.
 */
#include "ui/framework/game/story/IntroPopup.h"

#include "app/audio/SoundManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelGraph.h"
#include "model/shop/ContainerModel.h"
#include "model/trains/TrainModel.h"

void IntroPopup::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  Context()->ScreenManager->ShowScreen(ScreenEnum::Turntable, MakeShared<ScreenInitParameters>());
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
  for (const auto& step : _controllers) step->Object().SetActive(false);
  for (engine::SceneObject* picture : _pictures->Children()) picture->SetActive(false);
  for (const auto& button : _continueButtons) button->OnClick.Set(engine::Bind<&IntroPopup::OnClickContinue>(this));
  _activeStepIndex = 0;
  PlayActiveStep();
}

void IntroPopup::PlayActiveStep() {
  if (_activeStepIndex >= _controllers.size()) return;
  Ostrel::OstrelController& step = *_controllers[_activeStepIndex];
  step.Object().SetActive(true);
  // Stopped first, so that StartInput does not reach a graph that is still running.
  step.Graph()->Stop();
  step.SendEvent("StartInput");
}

void IntroPopup::OnClickContinue() {
  constexpr float SecondsToFade = 0.2f;  // until the next words appear
  if (_activeStepIndex >= _controllers.size()) return;
  engine::Engine::Get().Service<engine::FramePainter>().Dissolve(SecondsToFade);
  _controllers[_activeStepIndex]->Graph()->Stop();
  _controllers[_activeStepIndex]->Object().SetActive(false);
  if (++_activeStepIndex < _stepCount) PlayActiveStep();
  // With 7 steps, the press that raises the index from 5 to 6 plays the last step and starts the
  // timer. A further press ends that step but starts no second timer.
  if (_activeStepIndex + 1 == _stepCount) ScheduleOnce<&IntroPopup::TryClose>(_closeAfterSeconds);
}

void IntroPopup::TryClose() {
  if (Object().IsActive()) OnClosePopup();
}

void IntroPopup::OnClose() {
  for (const auto& button : _continueButtons) button->OnClick.Clear();
  const TrainList& trains = Context()->GetModel<ITrainModel>()->GetTrains();
  // Without a train there is nothing to present, so neither the screen change nor the container
  // follows.
  if (trains.empty()) return;
  const auto train = MakeShared<TrainSessionData>();
  train->InstanceId = trains.front()->Session->InstanceId;
  train->DefinitionId = trains.front()->Session->DefinitionId;
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette();
  TriggerEventAsync(ContainerModel::OnContainerReceived{{}, {ContainerVO(FakeContainerId, train, {})}});
  ScheduleOnce<&IntroPopup::RemoveContainer>(RemoveContainerAfter);
}

void IntroPopup::RemoveContainer() { TriggerEventAsync(ContainerModel::OnContainerRemoved{}); }

void IntroPopup::OnTurntableClosed() {
  Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::Yes);
}
