#pragma once
#include <cstdint>
#include <unordered_set>

#include "app/presentation/PlayerPresenter.h"
#include "app/presentation/Presenter.h"
#include "model/player/PlayerModel.h"

struct OnScreenChangedEvent;

/// What has come up at the station while the player is away, for its marker on the map. A return clears it.
class StationPresenter : public Presenter {
 public:
  /// Flags.
  enum NotificationType : std::int32_t {
    None = 0,
    Factory = 1,
    Population = 2,
    Ship = 4,
    CompanyRank = 8,
    Avatar = 16,
    Warehouse = 32
  };
  struct OnStationNotificationChanged : IEvent {};

  using Presenter::Presenter;
  void Init() override;
  void Dispose() override;

  NotificationType Notification() const { return _notification; }
  /// Walks all factories and ships: not for every frame.
  void Update();

 private:
  void CheckStation();
  void CheckPopulation();
  void CheckFactories();
  void CheckShips();
  void CheckCompanyRank();
  void Raise(NotificationType flag);
  void RaiseOnce(NotificationType flag);
  void OnScreenChanged(const OnScreenChangedEvent& event);
  void OnAvatarUnlocked(const PlayerPresenter::OnAvatarUnlocked&);
  void OnCompanyRankClaimed(const PlayerModel::OnCompanyRankClaimed&) { CheckCompanyRank(); }

  NotificationType _notification = None;
  // As of the last check: only what is new since then counts.
  std::unordered_set<std::int32_t> _stuckFactories;
  bool _wasPopulationFull = false;
  bool _hadShipArrived = false;
};
