/*
 * Adds server time to the realtime chat room. SendMessage goes through SendDebugMessage with the
 * room's own player and no offset, so both build messages alike.
 */
#pragma once
#include "backend/cloud/VornethChatRoom.h"

class PresentationContext;

/// A guild's chat.
class ChatRoom : public VornethChatRoom {
 public:
  ChatRoom(PresentationContext& context, std::string roomDbPrefix, std::string roomId, std::string playerId,
           const VornethRealtimeDB& database, std::size_t messagesBulkCount);

  void SendMessage(const std::string& text) { SendDebugMessage(text, PlayerId, 0); }
  /// As any player, at any time.
  void SendDebugMessage(const std::string& text, const std::string& playerId, std::int64_t secondsOffset);

 private:
  // Not owned; it has to outlive the room.
  PresentationContext& _context;
};
