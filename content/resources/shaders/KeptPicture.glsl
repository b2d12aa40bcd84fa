// An earlier picture, laid over the whole of this one.
between vec2 Uv;

#ifdef VERTEX
void main() {
  Uv = Position.xy;
  gl_Position = vec4(Position.xy * 2 - 1, 0, 1);
}
#else
uniform sampler2D _KeptPicture;
uniform float _Strength;

void main() { Result = vec4(texture(_KeptPicture, Uv).rgb, 1) * _Strength; }
#endif
