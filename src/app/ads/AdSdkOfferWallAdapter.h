#pragma once
#include "app/ads/IAdManager.h"

/// Follows one showing of the offer wall up to its credit or failure, and reports each step.
class AdSdkOfferWallAdapter : public engine::Lived {
 public:
  using EventCallback = engine::Delegate<const std::string& /*action*/, std::int32_t /*errorCode*/>;

  AdSdkOfferWallAdapter(std::string placement, AdInvoker enqueue, EventCallback track,
                        engine::Delegate<std::int32_t> credited, AdFailedCallback failed);

 private:
  void OnOpened();
  void OnClosed();
  void OnCredited(std::int32_t credits);
  void OnShowFailed(std::int32_t code, const std::string& description);
  void Track(const char* action, std::int32_t errorCode = 0);

  std::string _placement;
  AdInvoker _enqueue;
  EventCallback _track;
  engine::Delegate<std::int32_t> _credited;
  AdFailedCallback _failed;
};
