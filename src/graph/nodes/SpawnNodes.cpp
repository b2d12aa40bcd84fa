/*
 * Creates UI objects from templates, destroys them or returns them to a pool, and plays sounds.
 * Both spawn nodes take the same path: Spawn fetches or copies an instance, the node sets it up,
 * and PassOn records it in the flow data and ends the node. Pools are found by id through
 * OstrelCore, so a DestroyNode can return what a spawn node took if both use the same id. The
 * sound nodes share one lazily found audio source on the controller's object.
 */
#include "graph/nodes/SpawnNodes.h"

#include "engine/audio/AudioSource.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Image.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelCore.h"

namespace Ostrel {

using Target = engine::Ref<engine::Transform>;

engine::RectTransform* SpawnNodeBase::Spawn(const Target& prefab, bool pooled, Parameter<std::string>& poolId,
                                            const NodeFlowData& flowData) {
  Target spawned;
  if (pooled) {
    // The pool id is evaluated only for the first pooled spawn; after that the node keeps its
    // pool, and a changed id has no effect.
    if (_prefabPool == nullptr) {
      _prefabPool = OstrelCore::Instance().GetOrCreatePrefabPool(GetParameterValue(poolId, flowData), prefab);
    }
    spawned = _prefabPool->Get(prefab);
  } else {
    spawned = &engine::Instantiate(prefab->Object()).GetTransform();
  }
  engine::RectTransform* rect = spawned->AsRect();
  // The caller gets null with the error already set, so it only has to return.
  if (rect == nullptr) SetError("The pooled instance " + spawned->Object().Name + " is not a UI rectangle");
  return rect;
}

void SpawnNodeBase::PassOn(engine::RectTransform& spawned, bool retarget, bool createAttribute,
                           const std::string& attributeName, NodeFlowData& flowData) {
  // Attributes are written before ExecuteEnd, so that the nodes that follow already see the new
  // object as their target.
  if (retarget) flowData.SetAttribute(NodeFlowDataReservedAttributes::TARGET, &spawned);
  if (createAttribute) {
    // The object exists by now and stays; only the flow is stopped.
    if (attributeName.empty()) return SetError("Attribute name cannot be empty");
    flowData.SetAttribute(attributeName, &spawned);
  }
  ExecuteEnd(flowData);
}

SpawnImageNode::~SpawnImageNode() {
  // The template belongs to this node and goes with it. The test covers a node that never spawned,
  // as the template is made on first use.
  if (_imagePrefab) _imagePrefab->Object().Destroy();
}

const Target& SpawnImageNode::ImagePrefab() {
  if (!_imagePrefab) {
    engine::SceneObject& object = engine::SceneObject::New("image");
    object.AddComponent<engine::Image>();
    _imagePrefab = &object.GetTransform();
  }
  return _imagePrefab;
}

void SpawnImageNode::OnExecuteStart(NodeFlowData flowData) {
  SpawnImageNodeModel& model = Model();
  // Read before PassOn, which may replace the target with the spawned object.
  const Target parent = flowData.GetAttribute<Target>(NodeFlowDataReservedAttributes::TARGET);
  const bool pooled = GetParameterValue(model.usePooling, flowData);
  engine::RectTransform* spawned = Spawn(ImagePrefab(), pooled, model.poolId, flowData);
  if (spawned == nullptr) return;
  // Name, sprite, position and flags are set on every spawn, since an instance from a pool may
  // still carry those of its last use.
  spawned->Object().Name = model.spawnedName;
  if (model.setTargetAsParent && parent) spawned->Object().SetParent(&parent->Object(), false);
  // A pool can hold objects made from another template, so the Image may have to be added.
  engine::Image& image = spawned->Object().GetOrAddComponent<engine::Image>();
  image.Sprite = GetParameterValue(model.sprite, flowData);
  spawned->SetAnchoredPosition(GetParameterValue(model.position, flowData));
  // Needs the new sprite in place, as the size comes from it.
  if (GetParameterValue(model.setNativeSize, flowData)) image.SetNativeSize();
  image.Maskable = GetParameterValue(model.isMaskable, flowData);
  image.TakesTouches = GetParameterValue(model.isRaycastTarget, flowData);
  PassOn(*spawned, model.retargetToSpawned, model.createSpawnedAttribute, model.spawnedAttributeName, flowData);
}

void SpawnUIPrefabNode::OnExecuteStart(NodeFlowData flowData) {
  SpawnUIPrefabNodeModel& model = Model();
  const Target parent = flowData.GetAttribute<Target>(NodeFlowDataReservedAttributes::TARGET);
  const Target prefab = GetParameterValue(model.prefab, flowData);
  if (!prefab) {
    // No template is not an error: nothing is spawned and the flow goes on with its target
    // unchanged.
    return ExecuteEnd(flowData);
  }
  const bool pooled = GetParameterValue(model.usePooling, flowData);
  engine::RectTransform* spawned = Spawn(prefab, pooled, model.poolId, flowData);
  if (spawned == nullptr) return;
  if (GetParameterValue(model.setTargetAsParent, flowData) && parent) {
    spawned->Object().SetParent(&parent->Object(), false);
  }
  spawned->SetAnchoredPosition(GetParameterValue(model.position, flowData));
  const bool retarget = GetParameterValue(model.retargetToSpawned, flowData);
  PassOn(*spawned, retarget, model.createSpawnedAttribute, model.spawnedAttributeName, flowData);
}

void DestroyNode::ExecuteOnTarget(const Target& target, NodeFlowData& flowData) {
  DestroyNodeModel& model = Model();
  // Pooling wins over immediate, which is then ignored.
  if (model.usePooling) {
    const auto pool = OstrelCore::Instance().GetPrefabPool(GetParameterValue(model.poolId, flowData));
    // The pool is only looked up, never created here. Without one the target stays alive and the
    // flow stops.
    if (pool == nullptr) {
      return SetError("Prefab pool with id " + model.poolId.ToText() + " not found target not destroyed.");
    }
    pool->Return(target);
  } else if (model.immediate) {
    target->Object().DestroyImmediate();
  } else {
    target->Object().Destroy();
  }
  ExecuteEnd(flowData);
}

void SoundNodeBase::Play(const engine::Ref<engine::AudioClip>& clip, float volume) {
  // Found or added on first use and then kept; this happens even when the clip is empty and
  // nothing is played.
  if (!_audioSource) _audioSource = &Controller()->Object().GetOrAddComponent<engine::AudioSource>();
  if (clip) _audioSource->PlayOneShot(clip, volume);
}

void PlayAudioNode::OnExecuteStart(NodeFlowData flowData) {
  PlayAudioNodeModel& model = Model();
  const float volume = GetParameterValue(model.audioVolume, flowData);
  if (!model.useAudioManager) {
    Play(model.audioClip, volume);
  } else if (const auto manager = OstrelCore::Instance().GetAudioManager()) {
    manager->PlayAudio(GetParameterValue(model.audioName, flowData), volume);
  }
  ExecuteEnd(flowData);
}

void SoundNode::OnExecuteStart(NodeFlowData flowData) {
  Play(Model().audioClip, GetParameterValue(Model().audioVolume, flowData));
  ExecuteEnd(flowData);
}

}  // namespace Ostrel
