#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "backend/facade/Records.h"
#include "server/StateFile.h"

namespace server {

/// All players, how they get in, and the file that keeps them. Players are given out as copies: what a request does to
/// one counts when it is kept.
class Accounts {
 public:
  /// Without a state file the players end with the server. A new player's state: see NewPlayerSections.
  Accounts(std::filesystem::path stateFile, std::filesystem::path newPlayerFile, std::filesystem::path newCityFile,
           std::int32_t lastPlayerId);
  /// Whoever has asked for it, and had their time to think it over, is a stranger from now on.
  void DeleteDue(DateTime now);
  /// In the place of the player of this id, or as a new one. Throws when the next start could not read them.
  void Keep(const Player& player);
  /// Does nothing when nothing has changed. The answer is saved with the change. What cannot be written is written with
  /// one of the next answers.
  void Save(const std::string& requestId, const std::string& answer);
  /// None for a request that is new or has changed nothing. Any other must not run again, not even after a new start.
  const std::string* FindAnswer(const std::string& requestId) const;

  /// Under which any of the players has founded it; empty when none did.
  std::string GuildName(const std::string& id) const;
  /// None when there is no such session.
  std::optional<Player> FindSession(const std::string& playerId, const std::string& gameAccessToken);
  /// The player whom the login means; a new one, not kept yet, for an unknown device or platform account.
  Player Find(const LoginRequestData& login, DateTime now);
  /// As a new player, who still has the same account.
  void BeginAnew(Player& player, DateTime now) const;
  /// A device belongs to the player who used it last.
  void MoveDevice(const std::string& deviceId, Player to);
  /// Links the platform account to the player, or tells whose it is.
  boost::json::value Restore(Player current, const LoginRequestData& account);
  boost::json::value DecideRestore(Player current, const RestoreActionRequestData& decision);
  /// A token that logs in as that player, as long as the server runs.
  std::string NewImpersonation(const std::string& playerId);

 private:
  Player* FindWhere(const std::function<bool(const Player&)>& matches);
  Player* FindById(const std::string& playerId);
  Player* FindByToken(const std::string& rememberMeToken);
  Player* FindByIdentity(const LoginRequestData& login);
  Player NewPlayer(DateTime now);
  void MakeRoom();

  const StateFile _stateFile;
  const std::filesystem::path _newPlayerFile;
  const std::filesystem::path _newCityFile;
  State _state = _stateFile.Read();
  bool _hasChanged = false;                            ///< since the last answer
  bool _isWritten = true;                              ///< not while the disk is full
  std::map<std::string, std::string> _impersonations;  ///< player ids by token
};

}  // namespace server
