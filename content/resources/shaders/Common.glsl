// Stands before every drawing shader. Materials, single draws and the whole program set uniforms by name.
// Textures hold colours times their alpha, and so does the result.
// THRIFTY is set where a player has no graphics card, DEPTH_ONLY where nobody sees the colours, TEXTURED for what has a
// texture "_MainTex".
uniform mat4 _ViewProjection;
uniform vec4 _CameraPosition;
uniform float _Time;

vec3 Saturate(vec3 color, float saturation) { return mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, saturation); }

#ifdef VERTEX
layout(location = 0) in vec3 Position;
layout(location = 1) in vec4 Color;
layout(location = 2) in vec2 Coordinates;
layout(location = 3) in vec3 Normal;
layout(location = 4) in vec4 SecondCoordinates;
layout(location = 5) in mat4 Place;  // of the instance: from its own space to the world
#define between out
#else
#define between in
out vec4 Result;
#ifdef DEPTH_ONLY
void main() {}
#define main Unseen
#endif

// What a canvas cuts off: left, bottom, right, top.
uniform vec4 _ClipRect;
void Clip(vec2 place) {
  if (any(lessThan(place, _ClipRect.xy)) || any(greaterThan(place, _ClipRect.zw))) discard;
}
#endif
