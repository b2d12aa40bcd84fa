#pragma once
#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "reflect/Json.h"

/// The player of server/new-player.json, with gold, gems and keys for most of what is sold.
inline boost::json::value RichPlayer() {
  boost::json::value player = reflect::ParseJson(engine::ReadTextFile("server/new-player.json"));
  for (boost::json::value& article : player.at("warehouse").at("Articles").as_array()) {
    for (const auto& [id, amount] : {std::pair(2, 500), {3, 5000}, {4, 100}}) {
      if (article.at("Id") == id) article.at("Amount") = amount;
    }
  }
  return player;
}
