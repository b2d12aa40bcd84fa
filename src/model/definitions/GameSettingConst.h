/*
 * Holds the texts by which game settings are looked up, so that callers share one spelling. A
 * look-up in Definitions takes a pair, first a MODULE_ constant and then one of the key constants
 * below them. Both are plain string_view values, so the compiler notices neither a swapped pair
 * nor a key used with the wrong module. Such a mistake shows at run time as a missing setting,
 * which throws, gives an empty setting or falls back to a default, depending on the look-up.
 */
#pragma once
#include <string_view>

/// Modules and names of the game settings.
namespace GameSettingConst {

// Modules, the first half of a look-up. Each text has to match the Module of the setting's row
// exactly.
inline constexpr std::string_view MODULE_CONNECTION = "connection";
inline constexpr std::string_view MODULE_DEPOT = "depot";
inline constexpr std::string_view MODULE_DISPATCHER = "dispatcher";
inline constexpr std::string_view MODULE_EVENTS = "events";
inline constexpr std::string_view MODULE_FACTORY = "factory";
inline constexpr std::string_view MODULE_GAME = "game";
inline constexpr std::string_view MODULE_GLOBAL = "global";
inline constexpr std::string_view MODULE_PLAYER = "player";
inline constexpr std::string_view MODULE_SHIP_LOOP = "ship_loop";
inline constexpr std::string_view MODULE_TRAIN = "train";
inline constexpr std::string_view MODULE_TRAIN_RIDE = "train_ride";
inline constexpr std::string_view MODULE_TUTORIAL = "tutorial";
inline constexpr std::string_view MODULE_UI = "ui";
inline constexpr std::string_view MODULE_VIDEO_REWARD = "video_reward";
inline constexpr std::string_view MODULE_OFFER_WALL = "offer_wall";
inline constexpr std::string_view MODULE_CITY_LOOP = "city_loop";
inline constexpr std::string_view MODULE_SHOP = "shop";
inline constexpr std::string_view MODULE_DEMOGRAPHIC_SURVEY = "demographic_survey";

// Keys, the second half of a look-up. The constants don't record their module, so the caller has
// to supply the right one.
inline constexpr std::string_view SLOT_PRICE_EXPONENT = "slot_price_exponent";
inline constexpr std::string_view SLOT_PRICE_OFFSET = "slot_price_offset";
inline constexpr std::string_view DEPOT_STORAGE_MAX = "depot_storage_max";
inline constexpr std::string_view DISMANTLE_REDUCTION_COEFFICIENT = "dismantle_reduction_coefficient";
// The prefix is in the constant alone: the text is just "min_level", which says nothing of ships
// without its module.
inline constexpr std::string_view SHIP_LOOP_MIN_LEVEL = "min_level";
inline constexpr std::string_view SHIP_LOOP_TRAIN_TICKET = "are_ship_loop_tickets_enabled";
inline constexpr std::string_view FACTORY_LEVELS_BEFORE_PREVIEW_NEXT_PRODUCT = "levels_before_preview_next_product";
inline constexpr std::string_view MAX_VIDEO_DURATION = "max_video_duration";
// With MODULE_PLAYER this gives the pair "player" and "max_level".
inline constexpr std::string_view MAX_LEVEL = "max_level";
inline constexpr std::string_view MAX_XP_IN_LAST_LEVEL = "max_xp_in_last_level";
inline constexpr std::string_view LEADER_BOARD_REFRESH_INTERVAL = "leader_board_refresh_interval";
inline constexpr std::string_view MINIEVENT_TRACKING_INTERVAL = "minievent_tracking_interval";
inline constexpr std::string_view COMMUNITY_TEAM_BOARD_INTERVAL = "community_team_board_refresh_interval";
inline constexpr std::string_view COMMUNITY_CONTRIBUTION_BOARD_INTERVAL =
    "community_contribution_board_refresh_interval";
inline constexpr std::string_view DISPATCHER_PRIORITY_LEVEL_THRESHOLD = "permanent_dispatcher_priority_level_threshold";
inline constexpr std::string_view TRAIN_RIDE_POPUP_ENABLED = "train_ride_popup_enabled";
inline constexpr std::string_view SPEED_UP_FREE_LIMIT = "speed_up_free_limit";
// The text ends in "lvl", unlike the other level keys, and must stay so to match.
inline constexpr std::string_view OFFER_WALL_MIN_NOTIFICATION_LEVEL = "offer_wall_notification_lvl";
// The platform is part of the text, "_ios" here and "_android" in the next key, but not of the
// constant's name. Nothing here picks one by platform; that is up to the caller.
inline constexpr std::string_view REPLACE_OFFER_WALL_WITH_SURVEYS = "replace_offer_wall_with_surveys_ios";
inline constexpr std::string_view REPLACE_OFFER_WALL_WITH_FYBER = "replace_offer_wall_with_fyber_android";
inline constexpr std::string_view OFFER_WALL_BUILDING_ENABLED = "offer_wall_building_enabled";
inline constexpr std::string_view POPULATION_MAX_HOUR_COEFFICIENT = "population_max_hour_coefficient";
inline constexpr std::string_view CITY_CURRENCY_TAB_LEVEL = "city_currency_tab_level";
inline constexpr std::string_view SHOP_VERSION = "shop_version";
inline constexpr std::string_view DEMOGRAPHIC_SURVEY_COOLDOWN = "demographic_survey_cooldown";
inline constexpr std::string_view MAX_DISMANTLING_RARITY_ID = "max_dismantling_rarity_id";
inline constexpr std::string_view MARKER_SCALE = "marker_scale";
inline constexpr std::string_view RESTART_AFTER_LOST_CONNECTION_WARNING = "restart_after_lost_connection_warning";
inline constexpr std::string_view POPUP_DELAY_ON_GAME_START = "popup_delay_on_game_start";
inline constexpr std::string_view FIRST_SEQUENCE = "first_sequence";
inline constexpr std::string_view RESTART_AFTER_APP_IN_BACKGROUND_TIME = "restart_after_app_in_background_time";

}  // namespace GameSettingConst
