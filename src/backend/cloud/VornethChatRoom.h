#pragma once
#include <string>
#include <vector>

#include "backend/cloud/ChatMessageData.h"
#include "backend/cloud/VornethRealtimeDB.h"
#include "engine/services/RealtimeStore.h"
#include "reflect/OrderedMap.h"

/// The messages of one room in the cloud, as far as they have been fetched. What arrives is handed over by Tick, the
/// latest arrival first: views sort by time and key.
class VornethChatRoom : public engine::Lived {
 public:
  using MessageCallback = engine::Delegate<const ChatMessageData&>;

  /// Throws for a room id that would lead elsewhere in the store.
  VornethChatRoom(std::string roomDbPrefix, std::string roomId, std::string playerId, const VornethRealtimeDB& database,
                  std::size_t messagesBulkCount);

  const std::string RoomDbPrefix;
  const std::string RoomId;
  const std::string PlayerId;
  const std::string& LastAddedMessageKey() const { return _lastAddedMessageKey; }

  /// Hands over what the room holds already and fetches what was written since; an empty one fetches the latest page.
  void Join(MessageCallback added, MessageCallback updated);
  void Leave();
  /// Hears that something was written, also outside the room.
  void StartListeningToNewMessage(engine::Delegate<> notify);
  void StopListeningToNewMessage();
  void Tick();

  void SendMessage(ChatMessageData message) { Send(std::move(message)).Forget(); }
  /// Writes it in place of the message with its key.
  engine::Task<> UpdateMessage(const ChatMessageData& message);
  void FetchOlderMessages() { FetchPage().Forget(); }

 private:
  using Store = engine::RealtimeStore;

  engine::Task<> Send(ChatMessageData message);
  engine::Task<> FetchFirstMessage();
  engine::Task<> FetchPage();
  engine::Task<> FetchMissedMessages();
  void ListenToLastMessage();
  void HandleChildAdded(const Store::Notice& notice);
  void HandleChildChanged(const Store::Notice& notice);
  void HandleLastMessageValueChanged(const Store::Notice& notice);
  /// Throws when the entry is no message.
  static ChatMessageData DeserializeMessage(const Store::Entry& entry);
  void Receive(const Store::Entry& entry);

  std::string _messagesPath;
  std::string _lastMessagePath;
  std::size_t _messagesBulkCount;
  std::string _firstMessageKey = " ";  ///< no key is this
  std::string _oldestFetchedKey;
  std::string _lastAddedMessageKey;
  bool _hasLastMessageChanged = false;
  reflect::OrderedMap<std::string, ChatMessageData> _allMessages;
  std::vector<ChatMessageData> _pending;

  MessageCallback _added;
  MessageCallback _updated;
  engine::Delegate<> _notify;
  Store::Listening _addedListening;
  Store::Listening _changedListening;
  Store::Listening _lastMessageListening;
};
