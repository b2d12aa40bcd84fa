/*
 * Adds the game's side effects to the opening and closing of a popup: events, sounds, and the
 * hiding of the camera, the screen panels and the location markers. Two lists shared by all popups
 * record who hides panels and who hides markers, while each popup remembers for itself what it
 * found when it hid them. Opening follows the public flags; closing undoes what this popup really
 * hid.
 */
#include "ui/framework/popups/GamePopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/MarkerManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/ScreenManager.h"
#include "engine/core/ObjectCache.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollView.h"
#include "engine/world/Camera.h"
#include "ui/framework/popups/UIScreenBehaviour.h"

namespace {

/// The open popups that hide one thing.
class Hiders {
 public:
  /// False when it is among them already.
  bool Add(GamePopupBehaviour* popup) {
    if (std::ranges::count(_popups, engine::Ref(popup)) > 0) return false;
    _popups.push_back(popup);
    return true;
  }
  /// False when it was not among them.
  bool Remove(GamePopupBehaviour* popup) {
    std::erase(_popups, nullptr);  // of an earlier run of the game
    return std::erase(_popups, popup) > 0;
  }
  bool IsEmpty() const { return _popups.empty(); }

 private:
  std::vector<engine::Ref<GamePopupBehaviour>> _popups;
};

Hiders panelHiders;
Hiders markerHiders;

struct ListStart {
  engine::Ref<engine::ScrollView> List;
  engine::Vector2 Place;  ///< of its content before the popup's first opening
};

// An empty optional means that the popup was not searched yet; an empty vector is a valid result,
// a popup without lists.
engine::ObjectCache<std::optional<std::vector<ListStart>>> listStarts;

/// What comes first in a list is in view, wherever the player had scrolled to before.
void RewindLists(const GamePopupBehaviour& popup) {
  std::optional<std::vector<ListStart>>& starts = listStarts.Find(popup);
  if (!starts) {
    starts.emplace();
    for (const auto& list : popup.Object().GetComponentsInChildren<engine::ScrollView>(true)) {
      if (list->Content) starts->push_back({list, list->Content->AnchoredPosition()});
    }
  }
  for (const ListStart& start : *starts) {
    if (!start.List || !start.List->Content) continue;
    // Stopped before it is placed, so that a list still in motion does not drift away from its
    // start.
    start.List->StopMovement();
    start.List->Content->SetAnchoredPosition(start.Place);
  }
}

bool TakesTaps(const engine::Ref<engine::Button>& button) {
  return button && button->Interactable && button->Object().IsActive();
}

}  // namespace

void GamePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  // Has to come before the base call, which ends the closing state and switches the popup on. A
  // popup that is opened again while it is in view keeps its scroll positions.
  if (!IsActiveAndEnabled() || IsClosing()) RewindLists(*this);
  PopupBehaviour::OnOpenPopup(args);
  // A second opening of a visible popup comes this far too: the base class skips only its own
  // part, so the event and the sound are repeated.
  TriggerEvent(OnPopupOpenedEvent{{}, this});
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::popup_open);
  // After the base call, because that is where a missing MainAnimator is looked up.
  EnableSafeAreaComponent(SafeAreaAwareness);
  if (DisableWorldRendering) SetCameraRendering(false);
  if (DisableScreenPanels) HideScreenPanels();
  if (DisableLocationMarkers) HideLocationMarkers();
}

void GamePopupBehaviour::OnClosePopup() {
  constexpr float SecondsToFade = 0.12f;  // as in the animation of closing
  // The base class tests for a running closing as well, but by then the event and the sound could
  // not be held back.
  if (!TUTORIAL_IsClosable || IsClosing()) return;
  // Taken before OnClose, which may switch the popup off. On the usual way the object stays active
  // until its animation ends, and no dissolve is needed.
  const bool wasVisible = IsActiveAndEnabled();
  PopupBehaviour::OnClosePopup();
  TriggerEvent(OnPopupClosedEvent{{}, this});
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::popup_close);
  // The flags are not asked again, as they may have changed since the opening. Each of these three
  // calls does nothing when this popup has hidden nothing.
  SetCameraRendering(true);
  RestoreScreenPanels();
  RestoreLocationMarkers();
  OnClose();
  // Some hide themselves at once, before they ask again or pay.
  if (wasVisible && !Object().IsActiveSelf())
    engine::Engine::Get().Service<engine::FramePainter>().Dissolve(SecondsToFade);
}

void GamePopupBehaviour::OnBackButtonPressed() {
  // Without close buttons the back key works by itself. With them, at least one must be set,
  // interactable and active, so a popup that hides its buttons is not left by the key.
  const bool hasWayOut = CloseButtons.empty() || std::ranges::any_of(CloseButtons, &TakesTaps);
  if (hasWayOut && !IsPlayingOpen()) OnClosePopup();
}

void GamePopupBehaviour::EnableSafeAreaComponent(bool safeAreaAwareness) {
  if (!MainAnimator) return;
  if (const auto fitter = MainAnimator->GetComponent<engine::SafeArea>()) {
    fitter->SetEnabled(safeAreaAwareness);
  } else if (safeAreaAwareness) {
    MainAnimator->Object().AddComponent<engine::SafeArea>();
  }
}

void GamePopupBehaviour::SetCameraRendering(bool value) {
  // One that is switched off is no main camera any more: a second hiding must not forget it.
  if (!value && !_activeCamera) _activeCamera = engine::Camera::Main();
  if (_activeCamera) _activeCamera->SetEnabled(value);
  // Forgotten once it is on again, so that the next hiding takes the main camera of that moment.
  if (value) _activeCamera = nullptr;
}

void GamePopupBehaviour::HideScreenPanels() {
  // A repeated opening must stop here, or it would save the already hidden panels as the state to
  // return to.
  if (!panelHiders.Add(this)) return;
  _savedScreenStates = Context()->ScreenManager->GetActiveScreens<UIScreenBehaviour>();
  // Must be read before the panels are switched off below.
  _wasScreenPanelsActive =
      std::ranges::any_of(_savedScreenStates, [](const auto& screen) { return screen->IsActiveAny(); });
  SetScreenPanelsActive(false);
}

void GamePopupBehaviour::RestoreScreenPanels() {
  if (!panelHiders.Remove(this)) return;
  const std::vector<engine::Ref<UIScreenBehaviour>> screens = std::exchange(_savedScreenStates, {});
  // Example: A hides visible panels, then B opens and finds them hidden. When B closes first, A is
  // still listed and the panels stay hidden; A then closes as the last one and shows them.
  if (!panelHiders.IsEmpty() && !_wasScreenPanelsActive) return;
  if (Context()->InputManager->IsCinematicPlaying()) return;  // its end brings them back
  for (const engine::Ref<UIScreenBehaviour>& screen : screens) screen->SetScreenPanelsActive(true);
}

void GamePopupBehaviour::SetScreenPanelsActive(bool value) {
  for (const auto& screen : Context()->ScreenManager->GetActiveScreens<UIScreenBehaviour>()) {
    screen->SetScreenPanelsActive(value);
  }
}

void GamePopupBehaviour::HideLocationMarkers() {
  if (!markerHiders.Add(this)) return;
  _wasLocationMarkersActive = Context()->MarkerManager->Exists() && Context()->MarkerManager->IsActive();
  SetLocationMarkersActive(false);
}

void GamePopupBehaviour::RestoreLocationMarkers() {
  if (!markerHiders.Remove(this)) return;
  // The last popup to leave shows the markers; an earlier one does so only if it found them
  // visible.
  if (markerHiders.IsEmpty() || _wasLocationMarkersActive) SetLocationMarkersActive(true);
}

void GamePopupBehaviour::SetLocationMarkersActive(bool value) { Context()->MarkerManager->SetActive(value); }
