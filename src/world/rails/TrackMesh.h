#pragma once
#include "engine/graphics/Mesh.h"
#include "world/rails/Track.h"

/// Tracks as they are seen: ballast, sleepers, rails and buffer stops.
class TrackMesh : public engine::Mesh {
 public:
  explicit TrackMesh(float scale) : _scale(scale) {}

  void Add(const Track& track);

 private:
  struct Band;
  /// Where a band's cross section stands.
  struct Section {
    engine::Vector2 At;
    engine::Vector2 Heading;
  };

  void AddBand(const Band& band, std::span<const Section> sections);
  void AddSleepers(std::span<const Section> line);
  void AddBufferStop(const Section& end);

  float _scale;
};
