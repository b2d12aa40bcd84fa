#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>

/// What the game was started with.
struct Options {
  struct Touch {
    float X = 0;
    float Y = 0;
    int Frame = 0;
  };

  int Frames = 0;    ///< 0 runs until the player leaves
  std::string Data;  ///< empty: the project's own
  std::string Scene = "AppScene";
  std::string Server;      ///< where the client asks for the server's addresses; empty: as the settings say
  std::string Link;        ///< the link that opened the game
  std::string Screenshot;  ///< the last frame goes into this file
  bool IsDeveloper = false;
  int Width = 1280;
  int Height = 720;
  std::vector<Touch> Touches;

  /// What --help says.
  static const char* const Help;
  /// None when only the help is asked for. Throws std::invalid_argument, which names the option, when one is wrong.
  static std::optional<Options> Read(std::span<char* const> words);
};
