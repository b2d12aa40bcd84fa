/*
 * Sends chat messages stamped with the server's time, so that the device clock plays no part. The
 * text, the sender and the shifted time are handed to the base class as one message.
 */
#include "app/cloud/ChatRoom.h"

#include "app/presentation/PresentationContext.h"

ChatRoom::ChatRoom(PresentationContext& context, std::string roomDbPrefix, std::string roomId, std::string playerId,
                   const VornethRealtimeDB& database, std::size_t messagesBulkCount)
    : VornethChatRoom(std::move(roomDbPrefix), std::move(roomId), std::move(playerId), database, messagesBulkCount),
      _context(context) {}

void ChatRoom::SendDebugMessage(const std::string& text, const std::string& playerId, std::int64_t secondsOffset) {
  // In seconds: at server time 1000 an offset of -60 gives 940.
  const auto now = static_cast<std::int64_t>(_context.ServerTime().UnixSeconds());
  // The base has to be named, as this class's own SendMessage hides it.
  VornethChatRoom::SendMessage({.Time = now + secondsOffset, .Pid = playerId, .Txt = text});
}
