#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "ui/framework/popups/PopupBehaviour.h"

class UIScreenBehaviour;
namespace engine {
class Camera;
}

struct OnPopupOpenedEvent : IEvent {
  engine::Ref<PopupBehaviour> Popup;
};

/// When the closing starts: the popup is still visible.
struct OnPopupClosedEvent : IEvent {
  engine::Ref<PopupBehaviour> Popup;
};

/// Base of the game's popups: events, sounds, the back key, and what is hidden behind them. A popup is a class and a
/// file of the class's name in DynamicPrefabs/UI/Popups, laid over templates/ui/Popup. It keeps its instance, so
/// whoever opens it fills all of it anew.
class GamePopupBehaviour : public PopupBehaviour {
 public:
  /// What is hidden while it is open. A change counts from the next opening on.
  bool DisableWorldRendering = false;
  bool DisableScreenPanels = false;
  bool DisableLocationMarkers = false;
  bool SafeAreaAwareness = false;
  /// Off: nothing closes it.
  bool TUTORIAL_IsClosable = true;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClosePopup() override;

  /// Whether the world behind it can still be moved and tapped.
  virtual bool AllowCameraMovement() const { return false; }
  /// For cleaning up, when the closing has started.
  virtual void OnClose() {}
  virtual void OnBackButtonPressed();

 protected:
  void SetLocationMarkersActive(bool value);
  /// Of the screens that are shown now.
  void SetScreenPanelsActive(bool value);
  void SetCameraRendering(bool value);

 private:
  void EnableSafeAreaComponent(bool safeAreaAwareness);
  void HideScreenPanels();
  void RestoreScreenPanels();
  void HideLocationMarkers();
  void RestoreLocationMarkers();

  engine::Ref<engine::Camera> _activeCamera;
  std::vector<engine::Ref<UIScreenBehaviour>> _savedScreenStates;
  bool _wasScreenPanelsActive = false;
  bool _wasLocationMarkersActive = false;

  BOOST_DESCRIBE_CLASS(GamePopupBehaviour, (PopupBehaviour),
                       (DisableWorldRendering, DisableScreenPanels, DisableLocationMarkers, SafeAreaAwareness,
                        TUTORIAL_IsClosable),
                       (), ())
};
