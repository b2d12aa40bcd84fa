/*
 * Draws a cluster's instances from device buffers or in plain batches, and applies modifiers to
 * them. RenderIndirect rebuilds the buffers when they no longer fit, lets a compute program pick
 * the visible instances if there is one, and then issues one draw for each sub-mesh.
 * ApplyModifiers works on the processor: it starts from the unmodified instances, finds the
 * affected ones through a grid of bins on the ground, and uploads the result. If the buffers do
 * not fit, it leaves the upload to the next RenderIndirect.
 */
#include "world/painter/InstanceClusterRenderer.h"

#include <algorithm>

#include "engine/world/Camera.h"

namespace Tarlen {
namespace {

constexpr std::size_t ThreadsPerGroup = 64;
// At most 65535 groups in one dispatch, which makes 4194240 instances.
constexpr std::size_t InstancesPerDispatch = 65535 * ThreadsPerGroup;
// In bytes: the count is the second 32-bit number, after the index count.
constexpr std::size_t InstanceCountOffset = 4;  ///< in the arguments of an indirect draw

/// Around their positions, and never just a point.
engine::Bounds BoundsOf(const Instances& instances) {
  // Needs at least one instance, since without any the minimum would stay above the maximum.
  // Callers return early on empty lists.
  engine::Vector3 min(std::numeric_limits<float>::max());
  engine::Vector3 max = -min;
  for (const engine::Matrix4& matrix : instances.Matrices) {
    min = glm::min(min, engine::Vector3(matrix[3]));
    max = glm::max(max, engine::Vector3(matrix[3]));
  }
  return min == max ? engine::Bounds{min, engine::Vector3(0.5f)} : engine::Bounds::FromMinMax(min, max);
}

engine::Vector2 OnGround(engine::Vector3 position) { return {position.x, position.z}; }

}  // namespace

void InstanceClusterRenderer::RenderIndirect(const engine::Ref<engine::Camera>& camera,
                                             const engine::Ref<engine::Mesh>& mesh,
                                             const engine::Ref<engine::Material>& material, const Instances& instances,
                                             const Culling& culling) {
  if (instances.Matrices.empty()) return;
  const bool isCulled = static_cast<bool>(culling.Program);
  // A switch of culling needs new buffers too: after culling, the arguments hold the number of
  // visible instances, and drawing without it relies on the full count that Invalidate writes.
  if (!HasFittingBuffers() || mesh != _lastRenderedMesh || isCulled != (_cullingShader != nullptr)) {
    Invalidate(instances, mesh, culling.Program);
  }
  if (isCulled) DoComputeCulling(culling);

  engine::InstancedDraw draw;
  draw.Mesh = mesh;
  draw.Material = material;
  draw.Properties.SetBuffer("_colorBuffer", _colorBuffer.get());
  draw.Properties.SetBuffer("_matrixBuffer", _matrixBuffer.get());
  draw.Properties.SetBuffer("_visibilityBuffer", _visibilityBuffer.get());
  draw.Around = _bounds;
  draw.Camera = camera;
  for (const auto& arguments : _drawIndirectBuffers) {
    // Without culling the arguments keep the full count.
    if (isCulled) _visibilityBuffer->CopyCounterTo(*arguments, InstanceCountOffset);
    draw.Arguments = arguments.get();
    engine::DrawInstanced(draw);
    ++draw.SubMesh;
  }
}

void InstanceClusterRenderer::Invalidate(const Instances& instances, const engine::Ref<engine::Mesh>& mesh,
                                         const engine::Ref<engine::ComputeProgram>& cullingProgram) {
  engine::Graphics& graphics = engine::Graphics::Get();
  _device = &graphics;
  _instanceCount = instances.Matrices.size();
  _colorBuffer = graphics.MakeBuffer(_instanceCount, sizeof(engine::Vector4));
  _matrixBuffer = graphics.MakeBuffer(_instanceCount, sizeof(engine::Matrix4));
  _visibilityBuffer = graphics.MakeBuffer(_instanceCount, sizeof(std::uint32_t), engine::BufferUse::Append);
  Upload(instances);

  // A copy of its own, so that binding this cluster's buffers leaves the program that was passed
  // in as it is.
  _cullingShader = cullingProgram ? cullingProgram->Copy() : nullptr;
  if (_cullingShader) {
    _cullingShader->SetBuffer("_matrixBuffer", _matrixBuffer.get());
    _cullingShader->SetBuffer("_visibilityBuffer", _visibilityBuffer.get());
  }

  _drawIndirectBuffers.clear();
  for (const engine::SubMesh& part : mesh->SubMeshes) {
    const std::vector<std::uint32_t> arguments{part.IndexCount, static_cast<std::uint32_t>(_instanceCount),
                                               part.IndexStart, part.BaseVertex, 0};
    _drawIndirectBuffers.push_back(
        graphics.MakeBuffer(1, std::span(arguments).size_bytes(), engine::BufferUse::Arguments));
    _drawIndirectBuffers.back()->SetData(arguments);
  }
  _lastRenderedMesh = mesh;
  _isGPUDirty = false;
}

void InstanceClusterRenderer::Upload(const Instances& instances) {
  _matrixBuffer->SetData(instances.Matrices);
  _colorBuffer->SetData(instances.Colors);
  _bounds = BoundsOf(instances);
}

void InstanceClusterRenderer::DoComputeCulling(const Culling& culling) {
  // Appending goes on from the counter, so what was visible in the last draw would otherwise be
  // counted again.
  _visibilityBuffer->SetCounter(0);
  _cullingShader->SetMatrix("_cullingMatrix", culling.Matrix);
  _cullingShader->SetFloat("_cullingDistance", culling.Distance);
  for (std::size_t offset = 0; offset < _instanceCount; offset += InstancesPerDispatch) {
    const std::size_t count = std::min(_instanceCount - offset, InstancesPerDispatch);
    _cullingShader->SetFloat("_batchOffset", static_cast<float>(offset));
    // Rounded up, so that a last group that is not full still runs. Of 5000000 instances the first
    // dispatch takes 4194240 in 65535 groups, the second the other 805760 in 12590.
    engine::Graphics::Get().Dispatch(*_cullingShader,
                                     static_cast<int>((count + ThreadsPerGroup - 1) / ThreadsPerGroup));
  }
}

void InstanceClusterRenderer::RenderFallback(const engine::Ref<engine::Mesh>& mesh,
                                             const engine::Ref<engine::Material>& material,
                                             const Instances& instances) {
  if (!engine::Graphics::Get().Facts().Instancing) return;
  engine::InstancedDraw draw;
  draw.Mesh = mesh;
  draw.Material = material;
  for (std::size_t first = 0; first < instances.Matrices.size(); first += FallbackBatchSize) {
    // 2500 instances make batches of 1023, 1023 and 454. Matrices and colours are cut at the same
    // places.
    const std::size_t end = std::min(first + FallbackBatchSize, instances.Matrices.size());
    draw.Places.assign(instances.Matrices.data() + first, instances.Matrices.data() + end);
    draw.Properties.SetVectorArray("_Color", {instances.Colors.data() + first, instances.Colors.data() + end});
    for (draw.SubMesh = 0; draw.SubMesh < std::ssize(mesh->SubMeshes); ++draw.SubMesh) engine::DrawInstanced(draw);
  }
}

void InstanceClusterRenderer::ApplyModifiers(const Modifiers& modifiers, float binSize, const Instances& original,
                                             Instances& rendered) {
  // Starting afresh keeps modifiers from adding up over repeated calls.
  rendered = original;
  // Buffers have a fixed size, so another count needs new ones.
  if (rendered.Matrices.size() != _instanceCount) _isGPUDirty = true;
  if (rendered.Matrices.empty()) return;
  // Bins are made from unmodified positions and kept until SetBoundsDirty. Another bin size has no
  // effect before that.
  if (_binList.empty()) InvalidateBinning(original, binSize);
  ApplyModifiersUsingBinning(modifiers, rendered);
  if (HasFittingBuffers()) Upload(rendered);
}

void InstanceClusterRenderer::InvalidateBinning(const Instances& instances, float binSize) {
  const engine::Bounds bounds = BoundsOf(instances);
  // At least one bin each way. An area of 27 by 4 with bins of 10 counts as 27 by 10, which gives
  // 3 by 1 bins of 9 by 10.
  const engine::Vector2 size = glm::max(OnGround(bounds.Size()), binSize);
  _binCount = binSize > 0 ? glm::ivec2(engine::RoundToInt(size.x / binSize), engine::RoundToInt(size.y / binSize))
                          : glm::ivec2(1);
  _binningCorner = OnGround(bounds.Min());
  _binExtent = size / engine::Vector2(_binCount);
  _binList.assign(static_cast<std::size_t>(_binCount.x * _binCount.y), {});
  for (std::size_t i = 0; i < instances.Matrices.size(); ++i) {
    const engine::Vector2 offset = OnGround(instances.Matrices[i][3]) - _binningCorner;
    const auto cell = [&](int axis) {
      // The far edge would fall one bin too far: 27 / 9 = 3 is clamped to 2. An extent of 0,
      // possible without a bin size, puts everything in the first bin.
      return _binExtent[axis] > 0
                 ? std::clamp(static_cast<int>(offset[axis] / _binExtent[axis]), 0, _binCount[axis] - 1)
                 : 0;
    };
    _binList[cell(0) + _binCount.x * cell(1)].push_back(i);
  }
}

bool InstanceClusterRenderer::Reaches(const InstanceModifierBase& modifier, int bin) const {
  const engine::Vector2 middle =
      _binningCorner + (engine::Vector2(bin % _binCount.x, bin / _binCount.x) + 0.5f) * _binExtent;
  // Two upright rectangles meet if their middles are no further apart on either axis than half
  // their sizes together. A bin 10 wide and a modifier 4 wide meet up to a distance of 7. The
  // modifier's area is taken around its position, and its rotation is not considered.
  const engine::Vector2 reach = (_binExtent + engine::Vector2(modifier.bounds.Width, modifier.bounds.Height)) / 2.0f;
  return glm::all(glm::lessThanEqual(glm::abs(OnGround(modifier.GetTransform().Position()) - middle), reach));
}

void InstanceClusterRenderer::ApplyModifiersUsingBinning(const Modifiers& modifiers, Instances& instances) const {
  // In list order, each modifier working on what the one before has left. The bins do not follow
  // instances that get moved on the way.
  for (const engine::Ref<InstanceModifierBase>& modifier : modifiers) {
    if (!modifier || !modifier->IsActiveAndEnabled()) continue;
    for (int bin = 0; bin < std::ssize(_binList); ++bin) {
      if (!Reaches(*modifier, bin)) continue;
      // Every instance of a reached bin is passed on, even one that lies outside the modifier's
      // area.
      for (const std::size_t i : _binList[bin]) modifier->Apply(instances.Matrices[i], instances.Colors[i]);
    }
  }
}

}  // namespace Tarlen
