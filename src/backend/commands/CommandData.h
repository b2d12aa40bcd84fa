#pragma once
#include <optional>
#include <vector>

#include "backend/requests/ResponseData.h"

/// Marks the input records of commands whose requests are timed.
struct IIncludeDebugData {};
BOOST_DESCRIBE_STRUCT(IIncludeDebugData, (), ())

/// For the data of a pushed command that wants to know how long its answer took.
struct IDebugData {
  std::shared_ptr<::DebugData> DebugData;  ///< none when the request was not timed
};
BOOST_DESCRIBE_STRUCT(IDebugData, (), (DebugData))

/// The batches that waited when an urgent command was queued.
struct CommandDebugData {
  std::int32_t CollectionsInQueue = 0;
  std::string CollectionsInQueueIds;  ///< "7-21,8-3": batch 7 with 21 commands, batch 8 with 3
};
BOOST_DESCRIBE_STRUCT(CommandDebugData, (), (CollectionsInQueue, CollectionsInQueueIds))

struct EventLogData {
  EventLogData() = default;
  explicit EventLogData(std::string eventName) : EventName(std::move(eventName)) {}
  std::string EventName;
};
BOOST_DESCRIBE_STRUCT(EventLogData, (), (EventName))

/// One player command on the wire.
struct CommandData {
  /// The one that only says that the client is still there.
  static constexpr const char* Heartbeat = "Game:Heartbeat";
  /// False for one that only tells how the program fares, which the player would not miss.
  bool IsOfPlayer() const;
  /// The same, and false for one that the game gives by itself when its time has come. The next start gives it again.
  bool IsDeed() const;

  std::string Command;  ///< its wire name: "Train:DispatchToJob"
  DateTime Time;        ///< when it was queued
  reflect::JsonTree Parameters;
  std::optional<std::vector<EventLogData>> Events;
  std::optional<CommandDebugData> Debug;
  bool IncludeDebugData = false;  ///< not on the wire
};
BOOST_DESCRIBE_STRUCT(CommandData, (), (Command, Time, Parameters, Events, Debug))

/// A numbered batch of commands.
struct CommandCollection {
  std::int32_t Id = 0;
  DateTime Time;  ///< when it was closed
  std::vector<CommandData> Commands;
  bool Transactional = false;

  // Not on the wire.
  bool AsapFlag = false;  ///< it holds an urgent command
  bool IncludeDebugData = false;
  std::string RequestId;
  /// Of the first attempt, in seconds of game time: what passes in sleep is no wait.
  std::optional<double> SendTime;
};
BOOST_DESCRIBE_STRUCT(CommandCollection, (), (Id, Time, Commands, Transactional))

/// One command that the server pushes. Its data is read by the command that takes it, so that one that cannot be read
/// spoils no other.
struct CommandDataEnvelope {
  std::string Command;
  std::string Id;  ///< may be empty
  reflect::JsonTree Data;

  void ReadJson(const boost::json::value& json);
  void WriteJson(boost::json::value& json) const;
};

struct CommandsCollectionData {
  std::int32_t Id = 0;  ///< of the batch
  std::vector<CommandDataEnvelope> Commands;
};
BOOST_DESCRIBE_STRUCT(CommandsCollectionData, (), (Id, Commands))

/// The answer to a batch and to a single command.
struct CommandResponseData : ResponseData {
  CommandsCollectionData Data;
};
BOOST_DESCRIBE_STRUCT(CommandResponseData, (ResponseData), (Data))
