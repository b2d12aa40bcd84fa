// Slow waves with light on them, foam along the shore, and a soft edge where the ground comes near.
between vec3 WorldPosition;
between float Shore;  // painted into the mesh as its alpha: 1 at the land, 0 out at sea

#ifdef VERTEX
uniform float _WaveAmplitude = 0;
uniform float _WaveLength = 1;
uniform vec4 _WaveDirection = vec4(1, 0, 0, 0);

void main() {
  vec4 world = Place * vec4(Position, 1);
  world.y += _WaveAmplitude * sin(dot(world.xyz, _WaveDirection.xyz) / max(_WaveLength, 1e-3) + _Time);
  WorldPosition = world.xyz;
  Shore = 1 - Color.a;
  gl_Position = _ViewProjection * world;
}
#else
uniform vec4 _WaterColorShallow = vec4(0.45, 0.78, 0.82, 1);
uniform vec4 _WaterColorDeep = vec4(0.19, 0.5, 0.66, 1);
uniform vec4 _WaterColorEdge = vec4(1);
uniform vec4 _WavesRotation = vec4(1, 0, 0, 0);
uniform float _WavesVScaleMultiplier = 0.4;
uniform float _WavesTextureUVScale = 0.6;
uniform float _WavesTextureUVScaleDetail = 4;
uniform float _WavesAnimationSpeed = 1;
uniform float _WavesStrength = 0.3;
uniform float _WavesNoiseStrength = 0;
uniform vec4 _WavesSpecularDirection = vec4(1, 0, 0, 0);
uniform float _WavesSpecularDirectionSlope = 3;
uniform float _WavesSpecularSpread = 1.5;
uniform float _WavesSpecularGlossiness = 255;
uniform vec4 _WavesSpecularColor = vec4(1);
uniform vec4 _FoamColor = vec4(0.95, 0.98, 1, 1);
uniform float _FoamUVScale = 0.04;
uniform float _Saturation = 1;
#ifdef WATER_EDGEBLEND_ON
uniform sampler2D _CameraDepthTexture;
uniform vec4 _DepthRange;  // near and far of the camera
#endif

float Random(vec2 cell) { return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453); }

float Noise(vec2 place) {
  vec2 cell = floor(place);
  vec2 part = smoothstep(0, 1, fract(place));
  return mix(mix(Random(cell), Random(cell + vec2(1, 0)), part.x),
             mix(Random(cell + vec2(0, 1)), Random(cell + vec2(1, 1)), part.x), part.y);
}

float Waves(vec2 place) {
  vec2 along = normalize(_WavesRotation.xz + vec2(1e-5, 0));
  vec2 uv = vec2(dot(place, along) * _WavesVScaleMultiplier, dot(place, vec2(-along.y, along.x))) * _WavesTextureUVScale;
  float drift = _Time * _WavesAnimationSpeed * 0.2;
  return Noise(uv + drift) * 0.6 + Noise(uv * _WavesTextureUVScaleDetail - drift * 1.7) * 0.4;
}

float Distance(float depth) {
#ifdef WATER_EDGEBLEND_ON
  return 2 * _DepthRange.x * _DepthRange.y / (_DepthRange.y + _DepthRange.x - (depth * 2 - 1) * (_DepthRange.y - _DepthRange.x));
#else
  return depth;
#endif
}

void main() {
  vec2 place = WorldPosition.xz;
  float wave = Waves(place);
  vec3 color = mix(_WaterColorDeep.rgb, _WaterColorShallow.rgb, clamp(Shore + (wave - 0.5) * _WavesStrength, 0, 1));
  float edge = smoothstep(0.6, 0.95, Shore);
  float alpha = 1;
#ifdef WATER_EDGEBLEND_ON
  float ground = Distance(texelFetch(_CameraDepthTexture, ivec2(gl_FragCoord.xy), 0).r);
  float below = ground - Distance(gl_FragCoord.z);
  edge = max(edge, 1 - smoothstep(0, 3, below));
  alpha = smoothstep(0, 0.6, below);
#endif
  color = mix(color, _WaterColorEdge.rgb, edge * 0.35);
  float foam = Noise(place * _FoamUVScale * 40 + wave * 3 + _Time * 0.2) * 0.6 + Noise(place * _FoamUVScale * 90) * 0.4;
  foam = smoothstep(0, 0.12, foam - 1 + edge * 0.55);
  color = mix(color, _FoamColor.rgb, foam * _FoamColor.a);

#ifndef THRIFTY
  vec2 slope = vec2(Waves(place + vec2(0.5, 0)) - wave, Waves(place + vec2(0, 0.5)) - wave) * _WavesSpecularSpread;
  vec3 light = normalize(vec3(_WavesSpecularDirection.x, _WavesSpecularDirectionSlope, _WavesSpecularDirection.z));
  vec3 middle = normalize(light + normalize(_CameraPosition.xyz - WorldPosition));
  float shine = pow(max(dot(normalize(vec3(-slope.x, 1, -slope.y)), middle), 0), max(_WavesSpecularGlossiness, 1));
  color += _WavesSpecularColor.rgb * _WavesSpecularColor.a * shine;
#endif
  color += (wave - 0.5) * _WavesNoiseStrength;

  Result = vec4(Saturate(color, _Saturation) * alpha, alpha);
}
#endif
