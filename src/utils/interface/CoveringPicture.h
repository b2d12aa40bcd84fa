#pragma once
#include "utils/interface/VertexModifier.h"

/// Lets the image beside it fill its rectangle without distorting the sprite: what is too wide or too high sticks out.
class CoveringPicture : public VertexModifier {
 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

  BOOST_DESCRIBE_CLASS(CoveringPicture, (), (), (), ())
};
