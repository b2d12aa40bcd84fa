#pragma once
#include "app/presentation/Manager.h"
#include "model/player/RateBoxModel.h"

/// Asks the player to rate the game.
class RateBoxManager : public Manager {
 public:
  using Manager::Manager;
  void LateInit() override;
  void Dispose() override;

  /// When the question is due, it waits its turn in the popup queue.
  void CheckAndTryToOpenRateBox();

 private:
  void OpenRateBoxInternal();
  void OnGoToStoreHandler(const RateBoxModel::OnGoToStoreEvent& event);
  void OnRateBoxDataChanged(const RateBoxModel::OnRateBoxDataChanged&) { CheckAndTryToOpenRateBox(); }

  engine::Ref<IRateBoxModel> _rateBoxModel;
};
