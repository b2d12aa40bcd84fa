/*
 * Turns the words of the command line into Options. Read lists each option with a hint and a small
 * reader that checks the value and stores it, and ProgramOption::ReadAll goes through the words
 * with that list. Sizes, touches and frame counts share ReadNumbers, while server addresses are
 * completed to a full URL. A reader returns false for a value that does not fit.
 */
#include "app/Options.h"

#include <fmt/format.h>

#include <charconv>
#include <initializer_list>
#include <string_view>

#include "backend/http/Url.h"
#include "engine/files/Files.h"
#include "utils/text/ProgramOptions.h"

namespace {

/// Reads numbers with these marks between them: "640x480".
template <class T>
bool ReadNumbers(std::string_view text, std::string_view marks, std::initializer_list<T*> numbers) {
  const char* at = text.data();
  const char* const end = at + text.size();
  for (T* number : numbers) {
    // from_chars skips no blanks and takes no plus sign, so " 640" and "+640" are refused.
    const auto [next, error] = std::from_chars(at, end, *number);
    // Written as a negated range so that a float that is not a number fails too: every comparison
    // with it is false.
    if (error != std::errc() || !(*number >= 0 && *number < 1e9)) return false;
    at = next;
    // The last number has no mark after it. In "640x480" the x is used up after 640, so 480 has to
    // be followed by the end.
    if (marks.empty()) continue;
    if (at == end || *at != marks.front()) return false;
    marks.remove_prefix(1);
    ++at;
  }
  // Anything left over makes the whole text wrong, such as the second x in "640x480x".
  return at == end;
}

/// "localhost:8080" is enough: the rest is the same for each server.
bool ReadServer(std::string address, std::string& server) {
  // An empty address is refused here as well, since it has no character other than a digit either.
  if (address.find_first_not_of("0123456789") == std::string::npos) return false;  // a port alone
  // The scheme has to be there before parsing, or the host would not be recognised as one.
  if (address.find("://") == std::string::npos) address = "http://" + address;
  const std::optional<Url> url = Url::Parse(address);
  if (!url || (url->Scheme != "http" && url->Scheme != "https")) return false;
  server = url->Path == "/" ? fmt::format("{}://{}:{}/get-endpoints", url->Scheme, url->Host, url->Port) : address;
  return true;
}

bool ReadTouch(std::string_view text, std::vector<Options::Touch>& touches) {
  Options::Touch& touch = touches.emplace_back();
  const std::size_t at = text.find('@');
  // "640,360@30" is split at the @: the left part gives X 640 and Y 360, the right part frame 30.
  // Without an @ the check stops before either part is read.
  return at != std::string_view::npos && ReadNumbers(text.substr(0, at), ",", {&touch.X, &touch.Y}) &&
         ReadNumbers(text.substr(at + 1), "", {&touch.Frame});
}

bool ReadSize(std::string_view text, Options& options) {
  constexpr int Largest = 7999;  // what can be drawn on most machines
  // ReadNumbers already refuses negative sides, but lets 0 through, so that is caught here.
  return ReadNumbers(text, "x", {&options.Width, &options.Height}) && options.Width > 0 && options.Height > 0 &&
         options.Width <= Largest && options.Height <= Largest;
}

}  // namespace

// The defaults in brackets, the largest side and the 60th frame are written out by hand here.
// Whoever changes them in Options, ReadSize or Read has to change this text too.
const char* const Options::Help = R"(The game itself. ./play starts it with a server.

Usage: kelmoor [options]
  --data DIR          where the player's own files are kept (data)
  --server ADDRESS    the game server, such as localhost:8080, in place of the one in the settings
  --link LINK         as if this link had opened the game: kelmoor://...
  --as WHO            player, or developer: then the settings hold the developers' tools (player)
  --city CITY         of a new player: plain or growing (plain); whoever has begun keeps theirs
  --scene SCENE       AppScene, the game, or ElementGallery, the parts of the interface (AppScene)
  --size WxH          of the window, no side above 7999 (1280x720)
  --frames N          ends after N frames, and needs no window
  --screenshot FILE   writes the last frame as a PNG picture; without --frames it is the 60th
  --touch X,Y@FRAME   taps there in that frame, counted from the top left; may be repeated
)";

std::optional<Options> Options::Read(std::span<char* const> words) {
  Options options;
  // The readers hold references to the local options, so this list must not be used after Read
  // returns.
  const ProgramOption known[]{
      {"--data", "a folder that can be written",
       [&](const std::string& value) {
         options.Data = value;
         engine::RequireWritableFolder(value);
         return true;
       }},
      {"--server", "an address such as localhost:8080",
       [&](const std::string& value) { return ReadServer(value, options.Server); }},
      {"--link", "a link such as kelmoor://game",
       [&](const std::string& value) {
         options.Link = value;
         // The link is stored as it came; parsing only tests whether it is one.
         return Url::Parse(value).has_value();
       }},
      {"--as", "player or developer",
       [&](const std::string& value) {
         options.IsDeveloper = value == "developer";
         return options.IsDeveloper || value == "player";
       }},
      {"--city", "plain or growing", [](const std::string& value) { return value == "plain" || value == "growing"; }},
      {"--scene", "AppScene or ElementGallery",
       [&](const std::string& value) {
         options.Scene = value;
         return value == "AppScene" || value == "ElementGallery";
       }},
      {"--size", "a size such as 1280x720, no side above 7999",
       [&](const std::string& value) { return ReadSize(value, options); }},
      {"--frames", "a number", [&](const std::string& value) { return ReadNumbers(value, "", {&options.Frames}); }},
      {"--screenshot", "a file that can be written",
       [&](const std::string& value) {
         options.Screenshot = value;
         engine::RequireWritable(value);
         return true;
       }},
      {"--touch", "a place and a frame such as 640,360@30",
       [&](const std::string& value) { return ReadTouch(value, options.Touches); }},
  };
  if (!ProgramOption::ReadAll(words, known)) return {};
  // 0 frames would run until the player leaves, and a picture of the last frame needs an end. A
  // count given by the player is kept.
  if (!options.Screenshot.empty() && options.Frames == 0) options.Frames = 60;
  return options;
}
