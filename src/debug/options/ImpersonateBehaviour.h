#pragma once
#include "engine/tasks/Task.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// The button that starts the game again as another player, named by id or by link.
class ImpersonateBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Start() override;

  static void OpenImpersonatePopup();
  /// Asks the server for that player's link.
  static engine::Task<> ImpersonateToPlayer(std::int32_t playerId);
  static void Impersonate(const std::string& link);

 private:
  static void OnEntered(const std::string& text);
  static void ShowFailure(const std::string& message);

  BOOST_DESCRIBE_CLASS(ImpersonateBehaviour, (), (), (), ())
};
