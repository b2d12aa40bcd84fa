/*
 * Fills the registries with the engine components, assets, reflected types, presets and nodes of
 * the graph engine, then tells the running engine's resources how to load graph files. The types
 * are registered before the folder is added, so a graph loaded from it finds them known. Loading
 * goes from the file's text through JSON to a GraphReader, which builds the asset.
 */
#include "graph/nodes/NodeLibrary.h"

#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/ui/RectTransform.h"
#include "graph/nodes/AttributeNodes.h"
#include "graph/nodes/ClipNodes.h"
#include "graph/nodes/CodeNodes.h"
#include "graph/nodes/EventNodes.h"
#include "graph/nodes/InputNode.h"
#include "graph/nodes/InterfaceAnimationNodes.h"
#include "graph/nodes/LogicNodes.h"
#include "graph/nodes/OutputNode.h"
#include "graph/nodes/RetargetNodes.h"
#include "graph/nodes/SetVariableNode.h"
#include "graph/nodes/SetterNodes.h"
#include "graph/nodes/SpawnNodes.h"
#include "graph/nodes/StateNodes.h"
#include "graph/nodes/SubGraphNode.h"
#include "graph/nodes/TransformAnimationNodes.h"
#include "graph/runtime/GraphReader.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelRuntimeConfig.h"
#include "graph/variables/OstrelVariablesController.h"
#include "reflect/Json.h"

namespace Ostrel {

void RegisterGraphEngine() {
  engine::RegisterComponents<OstrelController, OstrelVariablesController>();
  engine::RegisterAssets<OstrelAnimation, OstrelRuntimeConfig>();
  reflect::Register<OstrelGraph>();
  reflect::Register<EaseType>();
  reflect::Register<engine::SceneObject>();
  reflect::Register<engine::Transform>();
  reflect::Register<engine::RectTransform>();
  reflect::Register<ExposedReference<engine::Transform>>();

  // Registered under its interface, not as a node.
  Instance<IAnimationPreset>::Register<ShakePreset>();
  // Nothing here discovers node classes by itself: a new one needs its header above and a place in
  // this list, which is kept in alphabetical order.
  RegisterNodes<AccumulateNode, AddAttributeNode, AnimateAnchoredPositionNode, AnimateColorNode, AnimateImageFillNode,
                AnimatePositionNode, AnimateRotationNode, AnimateScaleNode, AnimateSizeDeltaNode, AnimateTextNode,
                AnimateToRectNode, AnimateToStateNode, AnimateToTransformNode, AnimateTransformNode,
                AnimateWithClipNode, AnimateWithPresetNode, BranchNode, CallMethodNode, ConnectorNode,
                CreateAttributeNode, CustomExecuteAsyncNode, CustomExecuteNode, DebugNode, DelayNode, DestroyNode,
                EndEventNode, ForLoopNode, IncrementTextNode, InputNode, NullNode, OnButtonClickNode, OnCustomEventNode,
                OnMouseClickNode, OutputNode, PlayAudioNode, RestoreStateNode, RetargetAdvancedNode, RetargetNode,
                RetargetToChildrenNode, SendCustomEventNode, SequenceNode, SetActiveNode, SetAttributeNode,
                SetImageNode, SetMaskableNode, SetTextNode, SetVariableNode, SoundNode, SpawnImageNode,
                SpawnUIPrefabNode, StopAnimationsNode, StoreStateNode, SubGraphNode>();

  // The engine must already exist at this point, as its resources and options are used below.
  engine::Engine& running = engine::Engine::Get();
  running.GetResources().AddFolder(
      "graphs", running.Options().ContentFolder / "graphs",
      [](const std::filesystem::path& file) -> std::unique_ptr<engine::Asset> {
        return GraphReader("graphs/" + file.stem().string()).Read(reflect::ParseJson(engine::ReadTextFile(file)));
      });
}

}  // namespace Ostrel
