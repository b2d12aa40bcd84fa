// Darkens everything but a hole. The graphic tells it with its vertices: the normal holds the hole's width, height and
// rounding, the second coordinates its centre. With CIRCLE the normal holds the vertex's own place and the radius.
between vec2 CanvasPosition;
between vec3 Hole;
between vec2 Middle;
between vec4 Tint;

#ifdef VERTEX
void main() {
  CanvasPosition = Position.xy;
  Hole = Normal;
  Middle = SecondCoordinates.xy;
  Tint = Color;
  gl_Position = _ViewProjection * Place * vec4(Position, 1);
}
#else
void main() {
  Clip(CanvasPosition);
#ifdef CIRCLE
  float outside = distance(Hole.xy, Middle) - Hole.z;
#else
  float rounding = min(Hole.z, min(Hole.x, Hole.y) / 2);
  vec2 corner = abs(CanvasPosition - Middle) - Hole.xy / 2 + rounding;
  float outside = length(max(corner, 0)) + min(max(corner.x, corner.y), 0) - rounding;
#endif
  float alpha = Tint.a * clamp(outside / max(fwidth(outside), 1e-5) + 0.5, 0, 1);
  Result = vec4(Tint.rgb * alpha, alpha);
}
#endif
