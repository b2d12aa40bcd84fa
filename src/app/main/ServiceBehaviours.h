#pragma once
#include "app/presentation/PresentationContext.h"
#include "backend/tracking/AttributionService.h"
#include "engine/tasks/Task.h"
#include "framework/application/VornethBehavior.h"

/// Lets the chat rooms hand over their messages, a few times a second.
class CloudServicesManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;
  BOOST_DESCRIBE_CLASS(CloudServicesManagerBehaviour, (), (), (), ())
};

/// Tells the social network of each start and each return to the game.
class SocialSdkBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;
  BOOST_DESCRIBE_CLASS(SocialSdkBehaviour, (), (), (), ())

 private:
  engine::Task<> InitSDK();
  void OnApplicationPause(bool isPaused);
};

/// Starts the phone's install attribution and reports what that finds.
class AttributionCallbacksBehaviour : public VornethBehavior<PresentationContext>, public IAttributionBridge {
 public:
  void Awake() override;
  void Init(const std::string& playerId) override;
  BOOST_DESCRIBE_CLASS(AttributionCallbacksBehaviour, (), (), (), ())

 private:
  void OnConversionData(const std::string& json);
};
