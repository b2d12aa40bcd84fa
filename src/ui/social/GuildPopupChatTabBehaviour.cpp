/*
 * Runs the guild chat page between the chat room and the pooled entries of the log. Init leaves
 * the earlier room, empties the log and joins the guild's room, whose callbacks then add or
 * refresh entries. New entries are sorted in by time and key, and a marker is kept below the last
 * message seen. Scrolling and sending only set flags or wait for the room's answer; Update then
 * brings the player's own line into view and fetches older messages. OnDisable stores the last key
 * as seen and leaves the room.
 */
#include "ui/social/GuildPopupChatTabBehaviour.h"

#include <fmt/chrono.h>

#include "app/cloud/CloudServicesManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/frame/Time.h"
#include "engine/text/TextLayout.h"
#include "engine/text/WhiteSpace.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/RichTextUtils.h"
#include "utils/time/CultureForms.h"

namespace {

/// In UTC.
std::string TimeOfDay(std::int64_t unixSeconds) {
  // The second modulo keeps times before 1970 in range: -1 gives -1 + 86400 = 86399, which is
  // 23:59:59.
  constexpr std::int64_t Day = 24 * 60 * 60;
  return CultureForms::ShortTime(fmt::gmtime(static_cast<std::time_t>((unixSeconds % Day + Day) % Day)));
}

}  // namespace

void GuildChatPopupLogMessageBehaviour::Init(const ChatMessageData& message) {
  Timestamp = message.Time;
  MessageKey = message.Key;
  const bool isMine = message.Pid == Context()->GetModel<IPlayerModel>()->Id();
  StateMachine->SetState(isMine ? MessageFromMeState : MessageFromOthersState);
  (isMine ? TextFromMe : TextFromOthers)->Value =
      RichTextUtils::Colorize(engine::ShowLiterally(message.Pid), "red") + " " + engine::ShowLiterally(message.Txt);
  (isMine ? TimeFromMe : TimeFromOthers)->Value = TimeOfDay(message.Time);
}

void GuildPopupChatTabBehaviour::Init() {
  const engine::Ref<IGuildModel> guild = Context()->GetModel<IGuildModel>();
  if (!guild->IsPlayerInGuild()) return;
  ChatScrollRect->OnValueChanged.Set(engine::Bind<&GuildPopupChatTabBehaviour::OnScrolled>(this));
  // Only messages go back to the pool. The marker is another prefab, so it stays in the log and is
  // hidden below.
  ObjectPool::ReturnChildrenInstancesToPool(*ChatLog, LogMessagePrefab);
  EmptyLogHint->SetActive(true);
  if (_logNewMessageMarkerInstance) _logNewMessageMarkerInstance->Object().SetActive(false);

  // Init runs on each selection of the tab, so a room may still be joined from the last time.
  if (_room) _room->Leave();
  _room = {};
  _awaitsOwnLine = false;
  _ownLine = {};
  if (!IsCloudPathStep(guild->GuildId())) return;  // there can be no room of that name
  _room = &Context()->CloudServicesManager().AddOrGetGuildChatRoom(guild->GuildId());
  _room->Join(engine::Bind<&GuildPopupChatTabBehaviour::OnNewMessage>(this),
              engine::Bind<&GuildPopupChatTabBehaviour::OnUpdatedMessage>(this));
  _room->StartListeningToNewMessage({});
  SendButton->OnClick.Set(engine::Bind<&GuildPopupChatTabBehaviour::OnSendClicked>(this));
  // Submitting goes through the button, so both ways share one handler.
  InputField->OnSubmitted.Set([this](const std::string&) { SendButton->Click(); });
  InputField->Select();
}

void GuildPopupChatTabBehaviour::OnDisable() {
  // _room is emptied first, so nothing that runs during Leave finds a room here.
  const engine::Ref<ChatRoom> room = std::exchange(_room, {});
  if (!room) return;
  if (Context() && Context()->PlayerPrefsManager)
    Context()->PlayerPrefsManager->SetLastSeenMessageKeyInGuildChatRoom(room->RoomId, room->LastAddedMessageKey());
  room->Leave();
}

// Searches from the end. The -1 for no match lets callers add 1 and get the top of the log.
int GuildPopupChatTabBehaviour::FindLast(
    const std::function<bool(const GuildChatPopupLogBaseBehaviour&)>& matches) const {
  const std::vector<engine::SceneObject*>& entries = ChatLog->Object().Children();
  for (std::size_t index = entries.size(); index-- > 0;) {
    const auto entry = entries[index]->GetComponent<GuildChatPopupLogBaseBehaviour>();
    if (entry && matches(*entry)) return static_cast<int>(index);
  }
  return -1;
}

void GuildPopupChatTabBehaviour::OnNewMessage(const ChatMessageData& message) {
  // Searched before the new entry is put into the log. With times 10, 20 and 40, a message of time
  // 30 finds index 1 and goes to index 2; one of time 5 finds -1 and goes to 0.
  const int older = FindLast([&](const auto& entry) { return entry.IsOlder(message.Time, message.Key); });
  GuildChatPopupLogMessageBehaviour& entry = ObjectPool::RetrieveInstanceFromPool(*ChatLog, LogMessagePrefab);
  entry.Init(message);
  entry.Object().SetSiblingIndex(older + 1);
  EmptyLogHint->SetActive(false);
  UpdateNewMessageMarker();
  // The flag is cleared only by a message of the player, so lines of others that come in between
  // leave it set.
  if (message.Pid == _room->PlayerId && std::exchange(_awaitsOwnLine, false)) _ownLine = &entry;
}

void GuildPopupChatTabBehaviour::BringIntoView(const engine::RectTransform& entry) const {
  // A new entry has no valid place until the layout is built.
  engine::RebuildLayout(*ChatLog);
  const engine::Area place = engine::Transformed(ChatLog->WorldToLocal() * entry.LocalToWorld(), entry.LocalRect());
  const float hidden = ChatLog->Height() - ChatScrollRect->Viewport->Height();
  const float below = place.Min.y - ChatLog->LocalRect().Y;
  ChatScrollRect->StopMovement();
  // Position 0 is the bottom and 1 the top. With a log of 1000, a viewport of 400 and an entry 150
  // above the bottom, 150 / 600 gives 0.25, which puts the entry at the lower edge of the view. A
  // log that fits gives 0.
  ChatScrollRect->SetNormalizedPosition(engine::Vertical, hidden > 0 ? engine::Clamp01(below / hidden) : 0);
}

void GuildPopupChatTabBehaviour::OnUpdatedMessage(const ChatMessageData& message) {
  for (const auto& entry : ChatLog->Object().GetComponentsInChildren<GuildChatPopupLogMessageBehaviour>()) {
    // Refilled in place; the entry keeps its position in the log.
    if (entry->IsKeyEqual(message.Key)) entry->Init(message);
  }
}

void GuildPopupChatTabBehaviour::UpdateNewMessageMarker() {
  engine::Ref<GuildChatPopupLogBaseBehaviour>& marker = _logNewMessageMarkerInstance;
  if (marker) {
    marker->Object().SetActive(false);
    marker->Object().SetAsLastSibling();  // so that it does not count in the search
  }
  const std::string key = Context()->PlayerPrefsManager->GetLastSeenMessageKeyInGuildChatRoom(_room->RoomId);
  // No marker if no key is stored or nothing has come after the stored one.
  if (key.empty() || key == _room->LastAddedMessageKey()) return;
  const int seen = FindLast([&](const auto& entry) { return entry.IsKeyEqual(key); });
  // The message seen last may not be in the log; the next new message searches again.
  if (seen < 0) return;
  if (!marker) marker = &ObjectPool::RetrieveInstanceFromPool(*ChatLog, LogNewMessageMarkerPrefab);
  marker->Object().SetActive(true);
  marker->Object().SetSiblingIndex(seen + 1);
}

void GuildPopupChatTabBehaviour::OnSendClicked() {
  if (!_room || engine::IsBlank(*InputField->Text)) return;
  // Who writes has read the log, so the stored key is emptied and the marker goes away.
  Context()->PlayerPrefsManager->SetLastSeenMessageKeyInGuildChatRoom(_room->RoomId, "");
  UpdateNewMessageMarker();
  // Set before sending, so that a line that comes back during the call is caught too.
  _awaitsOwnLine = true;
  _room->SendMessage(*InputField->Text);
  InputField->Text = "";
  InputField->Select();
}

void GuildPopupChatTabBehaviour::OnScrolled(engine::Vector2 position) {
  constexpr float Top = 0.999f;  // a wheel or a scroll bar gets no further than 1, about
  // Overwritten at each scroll, so leaving the top withdraws a wish not yet served.
  _wantsOlder = position.y > Top;
}

void GuildPopupChatTabBehaviour::Update() {
  if (_ownLine) BringIntoView(*std::exchange(_ownLine, {})->GetTransform().AsRect());
  const double now = engine::Time::Now();
  // The wish is kept during the pause: after a fetch at 10.0, one made at 10.4 is served once the
  // time is past 11.0.
  if (!_room || !_wantsOlder || now <= _lastFetchGameTime + _nextFetchAfter) return;
  _wantsOlder = false;
  _lastFetchGameTime = now;
  _room->FetchOlderMessages();
}
