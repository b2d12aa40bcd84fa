#pragma once
#include "engine/graphics/Light.h"
#include "model/events/EventsModel.h"
#include "world/materials/MultiMaterialConfig.h"

/// A look of the world. Each of its parts may be missing.
struct MaterialConfig {
  static constexpr std::string_view DefaultName = "default";

  std::string Name;
  engine::Ref<engine::Light> Light;
  engine::Ref<VertexColor_Material_Config> VertexColor;
  engine::Ref<Water_Material_Config> Water;
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToInheritState;  ///< shown only with it

  void SetEnabled(bool isEnabled) const;
};
BOOST_DESCRIBE_STRUCT(MaterialConfig, (), (Name, Light, VertexColor, Water, ObjectsToInheritState))

/// Gives the world the look that a running event names, and the default one afterwards.
class MaterialConfigSwitcherBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<MaterialConfig> Configs;

  void Start() override;
  void Update() override;

  void Init();
  void ChangeMaterialConfig(std::string_view name);
  void ClearMaterialOverride();
  void CheckAndDestroy();

 private:
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { Init(); }

  Shared<EventData> _eventData;  ///< whose look is shown

  BOOST_DESCRIBE_CLASS(MaterialConfigSwitcherBehaviour, (), (Configs), (), ())
};
