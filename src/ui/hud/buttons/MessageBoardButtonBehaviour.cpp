/*
 * Shows the message board button while there is something to read or to claim, and opens the board
 * on a click. The state is polled from the model, once in Start and then on low-priority updates,
 * so a change may show a little late.
 */
#include "ui/hud/buttons/MessageBoardButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "model/rewards/MessageBoardModel.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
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
  // A read message still counts while it has an unclaimed reward; a read one with an empty reward
  // doesn't.
  const bool hasNews = std::ranges::any_of(
      Context()->GetModel<IMessageBoardModel>()->GetMessages(),
      [](const auto& message) { return !message->Read || (!message->Claimed && !message->Reward.IsEmpty()); });
  MainPanel->SetActive(_isGameFeatureActive && hasNews);
}

void MessageBoardButtonBehaviour::OnClicked() { Context()->PopupManager->Open<MessageBoardPopupBehaviour>(); }
