/*
 * Describes one row of the era table, looked up by Id, with its text, sprite and two train sounds.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/GenericAudioClip.h"

/// An era of railways: steam, diesel, electric.
struct EraDefinition : DefinitionBase {
  static constexpr std::string_view Table = "era";

  std::int32_t Id = 0;
  std::string LocaKey;
  std::string SpriteId;
  NameColumn<GenericAudioClip::train_steam> TrainRideSound;
  NameColumn<GenericAudioClip::horn_steam> TrainHornSound;

  std::int32_t Key() const { return Id; }
};
// Boost.Describe sees just the members named here, so a new field must be added too.
BOOST_DESCRIBE_STRUCT(EraDefinition, (), (Id, LocaKey, SpriteId, TrainRideSound, TrainHornSound))
