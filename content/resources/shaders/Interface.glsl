// Images and texts of the interface. With SHINING a band of light runs over them again and again.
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
uniform float _Saturation = 1;
uniform float _ShineSeconds = 3;
uniform float _ShineWidth = 40;
uniform float _ShineStrength = 0.5;

void main() {
  Clip(CanvasPosition);
  vec4 color = texture(_MainTex, Uv) * vec4(Tint.rgb * Tint.a, Tint.a);
#ifdef SHINING
  float way = fract((CanvasPosition.x + CanvasPosition.y * 0.5) / 800 - _Time / _ShineSeconds) * 800;
  color.rgb += color.a * _ShineStrength * (1 - smoothstep(0, _ShineWidth, abs(way - 400)));
#endif
  Result = vec4(Saturate(color.rgb, _Saturation), color.a);
}
#endif
