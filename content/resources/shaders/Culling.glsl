// Keeps the instances that the camera sees: 64 in a group.
layout(local_size_x = 64) in;

layout(std430) readonly buffer _matrixBuffer { mat4 Matrices[]; };
layout(std430) writeonly buffer _visibilityBuffer { uint Visible[]; };
layout(std430) buffer _visibilityBufferCounter { uint VisibleCount; };
uniform mat4 _cullingMatrix;
uniform float _cullingDistance;
uniform int _batchOffset;

void main() {
  uint index = gl_GlobalInvocationID.x + uint(_batchOffset);
  if (index >= uint(Matrices.length())) return;
  vec4 place = _cullingMatrix * Matrices[index][3];
  // A little beyond the edges: the place is the middle of something.
  bool isSeen = all(lessThan(abs(place.xy), vec2(place.w * 1.1 + 1))) && place.w > -1 && place.w < _cullingDistance;
  if (isSeen) Visible[atomicAdd(VisibleCount, 1u)] = index;
}
