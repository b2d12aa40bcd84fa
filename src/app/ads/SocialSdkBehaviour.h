#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/tasks/Task.h"
#include "framework/application/VornethBehavior.h"

/// Tells the social network of each start and each return to the game.
class SocialSdkBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;
  BOOST_DESCRIBE_CLASS(SocialSdkBehaviour, (), (), (), ())

 private:
  engine::Task<> InitSDK();
  void OnApplicationPause(bool isPaused);
};
