/*
 * Holds the player's one guild, where a null Data means that there is none. The backend's open and
 * join pushes both go through Enter, and the leave push clears the guild again. Each change
 * triggers GuildDataChangedEvent, while a push that does not fit the current state is logged and
 * changes nothing.
 */
#include "model/communities/GuildModel.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"

// Replaces the record without asking; Enter is what protects an existing membership. The event
// comes last, so listeners read the new guild.
void GuildModel::SetGuild(const std::string& guildId, const std::string& guildName) {
  Data = MakeShared<GuildSessionData>(GuildSessionData{guildId, guildName});
  Context().Trigger(GuildDataChangedEvent{});
}

void GuildModel::ClearGuild() {
  // Membership is judged by this pointer alone, not by the id.
  Data = nullptr;
  Context().Trigger(GuildDataChangedEvent{});
}

// Pushes with the same record are told apart by its type.
struct GuildOpenData {
  GuildSessionData Guild;
};
BOOST_DESCRIBE_STRUCT(GuildOpenData, (), (Guild))

struct GuildJoinData {
  GuildSessionData Guild;
};
BOOST_DESCRIBE_STRUCT(GuildJoinData, (), (Guild))

struct GuildLeaveData {
  GuildSessionData Guild;
};
BOOST_DESCRIBE_STRUCT(GuildLeaveData, (), (Guild))

namespace {
// The attempt only words the error line, as in "trying to join guild".
void Enter(GameModelContext& context, const GuildSessionData& guild, const std::string& attempt) {
  const auto membership = context.Get<GuildModel>();
  if (!membership->IsPlayerInGuild()) return membership->SetGuild(guild.Id, guild.Name);
  Log::Error("Player is trying to " + attempt + " guild " + guild.Id + " but he already is in guild " +
             membership->GuildId());
}
}  // namespace

class GuildOpenBackendCommand : public BackendCommandBase<GameModelContext, GuildOpenData> {
  void Execute(const GuildOpenData& data) override { Enter(Context(), data.Guild, "create new"); }
};

class GuildJoinBackendCommand : public BackendCommandBase<GameModelContext, GuildJoinData> {
  void Execute(const GuildJoinData& data) override { Enter(Context(), data.Guild, "join"); }
};

class GuildLeaveBackendCommand : public BackendCommandBase<GameModelContext, GuildLeaveData> {
  void Execute(const GuildLeaveData& data) override {
    const auto membership = Context().Get<GuildModel>();
    // The ids must match too, so a push about another guild cannot end the current membership.
    if (membership->IsPlayerInGuild() && membership->GuildId() == data.Guild.Id) return membership->ClearGuild();
    Log::Error("Player is trying to leave not his guild: " + data.Guild.Id);
  }
};

void RegisterGuildBackendCommands(BackendCommands& commands) {
  commands.Add<GuildOpenBackendCommand>({.CommandName = "Guild:Open"});
  commands.Add<GuildJoinBackendCommand>({.CommandName = "Guild:Member:Join"});
  commands.Add<GuildLeaveBackendCommand>({.CommandName = "Guild:Member:Leave"});
}
