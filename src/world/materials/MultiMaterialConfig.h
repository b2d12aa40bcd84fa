#pragma once
#include <variant>

#include "app/presentation/PresentationContext.h"
#include "engine/graphics/Material.h"
#include "framework/application/VornethBehavior.h"

/// One whole set of shader values, which it writes into its materials whenever it is enabled. The fields of the derived
/// classes are named as the shader properties that they feed.
class MultiMaterialConfig : public VornethBehavior<PresentationContext> {
 public:
  struct ShaderValueField {
    std::string Name;
    std::variant<float, engine::Vector3, engine::Color, engine::Ref<engine::Texture>> Value;
  };

  std::vector<engine::Ref<engine::Material>> Materials;

  void OnEnable() override { ApplyPropertiesToMaterials(); }
  void Start() override;

  /// Takes the world's own materials in place of those of the same name.
  void ReplaceGlobalMaterials();
  /// A material gets only the properties that it has.
  void ApplyPropertiesToMaterials();
  virtual std::vector<ShaderValueField> GetFieldsAndValues() const = 0;

  BOOST_DESCRIBE_CLASS(MultiMaterialConfig, (), (Materials), (), ())
};

/// The look of the things of the world.
class VertexColor_Material_Config : public MultiMaterialConfig {
 public:
  float _WindIntensity = 0;
  float _WindFrequency = 0;

  float _FakeRefractionIntensity = 0;
  float _FakeRefractionIntensityGain = 0;
  float _FakeRefractionFrequency = 0;
  float _FakeRefractionWaterYPosition = 0;
  float _FakeReflectionV = 0;

  engine::Ref<engine::Texture> _MainTex;
  engine::Color _AmbientLight{0, 0, 0, 0};
  engine::Color _TintLights{0, 0, 0, 0};
  engine::Color _TintShadows{0, 0, 0, 0};

  engine::Color _WorldSpaceColorTint_StartColor{0, 0, 0, 0};
  engine::Color _WorldSpaceColorTint_EndColor{0, 0, 0, 0};
  engine::Vector3 _WorldSpaceColorTint_Direction{0, 0, 0};  ///< of length 1, along the ground
  engine::Vector3 _WorldSpaceColorTint_Offset{0, 0, 0};
  float _WorldSpaceColorTint_Range = 0;

  engine::Color _PerInstanceColorTintFrom;
  engine::Color _PerInstanceColorTintTo;

  float _Saturation = 0;
  float _ToneCorrection = 0;

  void Awake() override;
  std::vector<ShaderValueField> GetFieldsAndValues() const override;

 private:
  std::optional<engine::Color> _PerInstanceColorTint;  ///< what older content calls `_PerInstanceColorTintTo`

  BOOST_DESCRIBE_CLASS(VertexColor_Material_Config, (MultiMaterialConfig),
                       (_WindIntensity, _WindFrequency, _FakeRefractionIntensity, _FakeRefractionIntensityGain,
                        _FakeRefractionFrequency, _FakeRefractionWaterYPosition, _FakeReflectionV, _MainTex,
                        _AmbientLight, _TintLights, _TintShadows, _WorldSpaceColorTint_StartColor,
                        _WorldSpaceColorTint_EndColor, _WorldSpaceColorTint_Direction, _WorldSpaceColorTint_Offset,
                        _WorldSpaceColorTint_Range, _PerInstanceColorTintFrom, _PerInstanceColorTintTo, _Saturation,
                        _ToneCorrection),
                       (), (_PerInstanceColorTint))
};

/// The look of the water.
class Water_Material_Config : public MultiMaterialConfig {
 public:
  engine::Color _WaterColorShallow{0, 0, 1, 1};
  engine::Color _WaterColorDeep{0, 0, 1, 1};
  engine::Color _WaterColorEdge;

  float _WaveAmplitude = 1;
  float _WaveLength = 1;
  engine::Vector3 _WaveDirection{1, 0, 0};

  engine::Vector3 _WavesRotation{1, 0, 0};  ///< of length 1, along the ground
  float _WavesVScaleMultiplier = 0.1f;
  float _WavesTextureUVScale = 0.001f;
  float _WavesTextureUVScaleDetail = 4;
  float _WavesAnimationSpeed = 1;
  float _WavesStrength = 0.3f;
  float _WavesNoiseStrength = 0;

  engine::Vector3 _WavesSpecularDirection{1, 0, 0};  ///< likewise
  float _WavesSpecularDirectionSlope = 3;
  float _WavesSpecularSpread = 4;
  float _WavesSpecularGlossiness = 255;
  engine::Color _WavesSpecularColor;

  engine::Color _FoamColor{0.8f, 0.8f, 0.8f, 1};
  float _FoamUVScale = 0.04f;

  std::vector<ShaderValueField> GetFieldsAndValues() const override;

  BOOST_DESCRIBE_CLASS(Water_Material_Config, (MultiMaterialConfig),
                       (_WaterColorShallow, _WaterColorDeep, _WaterColorEdge, _WaveAmplitude, _WaveLength,
                        _WaveDirection, _WavesRotation, _WavesVScaleMultiplier, _WavesTextureUVScale,
                        _WavesTextureUVScaleDetail, _WavesAnimationSpeed, _WavesStrength, _WavesNoiseStrength,
                        _WavesSpecularDirection, _WavesSpecularDirectionSlope, _WavesSpecularSpread,
                        _WavesSpecularGlossiness, _WavesSpecularColor, _FoamColor, _FoamUVScale),
                       (), ())
};
