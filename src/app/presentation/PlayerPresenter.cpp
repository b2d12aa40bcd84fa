/*
 * Listens for unlocked content, keeps the ids of avatars among it, and announces when that set
 * grows or is emptied.
 */
#include "app/presentation/PlayerPresenter.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"

void PlayerPresenter::Init() {
  Context.EventAggregator()->Register(engine::Bind<&PlayerPresenter::OnContentUnlocked>(this));
}

void PlayerPresenter::Dispose() {
  Context.EventAggregator()->Unregister(engine::Bind<&PlayerPresenter::OnContentUnlocked>(this));
  _recentAvatars.clear();
}

void PlayerPresenter::ClearRecentUnlocks() {
  // Emptied before the event goes out, so listeners that ask again find nothing recent.
  _recentAvatars.clear();
  Context.EventAggregator()->Trigger(OnAvatarsCleared{});
}

void PlayerPresenter::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  const auto content = Context.Definitions().Get<UnlockedContentDefinition>(event.UnlockId);
  if (content->ContentType != UnlockedContentType::Avatar) return;
  // Inserted before the event for the same reason. An avatar already in the set is not added
  // twice, but the event is still sent.
  _recentAvatars.insert(content->ContentId);
  Context.EventAggregator()->Trigger(OnAvatarUnlocked{});
}
