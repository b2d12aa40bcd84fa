/*
 * Holds the one life that every task started while it is set will depend on.
 */
#include "engine/tasks/Task.h"

namespace engine {
namespace {
// Empty means no scope, which differs from a scope whose life has expired: that one cancels tasks.
std::optional<std::weak_ptr<void>> scope;
}

void TaskScope::Set(std::weak_ptr<void> life) { scope = std::move(life); }
const std::optional<std::weak_ptr<void>>& TaskScope::Get() { return scope; }
void TaskScope::Clear() { scope.reset(); }

}  // namespace engine
