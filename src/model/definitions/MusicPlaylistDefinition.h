#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// An entry of the background music.
struct MusicPlaylistDefinition : DefinitionBase {
  static constexpr std::string_view Table = "music_playlist";
  static constexpr ColumnName Columns[] = {{"Id", "order_id"}};

  std::int32_t Id = 0;
  std::string TrackName;
  TextListColumn SoundList;  ///< played one after another

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(MusicPlaylistDefinition, (), (Id, TrackName, SoundList))
