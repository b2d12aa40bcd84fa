// Things of the world: painted in vertex colours and perhaps a texture, lit by sun and sky. Their corners are lit; each
// pixel only asks whether it lies in shadow.
between vec4 Shaded;      // as it looks in full shadow
between vec3 Sunshine;    // what the sun adds to that
between vec3 ShadowPlace;
between vec3 Away;        // from the camera, as a part of the distance at which shadows end
#ifdef TEXTURED
between vec2 Uv;
#endif

uniform float _Saturation = 1;
uniform float _ToneCorrection;

vec3 Finish(vec3 color) { return Saturate(mix(color, smoothstep(0, 1, color), _ToneCorrection), _Saturation); }

#ifdef VERTEX
// One for all instances or one for each.
layout(location = 9) in vec4 _Color;
uniform vec4 _PerInstanceColorTintFrom = vec4(1);
uniform vec4 _PerInstanceColorTintTo = vec4(1);
uniform float _WindIntensity;
uniform float _WindFrequency;

uniform vec4 _AmbientColor = vec4(1);
uniform vec4 _LightColor;
uniform vec4 _LightDirection;
uniform mat4 _ShadowMatrix;
uniform float _ShadowDistance;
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

#ifdef GPU_INSTANCES
layout(std430) readonly buffer _matrixBuffer { mat4 Matrices[]; };
layout(std430) readonly buffer _colorBuffer { vec4 Colors[]; };
#ifdef ENABLE_CULLING
layout(std430) readonly buffer _visibilityBuffer { uint Visible[]; };
#endif
#endif

void main() {
  mat4 place = Place;
  vec4 tint = Color * _Color;
#ifdef GPU_INSTANCES
#ifdef ENABLE_CULLING
  uint instance = Visible[gl_InstanceID];
#else
  uint instance = uint(gl_InstanceID);
#endif
  place = Matrices[instance];
  tint *= Colors[instance];
#endif
  // Each copy has its own shade, always the same one.
  tint *= mix(_PerInstanceColorTintFrom, _PerInstanceColorTintTo, fract(sin(dot(place[3].xz, vec2(12.99, 78.23))) * 4375.85));
  vec4 world = place * vec4(Position, 1);
  // The higher above its foot, the more the wind moves it.
  world.x += _WindIntensity * 0.01 * (world.y - place[3].y) * sin(_Time * _WindFrequency + world.x * 0.3 + world.z * 0.2);
  gl_Position = _ViewProjection * world;

  vec3 surface = tint.rgb * tint.a;
  float way = dot(world.xyz - _WorldSpaceColorTint_Offset.xyz, _WorldSpaceColorTint_Direction.xyz);
  surface *= mix(_WorldSpaceColorTint_StartColor.rgb, _WorldSpaceColorTint_EndColor.rgb,
                 clamp(way / max(_WorldSpaceColorTint_Range, 1e-3), 0, 1));
  vec3 normal = normalize(mat3(place) * Normal);
  float sun = max(dot(normal, -_LightDirection.xyz), 0);
  vec3 ambient = _AmbientColor.rgb + _AmbientLight.rgb;
  vec3 shaded = surface * ambient * _TintShadows.rgb;
  vec3 sunny = surface * (ambient + _LightColor.rgb * sun) * mix(_TintShadows.rgb, _TintLights.rgb, sun);
#ifdef TEXTURED
  Uv = Coordinates;
#else
  shaded = Finish(shaded);
  sunny = Finish(sunny);
#endif
  Shaded = vec4(shaded, tint.a);
  Sunshine = sunny - shaded;
  Away = _ReceivesShadows == 0 ? vec3(2) : (world.xyz - _CameraPosition.xyz) / max(_ShadowDistance, 1e-6);
  // A step away from the surface, so that it throws no shadow on itself.
  vec3 outside = world.xyz + normal * _ShadowTexel * (3 - 2 * sun);
  ShadowPlace = (_ShadowMatrix * vec4(outside, 1)).xyz * 0.5 + 0.5;
}
#else
uniform sampler2D _MainTex;
uniform sampler2DShadow _ShadowMap;
uniform float _ShadowSoftness;

// 0 in full shadow, 1 in full light.
float Light() {
#ifdef THRIFTY
  float light = texture(_ShadowMap, ShadowPlace);
#else
  // Each look already blends four texels.
  vec3 aside = vec3(0.7 * _ShadowSoftness / vec2(textureSize(_ShadowMap, 0)), 0);
  float light = (texture(_ShadowMap, ShadowPlace + aside) + texture(_ShadowMap, ShadowPlace - aside)) / 2;
#endif
  return mix(light, 1, smoothstep(0.8, 1, length(Away)));
}

void main() {
  Result = vec4(Shaded.rgb + Sunshine * Light(), Shaded.a);
#ifdef TEXTURED
  Result *= texture(_MainTex, Uv);
  Result.rgb = Finish(Result.rgb);
#endif
}
#endif
