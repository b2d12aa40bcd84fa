#pragma once
/// The game data of a small country, for tests about trains and the places that they go to:
///   region 1 (the player's), 2 (from level 5) and 9 (an event's);
///   trains 1 (Common), 2 (Rare) and 3 (Epic) of region 1, 4 of region 2, 5 of events; power 10, 20 and 30 at level 1;
///   locations 1 to 5; a job location at 1 and at 2, destinations at 3 (gold), 4 (three trains in 600 s) and 5.
inline constexpr const char* TrainRows = R"(
  INSERT INTO article (id, type_id) VALUES (1, 1), (2, 1), (3, 1), (6, 1), (7, 1), (16, 1), (100, 2), (101, 2);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 100);
  INSERT INTO player_level (level, xp) VALUES (1, 1000), (2, 1000);
  INSERT INTO region_v2 (id, ordering, type_id, level_req) VALUES (1, 1, 1, 1), (2, 2, 1, 5), (9, 9, 2, 1);
  INSERT INTO game_settings (module, name, value) VALUES ('depot', 'depot_storage_max', '6'),
    ('train', 'max_dismantling_rarity_id', '2'), ('train', 'dismantle_reduction_coefficient', '0.5'),
    ('game', 'speed_up_free_limit', '30'), ('player', 'max_level', '2'), ('player', 'max_xp_in_last_level', '500');

  INSERT INTO train (id, region, rarity_id, era_id, event_id, max_level) VALUES
    (1, 1, 1, 1, 0, 2), (2, 1, 2, 1, 0, 3), (3, 1, 3, 2, 0, 3), (4, 2, 1, 1, 0, 3), (5, 1000, 1, 1, 7, 3);
  INSERT INTO train_level (train_level, power) VALUES (1, '10;20;30'), (2, '15;25;35'), (3, '20;30;40');
  INSERT INTO train_upgrade (train_level, train_region, train_rarity, train_parts, gold) VALUES
    (1, 1, 1, '7', 5), (2, 1, 1, '4;2', 100), (1, 1, 2, '0;3', 0);
  INSERT INTO offer_permanent_dispatcher (level, slots_count, unlock_level, article_id, article_amount) VALUES
    (1, 3, '1', '3', '10'), (2, 5, '2;1', '3;2', '50;20');
  INSERT INTO temporary_dispatcher (id) VALUES (1), (2);
  INSERT INTO offer_temporary_dispatcher (id, article_id, article_amount, duration, dispatcher_id) VALUES
    (11, 2, 5, 3600, 1), (12, 16, 1, 1800, 1);
  INSERT INTO video_reward (id, cool_down_duration) VALUES (2, 900), (4, 600);

  INSERT INTO Location (id, region) VALUES (1, 1), (2, 1), (3, 1), (4, 1), (5, 9);
  INSERT INTO job_type (id, is_single_expedition) VALUES (1, 0), (2, 1);
  INSERT INTO job_slot (id, level_from, type_id) VALUES (1, 1, 1), (2, 1, 2), (3, 2, 1);
  INSERT INTO job_location_v2 (job_location_id, location_id, region_id, level_from, unlocked_by) VALUES
    (10, 1, 1, 1, ''), (20, 2, 1, 1, '8');
  INSERT INTO unlocked_content (id) VALUES (8);
  INSERT INTO replacement (id, delay_after_replaced, replace_gem_amount) VALUES (1, 300, 4);
  INSERT INTO destination (id, location_id, article_id, time, multiplier, capacity, train_limit, refresh_time) VALUES
    (30, 3, 3, 2400, 1, 5, -1, 0), (40, 4, 101, 60, 2, 5, 3, 600), (50, 5, 101, 60, 1, 5, -1, 0);
)";
