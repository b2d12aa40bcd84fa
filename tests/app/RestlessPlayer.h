#pragma once
#include <map>
#include <random>
#include <string>
#include <vector>

#include "support/game/Game.h"

/// Does whatever hands can do without waiting for anything, and taps rather what it has not tried yet.
class RestlessPlayer {
 public:
  /// Players of different names do different things.
  explicit RestlessPlayer(std::string_view name);

  void TakeTurn(Game& game);
  /// Calms down and looks for the way out of whatever is on the screen; says whether it found the HUD.
  bool FindWayBack(Game& game);
  /// The popups, lesson and filter that stand between the player and the HUD.
  static std::string WhatHolds(Game& game);

  /// From 0 to below the count.
  int Draw(int count) { return static_cast<int>(_random() % static_cast<unsigned>(count)); }
  void Remember(const std::string& deed);
  /// The last deeds, one a line.
  std::string Story() const;

 private:
  struct Target {
    std::string Path;
    engine::Vector2 Point;
  };

  void Tap(Game& game);
  void TapTwice(Game& game);
  void TapTwoThingsAtOnce(Game& game);
  void HoldWhileTimePasses(Game& game);
  void Drag(Game& game);
  void TurnWheel(Game& game);
  void PressKey(Game& game);
  void Type(Game& game);
  void Idle(Game& game);
  void Doze(Game& game);
  void LookAway(Game& game);
  void TryWayOut(Game& game, int attempt);

  engine::Vector2 Anywhere();
  /// One point of the screen for each thing that a tap reaches now.
  std::vector<Target> Targets();
  engine::Vector2 Aim(Game& game, const std::string& deed);

  std::mt19937 _random;
  std::map<std::string, int> _taps;
  std::vector<std::string> _story;
};
