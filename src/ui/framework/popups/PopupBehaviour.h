#pragma once
#include <any>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

using PopupArgs = std::vector<std::any>;

/// Opens and closes through its animator: "PopupOpen", and "PopupClose", which leads to "Close". It counts as visible
/// until then. The game's popups derive from GamePopupBehaviour.
class PopupBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// None: the first one on the popup or below it.
  engine::Ref<engine::Animator> MainAnimator;
  std::vector<engine::Ref<engine::Button>> CloseButtons;

  void Awake() override;
  /// Hides the popup at the end of its close animation.
  void LateUpdate() override;

  virtual void OnOpenPopup(const PopupArgs& args);
  virtual void OnClosePopup();
  virtual void HandleCloseButton(const engine::Ref<engine::Button>& button);
  virtual void HandleInteractivity(bool value);
  virtual void PlayAnim(const std::string& name);

  /// From the start of the closing until the next opening.
  bool IsClosing() const { return _isClosing; }
  bool IsPlayingAnim(std::string_view name) const;
  bool IsPlayingOpen() const { return IsPlayingAnim("PopupOpen"); }
  bool IsPlayingClose() const { return IsPlayingAnim("PopupClose"); }
  void SetActiveAsLastSibling();
  /// The player taps through it page by page, and easily once too often.
  virtual bool HasPages() const { return false; }

 protected:
  void HandleCloseButtons();
  void UpdateAnimator();

 private:
  bool _isClosing = false;

  BOOST_DESCRIBE_CLASS(PopupBehaviour, (), (MainAnimator, CloseButtons, OnClosePopup), (), ())
};

/// For popups that need no code of their own.
class TemplatePopupBehaviour : public PopupBehaviour {
  BOOST_DESCRIBE_CLASS(TemplatePopupBehaviour, (PopupBehaviour), (), (), ())
};
