#pragma once
#include "app/presentation/PresentationContext.h"
#include "backend/tracking/AttributionService.h"
#include "framework/application/VornethBehavior.h"

/// Starts the phone's install attribution and reports what that finds.
class AttributionCallbacksBehaviour : public VornethBehavior<PresentationContext>, public IAttributionBridge {
 public:
  void Awake() override;
  void Init(const std::string& playerId) override;
  BOOST_DESCRIBE_CLASS(AttributionCallbacksBehaviour, (), (), (), ())

 private:
  void OnConversionData(const std::string& json);
};
