/*
 * Keeps a set of avatar ids in memory and answers whether one, or any at all, is still new to the
 * player. Changes to the set are announced by events, after which listeners query the presenter.
 */
#pragma once
#include <cstdint>
#include <unordered_set>

#include "app/presentation/Presenter.h"
#include "model/goals/UnlockedContentModel.h"

/// Remembers the avatars that were unlocked in this run, until the player has seen them.
class PlayerPresenter : public Presenter {
 public:
  struct IAvatarEvent : IEvent {
    using Groups = EventGroup<IAvatarEvent, IEvent>;
  };
  // Neither event carries an id, so a listener learns which avatars are meant through
  // IsRecentlyUnlocked.
  struct OnAvatarUnlocked : IAvatarEvent {};
  struct OnAvatarsCleared : IAvatarEvent {};

  using Presenter::Presenter;
  void Init() override;
  void Dispose() override;

  bool AnyRecentlyUnlockedAvatars() const { return !_recentAvatars.empty(); }
  bool IsRecentlyUnlocked(std::int32_t avatarId) const { return _recentAvatars.contains(avatarId); }
  void ClearRecentUnlocks();

 private:
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);

  std::unordered_set<std::int32_t> _recentAvatars;
};
