/*
 * Declares a button whose panel comes and goes with the messages and with a switch set from
 * outside.
 */
#pragma once
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Shown while a message is unread or its reward unclaimed.
class MessageBoardButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> MainPanel;

  // Merely stores the switch; the panel follows at the next CheckAndSetActive.
  void SetGameFeatureActive(bool isActive) { _isGameFeatureActive = isActive; }

  void Start() override;
  void Update() override;

 private:
  void CheckAndSetActive();
  void OnClicked();

  bool _isGameFeatureActive = true;

  BOOST_DESCRIBE_CLASS(MessageBoardButtonBehaviour, (), (MainPanel, SetGameFeatureActive), (), ())
};
