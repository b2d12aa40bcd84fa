#pragma once
#include <string>

#include "model/shop/ShopRows.h"

/// The shop's country in a season of events:
///   event 1: from the start, with the tracks 1 (open), 2 (behind content 9), 3 (community, follows track 1);
///   event 2: from level 2, with a track and the voucher of event 1; event 3: in the teams of community 5.
inline const std::string EventRows = ShopRows + R"(
  INSERT INTO article (id, type_id, event_id) VALUES (33, 1, 0), (200, 2, 1);
  INSERT INTO event (id, level_from, milestone_ids, community_id, contract_list_id, ship_contract_list_id, calendar_id,
    voucher_id, content_factory_ids, content_region_id) VALUES
    (1, 1, '1;2;3', 0, 4, 6, 0, 1, '7;8', 9), (2, 2, '1', 0, 0, 0, 0, 1, '', 0), (3, 1, '', 5, 0, 0, 0, 0, '', 0);
  INSERT INTO milestone (id, type, article_id_to_collect, referenced_by, unlocked_by, max_progress, rewards) VALUES
    (1, 'Event', 33, 0, 0, 40, '{"Items": [{"Id": 8, "Value": 3, "Amount": 1}]}'), (2, 'Event', 33, 0, 9, 40, ''),
    (3, 'Community', 33, 1, 0, 40, '');
  INSERT INTO milestone_reward (milestone_id, milestone_level, milestone_count, referenced_by_milestone_count,
    space_before, rewards) VALUES
    (1, 1, 10, 0, 1, '{"Items": [{"Id": 8, "Value": 3, "Amount": 5}, {"Id": 8, "Value": 2, "Amount": 1}, {"Id": 1, "Value": 1, "Amount": 1}]}'),
    (1, 2, 20, 0, 3, '{"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}'), (2, 1, 10, 0, 0, '{"Items": []}'),
    (3, 2, 20, 25, 0, '{"Items": []}'), (3, 1, 10, 5, 0, '{"Items": []}');  -- in no order
  INSERT INTO event_shop (event_id, slot, level_from, level_to, price_article_id, price_article_amount, rewards) VALUES
    (1, 2, 1, 1, 2, 5, '{"Items": [{"Id": 1, "Value": 1, "Amount": 1}]}'), (1, 1, 1, 9, 17, 1, '{"Items": [{"Id": 8, "Value": 3, "Amount": 5}]}'),
    (1, 3, 2, 9, 2, 1, '');
  INSERT INTO factory (id, starting_slot_count) VALUES (7, 1);
  INSERT INTO ship_contract_list (id, introductory_slots) VALUES (6, '1');
  INSERT INTO ship_contract_slot (contract_list_id, slot, one_contract_purchase) VALUES (6, 1, 1);
  INSERT INTO region_progression (region_id, visible) VALUES (9, 1);
  INSERT INTO community (id) VALUES (5);
  INSERT INTO community_team (community_id, id) VALUES (5, 1);
)";
