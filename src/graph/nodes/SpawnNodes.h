#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/graphics/Sprite.h"
#include "engine/ui/RectTransform.h"
#include "graph/nodes/RetargetNodeBase.h"
#include "graph/runtime/PrefabPool.h"

namespace engine {
class AudioSource;
}

namespace Ostrel {

struct SpawnImageNodeModel : NodeModelBase {
  Parameter<bool> usePooling = false;
  Parameter<std::string> poolId;
  Parameter<bool> createPoolIdAttribute = true;  ///< these two are stored only
  Parameter<std::string> poolIdAttributeName = "pool";
  std::string spawnedName = "image";
  Parameter<engine::Ref<engine::Sprite>> sprite;
  Parameter<engine::Vector2> position;
  Parameter<bool> setNativeSize = false;
  Parameter<bool> isMaskable = true;
  Parameter<bool> isRaycastTarget = true;
  bool setTargetAsParent = true;
  bool retargetToSpawned = false;
  bool createSpawnedAttribute = false;
  std::string spawnedAttributeName = "image";
};
BOOST_DESCRIBE_STRUCT(SpawnImageNodeModel, (NodeModelBase),
                      (usePooling, poolId, createPoolIdAttribute, poolIdAttributeName, spawnedName, sprite, position,
                       setNativeSize, isMaskable, isRaycastTarget, setTargetAsParent, retargetToSpawned,
                       createSpawnedAttribute, spawnedAttributeName))

/// Base of the nodes that put new objects under the flow's target.
class SpawnNodeBase : public NodeBase {
 protected:
  /// From the pool of this id, or a new copy. None, and the node in error, when the pool holds something else.
  engine::RectTransform* Spawn(const engine::Ref<engine::Transform>& prefab, bool pooled,
                               Parameter<std::string>& poolId, const NodeFlowData& flowData);
  /// Ends the node; the flow goes on with the new object where that is wanted.
  void PassOn(engine::RectTransform& spawned, bool retarget, bool createAttribute, const std::string& attributeName,
              NodeFlowData& flowData);

 private:
  std::shared_ptr<PrefabPool> _prefabPool;  ///< the one that was used first
};

/// Shows a new image.
class SpawnImageNode : public Node<SpawnImageNodeModel, SpawnNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::CREATION, .InputCount = 1, .OutputCount = 1};
  ~SpawnImageNode() override;
  /// What the images are copies of.
  const engine::Ref<engine::Transform>& ImagePrefab();

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;

 private:
  engine::Ref<engine::Transform> _imagePrefab;
};

struct SpawnUIPrefabNodeModel : NodeModelBase {
  Parameter<engine::Ref<engine::RectTransform>> prefab;
  Parameter<engine::Vector2> position;
  Parameter<bool> setTargetAsParent = true;
  Parameter<bool> retargetToSpawned = false;
  bool createSpawnedAttribute = false;
  std::string spawnedAttributeName = "image";
  Parameter<bool> usePooling = false;
  Parameter<std::string> poolId;
  Parameter<bool> createPoolIdAttribute = true;  ///< these two are stored only
  Parameter<std::string> poolIdAttributeName = "pool";
};
BOOST_DESCRIBE_STRUCT(SpawnUIPrefabNodeModel, (NodeModelBase),
                      (prefab, position, setTargetAsParent, retargetToSpawned, createSpawnedAttribute,
                       spawnedAttributeName, usePooling, poolId, createPoolIdAttribute, poolIdAttributeName))

/// Shows a copy of a template.
class SpawnUIPrefabNode : public Node<SpawnUIPrefabNodeModel, SpawnNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::CREATION, .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct DestroyNodeModel : RetargetNodeModelBase {
  bool usePooling = false;
  bool immediate = false;  ///< else at the end of the frame
  Parameter<std::string> poolId = "pool";
};
BOOST_DESCRIBE_STRUCT(DestroyNodeModel, (RetargetNodeModelBase), (usePooling, immediate, poolId))

/// Destroys an object, or gives it back to its pool.
class DestroyNode : public Node<DestroyNodeModel, RetargetNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{.Category = NodeCategoryType::CREATION, .InputCount = 1, .OutputCount = 1};

 protected:
  void ExecuteOnTarget(const engine::Ref<engine::Transform>& target, NodeFlowData& flowData) override;
};

/// Base of the nodes that play a clip at the controller's object.
class SoundNodeBase : public NodeBase {
 protected:
  void Play(const engine::Ref<engine::AudioClip>& clip, float volume);

 private:
  engine::Ref<engine::AudioSource> _audioSource;
};

struct PlayAudioNodeModel : NodeModelBase {
  Parameter<float> audioVolume = 1.0f;
  bool useAudioManager = false;  ///< plays `audioName`, else `audioClip`
  engine::Ref<engine::AudioClip> audioClip;
  Parameter<std::string> audioName;
};
BOOST_DESCRIBE_STRUCT(PlayAudioNodeModel, (NodeModelBase), (audioVolume, useAudioManager, audioClip, audioName))

/// Plays a sound; the flow does not wait for it.
class PlayAudioNode : public Node<PlayAudioNodeModel, SoundNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::CREATION, .Label = "Creation/Audio", .InputCount = 1, .OutputCount = 1};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

struct SoundNodeModel : NodeModelBase {
  engine::Ref<engine::AudioClip> audioClip;
  Parameter<float> audioVolume = 1.0f;
};
BOOST_DESCRIBE_STRUCT(SoundNodeModel, (NodeModelBase), (audioClip, audioVolume))

/// The older form of PlayAudioNode.
class SoundNode : public Node<SoundNodeModel, SoundNodeBase> {
 public:
  static constexpr NodeAttributes Attributes{
      .Category = NodeCategoryType::CREATION, .InputCount = 1, .OutputCount = 1, .Obsolete = true};

 protected:
  void OnExecuteStart(NodeFlowData flowData) override;
};

}  // namespace Ostrel
