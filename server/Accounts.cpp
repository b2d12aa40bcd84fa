/*
 * Keeps the players and the latest answers in one state that is written to a file. It finds
 * players by login, token or session, makes new ones, links platform accounts and settles which
 * account goes on after a restore. Find and FindSession hand out copies, and a change to a copy
 * counts only once Keep has stored it. Keep marks the state as changed; Save then files the answer
 * under its request's id and writes the file.
 */
#include "server/Accounts.h"

#include <boost/json.hpp>

#include "backend/requests/ResponseData.h"
#include "engine/core/Identity.h"
#include "reflect/Json.h"
#include "server/NewPlayer.h"
#include "server/Records.h"
#include "server/Refusal.h"

namespace server {
namespace {

std::int64_t LevelOf(const Player& player) { return PlayerSummary(player).at_pointer("/GameData/Level").as_int64(); }

// The login type is part of the identity, so the same text from two platforms means two players.
// FindByIdentity comes through here as well, so a login that is too long is refused before any
// search.
std::string IdentityOf(const LoginRequestData& login) {
  constexpr std::size_t Longest = 8192;  // platforms give long ones
  std::string identity = login.LoginType + ":" + login.Identity;
  if (identity.size() > Longest) throw Refusal{BackendErrorCodes::InvalidOrExpireLoginToken, "The login is too long"};
  return identity;
}

/// The account type that a login with a platform's identity links.
std::string AccountTypeOf(std::string_view loginType) {
  if (loginType.starts_with("google")) return LoginTypeEnum::GooglePlay;
  if (loginType.starts_with("ios")) return LoginTypeEnum::GameCenter;
  return std::string(loginType);
}

// Adds the token to the summary; Restore describes both players this way.
json::value Described(const Player& player) {
  json::value described = PlayerSummary(player);
  described.as_object()["RememberMeToken"] = player.RememberMeToken;
  return described;
}

/// A client repeats only its latest requests.
void ForgetOld(std::vector<KeptAnswer>& answers) {
  constexpr std::size_t Most = 20;
  constexpr std::size_t MostBytes = 20'000'000;
  std::size_t bytes = 0;
  for (const KeptAnswer& answer : answers) bytes += answer.Text.size();
  // Drops the oldest first until both limits hold, but leaves the latest however large it is.
  // Three answers of 9 MB are 27 MB: the first goes, and 18 MB stay.
  while (answers.size() > Most || (answers.size() > 1 && bytes > MostBytes)) {
    bytes -= answers.front().Text.size();
    answers.erase(answers.begin());
  }
}

bool IsDevice(const std::string& identity) { return identity.starts_with(LoginType::DeviceId); }

}  // namespace

Accounts::Accounts(std::filesystem::path stateFile, std::filesystem::path newPlayerFile,
                   std::filesystem::path newCityFile, std::int32_t lastPlayerId)
    : _stateFile(std::move(stateFile)), _newPlayerFile(std::move(newPlayerFile)), _newCityFile(std::move(newCityFile)) {
  // Counts only while there are no players, and can only raise the number, so ids given out before
  // do not come back.
  if (_state.Players.empty()) _state.LastPlayerId = std::max(_state.LastPlayerId, lastPlayerId);
}

void Accounts::DeleteDue(DateTime now) {
  const std::size_t deleted = std::erase_if(_state.Players, [&](const Player& player) {
    // MinValue stands for a player without a date of deletion.
    return player.DeletionTime != DateTime::MinValue() && player.DeletionTime <= now;
  });
  // With |=, a change noted earlier is kept when nobody is due.
  _hasChanged |= deleted > 0;
}

// The answer is kept only if something changed; a request without effect can simply run again.
void Accounts::Save(const std::string& requestId, const std::string& answer) {
  if (std::exchange(_hasChanged, false)) {
    if (!requestId.empty() && FindAnswer(requestId) == nullptr) _state.Answers.push_back({requestId, answer});
    ForgetOld(_state.Answers);
    // Stays false until Write has returned. If Write throws, the next Save tries again, even when
    // nothing has changed since.
    _isWritten = false;
  }
  if (_isWritten) return;
  _stateFile.Write(_state);
  _isWritten = true;
}

// Points into the list of answers, so it holds only until that list changes.
const std::string* Accounts::FindAnswer(const std::string& requestId) const {
  const auto known = std::ranges::find(_state.Answers, requestId, &KeptAnswer::RequestId);
  return known == _state.Answers.end() ? nullptr : &known->Text;
}

// Takes the name from the first player who knows the guild; empty when nobody does.
std::string Accounts::GuildName(const std::string& id) const {
  for (const Player& player : _state.Players) {
    const auto found = player.Guilds.find(id);
    if (found != player.Guilds.end()) return found->second;
  }
  return {};
}

// Points into the vector of players, so it may dangle once a player is added or removed, and Keep
// can do both.
Player* Accounts::FindWhere(const std::function<bool(const Player&)>& matches) {
  const auto found = std::ranges::find_if(_state.Players, matches);
  return found == _state.Players.end() ? nullptr : &*found;
}

Player* Accounts::FindById(const std::string& playerId) {
  return FindWhere([&](const Player& player) { return player.PlayerId == playerId; });
}

Player* Accounts::FindByToken(const std::string& rememberMeToken) {
  return FindWhere(
      [&](const Player& player) { return !rememberMeToken.empty() && player.RememberMeToken == rememberMeToken; });
}

Player* Accounts::FindByIdentity(const LoginRequestData& login) {
  return FindWhere([identity = IdentityOf(login)](const Player& player) {
    return std::ranges::find(player.Identities, identity) != player.Identities.end();
  });
}

// Token and player must belong together, and an empty token opens no session.
std::optional<Player> Accounts::FindSession(const std::string& playerId, const std::string& gameAccessToken) {
  const Player* player = FindWhere([&](const Player& candidate) {
    return !gameAccessToken.empty() && candidate.GameAccessToken == gameAccessToken && candidate.PlayerId == playerId;
  });
  return player == nullptr ? std::nullopt : std::optional(*player);
}

// Only a login by identity can make a new player, and that one is not stored yet: it exists for
// others once the caller passes it to Keep. An unknown token is refused.
Player Accounts::Find(const LoginRequestData& login, DateTime now) {
  const Player* player = nullptr;
  if (login.LoginType == LoginType::RememberMeToken) {
    player = FindByToken(login.Identity);
  } else if (login.LoginType == LoginType::Impersonate) {
    const auto found = _impersonations.find(login.Identity);
    // The token leads to an id and not to a player, so one who has been deleted meanwhile is not
    // found.
    if (found != _impersonations.end()) player = FindById(found->second);
  } else {
    player = FindByIdentity(login);
    if (player == nullptr) {
      Player made = NewPlayer(now);
      made.Identities.push_back(IdentityOf(login));
      return made;
    }
  }
  if (player == nullptr) throw Refusal{BackendErrorCodes::InvalidOrExpireLoginToken, "The login is not known"};
  return *player;
}

Player Accounts::NewPlayer(DateTime now) {
  Player player;
  player.IsNew = true;
  // Passes over ids in use: after 41, with 42 taken, the new player gets 43.
  do {
    player.PlayerId = std::to_string(++_state.LastPlayerId);
  } while (FindById(player.PlayerId) != nullptr);
  player.RememberMeToken = engine::NewGuid();
  // Needs the id set above, which goes into the sections.
  BeginAnew(player, now);
  return player;
}

// Replaces only memory and sections. Id, tokens and identities stay, so the same logins still lead
// to this player.
void Accounts::BeginAnew(Player& player, DateTime now) const {
  player.Memory.clear();
  player.Sections = NewPlayerSections(_newPlayerFile, player.PlayerId, now, _newCityFile);
}

void Accounts::Keep(const Player& player) {
  Player* known = FindById(player.PlayerId);
  // Comes before any change, so a refusal leaves the stored players as they were.
  RequireStorable(player, known);
  // Erasing would invalidate the pointer to a known player, so room is made only when there is
  // none.
  if (known == nullptr) MakeRoom();
  (known == nullptr ? _state.Players.emplace_back() : *known) = player;
  _hasChanged = true;
}

// Removes the first new player when there are 10 of them, or when 100 players include a new one.
// Others are never removed: with 100 players and none of them new, the next is refused.
void Accounts::MakeRoom() {
  constexpr std::ptrdiff_t MostNew = 10;
  constexpr std::size_t Most = 100;
  std::vector<Player>& players = _state.Players;
  const std::ptrdiff_t newOnes = std::ranges::count(players, true, &Player::IsNew);
  if (newOnes >= MostNew || (newOnes > 0 && players.size() >= Most))
    players.erase(std::ranges::find(players, true, &Player::IsNew));
  if (players.size() >= Most) {
    throw Refusal{100, "There are " + std::to_string(Most) +
                           " players here, and no room for more. Choose another folder with ./play --data."};
  }
}

// Gives the device to one player alone. The player is a copy, since Keep may move the stored ones.
void Accounts::MoveDevice(const std::string& deviceId, Player to) {
  const std::string identity = IdentityOf({LoginType::DeviceId, deviceId});
  std::erase(to.Identities, identity);
  to.Identities.push_back(identity);
  Keep(to);
  // The others lose the device only after Keep has succeeded; a refusal leaves it where it was.
  for (Player& player : _state.Players) {
    if (player.PlayerId != to.PlayerId) std::erase(player.Identities, identity);
  }
}

json::value Accounts::Restore(Player current, const LoginRequestData& account) {
  const Player* owner = FindByIdentity(account);
  // An account that nobody owns is linked to the current player at once. Keep runs only in this
  // case, so the owner's pointer stays valid below.
  if (owner == nullptr) {
    current.Identities.push_back(IdentityOf(account));
    current.LoginTypes.push_back(AccountTypeOf(account.LoginType));
    Keep(current);
  }
  const bool isOwn = owner == nullptr || owner->PlayerId == current.PlayerId;
  const Player& restored = isOwn ? current : *owner;
  // A beginner has nothing to lose, and gets the older account without being asked.
  const bool isAutomatic = LevelOf(current) == 1 && LevelOf(restored) > 1;
  // Level 1 against an owner of level 12 gives AutoRestored with the owner's token. Level 5
  // against 12 gives Conflict with the current token, and the choice comes in through
  // DecideRestore.
  const char* result = isOwn ? RestoreResult::Ok : RestoreResult::Conflict;
  return json::object{{"Result", isAutomatic ? RestoreResult::AutoRestored : result},
                      {"RememberMeToken", (isAutomatic ? restored : current).RememberMeToken},
                      {"CurrentPlayer", Described(current)},
                      {"RestoredPlayer", Described(restored)},
                      {"LoginTypes", Json(current.LoginTypes)}};
}

json::value Accounts::DecideRestore(Player current, const RestoreActionRequestData& decision) {
  const Player* found = FindByToken(decision.RestoredRememberMeToken);
  if (found == nullptr) throw Refusal{BackendErrorCodes::InvalidOrExpireLoginToken, "The account is not known"};
  // A copy, because the calls of Keep below may move the stored players.
  Player restored = *found;
  // For another action, or when both are the same player, nothing is stored and the answer names
  // the account that was found.
  if (decision.Action == RestoreAction::Replace && restored.PlayerId != current.PlayerId) {
    // The platform account now brings back the player of today.
    std::ranges::remove_copy_if(restored.Identities, std::back_inserter(current.Identities), &IsDevice);
    // Each player keeps the identities of their own devices; only those of platforms change hands.
    std::erase_if(restored.Identities, [](const std::string& identity) { return !IsDevice(identity); });
    // A client that asks again finds nothing left to take.
    if (!restored.LoginTypes.empty()) current.LoginTypes = std::exchange(restored.LoginTypes, {});
    Keep(current);
    Keep(restored);
    // From here on the answer carries the token of the current player, who now owns the platform
    // account.
    restored = std::move(current);
  }
  return Json(RestoreActionResponseData{restored.RememberMeToken, restored.LoginTypes});
}

// The token is held outside the saved state, so it does not get into the file.
std::string Accounts::NewImpersonation(const std::string& playerId) {
  if (FindById(playerId) == nullptr) throw Refusal{404, "There is no player " + playerId};
  const std::string token = engine::NewGuid();
  _impersonations[token] = playerId;
  return token;
}

}  // namespace server
