#pragma once
#include <boost/json.hpp>

#include "engine/scene/SceneBuilder.h"
#include "support/game/Game.h"

/// Makes one object, written as in a scene file, under a shown one: by default over the screens and below the popups.
inline engine::SceneObject& Stage(Game& game, std::string_view object, std::string_view parent = "Canvas/Screens") {
  const boost::json::value document = boost::json::parse(R"({"Objects": [)" + std::string(object) + "]}");
  engine::SceneBuilder builder("test");
  engine::SceneObject& made = *builder.Build(document).front();
  builder.FillFields();
  engine::SceneBuilder::PlaceUnder(made, &game.Object(parent));
  game.Step();
  return made;
}
