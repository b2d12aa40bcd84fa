/*
 * Holds the server's messages and tracks which of them are read and claimed. Lookup by id searches
 * the whole list, while the list and the unread count given to readers cover just the messages
 * available at the current server time. The two commands check the message first, then change it
 * through the model's mark methods.
 */
#include "model/rewards/MessageBoardModel.h"

#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/rewards/RewardUtils.h"

void MessageBoardModel::Init() {
  if (!Data) Data = MakeShared<MessageBoardSessionData>();
}

Shared<MessageBoardMessageVO> MessageBoardModel::GetMessage(const std::string& messageId) const {
  return FindFirst(Data->Messages, [&](const MessageBoardMessageVO& message) { return message.Id == messageId; });
}

void MessageBoardModel::MarkMessageAsRead(const std::string& id) {
  const Shared<MessageBoardMessageVO> message = GetMessage(id);
  if (!message) return;
  message->Read = true;
  // Also sent when the message was read before, since the old value of Read is not compared.
  Context().Trigger(OnMessageBoardChangedEvent{});
}

// Leaves Read as it is and sends no event, unlike MarkMessageAsRead.
void MessageBoardModel::MarkMessageAsClaimed(const std::string& id) {
  if (const Shared<MessageBoardMessageVO> message = GetMessage(id)) message->Claimed = true;
}

std::vector<Shared<MessageBoardMessageVO>> MessageBoardModel::GetMessages() const {
  const DateTime now = Context().ServerTime();
  return FindAll(Data->Messages, [&](const MessageBoardMessageVO& message) { return message.IsAvailable(now); });
}

// Counts within GetMessages, so an unread message outside its window does not count: with three
// available, one of them read, and one expired, the result is 2.
std::int32_t MessageBoardModel::CountUnreadMessages() const {
  return static_cast<std::int32_t>(
      std::ranges::count_if(GetMessages(), [](const auto& message) { return !message->Read; }));
}

class ClaimMessageRewardCommand : public CommandBase<GameModelContext, ClaimMessageRewardInput> {
  const CommandOutput* Execute(const ClaimMessageRewardInput& input) override {
    const auto board = Context().Get<MessageBoardModel>();
    const Shared<MessageBoardMessageVO> message = board->GetMessage(input.MessageId);
    // The Claimed flag keeps a reward from being granted twice.
    if (!message || message->Claimed) return nullptr;
    // Asked before anything is granted: when an article does not fit, the message stays unclaimed
    // and can be tried again later.
    if (!GameModelExtensions::CanAddReward(Context(), message->Reward)) return nullptr;
    GameModelExtensions::AddReward(Context(), message->Reward);
    board->MarkMessageAsClaimed(input.MessageId);
    return CommandOutput::Server();
  }
};

class MarkMessageAsReadCommand : public CommandBase<GameModelContext, MarkMessageAsReadInput> {
  const CommandOutput* Execute(const MarkMessageAsReadInput& input) override {
    const auto board = Context().Get<MessageBoardModel>();
    if (!board->GetMessage(input.MessageId)) return nullptr;
    board->MarkMessageAsRead(input.MessageId);
    return CommandOutput::Server();
  }
};

void RegisterMessageBoardCommands(Commands& commands) {
  commands.Add<ClaimMessageRewardCommand>({.CommandName = "Message:ClaimReward"});
  commands.Add<MarkMessageAsReadCommand>({.CommandName = "Message:MarkAsRead"});
}
