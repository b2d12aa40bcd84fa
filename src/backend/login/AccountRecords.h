#pragma once
#include "backend/facade/Records.h"

// Restoring and deleting an account. Member names are the wire names.

struct RestoreGameData {
  std::int32_t Level = 0;
  std::int32_t Gems = 0;
  std::int32_t Gold = 0;
};
BOOST_DESCRIBE_STRUCT(RestoreGameData, (), (Level, Gems, Gold))

/// What the player sees of an account before choosing between two.
struct RestorePlayerDataContainer : RestorePlayerData {
  RestoreGameData GameData;
};
BOOST_DESCRIBE_STRUCT(RestorePlayerDataContainer, (RestorePlayerData), (GameData))

struct DeleteAccountInput {
  static constexpr const char* AsyncCommandName = "Game:DeleteAccount";
  std::int32_t Reason = 0;  ///< the player's answer to the question why
};
BOOST_DESCRIBE_STRUCT(DeleteAccountInput, (), (Reason))

struct KeepAccountInput {
  static constexpr const char* AsyncCommandName = "Game:KeepAccount";
};
BOOST_DESCRIBE_STRUCT(KeepAccountInput, (), ())

/// Comes with the server's error for an account that is about to be deleted.
struct AccountDeletionErrorContext {
  DateTime DeletionTime;
};
BOOST_DESCRIBE_STRUCT(AccountDeletionErrorContext, (), (DeletionTime))
