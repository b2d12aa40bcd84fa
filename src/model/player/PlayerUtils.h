#pragma once
#include <optional>
#include <string>

#include "engine/services/DocumentStore.h"
#include "model/player/PlayerModel.h"

/// The profiles of other players, as the cloud keeps them: "player/<cloud user>/player_data/profile".
namespace PlayerUtils {

inline constexpr std::string_view DATA_COLLECTION = "player_data";
inline constexpr std::string_view PROFILE_DOCUMENT = "profile";
inline constexpr std::string_view COMPANY_VALUE = "company_value";
inline constexpr std::string_view COMPANY_RANK = "company_rank";
inline constexpr std::string_view AVATAR_ID = "avatar_id";
inline constexpr std::string_view LEVEL = "level";
inline constexpr std::string_view NAME = "name";

/// None when there is no such document. What it does not say is taken as a beginner's; there is no level row.
std::optional<PlayerData> CreatePlayerFromSnapshot(const std::string& playerId,
                                                   const std::optional<engine::DocumentStore::Document>& snapshot);

}  // namespace PlayerUtils
