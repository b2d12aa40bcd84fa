/*
 * Keeps a cluster's instances in three stages: as stored, as edited, and as drawn after modifiers.
 * The first use copies the stored ones into the other two; edits then change only the working
 * copy, and ApplyModifiers carries them over to what is drawn. The renderer is made by the first
 * draw, and until then there are no bins or buffers to mark as stale. Dispose drops all but the
 * stored stage, from which the next use starts again.
 */
#include "world/painter/InstanceCluster.h"

#include <boost/json.hpp>

#include "framework/logging/Log.h"

void reflect::Form<glm::mat4>::Fill(Type& type) {
  type.Kind = Kind::Json;
  type.Json.Read = [](void* value, const boost::json::value& json, const ReadReference*) {
    glm::mat4& matrix = *static_cast<glm::mat4*>(value);
    for (int column = 0; column < 4; ++column) TypeOf<glm::vec4>().Json.Read(&matrix[column], json.at(column), nullptr);
  };
  type.Json.Write = [](const void* value, boost::json::value& json) {
    const glm::mat4& matrix = *static_cast<const glm::mat4*>(value);
    // Four empty places first, because at() does not add any.
    json = boost::json::array(4);
    for (int column = 0; column < 4; ++column) TypeOf<glm::vec4>().Json.Write(&matrix[column], json.at(column));
  };
}

namespace Tarlen {

InstanceCluster::InstanceCluster(engine::Ref<engine::Mesh> instanceMesh, engine::Ref<engine::Material> indirect,
                                 engine::Ref<engine::Material> fallback, Instances stored)
    : material(std::move(indirect)),
      mesh(std::move(instanceMesh)),
      fallbackMaterial(std::move(fallback)),
      _matrixData(std::move(stored.Matrices)),
      _colorData(std::move(stored.Colors)) {}

void InstanceCluster::StoreInstancesAlong(const Curve& curve, engine::Vector4 color) {
  // Fills up missing colours before adding more, or the new ones would land on older matrices.
  _colorData.resize(_matrixData.size(), engine::Vector4(1));
  for (std::int32_t i = 0; i <= curve.segments; ++i) {
    // 100 segments give 101 instances, with shares from 0 to 1. With 0 segments the divisor stays
    // 1 and a single instance stands at the start.
    const float share = static_cast<float>(i) / static_cast<float>(std::max(curve.segments, 1));
    const float t = curve.distributionType == CurveDistributionType::UNIFORM ? curve.GetUtoTmapping(share) : share;
    engine::Matrix4 matrix = glm::mat4_cast(engine::LookRotation(curve.GetNormal(t)));
    matrix[3] = engine::Vector4(curve.GetPoint(t), 1);
    _matrixData.push_back(matrix);
    _colorData.push_back(color);
  }
  // Drops the working copy, which lacks the new instances. Edits made before are lost with it.
  Dispose();
}

void InstanceCluster::InitializeSerializedData() {
  _rendered = {_matrixData, _colorData};
  _rendered.Colors.resize(_matrixData.size(), engine::Vector4(1));
  _original = _rendered;
}

Instances& InstanceCluster::Working() {
  if (!_original) InitializeSerializedData();
  return *_original;
}

void InstanceCluster::SetBoundsDirty() {
  if (_renderer) _renderer->SetBoundsDirty();
}

void InstanceCluster::SetInstanceMatrix(std::size_t index, const engine::Matrix4& matrix) {
  Working().Matrices.at(index) = matrix;
  SetBoundsDirty();
}

void InstanceCluster::AddInstance(const engine::Matrix4& matrix, engine::Vector4 color) {
  Working().Matrices.push_back(matrix);
  Working().Colors.push_back(color);
  SetBoundsDirty();
}

void InstanceCluster::RemoveInstance(std::size_t index) {
  const auto remove = [index](auto& list) {
    auto& removed = list.at(index);
    // Both lists are changed alike, so that matrix and colour stay paired: removing index 1 from
    // A, B, C, D leaves A, D, C.
    removed = list.back();
    list.pop_back();
  };
  remove(Working().Matrices);
  remove(Working().Colors);
  SetBoundsDirty();
}

void InstanceCluster::SetMesh(engine::Ref<engine::Mesh> other) {
  mesh = std::move(other);
  // The draw arguments hold the index counts of the old mesh.
  if (_renderer) _renderer->SetGPUDirty();
}

void InstanceCluster::ApplyModifiers(const Modifiers& modifiers, float binSize) {
  if (_renderer) _renderer->ApplyModifiers(modifiers, binSize, Working(), _rendered);
}

void InstanceCluster::RenderIndirect(const engine::Ref<engine::Camera>& camera, const engine::Matrix4& cullingMatrix) {
  // GetCount also fills the drawn instances from the stored ones if this is the first use since
  // Dispose.
  if (!enabled || GetCount() == 0 || !material || !mesh) return;
  if (!_renderer) _renderer = MakeShared<InstanceClusterRenderer>();
  const engine::Ref<engine::ComputeProgram> program = useCulling ? cullingShader : nullptr;
  if (program) {
    // The keyword is set on the material itself, which other clusters may share, so it is chosen
    // again for each draw.
    material->EnableKeyword("ENABLE_CULLING");
  } else {
    material->DisableKeyword("ENABLE_CULLING");
  }
  _renderer->RenderIndirect(camera, mesh, material, _rendered, {program, cullingMatrix, cullingDistance});
}

void InstanceCluster::RenderFallback() {
  if (!enabled || GetCount() == 0) return;
  if (!fallbackMaterial || !mesh) return Log::Warning("Mesh or fallback Material not set for this cluster.");
  // The drawing below does without it, but ApplyModifiers does nothing until there is a renderer.
  if (!_renderer) _renderer = MakeShared<InstanceClusterRenderer>();
  InstanceClusterRenderer::RenderFallback(mesh, fallbackMaterial, _rendered);
}

void InstanceCluster::Dispose() {
  _renderer = nullptr;
  _original.reset();
  _rendered = {};
}

}  // namespace Tarlen
