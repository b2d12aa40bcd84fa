/*
 * Keeps one chat room in step with the realtime store. Listeners and page reads put messages into
 * _pending through Receive; Tick moves them into _allMessages and calls the callbacks, so it must
 * run regularly for anything to be heard. The room keeps its messages after Leave, and a later
 * Join shows them again and fetches only what was missed. New-message notices work on their own,
 * without joining.
 */
#include "backend/cloud/VornethChatRoom.h"

#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"

namespace {

engine::RealtimeStore& Realtime() { return *engine::Engine::Get().GetPhone().Realtime; }

}  // namespace

VornethChatRoom::VornethChatRoom(std::string roomDbPrefix, std::string roomId, std::string playerId,
                                 const VornethRealtimeDB& database, std::size_t messagesBulkCount)
    : RoomDbPrefix(std::move(roomDbPrefix)),
      RoomId(std::move(roomId)),
      PlayerId(std::move(playerId)),
      _messagesPath(database.GetChild("rooms/" + RoomDbPrefix + "/" + RoomId)),
      _lastMessagePath(database.GetChild("last_messages/" + RoomDbPrefix + "/" + RoomId)),
      _messagesBulkCount(messagesBulkCount) {
  // The id becomes a step in both store paths, so an unfit one is refused before any listening
  // starts.
  if (!IsCloudPathStep(RoomId)) throw std::invalid_argument("\"" + RoomId + "\" names no chat room");
}

void VornethChatRoom::Join(MessageCallback added, MessageCallback updated) {
  _added = std::move(added);
  _updated = std::move(updated);
  // Last = 1 starts at the newest message instead of bringing the whole room; older ones come in
  // pages.
  _addedListening = Realtime().Listen(Store::Change::ChildAdded, {.Path = _messagesPath, .Last = 1},
                                      engine::Bind<&VornethChatRoom::HandleChildAdded>(this));
  _changedListening = Realtime().Listen(Store::Change::ChildChanged, {.Path = _messagesPath},
                                        engine::Bind<&VornethChatRoom::HandleChildChanged>(this));
  ListenToLastMessage();
  for (const auto& [key, message] : _allMessages) MessageCallback{_added}(message);
  // A room with known messages only closes the gap since then; an empty one starts on its history.
  if (!_allMessages.empty()) return FetchMissedMessages().Forget();
  FetchFirstMessage().Forget();
  FetchOlderMessages();
}

void VornethChatRoom::Leave() {
  _addedListening = _changedListening = nullptr;
  _added = _updated = nullptr;
  // The listening to the last message serves the notices too, so it stays while a notify callback
  // is set.
  if (!_notify) _lastMessageListening = nullptr;
}

void VornethChatRoom::StartListeningToNewMessage(engine::Delegate<> notify) {
  _notify = std::move(notify);
  ListenToLastMessage();
}

void VornethChatRoom::StopListeningToNewMessage() {
  _lastMessageListening = nullptr;
  _notify = nullptr;
}

void VornethChatRoom::ListenToLastMessage() {
  _lastMessageListening = Realtime().Listen(Store::Change::Value, {.Path = _lastMessagePath},
                                            engine::Bind<&VornethChatRoom::HandleLastMessageValueChanged>(this));
}

// Hands over what has gathered since the last call. The queue is taken out first, so whatever
// arrives during a callback waits for the next Tick.
void VornethChatRoom::Tick() {
  // Callbacks are called through copies: they may leave the room.
  const std::vector<ChatMessageData> arrived = std::exchange(_pending, {});
  // Pages come with the oldest key first; going backwards hands them over newest first.
  for (auto message = arrived.rbegin(); message != arrived.rend(); ++message) {
    // The lookup must come before the message is stored, or each one would count as known. The key
    // alone decides, so a message that is read twice arrives as an update.
    const MessageCallback callback = _allMessages.contains(message->Key) ? _updated : _added;
    _allMessages[message->Key] = *message;
    callback(*message);
  }
  // Several changes between two ticks give one notice.
  if (std::exchange(_hasLastMessageChanged, false)) engine::Delegate<>{_notify}();
}

engine::Task<> VornethChatRoom::Send(ChatMessageData message) {
  // The sent message is not stored here; it comes back through the listener like those of others.
  message.Key = Realtime().NewKey();
  // The mark never points at a message that was not written.
  const engine::Task<> writing = UpdateMessage(message);
  co_await writing;
  const engine::Task<> marking = Realtime().Write(_lastMessagePath, reflect::WriteJson(message.Key));
  co_await marking;
}

engine::Task<> VornethChatRoom::UpdateMessage(const ChatMessageData& message) {
  return Realtime().Write(_messagesPath + "/" + message.Key, reflect::WriteJson(message));
}

engine::Task<> VornethChatRoom::FetchFirstMessage() {
  const engine::Task<std::vector<Store::Entry>> reading = Realtime().Read({.Path = _messagesPath, .First = 1});
  const std::vector<Store::Entry> first = co_await reading;
  // The key of the oldest message tells FetchPage where the history ends.
  if (!first.empty()) _firstMessageKey = first.front().Key;
}

engine::Task<> VornethChatRoom::FetchPage() {
  if (_oldestFetchedKey == _firstMessageKey) {
    Log::Debug("All messages already fetched.");
    co_return;
  }
  // Pages run backwards and include their end key. With keys a to e, a count of 3 and e as the
  // oldest fetched, c, d, e come, then a, b, c; then the oldest equals the first and the fetching
  // stops.
  const engine::Task<std::vector<Store::Entry>> reading =
      Realtime().Read({.Path = _messagesPath, .EndAt = _oldestFetchedKey, .Last = _messagesBulkCount});
  const std::vector<Store::Entry> page = co_await reading;
  for (const Store::Entry& entry : page) Receive(entry);
  if (!page.empty()) _oldestFetchedKey = page.front().Key;
}

// Reads pages backwards from the newest message until they reach what was known at the call. With
// c known, a count of 3 and a to h in the store, it reads f, g, h, then d, e, f, then b, c, d, and
// receives d to h once each.
engine::Task<> VornethChatRoom::FetchMissedMessages() {
  std::string newest;
  for (const auto& [key, message] : _allMessages) newest = std::max(newest, key);
  for (std::string end, next;; end = next) {
    const engine::Task<std::vector<Store::Entry>> reading =
        Realtime().Read({.Path = _messagesPath, .EndAt = end, .Last = _messagesBulkCount});
    const std::vector<Store::Entry> page = co_await reading;
    for (const Store::Entry& entry : page) {
      if (entry.Key > newest && entry.Key != end) Receive(entry);
    }
    next = page.empty() ? end : page.front().Key;
    // A page that brings nothing older than its end also stops the loop, which would otherwise
    // read it forever.
    if (next <= newest || next == end) co_return;
  }
}

void VornethChatRoom::HandleChildAdded(const Store::Notice& notice) {
  if (!notice.Error.empty()) return Log::Error("HandleChildAdded - " + notice.Error);
  Receive(notice.Changed);
}

void VornethChatRoom::HandleChildChanged(const Store::Notice& notice) {
  if (!notice.Error.empty()) return Log::Error("HandleChildChanged - " + notice.Error);
  Receive(notice.Changed);
}

void VornethChatRoom::HandleLastMessageValueChanged(const Store::Notice& notice) {
  if (!notice.Error.empty()) return Log::Error("HandleLastMessageValueChanged - " + notice.Error);
  const std::string& value = notice.Changed.Json;
  // Anything but a JSON string, such as null, gives an empty key.
  _lastAddedMessageKey = value.starts_with('"') ? reflect::FromJson<std::string>(value) : "";
  _hasLastMessageChanged = true;
}

ChatMessageData VornethChatRoom::DeserializeMessage(const Store::Entry& entry) {
  auto message = reflect::FromJson<ChatMessageData>(entry.Json);
  // The key is not among the described fields, so the JSON lacks it; it is taken from the entry.
  message.Key = entry.Key;
  return message;
}

// Only queues the message. A JSON error costs this one message; other exceptions go on to the
// caller.
void VornethChatRoom::Receive(const Store::Entry& entry) {
  // Other players write these: a broken one must not hide its page.
  try {
    _pending.push_back(DeserializeMessage(entry));
  } catch (const reflect::JsonError& failure) {
    Log::Warning("The chat message " + entry.Key + " cannot be read: " + failure.what());
  }
}
