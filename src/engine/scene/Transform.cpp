#include "engine/scene/Transform.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

const Transform* ParentOf(const Transform& transform) {
  const SceneObject* parent = transform.Object().Parent();
  return parent == nullptr ? nullptr : &parent->GetTransform();
}

}  // namespace

void Transform::SetLocalPosition(Vector3 position) {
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
  const Transform* parent = ParentOf(*this);
  return parent == nullptr ? _rotation : parent->Rotation() * _rotation;
}

Vector3 Transform::Scale() const {
  const Transform* parent = ParentOf(*this);
  return parent == nullptr ? _scale : parent->Scale() * _scale;
}

void Transform::SetPosition(Vector3 position) {
  const Transform* parent = ParentOf(*this);
  SetLocalPosition(parent == nullptr ? position : parent->PointToLocal(position));
}

void Transform::SetRotation(Quaternion rotation) {
  const Transform* parent = ParentOf(*this);
  SetLocalRotation(parent == nullptr ? rotation : glm::inverse(parent->Rotation()) * rotation);
}

Matrix4 Transform::LocalToWorld() const {
  if (!_matrixIsOld) return _localToWorld;
  const Matrix4 local = glm::scale(glm::translate(Matrix4(1), _position) * glm::mat4_cast(_rotation), _scale);
  const Transform* parent = ParentOf(*this);
  _localToWorld = parent == nullptr ? local : parent->LocalToWorld() * local;
  _matrixIsOld = false;
  return _localToWorld;
}

void Transform::MarkChanged() {
  ++_version;
  _matrixIsOld = true;
  OnChanged();
  for (const SceneObject* child : _object->Children()) child->GetTransform().MarkChanged();
}

}  // namespace engine
