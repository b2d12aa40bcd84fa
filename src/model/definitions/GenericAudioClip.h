/*
 * Numbers the generic sounds and makes their names readable at run time through Boost.Describe.
 * The names are data as well: the Key of a GenericAudioClipDefinition holds one, so renaming an
 * enumerator means changing the game data too.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>

/// The sounds that belong to no single thing; the game data names their files.
enum class GenericAudioClip : std::int32_t {
  // Values count up from 0, so inserting a sound in the middle shifts those after it.
  popup_open,
  popup_close,
  collect_article_generic,
  build_building,
  upgrade_building,
  product_start,
  product_finished,
  drag_start,
  drop,
  collect_clicked,
  ok_clicked,
  can_not_click,
  container_purchase,
  container_open,
  container_collect,
  speed_up,
  train_disassemble,
  train_upgrade,
  whistle,
  collect_gold,
  gems,
  train_electric,
  train_steam,
  train_diesel,
  horn_electric,
  horn_steam,
  horn_diesel,
  horn_speedboat
};
// A sound left out here still compiles but has no described name.
BOOST_DESCRIBE_ENUM(GenericAudioClip, popup_open, popup_close, collect_article_generic, build_building,
                    upgrade_building, product_start, product_finished, drag_start, drop, collect_clicked, ok_clicked,
                    can_not_click, container_purchase, container_open, container_collect, speed_up, train_disassemble,
                    train_upgrade, whistle, collect_gold, gems, train_electric, train_steam, train_diesel,
                    horn_electric, horn_steam, horn_diesel, horn_speedboat)
