/*
 * Three mesh modifiers that tint by position: along y, along x, or between four corner colours.
 * Their setters replace all colours together and mark the graphic dirty, and the tint is worked
 * out when the mesh is next modified.
 */
#pragma once
#include "utils/interface/VertexModifier.h"

/// Tints a graphic from its highest to its lowest corner.
class VerticalGradient : public VertexModifier {
 public:
  void SetColors(engine::Color top, engine::Color bottom);
  engine::Color TopColor() const { return _topColor; }
  engine::Color BottomColor() const { return _bottomColor; }

 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

  // Derived classes can write these two, but only SetColors also marks the graphic dirty.
  engine::Color _topColor;
  engine::Color _bottomColor;
  BOOST_DESCRIBE_CLASS(VerticalGradient, (), (), (_topColor, _bottomColor), ())
};

// Tints from the leftmost to the rightmost corner; height has no influence.
class HorizontalGradient : public VertexModifier {
 public:
  void SetColors(engine::Color left, engine::Color right);
  engine::Color LeftColor() const { return _leftColor; }
  engine::Color RightColor() const { return _rightColor; }

 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

  engine::Color _leftColor;
  engine::Color _rightColor;
  BOOST_DESCRIBE_CLASS(HorizontalGradient, (), (), (_leftColor, _rightColor), ())
};

// Blends four colours, across and then upwards. With the same colour at both left corners and
// another at both right ones it looks like HorizontalGradient.
class FourwayGradient : public VertexModifier {
 public:
  // Takes the top pair first, each pair from left to right.
  void SetColors(engine::Color topLeft, engine::Color topRight, engine::Color bottomLeft, engine::Color bottomRight);
  engine::Color TopLeftColor() const { return _topLeftColor; }
  engine::Color TopRightColor() const { return _topRightColor; }
  engine::Color BottomLeftColor() const { return _bottomLeftColor; }
  engine::Color BottomRightColor() const { return _bottomRightColor; }

 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

 private:
  engine::Color _topLeftColor;
  engine::Color _topRightColor;
  engine::Color _bottomLeftColor;
  engine::Color _bottomRightColor;
  BOOST_DESCRIBE_CLASS(FourwayGradient, (), (), (),
                       (_topLeftColor, _topRightColor, _bottomLeftColor, _bottomRightColor))
};
