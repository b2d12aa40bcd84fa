/*
 * Paints the picture of a frame. For each active camera it sets the light values that shaders
 * share, paints the shadow map from the light's view and then the camera's own view; the overlay
 * interface and a fading earlier picture come on top before the result is presented. Collect and
 * CollectDraws pick what a view needs from the renderers and the instanced draws, and CallOf turns
 * either into a draw call. Paint empties the list of instanced draws, so they must be asked for
 * again for each picture.
 */
#include "engine/graphics/FramePainter.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <map>
#include <tuple>

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/graphics/InterfacePainter.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/graphics/Renderer.h"
#include "engine/world/Camera.h"

namespace engine {
namespace {

/// The light's view of all that may throw a shadow on what the camera sees.
ViewSettings ShadowView(const Camera& camera, const Light& light, float distance) {
  // With a distance of 40 the middle lies 20 ahead of the camera, reach is 30, and the box is 60
  // wide and 120 deep.
  const Vector3 middle = camera.GetTransform().Position() + camera.GetTransform().Forward() * (distance / 2);
  const float reach = distance * 0.75f;
  const Quaternion rotation = light.GetTransform().Rotation();
  // The map moves in steps of its texels: shadows stand still when the camera moves.
  const float step = 2 * reach / ShadowMapSize;
  const Vector3 inLight = glm::conjugate(rotation) * middle;
  const Vector3 place = glm::floor(inLight / step) * step;
  ViewSettings view{.IsShadow = true};
  view.View = glm::translate(Matrix4(1), -place) * glm::mat4_cast(glm::conjugate(rotation));
  // The near plane is negative, so casters on the light's side of the middle are kept too.
  view.Projection = glm::orthoLH_NO(-reach, reach, -reach, reach, -2 * reach, 2 * reach);
  return view;
}

}  // namespace

RenderSettings& RenderSettings::Get() { return Engine::Get().Service<RenderSettings>(); }

void DrawInstanced(InstancedDraw draw) { Engine::Get().Service<FramePainter>().Add(std::move(draw)); }

void FramePainter::Paint() {
  if (IsPaused) {
    _past = 0;  // nobody sees it fade
    // Dropped here too, or the draws would pile up during the pause.
    return _draws.clear();
  }
  Graphics& graphics = Graphics::Get();
  graphics.GlobalProperties.SetFloat("_Time", static_cast<float>(Time::Now()));
  const std::vector<Ref<Camera>> cameras = Camera::Active();
  if (cameras.empty()) {
    graphics.SetView({});
    graphics.Clear({0, 0, 0, 1});
  }
  for (const Ref<Camera>& camera : cameras) {
    // A camera may end while another draws, so each reference is tested just before its use.
    if (camera) camera->Draw([&] { PaintCamera(*camera); });
  }
  _interface.PaintOverlay();
  PaintDissolve();
  // Only now, because each camera goes through the same draws and their calls point into this
  // list.
  _draws.clear();
  graphics.Present();
}

void FramePainter::Dissolve(float seconds) {
  Graphics::Get().KeepPicture();
  _past = 1;
  _dissolveSeconds = seconds;
}

void FramePainter::PaintDissolve() {
  // For a dissolve of 0.5 seconds, a frame of 1/60 second takes 1/30 off _past, so it lasts about
  // 30 frames; a frame of 0.2 seconds takes off only 1/15.
  if (_past <= 0) return;
  // What has just been switched on may take a long frame, which is no reason to skip the fading.
  _past -= std::min(Time::UnscaledFrameTime(), 1.0f / 30) / _dissolveSeconds;
  Graphics::Get().OverlayKept(glm::smoothstep(0.0f, 1.0f, _past));
}

void FramePainter::PaintCamera(const Camera& camera) {
  Graphics& graphics = Graphics::Get();
  const RenderSettings& settings = RenderSettings::Get();
  const Ref<Light> light = Light::Main();
  // Without a light the shaders get black and a direction straight down.
  const Color shine = light ? light->Color : Color{0, 0, 0, 1};
  const float intensity = light ? light->Intensity : 0;
  graphics.GlobalProperties.SetVector("_LightColor",
                                      Vector4(shine.R * intensity, shine.G * intensity, shine.B * intensity, 1));
  graphics.GlobalProperties.SetVector("_LightDirection",
                                      Vector4(light ? light->GetTransform().Forward() : Vector3(0, -1, 0), 0));
  graphics.GlobalProperties.SetColor("_AmbientColor", settings.Ambient);
  graphics.GlobalProperties.SetVector("_DepthRange", {camera.Near, camera.Far, 0, 0});

  const bool hasShadows = light && settings.Shadows != ShadowQuality::Off && settings.ShadowDistance > 0;
  graphics.GlobalProperties.SetFloat("_ShadowDistance", hasShadows ? settings.ShadowDistance : 0);
  graphics.GlobalProperties.SetFloat("_ShadowSoftness", settings.Shadows == ShadowQuality::All ? 1 : 0);
  if (hasShadows) {
    const ViewSettings view = ShadowView(camera, *light, settings.ShadowDistance);
    graphics.GlobalProperties.SetMatrix("_ShadowMatrix", view.Projection * view.View);
    // The first entry of the projection is 1 / reach, so this is 2 * reach / ShadowMapSize, the
    // same texel width that ShadowView steps by.
    graphics.GlobalProperties.SetFloat("_ShadowTexel", 2 / view.Projection[0][0] / ShadowMapSize);
    PaintShadows(view, camera);
  }
  PaintView({.View = camera.ViewMatrix(), .Projection = camera.ProjectionMatrix()}, camera);
  _interface.PaintWorld(camera);
}

void FramePainter::PaintShadows(const ViewSettings& view, const Camera& camera) {
  const Frustum frustum = FrustumOf(view.Projection * view.View);
  const std::vector<Group> groups = Collect(frustum, camera, true);
  std::vector<DrawCall> casters;
  for (const Group& group : groups) {
    // Groups that are not opaque throw no shadow; the instanced draws below are not asked for
    // their blending.
    if (group.Look->Blending == Blending::Opaque) casters.push_back(CallOf(group));
  }
  for (const InstancedDraw* draw : CollectDraws(frustum, camera, true)) casters.push_back(CallOf(*draw));
  _shadows.Paint(view, casters);
}

void FramePainter::PaintView(const ViewSettings& view, const Camera& camera) {
  Graphics& graphics = Graphics::Get();
  const Frustum frustum = FrustumOf(view.Projection * view.View);
  graphics.SetView(view);
  graphics.Clear(camera.Background);
  std::vector<Group> groups = Collect(frustum, camera, false);
  const auto firstClear = std::stable_partition(
      groups.begin(), groups.end(), [](const Group& group) { return group.Look->Blending == Blending::Opaque; });
  // The ground comes last: most of it lies hidden, and what is hidden costs little.
  std::stable_sort(groups.begin(), firstClear, [](const Group& left, const Group& right) {
    return std::tuple(left.Look->Queue, left.Size) < std::tuple(right.Look->Queue, right.Size);
  });
  // Far ones first, since blending needs what lies behind to be there already: at equal Queue,
  // distance 20 comes before 5.
  std::stable_sort(firstClear, groups.end(), [](const Group& left, const Group& right) {
    return std::tuple(left.Look->Queue, -left.Distance) < std::tuple(right.Look->Queue, -right.Distance);
  });
  const auto draw = [&](bool receivesShadows, const DrawCall& call) {
    // A global value, so it must be set anew before each draw.
    graphics.GlobalProperties.SetFloat("_ReceivesShadows", receivesShadows);
    graphics.Draw(call);
  };
  for (const InstancedDraw* one : CollectDraws(frustum, camera, false)) draw(one->ReceiveShadows, CallOf(*one));
  std::for_each(groups.begin(), firstClear, [&](const Group& group) { draw(group.ReceivesShadows, CallOf(group)); });
  // Kept between the opaque and the clear groups, so that the depth holds what lies behind the
  // clear ones but not the clear ones themselves.
  if (camera.DepthTexture) graphics.KeepDepth();
  std::for_each(firstClear, groups.end(), [&](const Group& group) { draw(group.ReceivesShadows, CallOf(group)); });
}

DrawCall FramePainter::CallOf(const Group& group) {
  return {.Mesh = group.Shape,
          .SubMesh = group.SubMesh,
          .Material = group.Look,
          .Properties = group.Properties,
          .Instances = group.Places};
}

// Properties points into the entry itself, so the call must be used before _draws is changed or
// cleared.
DrawCall FramePainter::CallOf(const InstancedDraw& draw) {
  return {.Mesh = draw.Mesh.get(),
          .SubMesh = draw.SubMesh,
          .Material = draw.Material.get(),
          .Properties = &draw.Properties,
          .Instances = draw.Places,
          .Arguments = draw.Arguments.get(),
          .ArgumentsOffset = draw.ArgumentsOffset};
}

std::vector<FramePainter::Group> FramePainter::Collect(const Frustum& frustum, const Camera& camera,
                                                       bool isShadow) const {
  std::vector<Group> groups;
  // Holds indices, since pointers into groups would break when it grows. Ten crates with the same
  // mesh, material and shadow setting give one group with ten places per part.
  std::map<std::tuple<const Mesh*, int, const Material*, bool>, std::size_t> known;
  for (const Renderer* renderer : _renderers) {
    if (!renderer->IsActiveAndEnabled() || (isShadow && !renderer->CastShadows)) continue;
    if (!renderer->MayMeet(frustum)) continue;
    const Ref<Mesh> mesh = renderer->GetMesh();
    if (!mesh || mesh->Version() == 0) continue;
    const Matrix4 place = renderer->GetTransform().LocalToWorld();
    const Bounds bounds = mesh->GetBounds().Transformed(place);
    if (!Meets(frustum, bounds)) continue;
    const float size = glm::length(bounds.Extents);
    const std::vector<Ref<Material>>& materials = renderer->SharedMaterials();
    // Only pairs are drawn: three materials on two submeshes give two parts.
    for (std::size_t i = 0; i < std::min(materials.size(), mesh->SubMeshes.size()); ++i) {
      const Material* material = materials[i].get();
      if (material == nullptr) continue;
      const int part = static_cast<int>(i);
      // A group has room for one set of properties, and clear parts need their own distance for
      // sorting, so each of these gets a group to itself.
      const bool isSpecial = !renderer->Properties.GetValues().empty() || material->Blending != Blending::Opaque;
      if (isSpecial) {
        const float distance = glm::distance(bounds.Center, camera.GetTransform().Position());
        groups.push_back(
            {mesh.get(), part, material, renderer->ReceiveShadows, &renderer->Properties, {place}, size, distance});
        continue;
      }
      const std::tuple kind(mesh.get(), part, material, renderer->ReceiveShadows);
      const auto [group, isNew] = known.emplace(kind, groups.size());
      // Size is that of the group's first renderer. Distance is left out, as only clear groups are
      // sorted by it.
      if (isNew) groups.push_back({mesh.get(), part, material, renderer->ReceiveShadows, nullptr, {}, size});
      groups[group->second].Places.push_back(place);
    }
  }
  return groups;
}

std::vector<const InstancedDraw*> FramePainter::CollectDraws(const Frustum& frustum, const Camera& camera,
                                                             bool isShadow) const {
  std::vector<const InstancedDraw*> draws;
  for (const InstancedDraw& draw : _draws) {
    if (!draw.Mesh || !draw.Material || (isShadow && !draw.CastShadows)) continue;
    if (draw.Camera && draw.Camera != &camera) continue;
    // With Arguments the draw is tested as a whole by its bounds; without them there is no test
    // against the frustum, and only an empty list of places is passed over.
    if (draw.Arguments ? Meets(frustum, draw.Around) : !draw.Places.empty()) draws.push_back(&draw);
  }
  return draws;
}

}  // namespace engine
