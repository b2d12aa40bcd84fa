#pragma once
#include "model/core/ModelBase.h"

struct MessageBoardSessionData {};
BOOST_DESCRIBE_STRUCT(MessageBoardSessionData, (), ())

class IMessageBoardModel : public IReadOnlyModel {};

class MessageBoardModel : public ModelOf<MessageBoardSessionData>, public IMessageBoardModel {
 public:
  void Init() override {}
};
