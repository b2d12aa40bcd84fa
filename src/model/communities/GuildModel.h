#pragma once
#include <string>

#include "model/core/GameModelContext.h"

struct GuildSessionData {
  std::string Id;
  std::string Name;
};
BOOST_DESCRIBE_STRUCT(GuildSessionData, (), (Id, Name))

class IGuildModel : public IReadOnlyModel {
 public:
  /// Empty when the player is in none.
  virtual std::string GuildId() const = 0;
  virtual std::string GuildName() const = 0;
  virtual bool IsPlayerInGuild() const = 0;
};

/// The guild that the player belongs to. Only the server changes it.
class GuildModel final : public ModelOf<GuildSessionData>, public IGuildModel {
 public:
  struct GuildDataChangedEvent : IEvent {};

  void Init() override {}
  void SetGuild(const std::string& guildId, const std::string& guildName);
  void ClearGuild();

  std::string GuildId() const override { return Data ? Data->Id : ""; }
  std::string GuildName() const override { return Data ? Data->Name : ""; }
  bool IsPlayerInGuild() const override { return bool(Data); }
};

// Sent alone and awaited; the answers bring the change.
struct GuildCreateAsyncInput {
  static constexpr const char* AsyncCommandName = "Guild:Create";
  std::string Name;
};
BOOST_DESCRIBE_STRUCT(GuildCreateAsyncInput, (), (Name))

struct GuildJoinAsyncInput {
  static constexpr const char* AsyncCommandName = "Guild:Join";
  std::string GuildId;
};
BOOST_DESCRIBE_STRUCT(GuildJoinAsyncInput, (), (GuildId))

struct GuildLeaveAsyncInput {
  static constexpr const char* AsyncCommandName = "Guild:Leave";
  std::string GuildId;
};
BOOST_DESCRIBE_STRUCT(GuildLeaveAsyncInput, (), (GuildId))
