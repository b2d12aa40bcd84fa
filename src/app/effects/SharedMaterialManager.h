#pragma once
#include <string>

#include "app/presentation/Manager.h"
#include "reflect/OrderedMap.h"

namespace engine {
class AudioMixerGroup;
class Material;
class Mesh;
class Renderer;
class SceneObject;
class Transform;
}  // namespace engine

enum class Saturation { Desaturated, Saturated };

/// What the world scene shares: its SharedMaterialManagerBehaviour.
class ISharedMaterials {
 public:
  using TreeMeshes = reflect::OrderedMap<std::string, engine::Ref<engine::Mesh>>;

  virtual ~ISharedMaterials() = default;

  engine::Ref<engine::Material> GrayScaleUiMaterial;
  engine::Ref<engine::Material> ShiningUiMaterial;
  engine::Ref<engine::AudioMixerGroup> SoundMixer;

  virtual engine::Ref<engine::Material> FindGlobalMaterial(const std::string& name) const = 0;
  virtual const TreeMeshes& GetTreeMeshDictionary() = 0;
  virtual void HighlightLocation(std::int32_t locationId, bool isHighlighted) = 0;
  virtual void HighlightCityBuilding(std::int32_t buildingId, bool isHighlighted) = 0;
  virtual void HighlightHierarchy(const engine::Transform* hierarchy, bool isHighlighted) = 0;
  /// What takes a highlighted thing's place is seen in its colours from the first.
  virtual void HandHighlightOn(const engine::Transform& last, const engine::Transform& next) = 0;
  virtual void ClearHighlights() = 0;
  virtual void SetGlobalSaturation(Saturation value) = 0;

  BOOST_DESCRIBE_CLASS(ISharedMaterials, (), (GrayScaleUiMaterial, ShiningUiMaterial, SoundMixer), (), ())
};

/// The door to the world scene's shared materials. Calls throw as long as no component has registered.
class SharedMaterialManager : public Manager {
 public:
  using Manager::Manager;

  void RegisterBehaviour(const engine::Ref<ISharedMaterials>& behaviour) { ActiveBehaviour = behaviour; }
  engine::Ref<ISharedMaterials> ActiveBehaviour;

  engine::Ref<engine::Material> GrayScaleUiMaterial() const { return ActiveBehaviour->GrayScaleUiMaterial; }
  engine::Ref<engine::Material> ShiningUiMaterial() const { return ActiveBehaviour->ShiningUiMaterial; }
  engine::Ref<engine::AudioMixerGroup> SoundMixer() const { return ActiveBehaviour->SoundMixer; }
  engine::Ref<engine::Material> FindGlobalMaterial(const std::string& name) const {
    return ActiveBehaviour->FindGlobalMaterial(name);
  }
  const ISharedMaterials::TreeMeshes& GetTreeMeshDictionary() const { return ActiveBehaviour->GetTreeMeshDictionary(); }

  void HighlightLocation(std::int32_t locationId, bool isHighlighted) {
    ActiveBehaviour->HighlightLocation(locationId, isHighlighted);
  }
  void HighlightCityBuilding(std::int32_t buildingId, bool isHighlighted) {
    ActiveBehaviour->HighlightCityBuilding(buildingId, isHighlighted);
  }
  void HighlightHierarchy(const engine::Transform* hierarchy, bool isHighlighted) {
    ActiveBehaviour->HighlightHierarchy(hierarchy, isHighlighted);
  }
  void HandHighlightOn(const engine::Transform& last, const engine::Transform& next) {
    if (ActiveBehaviour) ActiveBehaviour->HandHighlightOn(last, next);
  }
  void ClearHighlights() { ActiveBehaviour->ClearHighlights(); }
  void SetGlobalSaturation(Saturation value) { ActiveBehaviour->SetGlobalSaturation(value); }

  /// Puts the world's own materials in place of those of the same name. Without a world there is nothing to do.
  void RecoverGlobalMaterials(engine::Renderer& renderer) const;
  /// For all renderers on it and below it.
  void RecoverGlobalMaterials(const engine::SceneObject& object) const;
};
