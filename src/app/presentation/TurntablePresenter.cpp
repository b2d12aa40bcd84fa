/*
 * Keeps received containers in one list, in which _opened marks the border between opened and
 * unopened ones. An expected container leads to the turntable, a received one joins the list and
 * is shown by an open popup or through the popup queue, a removed one moves the border, and a
 * claim empties the list.
 */
#include "app/presentation/TurntablePresenter.h"

#include "app/audio/SoundManager.h"
#include "app/main/HurryAnswer.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

namespace {

/// One that is closing has left the turntable already, and shows nothing more.
template <class Popup>
engine::Ref<Popup> FindOpenPopup(const PresentationContext& context) {
  // Visibility is asked first, so the popup is fetched only once it is known to be there.
  const PopupManager& popups = *context.PopupManager;
  return popups.IsVisible<Popup>() && !popups.Get<Popup>()->IsClosing() ? popups.Get<Popup>() : nullptr;
}

}  // namespace

void TurntablePresenter::Init() {
  const auto events = Context.EventAggregator();
  events->Register(engine::Bind<&TurntablePresenter::OnContainerExpected>(this));
  events->Register(engine::Bind<&TurntablePresenter::OnContainerReceived>(this));
  events->Register(engine::Bind<&TurntablePresenter::OnContainersClaimed>(this));
  events->Register(engine::Bind<&TurntablePresenter::OnContainerRemoved>(this));
}

void TurntablePresenter::Dispose() {
  const auto events = Context.EventAggregator();
  events->Unregister(engine::Bind<&TurntablePresenter::OnContainerExpected>(this));
  events->Unregister(engine::Bind<&TurntablePresenter::OnContainerReceived>(this));
  events->Unregister(engine::Bind<&TurntablePresenter::OnContainersClaimed>(this));
  events->Unregister(engine::Bind<&TurntablePresenter::OnContainerRemoved>(this));
  Clear();
}

void TurntablePresenter::OnContainerExpected(const ContainerModel::OnContainerExpected&) {
  HurryAnswer(Context);
  if (!Context.PopupManager->HasActiveBehaviour()) return;
  ScreenNavigatorManager& navigator = *Context.ScreenNavigatorManager;
  if (const auto shop = FindOpenPopup<ShopPopup2019Behaviour>(Context)) {
    // Held by value, so it outlasts the reset on the next line.
    const engine::Delegate<> wayBack = shop->OnCloseAction();
    shop->SetOnCloseAction({});  // the turntable closes the shop, and takes over its way back
    return navigator.NavigateToTurntableContainer(wayBack);
  }
  // An open roulette or turntable stays as it is, and no second navigation starts.
  if (FindOpenPopup<TrainRoulettePopupBehaviour>(Context)) return;
  if (FindOpenPopup<TurntableContainerPopupBehaviour>(Context)) return;
  navigator.NavigateToTurntableContainer();
}

void TurntablePresenter::OnContainerReceived(const ContainerModel::OnContainerReceived& event) {
  // Stored before any return below, so the containers are pending even when nothing can show them
  // yet.
  _pendingContainers.insert(_pendingContainers.end(), event.Containers.begin(), event.Containers.end());
  if (!Context.PopupManager->HasActiveBehaviour()) return;
  // The roulette is asked before the turntable, so it takes the container when both are open.
  if (const auto roulette = FindOpenPopup<TrainRoulettePopupBehaviour>(Context))
    return roulette->DropContainerAfterSpin(false);
  if (const auto popup = FindOpenPopup<TurntableContainerPopupBehaviour>(Context)) {
    return popup->ContainerReceivedInGame();
  }
  // Nothing suitable is open, so the showing waits in the queue. It may run much later, which is
  // why ShowWaitingContainers counts again.
  PopupQueueBehaviour::Enqueue(engine::Bind<&TurntablePresenter::ShowWaitingContainers>(this));
}

void TurntablePresenter::ShowWaitingContainers() {
  if (UnopenedCount() == 0) return;  // a purchase has led to the turntable meanwhile
  // Has to come first: the next line uses the turntable popup at once.
  Context.ScreenNavigatorManager->NavigateToTurntableContainer();
  Context.PopupManager->Get<TurntableContainerPopupBehaviour>()->ContainerReceivedInGame();
}

void TurntablePresenter::OnContainersClaimed(const ContainerModel::OnContainersClaimed&) {
  Context.SoundManager->PlayAudioClip(GenericAudioClip::container_collect);
  Clear();
}

void TurntablePresenter::OnContainerRemoved(const ContainerModel::OnContainerRemoved& event) {
  // Only the next unopened container moves the border. With A, B and C pending and _opened at 1,
  // removing B makes it 2, and B stays in the list as the current container. The count keeps the
  // index in range.
  if (UnopenedCount() > 0 && _pendingContainers[_opened].InstanceId == event.InstanceId) ++_opened;
}

void TurntablePresenter::Clear() {
  _pendingContainers.clear();
  // Must be reset together with the list, since a border beyond its end would make
  // UnopenedContainers invalid.
  _opened = 0;
}
