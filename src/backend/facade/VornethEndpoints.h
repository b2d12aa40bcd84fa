/*
 * Holds the keys for GetUrl, which compares them exactly with the names in the server's list. A
 * changed text here therefore leads to an empty address and not to an error at the lookup.
 */
#pragma once
/// The names under which the server announces its addresses.
namespace VornethEndpoints {
constexpr const char* Login = "login";
// Takes single commands, from SendApiCommand and the asynchronous sender, while the collection
// below serves the sender that works in batches.
constexpr const char* CommandProcessing = "command_processing";
constexpr const char* CommandProcessingCollection = "command_processing_collection";
constexpr const char* Api = "api";
constexpr const char* Eula = "eula";
constexpr const char* Privacy = "privacy";
constexpr const char* SupportUrl = "support_url";
constexpr const char* AppLogs = "applogs";
constexpr const char* DwhEvents = "dwh_events";
constexpr const char* Definitions = "definitions";
constexpr const char* StartGame = "start_game";
// Constant and wire name differ here and in some lines below; the quoted text is what counts.
constexpr const char* RestoreUrl = "login_restore_url";
constexpr const char* RestoreActionUrl = "restore_decision_url";
constexpr const char* StoreNotificationToken = "store_notification_token";
constexpr const char* CloudAuthToken = "firebase_auth_token";
constexpr const char* CloudDbUrl = "firebase_db";
constexpr const char* UpdateDeviceId = "update_device_id";
constexpr const char* CdnEndpoint = "cdn_enpoint";
constexpr const char* ImpersonateLink = "impersonate_link";
/// Its address holds ":category:", ":id:" and ":bracket:".
constexpr const char* Leaderboard = "leaderboard";
}  // namespace VornethEndpoints
