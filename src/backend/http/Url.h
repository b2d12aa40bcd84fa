#pragma once
#include <optional>
#include <string>

/// The parts of an address, of any scheme.
struct Url {
  std::string Scheme;
  std::string Host;
  std::string Port;  ///< the scheme's own when the address names none; empty for schemes without one
  std::string Path;  ///< as written, at least "/"

  /// None for a text that is no address.
  static std::optional<Url> Parse(const std::string& text);

  bool IsLoopback() const;
  /// Says whether the other address is on the same server, perhaps now over a secure connection.
  bool Covers(const Url& other) const;
};
