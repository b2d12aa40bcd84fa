#pragma once
#include "utils/interface/VertexModifier.h"

/// Moves the corners of a graphic, each on its own.
class SkewedQuad : public VertexModifier {
 public:
  enum class Corner {
    None = 0,
    Top = 1,
    Bottom = 2,
    Right = 4,
    Left = 8,
    TopRight = Top | Right,
    BottomRight = Bottom | Right,
    TopLeft = Top | Left,
    BottomLeft = Bottom | Left
  };

  /// Zero for anything but the four corners.
  engine::Vector3 GetOffset(Corner corner) const;

 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

 private:
  engine::Vector3 _topLeftOffset{0, 0, 0};
  engine::Vector3 _topRightOffset{0, 0, 0};
  engine::Vector3 _bottomLeftOffset{0, 0, 0};
  engine::Vector3 _bottomRightOffset{0, 0, 0};
  BOOST_DESCRIBE_CLASS(SkewedQuad, (), (), (), (_topLeftOffset, _topRightOffset, _bottomLeftOffset, _bottomRightOffset))
};
