#pragma once
#include "world/rails/PathsCreatorData.h"

/// One pair of rails.
struct Track {
  VertexPath Line;
  bool EndsAtBufferStop = false;
  std::string ShownBy;  ///< as in its PathData
};

/// The tracks that the drawn paths stand for, with a vertex wherever two of them cross. Double tracks lie as far apart
/// as trains of this scale need.
std::vector<Track> LayTracks(const PathsCreatorData& drawn, float scale = 1);
