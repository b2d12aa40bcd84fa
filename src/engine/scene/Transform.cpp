/*
 * Keeps an object's pose relative to its parent and derives world poses from it on request. A
 * setter that alters a value takes the next number from one shared counter and touches no child.
 * When a matrix is asked for, Version looks up the parents for the newest number, and the cached
 * matrix is rebuilt only if it was made for another one.
 */
#include "engine/scene/Transform.h"

#include <array>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/scene/SceneObject.h"

namespace engine {
namespace {
std::uint64_t latestChange = 0;
}

Transform* Transform::Parent() const {
  const SceneObject* parent = _object == nullptr ? nullptr : _object->Parent();
  return parent == nullptr ? nullptr : &parent->GetTransform();
}

void Transform::SetLocalPosition(Vector3 position) {
  // An equal value takes no new number, so cached matrices here and below stay valid.
  if (position == _position) return;
  _position = position;
  MarkChanged();
}

void Transform::SetLocalRotation(Quaternion rotation) {
  if (rotation == _rotation) return;
  _rotation = rotation;
  MarkChanged();
}

void Transform::SetLocalScale(Vector3 scale) {
  if (scale == _scale) return;
  _scale = scale;
  MarkChanged();
}

Vector3 Transform::Position() const { return Vector3(LocalToWorld()[3]); }

Quaternion Transform::Rotation() const {
  const Transform* parent = Parent();
  return parent == nullptr ? _rotation : parent->Rotation() * _rotation;
}

Vector3 Transform::Scale() const {
  const Transform* parent = Parent();
  return parent == nullptr ? _scale : parent->Scale() * _scale;
}

void Transform::SetPosition(Vector3 position) {
  const Transform* parent = Parent();
  SetLocalPosition(parent == nullptr ? position : parent->PointToLocal(position));
}

void Transform::SetRotation(Quaternion rotation) {
  const Transform* parent = Parent();
  SetLocalRotation(parent == nullptr ? rotation : glm::inverse(parent->Rotation()) * rotation);
}

Matrix4 Transform::LocalMatrix() const {
  // Read from right to left: a point is scaled, then turned, then moved. LocalPosition is called
  // because a subclass may override it.
  return glm::scale(glm::translate(Matrix4(1), LocalPosition()) * glm::mat4_cast(_rotation), _scale);
}

Matrix4 Transform::LocalToWorld() const {
  const std::uint64_t version = Version();
  if (_matrixOf == version) return _localToWorld;
  const Transform* parent = Parent();
  _localToWorld = parent == nullptr ? LocalMatrix() : parent->LocalToWorld() * LocalMatrix();
  _matrixOf = version;
  return _localToWorld;
}

Matrix4 Transform::WorldToLocal() const {
  const std::uint64_t version = Version();
  if (_inverseOf == version) return _worldToLocal;
  _inverseOf = version;
  Matrix4& matrix = _worldToLocal;
  matrix = LocalToWorld();
  std::array<bool, 3> isFlat{};
  for (int axis = 0; axis < 3; ++axis) {
    // A column of length near 0 would leave the matrix without an inverse, so a unit vector along
    // the turned axis takes its place for now.
    isFlat[static_cast<std::size_t>(axis)] = glm::length(matrix[axis]) < 1e-10f;
    if (!isFlat[static_cast<std::size_t>(axis)]) continue;
    Vector3 direction(0);
    direction[axis] = 1;
    matrix[axis] = Vector4(Rotation() * direction, 0);
  }
  matrix = glm::inverse(matrix);
  for (int axis = 0; axis < 3; ++axis) {
    if (!isFlat[static_cast<std::size_t>(axis)]) continue;
    // Clears the row that yields this coordinate: with a scale of (1, 0, 1) every world point gets
    // a local y of 0.
    for (int column = 0; column < 4; ++column) matrix[column][axis] = 0;
  }
  return matrix;
}

std::uint64_t Transform::Version() const {
  if (_versionOf == latestChange) return _version;
  const Transform* parent = Parent();
  // With an own number of 3 and a parent's 7 the version is 7, so a parent's change outdates this
  // matrix too.
  _version = parent == nullptr ? _changed : std::max(_changed, parent->Version());
  _versionOf = latestChange;
  return _version;
}

void Transform::MarkChanged() {
  _changed = ++latestChange;
  OnChanged();
}

}  // namespace engine
