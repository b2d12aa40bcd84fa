#pragma once
#include "model/definitions/DefinitionBase.h"

/// The sound file of a generic sound.
struct GenericAudioClipDefinition : DefinitionBase {
  static constexpr std::string_view Table = "generic_audio";
  static constexpr ColumnName Columns[] = {{"FileName", "audio_clip_id"}};

  std::string Key;  ///< the name of a GenericAudioClip
  std::string FileName;
};
BOOST_DESCRIBE_STRUCT(GenericAudioClipDefinition, (), (Key, FileName))
