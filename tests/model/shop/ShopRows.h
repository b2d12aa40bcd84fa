#pragma once
#include <string>

#include "model/trains/TrainRows.h"

/// The country of TrainRows with a shop. Region 1 doubles gold, triples city currency and gives half as many train
/// parts again.
inline const std::string ShopRows = std::string(TrainRows) + R"(
  INSERT INTO article (id, type_id) VALUES (4, 1), (8, 1), (9, 1), (17, 1), (50, 1);
  UPDATE region_v2 SET gold_amount_coefficient = 2, city_currency_coefficient = 3,
    train_upgrade_price_coefficient = 1.5 WHERE id = 1;

  INSERT INTO container (id, train_part_rarity_max_sum_amount, train_part_rarity_amount, train_rarity_chance,
    train_specific, train_region) VALUES
    (1, 100, '1;4;20;100', '', '', ''), (2, 0, '', '0;60;40;0', '', ''), (3, 0, '', '100;0;0;0', '', '2'),
    (4, 50, '', '100;0;0;0', '5;1', '');
  INSERT INTO offer_region_probability (player_region_id, probability_region_id) VALUES (1, '1;2');
  INSERT INTO offer_container (id, price_article_id, price_article_amount, cool_down_duration, availability_count,
    containers, min_player_level) VALUES
    (1, 4, 50, 60, -1, '1', 1), (2, 16, 1, 0, 2, '1', 1), (3, 4, 10, 0, -1, '2;3', 1), (4, 4, 10, 0, -1, '4', 2);

  INSERT INTO offer_daily (id, availability_count) VALUES (1, 1), (2, -1);
  INSERT INTO offer_gold (id, price_article_id, price_article_amount, coefficient) VALUES (1, 2, 30, 0.1);

  INSERT INTO offer_special (id, offer_special_pack, shop_element) VALUES
    (1, '12;11;13', 'special_offer_staged'), (2, '14', 'temporary_dispatcher');
  INSERT INTO offer_special_pack (id, availability_count, required_pack_id, in_app_purchase_id, price, rewards) VALUES
    (11, 1, 0, 0, '{"Id": 2, "Amount": 10}', '{"Items": [{"Id": 8, "Value": 6, "Amount": 7}]}'),
    (12, -1, 11, 0, '{"Id": 17, "Amount": 1}', '{"Items": [{"Id": 8, "Value": 3, "Amount": 5}]}'),
    (13, -1, 0, 5, '{"Id": 2, "Amount": 1}', '{"Items": [{"Id": 8, "Value": 2, "Amount": 500}]}'),
    (14, -1, 0, 0, '{"Id": 2, "Amount": 1}', '{"Items": [{"Id": 8, "Value": 6, "Amount": 1}, {"Id": 6, "Value": 9}]}');
  INSERT INTO unlocked_content (id, content_type) VALUES (9, 2);
  UPDATE destination SET unlocked_by = 9 WHERE id = 50;

  INSERT INTO market (id, total_purchase_limit) VALUES (1, 3), (2, -1);
  INSERT INTO voucher (id, price) VALUES (1, '{"Id": 2, "Amount": 5}'), (2, '{"Id": 17, "Amount": 1}'), (3, '');
)";
