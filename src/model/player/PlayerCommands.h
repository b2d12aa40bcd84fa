#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

struct PlayerLevelUpInput {};
BOOST_DESCRIBE_STRUCT(PlayerLevelUpInput, (), ())

struct ClaimCompanyRankInput {};
BOOST_DESCRIBE_STRUCT(ClaimCompanyRankInput, (), ())

struct PlayerChangeAvatarInput {
  std::int32_t AvatarId = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerChangeAvatarInput, (), (AvatarId))

/// Sent alone and awaited; the name changes when the server says so.
struct PlayerChangeNameInput {
  static constexpr const char* AsyncCommandName = "Player:ChangeName";
  std::string PlayerName;
};
BOOST_DESCRIBE_STRUCT(PlayerChangeNameInput, (), (PlayerName))
