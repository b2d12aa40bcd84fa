#pragma once
#include "model/definitions/DefinitionBase.h"

/// A notification that the device shows while the game is closed.
struct NotificationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "notification";
  static constexpr ColumnName Columns[] = {{"TimeFromPlayerLastAction", "time_from_pla"}};

  std::int32_t Id = 0;
  std::string Title;
  std::string Text;
  std::string Profile;  ///< its profile at the device's scheduler
  std::string Data;
  std::int32_t TimeFromPlayerLastAction = 0;  ///< minutes that must pass first
  std::int32_t RepeatInterval = 0;            ///< minutes; 0: once
  bool Enabled = false;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(NotificationDefinition, (),
                      (Id, Title, Text, Profile, Data, TimeFromPlayerLastAction, RepeatInterval, Enabled))
