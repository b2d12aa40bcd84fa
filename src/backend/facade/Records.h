/*
 * Defines the plain records that are turned into JSON for requests and filled from JSON answers.
 * Each answer derives from ResponseData, which brings the success flag, error and time, and adds
 * its own content as Data. The describe macro after a record lists its members for reflection, so
 * a new member has to be added there too. The facade fills several request records by position,
 * which makes the order of their members matter.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "backend/requests/ResponseData.h"

// The bodies and answers of the game server's addresses. Member names are the wire names.

struct EndpointData {
  // The key in the facade's address map; a name that comes twice in one list makes
  // GetEndpointsAsync throw.
  std::string Name;  ///< one of VornethEndpoints
  std::string Url;
};
BOOST_DESCRIBE_STRUCT(EndpointData, (), (Name, Url))

struct EndpointsData {
  std::vector<EndpointData> Endpoints;
  /// Groups are loaded one after the other, the addresses of a group at the same time.
  std::vector<std::vector<std::string>> InitialDataUrls;
};
BOOST_DESCRIBE_STRUCT(EndpointsData, (), (Endpoints, InitialDataUrls))

struct EndpointsResponseData : ResponseData {
  // Used inside GetEndpointsAsync, which passes on just the ResponseData part.
  EndpointsData Data;
};
BOOST_DESCRIBE_STRUCT(EndpointsResponseData, (ResponseData), (Data))

/// Ways to log in.
namespace LoginType {
// These texts go into LoginRequestData::LoginType. They are spelled differently from the linked
// accounts below, "cn_game_account" here against "cnGameAccount" there, so the two sets cannot
// stand in for each other.
constexpr const char* Guest = "guest";
constexpr const char* RememberMeToken = "remember_me_token";
constexpr const char* Email = "email";
constexpr const char* Registration = "registration";
constexpr const char* GoogleIdToken = "google_id_token";
constexpr const char* GoogleAuthCode = "google_auth_code";
constexpr const char* AppleGameCenterIdentity = "ios";
constexpr const char* AppleGameCenterSignature = "ios_signature";
constexpr const char* Facebook = "facebook";
constexpr const char* DeviceId = "device_id";
constexpr const char* DeviceIdWithMigration = "device_id_with_migration";
constexpr const char* Impersonate = "impersonate";
constexpr const char* ChinaGameAccount = "cn_game_account";
constexpr const char* ChinaRID = "cn_rid";
}  // namespace LoginType

/// Accounts that may be linked to a player, in the `LoginTypes` lists.
namespace LoginTypeEnum {
constexpr const char* GooglePlay = "google";
constexpr const char* GameCenter = "iOs";
constexpr const char* GameCenterTeam = "ios_team";
constexpr const char* ChinaRealNameId = "cnRealNameId";
constexpr const char* ChinaGameAccount = "cnGameAccount";
}  // namespace LoginTypeEnum

struct LoginRequestData {
  std::string LoginType;
  std::string Identity;  ///< what the login type needs: a token, the device id, a platform's code
  // Optional, so that a login without credentials can be told from one with an empty text.
  std::optional<std::string> Credentials;
  std::optional<std::string> Language;
};
BOOST_DESCRIBE_STRUCT(LoginRequestData, (), (LoginType, Identity, Credentials, Language))

struct LoginResponseData {
  // SetSessionData copies the player id and the access token into the common headers, so later
  // requests carry them without naming them in their bodies.
  std::string PlayerId;
  std::string GameAccessToken;
  // Unlike the access token it travels in request bodies, where it tells the server which player a
  // device update or a restore is about.
  std::string RememberMeToken;  ///< for the next login and for restores
  std::string DeviceId;
  std::string SupportUrl;
  std::vector<std::string> LoginTypes;  ///< linked accounts
};
BOOST_DESCRIBE_STRUCT(LoginResponseData, (),
                      (PlayerId, GameAccessToken, RememberMeToken, DeviceId, SupportUrl, LoginTypes))

struct LoginResponse : ResponseData {
  LoginResponseData Data;
};
BOOST_DESCRIBE_STRUCT(LoginResponse, (ResponseData), (Data))

struct DefinitionsResponseData {
  std::string Version;
  // DownloadDefinitionsAsync takes such a checksum and compares it with that of the received
  // bytes.
  std::string Checksum;  ///< SHA-1 of the file, lower-case hex
  std::string Url;
};
BOOST_DESCRIBE_STRUCT(DefinitionsResponseData, (), (Version, Checksum, Url))

struct DefinitionsResponse : ResponseData {
  DefinitionsResponseData Data;
};
BOOST_DESCRIBE_STRUCT(DefinitionsResponse, (ResponseData), (Data))

struct CloudAuthTokenResponseData {
  std::string Uid;
  std::string Token;
  std::string Env;
};
BOOST_DESCRIBE_STRUCT(CloudAuthTokenResponseData, (), (Uid, Token, Env))

struct CloudAuthTokenResponse : ResponseData {
  CloudAuthTokenResponseData Data;
};
BOOST_DESCRIBE_STRUCT(CloudAuthTokenResponse, (ResponseData), (Data))

struct SupportUrlData {
  std::string Url;
};
BOOST_DESCRIBE_STRUCT(SupportUrlData, (), (Url))

struct SupportUrlResponse : ResponseData {
  SupportUrlData Data;
};
BOOST_DESCRIBE_STRUCT(SupportUrlResponse, (ResponseData), (Data))

struct StoreNotificationTokenRequestData {
  std::string Token;
};
BOOST_DESCRIBE_STRUCT(StoreNotificationTokenRequestData, (), (Token))

struct UpdateDeviceIdRequestData {
  // Filled by position as {token, device id}. Both are strings, so a swap of these members would
  // still compile and send each value under the other's name.
  std::string RememberMeToken;
  std::string DeviceId;
};
BOOST_DESCRIBE_STRUCT(UpdateDeviceIdRequestData, (), (RememberMeToken, DeviceId))

namespace RestoreResult {
constexpr const char* AutoRestored = "auto_restored";
constexpr const char* Ok = "ok";
constexpr const char* Conflict = "conflict";
}  // namespace RestoreResult

namespace RestoreAction {
// The two values for RestoreActionRequestData::Action.
constexpr const char* Restore = "restore";
constexpr const char* Replace = "replace";
}  // namespace RestoreAction

struct RestoreRequestData {
  // The token of the player who is logged in now; RestoreWith holds the login that leads to the
  // other account.
  std::string CurrentRememberMeToken;
  LoginRequestData RestoreWith;
};
BOOST_DESCRIBE_STRUCT(RestoreRequestData, (), (CurrentRememberMeToken, RestoreWith))

struct RestorePlayerData {
  // The least that a player record must have; the template below accepts types derived from this
  // one and may show more of each player.
  std::string PlayerId;
  std::string RememberMeToken;
};
BOOST_DESCRIBE_STRUCT(RestorePlayerData, (), (PlayerId, RememberMeToken))

/// Over a player record that derives from RestorePlayerData.
template <std::derived_from<RestorePlayerData> T>
struct RestoreResponseData {
  std::string Result;  ///< one of RestoreResult
  std::string RememberMeToken;
  T CurrentPlayer;
  T RestoredPlayer;
  std::vector<std::string> LoginTypes;
  // Described inside the class, because the macro for plain structs cannot name a template from
  // outside. The two empty lists at the end stand for protected and private members.
  BOOST_DESCRIBE_CLASS(RestoreResponseData, (), (Result, RememberMeToken, CurrentPlayer, RestoredPlayer, LoginTypes),
                       (), ())
};

template <class T>
struct RestoreResponse : ResponseData {
  // Passes the condition on: T is unconstrained above, but this member compiles only for a T that
  // derives from RestorePlayerData.
  RestoreResponseData<T> Data;
  BOOST_DESCRIBE_CLASS(RestoreResponse, (ResponseData), (Data), (), ())
};

struct RestoreActionRequestData {
  // RestoreActionAsync fills these three strings by position: the current token, the restored
  // token, the action. The order here must stay the same as there.
  std::string CurrentRememberMeToken;
  std::string RestoredRememberMeToken;
  std::string Action;  ///< one of RestoreAction
};
BOOST_DESCRIBE_STRUCT(RestoreActionRequestData, (), (CurrentRememberMeToken, RestoredRememberMeToken, Action))

struct RestoreActionResponseData {
  // Comes back in the answer and is not put into the stored session by RestoreActionAsync; that is
  // left to the caller.
  std::string RememberMeToken;
  std::vector<std::string> LoginTypes;
};
BOOST_DESCRIBE_STRUCT(RestoreActionResponseData, (), (RememberMeToken, LoginTypes))

struct RestoreActionResponse : ResponseData {
  RestoreActionResponseData Data;
};
BOOST_DESCRIBE_STRUCT(RestoreActionResponse, (ResponseData), (Data))
