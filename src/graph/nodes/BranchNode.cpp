/*
 * Evaluates one condition per flow: true leaves by output 0, false by output 1.
 */
#include "graph/nodes/BranchNode.h"

namespace Ostrel {

void BranchNode::OnExecuteStart(NodeFlowData flowData) {
  const bool chosen = GetParameterValue(Model().expression, flowData);
  OnExecuteEnd();
  OnExecuteOutput(chosen ? 0 : 1, flowData);
}

}  // namespace Ostrel
