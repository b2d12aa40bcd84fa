// Images and texts of the interface.
between vec2 CanvasPosition;
between vec2 Uv;
between vec4 Tint;

#ifdef VERTEX
void main() {
  CanvasPosition = Position.xy;
  Uv = Coordinates;
  Tint = Color;
  gl_Position = _ViewProjection * Place * vec4(Position, 1);
}
#else
uniform sampler2D _MainTex;
uniform vec4 _ClipRect;  // left, bottom, right, top
uniform float _Saturation = 1;

void main() {
  if (any(lessThan(CanvasPosition, _ClipRect.xy)) || any(greaterThan(CanvasPosition, _ClipRect.zw))) discard;
  vec4 color = texture(_MainTex, Uv) * vec4(Tint.rgb * Tint.a, Tint.a);
  float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
  Result = vec4(mix(vec3(grey), color.rgb, _Saturation), color.a);
}
#endif
