// Things of the world: vertex colour, texture and simple light.
between vec3 WorldPosition;
between vec3 WorldNormal;
between vec2 Uv;
between vec4 Tint;

#ifdef VERTEX
// One for all instances or one for each.
layout(location = 9) in vec4 _Color;

#ifdef GPU_INSTANCES
layout(std430) readonly buffer _matrixBuffer { mat4 Matrices[]; };
layout(std430) readonly buffer _colorBuffer { vec4 Colors[]; };
#ifdef ENABLE_CULLING
layout(std430) readonly buffer _visibilityBuffer { uint Visible[]; };
#endif
#endif

void main() {
  mat4 place = Place;
  Tint = Color * _Color;
#ifdef GPU_INSTANCES
#ifdef ENABLE_CULLING
  uint instance = Visible[gl_InstanceID];
#else
  uint instance = uint(gl_InstanceID);
#endif
  place = Matrices[instance];
  Tint *= Colors[instance];
#endif
  vec4 world = place * vec4(Position, 1);
  WorldPosition = world.xyz;
  WorldNormal = mat3(place) * Normal;
  Uv = Coordinates;
  gl_Position = _ViewProjection * world;
}
#else
uniform sampler2D _MainTex;
uniform float _Saturation = 1;
uniform vec4 _AmbientColor = vec4(1);
uniform vec4 _LightColor;
uniform vec4 _LightDirection;
uniform sampler2DShadow _ShadowMap;
uniform mat4 _ShadowMatrix;
uniform float _ShadowDistance;
uniform float _ShadowSoftness;

// 0 in full shadow, 1 in full light.
float LightAt(vec3 position, float slope) {
  float far = distance(position, _CameraPosition.xyz) / max(_ShadowDistance, 1e-6);
  if (far >= 1) return 1;
  vec3 place = (_ShadowMatrix * vec4(position, 1)).xyz * 0.5 + 0.5;
  place.z -= 0.0006 + 0.002 * (1 - slope);
  vec2 texel = _ShadowSoftness / vec2(textureSize(_ShadowMap, 0));
  float light = 0;
  for (int x = -1; x <= 1; ++x) {
    for (int y = -1; y <= 1; ++y) light += texture(_ShadowMap, place + vec3(vec2(x, y) * texel, 0));
  }
  return mix(light / 9, 1, smoothstep(0.8, 1, far));
}

void main() {
  vec4 surface = texture(_MainTex, Uv) * vec4(Tint.rgb * Tint.a, Tint.a);
  float slope = max(dot(normalize(WorldNormal), -_LightDirection.xyz), 0);
  vec3 light = _AmbientColor.rgb;
  if (slope > 0) light += _LightColor.rgb * slope * LightAt(WorldPosition, slope);
  vec3 lit = surface.rgb * light;
  float grey = dot(lit, vec3(0.299, 0.587, 0.114));
  Result = vec4(mix(vec3(grey), lit, _Saturation), surface.a);
}
#endif
