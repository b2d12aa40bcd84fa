#pragma once
#include <span>

#include "app/presentation/Presenter.h"
#include "framework/events/IEvent.h"
#include "model/shop/ContainerModel.h"

namespace TurntablePresentationEvents {
/// The roulette has begun to brake.
struct OnRouletteStopping : IEvent {};
}  // namespace TurntablePresentationEvents

/// The containers that the player has received and not yet collected. It leads to the turntable when one comes.
class TurntablePresenter : public Presenter {
 public:
  using Presenter::Presenter;
  void Init() override;
  void Dispose() override;

  /// In the order of their arrival; the opened ones come first.
  const std::vector<ContainerVO>& PendingContainers() const { return _pendingContainers; }
  std::span<const ContainerVO> UnopenedContainers() const { return std::span(_pendingContainers).subspan(_opened); }
  std::int32_t UnopenedCount() const { return static_cast<std::int32_t>(UnopenedContainers().size()); }

  /// The one opened last and the one to open next; an empty record when there is none.
  ContainerVO CurrentContainer() const { return _opened > 0 ? _pendingContainers[_opened - 1] : ContainerVO(); }
  ContainerVO NextContainer() const { return UnopenedCount() > 0 ? _pendingContainers[_opened] : ContainerVO(); }

 private:
  void OnContainerExpected(const ContainerModel::OnContainerExpected&);
  void OnContainerReceived(const ContainerModel::OnContainerReceived& event);
  void OnContainersClaimed(const ContainerModel::OnContainersClaimed&);
  void OnContainerRemoved(const ContainerModel::OnContainerRemoved& event);
  void ShowWaitingContainers();
  void Clear();

  std::vector<ContainerVO> _pendingContainers;
  std::size_t _opened = 0;
};
