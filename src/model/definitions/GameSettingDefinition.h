#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"

/// A number, switch or text that the server can tune. The reads without an argument throw, naming the setting, when
/// its value is of another kind.
struct GameSettingDefinition : DefinitionBase {
  static constexpr std::string_view Table = "game_settings";
  static constexpr ColumnName Columns[] = {{"Key", "name"}};
  /// Stands for a setting that is missing.
  static const Row<GameSettingDefinition> Empty;

  std::string Module;
  std::string Key;
  std::string Value;

  std::int32_t TryGetInt() const;
  bool TryGetInt(std::int32_t& result) const;
  float TryGetFloat() const;
  bool TryGetFloat(float& result) const;
  bool TryGetBool() const;  ///< "true" or "false", in any letter case
  DateTime TryGetDateTime() const;
  std::vector<std::int32_t> TryGetIntArray() const;  ///< "3;5;7"
};
BOOST_DESCRIBE_STRUCT(GameSettingDefinition, (), (Module, Key, Value))
