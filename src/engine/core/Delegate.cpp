/*
 * Holds what delegates share whatever their arguments. A delegate either keeps a callable alive
 * itself or points to an object it does not own, whose life then decides whether it may still be
 * called.
 */
#include "engine/core/Delegate.h"

namespace engine {

DelegateBase::DelegateBase() = default;
DelegateBase::DelegateBase(const DelegateBase& other) = default;
DelegateBase::DelegateBase(DelegateBase&& other) noexcept = default;
DelegateBase& DelegateBase::operator=(const DelegateBase& other) = default;
DelegateBase& DelegateBase::operator=(DelegateBase&& other) noexcept = default;
DelegateBase::~DelegateBase() = default;

// Copies share the callable, and `end` deletes it with the last of them. They also share its
// address, which makes them equal.
DelegateBase::DelegateBase(Function call, void* callable, void (*end)(void*), const std::type_info& type)
    : _target(callable), _call(call), _type(&type), _callable(callable, end) {}

void DelegateBase::SetMethod(Function call, const void* object, const void* method, Life life,
                             const std::type_info& type) {
  _target = const_cast<void*>(object);
  _call = call;
  _method = method;
  _type = &type;
  _life = std::move(life);
}

void DelegateBase::SetOwner(Life life) {
  _life = std::move(life);
  _hasOwner = true;
}

std::string DelegateBase::Describe() const { return _type == nullptr ? "Nobody" : reflect::NameOf(*_type); }

}  // namespace engine
