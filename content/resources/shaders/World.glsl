// Things of the world: painted in vertex colours and a texture, lit by sun and sky.
between vec3 WorldPosition;
between vec3 WorldNormal;
between vec2 Uv;
between vec4 Tint;

#ifdef VERTEX
// One for all instances or one for each.
layout(location = 9) in vec4 _Color;
uniform vec4 _PerInstanceColorTintFrom = vec4(1);
uniform vec4 _PerInstanceColorTintTo = vec4(1);
uniform float _WindIntensity;
uniform float _WindFrequency;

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
  // Each copy has its own shade, always the same one.
  Tint *= mix(_PerInstanceColorTintFrom, _PerInstanceColorTintTo, fract(sin(dot(place[3].xz, vec2(12.99, 78.23))) * 4375.85));
  vec4 world = place * vec4(Position, 1);
  // The higher above its foot, the more the wind moves it.
  world.x += _WindIntensity * 0.01 * (world.y - place[3].y) * sin(_Time * _WindFrequency + world.x * 0.3 + world.z * 0.2);
  WorldPosition = world.xyz;
  WorldNormal = mat3(place) * Normal;
  Uv = Coordinates;
  gl_Position = _ViewProjection * world;
}
#else
uniform sampler2D _MainTex;
uniform vec4 _AmbientColor = vec4(1);
uniform vec4 _LightColor;
uniform vec4 _LightDirection;
uniform sampler2DShadow _ShadowMap;
uniform mat4 _ShadowMatrix;
uniform float _ShadowDistance;
uniform float _ShadowSoftness;
uniform float _ReceivesShadows;
uniform float _ShadowTexel;  // in units of the world

uniform vec4 _AmbientLight = vec4(0);
uniform vec4 _TintLights = vec4(1);
uniform vec4 _TintShadows = vec4(1);
uniform vec4 _WorldSpaceColorTint_StartColor = vec4(1);
uniform vec4 _WorldSpaceColorTint_EndColor = vec4(1);
uniform vec4 _WorldSpaceColorTint_Direction;
uniform vec4 _WorldSpaceColorTint_Offset;
uniform float _WorldSpaceColorTint_Range;
uniform float _Saturation = 1;
uniform float _ToneCorrection;

// 0 in full shadow, 1 in full light.
float LightAt(vec3 position, float slope) {
  float far = distance(position, _CameraPosition.xyz) / max(_ShadowDistance, 1e-6);
  if (far >= 1 || _ReceivesShadows == 0) return 1;
  // A step away from the surface, so that it throws no shadow on itself.
  position += normalize(WorldNormal) * _ShadowTexel * (3 - 2 * slope);
  vec3 place = (_ShadowMatrix * vec4(position, 1)).xyz * 0.5 + 0.5;
#ifdef THRIFTY
  float light = texture(_ShadowMap, place);
#else
  // Each look already blends four texels.
  vec3 aside = vec3(0.7 * _ShadowSoftness / vec2(textureSize(_ShadowMap, 0)), 0);
  vec3 across = aside * vec3(1, -1, 0);
  float light = (texture(_ShadowMap, place + aside) + texture(_ShadowMap, place - aside) +
                 texture(_ShadowMap, place + across) + texture(_ShadowMap, place - across)) / 4;
#endif
  return mix(light, 1, smoothstep(0.8, 1, far));
}

void main() {
  vec4 surface = texture(_MainTex, Uv) * vec4(Tint.rgb * Tint.a, Tint.a);
  float way = dot(WorldPosition - _WorldSpaceColorTint_Offset.xyz, _WorldSpaceColorTint_Direction.xyz);
  surface.rgb *= mix(_WorldSpaceColorTint_StartColor.rgb, _WorldSpaceColorTint_EndColor.rgb,
                     clamp(way / max(_WorldSpaceColorTint_Range, 1e-3), 0, 1));
  float slope = max(dot(normalize(WorldNormal), -_LightDirection.xyz), 0);
  float sun = slope > 0 ? slope * LightAt(WorldPosition, slope) : 0;
  vec3 light = _AmbientColor.rgb + _AmbientLight.rgb + _LightColor.rgb * sun;
  vec3 lit = surface.rgb * light * mix(_TintShadows.rgb, _TintLights.rgb, sun);
  lit = mix(lit, smoothstep(0, 1, lit), _ToneCorrection);
  Result = vec4(Saturate(lit, _Saturation), surface.a);
}
#endif
