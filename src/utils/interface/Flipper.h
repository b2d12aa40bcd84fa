/*
 * Keeps two independent mirror switches, which the setters replace and the mesh pass reads.
 */
#pragma once
#include "utils/interface/VertexModifier.h"

// Bits that can be joined: Vertical 1 with Horizontal 2 gives Both, 3.
enum class FlipOptions { None = 0, Vertical = 1, Horizontal = 2, Both = 3 };

/// Mirrors a graphic about the middle of its rectangle.
class Flipper : public VertexModifier {
 public:
  void Flip(bool horizontal, bool vertical);
  void Flip(FlipOptions options);
  // Passes the other axis's present state along, which would otherwise be lost.
  void FlipHorizontally(bool flipped) { Flip(flipped, _vertical); }
  void FlipVertically(bool flipped) { Flip(_horizontal, flipped); }
  bool Horizontal() const { return _horizontal; }
  bool Vertical() const { return _vertical; }

 protected:
  void Modify(std::vector<engine::Vertex>& vertices) const override;

 private:
  bool _horizontal = false;
  bool _vertical = false;
  BOOST_DESCRIBE_CLASS(Flipper, (), (), (), (_horizontal, _vertical))
};
