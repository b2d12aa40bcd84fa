// Stands before every drawing shader. Materials, single draws and the whole program set uniforms by name.
// Textures hold colours times their alpha, and so does the result.
uniform mat4 _ViewProjection;
uniform vec4 _CameraPosition;
uniform float _Time;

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
#endif
