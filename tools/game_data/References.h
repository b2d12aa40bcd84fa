#pragma once
#include "Source.h"

/// Finds the rows that other rows name, by their key or by the name a designer gave them.
class References {
 public:
  explicit References(const Source& source);

  /// The table whose rows a column names; empty when it names none.
  static std::string_view TargetOf(const SourceTable& table, const SourceRow& row, std::string_view column);
  /// The same for a requirement of a train: "rarity", "era".
  static std::string_view TargetOfRequirement(std::string_view type);

  /// The key of the row that a value names. Throws, naming it, when there is no such row; 0 and less name none on
  /// purpose.
  boost::json::value Find(std::string_view target, const boost::json::value& name) const;

 private:
  std::map<std::string, std::map<std::string, boost::json::value, std::less<>>, std::less<>> _keys;
  std::map<std::string, boost::json::value> _regionNumbers;
};
