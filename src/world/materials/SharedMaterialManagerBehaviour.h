#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/audio/AudioMixerGroup.h"
#include "engine/core/ObjectCache.h"
#include "engine/graphics/Renderer.h"
#include "framework/application/VornethBehavior.h"

/// Holds the few materials that the whole world is drawn with. Turning those grey turns the world grey; what is
/// highlighted meanwhile is drawn with colourful copies. Colours come and go within a moment.
class SharedMaterialManagerBehaviour : public VornethBehavior<PresentationContext>, public ISharedMaterials {
 public:
  using Materials = std::vector<engine::Ref<engine::Material>>;

  Materials GlobalMaterials;
  std::vector<engine::Ref<engine::Mesh>> TreeMeshes;

  void Start() override;
  void Update() override;
  void OnDestroy() override;

  void HighlightLocation(std::int32_t locationId, bool isHighlighted) override;
  void HighlightCityBuilding(std::int32_t buildingId, bool isHighlighted) override;
  /// Highlights add up. Ending one gives the whole world its colours back.
  void HighlightHierarchy(const engine::Transform* hierarchy, bool isHighlighted) override;
  void HandHighlightOn(const engine::Transform& last, const engine::Transform& next) override;
  void ClearHighlights() override;
  void SetGlobalSaturation(Saturation value) override;

  engine::Ref<engine::Material> FindGlobalMaterial(const std::string& materialName) const override;
  const ISharedMaterials::TreeMeshes& GetTreeMeshDictionary() override;

 private:
  struct Highlight {
    engine::Ref<engine::Renderer> Renderer;
    engine::Ref<engine::Material> Original;
    std::unique_ptr<engine::Material> Copy;
  };

  struct Fade {
    engine::Ref<engine::Material> Material;
    float Saturation;  ///< where it leads
  };

  void SetHighlighted(const engine::Ref<engine::Renderer>& renderer, bool isHighlighted);
  void FadeTo(engine::Material& material, float saturation);
  /// Each by so much at most.
  void MoveFades(float most);
  void SetCachedSaturation(Saturation value);
  void SetMaterialSaturation(const Materials& materials, Saturation value);

  std::vector<Highlight> _originalMaterialsToRenderers;
  std::vector<Highlight> _leaving;  ///< keep their copies until these look like the world again
  std::vector<Fade> _fades;
  engine::ObjectCache<std::optional<float>> _storedSaturation;  ///< the last one above 0
  ISharedMaterials::TreeMeshes _treeMeshDictionary;

  BOOST_DESCRIBE_CLASS(SharedMaterialManagerBehaviour, (ISharedMaterials), (GlobalMaterials, TreeMeshes), (), ())
};
