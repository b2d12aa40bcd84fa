#pragma once
/// The layers that code speaks of, for SceneObject::Layer. Scenes may use others up to 31 as they like.
namespace engine::Layers {

constexpr int Default = 0;
constexpr int IgnoreRaycast = 2;  ///< rays and the pointer pass through
constexpr int UI = 5;
constexpr int SmokeCollider = 8;
constexpr int IcebreakCollider = 9;

}  // namespace engine::Layers
