#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

namespace MessageBoardMessageType {
inline constexpr std::string_view Generic = "generic";
inline constexpr std::string_view Countdown = "countdown";
}  // namespace MessageBoardMessageType

struct MessageBoardMessageVO {
  std::string Id;
  std::string MessageType;  ///< one of MessageBoardMessageType
  DateTime AvailableFrom;
  DateTime AvailableTo;
  RewardVO Reward;
  bool Claimed = false;
  bool Read = false;
  bool Localized = false;  ///< the next three are localization keys
  std::string Subject;
  std::string Title;
  std::string Body;
  std::string HeaderAssetName;
  DateTime CreatedAt;

  /// Both ends are excluded.
  bool IsAvailable(DateTime serverTime) const { return AvailableFrom < serverTime && serverTime < AvailableTo; }
};
BOOST_DESCRIBE_STRUCT(MessageBoardMessageVO, (),
                      (Id, MessageType, AvailableFrom, AvailableTo, Reward, Claimed, Read, Localized, Subject, Title,
                       Body, HeaderAssetName, CreatedAt))

struct MessageBoardSessionData {
  std::vector<Shared<MessageBoardMessageVO>> Messages;
};
BOOST_DESCRIBE_STRUCT(MessageBoardSessionData, (), (Messages))

class IMessageBoardModel : public IReadOnlyModel {
 public:
  /// Those of now, in the server's order.
  virtual std::vector<Shared<MessageBoardMessageVO>> GetMessages() const = 0;
  virtual std::int32_t CountUnreadMessages() const = 0;
};

/// What the server tells the player. New messages come with the next start.
class MessageBoardModel : public ModelOf<MessageBoardSessionData>, public IMessageBoardModel {
 public:
  /// A message has been read.
  struct OnMessageBoardChangedEvent : IEvent {};

  void Init() override;
  Shared<MessageBoardMessageVO> GetMessage(const std::string& messageId) const;
  /// Both do nothing for an unknown message.
  void MarkMessageAsRead(const std::string& id);
  void MarkMessageAsClaimed(const std::string& id);

  std::vector<Shared<MessageBoardMessageVO>> GetMessages() const override;
  std::int32_t CountUnreadMessages() const override;
};

struct ClaimMessageRewardInput {
  std::string MessageId;
};
BOOST_DESCRIBE_STRUCT(ClaimMessageRewardInput, (), (MessageId))

struct MarkMessageAsReadInput {
  std::string MessageId;
};
BOOST_DESCRIBE_STRUCT(MarkMessageAsReadInput, (), (MessageId))
